#include "ui/touch/UITouchTipsPanel.h"

#include "base/text/Texts.h"
#include "tables/texts/TableTexts.h"
#include "ui/windows/UIManager.h"

#include <algorithm>

namespace zolt {

namespace {

constexpr float kGapToTrigger = 50; // pixels
constexpr float kNarrow = 400;
constexpr float kWide = 680;
constexpr float kTallestNarrowShare = 0.6f; // of the screen's height
constexpr Vector3 kFaraway{10000, 10000, 10000};

// The half of the screen that the trigger is in
enum class UITouchTipsPanelH
{
    Left,
    Right
};
enum class UITouchTipsPanelV
{
    Top,
    Botton
};

Vector2 Screen()
{
    const UIManager& ui = UIManager::Instance();
    return {static_cast<float>(ui.ScreenWidth()), static_cast<float>(ui.ScreenHeight())};
}

} // namespace

TipPlace PlaceTip(Vector2 trigger, float bubbleHeight, Vector2 screen)
{
    using enum UITouchTipsPanelH;
    using enum UITouchTipsPanelV;
    const auto h = trigger.x > screen.x / 2 ? Right : Left;
    const auto v = trigger.y > screen.y / 2 ? Top : Botton;
    const float x = trigger.x + (h == Right ? -kGapToTrigger : kGapToTrigger);
    const float y = v == Top ? (bubbleHeight >= screen.y ? screen.y : std::max(trigger.y, bubbleHeight))
                             : std::min(trigger.y, screen.y - bubbleHeight);
    return {{x, y}, {h == Right ? 1.0f : 0.0f, v == Top ? 1.0f : 0.0f}};
}

void UITouchTipsPanel::OnInit()
{
    Bind(m_view);
    m_view.tip->OnOnPopulateMeshActionCallback = bind<&UITouchTipsPanel::AskForPlace>(this);
    m_view.time->OnOnPopulateMeshActionCallback = bind<&UITouchTipsPanel::AskForPlace>(this);
}

void UITouchTipsPanel::Show(std::string_view tipString, Vector3 triggerWorldPosition,
                            int vantorObjectInstanceID)
{
    m_triggerPosition = triggerWorldPosition;
    m_ownerId = vantorObjectInstanceID;
    Show();
    UpdateTipString(tipString);
    if (LayOutBubble() > Screen().y * kTallestNarrowShare) m_view.tipLayout->SetPreferredSize({kWide, -1});
    AskForPlace(); // because the same text at another button makes no new mesh
}

void UITouchTipsPanel::UpdateTipString(std::string_view tipString)
{
    const bool breaksAtBlanks =
        GetLanguage() == SGL_ENGLISH || GetLanguage() == SGL_VIETNAM; // others also wrap inside words
    m_view.tip->SetText(breaksAtBlanks ? std::string(tipString) : NonBreakingSpaceReplace(tipString));
}

/// Updates the bubble's layout, and returns its height in pixels.
float UITouchTipsPanel::LayOutBubble()
{
    host::RebuildLayout(*m_rect);
    return m_rect->Size().y * gameObject->WorldScale().y;
}

void UITouchTipsPanel::OnUpdate(float)
{
    if (!std::exchange(m_needsPlace, false)) return;
    const TipPlace place = PlaceTip({m_triggerPosition.x, m_triggerPosition.y}, LayOutBubble(), Screen());
    m_rect->SetPivot(place.pivot);
    gameObject->SetPosition({place.point.x, place.point.y, 0});
}

void UITouchTipsPanel::OnHide()
{
    SetTextTimeActive(false);
    gameObject->SetPosition(kFaraway);
    m_needsPlace = false;
    m_view.tipLayout->SetPreferredSize({kNarrow, -1});
}

void UITouchTipsPanel::OnFocus(bool isFocus)
{
    if (!isFocus) Hide();
}

} // namespace zolt
