#include "host/system/WebRequest.h"

#include "base/Error.h"
#include "base/Singleton.h"
#include "base/text/Format.h"

#include <curl/curl.h>

#include <algorithm>

namespace zolt::host {

namespace {

constexpr size_t kMostHeaderBytes = 1 << 20;
constexpr const char* kGivenUp = "the request was given up";

bool IsLetterOrDigit(char c)
{
    return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9');
}

bool IsToken(std::string_view text)
{
    constexpr std::string_view kSigns = "!#$%&'*+-.^_`|~";
    return !text.empty() && std::ranges::all_of(text, [&](char c) {
        return IsLetterOrDigit(c) || kSigns.find(c) != kSigns.npos;
    });
}

bool HasHeader(std::span<const WebHeader> headers, const std::string& name)
{
    return std::ranges::any_of(
        headers, [&](const WebHeader& header) { return curl_strequal(header.name.c_str(), name.c_str()); });
}

} // namespace

/// One transfer of the HTTP library, with the data that it needs until its end.
class WebRequest::Transfer
{
public:
    explicit Transfer(const WebQuery& asked) : m_maxAnswerBytes(asked.maxAnswerBytes)
    {
        if (!m_easy) throw zolt::Error("no web request can be made");
        Set(CURLOPT_URL, asked.url.c_str());
        Set(CURLOPT_PROTOCOLS_STR, "http,https");
        Set(CURLOPT_FOLLOWLOCATION, static_cast<long>(asked.maxRedirects > 0));
        Set(CURLOPT_MAXREDIRS, static_cast<long>(asked.maxRedirects));
        Set(CURLOPT_NOSIGNAL, 1L);   // threads use it too
        Set(CURLOPT_QUICK_EXIT, 1L); // otherwise the end of a transfer waits for a silent name server
        Set(CURLOPT_ERRORBUFFER, m_error);
        Set(CURLOPT_WRITEFUNCTION, &Collect);
        Set(CURLOPT_WRITEDATA, this);
        Set(CURLOPT_HEADERFUNCTION, &ReadHeader);
        Set(CURLOPT_HEADERDATA, this);
        Set(CURLOPT_PREREQFUNCTION, &CheckScheme);
        Set(CURLOPT_PREREQDATA, this);
        SetTimeOut(asked.timeOutMilliseconds);
        SetMethodAndBody(asked);
        SetHeaders(asked);
    }

    void SetForm(std::span<const FormPart> parts)
    {
        m_form.reset(curl_mime_init(Handle()));
        for (const FormPart& part : parts) {
            curl_mimepart* made = curl_mime_addpart(m_form.get());
            curl_mime_name(made, part.name.c_str());
            curl_mime_data(made, part.bytes.data(), part.bytes.size());
            if (!part.fileName.empty()) curl_mime_filename(made, part.fileName.c_str());
        }
        Set(CURLOPT_MIMEPOST, m_form.get());
    }

    CURL* Handle() const { return m_easy.get(); }

    /// Ends the transfer, within a second, when a stop is requested.
    void SetStop(std::stop_token stop)
    {
        m_stop = std::move(stop);
        Set(CURLOPT_XFERINFOFUNCTION, &CheckStop);
        Set(CURLOPT_XFERINFODATA, this);
        Set(CURLOPT_NOPROGRESS, 0L);
    }

    /// 0 without a complete answer.
    int StatusOf(CURLcode result) const
    {
        long status = 0;
        if (result == CURLE_OK && m_hasHead) curl_easy_getinfo(Handle(), CURLINFO_RESPONSE_CODE, &status);
        return static_cast<int>(status);
    }

    std::string ErrorOf(CURLcode result) const
    {
        if (m_refusal) return m_refusal;
        if (result != CURLE_OK) return *m_error ? m_error : curl_easy_strerror(result);
        if (!m_hasHead) return "the answer breaks off";
        const int status = StatusOf(result);
        return status >= 400 ? Format("the server answered {0}", status) : std::string();
    }

    /// Waits for the answer and returns it, or throws.
    std::string Perform()
    {
        const std::string error = ErrorOf(curl_easy_perform(Handle()));
        if (!error.empty()) throw zolt::Error(error);
        return std::move(answer);
    }

    std::string answer;

private:
    template<class Value>
    void Set(CURLoption option, Value value)
    {
        curl_easy_setopt(Handle(), option, value);
    }

    void SetTimeOut(int milliseconds)
    {
        constexpr long kSilence = 30; // seconds
        if (milliseconds > 0) return Set(CURLOPT_TIMEOUT_MS, static_cast<long>(milliseconds));
        Set(CURLOPT_CONNECTTIMEOUT, kSilence);
        Set(CURLOPT_LOW_SPEED_TIME, kSilence);
        Set(CURLOPT_LOW_SPEED_LIMIT, 1L); // bytes a second
    }

    void SetMethodAndBody(const WebQuery& asked)
    {
        if (!IsToken(asked.method)) throw InvalidArgument("that is no method of HTTP");
        const bool sendsBody = asked.body || asked.method == "POST";
        if (sendsBody) {
            const std::string_view body = asked.body ? std::string_view(*asked.body) : "";
            Set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(body.size()));
            Set(CURLOPT_COPYPOSTFIELDS, body.data());
            if (!HasHeader(asked.headers, "Content-Type"))
                AddHeaderLine("Content-Type: application/octet-stream");
        }
        if (asked.method == "HEAD") Set(CURLOPT_NOBODY, 1L);
        if (asked.method != (sendsBody ? "POST" : "GET")) Set(CURLOPT_CUSTOMREQUEST, asked.method.c_str());
    }

    void SetHeaders(const WebQuery& asked)
    {
        constexpr std::string_view kLineEnds("\r\n\0", 3);
        for (std::span<const WebHeader> left = asked.headers; !left.empty(); left = left.subspan(1)) {
            const auto& [name, value] = left.front();
            if (!IsToken(name) || value.find_first_of(kLineEnds) != value.npos)
                throw InvalidArgument("a header has a name of one word and a value of one line");
            if (!HasHeader(left.subspan(1), name))
                AddHeaderLine(value.empty() ? name + ";" : name + ": " + value);
        }
        Set(CURLOPT_HTTPHEADER, m_headers.get());
    }

    void AddHeaderLine(const std::string& line)
    {
        m_headers.reset(curl_slist_append(m_headers.release(), line.c_str()));
    }

    static size_t Collect(char* bytes, size_t, size_t count, void* self)
    {
        Transfer& transfer = *static_cast<Transfer*>(self);
        if (count > transfer.m_maxAnswerBytes - transfer.answer.size()) {
            transfer.m_refusal = "the answer is too large";
            return 0;
        }
        transfer.answer.append(bytes, count);
        return count;
    }

    /// Called for each line of a head and of the trailers behind a body.
    static size_t ReadHeader(char* bytes, size_t, size_t count, void* self)
    {
        Transfer& transfer = *static_cast<Transfer*>(self);
        const std::string_view line(bytes, count);
        if (line.starts_with("HTTP/")) transfer.m_hasHead = false; // a redirect has brought another head
        if (line == "\r\n" || line == "\n") transfer.m_hasHead = true;
        transfer.m_headerBytes += count;
        if (transfer.m_headerBytes <= kMostHeaderBytes) return count;
        transfer.m_refusal = "the answer's headers are too large";
        return 0;
    }

    static int CheckStop(void* self, curl_off_t, curl_off_t, curl_off_t, curl_off_t)
    {
        Transfer& transfer = *static_cast<Transfer*>(self);
        if (!transfer.m_stop.stop_requested()) return 0;
        transfer.m_refusal = kGivenUp;
        return 1;
    }

    /// Called before each request of a chain of redirects is sent.
    static int CheckScheme(void* self, char*, char*, int, int)
    {
        Transfer& transfer = *static_cast<Transfer*>(self);
        const char* url = "";
        curl_easy_getinfo(transfer.Handle(), CURLINFO_EFFECTIVE_URL, &url);
        const bool isSecure = curl_strnequal(url, "https:", 6);
        if (std::exchange(transfer.m_wasSecure, isSecure) && !isSecure) {
            transfer.m_refusal = "a redirect leads from https to http";
            return CURL_PREREQFUNC_ABORT;
        }
        return CURL_PREREQFUNC_OK;
    }

    size_t m_maxAnswerBytes;
    size_t m_headerBytes = 0;
    bool m_hasHead = false;
    bool m_wasSecure = false;
    std::stop_token m_stop;
    const char* m_refusal = nullptr; // why this side has ended the transfer
    char m_error[CURL_ERROR_SIZE] = {};
    std::unique_ptr<curl_mime, decltype(&curl_mime_free)> m_form{nullptr, &curl_mime_free};
    std::unique_ptr<curl_slist, decltype(&curl_slist_free_all)> m_headers{nullptr, &curl_slist_free_all};
    std::unique_ptr<CURL, decltype(&curl_easy_cleanup)> m_easy{curl_easy_init(),
                                                               &curl_easy_cleanup}; // destroyed first
};

/// The running requests of the main thread.
struct WebRequest::Running : Singleton<Running>
{
    ~Running()
    {
        Abort();
        curl_multi_cleanup(multi);
    }

    void Abort()
    {
        while (!requests.empty())
            std::shared_ptr(requests.back())->Dispose();
    }

    CURLM* const multi = curl_multi_init();
    std::vector<std::shared_ptr<WebRequest>> requests;
};

WebRequest::WebRequest(WebQuery asked) : query(std::move(asked)) {}

WebRequest::~WebRequest() = default;

std::shared_ptr<WebRequest> WebRequest::Make(WebQuery query)
{
    return std::shared_ptr<WebRequest>(new WebRequest(std::move(query)));
}

std::shared_ptr<WebRequest> WebRequest::Get(const std::string& url)
{
    const auto request = Make({url});
    request->Send();
    return request;
}

std::shared_ptr<WebRequest> WebRequest::PostForm(const std::string& url, std::span<const FormPart> parts)
{
    const auto request = Make({url});
    auto transfer = std::make_unique<Transfer>(request->query);
    transfer->SetForm(parts);
    request->Start(std::move(transfer));
    return request;
}

void WebRequest::Send()
{
    if (m_transfer || m_isDone) throw InvalidOperation("a web request is sent once");
    try {
        Start(std::make_unique<Transfer>(query));
    } catch (const InvalidArgument& refusal) {
        m_error = refusal.what();
        m_isDone = true;
    }
}

void WebRequest::Start(std::unique_ptr<Transfer> transfer)
{
    Running& running = Running::Instance();
    m_transfer = std::move(transfer);
    curl_multi_add_handle(running.multi, m_transfer->Handle());
    running.requests.push_back(shared_from_this());
}

void WebRequest::Dispose()
{
    m_answer = std::string();
    if (m_transfer) m_error = kGivenUp;
    EndTransfer();
}

void WebRequest::EndTransfer()
{
    m_isDone = true;
    if (!m_transfer) return;
    Running& running = Running::Instance();
    curl_multi_remove_handle(running.multi, m_transfer->Handle());
    m_transfer.reset();
    std::erase(running.requests, shared_from_this());
}

std::string WebRequest::GetNow(const std::string& url, std::stop_token stop)
{
    Transfer transfer({url});
    transfer.SetStop(std::move(stop));
    std::string answer = transfer.Perform();
    const int status = transfer.StatusOf(CURLE_OK);
    if (status != 200) throw zolt::Error(Format("the server answered {0}", status));
    return answer;
}

void WebRequest::PostNow(const std::string& url, int timeOutMilliseconds, std::span<const uint8_t> body)
{
    Transfer({.url = url,
              .method = "POST",
              .body = std::string(body.begin(), body.end()),
              .timeOutMilliseconds = timeOutMilliseconds})
        .Perform();
}

void WebRequest::Update()
{
    Running* running = Running::GetSingle();
    if (!running || running->requests.empty()) return;
    int left = 0;
    curl_multi_perform(running->multi, &left);
    while (const CURLMsg* message = curl_multi_info_read(running->multi, &left)) {
        const auto found =
            std::ranges::find(running->requests, message->easy_handle,
                              [](const auto& request) { return request->m_transfer->Handle(); });
        if (message->msg != CURLMSG_DONE || found == running->requests.end()) continue;
        const std::shared_ptr<WebRequest> request = *found;
        const CURLcode result = message->data.result;
        request->m_status = request->m_transfer->StatusOf(result);
        request->m_error = request->m_transfer->ErrorOf(result);
        request->m_answer = std::move(request->m_transfer->answer);
        request->EndTransfer();
    }
}

void WebRequest::Clear()
{
    if (Running* running = Running::GetSingle()) running->Abort();
}

std::string PercentEncode(std::string_view text)
{
    constexpr std::string_view kKept = "-._~,:/@";
    std::string encoded;
    for (const char c : text) {
        if (IsLetterOrDigit(c) || kKept.find(c) != kKept.npos)
            encoded += c;
        else
            encoded += Format("%{0:X2}", static_cast<int>(static_cast<uint8_t>(c)));
    }
    return encoded;
}

} // namespace zolt::host
