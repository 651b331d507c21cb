#include "base/probe/ZoltProfiler.h"

#include "base/Error.h"
#include "base/containers/OrderedMap.h"
#include "base/flow/Clock.h"

#include <chrono>
#include <iterator>
#include <unordered_set>
#include <utility>

namespace zolt {

namespace {

struct OpenSample
{
    std::string_view title;
    double start;
};

struct FrameTimes
{
    double start = 0;
    double length = 0;     // of the frame before, up to this one's start
    double work = 0;       // of the latest frame sample
    double lastWork = 0;   // of the one before
    std::string loadedRes; // in this frame
    std::string lastLoadedRes;
};

bool s_isArmed = false;
double s_warningTime = 1.0 / 30;
double s_connectedTime = 0;
FrameTimes s_frame;
std::vector<OpenSample> s_open;
std::vector<ProfilerValue> s_records;     // of this frame
std::vector<ProfilerValue> s_lastRecords; // of the frame before, until it is known how long that was
std::vector<ProfilerValue> s_slowFrames;

constexpr int kFirstSecondOfInterest = 31; // at the beginning of a match everything is slow

double SteadySeconds()
{
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

/// Titles are kept, so that a record doesn't need a text of its own.
std::string_view Keep(std::string_view title)
{
    static auto& titles = *new std::unordered_set<std::string, TextHash, std::equal_to<>>;
    const auto found = titles.find(title);
    return found == titles.end() ? *titles.emplace(title).first : *found;
}

bool WasLastFrameSlow()
{
    const bool hasLoaded = !s_frame.lastLoadedRes.empty();
    return s_frame.lastWork > s_warningTime || (hasLoaded && s_frame.length > s_warningTime);
}

void KeepLastFrame()
{
    if (s_lastRecords.empty()) return;
    ProfilerValue& frame = s_lastRecords.back();
    frame.fVantorDeltaTime = s_frame.length;
    frame.strLoadRes = s_frame.lastLoadedRes.empty() ? "-" : s_frame.lastLoadedRes;
    std::ranges::move(s_lastRecords, std::back_inserter(s_slowFrames));
}

/// A frame is judged when the next one ends: only then its length is known.
void EndFrame()
{
    ProfilerValue& frame = s_records.back();
    s_frame.lastWork = std::exchange(s_frame.work, frame.time);
    frame.match = ZoltProfiler::match();
    frame.fRaceConnectedTime = ZoltProfiler::now() - s_connectedTime;
    if (frame.match.iGameTime >= kFirstSecondOfInterest && WasLastFrameSlow()) KeepLastFrame();
    s_lastRecords.clear();
    std::swap(s_records, s_lastRecords);
}

} // namespace

double (*ZoltProfiler::now)() = SteadySeconds;

void ZoltProfiler::OnMainUpdateStart(int targetFrameRate)
{
    s_warningTime = 1.0 / targetFrameRate;
    s_isEnabled = bIsEnableTemp;
    const double start = now();
    if (s_frame.start != 0) s_frame.length = start - s_frame.start;
    s_frame.start = start;
    std::swap(s_frame.lastLoadedRes, s_frame.loadedRes);
    s_frame.loadedRes.clear();
}

size_t ZoltProfiler::Open(std::string_view title)
{
    s_open.push_back({Keep(title), now()});
    return s_open.size();
}

void ZoltProfiler::Close(size_t number)
{
    while (s_open.size() >= number) {
        const OpenSample sample = s_open.back();
        s_open.pop_back();
        s_records.push_back({sample.title, now() - sample.start, Clock::frameCount});
        if (sample.title == kFrameTitle) EndFrame();
    }
}

void ZoltProfiler::EndSample()
{
    if (!s_isEnabled) return;
    if (s_open.empty()) throw InvalidOperation("no profiler sample is open");
    Close(s_open.size());
}

void ZoltProfiler::OnLoadRes(std::string_view path)
{
    if (s_isEnabled) s_frame.loadedRes.append(path) += '|';
}

bool ZoltProfiler::bIsActiveProfiler() { return s_isArmed; }

void ZoltProfiler::SetActiveProfiler(bool isArmed)
{
    s_isArmed = isArmed;
    if (!isArmed) bIsEnableTemp = false;
}

void ZoltProfiler::OnNetConnected() { s_connectedTime = now(); }

void ZoltProfiler::OnGameStart()
{
    if (!s_isArmed) return;
    Clear();
    bIsEnableTemp = true;
}

void ZoltProfiler::Clear()
{
    s_isEnabled = bIsEnableTemp = false;
    s_frame.work = s_frame.length = 0;
    s_open.clear();
    s_records.clear();
    s_lastRecords.clear();
    s_slowFrames.clear();
}

const std::vector<ProfilerValue>& ZoltProfiler::aTempRecords() { return s_slowFrames; }

double ZoltProfiler::fCurrGameUpdateTime() { return s_frame.work; }

double ZoltProfiler::WarningTimeBySec() { return s_warningTime; }

double ZoltProfiler::GetPercent(std::string_view title)
{
    double all = 0;
    double part = 0;
    for (const ProfilerValue& record : s_slowFrames) {
        if (record.eModuleTitle == kFrameTitle) all += record.time;
        if (record.eModuleTitle == title) part += record.time;
    }
    return all > 0 ? part / all : 0;
}

} // namespace zolt
