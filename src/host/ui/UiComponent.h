#pragma once

#include "host/Component.h"
#include "host/ui/RectTransform.h"

namespace zolt::host {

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
