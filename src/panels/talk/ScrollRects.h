#pragma once

#include "host/controls/RecycledList.h"
#include "host/tween/Tween.h"

#include <optional>

namespace zolt {

/// A scroll view that runs on after every drag, whatever stopped it before.
class UIRaceChatScrollRect : public host::ScrollView
{
public:
    void OnBeginDrag(host::PointerEvent& event) override;
};

/// A history that shows its newest line, unless the player is reading older ones.
class DynamicLoopVerticalScrollRect : public host::RecycledList
{
public:
    /// The lines that there are; the list takes them in when it may move.
    int RealTotalCount = 0;
    float ItemUpAnimationDuration = 0.2f;
    /// Hears how many lines have come while the player reads, and 0 when the list is back at its end.
    Handler<int> OnNewMessageTip;

    bool IsStopAddState = false; // since a drag began
    bool IsEndDrag = false;
    bool IsDragUp = false;   // the finger has gone for older lines
    bool IsDragDown = false; // and back again

    int LastRefreshTotalCount() const { return Count(); }
    bool IsInBottom() const { return FirstVisible() + VisibleCount() >= Count(); }
    void ScrollToBottom(bool isNeedAnimation);

    void OnFrame() override;
    void OnBeginDrag(host::PointerEvent& event) override;
    void OnDrag(host::PointerEvent& event) override;
    void OnEndDrag(host::PointerEvent& event) override;

private:
    /// How things stood when the player went for older lines.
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
