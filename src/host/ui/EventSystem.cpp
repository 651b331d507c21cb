#include "host/ui/EventSystem.h"

#include "host/system/Device.h"
#include "host/ui/Canvas.h"

#include <algorithm>
#include <memory>
#include <utility>

namespace zolt::host {

namespace {

std::vector<std::unique_ptr<PointerEvent>> s_pointers;
Ref<Node> s_selected;

PointerEvent& EventOf(const Pointer& pointer)
{
    for (const auto& event : s_pointers)
        if (event->id == pointer.id) return *event;
    PointerEvent& event = *s_pointers.emplace_back(std::make_unique<PointerEvent>());
    event.id = pointer.id;
    event.button = pointer.button;
    event.position = pointer.position;
    return event;
}

template<class Kind>
void SendTo(const Ref<Node>& node, PointerEvent& event)
{
    if (node) Send<Kind>(*node, event);
}

/// Sends an event to those nodes of the first list that aren't in the second.
template<class Kind>
void SendToNew(const std::vector<Ref<Node>>& nodes, const std::vector<Ref<Node>>& others, PointerEvent& event)
{
    for (const Ref<Node>& node : nodes)
        if (std::find(others.begin(), others.end(), node) == others.end()) SendTo<Kind>(node, event);
}

/// Updates the objects under a pointer: the given one and all its parents.
void Hover(PointerEvent& event, Node* under)
{
    const bool isSame = under ? event.Under() == under : event.entered.empty();
    if (isSame) return;
    const std::vector<Ref<Node>> before = std::exchange(event.entered, {});
    for (Node* node = under; node; node = node->Parent())
        event.entered.push_back(node);
    if (event.id == Input::kSecondaryMouse || event.id == Input::kMiddleMouse)
        return; // kMouse sends these events for all buttons
    const std::vector<Ref<Node>> now = event.entered;
    SendToNew<PointerExitHandler>(before, now, event);
    SendToNew<PointerEnterHandler>(now, before, event);
}

void Press(PointerEvent& event)
{
    Node* under = event.Under();
    event.isHeld = true;
    event.isDragging = false;
    event.usesDragThreshold = true;
    event.delta = {}; // a finger can come down anywhere
    event.pressPosition = event.position;
    event.pressed = FindHandler<PointerDownHandler>(under);
    event.clicked = FindHandler<PointerClickHandler>(under);
    event.dragged = FindHandler<DragHandler>(under);
    if (FindHandler<SelectHandler>(under) != EventSystem::Selected()) EventSystem::Select(nullptr);
    SendTo<PointerDownHandler>(event.pressed, event);
    SendTo<PotentialDragHandler>(event.dragged, event);
}

float DragThresholdInPixels()
{
    constexpr float kUsualDensity = 160;
    return EventSystem::dragThreshold * std::max(thisDevice.dotsPerInch / kUsualDensity, 1.0f);
}

void Drag(PointerEvent& event)
{
    if (!event.isHeld || !event.dragged || event.delta == Vector2()) return;
    if (!event.isDragging) {
        const float moved = Distance(event.position, event.pressPosition);
        if (event.usesDragThreshold && moved < DragThresholdInPixels()) return;
        event.isDragging = true;
        SendTo<BeginDragHandler>(event.dragged, event);
        // The dragged object takes over the press.
        if (event.clicked != event.dragged) event.clicked = nullptr;
        if (event.pressed != event.dragged)
            SendTo<PointerUpHandler>(std::exchange(event.pressed, nullptr), event);
    }
    SendTo<DragHandler>(event.dragged, event);
}

void Release(PointerEvent& event)
{
    event.isHeld = false;
    SendTo<PointerUpHandler>(event.pressed, event);
    Node* under = event.Under();
    if (event.clicked && event.clicked == FindHandler<PointerClickHandler>(under))
        SendTo<PointerClickHandler>(event.clicked, event);
    else if (event.isDragging)
        SendTo<DropHandler>(FindHandler<DropHandler>(under), event);
    if (event.isDragging) SendTo<EndDragHandler>(event.dragged, event);
    event.isDragging = false;
    event.pressed = event.clicked = event.dragged = nullptr;
}

/// Takes the pointer off all objects, and ends its press and its drag.
void Cancel(PointerEvent& event, bool cancelsPress, bool cancelsDrag)
{
    event.isCancelled = true;
    Hover(event, nullptr);
    event.clicked = nullptr;
    if (cancelsPress) SendTo<PointerUpHandler>(std::exchange(event.pressed, nullptr), event);
    if (cancelsDrag) {
        const Ref<Node> dragged = std::exchange(event.dragged, nullptr);
        if (std::exchange(event.isDragging, false)) SendTo<EndDragHandler>(dragged, event);
    }
    event.isCancelled = false;
}

void CancelHidden()
{
    const auto isHidden = [](const Ref<Node>& node) { return node && !node->IsActiveInHierarchy(); };
    for (size_t i = 0; i < s_pointers.size(); ++i) {
        PointerEvent& event = *s_pointers[i];
        const bool hidesPress = isHidden(event.pressed), hidesDrag = isHidden(event.dragged);
        if (hidesPress || hidesDrag) Cancel(event, hidesPress, hidesDrag);
    }
}

void Follow(const Pointer& pointer)
{
    CancelHidden(); // another pointer may have hidden something in this frame
    PointerEvent& event = EventOf(pointer);
    if (event.isHeld && pointer.isPressed) Release(event); // its release got lost
    event.delta = pointer.position - event.position;
    event.position = pointer.position;
    const Graphic* under = Canvas::FindGraphicAt(event.position);
    Hover(event, under ? &under->Owner() : nullptr);
    if (pointer.isPressed) Press(event);
    Drag(event);
    if (event.isHeld && !pointer.isHeld) Release(event);
    const bool isFinger = pointer.id >= 0;
    if (isFinger && !pointer.isHeld) Hover(event, nullptr);
}

/// Handles the movement of a pointer since it was last pressed or released.
void FollowToEnd(Pointer pointer)
{
    if (!pointer.isHeld && pointer.id != Input::kMouse) return;
    pointer.isPressed = false;
    Follow(pointer);
    if (pointer.id != Input::kMouse || Input::scroll == Vector2()) return;
    PointerEvent& event = EventOf(pointer);
    event.scroll = Input::scroll;
    SendTo<ScrollHandler>(FindHandler<ScrollHandler>(event.Under()), event);
    event.scroll = {};
}

/// Ends the presses and drags of pointers that are gone: lifted fingers, and all pointers when the
/// application loses the focus.
void EndLost()
{
    for (size_t i = 0; i < s_pointers.size(); ++i)
        if (!Input::FindPointer(s_pointers[i]->id)) Cancel(*s_pointers[i], true, true);
    std::erase_if(s_pointers, [](const auto& event) { return !Input::FindPointer(event->id); });
}

void SendKeys()
{
    if (!s_selected) return;
    PointerEvent event;
    SendTo<UpdateSelectedHandler>(s_selected, event);
    const auto isMeant = [](Key key) {
        return Input::IsPressed(key) && s_selected && Canvas::CanBeTouched(*s_selected);
    };
    constexpr std::pair<Key, Direction> kDirections[] = {{Key::Left, Direction::Left},
                                                         {Key::Up, Direction::Up},
                                                         {Key::Right, Direction::Right},
                                                         {Key::Down, Direction::Down}};
    for (const auto& [key, direction] : kDirections) {
        if (!isMeant(key)) continue;
        event.direction = direction;
        SendTo<MoveHandler>(s_selected, event);
    }
    if (isMeant(Key::Return) || isMeant(Key::KeypadEnter)) SendTo<SubmitHandler>(s_selected, event);
    if (Input::IsPressed(Key::Escape) && s_selected && Send<CancelHandler>(*s_selected, event))
        Input::Take(Key::Escape);
}

} // namespace

Node* EventSystem::Selected() { return s_selected.Get(); }

void EventSystem::Select(Node* node)
{
    if (s_selected == node) return;
    PointerEvent event;
    const Ref<Node> before = std::exchange(s_selected, node);
    SendTo<DeselectHandler>(before, event);
    if (s_selected == node) SendTo<SelectHandler>(s_selected, event);
}

void EventSystem::MovePresses(const Node& from, Node& to)
{
    const Rect& area = to.GetRect()->ScreenBounds();
    for (size_t i = 0; i < s_pointers.size(); ++i) {
        PointerEvent& event = *s_pointers[i];
        const bool isNear = Distance(event.position, event.pressPosition) < area.width;
        if (event.pressed != &from || !isNear || !area.Contains(event.pressPosition)) continue;
        Cancel(event, true, true);
        Hover(event, &to);
        const Vector2 held = std::exchange(event.position, event.pressPosition);
        Press(event);
        event.delta = held - event.position;
        event.position = held;
        Drag(event);
    }
}

void EventSystem::CancelPresses(const Node& holder)
{
    for (size_t i = 0; i < s_pointers.size(); ++i)
        if (PointerEvent& event = *s_pointers[i]; event.pressed && event.pressed->IsChildOf(holder))
            Cancel(event, true, true);
}

void EventSystem::Update()
{
    for (size_t i = 0; i < Input::PointerChanges().size(); ++i)
        Follow(Pointer(Input::PointerChanges()[i]));
    for (size_t i = 0; i < Input::Pointers().size(); ++i)
        FollowToEnd(Input::Pointers()[i]);
    EndLost();
    SendKeys();
}

void EventSystem::Reset()
{
    // A handler may call this while it receives one of these events, so the events themselves stay.
    for (const auto& event : s_pointers) {
        event->entered.clear();
        event->pressed = event->clicked = event->dragged = nullptr;
        event->isHeld = event->isDragging = false;
    }
    s_selected = nullptr;
}

} // namespace zolt::host
