#include "host/ui/UiComponent.h"

namespace zolt::host {

RectTransform& UiComponent::GetRect() const
{
    RectTransform* rect = Owner().GetRect();
    return rect ? *rect : Owner().Add<RectTransform>();
}

} // namespace zolt::host
