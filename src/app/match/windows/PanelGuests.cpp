#include "app/match/windows/PanelGuests.h"

#include "hud/status/HubRules.h"
#include "panels/death/UIHeroDeathStat.h"
#include "panels/nearby/UITipPickMapItem.h"
#include "panels/nearby/UIUnitInterface.h"
#include "panels/stage/UITipLevelRespawn.h"
#include "panels/stage/UITipTaskList.h"

namespace zolt {

namespace {

struct GroundItems : HubGuest
{
    explicit GroundItems(host::Node& hub) : panel(hub) {}
    void OnUpdate(float milliseconds) override { panel.OnUpdate(milliseconds); }
    void OnFocus(bool isFocus) override { panel.OnFocus(isFocus); }
    void OnBeginReLink() override { panel.OnBeginReLink(); }

    UITipPickMapItem panel;
};

struct Interactions : HubGuest
{
    explicit Interactions(host::Node& place) : panel(place) {}
    void OnUpdate(float milliseconds) override { panel.OnUpdate(milliseconds / 1000); }
    void RecvShareData(const BeShareUIWindowData& message) override { panel.RecvShareData(message); }

    UIUnitInterface panel;
};

struct HeroDeaths : HubGuest
{
    explicit HeroDeaths(host::Node& place) : panel(place) {}

    UIHeroDeathStat panel;
};

struct Missions : HubGuest
{
    explicit Missions(host::Node& place) : panel(&ChildOf<UITipTaskList>(place, {})) { panel->OnInit(); }
    void OnFinialize() override { panel->OnFinialize(); }
    void HandleTask(int id, int status, int npc, int count, int removeTime, float pauseTime) override
    {
        panel->HandleTask(id, status, npc, count, removeTime, pauseTime);
    }
    void RemoveTask(int id) override { panel->RemoveTask(id); }

    Ref<UITipTaskList> panel;
};

struct RespawnOffer : HubGuest
{
    explicit RespawnOffer(host::Node& place) : panel(&ChildOf<UITipLevelRespawn>(place, {}))
    {
        panel->OnInit();
    }
    void OnFinialize() override { panel->OnFinialize(); }
    void ShowRespawn(int seconds, int unit, uint32_t item, int mostRespawns) override
    {
        panel->ShowPanel(seconds, unit, item, mostRespawns);
    }
    void HideRespawn() override { panel->Hide(); }

    Ref<UITipLevelRespawn> panel;
};

struct Places : UIView
{
    Ref<host::Node> interactions = OptionalChild("UnitInterfacePanel");
    Ref<host::Node> heroDeaths = OptionalChild("CanvasDynamic");
    Ref<host::Node> missions = OptionalChild("TaskPanel");
    Ref<host::Node> respawn = OptionalChild("LevelRespawnPanel").Hidden();
};

/// A guest stays away if the hub's template lacks its place, or nodes that it needs there.
template<class Guest>
void Invite(HubGuests& guests, const char* name, const Ref<host::Node>& place)
{
    if (place) guarded(name, [&] { guests.Add(std::make_unique<Guest>(*place)); });
}

} // namespace

std::unique_ptr<HubGuests> MakePanelGuests(host::Node& hub, const HubLayout& layout)
{
    const auto places = BindView<Places>(hub);
    auto guests = std::make_unique<HubGuests>();
    Invite<GroundItems>(*guests, "UITipPickMapItem", &hub);
    Invite<Interactions>(*guests, "UIUnitInterface", places.interactions);
    if (layout.hasHeroDeaths) Invite<HeroDeaths>(*guests, "UIHeroDeathStat", places.heroDeaths);
    if (layout.hasScores) return guests; // such maps have neither missions nor the respawn offer
    Invite<Missions>(*guests, "UITipTaskList", places.missions);
    Invite<RespawnOffer>(*guests, "UITipLevelRespawn", places.respawn);
    return guests;
}

} // namespace zolt
