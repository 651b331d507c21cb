#include "match/effects/EffectRecord.h"

#include "actors/map/FeMap.h"
#include "feed/model/GeShareFunc.h"
#include "feed/model/MatchFacts.h"
#include "match/effects/GeEffectMgr.h"
#include "match/motion/Ground.h"
#include "match/registry/MatchUnits.h"
#include "tables/rows/ModelResTable.h"

namespace zolt {

namespace {

using Record = BeShareEffectData;

constexpr float kCameraTurn = 0.7853981f;
constexpr float kNoticeableMove = 5;
constexpr int kKeepsTargetHeight = 2315; // a model

bool IsInSight(const GeUnit& unit) { return unit.Sight.IsInSightOf(RaceData().GetSelfCamp()); }

bool IsNoticeablyApart(Vector2 a, Vector2 b)
{
    return std::abs(a.x - b.x) >= kNoticeableMove || std::abs(a.y - b.y) >= kNoticeableMove;
}

bool TurnsInOrbit(const GeEffect& effect) { return effect.OnCycleRound() && !effect.HasFlag(BEF_NOTURNING); }

} // namespace

void EffectRecord::Apply()
{
    const bool isPoint = m_record.eRace >= BET_POINT && m_record.eRace <= BET_POINT_FAN;
    const bool isCommon = !isPoint && !Has(BECF_CASTMISSILE) && !Has(BECF_CASTNOTARGET);
    m_data.iEffectLogicID = m_record.iEffectLogicID;
    if (isCommon)
        ApplyCommon();
    else if (Has(BECF_CASTMISSILE))
        LaunchAtTarget();
    else if (Has(BECF_CASTNOTARGET))
        LaunchAhead();
    else
        ApplyToPoint();

    if (m_isNew) m_flight.firstDistance = Distance(m_flight.Position(), m_flight.Target());
    if (isCommon) Derive();
}

void EffectRecord::ApplyCommon()
{
    m_data.eRace = m_record.eRace;
    if (Has(BECF_POS)) ChangePosition();
    Store(BECF_FLAG, &Record::iFlag);
    Store(BECF_SKINID, &Record::iSkinID);
    if (Has(BECF_MODEL)) ChangeModel();
    Store(BECF_ACTIONTIME, &Record::iActionTime);
    if (Has(BECF_ATTACH))
        m_effect.m_attachNode = m_effect.m_tarAttachNode = GeShareFunc::GetAttachName(m_record.eAttach);
    if (Has(BECF_TARATTACH)) m_effect.m_tarAttachNode = GeShareFunc::GetAttachName(m_record.eTarAttach);
    Store(BECF_BACKPOS, &Record::iWaitTime);
    Store(BECF_BACKUNITID, &Record::iBackUnitID);
    if (!Has(BECF_BACKUNITID)) Store(BECF_BACKPOS, &Record::fBackX, &Record::fBackY);
    Store(BECF_SCALE, &Record::fScale);
    m_effect.m_attachScale |= Has(BECF_SCALE);
    if (Has(BECF_OWNERID)) ChangeOwner();
    Store(BECF_PROPERTY, &Record::iProperty);
    if (Has(BECF_TARUNITID)) ChangeTarget();
    if (Has(BECF_FACE)) m_data.fFace = m_record.fFace - (Has(BECF_CAMERA_CHANGE_FACE) ? kCameraTurn : 0);
    Store(BECF_PITCH, &Record::fPitch);
    Store(BECF_MOVESPEED, &Record::fMoveSpeed);
    Store(BECF_MISSILEARC, &Record::fMissileArc);
    Store(BECF_MOVETIME, &Record::iMoveTime);
    Store(BECF_CYCLEANGLE, &Record::fCycleAngel);
    if (Has(BECF_MODEL)) ReplaceActor();
    Store(BECF_CAMP, &Record::iCamp);
    Store(BECF_CURVESTYLE, &Record::eCurveStyle);
    Store(BECF_CURVETYPE, &Record::eCurveType);
    if (Has(BECF_MAXATTACHNUM)) SpaceInOrbit();
    Store(BECF_ALPHA, &Record::iAlphaToCamp);
    Store(BECF_SHOWGROUP, &Record::iShowGroup);
    if (Has(BECF_SHOWGROUP)) {
        FeActorManager::SetVisible(m_effect.m_engineEffect, m_effect.IsForOwnCamp());
        m_effect.UpdateVisible(); // it may be in the fog
    }
    if (Has(BECF_BUMPCOUNT)) Bump();
    if (m_record.iChangeFlag1 & SPECF1_BIRTHTIME) {
        m_data.iBirthTime = m_record.iBirthTime;
        m_data.fPosZ = m_flight.startHeight;
    }
}

/// Only stores the values, for code that reads them from the registry. Nothing is shown.
void EffectRecord::ApplyToPoint()
{
    m_data.eRace = m_record.eRace;
    Store(BECF_TARUNITID, &Record::iTarUnitID);
    Store(BECF_MISSILEARC, &Record::fMissileArc);
    Store(BECF_OWNERID, &Record::iOwnUnitID);
    Store(BECF_MODEL, &Record::iModleName);
    if (Has(BECF_FACE)) m_data.fFace = m_record.fFace + (Has(BECF_CAMERA_CHANGE_FACE) ? kCameraTurn : 0);
    Store(BECF_SCALE, &Record::fScale);
    Store(BECF_MOVESPEED, &Record::fMoveSpeed);
    Store(BECF_PROPERTY, &Record::iProperty);
    Store(BECF_POS, &Record::fPosX, &Record::fPosY, &Record::fPosZ);
    if (!Has(BECF_TARUNITID)) Store(BECF_POS, &Record::fTarX, &Record::fTarY, &Record::fTarZ);
    Store(BECF_CAMP, &Record::iCamp);
}

void EffectRecord::LaunchAtTarget()
{
    m_data.eRace = BET_CAST_TRACE;
    m_data.iFlag |= BEF_DEl_IMMEDIATELY;
    GeUnit* owner = FindUnit(m_data.iOwnUnitID = m_record.iOwnUnitID);
    const GeUnit* target = FindUnit(m_data.iTarUnitID = m_record.iTarUnitID);
    if (!owner || !target || !owner->GetUnitTableData()) return;
    const bool concernsOwnCamp = IsOwnCamp(*owner) || IsOwnCamp(*target);
    if (!concernsOwnCamp && !(IsInSight(*owner) && IsInSight(*target))) return;

    if (UseModel(owner->Body.Models.GetMissleModel())) m_data.iModleName = owner->Row().iMissileModel;
    const ModelResTable* special = Has(BECF_MODEL) ? UseModel(m_record.iModleName) : nullptr;
    if (special) m_data.iModleName = m_record.iModleName;
    const std::string_view node = m_effect.m_modelRes ? m_effect.m_modelRes->kAttachPos.View() : "";
    m_effect.m_attachNode = node.empty() || node == "-" ? EffectValues::kChest : node;

    m_flight.SetTarget(target->GetPosition());
    m_flight.targetHeight = target->Body.GetAttachPos(EffectValues::kChest).z;
    if (owner->IsBuilding() && target->IsLocalPlayer()) owner->SetPureFlag(GePureFlag::TowerDamageHero);
    Launch(*owner);
    owner->Voice.PlayAttackSound(special ? special->iVoice : 0);
    owner->Voice.PlayAttackVoice();
}

void EffectRecord::LaunchAhead()
{
    m_data.eRace = BET_CAST_TRACE;
    m_data.iFlag |= BEF_DEl_IMMEDIATELY;
    m_data.iSkinID = m_record.iSkinID;
    const GeUnit* owner = FindUnit(m_data.iOwnUnitID = m_record.iOwnUnitID);
    if (!owner || !owner->GetUnitTableData() || !(IsOwnCamp(*owner) || IsInSight(*owner))) return;

    UseModel(m_data.iModleName = ModelInSkin(owner->Row().iMissileModel, m_data.iSkinID));
    const float reach = owner->GetAttackRange() + owner->Row().fCollision * 16;
    m_flight.SetTarget(owner->GetPosition() + Heading(owner->GetFace()) * reach);
    Launch(*owner);
    m_flight.targetHeight = m_flight.startHeight;
    m_flight.arc = ArcOver(Distance(m_flight.Position(), m_flight.Target()), m_data.fMissileArc);
}

void EffectRecord::Launch(const GeUnit& owner)
{
    const Vector3 hand = owner.Body.GetAttachPos(m_effect.m_attachNode);
    m_flight.SetPosition({owner.GetLaunchX(), owner.GetLaunchY()});
    m_flight.start = AtHeight(m_flight.Position(), m_flight.start.z);
    m_flight.shownStart = OnGround(hand);
    m_flight.startHeight = hand.z;
    m_data.fPosZ = owner.GetZ();
    m_data.fMissileArc = std::max(owner.Row().fMissileArc, 0.0f) * kPi / 180;
    m_data.fMoveSpeed = owner.Row().fMissileSpeed;
    m_effect.MakeActor(hand, 1, owner.GetFace());
}

/// Changes the model. Returns null, and keeps the old model, when the table has no such row.
const ModelResTable* EffectRecord::UseModel(int model)
{
    const ModelResTable* row = FindModelRes(model);
    if (!row) return nullptr;
    m_effect.m_modelRes = row;
    m_effect.m_deleteType =
        DeleteTypeOf(*row, m_effect.HasFlag(BEF_DEl_IMMEDIATELY) ? E_DEL_EFFECT_DELETE : E_DEL_EFFECT_DELAY);
    m_data.fScale = row->fResScale;
    return row;
}

void EffectRecord::ChangePosition()
{
    const Vector2 position{m_record.fPosX, m_record.fPosY}, target{m_record.fTarX, m_record.fTarY};
    switch (m_record.eRace) {
    case BET_ATTACH:
    case BET_NOTICE_ATTACH:
        return;
    case BET_ORIGIN:
    case BET_NOTICE_RELIVETIME:
        m_data.fPosZ = m_record.fPosZ != 0 ? m_record.fPosZ : GroundHeight(position);
        break;
    case BET_NOTICE_CIRCLE:
    case BET_NOTICE_RECT:
    case BET_NOTICE_SECTOR:
        m_data.fPosZ = GroundHeight(position);
        m_flight.SetTarget(target);
        break;
    default:
        m_flight.hasNewWay |=
            IsNoticeablyApart(position, m_flight.Position()) || IsNoticeablyApart(target, m_flight.Target());
        Store(BECF_POS, &Record::fPosZ, &Record::fCtrlPosX1, &Record::fCtrlPosY1, &Record::fCtrlPosZ1,
              &Record::fCtrlPosX2, &Record::fCtrlPosY2, &Record::fCtrlPosZ2);
        m_flight.SetTarget(target);
        m_flight.targetHeight = m_record.fTarZ;
        if (m_isNew) m_data.fBackX = position.x, m_data.fBackY = position.y; // until its catcher is seen
    }
    m_flight.SetPosition(position);
    m_flight.startHeight = m_data.fPosZ;
}

void EffectRecord::ChangeModel()
{
    const ModelResTable* row = UseModel(m_data.iModleName = ModelInSkin(m_record.iModleName, m_data.iSkinID));
    if (!row) return;
    m_effect.m_attachNode = m_effect.m_tarAttachNode = row->kAttachPos;
    m_effect.m_attachScale = true;
}

/// An effect without a height starts at its owner's hand.
void EffectRecord::ChangeOwner()
{
    const GeUnit* owner = FindUnit(m_data.iOwnUnitID = m_record.iOwnUnitID);
    if (m_flight.startHeight != 0 || !owner) return;

    const Vector3 hand = owner->Body.GetAttachPos(m_effect.m_attachNode);
    m_flight.startHeight = hand.z;
    if (m_flight.targetHeight == 0) m_flight.targetHeight = hand.z;
    if (m_data.eRace == BET_LINE_TRACE_COLLISION || !IsInSight(*owner))
        m_flight.shownStart = m_flight.Position();
    else if (!m_effect.HasFlag(BEF_USELOGICPOS))
        m_flight.shownStart = OnGround(hand);
    m_flight.heightOverGround = hand.z - owner->GetZ();
}

void EffectRecord::ChangeTarget()
{
    const GeUnit* target = FindUnit(m_data.iTarUnitID = m_record.iTarUnitID);
    if (!target) return;
    m_flight.SetTarget(target->GetPosition());
    if (m_effect.OnCycleRound() && m_data.iProperty & BEP_ONCYCLEROUND_RADIUS)
        m_data.fCycleRadius = Distance(m_flight.Target(), Vector2{m_record.fPosX, m_record.fPosY});
    if (m_data.iModleName != kKeepsTargetHeight)
        m_flight.targetHeight = target->Body.GetAttachPos(m_effect.m_tarAttachNode).z;
    if (!m_effect.IsAttached()) return;
    m_flight.SetPosition(m_flight.Target());
    m_data.fPosZ = m_flight.startHeight = m_flight.targetHeight;
}

void EffectRecord::ReplaceActor()
{
    const GeUnit* target = FindUnit(m_data.iTarUnitID);
    m_effect.MakeActor(AtHeight(m_flight.Position(), m_flight.startHeight), m_data.fScale, m_data.fFace);
    const int actor = m_effect.m_engineEffect;

    if (!m_isNew || !m_effect.IsAttached())
        m_effect.PlaySound(nullptr);
    else if (!target || target->Sight.IsVisibleToCamp(RaceData().GetSelfCamp()) != kHiddenFromCamp)
        FeActorManager::WhenLoaded(actor, "Sound",
                                   [effect = &m_effect](host::Node& node) { effect->PlaySound(&node); });

    if (Has(BECF_ACTIONTIME))
        FeActorManager::ScaleAnimationTime(actor, static_cast<float>(m_data.iActionTime) / 1000);
    if (m_data.fPitch != 0) FeActorManager::SetPitch(actor, m_data.fPitch);
    m_effect.DoAttachEffect(target);
}

/// Places the effect behind the last one that circles the same unit.
void EffectRecord::SpaceInOrbit()
{
    m_data.iMaxAttachNum = m_record.iMaxAttachNum;
    if (!TurnsInOrbit(m_effect) || m_data.iMaxAttachNum == 0) return;
    float last = 0;
    for (const GeEffect* other : GeEffectMgr::Instance().GetAllEffect())
        if (TurnsInOrbit(*other) && other->GetTargetID() == m_data.iTarUnitID)
            last = other->GetShareData().fCycleAngel;
    m_data.fCycleAngel = last + kFullTurn / static_cast<float>(m_data.iMaxAttachNum);
}

/// Lets a missile bounce: it starts again from its current position, which is where it is seen unless the
/// record has another.
void EffectRecord::Bump()
{
    if (std::exchange(m_data.iBumpCount, m_record.iBumpCount) == m_record.iBumpCount) return;
    if (!Has(BECF_POS)) {
        if (m_data.eRace == BET_CURVE_TRACE_MID) m_flight.SetPosition(m_flight.curve.lastShown);
        if (m_flight.shownHeight != 0) m_flight.startHeight = m_flight.shownHeight;
    }
    m_flight.isOver = false;
    m_flight.shownStart = {};
    m_flight.start = AtHeight(m_flight.Position(), m_flight.startHeight);
    m_flight.startTime = MatchTime();
    if (!Has(BECF_MOVETIME)) m_flight.createTime = m_flight.startTime; // as long a flight again
    m_flight.firstDistance = Distance(m_flight.Position(), m_flight.Target());
}

void EffectRecord::Derive()
{
    if (m_data.eRace == BET_CAST_TRACE || m_data.eRace == BET_CAST_TRACE_COLLISION) {
        if (const GeUnit* target = FindUnit(m_data.iTarUnitID))
            m_flight.targetHeight = target->Body.GetAttachPos(m_effect.m_tarAttachNode).z;
        const float wholeWay = // a record may have moved the target
            m_isNew ? m_flight.firstDistance : Distance(OnGround(m_flight.start), m_flight.Target());
        m_flight.arc = ArcOver(wholeWay, m_data.fMissileArc);
    } else if (m_data.eRace == BET_CURVE_TRACE_MID) {
        const bool hasShownStart = m_flight.shownStart.x != 0 && m_flight.shownStart.y != 0;
        if (m_isNew || !hasShownStart) {
            m_flight.curve.lastShown = hasShownStart ? m_flight.shownStart : m_flight.Position();
            m_flight.shownStart = m_flight.Position();
        }
    }
    m_flight.isCurveLaid = false; // the record may have changed the way or the arc
    if (m_flight.startHeight == 0) m_flight.startHeight = GroundHeight(m_flight.Position());

    const int actor = m_effect.m_engineEffect;
    FeActorManager::SetPos(actor, m_effect.GetEffectPos());
    FeActorManager::SetScale(actor, m_data.fScale);
    const bool turnsWithCurve = m_data.eRace == BET_CURVE_TRACE_MID && !m_isNew && !Has(BECF_FACE);
    if (!turnsWithCurve) FeActorManager::SetFace(actor, m_data.fFace);
}

} // namespace zolt
