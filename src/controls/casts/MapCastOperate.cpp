#include "controls/casts/MapCastOperate.h"

#include "controls/ControlsServices.h"
#include "controls/casts/AimCamera.h"
#include "controls/operates/AimMarks.h"
#include "controls/operates/RaceOperateMgr.h"
#include "controls/targets/Directions.h"
#include "core/events/Raise.h"
#include "feed/model/MatchFacts.h"
#include "match/camera/FeGamera.h"
#include "match/camera/GeRaceCamera.h"
#include "match/registry/MatchUnits.h"
#include "tables/NamedTables.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/RaceShopDataTable.h"

namespace zolt {

namespace {

using enum OperateTipConditionType;

int NearestTo(Vector2 point, std::span<GeUnit* const> units)
{
    const auto nearest = std::ranges::min_element(
        units, {}, [point](const GeUnit* unit) { return SquaredDistance(ShownPoint(*unit), point); });
    return nearest == units.end() ? 0 : (*nearest)->GetID();
}

bool IsHomeShop(const GeUnit& unit)
{
    const RaceShopDataTable* shop =
        unit.IsShop() ? RaceShopDataTableMgr::Get().GetTable(unit.GetTypeID()) : nullptr;
    return shop && shop->uiProperty & RACESHOPDATA_PROPERTY_BIGSHOP;
}

} // namespace

void MapCastOperate::OnTouchEnd()
{
    GeUnit* self = ControlledUnit();
    if (!IsOperated() || !m_isValid || !self || self->IsDeath()) return;

    const auto& minimap = ControlsServices::Instance().minimap;
    if (minimap.isCasting()) {
        if (Recall(*self))
            m_cancelTowerDefense = false;
        else
            AddOperateTip(Operate_Map_Cancel);
        return Reset();
    }
    m_events.Clear();
    if (minimap.beginCast())
        m_events.Add(events::UI_Minimap_MapCastEvent, bind<&MapCastOperate::OnMapTouchEnd>(this));
    UpdateEffect(*self, true);
}

bool MapCastOperate::Recall(const GeUnit& self) const
{
    constexpr float kAtHome = 1000;
    Vector2 home;
    return RaceData().GetUnitHomePos(&self, home) &&
           SquaredDistance(home, ShownPoint(self)) > kAtHome * kAtHome &&
           IsSkillTP(static_cast<uint32_t>(SlotSkillID())) && CastAtPoint(home, false);
}

void MapCastOperate::Update()
{
    if (GeUnit* self = ControlledUnit(); self && m_logicIndex > 0) UpdateEffect(*self, false);
}

void MapCastOperate::UpdateEffect(GeUnit& self, bool isFirstTime)
{
    Mark(E_CIRCLE_RANGE).SetPosition(FeGamera::Instance().GetFocusedPoint());
    if (isFirstTime) ShowMark(E_CIRCLE_RANGE, 2 * GetEffectScope());
    if (SlotSkill()) SetSpellValid(IsFocusInReach(self));
}

bool MapCastOperate::IsFocusInReach(const GeUnit& self) const
{
    const float reach = GetSpellDistance();
    return SquaredDistance(FocusPoint(), ShownPoint(self)) <= reach * reach;
}

void MapCastOperate::SetSpellValid(bool isValid)
{
    m_mapSpellValid = isValid;
    ColorMarks({E_CIRCLE_RANGE, E_CIRCLE, E_FAN_LOCK}, isValid ? kTargetNothingColor : kTargetInvalidColor);
}

void MapCastOperate::OnMapTouchEnd(const UIEvent& event)
{
    if (!event.BoolParam) {
        AddOperateTip(Operate_Map_Cancel);
    } else if (TakesMapTap()) {
        if (const auto refusal = CastOnMap()) return AddOperateTip(*refusal);
        m_cancelTowerDefense = false;
    }
    Reset();
}

std::optional<OperateTipConditionType> MapCastOperate::CastOnMap()
{
    if (m_mapSpellValid && CastAtPoint(FocusPoint(), false)) return std::nullopt;
    return Operate_Out_Range;
}

void MapCastOperate::CancelMapOperate()
{
    constexpr int kTowerDefenseSlot = 6;
    const auto& minimap = ControlsServices::Instance().minimap;
    const bool wasOpen = minimap.isCasting();
    if (wasOpen) {
        minimap.endCast();
        EndLook(CameraPriority::BindPosition);
    }
    m_events.Clear();

    if (!m_cancelTowerDefense || !(wasOpen || m_isStickControl)) return;
    const bool isDefense = RaceOperateMgr::Instance().CurrentOperateIndex() == kTowerDefenseSlot;
    Raise(events::UI_UpdateSkillButtonTowerDefense, {.IntParam = isDefense, .BoolParam = isDefense});
}

void MapCastOperate::Reset()
{
    MiaoBianBaseOperate::Reset();
    CancelMapOperate();
    m_mapSpellValid = false;
    m_cancelTowerDefense = true;
    HideMarks({E_CIRCLE_RANGE, E_CIRCLE, E_FAN_LOCK});
}

void MapCastPToPOperate::UpdateEffect(GeUnit& self, bool)
{
    if (!m_isStickControl && SlotSkill() && !IsFocusInReach(self)) return SetSpellValid(false);

    const float radius = GetEffectScope();
    const Vector2 center = m_isStickControl ? ShownPoint(self) : FocusPoint();
    Units& candidates = FindTargets(self, SlotSkillID(), center, radius);
    m_unitID = m_isStickControl ? PickWithStick(self, candidates) : NearestTo(center, candidates);
    SetSpellValid(MarkTarget(self, candidates, m_unitID) != nullptr);
    if (m_isStickControl) AimWithStick(self, radius);
}

void MapCastPToPOperate::AimWithStick(const GeUnit& self, float radius)
{
    if (std::exchange(m_cancelTowerDefense, false)) CancelMapOperate();
    ShowLockFan(self, radius);
    Mark(E_CIRCLE).SetPosition(self.GetDisplayPosition());
    if (!Mark(E_CIRCLE).visible()) ShowMark(E_CIRCLE, 2 * radius);
    ColorMarks({E_CIRCLE, E_FAN_LOCK}, AimColor());
}

void MapCastPToPOperate::OnTouchEnd()
{
    if (!m_isStickControl) return MapCastOperate::OnTouchEnd();

    if (!m_mapSpellValid) {
        AddOperateTip(Operate_Out_Range);
    } else if (m_isValid) {
        if (FindUnit(m_unitID) && CastAtUnit(m_unitID, false))
            m_cancelTowerDefense = false;
        else
            AddOperateTip(Operate_No_Target);
    }
    Reset();
}

std::optional<OperateTipConditionType> MapCastPToPOperate::CastOnMap()
{
    const GeUnit *self = ControlledUnit(), *target = FindUnit(m_unitID);
    if (self && !IsFocusInReach(*self)) return Operate_Out_Range; // nobody was looked for there
    if (!target) return Operate_No_Target;
    if (m_mapSpellValid && CastAt(*target)) return std::nullopt;
    return Operate_Out_Range;
}

bool MapCastPToPOperate::CastAt(const GeUnit& target) const
{
    if (Vector2 home; IsHomeShop(target) && RaceData().GetSelfHomePos(home)) return CastAtPoint(home, false);
    return CastAtUnit(target.GetID(), false, ShownPoint(target));
}

void MapCastPToPOperate::Reset()
{
    MapCastOperate::Reset();
    m_unitID = 0;
}

} // namespace zolt
