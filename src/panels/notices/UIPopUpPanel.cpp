#include "panels/notices/UIPopUpPanel.h"

#include "core/log/Q7Debug.h"
#include "feed/model/MatchFacts.h"
#include "host/store/Settings.h"
#include "tables/texts/TableTexts.h"
#include "ui/windows/UIConfig.h"
#include "ui/windows/UIManager.h"

namespace zolt {

using BgColor = UIOprateTip::BgColor;

void UIPopUpPanel::AddTip(std::string_view text)
{
    AddTip(text, UIConfig::Instance().PopUpOperateTipShowDuration);
}

void UIPopUpPanel::AddTip(std::string_view text, float duration, BgColor bgColor)
{
    if (auto* panel = RaceUI<UIPopUpPanel>()) panel->AddOperateTip(text, duration, bgColor);
}

void UIPopUpPanel::AddImportantTip(std::string_view text, float duration)
{
    if (auto* panel = RaceUI<UIPopUpPanel>()) panel->m_importantTip.Show(text, duration, BgColor::White);
}

void UIPopUpPanel::AddSpecialTip(std::string_view text, float duration)
{
    if (auto* panel = RaceUI<UIPopUpPanel>()) panel->m_specialTip.Show(text, duration, BgColor::White);
}

void UIPopUpPanel::AddTip_SwapItem()
{
    if (!RaceUI<UIPopUpPanel>()) return;
    const std::string key = RaceData().SwapTipSettingKey();
    const int shown = host::Settings::GetInt(key);
    if (shown > 2) return;
    host::Settings::SetInt(key, shown + 1);
    AddTip(GetText("T0100"), 3);
}

void UIPopUpPanel::OnInit()
{
    const auto child = [&](std::string_view name) -> host::Node& { return ChildOf(*gameObject, name); };
    host::Node& model = child("OprateTip");
    model.SetActive(false);
    for (int i = 0; i < UIConfig::Instance().PopUpOperateTipShowMaxNum; ++i) {
        m_slots.push_back(&child(Format("OprateTipPostion_{0}", i)).GetOrAdd<host::RectTransform>());
        m_tips.emplace_back().Init(model.Clone(gameObject.Get()));
    }
    m_importantTip.Init(child("ImportantTip"));
    m_specialTip.Init(child("SpecialTip"));
}

void UIPopUpPanel::OnUpdate(float deltaTime)
{
    for (UIOprateTip* tip : m_showing)
        tip->OnUpdate(deltaTime);
    if (std::erase_if(m_showing, [](UIOprateTip* tip) { return !tip->Active(); })) UpdatePosition();
    m_importantTip.OnUpdate(deltaTime);
    m_specialTip.OnUpdate(deltaTime);
}

void UIPopUpPanel::AddOperateTip(std::string_view text, float duration, BgColor bgColor)
{
    if (text.empty()) return;
    for (UIOprateTip* tip : m_showing)
        if (tip->Text() == text) return tip->Renew(duration);

    UIOprateTip* tip = GetOperateTip();
    if (!tip) return Q7Debug::LogError("AddOperateTip oprateTip is null");
    tip->Show(text, duration, bgColor);
    std::erase(m_showing, tip);
    m_showing.insert(m_showing.begin(), tip);
    UpdatePosition();
}

/// A free bubble, or else the oldest one.
UIOprateTip* UIPopUpPanel::GetOperateTip()
{
    for (UIOprateTip& tip : m_tips)
        if (!tip.Active()) return &tip;
    return m_showing.empty() ? nullptr : m_showing.back();
}

void UIPopUpPanel::UpdatePosition()
{
    for (size_t slot = 0; slot < m_showing.size(); ++slot)
        m_showing[slot]->SetPosition(m_slots[slot]->AnchoredPosition());
}

} // namespace zolt
