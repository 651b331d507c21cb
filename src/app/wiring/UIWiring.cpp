#include "app/wiring/UIWiring.h"

#include "app/match/windows/MatchWindows.h"
#include "app/wiring/Wiring.h"
#include "base/Log.h"
#include "feed/FeedServices.h"
#include "match/dispatch/HeroShowDpsManage.h"
#include "tables/TableServices.h"
#include "ui/UIBinding.h"
#include "ui/UIComponents.h"
#include "ui/UIServices.h"
#include "ui/windows/UIConfig.h"

namespace zolt {

void WireUI(LuaMachine& lua)
{
    RegisterUIComponents();
    BindUI(lua);

    UIServices& services = UIServices::Instance();
    services.declareMatchWindows = [](UISystem& system) { MatchWindows::Instance().Declare(system); };
    services.routeMessage = [](WindowMessage& message) { MatchWindows::Instance().Deliver(message); };
    services.releaseHeroDamage = [] { HeroShowDpsManage::Instance().DeInit(); };
    services.hasSkillButtons = [] {
        const UIManager& ui = UIManager::Instance();
        return ui.GetRaceUI("UISkillPanel") || ui.GetRaceUI("UIWatchRacePanel");
    };
}

void ReadUIConfig()
{
    UIConfig& config = UIConfig::Instance();
    guarded("UIConfig.Init", [&] { config.Init(); }); // a failure keeps the values that were read before it

    TableServices::Instance().wholeMapDistance = [distance = config.SkillDistanceAllMap] {
        return static_cast<float>(distance);
    };
    FeedServices& feed = FeedServices::Instance();
    feed.newPlayerMapId = config.NewPlayerMapId;
    feed.showsNearbyTarget = config.IsUINearbyTargetAttributesPanelActive;
    feed.reinforcementSkillSlot = config.UIYuanJunLingSkillPanelPostionindex;
    feed.enemyDisappearTime = config.EnemyDisappearTime;
    feed.quickMessages = config.UIQuickMsgDefaultConfigList;
}

} // namespace zolt
