#include "panels/modes/UITaoLinHelp.h"

#include "core/resources/GameResource.h"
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
    using Listener = EventTriggerListener;
    m_view = BindView<View>(node);
    Listener::Get(*m_view.mLeftBtn).onClick = [this](host::Node&) { ShowImage(mIdx - 1); };
    Listener::Get(*m_view.mRightBtn).onClick = [this](host::Node&) { ShowImage(mIdx + 1); };
    Listener::Get(*m_view.mBg).onBeginDrag = [this](Listener::Event& event) { mStratX = event.position.x; };
    Listener::Get(*m_view.mBg).onEndDrag = [this](Listener::Event& event) { OnDragEnd(event.position.x); };
    Listener::Get(node).onClick = Listener::Get(*m_view.close).onClick = [this](host::Node&) { Hide(); };
    Hide();
}

void UITaoLinHelp::Show()
{
    if (!mSprites.front()) LoadRes();
    RectTransformEx::Show(m_view.root->GetRect());
    ShowImage(0);
}

void UITaoLinHelp::Hide() const { RectTransformEx::Hide(m_view.root->GetRect()); }

void UITaoLinHelp::LoadRes()
{
    for (int n = 1; n <= kPages; ++n)
        mSprites[n - 1] = GameResource::LoadSprite(Format("Back_tishi-{0}", n), Format("tishi-{0}", n));
}

void UITaoLinHelp::ShowImage(int page)
{
    mIdx = std::clamp(page, 0, kPages - 1);
    m_view.mLeftBtn->SetActive(mIdx > 0);
    m_view.mRightBtn->SetActive(mIdx < kPages - 1);
    m_view.mTitle->SetText(GetText(kTitles[mIdx]));
    m_view.mImageChange->SetSprite(mSprites[mIdx]);
}

void UITaoLinHelp::OnDragEnd(float x)
{
    const float swipe = x - std::exchange(mStratX, 0);
    if (std::abs(swipe) >= kSwipePixels) ShowImage(swipe > 0 ? mIdx - 1 : mIdx + 1);
}

} // namespace zolt
