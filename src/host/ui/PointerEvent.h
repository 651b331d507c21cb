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

/// What a finger or a mouse button does to the objects of the UI, or the selection to one of them.
struct PointerEvent
{
    int id = Input::kMouse;
    PointerButton button = PointerButton::Primary;
    Vector2 position;      // on the screen
    Vector2 delta;         // since the frame before
    Vector2 pressPosition; // where it went down
    Vector2 scroll;
    Direction direction = Direction::None; // for OnMove

    std::vector<Ref<Node>> entered; // the objects under it, the topmost first, each followed by its parent
    Ref<Node> pressed;              // who takes the press
    Ref<Node> clicked;              // who takes the click, if it is released there too
    Ref<Node> dragged;              // who takes the drag

    bool isHeld = false;
    bool isDragging = false;
    bool isCancelled = false;      // in an OnPointerUp or OnEndDrag from which nothing is to follow
    bool usesDragThreshold = true; // a handler of OnPotentialDrag may ask for a drag from the first pixel

    Node* Under() const { return entered.empty() ? nullptr : entered.front().Get(); }
};

/// Every kind of event. A component takes those whose handlers it derives from:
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
/// Takes every kind of event, so that none reaches the objects above; derived classes use what they need.
class EventReceiver : public Component ZOLT_POINTER_EVENTS(ZOLT_BASE)
{
public:
    ZOLT_POINTER_EVENTS(ZOLT_EMPTY_HANDLER)
};
#undef ZOLT_BASE
#undef ZOLT_EMPTY_HANDLER

/// Hands an event to the enabled components of a node that take its kind. A hidden node only hears that
/// something is cancelled. False when nobody has taken it.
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

/// The nearest node, from one upwards, that takes a kind of event.
template<class Kind>
Node* FindHandler(Node* node)
{
    for (; node; node = node->Parent())
        for (const auto& component : node->Components())
            if (dynamic_cast<Kind*>(component.get()) && component->IsActiveAndEnabled()) return node;
    return nullptr;
}

} // namespace zolt::host
