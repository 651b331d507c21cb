#include "hud/buttons/PressAim.h"

#include "base/math/Numbers.h"
#include "controls/operates/RaceOperate.h"
#include "feed/model/MatchFacts.h"

namespace zolt {

void PressAim::Press(const host::PointerEvent& event)
{
    PointerId = event.id;
    m_triggerPos = event.position;
}

bool PressAim::Follows(const host::PointerEvent& event) const
{
    return IsPrimary(event) && IsSamePointerId(event.id);
}

bool PressAim::ReachesForStick(const host::PointerEvent& event) const
{
    return SkillJoyStick && !SkillJoyStick->IsShow && HasLeft(event);
}

bool PressAim::HasLeft(const host::PointerEvent& event) const
{
    return Distance(m_triggerPos, event.position) > static_cast<float>(triggerDistance);
}

void PressAim::Steer(RaceOperate* operate) const
{
    if (!operate) return;
    operate->SetStickControl(true);
    operate->SetPositionRatio(ratio(SkillJoyStick->Distance(), SkillJoyStick->Radius()));
    operate->SetTargetDirection(SkillJoyStick->Radians() + RaceData().GetUIAngleOffset());
    operate->SetCurrentOperateValid(!CanCancelSkillOperate);
    operate->SetSpellToSelf(CanSpellToSelf);
}

} // namespace zolt
