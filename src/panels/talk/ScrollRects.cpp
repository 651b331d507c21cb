#include "panels/talk/ScrollRects.h"

#include "core/log/Q7Debug.h"
#include "ui/helpers/UITween.h"
#include "ui/touch/PrimaryButton.h"

namespace zolt {

namespace {

constexpr float kOlderPixels = 20, kNewerPixels = 30;

} // namespace

void UIRaceChatScrollRect::OnBeginDrag(host::PointerEvent& event)
{
    inertia = true;
    ScrollView::OnBeginDrag(event);
}

void DynamicLoopVerticalScrollRect::ScrollToBottom(bool isNeedAnimation)
{
    m_reading.reset();
    IsStopAddState = IsEndDrag = IsDragUp = IsDragDown = false;
    OnNewMessageTip(m_newMessageCount = 0);
    SetCount(RealTotalCount);

    movement = isNeedAnimation ? Movement::Elastic : Movement::Clamped;
    if (isNeedAnimation) {
        m_scrolling = UITween::Play(host::CountTo(RowPosition(), 1, ItemUpAnimationDuration,
                                                  bind<&RecycledList::SetRowPosition>(this)));
        return;
    }
    m_scrolling.Kill();
    velocity = {};
    ShowEnd();
}

void DynamicLoopVerticalScrollRect::OnFrame()
{
    if (!rowTemplate) return Q7Debug::LogError(Format("the list {0} has no rowTemplate", Owner().Name()));

    const bool allFit = FirstVisible() <= 0 && VisibleCount() == Count();
    const bool isHeld = IsStopAddState && !IsEndDrag;
    if (!allFit && IsStopAddState && IsDragUp) return LetRead();
    if (isHeld || !HasNewLines()) return;
    if (allFit || !IsStopAddState || IsInBottom()) ScrollToBottom(!allFit);
}

void DynamicLoopVerticalScrollRect::LetRead()
{
    if (!m_reading) m_reading = Reading{RealTotalCount, RowPosition()};
    const Reading reading = *m_reading;

    const int arrived = RealTotalCount - reading.RecordTotalCount;
    if (arrived != m_newMessageCount || RowPosition() >= 1) OnNewMessageTip(m_newMessageCount = arrived);
    if (IsDragDown && HasNewLines() && RowPosition() > reading.position) SetCount(RealTotalCount);
    if (IsEndDrag && RowPosition() >= 1) ScrollToBottom(true);
}

void DynamicLoopVerticalScrollRect::OnDisable()
{
    IsEndDrag = true; // a disabled component doesn't get the end of the drag
    RecycledList::OnDisable();
}

void DynamicLoopVerticalScrollRect::OnBeginDrag(host::PointerEvent& event)
{
    if (!IsPrimary(event) || !IsActiveAndEnabled()) return;
    m_scrolling.Kill();
    RecycledList::OnBeginDrag(event);
    m_recordBeginDragPositionY = event.position.y;
    movement = Movement::Elastic;
    IsEndDrag = false;
    IsStopAddState = true;
}

void DynamicLoopVerticalScrollRect::OnDrag(host::PointerEvent& event)
{
    if (!IsPrimary(event) || !IsActiveAndEnabled()) return;
    RecycledList::OnDrag(event);
    const float rise = event.position.y - m_recordBeginDragPositionY;
    if (IsDragUp)
        IsDragDown = rise > kNewerPixels;
    else
        IsDragUp = -rise > kOlderPixels;
}

void DynamicLoopVerticalScrollRect::OnEndDrag(host::PointerEvent& event)
{
    if (!IsPrimary(event)) return;
    RecycledList::OnEndDrag(event);
    IsEndDrag = true;
}

} // namespace zolt
