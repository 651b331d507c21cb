#pragma once

#include "host/ui/Image.h"
#include "ui/windows/UIView.h"

namespace zolt {

class GeUnit;

/// Shows the unit's portrait. Does nothing if it has none.
void ShowPortrait(host::Image& picture, const GeUnit& unit);

/// Shows the icon of an item, or nothing for an unknown id. Returns whether the item is a scroll.
bool ShowItemIcon(host::Image& icon, int itemId);

/// A place in a bag: see UI/UIRace/ItemSlot.
struct ItemSlotView : UIView
{
    Ref<host::Image> icon = Child("icon");
    Ref<host::Node> scrollMark = Child("juanZhou");

    void Show(int itemId) const { scrollMark->SetActive(ShowItemIcon(*icon, itemId)); }
};

} // namespace zolt
