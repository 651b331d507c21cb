#pragma once

#include "base/Routine.h"
#include "host/Component.h"
#include "host/ui/Slider.h"
#include "host/ui/TextGraphic.h"

namespace zolt {

/// Shows on the login screen how far the start has come, and builds the tables' indexes when it is done.
class AppStartupProgress : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    Ref<host::Slider> Progress;
    Ref<host::TextGraphic> Message;

    void OnStart() override;

private:
    Routine WatchStart();
};

} // namespace zolt
