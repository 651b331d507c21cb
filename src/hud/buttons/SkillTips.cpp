#include "hud/buttons/SkillTips.h"

#include "base/text/Format.h"
#include "base/text/Ids.h"
#include "feed/model/MatchFacts.h"
#include "hud/buttons/SkillPositions.h"
#include "hud/buttons/UISkillButtonBase.h"
#include "tables/lookup/TableExtension.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/SkillTable.h"
#include "tables/texts/TableTexts.h"
#include "ui/windows/UIConfig.h"

namespace zolt {

namespace {

constexpr const char* kLevelColors[] = {"E6B801FF", "03EF01FF", "E46C0AFF"}; // by LevelStyle

std::string Figure(const char* sign, float now, std::optional<float> next)
{
    std::string text = Format("[{0}] <color=#ffcc00>{1}</color>", sign, now);
    return next ? text + Format(" → <color=#ffcc00>{0}</color>", *next) : text;
}

} // namespace

void SkillTipWriter::Title(bool isPassive)
{
    m_text += Format(GetText("T0049"), GetText(m_row.iName), GetText(isPassive ? "T0050" : "T0051")) + "\n";
}

void SkillTipWriter::CostLine(Cost now, std::optional<Cost> next, size_t blanks)
{
    const bool hasTime = now.seconds > 0, hasMana = now.mana > 0;
    if (hasTime) m_text += Figure("CD", now.seconds, next ? std::optional(next->seconds) : std::nullopt);
    if (hasTime && hasMana) m_text.append(blanks, ' ');
    if (hasMana) m_text += Figure("MP", now.mana, next ? std::optional(next->mana) : std::nullopt);
    if (hasTime || hasMana) m_text += "\n";
}

void SkillTipWriter::ShortDescription(const LanguageString::ValueOf& valueOf)
{
    if (m_row.iSimple != 0)
        m_text += Format(GetText("T0060"), LanguageString::GetString(m_row.iSimple, valueOf)) + "\n";
}

void SkillTipWriter::Ranges(int level)
{
    Range("T0052", m_row.iEffectScope.AtLevel(level, -1));
    Range("T0053", m_row.iSkillDistance.AtLevel(level, -1));
}

void SkillTipWriter::Range(const char* key, int centimetres)
{
    if (centimetres == -1) return;
    const bool isWholeMap = centimetres >= UIConfig::Instance().SkillDistanceAllMap;
    m_text += Format(GetText(key), isWholeMap ? GetText("SY027") : std::to_string(centimetres)) + "\n";
}

void SkillTipWriter::LevelLine(int level, LevelStyle style, const LanguageString::ValueOf& valueOf)
{
    const std::string label = Format(TryGetText(String2ULongId("LEVEL")).value_or("【等级{0}】"), level);
    m_text +=
        Format("\n<color=#{0}>{1}</color><color=#FFFFFFFF> {2}</color>",
               kLevelColors[static_cast<int>(style)], label, LanguageString::GetString(m_row.iDesc, valueOf));
}

float SkillTipWriter::ManaOfOwnHero(const SkillTable& row, int level)
{
    const GeRaceData& race = RaceData();
    float mana = row.fManaSpend.AtLevel(level);
    if (mana >= 0 && row.fManaAdj > 0)
        mana = LanguageString::GetAdj(race.GetPlayerSkillDamagePer(-1), mana, row.fManaAdj) *
               (1 - race.GetPlayerMagicCost(-1));
    return LanguageString::MathRound(mana);
}

bool SkillTipWriter::HasTargetNote(const SkillTable& row)
{
    constexpr uint32_t kImmuneEnemies = SKILL_TARGETTYPE_MOMIAN | SKILL_TARGETTYPE_DIJUN;
    return (row.uiTargetType & kImmuneEnemies) == kImmuneEnemies ||
           row.uiTargetType & (SKILL_TARGETTYPE_TOUSHI | SKILL_TARGETTYPE_BUILDING);
}

std::string SkillTipWriter::TargetNote(const SkillTable& row)
{
    constexpr std::pair<uint32_t, const char*> kKinds[] = {{SKILL_TARGETTYPE_MOMIAN, "SY009"},
                                                           {SKILL_TARGETTYPE_TOUSHI, "SY010"},
                                                           {SKILL_TARGETTYPE_BUILDING, "SY011"}};
    const std::string frame = GetText("SY008");
    const size_t open = frame.find('{'), close = frame.rfind('}');
    if (open == frame.npos || close == frame.npos) return {};

    std::string note = frame.substr(0, open);
    for (const auto& [flag, key] : kKinds)
        if (row.uiTargetType & flag) note += GetText(key) + ",";
    if (!note.ends_with(',')) return {};
    note.pop_back();
    return note + frame.substr(close + 1);
}

std::string UISkillButtonUtility::GenerateTouchTipData(int skillIndex, uint32_t skillId, int skillLevel)
{
    Row = GetSkillTable(skillId);
    if (!Row) return {};
    SkillOperateType = Row->uiOperateType;
    UiIndex = skillIndex;
    level = m_lineLevel = std::max(skillLevel, 1);

    std::string text;
    SkillTipWriter tip(*Row, text);
    tip.Title(IsBeiDong());
    tip.CostLine({GetSkillCD(level), GetSkillMana(level)});
    if (const std::string note = IsHaveMoMian() ? GetMoMianTipString() : ""; !note.empty())
        text += note + "\n";
    if (Row->iSimple != 0) text += "\n";
    tip.ShortDescription([this](const std::string& name) { return GetValue(name); });
    tip.Ranges(level);
    for (int shown = 1; shown <= LevelsOf(*Row); ++shown)
        text = FormatLevelTipText(std::move(text), shown, level, Row->iSkillMaxLevel);
    return text;
}

std::string UISkillButtonUtility::FormatLevelTipText(std::string text, int showLevel, int curLevel,
                                                     int maxLevel)
{
    using enum SkillTipWriter::LevelStyle;
    m_lineLevel = showLevel;
    const bool isHighest = IsULTimateSkill() && showLevel == maxLevel && curLevel == maxLevel;
    SkillTipWriter(Skill(), text)
        .LevelLine(showLevel, isHighest ? Highest : Plain,
                   [this](const std::string& name) { return GetSkillLevelTipString(name); });
    return text;
}

const SkillTable& UISkillButtonUtility::Skill() const { return need(Row, "skill of the last tip"); }
bool UISkillButtonUtility::IsBeiDong() const { return UISkillButtonBase::IsPassive(SkillOperateType); }
bool UISkillButtonUtility::IsULTimateSkill() const { return UiIndex == kUltimatePosition; }
float UISkillButtonUtility::GetSkillMana(int atLevel) const { return Skill().fManaSpend.AtLevel(atLevel); }

float UISkillButtonUtility::GetSkillCD(int atLevel) const
{
    return static_cast<float>(Skill().iCoolDown.AtLevel(atLevel)) / 1000;
}

std::string UISkillButtonUtility::GetValueByLevel(const std::string& valueType, int atLevel) const
{
    return LanguageString::GetSkillTableValueString(valueType, std::max(atLevel, 1) - 1, Skill(), 0, 0);
}

} // namespace zolt
