#pragma once

#include "base/Singleton.h"
#include "host/scene/Component.h"

namespace zolt {

/// The edges of the screen that the UI keeps free, because wide screens have round corners and notches.
class NotchinScreenInfo : public Singleton<NotchinScreenInfo>
{
public:
    static constexpr float NORMAL_SCREEN_RATIO = 1.8f;
    static constexpr float WIDTH_BORDER_PERCENT = 0.03f;

    NotchinScreenInfo() { Init(); }
    /// Call this again when the screen has changed.
    void Init() { Set(NORMAL_SCREEN_RATIO, WIDTH_BORDER_PERCENT); }
    /// A screen is wide from this ratio of width to height on; then a share of its width is kept free at each
    /// side. For other screens these borders stay as they are.
    void Set(float normalScreenRatio, float widthBorderPercent);

    bool bIsWideScreen = false;
    int iWidthBorderInPx = 0;
    int iHeightBorderInPx = 0; // at the bottom
};

/// Keeps the rectangle of a UI node away from the screen's edges, or stretches it over them.
class NotchinScreenAdapter : public host::Component
{
public:
    static void Describe(host::ComponentType& type);
    void OnCreate() override { Refresh(); }
    /// Moves the rectangle's edges, from where they are now.
    void Refresh();

    bool adaptBottomBorder = false;
    bool adaptWidthBorder = false;
    bool forceFullScreenWidth = false;
    bool forceFullScreenHeight = false;
};

} // namespace zolt
