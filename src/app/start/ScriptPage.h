#pragma once

#include "host/scene/Component.h"

#include <string>

namespace zolt {

/// Passes its node to a script when the client has started: it calls the function that the script returns.
class ScriptPage : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    std::string script; // the name for "require"

    void OnFrame() override;
};

} // namespace zolt
