#include "devtools/profiler/RecordHotFrame.h"

#include "base/BaseServices.h"
#include "base/flow/Clock.h"
#include "base/text/Format.h"
#include "base/text/LocalTime.h"
#include "feed/link/DllInterfaceMgr.h"
#include "host/Host.h"
#include "host/store/Files.h"
#include "match/SceneServices.h"
#include "match/dispatch/GeMain.h"

#include <utility>

namespace zolt {

namespace {

constexpr size_t kReservedFrames = 100'000;

double Now() { return BaseServices::Instance().steadySeconds(); }

std::string FilePath()
{
    return Format("{0}/HotFrame{1}{2}.txt", host::Files::persistent,
                  GeMain::Instance().IsWatchGameByCommand ? "_Replay_" : "",
                  LocalTimeText("_%Y-%m-%d_%H-%M-%S"));
}

} // namespace

void RecordHotFrame::Start()
{
    auto& match = SceneServices::Instance().hotFrames;
    match.onGameStart = [] { Instance().OnGameStart(); };
    match.onGameOver = [] { Instance().OnGameOver(); };
}

void RecordHotFrame::OnGameStart()
{
    s_bGameStarted = true;
    s_WarningFPS = host::Host::targetFrameRate == 30 ? 1.0f / 30 : 1.0f / 60;
    s_aHotFrameData.reserve(kReservedFrames);
}

void RecordHotFrame::OnFrameStart()
{
    if (!s_bGameStarted) return;
    if (!s_aHotFrameData.empty()) JudgeLastFrame();
    s_CurrGameUpdateStartTime = Now();
    s_CurrHotFrameData = HotFrameData{.iLogicFrameStart = DllInterfaceMgr::GetServerModle_GetCurFrameCount()};
}

void RecordHotFrame::JudgeLastFrame()
{
    if (Clock::deltaSeconds > s_WarningFPS)
        s_aHotFrameData.back().fFrameByMS = Clock::deltaSeconds * 1000;
    else
        s_aHotFrameData.pop_back();
}

void RecordHotFrame::OnFrameEnd()
{
    if (!s_CurrHotFrameData) return;
    HotFrameData& frame = s_aHotFrameData.emplace_back(*std::exchange(s_CurrHotFrameData, std::nullopt));
    frame.fGameUpdateByMS = static_cast<float>((Now() - s_CurrGameUpdateStartTime) * 1000);
    frame.iLogicFrameEnd = DllInterfaceMgr::GetServerModle_GetCurFrameCount();
    frame.iVantorFrameCount = Clock::frameCount;
}

void RecordHotFrame::OnGameOver()
{
    OnFrameEnd();
    s_bGameStarted = false;
    if (s_aHotFrameData.empty()) return;

    std::string text = "开始逻辑帧(\t结束逻辑帧]\t帧时间\t逻辑时间\tVantor帧\n";
    for (const HotFrameData& frame : s_aHotFrameData)
        text += Format("{0}\t{1}\t{2:0.00}\t{3:0.00}\t{4}\t\n", frame.iLogicFrameStart, frame.iLogicFrameEnd,
                       frame.fFrameByMS, frame.fGameUpdateByMS, frame.iVantorFrameCount);
    s_aHotFrameData.clear();
    host::Files::Write(FilePath(), text);
}

} // namespace zolt
