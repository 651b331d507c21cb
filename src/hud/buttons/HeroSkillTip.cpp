#include "hud/buttons/HeroSkillTip.h"

#include "core/log/Q7Debug.h"
#include "feed/model/MatchFacts.h"
#include "hud/buttons/SkillTips.h"
#include "hud/buttons/UIConstID.h"
#include "hud/buttons/UISkillButton.h"
#include "script/CallLuaFunctions.h"
#include "tables/NamedTables.h"
#include "tables/lookup/TableExtension.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/ManualTable.h"
#include "tables/texts/TableTexts.h"
#include "ui/windows/UIConfig.h"

#include <algorithm>

namespace zolt {

namespace {

using namespace UIConstID;

/// A skin whose first value changes a value of a skill, as a share or as an amount.
struct SkinRule
{
    uint32_t skill, skin;
    std::string_view value;
    bool isShare;
};
constexpr SkinRule kSkinRules[] = {{Skill_S042, Skill_N002, kValueB, true},
                                   {Skill_S072, Skill_N006, kValueB, true},
                                   {Skill_S128, Skill_N128, kValueA, true},
                                   {Skill_S129, Skill_N163, kValueA, false}};

float Magic() { return RaceData().GetPlayerMagicNum(-1); }
bool SkinsCount() { return RaceData().HasMapProperty(MAPINFO_PROPERTY_HASEQUIP); }

float ValueOf(std::string_view name, int index, const SkillTable& row)
{
    return LanguageString::GetSkillTableValue(name, index, row, Magic(), RaceData().GetMapType());
}

std::string TextOf(std::string_view name, int index, const SkillTable& row)
{
    return LanguageString::GetSkillTableValueString(name, index, row, Magic(), RaceData().GetMapType());
}

float SecondsAt(const SkillTable& row, int64_t level)
{
    return static_cast<float>(row.iCoolDown.AtLevel(level)) / 1000;
}

} // namespace

const SkillTable* HeroSkillTip::SkillTableTipUse() const { return m_row ? m_row : m_button.Row; }
const SkillTable& HeroSkillTip::Row() const { return need(SkillTableTipUse(), "skill of a tip"); }
const SkillTable& HeroSkillTip::OwnRow() const { return need(m_button.Row, "skill of a button"); }
int HeroSkillTip::Level() const { return RaceData().GetSkillLevelAt(m_button.Id.DataArrayIndex(), -1); }
bool HeroSkillTip::IsHaveMoMian() const { return SkillTipWriter::HasTargetNote(Row()); }
std::string HeroSkillTip::GetMoMianTipString() const { return SkillTipWriter::TargetNote(Row()); }

void HeroSkillTip::UpdateSkillSkin()
{
    m_skins.clear();
    const MatchUnit* hero = RaceData().GetSelfUnit();
    const uint32_t unlocked = RaceData().GetUnlockSkin(-1);
    if (!SkinsCount() || !hero || unlocked == 0) return;

    for (const ManualTable* manual : GetSkinManual(hero->GetTypeID())) {
        if (manual->iPos < 1 || !(unlocked >> manual->iPos % 32 & 1)) continue;
        const HeroSkinConfigTable* config = HeroSkinConfigTableMgr::Get().GetTable(manual->uiUnitID);
        if (!config) continue;
        for (const int id : config->iAddSkill) {
            const SkillTable* skin =
                id > 0 ? SkillSkinTableMgr::Get().GetTable(static_cast<uint32_t>(id)) : nullptr;
            if (!skin || skin->iName != OwnRow().iName) continue;
            if (std::ranges::count(m_skins, skin) == 0)
                m_skins.push_back(skin);
            else
                Q7Debug::LogErrorFormat("HeroSkinConfigTable 附加技能列表配置了重复技能ID, 对应皮肤表ID:{0}",
                                        ID2String(config->uiTypeID));
        }
    }
}

std::string HeroSkillTip::GenerateTouchTipData(bool isAdd)
{
    if (m_skins.empty()) UpdateSkillSkin(); // the button may be older than the hero
    const int learned = Level(), level = std::max(learned, 1);
    const SkillTable* origin = m_button.OriginRow();
    std::optional<SkillTipWriter::Cost> next;
    if (learned != 0 && origin && level < origin->iSkillMaxLevel)
        next = {GetSkillNextLevelCD(level + 1), GetSkillMana(level + 1)};

    std::string text;
    SkillTipWriter tip(Row(), text);
    tip.Title(m_button.IsBeiDong());
    tip.CostLine({GetSkillCD(level), GetSkillMana(level)}, next);
    if (IsHaveMoMian()) text += GetMoMianTipString();
    tip.ShortDescription([this](const std::string& name) { return GetValue(name); });
    text = GenerateSkillSkinTips(std::move(text));
    tip.Ranges(level);
    m_lineLevel = learned;
    for (int shown = 1; shown <= LevelsOf(OwnRow()); ++shown)
        text = FormatLevelTipText(std::move(text), shown, learned, OwnRow().iSkillMaxLevel, isAdd);
    return text;
}

std::string HeroSkillTip::FormatLevelTipText(std::string text, int show, int cur, int max, bool isAdd)
{
    using enum SkillTipWriter::LevelStyle;
    m_lineLevel = show;
    const bool isHighest = m_button.IsULTimateSkill() && show == max && cur == max;
    const bool isMarked = show == (isAdd ? cur + 1 : cur);
    SkillTipWriter(Row(), text)
        .LevelLine(show,
                   isHighest  ? Highest
                   : isMarked ? Marked
                              : Plain,
                   [this](const std::string& name) { return GetSkillLevelTipString(name); });
    return text;
}

std::string HeroSkillTip::GenerateSkillSkinTips(std::string text) const
{
    if (m_skins.empty() || !SkinsCount()) return text;
    text += "\n" + Format(GetText("T0095")) + "\n";
    for (const SkillTable* skin : m_skins) {
        const auto valueOf = [skin](const std::string& name) { return TextOf(name, 0, *skin); };
        text += Format(GetText("T0096"), LanguageString::GetString(skin->iSimple, valueOf)) + "\n";
    }
    return text + "\n";
}

/// With several skins, the last one decides.
std::string HeroSkillTip::GetValueByLevel(const std::string& name, int level) const
{
    const int index = std::max(level, 1) - 1;
    std::string value;
    if (!m_skins.empty())
        guarded("GetModifySkinValue", [&] { value = GetModifySkinValue(name, index, *m_skins.back()); });
    return value.empty() ? TextOf(name, index, Row()) : value;
}

std::string HeroSkillTip::GetModifySkinValue(const std::string& name, int index, const SkillTable& skin) const
{
    const SkillTable& own = OwnRow();
    const SkinRule* rule = std::ranges::find(kSkinRules, m_button.InitSkillID, &SkinRule::skill);
    if (rule == std::end(kSkinRules)) {
        if (!UIConfig::Instance().IsOpenLuaSkillSkinTip) return {};
        return CallLuaFunctions::GetModifySkinValue(&own, name, index, &skin, Magic());
    }
    if (rule->skin != skin.uiTypeID || rule->value != name) return {};
    const float plain = ValueOf(name, index, own), change = ValueOf(kValueA, 0, skin);
    return LanguageString::GetSkillTableValueByDataType(
        name == kValueA ? own.uiDataContentA : own.uiDataContentB,
        rule->isShare ? plain * (change + 1) : change + plain);
}

float HeroSkillTip::GetSkillMana(int level) const { return SkillTipWriter::ManaOfOwnHero(Row(), level); }

float HeroSkillTip::TotalSeconds() const
{
    return static_cast<float>(RaceData().GetSkillAllCDTime(m_button.Id.DataArrayIndex(), -1)) / 1000;
}

float HeroSkillTip::GetSkillCD(int level) const
{
    return LanguageString::MathRound(TotalSeconds() != 0 ? TotalSeconds() : SecondsAt(OwnRow(), level));
}

/// Applies the current reduction of the cooldown to the next level too.
float HeroSkillTip::GetSkillNextLevelCD(int level) const
{
    const float next = SecondsAt(OwnRow(), level);
    return LanguageString::MathRound(
        TotalSeconds() != 0 ? ratio(TotalSeconds() * next, SecondsAt(OwnRow(), int64_t{level} - 1)) : next);
}

} // namespace zolt
