#include "core/files/DownHandler.h"

#include "base/Error.h"
#include "base/Singleton.h"
#include "core/frame/GameThreadMgr.h"
#include "core/log/Q7Debug.h"
#include "host/store/Files.h"
#include "host/system/WebRequest.h"

#include <algorithm>
#include <chrono>
#include <filesystem>
#include <future>
#include <vector>

namespace zolt {

namespace {

constexpr int kMessage = static_cast<int>(GameThreadMsgID::DownCallback);

struct Running : Singleton<Running>
{
    std::vector<std::future<void>> downloads; // a future's destructor waits for its download
};

ThreadCommunicateQueue& Queue() { return GameThreadMsgMgr::Instance().MainThreadJobsQueue; }

} // namespace

void DownHandler::Init(std::function<void(const std::string& file)> onDown)
{
    Queue().RegistHandler(kMessage, [onDown](std::any& file) { onDown(std::any_cast<std::string&>(file)); });
}

void DownHandler::DeInit()
{
    Running::Instance().downloads.clear(); // waits for them
    Queue().UnregistMsgHandler(kMessage);
}

void DownHandler::Dowing(const std::string& url, const std::string& file)
{
    std::erase_if(Running::Instance().downloads, [](const std::future<void>& download) {
        return download.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
    });
    ThreadCommunicateQueue& queue = Queue();
    Running::Instance().downloads.push_back(std::async(std::launch::async, [url, file, &queue] {
        try {
            if (std::ranges::count(std::filesystem::path(file), ".."))
                throw Error(file + " leaves its folder");
            host::Files::Write(file, host::WebRequest::GetNow(url));
            queue.Push(kMessage, file);
        } catch (const std::exception& error) {
            Q7Debug::Log(Format("{0} : {1}", url, Describe(error)));
        }
    }));
}

} // namespace zolt
