#include "match/effects/GeEffectMgr.h"

#include "base/flow/Clock.h"
#include "core/log/Q7Debug.h"
#include "feed/model/MatchFacts.h"
#include "match/MatchServices.h"
#include "match/registry/MatchUnits.h"
#include "match/units/UnitTargets.h"
#include "tables/rows/ModelResTable.h"

#include <algorithm>
#include <span>

namespace zolt {

namespace {

/// The number of frames over which many cheap effects are created.
constexpr int kSpreadFrames = 5;

bool IsInRange(int id) { return id >= 0 && id < GeEffectMgr::kMaxEffectCount; }

bool CheckId(int id)
{
    if (!IsInRange(id)) Q7Debug::LogError("特效逻辑ID超上限了!!!!!");
    return IsInRange(id);
}

bool MayAdd(int id)
{
    if (MatchServices::Instance().cheats.CloseEffect) return false;
    if (!IsInRange(id)) Q7Debug::LogError(Format("特效逻辑ID溢出了！！！ iEffectLogicID:{0}", id));
    return IsInRange(id);
}

/// Whether an effect is kept. One without an actor is needed if other code reads it, or if it may fly unseen
/// in the fog.
bool IsWorthKeeping(const GeEffect& effect, const BeShareEffectData& record)
{
    return effect.GetEngineID() != kNoActor || record.eRace >= BET_POINT ||
           effect.HasFlag(BEF_IN_MAP_SHOW_CYCLE) || record.iChangeFlag & BECF_CASTMISSILE;
}

} // namespace

void GeEffectMgr::UpdateEffectData(const BeShareEffectData& record)
{
    GeEffect* effect = m_effects.Find(record.iEffectLogicID);
    if (effect && !HasToWait(record.iEffectLogicID))
        effect->UpdateEffectData(record, false);
    else
        AddEffect(record);
}

/// Whether an earlier operation of the same effect is still queued.
bool GeEffectMgr::HasToWait(int id) const
{
    return std::ranges::any_of(std::span(m_effectOps).subspan(m_firstOp),
                               [id](const EffectOp& op) { return op.data.iEffectLogicID == id; });
}

void GeEffectMgr::AddEffect(const BeShareEffectData& record)
{
    if (!MayAdd(record.iEffectLogicID)) return;
    const ModelResTable* model = FindModelRes(record.iModleName);
    const bool isCostly = model && model->uiEffectLevel >= MODELRES_EFFECTLEVEL_HIGH;
    if (isCostly && !HasToWait(record.iEffectLogicID))
        DoAddEffect(record);
    else
        m_effectOps.push_back({true, record, Clock::frameCount});
}

void GeEffectMgr::DelEffectByID(int id)
{
    if (CheckId(id)) m_effectOps.push_back({.data = {.iEffectLogicID = id}});
}

GeEffect* GeEffectMgr::DoAddEffect(BeShareEffectData record)
{
    const int id = record.iEffectLogicID;
    if (!MayAdd(id)) return nullptr;
    if (m_effects.Find(id)) {
        Q7Debug::LogError(Format("重复的特效逻辑ID :{0}", id));
        DoDelEffectByID(id);
    }

    const ModelResTable* model = FindModelRes(record.iModleName);
    if (model && !m_budget.MakeRoomFor(record, *model, *this)) return nullptr;
    if (model && record.iTarUnitID != 0 && record.iChangeFlag & BECF_MODEL) {
        GeUnit* target = FindUnit(record.iTarUnitID);
        if (target && !AcceptEffect(*target, *model)) return nullptr;
        if (model->uiiShowType & MODELRES_ISHOWTYPE_RANDFACE) {
            record.iChangeFlag |= BECF_FACE;
            record.fFace = RandomFace();
        }
    }

    GeEffect& effect = m_effects.TakeSpare();
    if (!effect.AddNewEffect(record) || !IsWorthKeeping(effect, record)) {
        Retire(effect);
        return nullptr;
    }
    if (IsClientEffect(id)) effect.SetRemoveTime(record.iUpdateTime);
    m_effects.Add(id, effect);
    return &effect;
}

void GeEffectMgr::DoDelEffectByID(int id)
{
    GeEffect* effect = m_effects.Find(id);
    if (!effect) return;
    m_effects.Remove(id);
    Retire(*effect);
}

void GeEffectMgr::Retire(GeEffect& effect)
{
    effect.Dispose();
    m_effects.GiveBack(effect);
}

int GeEffectMgr::AddClientEffect(int removeTime, int model, int attachUnitId, float x, float y, int camp,
                                 float face, bool isShownInFog, int actionTime)
{
    const int id = GetNextClientEffectID();
    if (id == kInvalidLogicId) return id;
    BeShareEffectData record{.iChangeFlag = BECF_MODEL | BECF_CAMP,
                             .iEffectLogicID = id,
                             .iModleName = model,
                             .iCamp = camp,
                             .fFace = face,
                             .iUpdateTime = removeTime};
    if (face != 0) record.iChangeFlag |= BECF_FACE;
    if (attachUnitId < 1) {
        record.iChangeFlag |= BECF_POS;
        record.fPosX = x;
        record.fPosY = y;
    } else {
        record.iChangeFlag |= BECF_TARUNITID;
        record.eRace = BET_ATTACH;
        record.iTarUnitID = attachUnitId;
    }
    if (isShownInFog) {
        record.iChangeFlag |= BECF_FLAG;
        record.eRace = BET_NOTICE_RELIVETIME;
        record.iFlag = BEF_SHOW_IN_WARFOG;
    }
    if (actionTime != 1000) {
        record.iChangeFlag |= BECF_ACTIONTIME;
        record.iActionTime = actionTime;
    }
    AddEffect(record);
    return id;
}

int GeEffectMgr::GetNextClientEffectID()
{
    for (int tries = 1; tries < kMaxClientEffectCount; ++tries) {
        if (++m_clientEffectID == kMaxEffectCount) m_clientEffectID = kBaseEffectId + 1;
        if (!m_effects.Find(m_clientEffectID)) return m_clientEffectID;
    }
    return kInvalidLogicId;
}

GeEffect* GeEffectMgr::GetEffectByID(int id) const { return CheckId(id) ? m_effects.Find(id) : nullptr; }

void GeEffectMgr::UpdateEffectShow(float milliseconds)
{
    RunOperations();
    m_budget.CheckFrameRate(MatchTime(), GlobalData().GetFPS());
    StepEffects(milliseconds);
}

/// Runs a fifth of the queued additions, and all operations that have waited long enough. An operation may
/// queue more, or clear the queue.
void GeEffectMgr::RunOperations()
{
    int addsLeft = static_cast<int>(m_effectOps.size()) / kSpreadFrames + 1;
    while (m_firstOp < m_effectOps.size()) {
        const EffectOp operation = m_effectOps[m_firstOp];
        if (operation.isAdd && addsLeft-- <= 0 && Clock::frameCount - operation.frame < kSpreadFrames) break;
        ++m_firstOp;
        Run(operation);
    }
    m_effectOps.erase(m_effectOps.begin(), m_effectOps.begin() + static_cast<ptrdiff_t>(m_firstOp));
    m_firstOp = 0;
}

void GeEffectMgr::Run(const EffectOp& operation)
{
    const BeShareEffectData& record = operation.data;
    if (!operation.isAdd) return DoDelEffectByID(record.iEffectLogicID);
    if (GeEffect* effect = m_effects.Find(record.iEffectLogicID))
        effect->UpdateEffectData(record, false);
    else
        DoAddEffect(record);
}

/// Updates the effects. Those of the simulation stay until it deletes them, unless the unit that they are
/// attached to is gone.
void GeEffectMgr::StepEffects(float milliseconds)
{
    int inScreen = 0;
    for (size_t i = GetAllEffect().size(); i-- > 0;) {
        if (i >= GetAllEffect().size()) continue;
        GeEffect& effect = *GetAllEffect()[i];
        effect.SMUpdate(milliseconds);
        inScreen += effect.IsInScreen();
        if (effect.NeedDelete() && (IsClientEffect(effect.GetID()) || effect.GetRaceType() == BET_ATTACH))
            DoDelEffectByID(effect.GetID());
    }
    m_budget.m_iEffectInScreenCount = inScreen;
}

void GeEffectMgr::ClearData()
{
    while (!GetAllEffect().empty())
        DoDelEffectByID(m_effects.IdAt(0));
    m_effectOps.clear();
    m_firstOp = 0;
    m_clientEffectID = kBaseEffectId;
    m_budget.ForgetFrameRate();
}

} // namespace zolt
