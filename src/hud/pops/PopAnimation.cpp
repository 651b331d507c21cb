#include "hud/pops/PopAnimation.h"

#include "core/nodes/GameObjectEx.h"

namespace zolt {

void PopAnimation::OnCreate()
{
    m_place = Owner().LocalPosition();
    OnAwake();
}

void PopAnimation::Show(bool bEnable)
{
    if (bEnable) Owner().SetLocalPosition(m_place);
    GameObjectEx::FastSetActive(&Owner(), bEnable);
}

} // namespace zolt
