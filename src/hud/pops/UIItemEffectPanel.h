#pragma once

#include "host/tween/Tween.h"
#include "host/ui/Canvas.h"
#include "host/ui/Image.h"
#include "ui/windows/UIBase.h"

namespace zolt {

class GeUnit;

/// Shows the icons of new items over the hero for a moment.
class UIItemEffectPanel : public UIBase
{
public:
    static constexpr size_t kMaxNum = 6;

    void OnInit() override;
    void OnInitAfter() override { Show(); }
    void OnUpdate(float) override;
    void OnBeginReLink() override { m_isReLinking = true; }
    void OnEndReLink() override { m_isReLinking = false; }

    /// Call this before the slot's item changes. Shows nothing if the new item costs the same as the old one.
    void AddItem(int seat, uint32_t itemTypeID, int position);
    void InitPosition();
    /// The panel's position on the screen for a unit.
    static Vector3 GetPanelPostion(const GeUnit& geUnit);

private:
    struct UIItemEffect : UIView
    {
        Ref<host::Image> icon = Child("Icon");
        Ref<host::CanvasGroup> canvasGroup = Own();
    };

    void OnPopEnded(size_t index);

    std::array<UIItemEffect, kMaxNum> m_pops;
    std::array<host::TweenSlot, kMaxNum> m_fades;
    size_t m_started = 0; // the number of icons started since none was playing
    int m_itemPlayCount = 0;
    bool m_isReLinking = false; // then the items that the hero has already are sent again
};

} // namespace zolt
