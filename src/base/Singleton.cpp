#include "base/Singleton.h"

#include <vector>

namespace zolt {

namespace {

// Never destroyed: who quits without EndAll leaves the singletons to the process.
std::vector<std::shared_ptr<void>>& AllInstances()
{
    static auto& instances = *new std::vector<std::shared_ptr<void>>;
    return instances;
}

} // namespace

void Singletons::Keep(std::shared_ptr<void> instance) { AllInstances().push_back(std::move(instance)); }

void Singletons::EndAll()
{
    while (!AllInstances().empty()) {
        const std::shared_ptr<void> newest = std::move(AllInstances().back());
        AllInstances().pop_back();
    }
}

} // namespace zolt
