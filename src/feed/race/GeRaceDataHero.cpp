// GeRaceData: the controlled hero and its targets.
#include "feed/race/GeRaceData.h"

#include "base/math/Numbers.h"
#include "core/events/Raise.h"
#include "feed/FeedServices.h"
#include "feed/MatchScene.h"
#include "feed/model/GeShareFunc.h"

#include <cmath>

namespace zolt {

namespace {

constexpr int kTargetMark = 0x1;
constexpr int kForcedMark = 0x4;
constexpr float kForcedMarkRange = 1200;
constexpr int kSkillAttack = 7; // among the attack types

void Mark(int unitId, int mark)
{
    MatchUnit* unit = unitId != 0 ? MatchScene::Current().GetUnitByID(unitId) : nullptr;
    if (unit) unit->TouchSelected(mark);
}

void Unmark(int unitId, int mark)
{
    MatchUnit* unit = unitId != 0 ? MatchScene::Current().GetUnitByID(unitId) : nullptr;
    if (unit) unit->TouchUnSelected(mark);
}

Vector2 PlaceOf(const MatchUnit& unit) { return {unit.GetX(), unit.GetY()}; }

} // namespace

MatchUnit* GeRaceData::GetSelfUnit() const { return MatchScene::Current().GetUnitByID(m_currentControlID); }

void GeRaceData::SetCurrentControlID(int unitId)
{
    m_currentControlID = unitId;
    TellControl();
}

void GeRaceData::TellControl()
{
    Raise(events::SetRaceUnitID, m_currentControlID);
    const MatchUnit* unit = GetSelfUnit();
    if (!unit) return;
    SetCurrentControlCamera(m_currentControlID);
    RaiseDelayed(events::UI_UpdateUnitInfoEvent, {.IntParam = m_localPlayerIndex});
    if (m_isWatching) return;
    Raise(events::OpenUIRecommendPanel);
    if (!unit->IsDead()) Raise(events::SelfHeroRelive);
}

void GeRaceData::WelcomeUnit(int unitId)
{
    if (unitId == m_currentControlID) TellControl();
    if (unitId == m_focusPlayerID) SetCurrentControlCamera(unitId);
}

void GeRaceData::SetCurrentControlCamera(int unitId)
{
    MatchScene& scene = MatchScene::Current();
    if (!scene.GetUnitByID(unitId)) return;
    const bool isFocused = m_focusPlayerID > 0 && scene.GetUnitByID(m_focusPlayerID);
    scene.FollowUnit(isFocused && !m_isWatching ? m_focusPlayerID : unitId);
}

void GeRaceData::SetCurrentControlCamera(const MatchUnit* unit)
{
    if (unit) SetCurrentControlCamera(unit->GetID());
}

int GeRaceData::GetLocalPlayer() const
{
    const MatchUnit* unit = GetSelfUnit();
    return unit ? unit->GetPlayer() : -1;
}

std::string GeRaceData::GetSelfUnitName() const
{
    const MatchUnit* unit = GetSelfUnit();
    return unit ? unit->GetName() : "Null";
}

void GeRaceData::SetSelfJoyFace(float face, bool inJoyStick)
{
    m_selfJoyFace = face;
    m_inJoyStick = inJoyStick;
}

int GeRaceData::GetSelfMaxHP() const { return toInt(fMaxHp); }
int GeRaceData::GetSelfMaxMP() const { return toInt(fMaxMp); }

void GeRaceData::TellHp(int seat, int hp)
{
    if (!IsLocalSeat(seat)) return;
    SetSelfHP(hp);
    Raise(events::UpdateHpEvent, hp, GetPlayerMaxHp(seat));
}

void GeRaceData::TellMp(int seat, int mp)
{
    if (!IsLocalSeat(seat)) return;
    SetSelfMP(mp);
    Raise(events::UI_Update_MP, mp, GetPlayerMaxMp(seat));
}

void GeRaceData::SendSelfMpChangedEvent() { Raise(events::UI_Self_MP_Change, {.IntParam = m_selfMP}); }

void GeRaceData::SetSelfLive(bool isLive, int time)
{
    (isLive ? m_selfReliveTime : m_selfDeathTime) = time;
    Raise(isLive ? events::SelfHeroRelive : events::SelfHeroDeath);
}

void GeRaceData::SetMoveSpeed(int seat, float speed)
{
    fSpeed = speed;
    if (IsWatchedSeat(seat)) Raise(events::UI_Watch_Middle_All_Panel_Update_MoveSpeed, seat);
}

Vector2 GeRaceData::GetCurWatchPoint() const
{
    const MatchUnit* unit = GetSelfUnit();
    return unit && m_curWatchPoint == Vector2() ? PlaceOf(*unit) : m_curWatchPoint;
}

bool GeRaceData::IsEnemyDisappearLongTime() const
{
    const int shown = m_lastEnemyDisappearTime + FeedServices::Instance().enemyDisappearTime;
    return shown < MatchScene::Current().GetGameTime();
}

void GeRaceData::SetTargetUnitID(int unitId, bool isForced, bool isAttack)
{
    if (!isForced) {
        const int target = m_forceTargetID != 0 ? m_forceTargetID : unitId;
        if (m_forceTargetID == 0 && target == m_targetUnitID) return;
        Unmark(m_targetUnitID, kTargetMark);
        Mark(target, kTargetMark);
        m_targetUnitID = target;
        return;
    }
    if (unitId != m_forceTargetID) {
        Unmark(m_forceTargetID, kForcedMark);
        const MatchUnit* self = GetSelfUnit();
        const MatchUnit* target = unitId != 0 ? MatchScene::Current().GetUnitByID(unitId) : nullptr;
        if (isAttack && self && target && Distance(PlaceOf(*self), PlaceOf(*target)) < kForcedMarkRange)
            Mark(unitId, kForcedMark);
        m_forceTargetID = unitId;
    }
    Unmark(m_targetUnitID, kTargetMark);
    m_targetUnitID = 0;
}

int GeRaceData::GetTargetUnitID(bool isForced) const
{
    const bool isPlain = !isForced && m_attackDoubleStick && m_forceTargetID == 0;
    return isPlain ? m_targetUnitID : m_forceTargetID;
}

void GeRaceData::SetMinDamage(int seat, float damage)
{
    GeRacePlayerData* player = InRange(seat);
    if (!player) return;
    player->fMinDamage = damage;
    if (IsWatchedSeat(seat)) SendDamagetChangeEvent(seat);
}

void GeRaceData::SetAttackSpeed(int seat)
{
    GeRacePlayerData* player = InRange(seat);
    if (!player) return;
    player->fAttackSpeed = player->iAttackCd > 0 ? 1000.0f / static_cast<float>(player->iAttackCd) : 0;
    if (IsWatchedSeat(seat)) Raise(events::UI_Watch_Middle_All_Panel_Update_AttackSpeed, seat);
}

float GeRaceData::GetAttackSpeed(int seat) const
{
    const GeRacePlayerData* player = InRange(seat);
    return player ? player->fAttackSpeed : 0;
}

void GeRaceData::SendDamagetChangeEvent(int seat)
{
    Raise(events::UI_Watch_Middle_All_Panel_Update_Damage, {.IntParam = seat});
}
void GeRaceData::SendStrEvent(int seat)
{
    Raise(events::UI_Watch_Middle_All_Panel_Update_Str, {.IntParam = seat});
}
void GeRaceData::SendAgiEvent(int seat)
{
    Raise(events::UI_Watch_Middle_All_Panel_Update_Agi, {.IntParam = seat});
}
void GeRaceData::SendIntEvent(int seat)
{
    Raise(events::UI_Watch_Middle_All_Panel_Update_Int, {.IntParam = seat});
}

float GeRaceData::GetPlayerAttackedMagicArmor(int seat) const
{
    const MatchUnit* hero = HeroOf(Resolve(seat));
    const float scale = hero ? GeShareFunc::GetAttackArmorScale(kSkillAttack, hero->GetDefenseType()) : 1;
    const float reduction = 1 - scale * (1 - GetPlayerMagicArmor(seat));
    return reduction > 0 ? reduction + 0.005f : reduction - 0.005f;
}

float GeRaceData::GetPlayerAttackedPhysicArmor(int seat) const
{
    const float armor = GetPlayerArmor(seat);
    if (armor <= 0) return std::pow(IsRaceMap() ? 0.94f : 0.98f, -armor) - 1;
    const float reduction = 1 - 1 / (armor * (IsRaceMap() ? 0.06f : 0.02f) + 1);
    return IsZhanChangMap() ? reduction * 0.85f : reduction;
}

} // namespace zolt
