#include "panels/spectator/WatchButtons.h"

#include "controls/operates/OperateTipConditionType.h"
#include "panels/kit/Items.h"
#include "tables/rows/ItemTable.h"
#include "ui/windows/UIConfig.h"
#include "ui/windows/UIView.h"

namespace zolt {

namespace {

float ShortTipWait() { return UIConfig::Instance().SkillButtonBasePressShowTipShortTime; }

} // namespace

template<class Base>
void Watched<Base>::Init()
{
    Base::Init();
    m_levelText = &SpareChildOf<host::Text>(this->Owner(), "Level");
}

template<class Base>
void Watched<Base>::PlayCDOverEffect()
{
    this->View.PlayCDOverEffect("UI_guanzhanzhunbei", 1);
}

template<class Base>
float Watched<Base>::OnCheckWaitTime()
{
    return ShortTipWait();
}

template<class Base>
void Watched<Base>::UpdateSkillLevel(int skillLevel, bool)
{
    const UISkillButtonBaseView& view = this->View;
    for (const Ref<host::Node>& marks : {view.oneGrade, view.threeGrades.root, view.fourGrades.root})
        marks->SetActive(false);
    m_levelText->Owner().SetActive(skillLevel != 0);
    m_levelText->SetText(std::to_string(skillLevel));
    this->UpdateButtonInteracdtable();
}

template class Watched<UISkillButton>;
template class Watched<UISkillButtonSwitch>;

bool UIWatchSkillButtonSwitch::CanOperator(bool isShowTip)
{
    if (IsDeath()) ShowOperateTip(OperateTipConditionType::Skill_Btn_Can_Usabele, isShowTip);
    return !IsBeiDong() && !IsDeath() && View.IsButtonEnable();
}

void UIWatchItemButton::PlayCDOverEffect() { View.PlayCDOverEffect("UI_jinengzhunbei", 0.4f); }

void UIWatchItemButton::SetIconSprite(const ItemTable& item)
{
    UIItemButton::SetIconSprite(item);
    const bool isScroll = IsScroll(item);
    ChildOf(Owner(), "ButtonMask/JuanZhou").SetActive(isScroll);
    View.icon->Owner().SetLocalScale(Vector3{1, 1, 1} * (isScroll ? 0.6f : 1));
}

float UIWatchItemButton::OnCheckWaitTimeShowTip() { return ShortTipWait(); }

void UIWatch_ItemSwap::InitOver()
{
    Owner().SetLocalScale({}); // at once; the tween below would show it shrink
    UISkillButton_ItemSwap::InitOver();
    UpdateSkillLevel(UIItemButton::DefaultLevel, false);
}

} // namespace zolt
