#pragma once

#include "host/text/Text.h"
#include "host/ui/Image.h"
#include "ui/windows/UIView.h"

namespace zolt {

class GeUnit;

enum class HudHpType
{
    Hero,
    Batman,
    Building
};

/// A small bar for templates. The match doesn't update it; the code that owns it does.
class HUDHp : public host::UiComponent
{
public:
    bool IsShow = false;

    virtual void OnInit(GeUnit& unit);
    virtual void OnAwake() { m_view = BindView<View>(Owner()); }
    virtual void ShowHatred() {}
    virtual void HideHatred() {}
    virtual void SetSelfType() { ShowRaceSprite("xiaobing02"); }
    virtual void SetOtherType() { ShowRaceSprite("xiaobing03"); }

    void SetHpComp(int comp);
    void SetHp(float curHp, float maxHp);
    void SetHpSprite(std::shared_ptr<host::Sprite> sprite) { m_view.hp->SetSprite(std::move(sprite)); }
    void SetHatred(int value) { m_view.hatredValue->SetText(std::to_string(value)); }
    /// The point is on the screen.
    void UpdatePosition(Vector2 point);
    void SetParent(host::Node* parent, bool isWorld) { Owner().SetParent(parent, isWorld); }
    void Show(bool enable);
    static void ShowNode(const host::Node& node, bool enable);
    void Release() { Owner().Destroy(); }

    void OnCreate() override { OnAwake(); }

protected:
    void ShowRaceSprite(std::string_view name);

private:
    struct View : UIView
    {
        Ref<host::Image> hp = Child("Hp");
        Ref<host::Text> hatredValue = Child("HatredBg/HatredValue");
    };

    View m_view;
    Vector2 m_position;
};

/// The bar of a hero, with mana, experience, level and name too.
class HUDHeroHp : public HUDHp
{
public:
    void OnInit(GeUnit& unit) override;
    void OnAwake() override;
    void ShowHatred() override { m_hero.name->SetEnabled(false); }
    void HideHatred() override { m_hero.name->SetEnabled(true); }
    void SetSelfType() override { ShowRaceSprite("hp_ownhero"); }
    void SetOtherType() override { ShowRaceSprite("hp_enemyhero"); }

    void SetMp(float currMp, float maxMp);
    void SetLv(int lv) { m_hero.level->SetText(std::to_string(lv)); }
    void SetExp(float expSlider) { m_hero.expValue->SetFillAmount(expSlider); }
    void SetName(std::string_view str) { m_hero.name->SetText(str); }

private:
    struct HeroView : UIView
    {
        Ref<host::Text> name = Child("Name");
        Ref<host::Text> level = Child("LvBg/LvNum");
        Ref<host::Image> mp = Child("Mp");
        Ref<host::Image> expValue = Child("LvBg");
    };

    HeroView m_hero;
};

} // namespace zolt
