// The guide's window and its effects, for scripts.

#include "panels/PanelsBinding.h"
#include "panels/modes/ScriptedWindows.h"
#include "script/binding/Class.h"
#include "script/binding/ScriptList.h"

namespace zolt {

void BindModes(LuaMachine& lua)
{
    Class<UINewPlayerGuide5v5MapPanel, UIBase>(lua, "UINewPlayerGuide5v5MapPanel");
    using Twinkle = UINewPlayerMap_TwinkleEffect;
    Class<Twinkle, host::Component>(lua, "UINewPlayerMap_TwinkleEffect")
        .Members<&Twinkle::EffectArr, &Twinkle::Play, &Twinkle::Stop>();
}

} // namespace zolt
