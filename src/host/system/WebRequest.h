#pragma once

#include "base/flow/Routine.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <vector>

namespace zolt::host {

/// A part of a form that is sent: a plain field, or a file when it has a file name.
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

/// What is asked of a server.
struct WebQuery
{
    std::string url = {};
    std::string method = "GET";
    std::vector<WebHeader> headers = {};  // of those with one name the last counts
    std::optional<std::string> body = {}; // plain bytes, unless a header says what they are
    int maxRedirects = 8;                 // none leads from https to http; with 0 a redirect is the answer
    size_t maxAnswerBytes = 256 << 20;
    int timeOutMilliseconds = 30000;
};

/// An HTTP request that goes on beside the frames. Routines wait for it with Wait::Until.
class WebRequest : public Awaiter, public std::enable_shared_from_this<WebRequest>
{
public:
    /// One that isn't sent yet.
    static std::shared_ptr<WebRequest> Make(WebQuery query);
    static std::shared_ptr<WebRequest> Get(const std::string& url);
    static std::shared_ptr<WebRequest> PostForm(const std::string& url, std::span<const FormPart> parts);
    ~WebRequest() override;

    WebQuery query;
    /// Throws when it was sent before, or when the method or a header would break the request's lines.
    void Send();
    /// Gives up the transfer and frees the answer.
    void Dispose();

    bool IsDone() const override { return m_isDone; }
    /// Why it failed, also when the server answered with an error; empty when all is well.
    const std::string& Error() const { return m_error; }
    /// The same; null when all is well.
    const char* Failure() const { return m_error.empty() ? nullptr : m_error.c_str(); }
    const std::string& Url() const { return query.url; }
    int Status() const { return m_status; }
    const std::string& Answer() const { return m_answer; }

    // The same for threads that may wait. They throw when the request fails.

    static std::string GetNow(const std::string& url);
    static void PostNow(const std::string& url, int timeOutMilliseconds, std::span<const uint8_t> body);

    /// Once a frame, by the host.
    static void Update();
    /// Gives up what is still on its way.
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

/// A value for the query of an address: what an address can't carry there is written as %XX.
std::string PercentEncode(std::string_view text);

} // namespace zolt::host
