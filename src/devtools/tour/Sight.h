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

/// The UI as a player sees it.
namespace zolt::sight {

/// The first visible node of the UI that fits a path. Levels may be left out: "Town/Play" finds
/// "Town/Hud/Play". A name fits its clones too, and "Row#2" is the second visible one. Null where none fits.
const host::Node* Find(std::string_view path);

struct NameHash
{
    using is_transparent = void;
    size_t operator()(std::string_view name) const { return std::hash<std::string_view>()(name); }
};
using Names = std::unordered_set<std::string, NameHash, std::equal_to<>>;
/// Adds the names of all nodes that there are, seen or not.
void CollectNames(Names& names);

/// The visible texts on and below a node, each followed by a bar, with plain spaces.
std::string Texts(const host::Node& node);

/// On the screen.
Vector2 MiddleOf(const host::Node& node);
/// The middle of a node, unless something else would take a touch there.
std::optional<Vector2> TouchPoint(const host::Node& node);
std::optional<Vector2> TouchPoint(std::string_view path);
/// Those of everything that takes touches.
std::vector<Vector2> TouchPoints();

/// A line for each visible node that takes touches or shows a text, with its path and its middle.
std::string Describe();

} // namespace zolt::sight
