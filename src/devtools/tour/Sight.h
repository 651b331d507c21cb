#pragma once

#include "base/math/Geometry.h"

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_set>
#include <vector>

namespace zolt::host {
class Node;
}

/// Functions that read the UI as a player sees it.
namespace zolt::sight {

/// The first visible node of the UI that matches a path. Levels may be omitted: "Town/Play" finds
/// "Town/Hud/Play". A name also matches clones of the node, and "Row#2" is the second visible "Row". Null
/// when no node matches.
const host::Node* Find(std::string_view path);

struct NameHash
{
    using is_transparent = void;
    size_t operator()(std::string_view name) const { return std::hash<std::string_view>()(name); }
};
using Names = std::unordered_set<std::string, NameHash, std::equal_to<>>;
/// Adds the names of all existing nodes, visible or not.
void CollectNames(Names& names);

/// The visible texts of a node and its children, each followed by "|". Non-breaking spaces become normal
/// ones.
std::string Texts(const host::Node& node);

/// The middle of a node, in pixels of the screen.
Vector2 MiddleOf(const host::Node& node);
/// The middle of a node; nothing when another node would take a touch there.
std::optional<Vector2> TouchPoint(const host::Node& node);
std::optional<Vector2> TouchPoint(std::string_view path);
/// The middles of all nodes that take touches; for a guide's mask, the middle of its hole.
std::vector<Vector2> TouchPoints();

/// A line for each visible node that takes touches or shows a text, with its path and its middle.
std::string Describe();

} // namespace zolt::sight
