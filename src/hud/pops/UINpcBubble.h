#pragma once

#include "base/containers/OrderedMap.h"
#include "host/text/Text.h"
#include "host/tween/Tween.h"
#include "host/ui/Canvas.h"
#include "ui/windows/UIBase.h"

namespace zolt {

class GeUnit;
class ScreenView;

/// A speech bubble that fits its text, stays for some time and fades.
class BubbleItem : public host::UiComponent
{
public:
    static constexpr float kMaxFilterWidth = 150; // a longer text wraps

    /// The duration is in seconds.
    void Show(std::string_view text, float duration, Handler<> onFaded);
    void Hide();

private:
    host::TweenSlot m_fadeTween;
};

/// The speech bubbles over units, at most one over each.
class UINpcBubble : public UIBase
{
public:
    static constexpr size_t kMaxBubbles = 15;

    void OnInit() override;
    void OnInitAfter() override;
    void OnFinialize() override;

    /// Shows a bubble for so many seconds. If `resId` isn't 0, the client text with this id replaces `text`.
    void ShowBubble(int npc, float duration, std::string_view text, uint32_t resId);
    void HideBubble(int npc);

private:
    BubbleItem& BubbleOf(int npc);
    void UpdateBubblePos(float);

    Ref<host::Node> m_bubbleTemplate;
    OrderedMap<int, Ref<BubbleItem>> m_bubbleDic;
    std::vector<Ref<BubbleItem>> m_bubbleCache;
};

} // namespace zolt
