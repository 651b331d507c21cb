#include "core/log/LowFpsCapture.h"

#include "base/flow/Clock.h"
#include "base/probe/FPS.h"
#include "base/probe/ZoltProfiler.h"
#include "base/text/Format.h"
#include "core/CoreServices.h"
#include "core/frame/CoroutineToy.h"
#include "host/art/Picture.h"
#include "host/store/Files.h"

namespace zolt {

namespace {

constexpr double kSecondsBetween = 5;
constexpr int kJpegQuality = 25;

Routine CaptureScreen()
{
    co_yield Wait::EndOfFrame();
    const auto picture = host::readScreen ? host::readScreen() : nullptr;
    if (!picture) co_return;
    const std::string file = Format("{0}/{1}.jpg", host::Files::persistent,
                                    BaseServices::Instance().profiledMatch().gameFrameCount);
    host::Files::Write(file, host::WriteJpeg(*picture, kJpegQuality));
}

} // namespace

void LowFpsCapture::Watch()
{
    const bool isLow = static_cast<float>(FPS::Instance().mFps()) < WarningFPS;
    if (!isLow || !CoreServices::Instance().isInRace() || Clock::time - m_lastTime <= kSecondsBetween) return;
    m_lastTime = Clock::time;
    if (!isEnabled) return;
    if (!m_toy) m_toy = &CoroutineToy::Create("ZoltProfiler");
    m_toy->StartCoroutine(CaptureScreen());
}

void LowFpsCapture::Init()
{
    FPS::Instance().OnPerframeFPSEvent.Add([] { Instance().Watch(); });
}

} // namespace zolt
