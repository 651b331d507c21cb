#pragma once

#include "host/scene/Component.h"
#include "host/ui/RectTransform.h"

#include <type_traits>
#include <utility>

namespace zolt::host {

/// Stores a new value; false when it is the one that was there: if (Change(m_color, color))
/// VerticesChanged();
template<class T>
bool Change(T& value, std::type_identity_t<T> newValue)
{
    if (value == newValue) return false;
    value = std::move(newValue);
    return true;
}

/// Base of the components that stand on a rectangle.
class UiComponent : public Component
{
public:
    /// A node without a rectangle gets one when it is first asked for it.
    RectTransform& GetRect() const;

    /// The rectangle has another size or pivot. Only enabled components on active nodes are told.
    virtual void OnRectChanged() {}
};

} // namespace zolt::host
