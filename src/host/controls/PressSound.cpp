#include "host/controls/PressSound.h"

#include "host/HostServices.h"
#include "host/controls/Selectable.h"

namespace zolt::host {

void PressSound::Describe(ComponentType& type) { type.Add<&PressSound::sound>("sound"); }

void PressSound::OnPointerDown(PointerEvent& event)
{
    if (sound == 0 || event.button != PointerButton::Primary) return;
    const Selectable* control = Owner().Get<Selectable>();
    if (!control || control->CanBeUsed()) HostServices::Instance().playSound(sound);
}

} // namespace zolt::host
