#include "platform/reports/HttpClient.h"

#include "base/flow/CoroutineMgr.h"
#include "core/log/Q7Debug.h"

namespace zolt {

using host::EngineLog;
using host::WebRequest;

namespace {

constexpr int kTries = 3;
constexpr int kOk = 200;

/// The URL without its query, for the log: the query may have tokens and account data.
std::string_view WithoutQuery(std::string_view url) { return url.substr(0, url.find('?')); }

/// Returns whether the try has succeeded, and logs its result.
bool HasSucceeded(const WebRequest& request)
{
    if (request.Status() == kOk) {
        Q7Debug::LogFormat("request ok, url: {0}", DLogType::Log, WithoutQuery(request.query.url));
        return true;
    }
    if (!request.Error().empty()) EngineLog::Write(host::LogType::Log, request.Error());
    EngineLog::Write(host::LogType::Log, Format("错误码{0}", request.Status()));
    return false;
}

} // namespace

HttpRequest::HttpRequest(std::string url, std::string methodName)
    : m_webRequest(
          WebRequest::Make({.url = std::move(url), .method = std::move(methodName), .maxRedirects = 0}))
{
}

std::shared_ptr<WebRequest> HttpRequest::Send()
{
    m_webRequest->Send();
    return m_webRequest;
}

void HttpRequest::Retry()
{
    m_webRequest->Dispose();
    m_webRequest = WebRequest::Make(Query());
}

std::shared_ptr<HttpRequest> HttpClient::CreatRequest(std::string url, std::string methodName) const
{
    return std::make_shared<HttpRequest>(std::move(url), std::move(methodName));
}

void HttpClient::Send(std::shared_ptr<HttpRequest> request) const
{
    const HttpRequest::Callback callback = need(request.get(), "the request").GetResposeCallBack();
    CoroutineMgr::Instance().Global.StartCoroutine(SendRequest(std::move(request), callback));
}

Routine HttpClient::SendRequest(std::shared_ptr<HttpRequest> request, HttpRequest::Callback callback) const
{
    need(request.get(), "the request");
    for (int triesLeft = kTries;; request->Retry()) {
        const Wait answer = Wait::Until(request->Send());
        co_yield answer;
        if (HasSucceeded(*request->GetRequest()) || --triesLeft == 0) break;
    }
    const std::shared_ptr<WebRequest> last = request->GetRequest();
    callback(last);
    last->Dispose();
}

} // namespace zolt
