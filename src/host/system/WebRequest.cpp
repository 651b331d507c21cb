#include "host/system/WebRequest.h"

#include "base/Error.h"
#include "base/text/Format.h"

#include <curl/curl.h>

#include <algorithm>

namespace zolt::host {

namespace {

/// What runs the requests of the main thread. It stays until the process ends.
CURLM* Multi()
{
    static CURLM* const multi = curl_multi_init();
    return multi;
}

std::vector<std::shared_ptr<WebRequest>>& Running()
{
    static std::vector<std::shared_ptr<WebRequest>> running;
    return running;
}

size_t Collect(char* bytes, size_t size, size_t count, void* answer)
{
    static_cast<std::string*>(answer)->append(bytes, size * count);
    return size * count;
}

} // namespace

/// One use of the library, with what it needs until the answer is there.
class WebRequest::Transfer
{
public:
    explicit Transfer(const std::string& url, int timeOutMilliseconds = kTimeOutMilliseconds)
    {
        if (!m_easy) throw zolt::Error("no web request can be made");
        curl_easy_setopt(m_easy, CURLOPT_URL, url.c_str());
        curl_easy_setopt(m_easy, CURLOPT_PROTOCOLS_STR, "http,https");
        curl_easy_setopt(m_easy, CURLOPT_FOLLOWLOCATION, 1L);
        curl_easy_setopt(m_easy, CURLOPT_NOSIGNAL, 1L); // threads use it too
        curl_easy_setopt(m_easy, CURLOPT_TIMEOUT_MS, static_cast<long>(timeOutMilliseconds));
        curl_easy_setopt(m_easy, CURLOPT_ERRORBUFFER, m_error);
        curl_easy_setopt(m_easy, CURLOPT_WRITEFUNCTION, &Collect);
        curl_easy_setopt(m_easy, CURLOPT_WRITEDATA, &answer);
    }
    ~Transfer()
    {
        curl_easy_cleanup(m_easy);
        curl_mime_free(m_form);
    }
    Transfer(const Transfer&) = delete;

    void SetBody(std::span<const uint8_t> body)
    {
        curl_easy_setopt(m_easy, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(body.size()));
        curl_easy_setopt(m_easy, CURLOPT_COPYPOSTFIELDS, reinterpret_cast<const char*>(body.data()));
    }

    void SetForm(std::span<const FormPart> parts)
    {
        m_form = curl_mime_init(m_easy);
        for (const FormPart& part : parts) {
            curl_mimepart* made = curl_mime_addpart(m_form);
            curl_mime_name(made, part.name.c_str());
            curl_mime_data(made, part.bytes.data(), part.bytes.size());
            if (!part.fileName.empty()) curl_mime_filename(made, part.fileName.c_str());
        }
        curl_easy_setopt(m_easy, CURLOPT_MIMEPOST, m_form);
    }

    CURL* Handle() const { return m_easy; }

    int Status() const
    {
        long status = 0;
        curl_easy_getinfo(m_easy, CURLINFO_RESPONSE_CODE, &status);
        return static_cast<int>(status);
    }

    std::string ErrorOf(CURLcode result) const
    {
        if (result != CURLE_OK) return *m_error ? m_error : curl_easy_strerror(result);
        return Status() >= 400 ? Format("the server answered {0}", Status()) : std::string();
    }

    /// Waits for the answer.
    std::string Perform()
    {
        const std::string error = ErrorOf(curl_easy_perform(m_easy));
        if (!error.empty()) throw zolt::Error(error);
        return std::move(answer);
    }

    std::string answer;

private:
    CURL* m_easy = curl_easy_init();
    curl_mime* m_form = nullptr;
    char m_error[CURL_ERROR_SIZE] = {};
};

WebRequest::WebRequest(std::unique_ptr<Transfer> transfer) : m_transfer(std::move(transfer)) {}

WebRequest::~WebRequest() { EndTransfer(); }

void WebRequest::EndTransfer()
{
    if (!m_transfer) return;
    curl_multi_remove_handle(Multi(), m_transfer->Handle());
    m_transfer.reset();
}

std::shared_ptr<WebRequest> WebRequest::Start(std::unique_ptr<Transfer> transfer)
{
    curl_multi_add_handle(Multi(), transfer->Handle());
    const std::shared_ptr<WebRequest> request(new WebRequest(std::move(transfer)));
    Running().push_back(request);
    return request;
}

std::shared_ptr<WebRequest> WebRequest::Get(const std::string& url)
{
    return Start(std::make_unique<Transfer>(url));
}

std::shared_ptr<WebRequest> WebRequest::Post(const std::string& url, std::span<const uint8_t> body)
{
    auto transfer = std::make_unique<Transfer>(url);
    transfer->SetBody(body);
    return Start(std::move(transfer));
}

std::shared_ptr<WebRequest> WebRequest::PostForm(const std::string& url, std::span<const FormPart> parts)
{
    auto transfer = std::make_unique<Transfer>(url);
    transfer->SetForm(parts);
    return Start(std::move(transfer));
}

std::string WebRequest::GetNow(const std::string& url) { return Transfer(url).Perform(); }

void WebRequest::PostNow(const std::string& url, int timeOutMilliseconds, std::span<const uint8_t> body)
{
    Transfer transfer(url, timeOutMilliseconds);
    transfer.SetBody(body);
    transfer.Perform();
}

void WebRequest::Update()
{
    if (Running().empty()) return;
    int left = 0;
    curl_multi_perform(Multi(), &left);
    while (const CURLMsg* message = curl_multi_info_read(Multi(), &left)) {
        if (message->msg != CURLMSG_DONE) continue;
        const CURL* handle = message->easy_handle;
        const CURLcode result = message->data.result;
        const auto found = std::find_if(Running().begin(), Running().end(),
                                        [&](const auto& r) { return r->m_transfer->Handle() == handle; });
        if (found == Running().end()) continue;
        const std::shared_ptr<WebRequest> request = std::move(*found);
        Running().erase(found);
        request->m_status = request->m_transfer->Status();
        request->m_error = request->m_transfer->ErrorOf(result);
        request->m_answer = std::move(request->m_transfer->answer);
        request->EndTransfer();
        request->m_isDone = true;
    }
}

void WebRequest::Clear() { Running().clear(); }

} // namespace zolt::host
