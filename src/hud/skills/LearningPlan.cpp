#include "hud/skills/LearningPlan.h"

#include "base/text/Ids.h"
#include "base/text/Texts.h"
#include "core/log/Q7Debug.h"
#include "feed/model/MatchFacts.h"
#include "match/units/GeUnit.h"
#include "script/CallLuaFunctions.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/GuanQiaRecommendTable.h"
#include "tables/rows/RacehelpTable.h"
#include "tables/texts/TableTexts.h"

#include <algorithm>

namespace zolt {

namespace {

uint32_t MapId() { return static_cast<uint32_t>(RaceData().GetRaceMapID()); }

const GeUnit* Learner()
{
    const GeUnit* hero = ControlledUnit();
    if (!hero) Q7Debug::LogError("GeDataMgr.Instance.Race.GetSelfUnit() is null");
    return hero;
}

/// The recommendation for the hero, or else for the hero that the scripts name for its kind.
const GuanQiaRecommendTable* StageAdvice(const GeUnit& hero)
{
    if (const auto* row = GetGuanQiaRecommendTableByHeroTypeId(hero.GetTypeID(), MapId())) return row;
    const uint32_t kind = hero.Row().uiGuanQiaHeroType;
    if (kind == 0) {
        Q7Debug::LogError("guanQiaHeroType IsNullOrEmpty , raceMapId : " + ID2String(MapId()) +
                          "Unit TypeId : " + ID2String(hero.GetTypeID()));
        return nullptr;
    }
    const std::string standIn = CallLuaFunctions::GetUnitTableGuanQiaHeroType(kind);
    if (!standIn.empty()) return GetGuanQiaRecommendTableByHeroTypeId(String2ID(standIn), MapId());
    Q7Debug::LogError("CallLuaFunctions.Instance.GetGuanQiaHeroType IsNullOrEmpty , raceMapId : " +
                      ID2String(MapId()));
    return nullptr;
}

} // namespace

bool LearningPlan::TryReadRaceHelpLearnSkillConfig()
{
    const GeUnit* hero = Learner();
    if (!hero) return false;
    if (const RacehelpTable* row = GetRacehelpTableByMap(hero->GetTypeID(), MapId()))
        return Take(row->kLearnSkill, hero->GetTypeID(), "RaceHelp 自动加点id配置错误");
    if (RaceData().IsSingleGame())
        Q7Debug::LogError("设置中的自动加点打开了，但是racehelp表中没有配自动加点的数据，" +
                          GetText("LR785") + "  raceMapId : " + ID2String(MapId()) +
                          "  unit type id : " + ID2String(hero->GetTypeID()));
    return false;
}

bool LearningPlan::TryReadGuanQianRecmmondLearnSkillConfig()
{
    const GeUnit* hero = Learner();
    const GuanQiaRecommendTable* row = hero ? StageAdvice(*hero) : nullptr;
    return row && Take(row->kLearnSkill, hero->GetTypeID(), "guanQiaRecommendTable 自动加点id配置错误");
}

bool LearningPlan::Take(std::string_view plan, uint32_t hero, const char* complaint)
{
    if (hero == m_hero || MapId() == m_map) return true;
    learnSkillList = SplitStringToList(plan);
    if (learnSkillList.empty()) {
        Q7Debug::LogError(complaint);
        return false;
    }
    m_hero = hero;
    m_map = MapId();
    return true;
}

int LearningPlan::CountUpTo(std::string_view entry, int heroLevel) const
{
    const int levels = std::clamp(heroLevel, 0, static_cast<int>(learnSkillList.size()));
    return static_cast<int>(std::count(learnSkillList.begin(), learnSkillList.begin() + levels, entry));
}

} // namespace zolt
