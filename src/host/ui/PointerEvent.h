#pragma once

#include "base/Log.h"
#include "host/scene/Node.h"
#include "host/system/Input.h"

#include <vector>

namespace zolt::host {

enum class Direction
{
    None,
    Left,
    Up,
    Right,
    Down
};

/// An event of a finger or a mouse button, or of a key for the selected object.
struct PointerEvent
{
    int id = Input::kMouse;
    PointerButton button = PointerButton::Primary;
    Vector2 position;      // on the screen
    Vector2 delta;         // since the last frame, press or release
    Vector2 pressPosition; // where the press began
    Vector2 scroll;
    Direction direction = Direction::None; // for OnMove

    std::vector<Ref<Node>> entered; // the objects under the pointer: the topmost one, its parent and so on
    Ref<Node> pressed;              // receives the press
    Ref<Node> clicked;              // receives the click, if the pointer is released there too
    Ref<Node> dragged;              // receives the drag

    bool isHeld = false;
    bool isDragging = false;
    bool isCancelled = false;      // interrupted: OnPointerUp or OnEndDrag must have no effect
    bool usesDragThreshold = true; // a handler of the press may clear it, to drag from the first pixel

    Node* Under() const { return entered.empty() ? nullptr : entered.front().Get(); }
};

/// All kinds of events. A component receives those whose handlers it derives from:
/// class Knob : public UiComponent, public DragHandler { void OnDrag(PointerEvent& event) override; }
#define ZOLT_POINTER_EVENTS(EVENT)                                                                           \
    EVENT(PointerEnter)                                                                                      \
    EVENT(PointerExit)                                                                                       \
    EVENT(PointerDown)                                                                                       \
    EVENT(PointerUp)                                                                                         \
    EVENT(PointerClick)                                                                                      \
    EVENT(PotentialDrag)                                                                                     \
    EVENT(BeginDrag)                                                                                         \
    EVENT(Drag)                                                                                              \
    EVENT(EndDrag)                                                                                           \
    EVENT(Drop)                                                                                              \
    EVENT(Scroll)                                                                                            \
    EVENT(Select)                                                                                            \
    EVENT(Deselect)                                                                                          \
    EVENT(UpdateSelected) /* in every frame, for the selected object */                                      \
    EVENT(Move)           /* a direction key */                                                              \
    EVENT(Submit)                                                                                            \
    EVENT(Cancel)

#define ZOLT_HANDLER(Name)                                                                                   \
    struct Name##Handler                                                                                     \
    {                                                                                                        \
        virtual void On##Name(PointerEvent& event) = 0;                                                      \
        void Take(PointerEvent& event) { On##Name(event); }                                                  \
                                                                                                             \
    protected:                                                                                               \
        ~Name##Handler() = default;                                                                          \
    };
ZOLT_POINTER_EVENTS(ZOLT_HANDLER)
#undef ZOLT_HANDLER

#define ZOLT_BASE(Name) , public Name##Handler
#define ZOLT_EMPTY_HANDLER(Name)                                                                             \
    void On##Name(PointerEvent&) override {}
/// Receives all kinds of events, so that none reaches the objects above. Derived classes override what they
/// need.
class EventReceiver : public Component ZOLT_POINTER_EVENTS(ZOLT_BASE)
{
public:
    ZOLT_POINTER_EVENTS(ZOLT_EMPTY_HANDLER)
};
#undef ZOLT_BASE
#undef ZOLT_EMPTY_HANDLER

/// Calls the enabled components of a node that handle this kind of event. A hidden node receives only
/// cancelled events. Returns false when no component was called.
template<class Kind>
bool Send(Node& node, PointerEvent& event)
{
    bool isTaken = false;
    for (size_t i = 0; i < node.Components().size(); ++i) {
        Component* component = node.Components()[i].get();
        auto* handler = dynamic_cast<Kind*>(component);
        if (!handler || !(event.isCancelled ? component->IsEnabled() : component->IsActiveAndEnabled()))
            continue;
        isTaken = true;
        guarded(component->Type().Name().c_str(), [&] { handler->Take(event); });
    }
    return isTaken;
}

/// The nearest node that handles this kind of event: the given one or one of its parents.
template<class Kind>
Node* FindHandler(Node* node)
{
    for (; node; node = node->Parent())
        for (const auto& component : node->Components())
            if (dynamic_cast<Kind*>(component.get()) && component->IsActiveAndEnabled()) return node;
    return nullptr;
}

} // namespace zolt::host
