#pragma once

#include "core/events/Events.h"
#include "core/events/Subscriptions.h"
#include "host/motion/Animation.h"
#include "tests/match/ShownScene.h"

#include <gtest/gtest.h>

namespace zolt {

class SceneFixture : public testing::Test, public ShownScene
{
protected:
    using ShownScene::Run;
    using Actors = FeActorManager;

    /// Writes down the names of these events, in their order.
    template<class... Events>
    void Listen(const Events&... events)
    {
        (m_events.Add(events, [this, name = events.name](auto&&...) { m_told += std::string(name) + " "; }),
         ...);
    }
    /// What was told since the last time.
    std::string Told() { return std::exchange(m_told, {}); }

    static Vector3 PlaceOf(int actor)
    {
        Vector3 place;
        Actors::GetAttachPos(actor, "", place);
        return place;
    }
    static host::AnimationState& ClipOf(const GeUnit& unit, std::string_view name)
    {
        host::Node& body = need(Actors::GetActor(unit.Body.GetActor()), "body");
        return need(need(body.GetInChildren<host::Animation>(true), "animation").FindState(name), "clip");
    }
    static bool IsGone(int actor) { return Actors::IsDelete(actor) || Actors::GetActorName(actor).empty(); }

    void SetFlags(const GeUnit& unit, uint32_t flags) const
    {
        Send(unit, {.iChangeFlag = BSUDCF_FLAG, .iFlag = flags});
    }
    void MoveTo(const GeUnit& unit, Vector2 offset) const
    {
        Send(unit,
             {.iChangeFlag = BSUDCF_POSX, .fPosX = kMiddle.x + offset.x, .fPosY = kMiddle.y + offset.y});
    }

private:
    std::string m_told;
    Subscriptions m_events;
};

} // namespace zolt
