#include "panels/offers/UIRecommendButton.h"

#include "core/log/Q7Debug.h"
#include "panels/kit/TouchTips.h"
#include "panels/offers/UIRecommendPanel.h"
#include "platform/audio/GeFModAudioManager.h"
#include "platform/audio/GeSoundID.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/SkillTable.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/UITween.h"
#include "ui/windows/UIConfig.h"

namespace zolt {

namespace {

struct Parts : UIView
{
    Ref<host::Image> icon = Child("Icon");
    Ref<host::Text> name = Child("BG_Text/Name");
};

} // namespace

void UIRecommendButton::Init(UIRecommendPanel* owner)
{
    const Parts parts = BindView<Parts>(Owner());
    panel = owner;
    Icon = parts.icon;
    Name = parts.name;
    InitTouchTrigger();
}

void UIRecommendButton::InitTouchTrigger()
{
    using B = UIRecommendButton;
    UITouchTrigger& trigger = UITouchTrigger::AttachTo<UITouchTrigger>(GetRect());
    m_touchTrigger = &trigger;
    trigger.UpdateData(Icon->GetRect().Size());
    trigger.OnDownAction = {this, [this](host::PointerEvent&) { OnDown(); }};
    trigger.OnUpAction = {this, [this](host::PointerEvent&) { OnUp(); }};
    trigger.OnEnterAction = {this, [this](host::Node&) { OnEnter(); }};
    trigger.OnExitAction = {this, [this](host::Node&) { OnExit(); }};
    trigger.SetWaitSeconds(OnCheckWaitTime());
    trigger.OnTrigger = bind<&B::OnTrigger>(this);
    trigger.OnCancelTrigger = bind<&B::OnCancelTrigger>(this);
}

void UIRecommendButton::SetScale(float scale)
{
    const float seconds = UIConfig::Instance().ButtonLocalScaleMultiple_Duration;
    m_scaling = UITween::Play(host::ScaleTo(Owner(), {scale, scale, scale}, seconds, host::Ease::OutCirc));
    if (m_touchTrigger && scale != 0) m_touchTrigger->Owner().SetLocalScale(Vector3{1, 1, 1} * (1 / scale));
}

void UIRecommendButton::OnDown(host::PointerEvent*)
{
    m_isInArea = true;
    SetScale(UIConfig::Instance().ButtonLocalScaleMultiple_Press);
    GeFModAudioManager::Instance().PlaySound(GeSoundID::ESI_RECOMMEND_BUTTON_DOWN, 0, 0, -1, true, nullptr,
                                             false, -1);
}

void UIRecommendButton::OnUp(host::PointerEvent*)
{
    SetScale(UIConfig::Instance().ButtonLocalScaleMultiple_Release);
    if (m_isInArea) OnBtnClickAction(*this);
}

void UIRecommendButton::OnTrigger()
{
    UITouchTipsPanel* bubble = FreeTouchTip();
    const SkillTable* skill = bubble ? FindWish(m_skillIdStr) : nullptr;
    if (!skill) return;
    m_isTouchTipShow = true;
    bubble->Show(GetText(skill->iSimple), m_touchTrigger->Position(), Owner().Id());
}

void UIRecommendButton::OnCancelTrigger() { HideTouchTip(); }

void UIRecommendButton::OnHide()
{
    if (std::exchange(m_isTouchTipShow, false)) HideTouchTip();
}

const SkillTable* UIRecommendButton::FindWish(const std::string& id)
{
    const SkillTable* skill = FindSkill(id);
    if (!skill) Q7Debug::LogError("Skill表，配置许愿ID错误， id ： " + id);
    return skill;
}

} // namespace zolt
