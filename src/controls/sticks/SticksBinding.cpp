// The stick of the scripts' screens and the gamepad, for scripts.
#include "controls/ControlsBinding.h"
#include "controls/sticks/JoyStickPad.h"
#include "controls/sticks/XiaoJiInput.h"
#include "ui/helpers/ScriptEvents.h"

namespace zolt {

void BindSticks(LuaMachine& lua)
{
    using Pad = JoyStickPad;
    BindEventClass<float, float>(lua, "JoyStickMoveEvent");
    Class<Pad, host::Component> pad(lua, "JoyStickPad");
    AddReplaceableEvent<&Pad::onJoyStickMove>(pad);
    AddReplaceableEvent<&Pad::onJoyStickStop>(pad);
    pad.Members<&Pad::m_kBackStickObject, &Pad::m_kCenterStickObject, &Pad::m_kArrowStickTransform,
                &Pad::m_kTouchAreaObject, &Pad::m_kFixTouchAreaObject, &Pad::Init, &Pad::Update, &Pad::Reset,
                &Pad::OnJoyDown, &Pad::OnJoyDrag, &Pad::OnJoyUp, &Pad::GetRightPosition, &Pad::UpdateArrowPos,
                &Pad::SyncMoveDir, &Pad::GetTurnAngle, &Pad::IsStop, &Pad::StopMove,
                &Pad::SetLastSendAngle>();

    using Input = XiaoJiInput;
    Class<Input>(lua, "XiaoJiInput")
        .Members<&Input::Init, &Input::DeInit, &Input::RequestPermission, &Input::ConnectXiaoJi,
                 &Input::bEnable>()
        .Property<&Input::bIsXiaoJiActive>();
}

} // namespace zolt
