#pragma once

#include "host/scene/Node.h"

#include <string_view>

/// The reactions of buttons to a press: scale and effects.
namespace zolt {

/// Animates a node to the same scale on all axes, in the time of a press.
void TweenScale(host::Node& node, float scale);
/// The scale of a pressed button, or of a released one.
float PressScale(bool isPress);

/// Adds a copy of a UI effect to the parent. Its node has the name of the template. Returns null when there
/// is no such effect.
host::Node* AddEffect(host::Node& parent, std::string_view name, bool isActive);
/// The effect that the parent already has, or else a new one.
host::Node* FindOrAddEffect(host::Node& parent, std::string_view name, bool isActive);
/// Does nothing for null.
void SortEffect(host::Node* effect, int order);

} // namespace zolt
