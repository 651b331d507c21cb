#include "match/effects/EffectBudget.h"

#include "base/text/ParseNumber.h"
#include "feed/model/MatchFacts.h"
#include "match/MatchServices.h"
#include "match/effects/GeEffectMgr.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/ModelResTable.h"
#include "tables/rows/SkillTable.h"
#include "tables/rows/UnitTable.h"

namespace zolt {

namespace {

constexpr int kCheckTime = 1000;
constexpr int kHoldTime = 30000; // extra milliseconds until the next check after the frame rate has fallen
constexpr int kSpareRoom = 5;

bool ConcernsLocalPlayer(const BeShareEffectData& effect)
{
    const int local = RaceData().GetLocalPlayerLogicID();
    return effect.iOwnUnitID == local || effect.iTarUnitID == local;
}

} // namespace

void EffectBudget::CheckFrameRate(int now, int framesPerSecond)
{
    if (now - m_lastUpdateFPSTime <= kCheckTime) return;
    m_lastUpdateFPSTime = now;
    auto& cheats = MatchServices::Instance().cheats;
    const bool wasSlow = std::exchange(m_fpsEqual, framesPerSecond < cheats.EffectLevelFPS);
    if (!m_fpsEqual || wasSlow) return;
    cheats.EffectLevelCount = m_iEffectInScreenCount;
    m_lastUpdateFPSTime += kHoldTime;
}

void EffectBudget::ForgetFrameRate()
{
    m_fpsEqual = false;
    m_lastUpdateFPSTime = 0;
}

bool EffectBudget::AppliesTo(const BeShareEffectData& record, const ModelResTable& model) const
{
    const auto& cheats = MatchServices::Instance().cheats;
    return m_fpsEqual && cheats.OpenEffectLevel && m_iEffectInScreenCount > cheats.EffectLevelCount &&
           RaceData().IsRaceMap() && model.uiEffectLevel != MODELRES_EFFECTLEVEL_IMPORTANT &&
           !ConcernsLocalPlayer(record) && !m_selfEffect.contains(model.uiID);
}

bool EffectBudget::MakeRoomFor(const BeShareEffectData& record, const ModelResTable& model,
                               GeEffectMgr& effects)
{
    if (!AppliesTo(record, model)) return true;

    // Puts the effects of the lowest level found so far first.
    m_effectsToDelete.clear();
    uint32_t lowest = std::numeric_limits<uint32_t>::max();
    for (auto walk = effects.GetAllEffect().rbegin(); walk != effects.GetAllEffect().rend(); ++walk) {
        const GeEffect& effect = **walk;
        const uint32_t level = effect.GetEffectLevel();
        if (!effect.IsInScreen() || level > model.uiEffectLevel || ConcernsLocalPlayer(effect.GetShareData()))
            continue;
        const bool goesFirst = !m_effectsToDelete.empty() && level <= lowest;
        m_effectsToDelete.insert(goesFirst ? m_effectsToDelete.begin() : m_effectsToDelete.end(),
                                 effect.GetID());
        if (goesFirst) lowest = level;
    }

    int surplus = m_iEffectInScreenCount + kSpareRoom - MatchServices::Instance().cheats.EffectLevelCount;
    for (const int id : m_effectsToDelete)
        if (surplus-- > 0) effects.DelEffectByID(id);
    return !m_effectsToDelete.empty();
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
                m_selfEffect.insert(*model);
    }
}

} // namespace zolt
