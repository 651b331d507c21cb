#pragma once

#include "base/BaseServices.h"
#include "base/text/Format.h"

#include <string>
#include <string_view>
#include <vector>

namespace zolt {

/// A stretch of work that was measured.
struct ProfilerValue
{
    std::string_view eModuleTitle;
    double time = 0; // seconds
    int frameCount = 0;

    // Only the sample around a whole frame has these.
    ProfiledMatch match = {};
    double fRaceConnectedTime = 0; // seconds since the match was connected
    double fVantorDeltaTime = 0;   // from the start of the frame to that of the next
    std::string strLoadRes = {};   // what was loaded meanwhile
};

/// Measures how long named stretches of work take, and keeps what it measured in the slow frames of a match.
/// While it is off, a sample costs a test. The client makes samples with ProfilerSample, scripts in pairs.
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

    /// First in every frame.
    static void OnMainUpdateStart(int targetFrameRate);

    static bool bIsEnable() { return Instance().m_isEnabled; }
    /// Switches on or off from the next frame on.
    bool bIsEnableTemp = false;
    /// While it is armed, it measures every match.
    static bool bIsActiveProfiler();
    static void SetActiveProfiler(bool isArmed);

    static void OnNetConnected();
    static void OnGameStart();
    /// Drops what was measured and switches off at once.
    static void Clear();

    /// What was measured in the slow frames, in the order in which it ended; that of a frame ends with the
    /// frame's own.
    static const std::vector<ProfilerValue>& aTempRecords();
    /// The seconds that the last frame worked.
    static double fCurrGameUpdateTime();
    static void SetCurrGameUpdateTime(double seconds);
    /// A frame that takes longer is slow.
    static double WarningTimeBySec();
    /// The share of a title in the work of the slow frames.
    static double GetPercent(std::string_view title);

    // A number and a text that scripts put together for the developers' panels.
    int GCCount = 0;
    std::string ProfilerStr;
    void SetProfilerStr(std::string_view prefix, const FormatArg& value)
    {
        ProfilerStr = prefix;
        value.AppendTo(ProfilerStr);
    }

private:
    friend class ProfilerSample;

    /// The number of the sample, from 1.
    static size_t Open(std::string_view title);
    /// Ends a sample, with those inside that nobody ended.
    static void Close(size_t number);

    bool m_isEnabled = false;
};

/// Measures until the end of its scope.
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
