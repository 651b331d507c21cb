#pragma once

#include "host/scene/Node.h"

#include <string>

namespace zolt {

/// The effects that are shown among the windows: templates in "Effect/Effect_UI". Null where one is missing.
struct UIEffect
{
    /// Makes the pools of the common ones known, once, at start-up.
    static void CommonRegisterRes();

    /// A copy of one's own.
    static host::Node* Load(std::string_view kName);

    /// An active copy from the pool, to be returned.
    static host::Node* TakePooledEffect(const std::string& kName);
    static void ReturnPooledEffect(const std::string& kName, host::Node& go);
};

} // namespace zolt
