#include "core/settings/NotchinScreenInfo.h"

#include "base/math/Numbers.h"
#include "host/system/Device.h"
#include "host/ui/RectTransform.h"

namespace zolt {

void NotchinScreenInfo::Set(float normalScreenRatio, float widthBorderPercent)
{
    const int width = host::thisDevice.screenWidth;
    const int height = host::thisDevice.screenHeight;
    bIsWideScreen = normalScreenRatio <= static_cast<float>(width) / static_cast<float>(height);
    if (bIsWideScreen) {
        iWidthBorderInPx = toInt(static_cast<float>(width) * widthBorderPercent);
        iHeightBorderInPx = 0;
    }
    const bool hasHomeBar = width == 2436 && height == 1125;
    if (hasHomeBar) iHeightBorderInPx = 63;
}

void NotchinScreenAdapter::Describe(host::ComponentType& type)
{
    type.Add<&NotchinScreenAdapter::adaptBottomBorder>("adaptBottomBorder")
        .Add<&NotchinScreenAdapter::adaptWidthBorder>("adaptWidthBorder")
        .Add<&NotchinScreenAdapter::forceFullScreenWidth>("forceFullScreenWidth")
        .Add<&NotchinScreenAdapter::forceFullScreenHeight>("forceFullScreenHeight");
}

void NotchinScreenAdapter::Refresh()
{
    const NotchinScreenInfo& screen = NotchinScreenInfo::Instance();
    const auto inwards = [](bool adapts, bool stretches, int border) {
        return static_cast<float>(stretches ? -border : adapts ? border : 0);
    };
    const float side = inwards(adaptWidthBorder, forceFullScreenWidth, screen.iWidthBorderInPx);
    const float bottom = inwards(adaptBottomBorder, forceFullScreenHeight, screen.iHeightBorderInPx);

    auto& rectangle = need(Owner().Get<host::RectTransform>(), "the rectangle of a screen adapter");
    rectangle.SetOffsetMin(rectangle.OffsetMin() + Vector2{side, bottom});
    rectangle.SetOffsetMax(rectangle.OffsetMax() - Vector2{side, 0});
}

} // namespace zolt
