#pragma once

#include "host/text/Text.h"
#include "hud/buttons/CooldownMasks.h"
#include "panels/kit/Pictures.h"
#include "ui/widgets/Toggles.h"

namespace zolt {

/// Base of the rows on both tabs of the scoreboard: the player of a seat, and whether the hero is dead or the
/// player disconnected.
class UIItemHeroPropertyBase
{
public:
    UIItemHeroPropertyBase(host::Node& root, int seat);
    virtual ~UIItemHeroPropertyBase() = default;

    const int Index; // the seat
    int Camp = 0;
    host::RectTransform& Rect() const { return *m_view.rect; }

    /// Shows all values of the hero and the seat.
    virtual void Fill(const GeUnit& hero);
    /// Updates the numbers, and the talent.
    virtual void ShowValues() = 0;
    virtual void ShowItem(int /*slot*/) {}
    virtual void OnUpdate(float deltaTime) { m_view.death->OnUpdate(deltaTime); }

    void ShowHero(const GeUnit& hero) const;
    void SetLevel(int level) const { m_view.level->SetText(std::to_string(level)); }
    void ShowLink() const;
    /// Counts down to a match time. A time in the past ends the countdown.
    void ShowDeath(int endTime) const;

private:
    struct View : UIView
    {
        Ref<host::RectTransform> rect = Own();
        Ref<host::Node> link = Child("LinkStat");
        Ref<host::Node> self = Child("Img_SelectSelf");
        Ref<host::Image> face = Child("Head/Icon");
        Ref<UICDMask> death = Child("Head/CDMask");
        Ref<host::Text> level = Child("Head/Level/Text");
        Ref<host::Text> playerName = Child("Head/PlayerName");
        Ref<host::Text> heroName = Child("Head/HeroName");
    };

    View m_view;
};

/// A row with kills, gold and items, and the switches that mute the player.
class UIItemProperty : public UIItemHeroPropertyBase
{
public:
    UIItemProperty(host::Node& root, int seat);

    void Fill(const GeUnit& hero) override;
    void ShowValues() override;
    void ShowItem(int slot) override;
    void OnUpdate(float deltaTime) override;

private:
    struct View : UIView
    {
        Ref<host::Node> talentGround = Child("WishBg");
        Ref<host::Image> talent = Child("WishBg/Img_Wish");
        Ref<host::Text> kills = Child("KillInfo");
        Ref<host::Text> gold = Child("Txt_Coin");
        Ref<host::Text> lastHits = Child("BatmanInfo");
        Ref<UIToggle> voice = Child("ShieldSound_UIToggle");
        Ref<UIToggle> chat = Child("ShieldChat_UIToggle");
        std::array<ItemSlotView, 6> items = Children("Items/Item_{0}");
        std::array<Ref<UICDMask>, 6> cooldowns = Children("Items/Item_{0}/CDMask");
    };

    void ShowTalent() const;

    View m_view;
};

/// A row with the attributes of a hero.
class UIItemHero : public UIItemHeroPropertyBase
{
public:
    UIItemHero(host::Node& root, int seat) : UIItemHeroPropertyBase(root, seat), m_view(BindView<View>(root))
    {
    }

    void ShowValues() override;

private:
    struct View : UIView
    {
        Ref<host::Text> life = Child("Txt_Life");
        Ref<host::Text> attack = Child("Txt_Attack");
        Ref<host::Text> magic = Child("Txt_MAttack");
        Ref<host::Text> armor = Child("Txt_Armor");
        Ref<host::Text> magicArmor = Child("Txt_MArmor");
    };

    View m_view;
};

} // namespace zolt
