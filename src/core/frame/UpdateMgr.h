#pragma once

#include "base/Handler.h"
#include "base/Singleton.h"

#include <array>
#include <cstdint>
#include <deque>
#include <string>
#include <string_view>

namespace zolt {

enum class UpdateFramerate : int32_t
{
    Slowest, // 5 times a second
    Slow,    // 15
    Fast,    // 30
    Fastest, // every frame
    Count
};

/// Calls the updaters of the client, each tier as often as it needs. An updater gets the milliseconds since
/// its last call, which follow the time scale. In the slower tiers these are whole intervals of the tier,
/// several after a long frame; the rest counts for the next call.
class UpdateMgr : public Singleton<UpdateMgr>
{
public:
    /// The updaters of a tier are called in the order in which they were added. Adding one again has no
    /// effect. The name, such as "GeMain.Update", is for the profiler and the log.
    void Add(std::string_view name, const Handler<float>& updater, UpdateFramerate tier);
    /// Takes effect in the next frame.
    void Remove(const Handler<float>& updater, UpdateFramerate tier);

    /// Called once a frame, with Clock::deltaSeconds.
    void Update(float seconds);

private:
    struct Updater
    {
        std::string name;
        Handler<float> call;
        bool isRemoved = false;
    };
    struct Tier
    {
        float interval = 0; // seconds
        float elapsed = 0;
        std::deque<Updater> updaters = {}; // a deque, since updaters are added while others run
    };

    Tier& TierOf(UpdateFramerate tier) { return m_tiers.at(static_cast<size_t>(tier)); }
    static Updater* Find(Tier& tier, const Handler<float>& updater);
    static void CallAll(Tier& tier, float seconds);

    std::array<Tier, 4> m_tiers{{{1.0f / 5}, {1.0f / 15}, {1.0f / 30}, {}}};
};

} // namespace zolt
