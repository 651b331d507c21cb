#pragma once

#include "base/flow/Routine.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <span>
#include <stop_token>
#include <string>
#include <vector>

namespace zolt::host {

/// A part of a submitted form: a plain field, or a file when it has a file name.
struct FormPart
{
    std::string name;
    std::string bytes;
    std::string fileName = {};
};

struct WebHeader
{
    std::string name;
    std::string value;
};

/// An HTTP request as data.
struct WebQuery
{
    std::string url = {};
    std::string method = "GET";
    std::vector<WebHeader> headers = {};  // when several have the same name, the last one is sent
    std::optional<std::string> body = {}; // plain bytes, unless a header sets another type
    int maxRedirects = 8; // none from https to http; with 0, the redirect itself is the answer
    size_t maxAnswerBytes = 256 << 20;
    int timeOutMilliseconds = 0; // of the whole transfer; 0 ends it when nothing has come for 30 seconds
};

/// An HTTP request that runs in the background. Routines wait for it with Wait::Until.
class WebRequest : public Awaiter, public std::enable_shared_from_this<WebRequest>
{
public:
    /// Creates a request without sending it.
    static std::shared_ptr<WebRequest> Make(WebQuery query);
    static std::shared_ptr<WebRequest> Get(const std::string& url);
    static std::shared_ptr<WebRequest> PostForm(const std::string& url, std::span<const FormPart> parts);
    ~WebRequest() override;

    WebQuery query;
    /// Throws when the request was sent before. One whose method or headers have invalid characters fails at
    /// once.
    void Send();
    /// Ends the transfer and frees the answer.
    void Dispose();

    bool IsDone() const override { return m_isDone; }
    /// The reason of a failure, also when the server has answered with an error status; otherwise empty.
    const std::string& Error() const { return m_error; }
    /// The same; nothing without a failure.
    std::optional<std::string> Failure() const
    {
        return m_error.empty() ? std::nullopt : std::optional(m_error);
    }
    const std::string& Url() const { return query.url; }
    int Status() const { return m_status; }
    const std::string& Answer() const { return m_answer; }

    // These wait for the answer, and may be called on any thread. They throw when the request fails.

    /// Fails for everything but a whole file, and within a second when a stop is requested.
    static std::string GetNow(const std::string& url, std::stop_token stop = {});
    static void PostNow(const std::string& url, int timeOutMilliseconds, std::span<const uint8_t> body);

    /// Called once a frame by the host.
    static void Update();
    /// Ends all running requests.
    static void Clear();

private:
    class Transfer;

    struct Running;

    explicit WebRequest(WebQuery asked);

    void Start(std::unique_ptr<Transfer> transfer);
    void EndTransfer();

    std::unique_ptr<Transfer> m_transfer;
    bool m_isDone = false;
    int m_status = 0;
    std::string m_error;
    std::string m_answer;
};

/// Encodes a value for the query of a URL: characters that aren't allowed there become %XX.
std::string PercentEncode(std::string_view text);

} // namespace zolt::host
