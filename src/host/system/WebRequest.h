#pragma once

#include "base/flow/Routine.h"

#include <cstdint>
#include <memory>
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

/// An HTTP request that goes on beside the frames. Routines wait for it with Wait::Until.
class WebRequest : public Awaiter
{
public:
    static std::shared_ptr<WebRequest> Get(const std::string& url);
    static std::shared_ptr<WebRequest> Post(const std::string& url, std::span<const uint8_t> body);
    static std::shared_ptr<WebRequest> PostForm(const std::string& url, std::span<const FormPart> parts);
    ~WebRequest() override;

    bool IsDone() const override { return m_isDone; }
    /// Why it failed, also when the server answered with an error; empty when all is well.
    const std::string& Error() const { return m_error; }
    int Status() const { return m_status; }
    const std::string& Answer() const { return m_answer; }

    static constexpr int kTimeOutMilliseconds = 30000;

    // The same for threads that may wait. They throw when the request fails.

    static std::string GetNow(const std::string& url);
    static void PostNow(const std::string& url, int timeOutMilliseconds, std::span<const uint8_t> body);

    /// Once a frame, by the host.
    static void Update();
    /// Gives up what is still on its way.
    static void Clear();

private:
    class Transfer;

    explicit WebRequest(std::unique_ptr<Transfer> transfer);
    static std::shared_ptr<WebRequest> Start(std::unique_ptr<Transfer> transfer);

    void EndTransfer();

    std::unique_ptr<Transfer> m_transfer;
    bool m_isDone = false;
    int m_status = 0;
    std::string m_error;
    std::string m_answer;
};

} // namespace zolt::host
