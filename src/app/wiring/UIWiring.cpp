#include "app/wiring/UIWiring.h"

#include "app/match/windows/MatchWindows.h"
#include "app/wiring/Wiring.h"
#include "match/feed/FeedServices.h"
#include "tables/TableServices.h"
#include "ui/framework/UIComponents.h"
#include "ui/framework/UIFrameworkBinding.h"
#include "ui/framework/UIServices.h"
#include "ui/framework/windows/UIConfig.h"

namespace zolt {

void WireUI(LuaMachine& lua)
{
    RegisterUIFrameworkComponents();
    BindUIFramework(lua);

    UIServices& services = UIServices::Instance();
    services.declareMatchWindows = [](UISystem& system) { MatchWindows::Instance().Declare(system); };
    services.routeMessage = [](WindowMessage& message) { MatchWindows::Instance().Deliver(message); };
    services.hasSkillButtons = [] {
        const UIManager& ui = UIManager::Instance();
        return ui.GetRaceUI("UISkillPanel") || ui.GetRaceUI("UIWatchRacePanel");
    };
}

void ReadUIConfig()
{
    UIConfig& config = UIConfig::Instance();
    config.Init();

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
