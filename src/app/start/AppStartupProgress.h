#pragma once

#include "base/flow/Routine.h"
#include "host/controls/Slider.h"
#include "host/scene/Component.h"
#include "host/ui/TextGraphic.h"

namespace zolt {

/// Shows the progress of the start on the login screen. Animates the background and builds the tables'
/// indexes when the start has reached the scripts.
class AppStartupProgress : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    Ref<host::Slider> Progress;
    Ref<host::TextGraphic> Message;
    // These may be missing in a scene.
    Ref<host::Node> LoginRoot; // its material is animated
    Ref<host::Node> LoginBg;   // with an animation, and particles below it

    void OnStart() override;

private:
    Routine WatchStart();
    void SetFlowing(bool isFlowing);
};

} // namespace zolt
