#include "engine/core/LowFpsCapture.h"

#include "base/Clock.h"
#include "base/FPS.h"
#include "base/Format.h"
#include "base/ZoltProfiler.h"
#include "engine/core/CoreServices.h"
#include "host/Files.h"

namespace zolt {

namespace {

constexpr double kSecondsBetween = 5;

void Watch()
{
    static double s_lastTime = 0;
    const bool isLow = static_cast<float>(FPS::Instance().mFps()) < LowFpsCapture::WarningFPS;
    if (!isLow || !CoreServices::isInRace() || Clock::time - s_lastTime <= kSecondsBetween) return;
    s_lastTime = Clock::time;
    const int frame = ZoltProfiler::match().gameFrameCount;
    if (LowFpsCapture::isEnabled)
        LowFpsCapture::capture(Format("{0}/{1}.jpg", host::Files::persistent, frame));
}

} // namespace

void LowFpsCapture::Init() { FPS::Instance().OnPerframeFPSEvent.Add(&Watch); }

} // namespace zolt
