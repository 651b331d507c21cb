#pragma once

#include "host/scene/Node.h"

#include <string>

namespace zolt {

/// Loads the effects that are shown between the windows: templates in "Effect/Effect_UI". The functions
/// return null for a missing template.
struct UIEffect
{
    /// Registers the pools of the common effects, once, at start-up.
    static void CommonRegisterRes();

    /// A new copy that the caller owns.
    static host::Node* Load(std::string_view kName);

    /// An active copy from the pool, which the caller must return.
    static host::Node* TakePooledEffect(const std::string& kName);
    static void ReturnPooledEffect(const std::string& kName, host::Node& go);
};

} // namespace zolt
