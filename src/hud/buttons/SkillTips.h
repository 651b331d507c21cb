#pragma once

#include "base/Singleton.h"
#include "tables/texts/LanguageString.h"

#include <optional>
#include <string>

namespace zolt {

struct SkillTable;

/// Writes the tip of a skill, line by line. Levels count from 1. Values that the skill doesn't have are left
/// out.
class SkillTipWriter
{
public:
    struct Cost
    {
        float seconds = 0, mana = 0;
    };
    enum class LevelStyle
    {
        Plain,
        Marked,
        Highest
    };

    SkillTipWriter(const SkillTable& row, std::string& text) : m_row(row), m_text(text) {}

    void Title(bool isPassive);
    /// Writes the cost, and that of the next level behind an arrow.
    void CostLine(Cost now, std::optional<Cost> next = {}, size_t blanks = 6);
    void ShortDescription(const LanguageString::ValueOf& valueOf);
    void Ranges(int level);
    void LevelLine(int level, LevelStyle style, const LanguageString::ValueOf& valueOf);

    /// The mana that the skill costs the player's hero, rounded.
    static float ManaOfOwnHero(const SkillTable& row, int level);
    /// Whether the skill works on targets that are usually immune, and the note that names them.
    static bool HasTargetNote(const SkillTable& row);
    static std::string TargetNote(const SkillTable& row);

private:
    void Range(const char* key, int centimetres);

    const SkillTable& m_row;
    std::string& m_text;
};

/// The tip of a skill with the plain values of its row, for scripts. All functions use the skill of the last
/// GenerateTouchTipData, and most throw without one.
class UISkillButtonUtility : public Singleton<UISkillButtonUtility>
{
public:
    const SkillTable* Row = nullptr;
    uint32_t SkillOperateType = 0;
    int level = 1;
    int UiIndex = 0;

    /// Empty for an unknown skill.
    std::string GenerateTouchTipData(int skillIndex, uint32_t skillId, int skillLevel);
    /// Returns the text with the line of one level appended.
    std::string FormatLevelTipText(std::string text, int showLevel, int curLevel, int maxLevel);

    bool IsBeiDong() const;
    bool IsULTimateSkill() const;
    float GetSkillMana(int atLevel) const;
    float GetSkillCD(int atLevel) const; // seconds
    bool IsHaveMoMian() const { return SkillTipWriter::HasTargetNote(Skill()); }
    std::string GetMoMianTipString() const { return SkillTipWriter::TargetNote(Skill()); }

    std::string GetValueByLevel(const std::string& valueType, int atLevel) const;
    std::string GetValue(const std::string& valueType) const { return GetValueByLevel(valueType, level); }
    /// The value at the level of the last line.
    std::string GetSkillLevelTipString(const std::string& valueType) const
    {
        return GetValueByLevel(valueType, m_lineLevel);
    }

private:
    const SkillTable& Skill() const;

    int m_lineLevel = 0;
};

} // namespace zolt
