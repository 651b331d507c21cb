#include "panels/modes/UITaoLinHelp.h"

#include "core/resources/GameResource.h"
#include "panels/score/PageOrder.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/RectTransformEx.h"
#include "ui/touch/EventTriggerListener.h"

#include <algorithm>

namespace zolt {

namespace {

constexpr std::string_view kTitles[] = {"LCE27", "LCE28", "LCE29", "LCE30"};
constexpr float kSwipePixels = 50;

} // namespace

void UITaoLinHelp::OnInit(host::Node& node)
{
    m_view = BindView<View>(node);
    OnClick(*m_view.left, {this, [this] { ShowImage(m_idx - 1); }});
    OnClick(*m_view.right, {this, [this] { ShowImage(m_idx + 1); }});
    OnClick(*m_view.close, bind<&UITaoLinHelp::Hide>(this));
    OnClick(node, bind<&UITaoLinHelp::Hide>(this));
    auto& swipes = EventTriggerListener::Get(*m_view.bg);
    swipes.onBeginDrag = {this, [this](host::PointerEvent& event) { m_startX = event.position.x; }};
    swipes.onEndDrag = {this, [this](host::PointerEvent& event) { OnDragEnd(event.position.x); }};
    Hide();
}

void UITaoLinHelp::Show()
{
    if (!m_sprites.front()) LoadRes();
    PutInPlaceOfScoreboard(*m_view.root);
    RectTransformEx::Show(m_view.root->GetRect());
    ShowImage(0);
}

void UITaoLinHelp::Hide() const { RectTransformEx::Hide(m_view.root->GetRect()); }

void UITaoLinHelp::LoadRes()
{
    for (int n = 1; n <= kPages; ++n)
        m_sprites[n - 1] = GameResource::LoadSprite(Format("Back_tishi-{0}", n), Format("tishi-{0}", n));
}

void UITaoLinHelp::ShowImage(int page)
{
    m_idx = std::clamp(page, 0, kPages - 1);
    m_view.left->SetActive(m_idx > 0);
    m_view.right->SetActive(m_idx < kPages - 1);
    m_view.title->SetText(GetText(kTitles[m_idx]));
    m_view.picture->SetSprite(m_sprites[m_idx]);
}

void UITaoLinHelp::OnDragEnd(float x)
{
    const float swipe = x - std::exchange(m_startX, 0);
    if (std::abs(swipe) >= kSwipePixels) ShowImage(swipe > 0 ? m_idx - 1 : m_idx + 1);
}

} // namespace zolt
