#include "match/units/GeUnit.h"
#include "match/MatchServices.h"

#include "actors/table/FeActorManager.h"
#include "base/math/Angles.h"
#include "base/math/Numbers.h"
#include "base/math/Random.h"
#include "base/probe/ZoltProfiler.h"
#include "core/events/Raise.h"
#include "core/settings/QualityControllerMgr.h"
#include "feed/model/MatchFacts.h"
#include "match/camera/FeGamera.h"
#include "match/map/MatchSprites.h"
#include "match/registry/GeUnitMgr.h"
#include "match/registry/MatchUnits.h"
#include "match/units/UnitRecord.h"
#include "match/units/UnitTargets.h"
#include "tables/lookup/TableLookup.h"

namespace zolt {

namespace {

constexpr float kScreenRadius = 1500;
constexpr float kTargetRadius = 1200;
// The slower updates come once in so many logic frames: on the screen or near the watch point, and elsewhere.
constexpr int kNearRefreshPeriod = 3;
constexpr int kFarRefreshPeriod = 60;
constexpr float kIdleShowTime = 200;
constexpr uint32_t kRegenerationTime = 501;
constexpr float kSinkSpeed = 0.3f; // centimetres a millisecond
constexpr int kRegenerationBuff = String2ID("BS25");

bool Differ(uint32_t a, uint32_t b, uint32_t bits) { return (a ^ b) & bits; }

} // namespace

GeUnit* ControlledUnit() { return FindUnit(RaceData().GetCurrentControlID()); }

void GeUnit::Reuse(int logicId)
{
    BeginLife();
    static_cast<UnitValues&>(*this) = {.m_iLogicID = logicId};
    m_pace = {};
    Body = UnitBody(*this);
    Mover = UnitMover(*this);
    Action = UnitAction(*this);
    Tint = UnitTint(*this);
    Marks = UnitMarks(*this);
    Voice = UnitVoice(*this, RaceData().GetRaceMapBeginSoundDelayTime() + Random::Range(0, 9));
    Sight = UnitSight(*this);
    UserData = UnitUserData(*this);
    // These two aren't replaced, because they keep their memory.
    Buffs.Clear();
    Attachments.Clear();
}

bool GeUnit::AddNewActor(int logicId, uint32_t type, float x, float y, float, float face, int player)
{
    m_iLogicID = logicId;
    Data.iPlayer = player;
    Data.fPosX = x;
    Data.fPosY = y;
    Data.fPosZ = GroundHeight({x, y});
    Data.fFace = face;
    Mover.ShowAtLogicPosition();
    if (!Body.CreateActor(type)) return false;
    OnInitAttribute();
    ForceLogicUpdateNextFrame();
    return true;
}

void GeUnit::Dispose()
{
    Marks.TouchUnSelected(UNIT_SELECTED_ALL);
    Raise(events::DelUnit, m_iLogicID);
    Marks.Clear();
    Buffs.Clear();
    Attachments.Clear();
    Body.DelActor();
    Unlink();
    EndLife();
}

void GeUnit::OnRelinkBegin()
{
    SetUnitCarryFlag(0);
    m_iPureFlag = 0;
    m_pace.regeneratedAt.reset();
    const Vector2 place = Mover.Shown();
    Data = {.iCamp = GetCamp(),
            .iPlayer = GetPlayer(),
            .fPosX = place.x,
            .fPosY = place.y,
            .fPosZ = GroundHeight(place),
            .iFlag = Data.iFlag & BUF_RELIVE}; // so that a record without it brings the unit back
    Buffs.Clear();
    Attachments.Clear();
    UserData.ClearUserData(UDK_Npc_StateEffectID); // all effects end, and their ids are given again
    OnInitAttribute();
    if (Data.fScale > 0) FeActorManager::SetScale(Body.GetOrgActor(), Data.fScale);
    Tint.UpdateColor();
    SetVisible(true);
    if (!IsBuilding()) Action.SetUnitAction(BAN_stand);
    if (IsControlled()) {
        Mover.FaceAsSimulated();
        RaceData().SetTargetUnitID(0, true, true);
    }
    Marks.ForgetLines();
    m_iDeathStartTime = 0;
    ForceLogicUpdateNextFrame(); // it may stand in the fog
}

void GeUnit::MorphOP(uint32_t type)
{
    const int marks = Marks.Selection();
    Marks.TouchUnSelected(marks);
    Attachments.TakeOff();
    Body.DelActor();
    m_kTableData = GetUnitTable(type);
    if (IsShownAsFinalBoss()) Raise(events::BossMorph, *this);
    Body.CreateActor(type);
    MatchServices::Instance().poolStatistics.onMorph(*this);
    Attachments.PutOn();
    Marks.TouchSelected(marks);
    ClrPureFlag(GePureFlag::SkillTouMing);
    Sight.UpdateVisibleWithContext(UnitUpdateContext::Init(), true);
    Action.PlayOnNewBody();
    if (HasUnitCarryFlag(BUCF_ISTETANIC)) Body.Pause(true);
    Tint.UpdateColor();
}

void GeUnit::LogicUpdateUnitDataWithContext(const UpdateUnitDataContext& context,
                                            const BeShareUnitData& record, bool isNew)
{
    UnitRecord(*this, context, record, isNew).Apply();
    if (!m_pace.regeneratedAt) m_pace.regeneratedAt = MatchTime();
}

void GeUnit::LogicUpdateWithContext(const UnitUpdateContext& context, int milliseconds)
{
    const ProfilerSample sample("GeUnit.LogicUpdateWithContext");
    Mover.Predict(context, milliseconds);
    m_pace.logicTime = clampToInt(int64_t{m_pace.logicTime} + milliseconds);
}

void GeUnit::LogicUpdateWithContext_UpdateOnce(const UnitUpdateContext& context, Vector2 watchPoint)
{
    const ProfilerSample sample("GeUnit.LogicUpdateWithContext_UpdateOnce");
    DropTargetIfInvalid(context);
    Marks.UpdateLockLine();

    // The camera can be elsewhere: at a teammate, or where a skill is aimed.
    const bool isNear = !IsOutScreen() || GetDistance2(GetX(), GetY(), watchPoint.x, watchPoint.y) <
                                              kScreenRadius * kScreenRadius;
    const int period = isNear ? kNearRefreshPeriod : kFarRefreshPeriod;
    const int slot = m_iLogicID % period;
    ++m_logicFrames;
    if (m_pace.forcesLogic || context.bIsWatching || IsHero() || m_logicFrames % period == slot)
        Refresh(context);
    else if (IsMonster() && !IsShow(false) && slot == m_iLogicID % kNearRefreshPeriod)
        Sight.UpdateWithContext(context, false);
    m_pace.forcesLogic = false;
}

void GeUnit::DropTargetIfInvalid(const UnitUpdateContext& context)
{
    const bool isMarked = Marks.Selection() & (UNIT_SELECTED_ATTACKTARGET | UNIT_SELECTED_FORCETARGET);
    if (!isMarked && RaceData().GetTargetUnitID(false) != m_iLogicID) return;
    const GeUnit* self = context.pkSelfUnit;
    const bool isTooFar = self && SquaredDistanceTo(*self) > kTargetRadius * kTargetRadius;
    const bool isProtected = self && self != this && !CanBeAttack(*this, self, false);
    if (isTooFar || !IsShow(false) || isProtected) RaceData().SetTargetUnitID(0, true, true);
}

void GeUnit::Refresh(const UnitUpdateContext& context)
{
    const int elapsed = std::exchange(m_pace.logicTime, 0);
    ClientUpdateMPAndHP();
    Sight.UpdateWithContext(context, m_pace.forcesLogic);
    Marks.UpdateTowerCircleWithContext(context, elapsed);
    if (GetCamp() == context.iSelfCamp) Sight.UpdateVision();
}

void GeUnit::ClientUpdateMPAndHP()
{
    const int now = MatchTime();
    const int elapsed = now - m_pace.regeneratedAt.value_or(now);
    if (static_cast<uint32_t>(elapsed) < kRegenerationTime) return;
    m_pace.regeneratedAt = now;
    if (IsDead()) return;

    const auto gainAt = [elapsed](float perSecond) { return static_cast<float>(elapsed) * perSecond / 1000; };
    const GeUnitBuffer boost = Buffs.GetUnitBufferByTypeID(kRegenerationBuff);
    const float hpRate = GetRegenHp() * (boost.bValid ? boost.fEffectScale : 1);
    if (hpRate > 0 && GetCurHp() < GetMaxHp()) SetCurHp(GetCurHp() + gainAt(hpRate));
    if (GetRegenMp() > 0 && GetCurMp() < GetMaxMp() && m_kTableData)
        SetCurMp(GetCurMp() + gainAt(GetRegenMp()));
}

void GeUnit::ShowUpdate(const UpdateUnitClientShowContext& context, float milliseconds)
{
    Tint.UpdateColorTransform(milliseconds);
    float step = milliseconds;
    if (!IsHero()) {
        const bool isIdle = Action.GetCurAction() == BAN_stand || Action.GetCurAction() == BAN_attack;
        if (!isIdle) m_pace.showTime = 0; // else it would set out with a leap
        m_pace.showTime += milliseconds;
        const bool waits = m_pace.showTime < kIdleShowTime && isIdle && !m_pace.forcesShow;
        step = waits ? 0 : std::exchange(m_pace.showTime, 0);
        m_pace.forcesShow = false;
    }
    if (step <= 0) return;

    UpdateUnitClientShowWithContext(context, step);
    if (IsDead() && IsDeathOkWithGameTime(context.iGameTime)) RemoveCorpse(milliseconds);
}

void GeUnit::UpdateUnitClientShowWithContext(const UpdateUnitClientShowContext& context, float milliseconds)
{
    Action.Update();

    const bool isLocalPlayer = m_iLogicID == context.iLocalPlayerLogicID;
    if (isLocalPlayer && !IsDead() && IsLongOutOfFight(context.iGameTime)) {
        if (!HasUnitGuankaFlag(BUGF_STOPSTANDSOUND) && Voice.IsUnitCanPlayWordsSound(context.iGameTime))
            Voice.PlayStandSound();
        // Outside fights another clip is played for walking.
        if (IsMoving() && Action.GetCurAction() == BAN_walk) Action.SetUnitAction(BAN_walk);
    }

    Mover.Show(isLocalPlayer, milliseconds);
    if (std::exchange(Mover.needsFiling, false)) GeUnitMgr::Instance().Link(GetX(), GetY(), *this);
}

void GeUnit::RemoveCorpse(float milliseconds)
{
    if (HasFlag(BUF_RELIVE) || Action.GetDeathTime() == 0) return SetVisible(false);
    if (HasProperty(UNIT_PROPERTY_BASEBUILDING) || HasBossProperty() || GetZ() <= DeathDownEndZ) return;
    if (IsBuilding() || QualityControllerMgr::GetGameQuality() == EGameQuality::High)
        m_pace.forcesShow = true;
    Mover.SetUnitPos(GetX(), GetY(), GetZ() - kSinkSpeed * milliseconds, true);
}

void GeUnit::SetFlag(uint32_t flags)
{
    if (Differ(std::exchange(Data.iFlag, flags), flags, BUF_ISDIVIDMAN)) Tint.UpdateColor();
}

void GeUnit::SetClientFlag(uint32_t flags)
{
    constexpr uint32_t kTinting = BUCF_SPEICAL_DIVIDMANCOLOR | BUCF_ONLY_SELF_CAN_SEE;
    if (Differ(std::exchange(Data.iClientFlag, flags), flags, kTinting)) Tint.UpdateColor();
}

void GeUnit::SetUnitCarryFlag(uint32_t flags)
{
    const uint32_t old = std::exchange(Data.iUnitCarryFlag, flags);
    if (Differ(old, flags, BUCF_ISTETANIC)) Body.Pause(flags & BUCF_ISTETANIC);
    if (Differ(old, flags, BUCF_HASICED)) Tint.UpdateColor();
}

void GeUnit::SetVisible(bool isVisible)
{
    FeActorManager::SetVisible(Body.GetRideActor(), isVisible);
    FeActorManager::SetVisible(Body.GetActor(), isVisible);
    if (isVisible && IsBuilding() && IsDead()) Body.PutOutEffects();
    Attachments.SetVisible(isVisible);
}

bool GeUnit::IsShowHpBar()
{
    if (HasUnitGuankaFlag(BUGF_HIDE_HP)) return false;
    if (IsInvincible() && (IsBuilding() || IsShop())) return false;
    if (GetClass() == UNIT_CLASSTYPE_SOLIDER && GetCurHp() >= GetMaxHp() && !m_BFirstShowHpBar) return false;
    return IsShow(false);
}

bool GeUnit::IsOutScreen() const
{
    const Vector3 focus = FeGamera::Instance().GetFoucsPos();
    return GetDistance2(GetX(), GetY(), focus.x, focus.y) > kScreenRadius * kScreenRadius;
}

bool GeUnit::IsDeathOk() const { return IsDead() && IsDeathOkWithGameTime(MatchTime()); }

int GeUnit::AIGetType() const
{
    if (UserData.HasUserData(UDK_AIType)) return UserData.GetUD_Int(UDK_AIType);
    if (IsHero()) return BUAT_HERO;
    if (IsBuilding()) return BUAT_TOWER;
    if (IsMonster()) return BUAT_MONSTER;
    if (IsBoss()) return BUAT_BOSS;
    return GetClass() == UNIT_CLASSTYPE_NOAI ? BUAT_NOAI : BUAT_SOLDIER;
}

bool GeUnit::TryGetUnitTableIconSprite(std::shared_ptr<host::Sprite>& sprite) const
{
    MatchSprites& sprites = MatchSprites::Instance();
    std::string icon;
    sprite = TryGetUnitHeadIconName(icon) ? sprites.GetHeroBigHeadSprite(icon) : sprites.GetWriteSprite();
    return sprite != nullptr;
}

} // namespace zolt
