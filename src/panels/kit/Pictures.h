#pragma once

#include "host/ui/Image.h"
#include "ui/windows/UIView.h"

namespace zolt {

class GeUnit;

/// A button that can't be used is grey and takes no touches.
void SetUsable(host::Image& button, bool isUsable);

/// The unit's face; the picture stays as it is for a unit that has none.
void ShowPortrait(host::Image& picture, const GeUnit& unit);

/// The icon of an item, or nothing where the id names none. Says whether the item is a scroll.
bool ShowItemIcon(host::Image& icon, int itemId);

/// A place in a bag: see UI/UIRace/ItemSlot.
struct ItemSlotView : UIView
{
    Ref<host::Image> icon = Child("icon");
    Ref<host::Node> scrollMark = Child("juanZhou");

    void Show(int itemId) const { scrollMark->SetActive(ShowItemIcon(*icon, itemId)); }
};

} // namespace zolt
