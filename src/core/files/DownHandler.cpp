#include "core/files/DownHandler.h"

#include "base/Error.h"
#include "base/Singleton.h"
#include "base/flow/IsReady.h"
#include "core/frame/GameThreadMgr.h"
#include "core/log/Q7Debug.h"
#include "host/store/Files.h"
#include "host/system/WebRequest.h"

#include <algorithm>
#include <filesystem>
#include <future>
#include <stop_token>
#include <vector>

namespace zolt {

namespace {

constexpr int kMessage = static_cast<int>(GameThreadMsgID::DownCallback);

struct Downloads : Singleton<Downloads>
{
    ~Downloads() { End(); }

    void End()
    {
        stop.request_stop();
        running.clear(); // a future's destructor waits for its download
        stop = {};
    }

    GameThreadMsgMgr& queues = GameThreadMsgMgr::Instance(); // created first, destroyed last
    std::stop_source stop;
    std::vector<std::future<void>> running;
};

ThreadCommunicateQueue& Queue() { return GameThreadMsgMgr::Instance().MainThreadJobsQueue; }

} // namespace

void DownHandler::Init(std::function<void(const std::string& file)> onDown)
{
    Queue().RegistHandler(kMessage, [onDown](std::any& file) { onDown(std::any_cast<std::string&>(file)); });
}

void DownHandler::DeInit()
{
    Downloads::Instance().End();
    Queue().UnregistMsgHandler(kMessage);
}

void DownHandler::Dowing(const std::string& url, const std::string& file)
{
    Downloads& downloads = Downloads::Instance();
    std::erase_if(downloads.running, IsReady<std::future<void>>);
    const auto download = [url, file, &queue = Queue(), stop = downloads.stop.get_token()] {
        try {
            if (std::ranges::count(std::filesystem::path(file), ".."))
                throw Error(file + " leaves its folder");
            host::Files::Write(file, host::WebRequest::GetNow(url, stop));
            queue.Push(kMessage, file);
        } catch (const std::exception& error) {
            Q7Debug::Log(Format("{0} : {1}", url, Describe(error)));
        }
    };
    downloads.running.push_back(std::async(std::launch::async, download));
}

} // namespace zolt
