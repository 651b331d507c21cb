#pragma once

#include <functional>
#include <string>
#include <typeindex>
#include <utility>
#include <vector>

namespace zolt {

struct HeapReference;

/// An object of any class for the heap dumper. This doesn't keep the object alive.
struct HeapObject
{
    /// The address with the type, because an object has the same address as its first member.
    using Identity = std::pair<const void*, std::type_index>;

    Identity identity;
    std::string type;
    std::string name; // of a node, a component's node or an asset; else the type
    std::string text;
    std::function<bool()> exists;
    /// Call this only while the object exists. Null for an object that doesn't describe itself.
    std::function<std::vector<HeapReference>()> members = {};
};

struct HeapReference
{
    std::string path; // the path from the object that refers to it
    HeapObject object;
};

/// The objects at which a dump starts: the singletons, then the components of all scenes, the active ones
/// first. The fields that components list in Describe lead to further objects, and so do the managers of
/// units, effects, pools, windows and tables.
std::vector<HeapReference> HeapRoots();

} // namespace zolt
