#pragma once

#include "base/flow/Routine.h"
#include "host/controls/Slider.h"
#include "host/scene/Component.h"
#include "host/ui/TextGraphic.h"

namespace zolt {

/// Shows on the login screen how far the start has come, lets the background come alive when the scripts are
/// reached, and builds the tables' indexes.
class AppStartupProgress : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    Ref<host::Slider> Progress;
    Ref<host::TextGraphic> Message;
    // A scene may do without these.
    Ref<host::Node> LoginRoot; // its material flows
    Ref<host::Node> LoginBg;   // with an animation, and particles below it

    void OnStart() override;

private:
    Routine WatchStart();
    void SetFlowing(bool isFlowing);
};

} // namespace zolt
