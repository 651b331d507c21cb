/*
 * Runs the buttons that add a skill point or an attribute point. The shared Init finds the child
 * nodes and passes touches to the handlers, and each kind then looks up its own parts. Init must
 * run before the other methods, since they use those parts.
 */
#include "hud/buttons/AddPointButtons.h"

#include "core/events/Raise.h"
#include "core/nodes/Common.h"
#include "core/nodes/GameObjectEx.h"
#include "hud/buttons/ButtonEffects.h"
#include "ui/touch/EventTriggerListener.h"
#include "ui/windows/UIView.h"

namespace zolt {

void AddPointButton::Init()
{
    Bg = &SpareChildOf(Owner(), "BG");
    Text = &ChildOf<host::Text>(Owner(), "Text");

    EventTriggerListener& listener = EventTriggerListener::Get(Owner());
    listener.onDown = {this, [this](host::PointerEvent& event) { OnDown(event); }};
    listener.onUp = {this, [this](host::PointerEvent& event) { OnUp(event); }};
    listener.onEnter = {this, [this](host::Node& node) { OnEnter(node); }};
    listener.onExit = {this, [this](host::Node& node) { OnExit(node); }};
}

void UIAddSkillPointButton::Init()
{
    constexpr const char* kGlow = "UI_jiadianliuguang";
    AddPointButton::Init();
    // Read before anything moves the button, as SetDefault returns it to this place.
    DefaultPos = GetRect().AnchoredPosition();
    Toggle = false;
    // An effect left by an earlier Init is reused, so a second one isn't stacked on it. The scale
    // is set just once, on creation.
    m_effect = Common::FindChild(&Owner(), kGlow);
    if (m_effect) return;
    m_effect = AddEffect(Owner(), kGlow, true);
    if (m_effect) m_effect->SetLocalScale({0.65f, 0.65f, 0.65f});
}

void UIAddSkillPointButton::InitState()
{
    SetActive(false);
    Text->SetText("");
}

void UIAddSkillPointButton::Hide()
{
    SetActive(false);
    SetSkillPoint(0);
    Toggle = false;
}

void UIAddSkillPointButton::SetActive(bool isActive)
{
    Owner().SetActive(isActive);
    // Sends the opposite state: showing this button sends false, hiding it sends true.
    Raise(events::UI_Skill_Panel_AddSkillBtn_Active, !isActive); // for the buttons that share its place
}

void UIAddSkillPointButton::SetScale(float scale) { TweenScale(Owner(), scale); }
void UIAddSkillPointButton::SetShowEffect(bool isShown)
{
    GameObjectEx::ExSetActive(m_effect.Get(), isShown);
}
void UIAddSkillPointButton::UpdateSort(int sort) { SortEffect(m_effect.Get(), sort); }

void UIAddSkillPointButton::SetDefault()
{
    SetPositon(DefaultPos);
    SetScale(1);
    SetShowEffect(false);
}

void UIAddAttributeButton::Init()
{
    AddPointButton::Init();
    AddButton = &SpareChildOf(Owner(), "AddButton");
}

void UIAddAttributeButton::InitState()
{
    SetActive(false);
    Text->SetText("");
}

void UIAddAttributeButton::SetActive(bool isActive)
{
    // The parts have active flags of their own, so switching on the owner alone would leave a
    // hidden part hidden.
    for (host::Node* part : {&Owner(), &*Bg, &*AddButton, &Text->Owner()})
        part->SetActive(isActive);
}

void UIAddAttributeButton::SetAddButtonScale(float scale) { TweenScale(*AddButton, scale); }

} // namespace zolt
