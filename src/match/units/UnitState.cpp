#include "match/units/UnitState.h"

#include "base/math/Angles.h"
#include "base/math/Numbers.h"
#include "core/events/Raise.h"
#include "feed/model/MatchFacts.h"
#include "tables/lookup/TableLookup.h"
#include "tables/texts/TableTexts.h"

namespace zolt {

namespace {

constexpr float kLaunchDistance = 50;
constexpr float kLaunchAngle = 0.13962634f; // 8° to the side

/// Clamps a value to the range from 0 to the maximum, or to 0 if that is negative.
float Within(float value, float maximum) { return std::max(0.0f, std::min(value, maximum)); }

} // namespace

const UnitTable UnitState::kNoRow{};

bool UnitState::IsLocalPlayer() const { return m_iLogicID == RaceData().GetLocalPlayerLogicID(); }

bool UnitState::IsControlled() const { return m_iLogicID == RaceData().GetCurrentControlID(); }

bool UnitState::IsClientHide() const
{
    return IsHide() || HasClientFlag(BUCF_HIDE) || HasPureFlag(GePureFlag::YinShen);
}

bool UnitState::GetUnitCanMove() const
{
    return !IsDeath() && !(Data.iUnitCarryFlag & (kHeldInPlace | BUCF_ISTETANIC)) &&
           !(Data.iFlag & (BUF_DIZZY | BUF_CANNOTMOVE));
}

bool UnitState::HasBossProperty() const
{
    return HasProperty(UNIT_PROPERTY_ISBOSS) || HasProperty(UNIT_PROPERTY_FINALBOSS);
}

bool UnitState::IsShownAsFinalBoss() const
{
    return HasProperty(UNIT_PROPERTY_FINALBOSS) && (!IsInMorphState() || Data.eMorphType == BUMT_SKILL_MORPH);
}

std::string UnitState::GetName() const { return m_kTableData ? GetText(Row().iUnitName) : std::string(); }

int UnitState::GetCollision() const { return toInt(Row().fCollision * 32); }

bool UnitState::TryGetUnitOrgTypeIdTable(const UnitTable*& row) const
{
    return (row = GetUnitTable(Data.iBackTypeID)) != nullptr;
}

std::string UnitState::GetUnitNameBeforeMorph() const
{
    const UnitTable* row = GetUnitTable(Data.iBackTypeID);
    return row ? GetText(row->iUnitName) : std::string();
}

bool UnitState::TryGetUnitHeadIconName(std::string& icon) const
{
    const UnitTable* row = GetUnitTable(Data.iBackTypeID);
    icon = row ? row->kIcon.View() : std::string_view();
    return !icon.empty();
}

std::string UnitState::GetUnitBossIconOrName(int iconType) const
{
    const UnitTable* row = IsShownAsFinalBoss() ? m_kTableData : GetUnitTable(Data.iBackTypeID);
    if (!row) return {};
    return iconType == 1 ? std::string(row->kIcon) : GetText(row->iUnitName);
}

float UnitState::GetLaunchX() const
{
    return Data.fPosX + Data.fScale * kLaunchDistance * std::cos(Data.fFace + kLaunchAngle);
}

float UnitState::GetLaunchY() const
{
    return Data.fPosY + Data.fScale * kLaunchDistance * std::sin(Data.fFace + kLaunchAngle);
}

float UnitState::SquaredDistanceTo(const UnitState& other) const
{
    return GetDistance2(GetX(), GetY(), other.GetX(), other.GetY());
}

float UnitState::GetMaxHp()
{
    if (Data.fMaxHp == 0) SetMaxHp(Row().fOrgMaxHP);
    return Data.fMaxHp;
}

float UnitState::GetMaxMp()
{
    if (Data.fMaxMp == 0) Data.fMaxMp = Row().fOrgMaxMP;
    return Data.fMaxMp;
}

float UnitState::GetHPPercent() { return ratio(Data.fCurHp, GetMaxHp()); }

float UnitState::GetMPPercent() { return ratio(Data.fCurMp, GetMaxMp()); }

void UnitState::SetCurHp(float hp)
{
    hp = Within(hp, GetMaxHp());
    if (hp == Data.fCurHp) return;
    Data.fCurHp = hp;
    if (HasProperty(UNIT_PROPERTY_FINALBOSS))
        Raise(events::BossUpdateHp, m_iLogicID, hp, Data.fMaxHp);
    else
        Raise(events::OnChangeHp, *AsGeUnit());
    if (int seat; RaceData().TryGetUnitSeat(m_iLogicID, seat)) RaceData().SetPlayerCurrentHp(seat, toInt(hp));
}

void UnitState::SetCurMp(float mp)
{
    mp = Within(mp, GetMaxMp());
    if (mp == Data.fCurMp) return;
    Data.fCurMp = mp;
    if (IsLocalPlayer()) RaceData().SetSelfMP(toInt(mp));
    if (IsHero()) Raise(events::OnChangeMp, m_iLogicID, mp, Data.fMaxMp);
    if (int seat; RaceData().TryGetUnitSeat(m_iLogicID, seat)) RaceData().SetPlayerCurrentMp(seat, toInt(mp));
}

void UnitState::SetMaxHp(float hp)
{
    if (std::exchange(Data.fMaxHp, hp) != hp) Raise(events::OnChangeMaxHp, *AsGeUnit());
}

void UnitState::SetLevel(int level)
{
    if (std::exchange(Data.iUnitLevel, level) == level) return;
    Raise(events::OnChangeLv, *AsGeUnit());
    if (int seat; RaceData().TryGetUnitSeat(m_iLogicID, seat))
        Raise(events::UI_UpdateUnitLevelEvent, seat, level);
}

void UnitState::SetCamp(int camp)
{
    if (std::exchange(Data.iCamp, camp) != camp) Raise(events::OnChangeCamp, *AsGeUnit());
}

void UnitState::OnInitAttribute()
{
    if (!m_kTableData) return;
    const UnitTable& row = Row();
    Data.iUnitTypeID = row.uiUnitTypeID;
    Data.fMaxHp = row.fOrgMaxHP;
    SetCurHp(0.1f); // so that the next line raises the event about a change
    SetCurHp(Data.fMaxHp);
    Data.fCurMp = row.fOrgMaxMP;
    Data.fRegenMp = row.fOrgRegenMP;
    Data.fRegenHP = row.fOrgDayRegenHP;
    Data.iAttackCD = row.iOrgAttackCD;
    Data.fMoveSpeed = row.fOrgMoveSpeed;
    Data.fScale = row.fModelScale;
    Data.fAttackRange = row.fAttackRange;
    SetLevel(1);
}

bool UnitState::IsDeath() const { return m_iDeathStartTime != 0 && MatchTime() >= m_iDeathStartTime; }

void UnitState::SetDeathEndTime(int time)
{
    m_iDeathEndTime = time;
    SendDeathEndTimeEvent();
}

void UnitState::SendDeathEndTimeEvent()
{
    if (int seat; RaceData().TryGetUnitSeat(m_iLogicID, seat))
        Raise(events::UI_UpdateUnitDeathCDInfoEvent, seat);
}

bool UnitState::IsCreateLiveBar() const
{
    return HasFlag(BUF_ISSUMMONTEMP) && m_uiClass == UNIT_CLASSTYPE_SOLIDER &&
           Row().uiAIType == UNIT_AITYPE_GUARD && GetCamp() == RaceData().GetSelfCamp();
}

} // namespace zolt
