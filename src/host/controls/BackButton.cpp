#include "host/controls/BackButton.h"

#include "host/system/Device.h"
#include "host/ui/Canvas.h"
#include "host/ui/PointerEvent.h"

namespace zolt::host {

namespace {

bool CoversScreen(const Rect& bounds)
{
    const auto isWhole = [](float size, int screen) { return size > static_cast<float>(screen - 1); };
    return isWhole(bounds.width, thisDevice.screenWidth) && isWhole(bounds.height, thisDevice.screenHeight);
}

} // namespace

bool BackButton::TapTopmost()
{
    const auto isMarked = [](const Graphic& graphic) { return graphic.Owner().Get<BackButton>() != nullptr; };
    const Graphic* top = Canvas::FindTouchable([&](const Graphic& graphic, const Rect& bounds) {
        return isMarked(graphic) || CoversScreen(bounds);
    });
    PointerEvent tap;
    return top && isMarked(*top) && Send<PointerClickHandler>(top->Owner(), tap);
}

} // namespace zolt::host
