#include "hud/buttons/UIAttackButton.h"

#include "controls/operates/RaceOperateMgr.h"
#include "core/resources/GameResource.h"
#include "feed/model/MatchFacts.h"
#include "hud/buttons/ButtonEffects.h"
#include "match/units/GeUnit.h"
#include "ui/helpers/AtlasSprites.h"
#include "ui/touch/EventTriggerListener.h"
#include "ui/windows/UIConfig.h"

namespace zolt {

namespace {

bool LocksAttacks() { return GlobalData().GetAttackLockSet(); }

} // namespace

RaceOperate* AttackOfButton() { return RaceOperateMgr::Instance().GetOperate(kAttackOperateType); }

void UIAttackBaseButton::InitUI()
{
    m_view = BindView<View>(Owner());
    m_defaultPos = GetRect().AnchoredPosition();
    m_baseScale = 1;

    EventTriggerListener& listener = EventTriggerListener::Get(Owner());
    listener.onDown = bind<&UIAttackBaseButton::OnDownCallback>(this);
    listener.onUp = bind<&UIAttackBaseButton::OnUpCallback>(this);
    listener.onDrag = bind<&UIAttackBaseButton::OnDragCallback>(this);
    listener.onClickPointer = bind<&UIAttackBaseButton::OnClickCallback>(this);
}

void UIAttackBaseButton::OnDownCallback(Event& event)
{
    if (!IsPrimary(event)) return;
    m_aim.Press(event);
    OnClickAttackBtn(*this);
    OnDown(event);
}

void UIAttackBaseButton::OnUpCallback(Event& event)
{
    if (m_aim.Follows(event)) OnUp(event);
}

void UIAttackBaseButton::OnDragCallback(Event& event)
{
    if (m_aim.Follows(event)) OnDrag(event);
}

void UIAttackBaseButton::OnClickCallback(host::Node& node, Event& event)
{
    if (IsPrimary(event)) OnClick(node);
}

void UIAttackBaseButton::SetScale(float scale) { TweenScale(m_view.icon->Owner(), m_baseScale * scale); }

void UIAttackBaseButton::SetIcon(std::string_view name)
{
    auto sprite = RaceSprite(name);
    if (sprite && sprite != GameResource::GetWhiteSprite()) m_view.icon->SetSprite(std::move(sprite));
}

void UIAttackButton::InitUI()
{
    UIAttackBaseButton::InitUI();
    m_extendFanbu = &SpareChildOf(Owner(), "Extend_fanbu");
    m_aim.triggerDistance = UIConfig::Instance().AttackButtonBeginDragTriggerDistance;
}

void UIAttackButton::SetJoyStick(UIJoyStick* stick)
{
    m_aim.SkillJoyStick = stick;
    HideJoyStick();
}

void UIAttackButton::HideJoyStick()
{
    if (m_aim.StickHolder() == this) m_aim.SkillJoyStick->Hide();
}

void UIAttackButton::OnDragCallback(Event& event)
{
    const GeUnit* hero = ControlledUnit();
    if (!LocksAttacks() || !m_aim.IsSamePointerId(event.id) || (hero && hero->IsDeath())) return;
    if (m_aim.ReachesForStick(event)) {
        m_aim.SkillJoyStick->Show(*this);
        m_aim.SkillJoyStick->OnBeginDrag(event);
    }
    if (m_aim.StickHolder() != this) return; // another finger may aim a skill with it
    m_aim.SkillJoyStick->OnDrag(event);
    m_aim.Steer(AttackOfButton());
    UIAttackBaseButton::OnDragCallback(event);
}

void UIAttackButton::OnUpCallback(Event& event)
{
    if (event.isCancelled) OnFocusLoseCancel();
    if (LocksAttacks() && m_aim.IsSamePointerId(event.id) && m_aim.SkillJoyStick) {
        HideJoyStick();
        if (!m_aim.IsStickShown()) m_aim.SkillJoyStick->OnEndDrag(event);
    }
    UIAttackBaseButton::OnUpCallback(event);
}

void UIAttackButton::OnFocusLoseCancel()
{
    if (RaceOperate* operate = AttackOfButton()) {
        operate->Reset();
        operate->SetCurrentOperateValid(false);
        operate->SetStickControl(false);
    }
    HideJoyStick();
}

} // namespace zolt
