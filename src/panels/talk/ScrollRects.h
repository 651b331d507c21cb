#pragma once

#include "host/controls/RecycledList.h"
#include "host/tween/Tween.h"

#include <optional>

namespace zolt {

/// A scroll view that keeps scrolling after every drag, even if its inertia was switched off before.
class UIRaceChatScrollRect : public host::ScrollView
{
public:
    void OnBeginDrag(host::PointerEvent& event) override;
};

/// A history that shows its newest line, unless the player is reading older ones.
class DynamicLoopVerticalScrollRect : public host::RecycledList
{
public:
    /// The number of lines. The list shows new ones as soon as it may scroll.
    int RealTotalCount = 0;
    float ItemUpAnimationDuration = 0.2f;
    /// Called with the number of new lines while the player reads older ones, and with 0 when the list is
    /// back at its end.
    Handler<int> OnNewMessageTip;

    bool IsStopAddState = false; // true from the beginning of a drag
    bool IsEndDrag = false;
    bool IsDragUp = false;   // the finger has scrolled to older lines
    bool IsDragDown = false; // and then back

    int LastRefreshTotalCount() const { return Count(); }
    bool IsInBottom() const { return FirstVisible() + VisibleCount() >= Count(); }
    void ScrollToBottom(bool isNeedAnimation);

    void OnFrame() override;
    void OnDisable() override;
    void OnBeginDrag(host::PointerEvent& event) override;
    void OnDrag(host::PointerEvent& event) override;
    void OnEndDrag(host::PointerEvent& event) override;

private:
    /// The state when the player scrolled to older lines.
    struct Reading
    {
        int RecordTotalCount = 0;
        float position = 0;
    };

    bool HasNewLines() const { return Count() != RealTotalCount; }
    void LetRead();

    std::optional<Reading> m_reading;
    int m_newMessageCount = 0;
    float m_recordBeginDragPositionY = 0;
    host::TweenSlot m_scrolling;
};

} // namespace zolt
