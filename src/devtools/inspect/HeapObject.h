#pragma once

#include <functional>
#include <string>
#include <typeindex>
#include <utility>
#include <vector>

namespace zolt {

struct HeapReference;

/// An object of any class, as the heap dumper sees it. This doesn't keep it alive.
struct HeapObject
{
    /// With the type, since an object shares its address with its first member.
    using Identity = std::pair<const void*, std::type_index>;

    Identity identity;
    std::string type;
    std::string name; // of a node, a component's node or an asset; else the type
    std::string text;
    std::function<bool()> exists;
    /// Only while it exists. Null for an object that doesn't describe itself.
    std::function<std::vector<HeapReference>()> members = {};
};

struct HeapReference
{
    std::string path; // from whoever holds it
    HeapObject object;
};

/// Where a walk begins: the singletons, then the components of all scenes, the active ones first. Components
/// lead on through the fields of their Describe, the managers of units, effects, pools, windows and tables
/// to what they hold.
std::vector<HeapReference> HeapRoots();

} // namespace zolt
