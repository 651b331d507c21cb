#include "match/effects/EffectBudget.h"

#include "base/text/ParseNumber.h"
#include "feed/model/MatchFacts.h"
#include "match/SceneServices.h"
#include "match/effects/GeEffectMgr.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/ModelResTable.h"
#include "tables/rows/SkillTable.h"
#include "tables/rows/UnitTable.h"

namespace zolt {

namespace {

constexpr int kCheckTime = 1000;
constexpr int kHoldTime = 30000; // once the budget is in force
constexpr int kSpareRoom = 5;

bool ConcernsLocalPlayer(const BeShareEffectData& effect)
{
    const int local = RaceData().GetLocalPlayerLogicID();
    return effect.iOwnUnitID == local || effect.iTarUnitID == local;
}

} // namespace

void EffectBudget::CheckFrameRate(int now, int framesPerSecond)
{
    if (now - m_iLastUpdateFPSTime <= kCheckTime) return;
    m_iLastUpdateFPSTime = now;
    auto& cheats = SceneServices::Instance().cheats;
    const bool wasSlow = std::exchange(m_bFPSEqual, framesPerSecond < cheats.EffectLevelFPS);
    if (!m_bFPSEqual || wasSlow) return;
    cheats.EffectLevelCount = m_iEffectInScreenCount;
    m_iLastUpdateFPSTime += kHoldTime;
}

void EffectBudget::ForgetFrameRate()
{
    m_bFPSEqual = false;
    m_iLastUpdateFPSTime = 0;
}

bool EffectBudget::AppliesTo(const BeShareEffectData& record, const ModelResTable& model) const
{
    const auto& cheats = SceneServices::Instance().cheats;
    return m_bFPSEqual && cheats.OpenEffectLevel && m_iEffectInScreenCount > cheats.EffectLevelCount &&
           RaceData().IsRaceMap() && model.uiEffectLevel != MODELRES_EFFECTLEVEL_IMPORTANT &&
           !ConcernsLocalPlayer(record) && !m_akSelfEffect.contains(model.uiID);
}

bool EffectBudget::MakeRoomFor(const BeShareEffectData& record, const ModelResTable& model,
                               GeEffectMgr& effects)
{
    if (!AppliesTo(record, model)) return true;

    // Those of the lowest level so far go to the front.
    m_aiNeedDelEffect.clear();
    uint32_t lowest = std::numeric_limits<uint32_t>::max();
    for (auto walk = effects.GetAllEffect().rbegin(); walk != effects.GetAllEffect().rend(); ++walk) {
        const GeEffect& effect = **walk;
        const uint32_t level = effect.GetEffectLevel();
        if (!effect.IsInScreen() || level > model.uiEffectLevel || ConcernsLocalPlayer(effect.GetShareData()))
            continue;
        const bool goesFirst = !m_aiNeedDelEffect.empty() && level <= lowest;
        m_aiNeedDelEffect.insert(goesFirst ? m_aiNeedDelEffect.begin() : m_aiNeedDelEffect.end(),
                                 effect.GetID());
        if (goesFirst) lowest = level;
    }

    int surplus = m_iEffectInScreenCount + kSpareRoom - SceneServices::Instance().cheats.EffectLevelCount;
    for (const int id : m_aiNeedDelEffect)
        if (surplus-- > 0) effects.DelEffectByID(id);
    return !m_aiNeedDelEffect.empty();
}

void EffectBudget::SaveLocalPlayerEffect()
{
    const UnitTable* hero = GetUnitTable(RaceData().GetPlayerHeroTypeID(-1));
    if (!hero) return;
    for (const int id : hero->iSkillList) {
        const SkillTable* skill = GetSkillTable(static_cast<uint32_t>(id));
        if (!skill) continue;
        for (const std::string_view cell :
             {skill->kSrcEffect.View(), skill->kMissileModel.View(), skill->kSkillEffect.View(),
              skill->kDstPosEffect.View(), skill->kDstUnitEffect.View()})
            if (const auto model = ParseNumber<uint32_t>(cell.substr(0, cell.find('|'))))
                m_akSelfEffect.insert(*model);
    }
}

} // namespace zolt
