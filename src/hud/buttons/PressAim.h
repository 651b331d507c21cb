#pragma once

#include "controls/sticks/UIJoyStick.h"
#include "ui/touch/PrimaryButton.h"

namespace zolt {

class RaceOperate;

/// Follows a finger that presses a button. A long enough drag starts aiming with the skill stick.
class PressAim
{
public:
    Ref<UIJoyStick> SkillJoyStick; // shared by all buttons
    int PointerId = 0;             // of the last press
    int triggerDistance = 0;       // pixels

    // Set by the panel
    bool CanCancelSkillOperate = false; // the finger is over the cancel area
    bool CanSpellToSelf = false;

    void Press(const host::PointerEvent& event);
    bool IsSamePointerId(int id) const { return id == PointerId; }
    /// Whether the event comes from the finger that pressed the button.
    bool Follows(const host::PointerEvent& event) const;

    bool IsStickShown() const { return SkillJoyStick && SkillJoyStick->IsShow; }
    /// The button that the shown stick belongs to, or null.
    IJoyStickOperate* StickHolder() const { return IsStickShown() ? SkillJoyStick->Operate() : nullptr; }
    /// Whether the finger has moved far enough, and the stick is free.
    bool ReachesForStick(const host::PointerEvent& event) const;
    /// Whether the finger has moved too far for a tap.
    bool HasLeft(const host::PointerEvent& event) const;
    /// Passes the stick's direction and distance to an operate. Does nothing for null.
    void Steer(RaceOperate* operate) const;

private:
    Vector2 m_triggerPos;
};

} // namespace zolt
