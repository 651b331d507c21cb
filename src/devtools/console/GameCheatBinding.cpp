// The cheats for scripts, with all their switches on one class.
#include "devtools/console/GameCheat.h"
#include "hud/minimap/FeMapFow.h"
#include "match/MatchServices.h"
#include "platform/audio/GeFModAudioManager.h"
#include "script/binding/Class.h"

namespace zolt {

namespace {

using Effects = decltype(MatchServices::cheats);

// Makes a separate getter function for each member of the cheats. The object is looked up at every
// call, so scripts see the current values.
template<auto Switch>
auto ReadSwitch()
{
    return MatchServices::Instance().cheats.*Switch;
}

// Takes its parameter type from the getter, so a bool member accepts a bool and an int member an
// int.
template<auto Switch>
void WriteSwitch(decltype(ReadSwitch<Switch>()) value)
{
    MatchServices::Instance().cheats.*Switch = value;
}

/// What scripts get when they make one: all its state is the class's.
struct CheatObject
{
};

// The fold over the comma adds one property per member, in the order of the template arguments,
// under the name that NameOf gives.
template<auto... Switches>
void AddEffectSwitches(Class<CheatObject>& cheats)
{
    (cheats.Property<&ReadSwitch<Switches>, &WriteSwitch<Switches>>(NameOf<Switches>()), ...);
}

// Lets scripts call OnInit on the object with no effect.
void OnInit() {}

} // namespace

void BindGameCheat(LuaMachine& lua)
{
    using Cheat = GameCheat;
    Class<CheatObject> cheats(lua, "GameCheat");
    cheats.Constructors<CheatObject()>()
        .Members<&Cheat::OnCheat, &Cheat::Reset, &OnInit>()
        .Statics<&Cheat::ClosePostFog, &Cheat::OpenTestLog, &Cheat::RaceStopFrame, &Cheat::OpenRecordMode,
                 &GeFModAudioManager::CloseSound>()
        .Static<&FeMapFow::isRenderOff>("CloseFog")
        .Static<&FeMapFow::isLogicOff>("CloseFogLogic");
    // These are properties with accessors because they belong to the cheats member of
    // MatchServices, not to a class bound here.
    AddEffectSwitches<&Effects::CloseEffect, &Effects::OpenEffectLevel, &Effects::EffectLevelCount,
                      &Effects::EffectLevelFPS>(cheats);
}

} // namespace zolt
