#include "hud/pops/PopAnimation.h"

#include "core/nodes/GameObjectEx.h"

namespace zolt {

void PopAnimation::OnCreate()
{
    lPos = Owner().LocalPosition();
    OnAwake();
}

void PopAnimation::Show(bool bEnable)
{
    if (bEnable) Owner().SetLocalPosition(lPos);
    GameObjectEx::FastSetActive(&Owner(), bEnable);
}

} // namespace zolt
