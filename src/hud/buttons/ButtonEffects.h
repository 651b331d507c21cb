#pragma once

#include "host/scene/Node.h"

#include <string_view>

/// How buttons answer: by their scale and by effects.
namespace zolt {

/// Eases a node to an even scale in the time of a press.
void TweenScale(host::Node& node, float scale);
/// The scale of a button that is pressed, or no longer.
float PressScale(bool isPress);

/// A copy of a UI effect under the parent, with the name of its template. Null when there is no such effect.
host::Node* AddEffect(host::Node& parent, std::string_view name, bool isActive);
/// The effect that the parent has already, or else a new one.
host::Node* FindOrAddEffect(host::Node& parent, std::string_view name, bool isActive);
/// Leaves null alone.
void SortEffect(host::Node* effect, int order);

} // namespace zolt
