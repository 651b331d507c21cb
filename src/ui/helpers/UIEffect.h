#pragma once

#include "host/scene/Node.h"

#include <string>

namespace zolt {

/// Loads the effects that are shown between the windows: templates in "Effect/Effect_UI". The functions
/// return null for a missing template.
struct UIEffect
{
    /// Registers the pools of the common effects, once, at start-up.
    static void CommonRegistRes();

    /// A new copy that the caller owns.
    static host::Node* Load(std::string_view name);

    /// An active copy from the pool, which the caller must return.
    static host::Node* CommomLoadGameObject(const std::string& name);
    static void CommonReleaseGameObject(const std::string& name, host::Node& go);
};

} // namespace zolt
