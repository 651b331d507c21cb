// What a skill's or an item's button shows, for scripts.

#include "hud/HudBinding.h"
#include "hud/buttons/ButtonEffects.h"
#include "hud/buttons/UISkillButtonBase.h"
#include "script/binding/Class.h"

namespace zolt {

namespace {

using V = UISkillButtonBaseView;

// Each template takes a field of the view: the part that it works on.

host::Node& NodeOf(host::Node& node) { return node; }
host::Node& NodeOf(host::Component& component) { return component.Owner(); }

template<auto Part>
void Show(const V& view, bool isShown)
{
    NodeOf(*(view.*Part)).SetActive(isShown);
}
template<auto Part>
bool IsShown(const V& view)
{
    return NodeOf(*(view.*Part)).IsActive();
}
template<auto Part>
void SetTouchable(const V& view, bool isTouchable)
{
    (view.*Part)->touchable = isTouchable;
}
template<auto Part>
host::RectTransform* RectOf(const V& view)
{
    return NodeOf(*(view.*Part)).template Get<host::RectTransform>();
}
template<auto Mask>
void StopMask(const V& view)
{
    (view.*Mask)->StopCD();
}
template<auto Mask>
void StartMask(const V& view, int elapseTime, int allCD)
{
    (view.*Mask)->StartCD(elapseTime, allCD);
}

void StartCD(const V& view, int cdTime) { view.CdMask->StartCD(cdTime); }
void ResetCD(const V& view) { view.CdMask->Reset(); }
float GetCurrentCdTime(const V& view) { return view.CdMask->CurrentCdTime(); }
float GetTotalCdTime(const V& view) { return view.CdMask->TotalCdTime(); }
void SetCDTime(const V& view, int end, int begin) { view.CdMask->SetCDTime(end, begin); }
void ContinueCD(const V& view, int current) { view.CdMask->ContinueCD(current); }
void SetCDMaskRaycast(const V& view, bool isTouchable) { view.CdMask->SetRaycast(isTouchable); }
void SetCdMaskActive(const V& view, bool isActive) { view.CdMask->SetActive(isActive); }
void SetCdMaskPileActive(const V& view, bool isActive) { view.CdMaskPile->SetActive(isActive); }
void SetIconImage(const V& view, std::shared_ptr<host::Sprite> sprite)
{
    view.icon->SetSprite(std::move(sprite));
}
void SetCountText(const V& view, std::string_view text) { view.countText->SetText(text); }
void SetCountObjPos(const V& view, Vector3 position) { view.count->SetLocalPosition(position); }
void SetAddButtonScale(const V& view, Vector3 scale) { TweenScale(*view.AddButton, scale.x); }
host::RectTransform& OperateButton(const V& view) { return view.OperateButton().GetRect(); }
void SetButtonIconRaycastTarget(const V& view, bool isTouchable)
{
    view.OperateButton().touchable = isTouchable;
}
void UpdateGrowthWeaponKillProgressBar(const V& view, int cur, int max)
{
    view.growthBar.UpdateProgressBar(cur, max);
}

void BindMasksOf(Class<V>& view)
{
    view.Members<&V::CdMask, &V::CdMaskPile, &V::CdMaskMultiStep, &V::CdMaskRecycle>()
        .Overloads<&StartCD, &StartMask<&V::CdMask>>("StartCD")
        .Member<&StopMask<&V::CdMask>>("StopCD")
        .Member<&StopMask<&V::CdMaskPile>>("StopPileCD")
        .Member<&StartMask<&V::CdMaskRecycle>>("StartRecycleCD")
        .Members<&ResetCD, &GetCurrentCdTime, &GetTotalCdTime, &SetCDTime, &ContinueCD, &SetCDMaskRaycast,
                 &SetCdMaskActive, &SetCdMaskPileActive, &V::IsCDMaskRun, &V::StartPileCD,
                 &V::StartMultiStepCD>();
}

void BindOverlaysOf(Class<V>& view)
{
    view.Member<&Show<&V::manaMask>>("SetManaMaskTexture")
        .Member<&SetTouchable<&V::manaMask>>("SetManaMaskRaycast")
        .Member<&Show<&V::addPointMask>>("SetAddPointMaskTexture")
        .Member<&SetTouchable<&V::addPointMask>>("SetAddPointMaskRaycast")
        .Member<&Show<&V::forbid>>("SetButtonForbidTexture")
        .Member<&SetTouchable<&V::forbid>>("SetButtonForbidRaycast")
        .Member<&Show<&V::passiveText>>("SetBeiDongTextActive")
        .Member<&Show<&V::passiveMask>>("SetBeiDongMaskActive")
        .Member<&Show<&V::AddButton>>("SetAddButtonActive")
        .Member<&IsShown<&V::AddButton>>("GetAddButtonActive")
        .Member<&Show<&V::count>>("SetCountObjActive")
        .Members<&SetCountText, &SetCountObjPos, &SetAddButtonScale, &V::IsManaMaskActive>()
        .Property<&V::IsForbid>();
}

void BindRectsOf(Class<V>& view)
{
    view.Property<&RectOf<&V::buttonMask>>("ButtonMaskRectTransform")
        .Property<&RectOf<&V::icon>>("IconRectTransform")
        .Property<&RectOf<&V::CdMask>>("CdMaskRectTransform")
        .Property<&RectOf<&V::CdMaskMultiStep>>("CdMaskMultiStepRectTransform")
        .Property<&RectOf<&V::CdMaskRecycle>>("CdMaskRecycleRectTransform")
        .Property<&RectOf<&V::manaMask>>("ManaNotEnoughImageRectTransform")
        .Property<&RectOf<&V::addPointMask>>("AddPointMaskImageRectTransform")
        .Property<&RectOf<&V::passiveText>>("BeiDongTextRectTransform")
        .Property<&RectOf<&V::passiveMask>>("BeiDongMaskRectTransform");
}

V& ViewOf(UISkillButtonBase& button) { return button.View; }

} // namespace

void BindButtonView(LuaMachine& lua)
{
    Class<SkillButtonBgType>(lua, "SkillButtonBgType")
        .Members<SkillButtonBgType::Bg0, SkillButtonBgType::Bg1, SkillButtonBgType::Bg2,
                 SkillButtonBgType::Bg3, SkillButtonBgType::Bg4>();
    Class<V> view(lua, "UISkillButtonBaseView");
    BindMasksOf(view);
    BindOverlaysOf(view);
    BindRectsOf(view);
    view.Member<&V::root>("SkillButtonObj")
        .Members<&V::Init, &V::AddButton, &V::BG, &SetIconImage, &V::SetButtonIconColor, &V::SetSkillButtonBg,
                 &V::UpdateSort, &V::PlayCDOverEffect, &V::SetSwitchEffectObjActive, &V::AddTPLisenter,
                 &V::ChangeTPText, &V::SetGrowthWeaponKillProgressBarActive,
                 &UpdateGrowthWeaponKillProgressBar, &SetButtonIconRaycastTarget>()
        .Properties<&OperateButton, &V::IsButtonEnable>()
        .Property<&V::IsButtonEnable, &SetButtonIconRaycastTarget>("OperateButtonRaycastTarget");
    Class<UISkillButtonBase>(lua, "UISkillButtonBase")
        .Member<&UISkillButtonBase::View>("UiSkillButtonBaseView")
        .Member<&ViewOf>("GetUiSkillButtonBaseView");
}

} // namespace zolt
