#pragma once

#include "host/scene/Component.h"
#include "host/ui/RectTransform.h"

#include <type_traits>
#include <utility>

namespace zolt::host {

/// Stores a new value. Returns false when it is equal to the old one: if (Change(m_color, color))
/// VerticesChanged();
template<class T>
bool Change(T& value, std::type_identity_t<T> newValue)
{
    if (value == newValue) return false;
    value = std::move(newValue);
    return true;
}

/// Base of the components that need a rectangle.
class UiComponent : public Component
{
public:
    /// Adds a rectangle to a node that has none.
    RectTransform& GetRect() const;

    /// Called when the rectangle's size or pivot has changed, if the component is enabled and its node
    /// active.
    virtual void OnRectChanged() {}
};

} // namespace zolt::host
