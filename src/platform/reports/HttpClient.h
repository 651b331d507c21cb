#pragma once

#include "base/Handler.h"
#include "base/Singleton.h"
#include "base/flow/Routine.h"
#include "host/system/WebRequest.h"

#include <memory>
#include <string>

namespace zolt {

/// A request to a server with its callback. It may take several tries. Redirects aren't followed.
class HttpRequest
{
public:
    /// The answer in the web request is valid only during the call.
    using Callback = Handler<const std::shared_ptr<host::WebRequest>&>;

    explicit HttpRequest(std::string url = "", std::string methodName = "GET");

    void SetFullUrl(std::string fullUrl) { Query().url = std::move(fullUrl); }
    std::string GetUrl() const { return m_webRequest->query.url; }
    void SetMethodName(std::string methodName) { Query().method = std::move(methodName); }
    std::string GetMethodName() const { return m_webRequest->query.method; }
    void SetRequestData(std::string data) { Query().body = std::move(data); }
    void pushHeader(std::string name, std::string text)
    {
        Query().headers.push_back({std::move(name), std::move(text)});
    }
    void SetResponseCallback(Callback action) { m_responseCallBack = std::move(action); }
    Callback GetResposeCallBack() const { return m_responseCallBack; }

    /// The web request of the current try.
    std::shared_ptr<host::WebRequest> GetRequest() const { return m_webRequest; }
    /// Sends only the current try, and doesn't call the callback.
    std::shared_ptr<host::WebRequest> Send();
    /// Replaces the current try by a new, equal one that isn't sent yet.
    void Retry();

private:
    host::WebQuery& Query() { return m_webRequest->query; }

    std::shared_ptr<host::WebRequest> m_webRequest;
    Callback m_responseCallBack;
};

/// Sends a request until the server answers 200, at most three times, and then calls the callback once.
class HttpClient : public Singleton<HttpClient>
{
public:
    std::shared_ptr<HttpRequest> CreatRequest(std::string url = "", std::string methodName = "GET") const;
    void Send(std::shared_ptr<HttpRequest> request) const;
    Routine SendRequest(std::shared_ptr<HttpRequest> request, HttpRequest::Callback callback) const;
};

} // namespace zolt
