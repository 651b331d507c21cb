#pragma once

#include "host/text/Text.h"
#include "host/ui/Image.h"
#include "ui/windows/UIView.h"

namespace zolt {

/// A row in the list of what killed the hero: a source of damage and its amount. See UI/UIRace/SkillDamage.
class UISkillDamage : public host::UiComponent
{
public:
    /// The key is an item, a skill, or 0 for plain attacks.
    Routine InitSkill(uint32_t unitTypeId, int id, int value);

    void SetSkillIcon(std::shared_ptr<host::Sprite> icon);
    void SetSkillName(std::string_view name) { Parts().name->SetText(name); }
    void SetSkillDamage(std::string_view text) { Parts().damage->SetText(text); }
    void Show() { Owner().SetActive(true); }
    void Hide() { Owner().SetActive(false); }

private:
    struct View : UIView
    {
        Ref<host::Image> icon = Child("SkillIcon");
        Ref<host::Text> name = Child("SkillName");
        Ref<host::Text> damage = Child("SkillDamage");
    };

    /// The view is bound at its first use, which comes before the row is shown.
    const View& Parts();
    void ShowDamage(std::string_view kind, int damage);
    void LoadIcon(const std::string& path);

    View m_view;
    int m_round = 0; // the number of InitSkill calls; results of earlier calls are dropped
};

} // namespace zolt
