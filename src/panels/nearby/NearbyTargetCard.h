#pragma once

#include "host/controls/Button.h"
#include "host/text/Text.h"
#include "host/ui/Image.h"
#include "ui/windows/UIView.h"

namespace zolt {

class GeUnit;

/// The card with the values of a hero, a boss or a building.
struct NearbyTargetCard : UIView
{
    /// Returns false for a unit without a picture, and for a hero without a player.
    bool Show(GeUnit& unit) const;
    // The match sends these two values only on request.
    void SetBossDefine(float armor) const;
    void SetBuildingDefine(float armor) const;

    struct Bar : UIView
    {
        Ref<host::Node> fill = Child("Bar");
        Ref<host::Text> text = Child("Text");

        void Set(float value, float most) const { SetBar(*fill, *text, value, most); }
    };
    static void SetBar(host::Node& fill, host::Text& text, float value, float most);
    struct Fighter : UIView
    {
        Ref<host::Text> attack = Child("Attack/Text");
        Ref<host::Text> defend = Child("Defend/Text");
        Ref<host::Text> attackSpeed = Child("AttackSpeed/Text");
    };

    Ref<host::Button> switchTarget = Own();
    Ref<host::Button> close = Child("CloseUIBtn");
    Ref<host::Image> headIcon = Child("Head/Icon");
    Ref<host::Text> headName = Child("Head/Text");
    Bar life = Child("HP");
    Bar mana = Child("MP");
    Ref<host::Node> redBar = Child("HP/Bar/Red");
    std::array<Ref<host::Image>, 6> itemIcons = Children("Items/Item_{0}/icon");

    Fighter hero = Child("Race_BasicInfo");
    Ref<host::Text> power = Child("Race_BasicInfo/Power/Text");
    Ref<host::Text> agile = Child("Race_BasicInfo/Agile/Text");
    Ref<host::Text> intelligence = Child("Race_BasicInfo/Intelligence/Text");
    Fighter boss = Child("GuanQia_BasicInfo");
    Ref<host::Text> magicDefend = Child("GuanQia_BasicInfo/MagicDefend/Text");
    Ref<host::Text> skillAddition = Child("GuanQia_BasicInfo/SkillAddition/Text");
    Fighter building = Child("Building_BasicInfo");

private:
    bool ShowHero(const GeUnit& unit) const;
    void ShowWithoutPlayer(const Fighter& values, const GeUnit& unit) const;
    void ShowOnly(const Fighter& values) const;
};

} // namespace zolt
