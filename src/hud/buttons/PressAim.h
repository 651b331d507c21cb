#pragma once

#include "controls/sticks/UIJoyStick.h"
#include "ui/touch/PrimaryButton.h"

namespace zolt {

class RaceOperate;

/// One finger's press on a button, which a long enough drag turns into aiming with the skill stick.
class PressAim
{
public:
    Ref<UIJoyStick> SkillJoyStick; // shared by all buttons
    int PointerId = 0;             // that pressed last
    int triggerDistance = 0;       // pixels

    // What the panel says of the finger
    bool CanCancelSkillOperate = false; // it is over the cancel area
    bool CanSpellToSelf = false;

    void Press(const host::PointerEvent& event);
    bool IsSamePointerId(int id) const { return id == PointerId; }
    /// The event is of the finger that pressed.
    bool Follows(const host::PointerEvent& event) const;

    bool IsStickShown() const { return SkillJoyStick && SkillJoyStick->IsShow; }
    /// The button that the shown stick belongs to, or null.
    IJoyStickOperate* StickHolder() const { return IsStickShown() ? SkillJoyStick->Operate() : nullptr; }
    /// The finger is far enough, and the stick is free.
    bool ReachesForStick(const host::PointerEvent& event) const;
    /// Hands what the stick says to an operate, if there is one.
    void Steer(RaceOperate* operate) const;

private:
    Vector2 m_triggerPos;
};

} // namespace zolt
