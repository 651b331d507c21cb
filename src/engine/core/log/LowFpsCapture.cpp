#include "engine/core/log/LowFpsCapture.h"

#include "base/flow/Clock.h"
#include "base/probe/FPS.h"
#include "base/probe/ZoltProfiler.h"
#include "base/text/Format.h"
#include "engine/core/CoreServices.h"
#include "engine/core/frame/CoroutineToy.h"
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
    const std::string file =
        Format("{0}/{1}.jpg", host::Files::persistent, ZoltProfiler::match().gameFrameCount);
    host::Files::Write(file, host::WriteJpeg(*picture, kJpegQuality));
}

void Watch()
{
    static double s_lastTime = 0;
    const bool isLow = static_cast<float>(FPS::Instance().mFps()) < LowFpsCapture::WarningFPS;
    if (!isLow || !CoreServices::isInRace() || Clock::time - s_lastTime <= kSecondsBetween) return;
    s_lastTime = Clock::time;
    if (!LowFpsCapture::isEnabled) return;
    static Ref<CoroutineToy> s_toy;
    if (!s_toy) s_toy = &CoroutineToy::Create("ZoltProfiler");
    s_toy->StartCoroutine(CaptureScreen());
}

} // namespace

void LowFpsCapture::Init() { FPS::Instance().OnPerframeFPSEvent.Add(&Watch); }

} // namespace zolt
