/*
 * Watches the frame-rate meter and saves a small JPEG when a match nearly stands still. Watch
 * applies the limits on rate and time, and CaptureScreen runs as a coroutine on a component that
 * is made when first needed.
 */
#include "engine/core/log/LowFpsCapture.h"

#include "base/Singleton.h"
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

// Holds what must last from one call of Watch to the next.
struct Captures : Singleton<Captures>
{
    double lastTime = 0;
    Ref<CoroutineToy> toy;
};

Routine CaptureScreen()
{
    co_yield Wait::EndOfFrame();
    const auto picture = host::readScreen ? host::readScreen() : nullptr;
    // There is no picture if no screen reader is set or it returns none.
    if (!picture) co_return;
    const std::string file = Format("{0}/{1}.jpg", host::Files::persistent,
                                    BaseServices::Instance().profiledMatch().gameFrameCount);
    host::Files::Write(file, host::WriteJpeg(*picture, kJpegQuality));
}

void Watch()
{
    Captures& captures = Captures::Instance();
    const bool isLow = static_cast<float>(FPS::Instance().mFps()) < LowFpsCapture::WarningFPS;
    // Exactly 5 seconds is still too soon. As lastTime starts at 0, nothing is taken in the
    // clock's first 5 seconds either.
    if (!isLow || !CoreServices::Instance().isInRace() || Clock::time - captures.lastTime <= kSecondsBetween)
        return;
    captures.lastTime = Clock::time;
    if (!LowFpsCapture::isEnabled) return;
    // The Ref is empty at first and again once the component is destroyed.
    if (!captures.toy) captures.toy = &CoroutineToy::Create("ZoltProfiler");
    captures.toy->StartCoroutine(CaptureScreen());
}

} // namespace

void LowFpsCapture::Init() { FPS::Instance().OnPerframeFPSEvent.Add(&Watch); }

} // namespace zolt
