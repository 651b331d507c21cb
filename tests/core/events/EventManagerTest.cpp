#include "core/events/EventManager.h"

#include "base/Error.h"
#include "core/events/Events.h"
#include "core/events/UIEventManager.h"
#include "host/system/EngineLog.h"
#include "tests/support/RunTest.h"

#include <gtest/gtest.h>
#include <memory>

namespace zolt {
namespace {

constexpr Event<int, std::string_view> kRename{"Rename"};

struct Witness : Living
{
    std::string& seen;
    explicit Witness(std::string& text) : seen(text) {}
    void OnRename(int unit, std::string_view name) { seen += Format("{0}={1} ", unit, name); }
};

class EventManagerTest : public RunTest
{
protected:
    std::string Seen() { return std::exchange(seen, {}); }
    static size_t Errors() { return host::EngineLog::Entries().size(); }

    std::string seen;
    Witness witness{seen};
};

TEST_F(EventManagerTest, ListenersAreCalledInOrderUntilTheyAreRemoved)
{
    const auto method = bind<&Witness::OnRename>(&witness);
    EventManager::DispatchEvent(kRename, 1, "nobody");
    EventManager::AddListener(kRename, method);
    EventManager::AddListener(kRename, [this](int, std::string_view) { seen += "last "; });
    EventManager::AddListener(kRename, method);
    EventManager::DispatchEvent(kRename, 2, "b");
    EXPECT_EQ(Seen(), "2=b last 2=b ");

    EventManager::RemoveListener(kRename, bind<&Witness::OnRename>(&witness));
    EventManager::DispatchEvent(kRename, 3, "c");
    EXPECT_EQ(Seen(), "last ");
}

TEST_F(EventManagerTest, ADispatchKeepsTheListenersThatItBeganWith)
{
    const Handler<> late = [this] { seen += "late "; };
    const Handler<> removed = [this] { seen += "removed "; };
    EventManager::AddListener(events::StopMoveJoy, [&] {
        EventManager::RemoveListener(events::StopMoveJoy, removed);
        EventManager::AddListener(events::StopMoveJoy, late);
        EventManager::Update(0);
    });
    EventManager::AddListener(events::StopMoveJoy, removed);
    EventManager::DispatchEvent(events::StopMoveJoy);
    EXPECT_EQ(Seen(), "removed ");
    EventManager::DispatchEvent("StopMoveJoy");
    EXPECT_EQ(Seen(), "late ");
}

TEST_F(EventManagerTest, FailingAndWronglyTypedListenersAreLoggedAndTheOthersRun)
{
    EventManager::AddListener(kRename, [](int, std::string_view) { throw Error("broken"); });
    EventManager::AddListener("Rename", EventListener(Handler<int>([this](int) { seen += "wrong "; })));
    EventManager::AddListener(kRename, bind<&Witness::OnRename>(&witness));
    EventManager::DispatchEvent(kRename, 4, "d");
    EXPECT_EQ(Seen(), "4=d ");
    ASSERT_EQ(Errors(), 2u);
    EXPECT_EQ(host::EngineLog::Entries()[0].text, "[Error] Error: broken");
}

TEST_F(EventManagerTest, AListenerEndsWithItsOwner)
{
    auto owner = std::make_unique<Witness>(seen);
    EventManager::AddListener(kRename, bind<&Witness::OnRename>(owner.get()));
    EXPECT_EQ(EventManager::ToString(), "Rename:1\n");
    owner.reset();
    EventManager::DispatchEvent(kRename, 5, "e");
    EXPECT_EQ(Seen(), "");
    EventManager::Update(0);
    EXPECT_EQ(EventManager::ToString(), "");
}

TEST_F(EventManagerTest, ReportsOfTheEngineLayerCarryDataAndPassOnFailures)
{
    Witness owner(seen);
    const EventManager::EventHandler note(&owner, [this](const EventData& event) {
        seen += event.Get<int>() ? "wrong" : Format("{0} ", *event.Get<float>());
    });
    EventManager::addEventListener(EventType::SceneLoading, note);
    EventManager::addEventListener(EventType::SceneLoading, note);
    EventManager::dispatchEvent(EventType::SceneLoading, 0.5f);
    EXPECT_EQ(Seen(), "0.5 0.5 ");

    EventManager::removeEventListener(EventType::SceneLoading, note);
    EventManager::addEventListener(EventType::SceneLoading,
                                   {&owner, [](const EventData&) { throw Error("broken"); }});
    EventManager::addEventListener(EventType::SceneLoading, note);
    EventManager::ClearAllListeners();
    EXPECT_THROW(EventManager::dispatchEvent(EventType::SceneLoading, 0.25f), Error);
    EXPECT_EQ(Seen(), "0.25 ");
}

TEST_F(EventManagerTest, DelayedEventsComeInOrderWithThoseOfTheirListeners)
{
    EventManager::AddListener(events::UI_Skill_Panel_Skill_Level, [this](const UIEvent& event) {
        seen += Format("{0}:{1} ", event.IntParam, event.IntParam1);
        if (event.IntParam < 2)
            UIEventManager::DispatchEventDelay(events::UI_Skill_Panel_Skill_Level,
                                               {.IntParam = event.IntParam + 2});
    });
    UIEventManager::DispatchEventDelay(events::UI_Skill_Panel_Skill_Level, {.IntParam = 1, .IntParam1 = 7});
    UIEventManager::DispatchEventDelay(events::UI_Skill_Panel_Skill_Level, {.IntParam = 2, .IntParam1 = 8});
    EXPECT_EQ(Seen(), "");
    UIEventManager::UpdateEvents(0);
    UIEventManager::UpdateEvents(0);
    EXPECT_EQ(Seen(), "1:7 2:8 3:-2147483648 ");
}

} // namespace
} // namespace zolt
