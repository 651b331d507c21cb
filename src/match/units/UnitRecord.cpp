#include "match/units/UnitRecord.h"

#include "actors/table/FeActorManager.h"
#include "core/events/Raise.h"
#include "feed/model/HeroLabel.h"
#include "feed/model/MatchFacts.h"
#include "match/camera/GeRaceCamera.h"
#include "match/effects/GeEffectMgr.h"
#include "match/motion/Ground.h"
#include "match/registry/GeUnitMgr.h"
#include "match/registry/MatchUnits.h"
#include "platform/audio/GeFModAudioManager.h"
#include "platform/audio/GeSoundID.h"
#include "script/CallLuaFunctions.h"

namespace zolt {

namespace {

using Record = BeShareUnitData;

constexpr int kSoldierDeathModel = 21098;
constexpr int kLevelUpModel = 6;
constexpr float kCorpseDepth = 250;
constexpr float kHitEffectRadius = 1000;

/// The flags of the first word that ApplyDeeds handles.
constexpr uint32_t kDeeds = BSUDCF_FLAG | BSUDCF_TARGET_FACE | BSUDCF_MORPH | BSUDCF_ACTIONNAME |
                            BSUDCF_ACTIONTYPE | BSUDCF_PATHFINDER | BSUDCF_MAXHP | BSUDCF_CURHP;
constexpr uint32_t kDeedsOfKnownUnit = kDeeds | BSUDCF_TYPEID | BSUDCF_BEDAMAGED;

/// Whether hits of this attacker show. While damage tips are off, those of minor units don't.
bool ShowsHits(const GeUnit& attacker)
{
    return RaceData().IsShowDamageTips() || attacker.IsHero() || attacker.IsBuilding() ||
           attacker.HasFlag(BUF_ISSUMMONTEMP) || attacker.HasProperty(UNIT_PROPERTY_ATTACKEFFECT);
}

} // namespace

void UnitRecord::Apply()
{
    const int oldCamp = m_unit.GetCamp();
    const bool hadHeight = m_unit.Data.iChangeFlag & BSUDCF_POSX || m_unit.Data.iChangeFlag1 & BSUDCF_POSZ;
    m_unit.Data.iChangeFlag |= m_record.iChangeFlag;
    m_unit.Data.iChangeFlag1 |= m_record.iChangeFlag1;
    if (Has(BSUDCF_POSX) && !hadHeight) FollowGround(); // the first position after a relink
    ApplyDeeds();
    if (m_record.iChangeFlag & ~(m_isNew ? kDeeds : kDeedsOfKnownUnit)) ApplyValues();
    if (m_record.iChangeFlag1 != 0) ApplySecondWord();
    if (m_isNew || m_unit.GetCamp() != oldCamp) JoinCamp();
}

/// At its new position, the unit stays as high above the ground as it is. It may fly.
void UnitRecord::FollowGround()
{
    const Vector2 position{m_record.fPosX, m_record.fPosY};
    m_unit.Data.fPosZ += GroundHeight(position) - GroundHeight(m_unit.GetPosition());
}

void UnitRecord::JoinCamp()
{
    m_unit.Sight.ReleaseVision(); // it no longer sees for its old camp
    GeUnitMgr::Instance().RemoveUnitCamp(m_unit);
    GeUnitMgr::Instance().AddUnitCamp(m_unit);
}

void UnitRecord::ApplyDeeds()
{
    if (Has(BSUDCF_CLIENTFLAG)) m_unit.SetClientFlag(m_record.iClientFlag);
    if (Has(BSUDCF_CAMP)) m_unit.SetCamp(m_record.iCamp);
    if (Has(BSUDCF_FLAG)) ChangeFlags();
    if (Has(BSUDCF_TARGET_FACE)) ChangeTargetFace();
    Store(BSUDCF_MORPH, &Record::eMorphType);
    if (Has(BSUDCF_TYPEID) && !m_isNew) Morph();
    if (Has(BSUDCF_ACTIONNAME))
        m_unit.Action.SetUnitAction(m_record.eActionName, 1, 0.2f, Has(BSUDCF_ACTION_MUST_CHANGE),
                                    Has(BSUDCF_ACTION_LOOP));
    if (Has(BSUDCF_BEDAMAGED) && !m_isNew) TakeHit();
    Store(BSUDCF_ACTIONTYPE, &Record::eActionType);
    if (Has(BSUDCF_PATHFINDER)) ChangePath();
    if (Has(BSUDCF_MAXHP)) m_unit.SetMaxHp(m_record.fMaxHp);
    if (Has(BSUDCF_CURHP)) m_unit.SetCurHp(m_record.fCurHp);
    if (Has(BSUDCF_CHANGE_DAMAGE_EFFECT)) m_unit.Body.Models.SetBeDamageEffectID(m_record.iBeDamageEffectID);
}

void UnitRecord::ApplyValues()
{
    if (Has(BSUDCF_ACTIONTIME)) PlayTimedAction();
    if (Has(BSUDCF_POSX))
        m_unit.Mover.CorrectPosition({m_record.fPosX, m_record.fPosY}, m_isNew, IsLocalPlayer());
    Store(BSUDCF_ATTACKCD, &Record::iAttackCD);
    if (Has(BSUDCF_UNITLEVEL)) m_unit.SetLevel(m_record.iUnitLevel);
    if (Has(BSUDCF_EXP)) ChangeExp();
    if (Has(BSUDCF_SHELD)) ChangeShield(&Record::fShild);
    if (Has(BSUDCF_FACE)) ChangeFace();
    Store(BSUDCF_REGENHP, &Record::fRegenHP);
    if (Has(BSUDCF_REGENHP) && IsLocalPlayer()) RaceData().fRegenHP = m_unit.GetRegenHp();
    Store(BSUDCF_MAXMP, &Record::fMaxMp);
    if (Has(BSUDCF_REGENMP)) m_unit.Data.fRegenMp = m_record.fRegenMp / 10;
    if (Has(BSUDCF_CURMP)) m_unit.SetCurMp(m_record.fCurMp);
    Store(BSUDCF_GUANKAFLAG, &Record::iGuankaFlag);
    if (Has(BSUDCF_CARRYFLAG)) ChangeCarryFlags();
    Store(BSUDCF_INVISFLAG, &Record::iUnitInvisibleFlag);
    if (Has(BSUDCF_TYPEID)) ChangeName();
    if (Has(BSUDCF_MOVESPEED)) ChangeMoveSpeed();
    if (Has(BSUDCF_FIGHT)) m_unit.m_dwFightTime = m_context.iGameTime;
    // Or else a soldier who has gone into the fog would walk on the spot until its next slow update.
    if (Has(BSUDCF_NOTINVISION) || Has(BSUDCF_INVISION)) m_unit.ForceLogicUpdateNextFrame();
    if (Has(BSUDCF_NOTINVISION)) m_unit.SetPureFlag(GePureFlag::NotInVision);
    if (Has(BSUDCF_INVISION)) {
        m_unit.ClrPureFlag(GePureFlag::NotInVision);
        if (m_unit.Mover.isOnPath) m_unit.Mover.ShowAtLogicPosition();
    }
}

void UnitRecord::ApplySecondWord()
{
    if (Has(BSUDCF_TRANS_TIME)) m_unit.Tint.FadeToInvisible(m_record.iTransTime);
    if (Has(BSUDCF_HEROLVLUP) && !m_isNew) LevelUp();
    Store(BSUDCF_ATTACKRANGE, &Record::fAttackRange);
    if (Has(BSUDCF_POSZ)) {
        PlaceAtHeight(m_record.fPosZ);
        m_unit.SetNeedForceUpdateShow(true);
    }
    if (Has(BSUDCF_SCALE) || Has(BSUDCF_CHANGE_SCALE)) ChangeScale();
    Store(BSUDCF_BACKTYPEID, &Record::iBackTypeID);
    if (Has(BSUDCF_BACKTYPEID) && m_unit.IsHero() && RaceData().IsShowHeroMap())
        Raise(events::UpdateBackTypeID, m_unit);
    Store(BSUDCF_MINDAMAGE, &Record::fMinDamage);
    Store(BSUDCF_MAXDAMAGE, &Record::fMaxDamage);
    Store(BSUDCF_ADDDAMAGE, &Record::fAddDamage);
    Store(BSUDCF_PLAYER, &Record::iPlayer);
    Store(BSUDCF_SELLITEM, &Record::akSellItem);
    if (Has(BSUDCF_BUFCOLOR)) AddBuffColors();
    Store(BSUDCF_MOVETYPE, &Record::iMoveType);
    if (Has(BSUDCF_MOVETYPE)) PlaceAtHeight(m_unit.GetZ() + static_cast<float>(m_unit.Row().iFlyHeight));
    if (Has(BSUDCF_MAGICSHELD)) ChangeShield(&Record::fMagicShild);
    Store(BSUDCF_MAGICARMOR, &Record::fMagicArmor);
    Store(BSUDCF_SKILLDAMAGEPER, &Record::fSkillDamagePer);
    Store(BSUDCF_DECCDTIME, &Record::fDecCDTime);
    Store(BSUDCF_ENEMYANTIMAGIC, &Record::fEnemyAntiMagic);
    Store(BSUDCF_ANTIPHYSIC, &Record::fAntiPhysic);
    Store(BSUDCF_VISIONRANGE, &Record::iVisionRange);
    Store(BSUDCF_CREATETIME, &Record::iUnitCreateTime);
    Store(BSUDCF_ALLLIVETIME, &Record::iAllLiveTime);
}

void UnitRecord::ChangeFlags()
{
    const uint32_t flags = m_record.iFlag;
    const bool falls = flags & BUF_DEAD && !m_unit.IsDead() && !m_isNew;
    const bool returns = !falls && m_unit.HasFlag(BUF_RELIVE) && !(flags & BUF_RELIVE);
    if (falls) Die();
    if ((m_unit.Data.iFlag ^ flags) & BUF_HIDE) m_unit.ForceLogicUpdateNextFrame();
    m_unit.SetFlag(flags);
    if (returns) Respawn(); // whoever hears of it asks whether the unit is dead
}

void UnitRecord::Die()
{
    GeRaceData& race = RaceData();
    if (m_unit.IsMonster() && !m_unit.Sight.IsInLocalSight()) m_unit.SetVisible(false);
    if (m_unit.GetClass() == UNIT_CLASSTYPE_SOLIDER)
        GeEffectMgr::Instance().AddClientEffect(3, kSoldierDeathModel, 0, m_unit.GetX(), m_unit.GetY(),
                                                m_unit.GetCamp());
    if (m_unit.IsBuilding()) m_unit.Body.PutOutEffects();
    if (m_unit.GetID() == race.GetTargetUnitID(false) || m_unit.IsControlled())
        race.SetTargetUnitID(0, true, true);
    const bool isToldAgain = race.IsReLink(); // it may have fallen long ago
    if (!isToldAgain) m_unit.Voice.PlayDeathSound();

    const int toldTime = isToldAgain ? m_unit.GetDeathBeginTime() : 0;
    const int time = m_unit.m_iDeathStartTime = toldTime > 0 ? toldTime : MatchTime();
    if (m_unit.IsHero() && IsLocalPlayer()) {
        race.SetHeroLastDeathTime(time);
        race.SetSelfShowFowPosX(0);
        race.SetSelfShowFowPosY(0);
        race.SetSelfLive(false, time);
    }
    m_unit.DeathDownEndZ = std::max(0.0f, m_unit.GetZ() - kCorpseDepth);
    Raise(events::OnUnitDead, m_unit);
}

void UnitRecord::Respawn()
{
    m_unit.ForceLogicUpdateNextFrame(); // its place comes later in the record
    m_unit.m_iDeathStartTime = 0;
    if (m_unit.Sight.IsShown()) m_unit.SetVisible(true);
    if (m_unit.IsHero()) {
        if (IsLocalPlayer()) {
            RaceData().SetHeroLastDeathTime(0);
            RaceData().SetSelfLive(true, MatchTime());
            GeRaceCamera::Instance().RemoveCommandByPriority(CameraPriority::Free);
        }
        Raise(events::UI_UpdateHeroliveEvent, m_unit.GetID());
    }
    Raise(events::OnUnitRespawn, m_unit);
}

Vector2 UnitRecord::WalkStart() const
{
    return Has(BSUDCF_POSX) ? Vector2{m_record.fPosX, m_record.fPosY} : m_unit.GetPosition();
}

void UnitRecord::ChangeTargetFace()
{
    m_unit.Mover.SetTargetFace(m_record.fTarFace);
    if (m_isNew && !Has(BSUDCF_FACE)) m_unit.Mover.SetUnitFace(m_record.fTarFace);
    m_unit.Mover.WalkAheadFrom(WalkStart());
}

void UnitRecord::Morph()
{
    if (m_unit.Row().uiUnitTypeID == m_record.iUnitTypeID) return;
    m_unit.MorphOP(m_record.iUnitTypeID);
    PlaceAtHeight(m_unit.GetZ());
    FeActorManager::SetPos(m_unit.Body.GetActor(), AtHeight(m_unit.GetPosition(), m_unit.GetZ()));
}

void UnitRecord::TakeHit()
{
    GeUnit* attacker = FindUnit(m_record.iBeDamageAttackerID);
    if (!attacker) return;
    const int effect = attacker->Body.Models.GetBeDamageEffectID();
    attacker->Voice.PlayAttackedSound();
    attacker->Voice.PlayAttackVoice();

    const GeUnit* self = ControlledUnit();
    const bool isNear = self && m_unit.SquaredDistanceTo(*self) < kHitEffectRadius * kHitEffectRadius;
    if (effect > 0 && isNear && ShowsHits(*attacker)) ShowBriefly(effect);
}

void UnitRecord::ChangePath()
{
    if (!Has(BSUDCF_STOPPATHFIND)) {
        m_unit.Mover.WalkAheadFrom(WalkStart());
    } else if (Has(BSUDCF_PATHFINDERSUCESS) && !Has(BSUDCF_POSX)) {
        if (m_record.iPathSucessTime >= 1) m_unit.Data.iPathSucessTime = m_record.iPathSucessTime;
        m_unit.Mover.ClientUpdatePosWithContext(UnitUpdateContext::Init(), m_record.iPathSucessTime);
    }
    m_unit.Mover.SetWalking(!Has(BSUDCF_STOPPATHFIND));
}

void UnitRecord::PlayTimedAction()
{
    const float clipTime = static_cast<float>(m_unit.Action.GetActionTime(m_record.eActionName));
    const float speed =
        m_record.iActionAllTime < 1 ? 1 : clipTime / static_cast<float>(m_record.iActionAllTime);
    m_unit.Action.SetUnitAction(m_record.eActionName, speed, 0.2f, false, Has(BSUDCF_ACTION_LOOP));
}

void UnitRecord::ChangeExp()
{
    m_unit.Data.iExp = m_record.iExp;
    if (IsLocalPlayer()) RaceData().SetSelfExp(m_record.iExp);
    const GeFormulaInfo& formulas = RaceData().FormulaInfo;
    const int reached = formulas.GetLevelUpExp(m_unit.GetLevel(), 0);
    const int next = formulas.GetLevelUpExp(m_unit.GetLevel() + 1, 0);
    Raise(events::OnChangeExp, m_unit.GetID(), m_record.iExp - reached, next - reached);
}

void UnitRecord::ChangeFace()
{
    m_unit.Mover.ResetFace(m_record.fFace);
    if (m_isNew && !Has(BSUDCF_TARGET_FACE)) m_unit.Mover.SetTargetFace(m_record.fFace);
}

void UnitRecord::ChangeCarryFlags()
{
    const uint32_t flags = m_record.iUnitCarryFlag;
    if (IsLocalPlayer()) {
        RaceData().SetCarryFlag(m_unit.GetID(), static_cast<int>(flags));
        if (m_unit.GetCarryFlag() & kHeldInPlace && !(flags & kHeldInPlace)) {
            CallLuaFunctions::OnLuaEventDispatcherdispatchEvent(events::ResetLastSendJoyTime.name);
            Raise(events::ResetLastSendJoyTime);
        }
    }
    m_unit.SetUnitCarryFlag(flags);
}

void UnitRecord::ChangeName()
{
    const GeRaceData& race = RaceData();
    const int seat = race.GetPlayerSeatByID(m_record.iUnitLogicID);
    if (seat == -1) return;
    if (seat == race.GetLocalPlayerIndex()) m_unit.Data.iUnitTypeID = m_record.iUnitTypeID;
    Raise(events::OnChangeName, m_unit.GetID(), HeroLabel(race.GetPlayerName2(seat), m_unit.GetName()));
}

void UnitRecord::ChangeMoveSpeed()
{
    if (std::exchange(m_unit.Data.fMoveSpeed, m_record.fMoveSpeed) == m_record.fMoveSpeed) return;
    if (m_unit.Action.GetCurAction() == BAN_walk) m_unit.Action.SetUnitAction(BAN_walk);
}

void UnitRecord::LevelUp()
{
    if (m_unit.IsShow(false)) ShowBriefly(kLevelUpModel);
    if (IsLocalPlayer()) GeFModAudioManager::Instance().PlaySound(GeSoundID::ESI_LEVEL_UP);
}

void UnitRecord::ChangeScale()
{
    const float scale = m_unit.Data.fScale = m_record.fScale;
    if (scale > 0 && (scale != 1 || Has(BSUDCF_CHANGE_SCALE)))
        FeActorManager::SetScale(m_unit.Body.GetOrgActor(), scale);
}

void UnitRecord::AddBuffColors()
{
    auto& colors = m_unit.Data.kPureMapChangeColor;
    for (const auto& color : m_record.kPureMapChangeColor) {
        const auto known = std::ranges::find(colors, color.first, &std::pair<uint32_t, uint32_t>::first);
        (known == colors.end() ? colors.emplace_back() : *known) = color;
    }
}

void UnitRecord::ChangeShield(float Record::* shield)
{
    m_unit.Data.*shield = m_record.*shield;
    Raise(events::OnChangeShild, m_unit);
}

void UnitRecord::ShowBriefly(int model)
{
    m_unit.Attachments.AddAttachEffectConst(
        {.uiModleFile = model, .iRemoveTime = m_context.iGameTime + 1000, .bXuanZhuan = false, .bAdd = true});
}

void UnitRecord::PlaceAtHeight(float z) { m_unit.Mover.SetUnitPos(m_unit.GetX(), m_unit.GetY(), z, true); }

} // namespace zolt
