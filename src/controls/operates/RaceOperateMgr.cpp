#include "controls/operates/RaceOperateMgr.h"

#include "controls/casts/DirectionCasts.h"
#include "controls/casts/MapCastOperate.h"
#include "controls/casts/PToPDoubleStickOperate.h"
#include "controls/casts/RangeCastDoubleStickOperate.h"
#include "controls/operates/AttackOperate.h"
#include "controls/operates/DirectOperate.h"
#include "core/log/Q7Debug.h"
#include "host/Host.h"
#include "tables/rows/SkillTable.h"

namespace zolt {

namespace {

using Factory = std::unique_ptr<RaceOperate> (*)();

template<class Operate>
std::unique_ptr<RaceOperate> Make()
{
    return std::make_unique<Operate>();
}

constexpr Factory kIdle = Make<RaceOperate>;

/// The operates of a type in each operating mode; null for none.
struct OperateRow
{
    int type;
    Factory stickMode, touchMode;
};

constexpr OperateRow kOperates[] = {
    {SKILL_OPERATETYPE_LIJISHIFA, Make<DirectOperate>, Make<DirectOperate>},
    {SKILL_OPERATETYPE_XIANXING, Make<LinearCastDoubleStickOperate>, kIdle},
    {SKILL_OPERATETYPE_ANZHU, kIdle, kIdle},
    {SKILL_OPERATETYPE_HUADONG, Make<DirectOperate>, Make<DirectOperate>},
    {SKILL_OPERATETYPE_DANTI, Make<PToPDoubleStickOperate>, kIdle},
    {SKILL_OPERATETYPE_QUYU, Make<RangeCastDoubleStickOperate>, kIdle},
    {SKILL_OPERATETYPE_SHANXING, Make<FanCastDoubleStickOperate>, kIdle},
    {SKILL_OPERATETYPE_CHONGCI, Make<SprintCastDoubleStickOperate>, kIdle},
    {SKILL_OPERATETYPE_KAIGUAN, Make<SwitchOperate>, Make<SwitchOperate>},
    {SKILL_OPERATETYPE_MAPSKILL, Make<MapCastOperate>, nullptr},
    {SKILL_OPERATETYPE_MAPDANTISKILL, Make<MapCastPToPOperate>, nullptr},
    {SKILL_OPERATETYPE_MAPQUYUSKILL, Make<MapCastRangeOperate>, nullptr},
    {kAttackOperateType, Make<AttackOperate>, Make<AttackOperate>},
    {kStageOperateType, kIdle, kIdle},
    {kStageMoveOperateType, kIdle, nullptr},
};

} // namespace

void RaceOperateMgr::RegisterOperates(bool isStickMode, bool isWatching)
{
    Reset();
    for (const OperateRow& row : kOperates) {
        const Factory make = isStickMode ? row.stickMode : row.touchMode;
        if (make && !(isWatching && row.type == kStageMoveOperateType)) RegisterRaceOperate(row.type, make());
    }
}

void RaceOperateMgr::RegisterRaceOperate(int type, std::unique_ptr<RaceOperate> operate)
{
    RaceOperate& added = need(operate.get(), "operate");
    m_owned.push_back(std::move(operate));
    if (!m_operates.Add(type, &added))
        Q7Debug::LogFormat("RaceOperateMgr RegisterRaceOperate failed[repeat] , iType:{0}", DLogType::Warning,
                           type);
    added.OperateType = type;
    if (type == kAttackOperateType) m_attackOperate = &added;
}

RaceOperate* RaceOperateMgr::GetOperate(int type) const
{
    RaceOperate* const* found = m_operates.Find(type);
    return found ? *found : nullptr;
}

void RaceOperateMgr::SetCurrentOperate(int slot, RaceOperate* operate)
{
    RaceOperate* previous = std::exchange(m_current, operate).Get();
    const int previousSlot = std::exchange(m_currentIndex, slot);
    if (!previous || previousSlot == slot) return;
    if (previous != operate) previous->Reset();
    if (operate) previous->SetStickControl(false); // a finger may still drag the other slot's button
}

void RaceOperateMgr::Reset()
{
    if (m_current) m_current->Reset();
    ClearRaceOperate();
}

void RaceOperateMgr::ClearRaceOperate()
{
    for (std::unique_ptr<RaceOperate>& operate : std::exchange(m_owned, {})) {
        operate->DeInit();
        host::Host::Bury(std::move(operate));
    }
    m_operates.Clear();
    m_attackOperate = nullptr;
    m_current = nullptr;
    m_currentIndex = -1;
}

void RaceOperateMgr::Update(float)
{
    if (m_current) m_current->Update();
    if (m_attackOperate) m_attackOperate->Update();
}

} // namespace zolt
