#pragma once

#include "base/BaseServices.h"
#include "base/text/Format.h"

#include <string>
#include <string_view>
#include <vector>

namespace zolt {

/// A piece of work that was measured.
struct ProfilerValue
{
    std::string_view eModuleTitle;
    double time = 0;  // seconds
    double value = 0; // the time when the sample ended
    int frameCount = 0;

    // Only the sample around a whole frame has these.
    ProfiledMatch match = {};
    double fRaceConnectedTime = 0; // seconds since the match was connected
    double fVantorDeltaTime = 0;   // from the start of the frame to the start of the next one
    std::string strLoadRes = {};   // the resources that were loaded meanwhile
};

/// Measures how long named pieces of work take, and keeps the results of a match's slow frames. While it is
/// off, a sample costs no more than a check. The client makes samples with ProfilerSample, scripts with
/// BeginSample and EndSample.
class ZoltProfiler : public Singleton<ZoltProfiler>
{
public:
    /// The sample around the work of a frame.
    static constexpr std::string_view kFrameTitle = "MainApp.Update";

    static void BeginSample(std::string_view title)
    {
        if (bIsEnable()) Open(title);
    }
    static void EndSample();
    static void OnLoadRes(std::string_view path);

    /// Called first in each frame.
    static void OnMainUpdateStart(int targetFrameRate);

    static bool bIsEnable() { return Instance().m_isEnabled; }
    /// Switches the profiler on or off from the next frame on.
    bool bIsEnableTemp = false;
    /// While this is on, every match is measured.
    static bool bIsActiveProfiler();
    static void SetActiveProfiler(bool isArmed);

    static void OnNetConnected();
    static void OnGameStart();
    /// Deletes all results, and switches the profiler off at once.
    static void Clear();

    /// The results of the slow frames, in the order in which the samples ended. The last one of a frame is
    /// that of the whole frame.
    static const std::vector<ProfilerValue>& aTempRecords();
    /// The seconds of work in the last frame.
    static double fCurrGameUpdateTime();
    static void SetCurrGameUpdateTime(double seconds);
    /// Frames that take longer are slow.
    static double WarningTimeBySec();
    /// The share of a title in the work of the slow frames.
    static double GetPercent(std::string_view title);

    // A number and a text that scripts set for the developers' panels.
    int GCCount = 0;
    std::string ProfilerStr;
    void SetProfilerStr(std::string_view prefix, const FormatArg& value)
    {
        ProfilerStr = prefix;
        value.AppendTo(ProfilerStr);
    }

private:
    friend class ProfilerSample;

    /// Returns the number of the sample, from 1.
    static size_t Open(std::string_view title);
    /// Ends a sample, and the samples inside it that are still open.
    static void Close(size_t number);

    bool m_isEnabled = false;
};

/// Measures the time until the end of its scope.
class ProfilerSample
{
public:
    explicit ProfilerSample(std::string_view title)
    {
        if (ZoltProfiler::bIsEnable()) m_number = ZoltProfiler::Open(title);
    }
    ~ProfilerSample()
    {
        if (m_number) ZoltProfiler::Close(m_number);
    }
    ProfilerSample(const ProfilerSample&) = delete;

private:
    size_t m_number = 0;
};

} // namespace zolt
