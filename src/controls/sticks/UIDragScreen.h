#pragma once

#include "controls/sticks/UIDragPos.h"
#include "ui/windows/UIBase.h"

namespace zolt {

/// The area in which a drag moves the camera, below all other windows. It keeps clear of the controls while
/// the hero lives, and covers the screen while it is dead or the match is only watched.
class UIDragScreen : public UIBase
{
public:
    void OnInit() override;
    void OnInitAfter() override { Show(); }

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
