#include "bench/tables/skill.pb.h"
#include "tables/format/TableFile.h"
#include "tables/rows/SkillTable.h"

#include <benchmark/benchmark.h>
#include <malloc.h>

#include <random>

namespace zolt {
namespace {

constexpr size_t kFileSize = 20 << 20;
constexpr int kLevels = 5;

/// A skill of five levels, with about half of its columns in use.
void FillSkill(SkillTable& skill, uint32_t id, std::mt19937& random)
{
    skill.uiTypeID = 0x49410000 + id;
    skill.iName = skill.iSimple = skill.iDesc = uint64_t(random()) << 8;
    skill.uiOperateType = random() % 14;
    skill.uiTargetType = skill.uiAttackedType = random() % 1024;
    skill.uiSkillProperty = 1u << random() % 31;
    skill.iBufferID = {static_cast<int32_t>(random() >> 1), 0, 0, 0};
    skill.iSkillMaxLevel = kLevels;
    for (RowArray<int32_t>* list :
         {&skill.iLearnLevel, &skill.iCastTime, &skill.iCoolDown, &skill.iEffectScope, &skill.iSkillDistance,
          &skill.iEffectTime, &skill.iEquipScore}) {
        const int32_t base = static_cast<int32_t>(random() % 9000);
        *list = {base, base + 1, base + 2, base + 3, base + 4};
    }
    for (RowArray<float>* list : {&skill.fManaSpend, &skill.fValueA, &skill.fValueB, &skill.fValueC}) {
        const float base = static_cast<float>(random() % 900);
        *list = {base, base + 1, base + 2, base + 3, base + 4};
    }
    skill.uiDataContentA = skill.uiDataContentB = random() % 80;
    skill.fManaAdj = skill.fAAdj = 0.5f;
    skill.kMissileModel = skill.kDstPosEffect = skill.kDstUnitEffect = "-";
    skill.kSrcEffect = std::to_string(random() % 90000) + "|0|1|0";
    skill.kSkillEffect = std::to_string(random() % 90000) + "|0|1|0|100";
    skill.kSimpleDesc = "damages every enemy in a line and slows them down";
    skill.kAtlas = "UI/Atlas/Skill/SkillAtlas" + std::to_string(id % 50);
    skill.kManualIcon = "skill_icon_" + std::to_string(id);
    skill.iPileCD = {0, 0, 0, 0, 0};
    skill.iCameraShake = {0, 0, 0};
    skill.iImbaMulti = {100, 100, 100, 100};
}

const TableFile& SkillFile()
{
    static const TableFile file = [] {
        std::mt19937 random(1);
        std::string all;
        for (uint32_t id = 0; all.size() < kFileSize; ++id) {
            SkillTable skill;
            FillSkill(skill, id, random);
            RowMap one;
            one.Add(skill.uiTypeID, &skill);
            all += WriteBinaryTable(LayoutOf<SkillTable>(), one);
        }
        return TableFile{"Skillbin", std::move(all)};
    }();
    return file;
}

size_t HeapInUse()
{
    const struct mallinfo2 info = mallinfo2();
    return info.uordblks + info.hblkhd;
}

template<class Load>
void Measure(benchmark::State& state, Load load)
{
    const TableFile& file = SkillFile();
    const size_t before = HeapInUse();
    size_t kept = 0;
    for (auto _ : state) {
        auto table = load(file);
        state.PauseTiming();
        kept = HeapInUse() - before;
        table = {};
        state.ResumeTiming();
    }
    state.SetBytesProcessed(state.iterations() * static_cast<int64_t>(file.bytes.size()));
    state.counters["MB kept"] = static_cast<double>(kept) / (1 << 20);
}

void ReadSkills(benchmark::State& state)
{
    Measure(state, [](const TableFile& file) {
        auto storage = std::make_unique<RowStorage>();
        RowMap rows = ReadBinaryTable(LayoutOf<SkillTable>(), file, *storage);
        return std::pair(std::move(storage), std::move(rows));
    });
}
BENCHMARK(ReadSkills)->Unit(benchmark::kMillisecond);

void ReadSkillsWithGeneratedCode(benchmark::State& state)
{
    Measure(state, [](const TableFile& file) {
        auto table = std::make_unique<reference::Table>();
        if (!table->ParseFromString(file.bytes)) std::abort();
        return table;
    });
}
BENCHMARK(ReadSkillsWithGeneratedCode)->Unit(benchmark::kMillisecond);

void ReadSkillsWithGeneratedCodeInArena(benchmark::State& state)
{
    Measure(state, [](const TableFile& file) {
        auto arena = std::make_unique<google::protobuf::Arena>();
        auto* table = google::protobuf::Arena::CreateMessage<reference::Table>(arena.get());
        if (!table->ParseFromString(file.bytes)) std::abort();
        return arena;
    });
}
BENCHMARK(ReadSkillsWithGeneratedCodeInArena)->Unit(benchmark::kMillisecond);

void FindSkill(benchmark::State& state)
{
    RowStorage storage;
    const RowMap rows = ReadBinaryTable(LayoutOf<SkillTable>(), SkillFile(), storage);
    uint32_t next = 0;
    for (auto _ : state) {
        next = next * 1664525 + 1013904223;
        benchmark::DoNotOptimize(rows.Find(0x49410000 + next % static_cast<uint32_t>(rows.Count())));
    }
}
BENCHMARK(FindSkill);

} // namespace
} // namespace zolt
