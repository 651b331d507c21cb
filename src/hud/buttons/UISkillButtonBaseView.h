#pragma once

#include "host/motion/ParticleSystem.h"
#include "hud/buttons/CooldownMasks.h"
#include "ui/windows/UIView.h"

namespace zolt {

/// The level marks of a skill, by the number of its levels.
enum class SkillButtonBgType
{
    Bg0,
    Bg1,
    Bg2,
    Bg3,
    Bg4
};

/// The progress of a weapon that grows with kills.
struct UIIitem_GrowthWeaponKillProgressBar : UIView
{
    Ref<host::Image> bar = Child("Bar");
    Ref<host::Text> count = Child("Count");

    void UpdateProgressBar(int cur, int max) const;
};

/// The parts of a skill or item button: see UI/UIRace/SkillButton.
struct UISkillButtonBaseView : UIView
{
    template<size_t Levels>
    struct Grades : UIView
    {
        std::array<Ref<host::Node>, Levels> marks = Children("Grade_{0}", 1);
    };
    struct TPLabel : UIView
    {
        Ref<host::Node> teleport = SpareChild("Text_TP");
        Ref<host::Node> back = SpareChild("Text_Back");
    };

    Ref<host::RectTransform> buttonMask = Child("ButtonMask");
    Ref<host::Image> icon = Child("ButtonMask/Button");
    Ref<host::Graphic> touchArea = OptionalChild("btarea");
    Ref<host::Node> AddButton = Child("AddButton");
    Ref<host::Node> passiveText = Child("BeiDongText");
    Ref<host::Node> passiveMask = Child("BeiDongMask");
    Ref<host::Image> addPointMask = Child("AddPointMask");
    Ref<host::Image> manaMask = Child("ManaNotEnough");
    Ref<host::Image> forbid = Child("Forbid");
    Ref<host::Node> count = Child("Count");
    Ref<host::Text> countText = Child("Count/Text");
    Ref<host::Node> BG = Child("BG");
    Ref<host::Node> oneGrade = Child("BG_Grade_1grade");
    Grades<3> threeGrades = Child("BG_Grade_3grade");
    Grades<4> fourGrades = Child("BG_Grade_4grade");
    Ref<host::Node> switchEffect = SpareChild("UI_skillopen");
    UIIitem_GrowthWeaponKillProgressBar growthBar = SpareChild("GrowthWeaponKill");

    Ref<UICDMask> CdMask = Child("CDMask");
    Ref<UICDMaskPileSkill> CdMaskPile = Child("CDMaskPileSkill");
    Ref<UICDMask> CdMaskMultiStep = Child("CDMaskMultiStep"); // the time left for the next step
    Ref<UICDMask> CdMaskRecycle = Child("CDMaskRecycle");

    // Created when they are first needed
    Ref<host::ParticleSystem> cdOverEffect = {};
    int effectOrder = 0;
    TPLabel tpLabel = {};

    /// Resets the masks and removes their handlers.
    void Init() const;
    void HideOverlays() const;
    void UpdateSort(int sort);

    /// The touch area, or else the icon. The button is enabled while this graphic is touchable.
    host::Graphic& OperateButton() const { return touchArea ? *touchArea : *icon; }
    bool IsButtonEnable() const { return OperateButton().touchable; }
    void SetButtonIconColor(bool isEnabled) const;

    bool IsCDMaskRun() const { return CdMask->IsCdRun(); }
    bool IsManaMaskActive() const { return manaMask->Owner().IsActive(); }
    bool IsForbid() const { return forbid->touchable; }
    /// Shows the overlay and makes it touchable, or neither.
    static void SetOverlay(host::Image& overlay, bool isOn);
    void SetSwitchEffectObjActive(bool isActive) const { switchEffect->SetActive(isActive); }
    void SetGrowthWeaponKillProgressBarActive(bool isActive) const { growthBar.root->SetActive(isActive); }

    /// Starts the countdown for the next charge. It is hidden while the cooldown shows.
    void StartPileCD(int cdTime) const;
    void StartMultiStepCD(int cdTime) const;

    /// Throws for an unknown type.
    void SetSkillButtonBg(SkillButtonBgType levelType, int level, bool isSkillBg) const;
    void PlayCDOverEffect(std::string_view effectName, float scale);

    void AddTPLisenter();
    void ChangeTPText(bool isBack) const;
};

} // namespace zolt
