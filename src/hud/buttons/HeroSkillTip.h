#pragma once

#include <string>
#include <vector>

namespace zolt {

class UISkillButton;
struct SkillTable;

/// The tip of a skill button, with the numbers as the player's hero and its skins have them.
class HeroSkillTip
{
public:
    explicit HeroSkillTip(const UISkillButton& button) : m_button(button) {}

    int SkillTableTempLevel = 0; // for scripts

    /// Whose texts it shows: the button's own skill, unless another is set.
    const SkillTable* SkillTableTipUse() const;
    void SetSkillTableTipUse(const SkillTable* row) { m_row = row; }
    /// Finds what the player's unlocked skins add to the skill.
    void UpdateSkillSkin();

    /// While a point is being spent it marks the next level.
    std::string GenerateTouchTipData(bool isAdd);
    // These give the text with their lines behind it.
    std::string FormatLevelTipText(std::string text, int show, int cur, int max, bool isAdd);
    std::string GenerateSkillSkinTips(std::string text) const;

    bool IsHaveMoMian() const;
    std::string GetMoMianTipString() const;
    std::string GetValueByLevel(const std::string& name, int level) const;
    std::string GetValue(const std::string& name) const { return GetValueByLevel(name, Level()); }
    /// At the level of the line that was written last.
    std::string GetSkillLevelTipString(const std::string& name) const
    {
        return GetValueByLevel(name, m_lineLevel);
    }
    std::string GetValueBySkillTableTempLevel(const std::string& name) const
    {
        return GetValueByLevel(name, SkillTableTempLevel);
    }
    /// Seconds, as the hero has them now.
    float GetSkillCD(int level) const;

private:
    const SkillTable& Row() const;
    const SkillTable& OwnRow() const;
    int Level() const;
    float TotalSeconds() const;
    float GetSkillMana(int level) const;
    float GetSkillNextLevelCD(int level) const;
    /// Empty where the skin leaves the value as it is.
    std::string GetModifySkinValue(const std::string& name, int index, const SkillTable& skin) const;

    const UISkillButton& m_button;
    const SkillTable* m_row = nullptr;
    std::vector<const SkillTable*> m_skins;
    int m_lineLevel = 0;
};

} // namespace zolt
