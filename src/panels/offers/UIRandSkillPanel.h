#pragma once

#include "host/text/Text.h"
#include "host/ui/Image.h"
#include "ui/windows/UIBase.h"

namespace zolt {

class UITouchTrigger;
struct SkillTable;
struct UIEvent;

/// Offers a random skill that would replace one of the hero's. A long press on either skill shows its tip.
class UIRandSkillPanel : public UIBase
{
public:
    /// The tip of a skill as if it were in the slot of the offer.
    std::string GenerateTouchTipData(const SkillTable& skill) const;

    void OnInit() override;
    void OnInitAfter() override;

private:
    struct Side
    {
        Ref<host::Text> name;
        Ref<host::Image> icon, rank;
        const SkillTable* skill = nullptr;

        void Show(const SkillTable& row, uint32_t grade);
    };
    struct View : UIView
    {
        Side own{Child("Bg/txtOldSkillName"), Child("Bg/imgOldSkill"), Child("Bg/imgOldSkillRank")};
        Side offered{Child("Bg/txtNewSkillName"), Child("Bg/imgNewSkill"), Child("Bg/imgNewSkillRank")};
        Ref<host::Text> offeredHero = Child("Bg/txtNewSkillHeroName");
        Ref<host::Node> decline = Child("Bg/btnNo");
        Ref<host::Node> accept = Child("Bg/btnYes");
    };

    /// Logs an error and returns false when a row is missing.
    bool Fill(uint32_t offered, int slot, bool isMelee);
    void OnRandSkill(const UIEvent& event);
    void Answer(bool accepts);
    UITouchTrigger& ExplainOnPress(const Side& side);
    void ShowTip(const SkillTable* skill) const;

    View m_view;
    Ref<UITouchTrigger> m_touchOldTrigger;
    int m_skillIndex = 0;
    int m_skillLevel = 1; // the skill's level when the offer came
};

} // namespace zolt
