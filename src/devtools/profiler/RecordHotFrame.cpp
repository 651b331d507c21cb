#include "devtools/profiler/RecordHotFrame.h"

#include "base/BaseServices.h"
#include "base/flow/Clock.h"
#include "base/text/Format.h"
#include "base/text/LocalTime.h"
#include "feed/link/DllInterfaceMgr.h"
#include "host/Host.h"
#include "host/store/Files.h"
#include "match/MatchServices.h"
#include "match/dispatch/GeMain.h"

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
    auto& match = MatchServices::Instance().hotFrames;
    match.onGameStart = [] { Instance().OnGameStart(); };
    match.onGameOver = [] { Instance().OnGameOver(); };
}

void RecordHotFrame::OnGameStart()
{
    m_isGameStarted = true;
    m_warningFPS = host::Host::targetFrameRate == 30 ? 1.0f / 30 : 1.0f / 60;
    m_hotFrames.reserve(kReservedFrames);
}

void RecordHotFrame::OnFrameStart()
{
    if (!m_isGameStarted) return;
    if (!m_hotFrames.empty()) JudgeLastFrame();
    m_currGameUpdateStartTime = Now();
    m_currHotFrameData = HotFrameData{.iLogicFrameStart = DllInterfaceMgr::GetServerModle_GetCurFrameCount()};
}

void RecordHotFrame::JudgeLastFrame()
{
    if (Clock::deltaSeconds > m_warningFPS)
        m_hotFrames.back().fFrameByMS = Clock::deltaSeconds * 1000;
    else
        m_hotFrames.pop_back();
}

void RecordHotFrame::OnFrameEnd()
{
    if (!m_currHotFrameData) return;
    HotFrameData& frame = m_hotFrames.emplace_back(*m_currHotFrameData);
    m_currHotFrameData.reset();
    frame.fGameUpdateByMS = static_cast<float>((Now() - m_currGameUpdateStartTime) * 1000);
    frame.iLogicFrameEnd = DllInterfaceMgr::GetServerModle_GetCurFrameCount();
    frame.iVantorFrameCount = Clock::frameCount;
}

void RecordHotFrame::OnGameOver()
{
    OnFrameEnd();
    m_isGameStarted = false;
    if (m_hotFrames.empty()) return;

    std::string text = "开始逻辑帧(\t结束逻辑帧]\t帧时间\t逻辑时间\tVantor帧\n";
    for (const HotFrameData& frame : m_hotFrames)
        text += Format("{0}\t{1}\t{2:0.00}\t{3:0.00}\t{4}\t\n", frame.iLogicFrameStart, frame.iLogicFrameEnd,
                       frame.fFrameByMS, frame.fGameUpdateByMS, frame.iVantorFrameCount);
    m_hotFrames.clear();
    host::Files::Write(FilePath(), text);
}

} // namespace zolt
