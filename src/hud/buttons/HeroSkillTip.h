#pragma once

#include <string>
#include <vector>

namespace zolt {

class UISkillButton;
struct SkillTable;

/// The tip of a skill button, with the numbers that hold for the player's hero and its skins.
class HeroSkillTip
{
public:
    explicit HeroSkillTip(const UISkillButton& button) : m_button(button) {}

    int SkillTableTempLevel = 0; // for scripts

    /// The skill whose texts the tip shows: the button's own, unless another is set.
    const SkillTable* SkillTableTipUse() const;
    void SetSkillTableTipUse(const SkillTable* row) { m_row = row; }
    /// Finds the player's unlocked skins that change the skill.
    void UpdateSkillSkin();

    /// The text of the tip. With isAdd it marks the next level, for a player who spends a point.
    std::string GenerateTouchTipData(bool isAdd);
    // These return the text with their lines appended.
    std::string FormatLevelTipText(std::string text, int show, int cur, int max, bool isAdd);
    std::string GenerateSkillSkinTips(std::string text) const;

    bool IsHaveMoMian() const;
    std::string GetMoMianTipString() const;
    std::string GetValueByLevel(const std::string& name, int level) const;
    std::string GetValue(const std::string& name) const { return GetValueByLevel(name, Level()); }
    /// The value at the level of the last line.
    std::string GetSkillLevelTipString(const std::string& name) const
    {
        return GetValueByLevel(name, m_lineLevel);
    }
    std::string GetValueBySkillTableTempLevel(const std::string& name) const
    {
        return GetValueByLevel(name, SkillTableTempLevel);
    }
    /// The cooldown in seconds, with the hero's current reduction.
    float GetSkillCD(int level) const;

private:
    const SkillTable& Row() const;
    const SkillTable& OwnRow() const;
    int Level() const;
    float TotalSeconds() const;
    float GetSkillMana(int level) const;
    float GetSkillNextLevelCD(int level) const;
    /// Empty if the skin doesn't change the value.
    std::string GetModifySkinValue(const std::string& name, int index, const SkillTable& skin) const;

    const UISkillButton& m_button;
    const SkillTable* m_row = nullptr;
    std::vector<const SkillTable*> m_skins;
    int m_lineLevel = 0;
};

} // namespace zolt
