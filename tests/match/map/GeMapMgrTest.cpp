#include "match/map/GeMapMgr.h"
#include "actors/map/FeMap.h"
#include "host/store/Assets.h"
#include "tests/match/SceneFixture.h"

namespace zolt {
namespace {

TEST_F(SceneFixture, AMapIsReadyWhenTheTownGetsIt)
{
    host::TestAssets store;
    store.files["Scenes/Scene/V101.node"] = "node Square { node Eye { Camera { isMain = true } } }";
    GeMapMgr& maps = GeMapMgr::Instance(); // scripts may ask for it before anything else needs the map
    std::optional<bool> isReady;
    MatchServices::Instance().town.load = [&](const MapInfoTable&) {
        isReady = FeMap::Instance().IsSceneReady();
    };
    maps.ChangeMap(String2ID("V101"), false, true);
    for (int i = 0; i < 300 && !isReady; ++i)
        Run(1);
    EXPECT_EQ(isReady, true);
}

} // namespace
} // namespace zolt
