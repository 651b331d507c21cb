#include "base/probe/ZoltProfiler.h"

#include "base/Error.h"
#include "base/Singleton.h"
#include "base/containers/OrderedMap.h"
#include "base/flow/Clock.h"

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
    double length = 0;     // of the last frame, up to the start of this one
    double work = 0;       // of the latest frame sample
    double lastWork = 0;   // of the one before
    std::string loadedRes; // in this frame
    std::string lastLoadedRes;
};

struct Measured : Singleton<Measured>
{
    bool isArmed = false;
    double warningTime = 1.0 / 30;
    double connectedTime = 0;
    FrameTimes frame;
    std::vector<OpenSample> open;
    std::vector<ProfilerValue> records;     // of this frame
    std::vector<ProfilerValue> lastRecords; // of the last frame, until its length is known
    std::vector<ProfilerValue> slowFrames;
    std::unordered_set<std::string, TextHash, std::equal_to<>> titles;
};

constexpr int kFirstSecondOfInterest = 31; // at the beginning of a match everything is slow

double Now() { return BaseServices::Instance().steadySeconds(); }

/// Stores each title once, so that records can refer to it.
std::string_view Keep(std::string_view title)
{
    auto& titles = Measured::Instance().titles;
    const auto found = titles.find(title);
    return found == titles.end() ? *titles.emplace(title).first : *found;
}

bool WasLastFrameSlow()
{
    Measured& measured = Measured::Instance();
    const bool hasLoaded = !measured.frame.lastLoadedRes.empty();
    return measured.frame.lastWork > measured.warningTime ||
           (hasLoaded && measured.frame.length > measured.warningTime);
}

void KeepLastFrame()
{
    Measured& measured = Measured::Instance();
    if (measured.lastRecords.empty()) return;
    ProfilerValue& frame = measured.lastRecords.back();
    frame.fVantorDeltaTime = measured.frame.length;
    frame.strLoadRes = measured.frame.lastLoadedRes.empty() ? "-" : measured.frame.lastLoadedRes;
    std::ranges::move(measured.lastRecords, std::back_inserter(measured.slowFrames));
}

/// Whether a frame was slow is decided at the end of the next one: only then its length is known.
void EndFrame()
{
    Measured& measured = Measured::Instance();
    ProfilerValue& frame = measured.records.back();
    measured.frame.lastWork = std::exchange(measured.frame.work, frame.time);
    frame.match = BaseServices::Instance().profiledMatch();
    frame.fRaceConnectedTime = Now() - measured.connectedTime;
    if (frame.match.iGameTime >= kFirstSecondOfInterest && WasLastFrameSlow()) KeepLastFrame();
    measured.lastRecords.clear();
    std::swap(measured.records, measured.lastRecords);
}

} // namespace

void ZoltProfiler::OnMainUpdateStart(int targetFrameRate)
{
    Measured& measured = Measured::Instance();
    measured.warningTime = 1.0 / targetFrameRate;
    Instance().m_isEnabled = Instance().bIsEnableTemp;
    const double start = Now();
    if (measured.frame.start != 0) measured.frame.length = start - measured.frame.start;
    measured.frame.start = start;
    std::swap(measured.frame.lastLoadedRes, measured.frame.loadedRes);
    measured.frame.loadedRes.clear();
}

size_t ZoltProfiler::Open(std::string_view title)
{
    Measured& measured = Measured::Instance();
    measured.open.push_back({Keep(title), Now()});
    return measured.open.size();
}

void ZoltProfiler::Close(size_t number)
{
    Measured& measured = Measured::Instance();
    while (measured.open.size() >= number) {
        const OpenSample sample = measured.open.back();
        measured.open.pop_back();
        const double end = Now();
        measured.records.push_back({sample.title, end - sample.start, end, Clock::frameCount});
        if (sample.title == kFrameTitle) EndFrame();
    }
}

void ZoltProfiler::EndSample()
{
    Measured& measured = Measured::Instance();
    if (!bIsEnable()) return;
    if (measured.open.empty()) throw InvalidOperation("no profiler sample is open");
    Close(measured.open.size());
}

void ZoltProfiler::OnLoadRes(std::string_view path)
{
    if (bIsEnable()) Measured::Instance().frame.loadedRes.append(path) += '|';
}

bool ZoltProfiler::bIsActiveProfiler() { return Measured::Instance().isArmed; }

void ZoltProfiler::SetActiveProfiler(bool isArmed)
{
    Measured::Instance().isArmed = isArmed;
    if (!isArmed) Instance().bIsEnableTemp = false;
}

void ZoltProfiler::OnNetConnected() { Measured::Instance().connectedTime = Now(); }

void ZoltProfiler::OnGameStart()
{
    if (!Measured::Instance().isArmed) return;
    Clear();
    Instance().bIsEnableTemp = true;
}

void ZoltProfiler::Clear()
{
    Measured& measured = Measured::Instance();
    Instance().m_isEnabled = Instance().bIsEnableTemp = false;
    measured.frame.work = measured.frame.length = 0;
    measured.open.clear();
    measured.records.clear();
    measured.lastRecords.clear();
    measured.slowFrames.clear();
}

const std::vector<ProfilerValue>& ZoltProfiler::aTempRecords() { return Measured::Instance().slowFrames; }

double ZoltProfiler::fCurrGameUpdateTime() { return Measured::Instance().frame.work; }

void ZoltProfiler::SetCurrGameUpdateTime(double seconds) { Measured::Instance().frame.work = seconds; }

double ZoltProfiler::WarningTimeBySec() { return Measured::Instance().warningTime; }

double ZoltProfiler::GetPercent(std::string_view title)
{
    double all = 0;
    double part = 0;
    for (const ProfilerValue& record : Measured::Instance().slowFrames) {
        if (record.eModuleTitle == kFrameTitle) all += record.time;
        if (record.eModuleTitle == title) part += record.time;
    }
    return all > 0 ? part / all : 0;
}

} // namespace zolt
