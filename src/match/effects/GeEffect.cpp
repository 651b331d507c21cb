#include "match/effects/GeEffect.h"

#include "actors/map/FeMap.h"
#include "base/text/Ids.h"
#include "core/events/Raise.h"
#include "core/log/Q7Debug.h"
#include "feed/model/GeShareFunc.h"
#include "feed/model/MatchFacts.h"
#include "match/MatchServices.h"
#include "match/effects/EffectRecord.h"
#include "match/effects/GeEffectMgr.h"
#include "match/motion/Ground.h"
#include "match/registry/MatchUnits.h"
#include "platform/audio/GeFModAudioManager.h"
#include "tables/rows/ModelResTable.h"

namespace zolt {

namespace {

constexpr Vector2 kHalfScreen{750, 400};

void Pose(int actor, const FlightPose& pose)
{
    if (pose.face) FeActorManager::SetFace(actor, *pose.face);
    if (pose.pitch) FeActorManager::SetPitch(actor, *pose.pitch);
    if (pose.place) FeActorManager::SetPos(actor, *pose.place);
}

} // namespace

bool GeEffect::AddNewEffect(const BeShareEffectData& record)
{
    BeginLife();
    static_cast<EffectValues&>(*this) = {};
    m_eddy = 0;
    m_flight.data.iShowGroup = record.iShowGroup;
    if (record.iChangeFlag & BECF_SHOWPLAYER && record.iShowPlayer != RaceData().GetLocalPlayerIndex())
        return false;

    UpdateEffectData(record, true);
    if (const GeUnit* owner = FindUnit(GetSrcID())) m_looksEveryFrame = owner->IsHero();
    FeActorManager::SetBehavior(m_engineEffect, GeShareFunc::GetActionName(BAN_stand), 0, 1, 0.2f, true,
                                true);
    m_flight.start = AtHeight(m_flight.Position(), m_flight.startHeight);
    m_flight.createTime = m_flight.startTime = MatchTime();
    ShowOnMinimap();
    return true;
}

void GeEffect::UpdateEffectData(const BeShareEffectData& record, bool isNew)
{
    Q7Debug::Assert(record.iEffectLogicID != 0, "特效的LogicID无效!!!!");
    const bool hadMinimapPicture = HasMinimapPicture();
    EffectRecord(*this, record, isNew).Apply();
    if (hadMinimapPicture && !HasMinimapPicture()) Raise(events::DelMapShowEffect, GetID());
    if (!hadMinimapPicture && !isNew) ShowOnMinimap();
}

void GeEffect::MakeActor(Vector3 place, float scale, float face)
{
    m_engineEffect.Reset();
    m_engineEffect =
        OwnedActor(FeMap::Instance().AddActor(GetEffectName(), place, scale, face, {}, m_deleteType));
    if (m_engineEffect) MatchServices::Instance().poolStatistics.onEffectActor(GetSrcID(), GetEffectName());
}

void GeEffect::Dispose()
{
    if (HasMinimapPicture()) Raise(events::DelMapShowEffect, GetID());
    StopSound();
    if (const GeUnit* target = FindUnit(GetTargetID()); target && GetRaceType() == BET_CURVE_TRACE_MID)
        FeActorManager::SetPos(m_engineEffect, AtHeight(target->GetPosition(), m_flight.targetHeight));
    m_engineEffect.Reset();
    m_ring = {};
    EndLife();
}

void GeEffect::SetRemoveTime(int milliseconds)
{
    if (milliseconds > 0) m_removeTime = MatchTime() + milliseconds;
}

void GeEffect::SMUpdate(float milliseconds)
{
    if (m_removeTime != -1 && MatchTime() >= m_removeTime) m_flight.isOver = true;
    if (NeedDelete()) return;

    m_lastUpdateTime += milliseconds;
    if (m_looksEveryFrame || m_lastUpdateTime >= kEffectUpdateStep) {
        m_lastUpdateTime = 0;
        UpdateVisible();
    }
    UpdateTargetPos();
    if (!HasFlag(BEF_CHANGEFACEWITHUNIT)) UpdateEffectPos(milliseconds);
    m_inScreen = std::abs(GetPosX() - RaceData().GetSelfShowFowPosX()) < kHalfScreen.x &&
                 std::abs(GetPosY() - RaceData().GetSelfShowFowPosY()) < kHalfScreen.y;
}

bool GeEffect::IsForOwnCamp() const
{
    const int group = GetShareData().iShowGroup;
    return group < 1 || group == RaceData().GetSelfCamp();
}

void GeEffect::UpdateVisible() const
{
    const auto showWith = [this](const GeUnit* unit, bool evenInFog) {
        if (unit)
            FeActorManager::SetVisible(m_engineEffect, IsForOwnCamp() && !unit->IsDeathOk() &&
                                                           (evenInFog || unit->IsShow(true)));
    };
    if (IsAttached() && GetTargetID() >= 1)
        return showWith(FindUnit(GetTargetID()), HasFlag(BEF_SHOW_IN_WARFOG));
    if (OnCycleRound()) return showWith(FindUnit(GetSrcID()), false);

    const GeRaceData& race = RaceData();
    if (GetShareData().iShowGroup != 0 || race.IsNoFogMap()) return;
    FeActorManager::SetVisible(m_engineEffect, GetShareData().iCamp == race.GetSelfCamp() ||
                                                   HasFlag(BEF_SHOW_IN_WARFOG) ||
                                                   IsPointInSight(race.GetSelfCamp(), m_flight.Position()));
}

void GeEffect::UpdateTargetPos()
{
    const GeUnit* target = FindUnit(GetTargetID());
    if (!target) return;
    if (m_attachScale && FeActorManager::GetActor(target->Body.GetOrgActor()) &&
        FeActorManager::GetActor(m_engineEffect)) {
        FeActorManager::SetScale(m_engineEffect, GetShareData().fScale);
        m_attachScale = false;
    }
    m_flight.SetTarget(target->Mover.Shown());
    if (GetSrcID() == 0 && m_flight.targetHeight != 0)
        m_flight.targetHeight = target->Body.GetAttachPos(m_tarAttachNode).z;
    DoAttachEffect(target); // the unit may have got another body
}

void GeEffect::DoAttachEffect(const GeUnit* unit) const
{
    if (!unit || !IsAttached() || OnCycleRound()) return;
    const int parent = unit->IsBuilding() ? unit->Body.GetActor() : unit->Body.GetOrgActor();
    if (FeActorManager::GetParentActor(m_engineEffect) != parent)
        FeActorManager::AddAttach(parent, m_engineEffect, m_tarAttachNode, HasFlag(BEF_CHANGEFACEWITHUNIT));
}

void GeEffect::UpdateEffectPos(float milliseconds)
{
    const int now = MatchTime();
    const BeShareEffectData& data = GetShareData();
    if (data.iBirthTime >= 1 && now < data.iBirthTime) return;

    switch (data.eRace) {
    case BET_NOTICE_CIRCLE:
    case BET_NOTICE_RECT:
    case BET_NOTICE_SECTOR:
        m_uvScaleEffectSet = m_uvScaleEffectSet || StartNotice(m_engineEffect, data);
        break;
    case BET_NOTICE_RELIVETIME: {
        const int begin = m_flight.createTime;
        const int duration = GeEffectMgr::IsClientEffect(GetID()) ? m_removeTime - begin : data.iMoveTime;
        m_ring.Update(m_engineEffect, data, begin, duration);
        break;
    }
    default:
        Pose(m_engineEffect, Fly({milliseconds, now, GroundHeight}));
    }
    const bool fliesStraight = data.eRace >= BET_LINE_FOLLOWEARTH && data.eRace <= BET_LINE_TRACE_COLLISION;
    if (fliesStraight && IsOnOwnMinimap()) Raise(events::UpDateMapPos, *this);
}

FlightPose GeEffect::Fly(const FlightStep& step)
{
    switch (GetRaceType()) {
    case BET_ATTACH:
    case BET_NOTICE_ATTACH:
        return OnCycleRound() ? CircleTarget(m_flight) : StayOnTarget();
    case BET_LINE_FOLLOWEARTH:
    case BET_LINE_TRACE_COLLISION:
        return FlyStraight(m_flight, step, true);
    case BET_LINE_TRACE:
        return FlyStraight(m_flight, step, false);
    case BET_CAST_TRACE:
    case BET_CAST_TRACE_COLLISION:
        return FlyCast(m_flight, step);
    case BET_CURVE_TRACE_MID: {
        const GeUnit* unit = FindUnit(GetTargetID());
        if (!unit) return FlyCurve(m_flight, step, std::nullopt);
        return FlyCurve(m_flight, step,
                        CurveTarget{unit->GetPosition(), OnGround(unit->Body.GetAttachPos(m_attachNode))});
    }
    case BET_LINE_TRACE_BACK: {
        const GeUnit* catcher = FindUnit(GetShareData().iBackUnitID);
        return FlyAndReturn(m_flight, step, catcher ? std::optional(catcher->Mover.Shown()) : std::nullopt);
    }
    case BET_BEZIER_TRACE:
        return FlyBezier(m_flight, step);
    default:
        return {};
    }
}

FlightPose GeEffect::StayOnTarget()
{
    const GeUnit* target = FindUnit(GetTargetID());
    m_flight.isOver = !target;
    if (target) m_flight.SetPosition(m_flight.Target());
    return {};
}

bool GeEffect::IsOnOwnMinimap() const
{
    constexpr int kMapForAll = String2ID("M007"), kModelForAll = 27129;
    if (!HasFlag(BEF_IN_MAP_SHOW_CYCLE)) return false;
    return GetShareData().iCamp == RaceData().GetSelfCamp() ||
           (GetShareData().iModleName == kModelForAll && RaceData().GetRaceMapID() == kMapForAll);
}

void GeEffect::ShowOnMinimap()
{
    if (IsOnOwnMinimap() && HasMinimapPicture()) Raise(events::AddMapShowEffect, *this);
}

bool GeEffect::HasMinimapPicture() const
{
    return HasFlag(BEF_IN_MAP_SHOW_CYCLE) && !GetModelResHigh().empty() && GetModelResHigh() != "-";
}

void GeEffect::PlaySound(host::Node* on)
{
    StopSound();
    if (!m_modelRes) return;
    const auto play = [&](int sound, bool isOneShot) {
        if (sound > 0)
            GeFModAudioManager::Instance().PlaySound(static_cast<uint32_t>(sound), GetPosX(), GetPosY(), -1,
                                                     isOneShot, on);
    };
    play(m_modelRes->iVoice, true);
    play(m_loopingSound = m_modelRes->iVoiceCycle, false);
}

void GeEffect::StopSound()
{
    if (const int sound = std::exchange(m_loopingSound, 0); sound > 0)
        GeFModAudioManager::Instance().StopSound(static_cast<uint32_t>(sound));
}

uint32_t GeEffect::GetEffectLevel() const { return m_modelRes ? m_modelRes->uiEffectLevel : 0; }

std::string_view GeEffect::GetEffectName() const { return m_modelRes ? m_modelRes->kPath.View() : ""; }

std::string_view GeEffect::GetModelResHigh() const { return m_modelRes ? m_modelRes->kPathG.View() : ""; }

} // namespace zolt
