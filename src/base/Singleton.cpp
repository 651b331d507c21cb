#include "base/Singleton.h"

#include "base/SingletonList.h"
#include "base/text/TypeName.h"

#include <algorithm>
#include <memory>
#include <vector>

namespace zolt {

namespace {

struct OwnedInstance
{
    const std::type_info* type;
    std::unique_ptr<void, void (*)(void*)> object;
};

struct Registry
{
    std::vector<OwnedInstance> first, others;
    std::vector<const std::type_info*> beingMade;

    bool IsEmpty() const { return first.empty() && others.empty(); }
};

// Never destroyed: when a process exits in the middle of a run, its singletons stay as they are.
Registry& TheRegistry()
{
    static Registry& registry = *new Registry;
    return registry;
}

/// Marks a type while its constructor runs.
struct Making
{
    explicit Making(const std::type_info& type)
    {
        if (std::ranges::count(TheRegistry().beingMade, &type))
            throw InvalidOperation("asked for while it is made: " + ReadableName(type.name()));
        TheRegistry().beingMade.push_back(&type);
    }
    ~Making() { TheRegistry().beingMade.pop_back(); }
};

} // namespace

void* Singletons::Make(const std::type_info& type, void* (*make)(), void (*end)(void*), bool endsFirst)
{
    const Making making(type);
    OwnedInstance instance{&type, {make(), end}};
    return (endsFirst ? TheRegistry().first : TheRegistry().others)
        .emplace_back(std::move(instance))
        .object.get();
}

bool Singletons::EndAll()
{
    Registry& registry = TheRegistry();
    const bool hadAny = !registry.IsEmpty();
    while (!registry.IsEmpty()) {
        std::vector<OwnedInstance>& instances = registry.first.empty() ? registry.others : registry.first;
        const OwnedInstance newest = std::move(instances.back());
        instances.pop_back();
    }
    return hadAny;
}

std::vector<ListedSingleton> ListSingletons()
{
    std::vector<ListedSingleton> list;
    for (const auto* instances : {&TheRegistry().first, &TheRegistry().others})
        for (const OwnedInstance& instance : *instances)
            list.push_back({instance.type, instance.object.get()});
    return list;
}

} // namespace zolt
