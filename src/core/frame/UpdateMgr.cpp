#include "core/frame/UpdateMgr.h"

#include "base/Log.h"
#include "base/probe/ZoltProfiler.h"

#include <algorithm>

namespace zolt {

void UpdateMgr::Add(std::string_view name, const Handler<float>& updater, UpdateFramerate tier)
{
    Tier& target = TierOf(tier);
    if (Updater* known = Find(target, updater))
        known->isRemoved = false;
    else
        target.updaters.push_back({std::string(name), updater});
}

void UpdateMgr::Remove(const Handler<float>& updater, UpdateFramerate tier)
{
    if (Updater* known = Find(TierOf(tier), updater)) known->isRemoved = true;
}

UpdateMgr::Updater* UpdateMgr::Find(Tier& tier, const Handler<float>& updater)
{
    const auto found = std::ranges::find(tier.updaters, updater, &Updater::call);
    return found == tier.updaters.end() ? nullptr : &*found;
}

void UpdateMgr::Update(float seconds)
{
    for (Tier& tier : m_tiers)
        std::erase_if(tier.updaters,
                      [](const Updater& updater) { return updater.isRemoved || !updater.call; });

    CallAll(TierOf(UpdateFramerate::Fastest), seconds);
    for (const auto rate : {UpdateFramerate::Slowest, UpdateFramerate::Slow, UpdateFramerate::Fast}) {
        Tier& tier = TierOf(rate);
        tier.elapsed += seconds;
        if (tier.elapsed < tier.interval) continue;
        const float step = tier.interval * static_cast<float>(static_cast<int>(tier.elapsed / tier.interval));
        tier.elapsed -= step;
        CallAll(tier, step);
    }
}

void UpdateMgr::CallAll(Tier& tier, float seconds)
{
    const size_t count = tier.updaters.size(); // updaters that are added meanwhile wait for the next call
    for (size_t i = 0; i < count; ++i) {
        const Updater& updater = tier.updaters[i];
        const ProfilerSample sample(updater.name);
        guarded(updater.name.c_str(), [&] { updater.call(seconds * 1000); });
    }
}

} // namespace zolt
