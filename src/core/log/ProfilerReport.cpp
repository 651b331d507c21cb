#include "core/log/ProfilerReport.h"

#include "base/Log.h"
#include "base/Singleton.h"
#include "base/containers/OrderedMap.h"
#include "base/probe/ZoltProfiler.h"
#include "host/store/Files.h"

#include <algorithm>
#include <string_view>
#include <vector>

namespace zolt {

namespace {

constexpr double kHotTime = 0.001;

struct ModuleHotInfo
{
    std::string_view title;
    int hitCount = 0;
    double time = 0;
};

struct Findings : Singleton<Findings>
{
    OrderedMap<std::string, ModuleHotInfo> hotModules;
};

void Write(std::string_view file, const std::string& text)
{
    host::Files::Write(Format("{0}/{1}", host::Files::persistent, file), text);
}

void CountHotModules()
{
    for (const ProfilerValue& record : ZoltProfiler::aTempRecords()) {
        if (record.time < kHotTime) continue;
        ModuleHotInfo& module = Findings::Instance().hotModules[record.eModuleTitle];
        module.title = record.eModuleTitle;
        ++module.hitCount;
        module.time += record.time;
    }
}

template<class Order>
void WriteHotModules(std::string_view file, Order order)
{
    std::vector<ModuleHotInfo> modules;
    for (const auto& [title, module] : Findings::Instance().hotModules)
        modules.push_back(module);
    std::ranges::stable_sort(modules, std::greater(), order);
    std::string text;
    for (const ModuleHotInfo& module : modules)
        text += Format("{0}\t{1}\t{2}\n", module.title, module.hitCount, module.time * 1000);
    Write(file, text);
}

struct Cell
{
    double time = 0;
    int count = 0;
};

std::string FrameColumns(const ProfilerValue& frame, const ProfilerReport::Match& match)
{
    const int seconds = frame.match.iGameTime;
    return Format("{0}\t{1}\t{2}\t{3}:{4}\t{5}\t{6}\t{7}\t{8}\t{9}\t{10}\t", frame.frameCount,
                  frame.match.gameFrameCount, static_cast<float>(frame.fVantorDeltaTime), seconds / 60 % 60,
                  seconds % 60, frame.match.bIsTwoLink, frame.match.iCurrSockType,
                  static_cast<float>(frame.fRaceConnectedTime), frame.strLoadRes, match.map, match.race);
}

/// Writes a line for each slow frame, with the time and the calls of each module.
void WriteSlowFrames(const ProfilerReport::Match& match)
{
    OrderedMap<std::string, Cell> cells;
    std::string text =
        "SN\tVantorFrame\tGameFrame\tVantorDeltaTime(s)\tGameTime(s)\tIsTwoLink\tCurrSockType\t"
        "ConnectedTime(s)\tLoadRes\tMapInfoTypeID\tRaceID\t";
    for (const ProfilerValue& record : ZoltProfiler::aTempRecords())
        if (cells.Add(record.eModuleTitle, {})) text += Format("{0}\t{0}.Count\t", record.eModuleTitle);

    int number = 0;
    for (const ProfilerValue& record : ZoltProfiler::aTempRecords()) {
        Cell& cell = cells[record.eModuleTitle];
        cell.time += record.time;
        ++cell.count;
        if (record.eModuleTitle != ZoltProfiler::kFrameTitle) continue;

        text += Format("\n{0}\t", number++) + FrameColumns(record, match);
        for (auto& [title, sum] : cells) {
            text += Format("{0:0.00}\t{1}\t", sum.time * 1000, sum.count);
            sum = {};
        }
    }
    Write("cpu_profiler_slow_frames.txt", text + "\n");
}

} // namespace

void ProfilerReport::OnGameOver(const Match& match)
{
    if (!ZoltProfiler::bIsActiveProfiler()) return;
    guarded("ProfilerReport", [&] {
        if (ZoltProfiler::aTempRecords().empty()) return;
        CountHotModules();
        WriteHotModules("cpu_profiler_top_hit_count.txt", &ModuleHotInfo::hitCount);
        WriteHotModules("cpu_profiler_top_time.txt", &ModuleHotInfo::time);
        WriteSlowFrames(match);
    });
    ZoltProfiler::Clear();
}

} // namespace zolt
