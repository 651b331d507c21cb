#include "tables/lookup/SkillResources.h"

#include "base/text/Ids.h"
#include "base/text/ParseNumber.h"
#include "core/log/Q7Debug.h"
#include "tables/NamedTables.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/BufferTable.h"
#include "tables/rows/SkillTable.h"
#include "tables/texts/TableTexts.h"

#include <algorithm>

namespace zolt {

void GetSkillEffectModelsResID(int skill, std::vector<int>& models, std::vector<int>* sounds)
{
    if (skill == 0 || skill == -1) return;
    const auto id = static_cast<uint32_t>(skill);
    const SkillTable* row = GetSkillTable(id);
    if (!row) return Q7Debug::LogAssertion(GetText("LT761") + ID2String(id));

    const auto addModel = [&](int model) {
        if (model != 0 && std::ranges::find(models, model) == models.end()) models.push_back(model);
    };
    const auto addSounds = [&](auto... ids) {
        if (sounds) sounds->insert(sounds->end(), {static_cast<int>(ids)...});
    };
    for (const RowText* column : {&row->kDstPosEffect, &row->kDstUnitEffect, &row->kSkillEffect,
                                  &row->kSrcEffect, &row->kMissileModel})
        addModel(GetSkillEffectModelResID(skill, *column));
    addSounds(row->iPrepareSound, row->iEffectSound, row->iSpecialSound, row->iDstSound);

    for (const auto type : row->iBufferID) {
        const BufferTable* buff = BufferTableMgr::Get().GetTable(static_cast<uint32_t>(type));
        if (!buff) continue;
        addModel(buff->iSpellEffectID);
        addModel(buff->iEffectID);
        addModel(static_cast<int>(buff->uiSpecialEffect));
        addSounds(buff->iVoice, buff->iVoiceCycle);
    }
    if (sounds) std::erase_if(*sounds, [](int sound) { return sound < 1; });
}

int GetSkillEffectModelResID(int skill, std::string_view cell)
{
    const std::string_view first = cell.substr(0, cell.find('|'));
    const std::optional<int> model = ParseNumber<int>(first);
    if (!model && first != "-")
        Q7Debug::LogWarningFormat("技能{0}的特效配置项{1}转不成Int值",
                                  ID2String(static_cast<uint32_t>(skill)), cell);
    return model.value_or(0);
}

} // namespace zolt
