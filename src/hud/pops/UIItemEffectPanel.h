#pragma once

#include "host/tween/Tween.h"
#include "host/ui/Canvas.h"
#include "host/ui/Image.h"
#include "ui/windows/UIBase.h"

namespace zolt {

class GeUnit;

/// The icons of the items that the player has just got, for a moment over the hero.
class UIItemEffectPanel : public UIBase
{
public:
    static constexpr size_t kMaxNum = 6;

    void OnInit() override;
    void OnInitAfter() override { Show(); }
    void OnUpdate(float) override;

    /// Before the slot takes the item. Nothing for one that costs the same as what the slot holds.
    void AddItem(int iSeat, uint32_t itemTypeID, int iPos);
    void InitPosition();
    /// On the screen.
    static Vector3 GetPanelPosition(const GeUnit& geUnit);

private:
    struct UIItemEffect : UIView
    {
        Ref<host::Image> icon = ChildWithAdded("Icon");
        Ref<host::CanvasGroup> canvasGroup = ChildWithAdded({});
    };

    void OnPopEnded(size_t index);

    std::array<UIItemEffect, kMaxNum> m_pops;
    std::array<host::TweenSlot, kMaxNum> m_fades;
    size_t m_started = 0; // since none was playing
    int m_itemPlayCount = 0;
};

} // namespace zolt
