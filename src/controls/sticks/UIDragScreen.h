#pragma once

#include "controls/sticks/UIDragPos.h"
#include "ui/windows/UIBase.h"

namespace zolt {

/// The window of the area in which a drag moves the camera. It is below all other windows. The area leaves
/// out the controls while the hero is alive, and covers the whole screen while the hero is dead or the player
/// only watches.
class UIDragScreen : public UIBase
{
public:
    void OnInit() override;
    void OnInitAfter() override { Show(); }

    const host::Node& Area() const { return m_view.area->Owner(); }

private:
    struct View : UIView
    {
        Ref<UIDragPos> drag = Child("EventTriggerListener");
        Ref<host::RectTransform> area = Child("EventTriggerListener");
        Ref<host::RectTransform> dead = Child("DeadState");
        Ref<host::RectTransform> alive = Child("AliveState");
    };

    void OnSelfHeroDeadTime();
    void OnSelfHeroRelive();
    void UpdateDragPosOffset();
    void OnUnitRelive(int seat, bool cannotRelive);

    View m_view;
};

} // namespace zolt
