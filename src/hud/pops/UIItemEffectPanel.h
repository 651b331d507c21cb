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
    static constexpr size_t m_iMaxNum = 6;

    void OnInit() override;
    void OnInitAfter() override { Show(); }
    void OnUpdate(float) override;

    /// Before the slot takes the item. Nothing for one that costs the same as what the slot holds.
    void AddItem(int iSeat, uint32_t itemTypeID, int iPos);
    void InitPosition();
    /// On the screen.
    static Vector3 GetPanelPostion(const GeUnit& geUnit);

private:
    struct UIItemEffect : UIView
    {
        Ref<host::Image> m_kIcon = ChildWithAdded("Icon");
        Ref<host::CanvasGroup> m_kCanvasGroup = ChildWithAdded({});
    };

    void OnPopEnded(size_t index);

    std::array<UIItemEffect, m_iMaxNum> m_pops;
    std::array<host::TweenSlot, m_iMaxNum> m_fades;
    size_t m_started = 0; // since none was playing
    int m_iItemPlayCount = 0;
};

} // namespace zolt
