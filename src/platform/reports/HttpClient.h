#pragma once

#include "base/Handler.h"
#include "base/Singleton.h"
#include "base/flow/Routine.h"
#include "host/system/WebRequest.h"

#include <memory>
#include <string>

namespace zolt {

/// What to ask of a server and whom to tell, over several tries. A redirect is an answer like any other.
class HttpRequest
{
public:
    /// The web request has its answer during the call only.
    using Callback = Handler<const std::shared_ptr<host::WebRequest>&>;

    explicit HttpRequest(std::string url = "", std::string methodName = "GET");

    void SetFullUrl(std::string fullUrl) { Query().url = std::move(fullUrl); }
    std::string GetUrl() const { return m_webRequest->query.url; }
    void SetMethodName(std::string methodName) { Query().method = std::move(methodName); }
    std::string GetMethodName() const { return m_webRequest->query.method; }
    void SetRequestData(std::string kData) { Query().body = std::move(kData); }
    void pushHeader(std::string name, std::string kStr)
    {
        Query().headers.push_back({std::move(name), std::move(kStr)});
    }
    void SetResponseCallback(Callback cAction) { m_responseCallBack = std::move(cAction); }
    Callback GetResposeCallBack() const { return m_responseCallBack; }

    /// That of this try.
    std::shared_ptr<host::WebRequest> GetRequest() const { return m_webRequest; }
    /// This try alone, and without the callback.
    std::shared_ptr<host::WebRequest> Send();
    /// Puts an equal web request that isn't sent yet in the place of this try's.
    void Retry();

private:
    host::WebQuery& Query() { return m_webRequest->query; }

    std::shared_ptr<host::WebRequest> m_webRequest;
    Callback m_responseCallBack;
};

/// Sends a request until the server answers 200, three times at most, and then calls its callback once.
class HttpClient : public Singleton<HttpClient>
{
public:
    std::shared_ptr<HttpRequest> CreatRequest(std::string url = "", std::string methodName = "GET") const;
    void Send(std::shared_ptr<HttpRequest> kRequest) const;
    Routine SendRequest(std::shared_ptr<HttpRequest> kRequest, HttpRequest::Callback callback) const;
};

} // namespace zolt
