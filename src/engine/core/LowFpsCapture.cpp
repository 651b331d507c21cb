/*
 * Checks the frame rate whenever the meter reports and, during a match, saves a JPEG of the screen
 * when it is too low. Watch decides and starts the coroutine CaptureScreen, which does the work.
 */
#include "engine/core/LowFpsCapture.h"

#include "base/Clock.h"
#include "base/FPS.h"
#include "base/Format.h"
#include "base/ZoltProfiler.h"
#include "engine/core/CoreServices.h"
#include "engine/core/CoroutineToy.h"
#include "host/Files.h"
#include "host/draw/Picture.h"

namespace zolt {

namespace {

constexpr double kSecondsBetween = 5;
constexpr int kJpegQuality = 25;

Routine CaptureScreen()
{
    // Waits until the frame is complete before the screen is read.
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
    // Noted even while capturing is off, so after switching it on up to 5 seconds may pass before
    // a picture is taken.
    s_lastTime = Clock::time;
    if (!LowFpsCapture::isEnabled) return;
    static Ref<CoroutineToy> s_toy;
    if (!s_toy) s_toy = &CoroutineToy::Create("ZoltProfiler");
    s_toy->StartCoroutine(CaptureScreen());
}

} // namespace

void LowFpsCapture::Init() { FPS::Instance().OnPerframeFPSEvent.Add(&Watch); }

} // namespace zolt
