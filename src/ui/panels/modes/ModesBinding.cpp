// The guide's window and its effects, for scripts.

#include "script/binding/Class.h"
#include "script/binding/ScriptList.h"
#include "ui/panels/PanelsBinding.h"
#include "ui/panels/modes/ScriptedWindows.h"

namespace zolt {

void BindModes(LuaMachine& lua)
{
    Class<UINewPlayerGuide5v5MapPanel, UIBase>(lua, "UINewPlayerGuide5v5MapPanel");
    using Twinkle = UINewPlayerMap_TwinkleEffect;
    Class<Twinkle, host::Component>(lua, "UINewPlayerMap_TwinkleEffect")
        .Members<&Twinkle::EffectArr, &Twinkle::Play, &Twinkle::Stop>();
}

} // namespace zolt
