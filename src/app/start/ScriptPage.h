#pragma once

#include "host/scene/Component.h"

#include <string>

namespace zolt {

/// Hands its node to a script once the client has started: the function that the script returns gets it.
class ScriptPage : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    std::string script; // as "require" names it

    void OnFrame() override;
};

} // namespace zolt
