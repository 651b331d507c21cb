#pragma once

#include "actors/ActorsComponents.h"
#include "actors/table/FeActorManager.h"
#include "base/text/Ids.h"
#include "core/CoreComponents.h"
#include "feed/FeedServices.h"
#include "feed/model/MatchFacts.h"
#include "host/Host.h"
#include "host/store/Files.h"
#include "host/system/EngineLog.h"
#include "match/MatchBinding.h"
#include "match/MatchServices.h"
#include "match/effects/GeChain.h"
#include "match/effects/GeEffectMgr.h"
#include "match/registry/GeUnitMgr.h"
#include "tables/NamedTables.h"
#include "tables/lookup/TableIndexes.h"
#include "tests/support/LoggedErrors.h"

namespace zolt {

/// Units and effects on the sample map, with the real tables and models. No match runs: the test sends the
/// records and lets the time pass. The unit 1 of camp 1 is the local player's. All is in sight until UseFog.
class ShownScene : public MatchScene
{
public:
    static constexpr int kFrame = 33;
    static constexpr int kSelf = 1;
    static constexpr Vector2 kMiddle{8000, 8000};

    ShownScene()
    {
        host::Files::data = "content";
        RegisterCoreComponents();
        RegisterActorsComponents();
        RegisterSceneComponents();
        for (const LoadStage stage : {LoadStage::StartOver, LoadStage::StartUp})
            for (TableManagerBase* table : TablesOf(stage))
                table->ReLoad();
        BuildTableIndexes();
        FeActorManager::Init();
        ActorSettings::Instance().bDefaultUsePool = true;
        FeedServices::Instance().scene = this;

        GeDataMgr::Instance().Initialize();
        DllInterfaceMgr::Init();
        DllInterfaceMgr::SetGeMapData_CurMap("Map/M003/Ground");
        DllInterfaceMgr::GeVisionMgr_Initialize("Map/M003/Ground");
        DllInterfaceMgr::SetGeMapData_NoWarFog(true);
        RaceData().SetRaceMapID(String2ID("M003"));
        RaceData().SetSelfCamp(1);
        RaceData().SetLocalPlayerLogicID(kSelf);
        RaceData().SetCurrentControlID(kSelf);
        RaceData().SetCurWatchPoint(kMiddle.x, kMiddle.y);
        MatchServices::Instance().cheats.OpenEffectLevel = false;
        Units().Initialize();
    }
    ~ShownScene() override
    {
        Effects().ClearData();
        Units().FinializeRace();
        GeChain::Instance().Finialize();
        DllInterfaceMgr::UnInit();
        host::Host::End();
    }

    static GeUnitMgr& Units() { return GeUnitMgr::Instance(); }
    static GeEffectMgr& Effects() { return GeEffectMgr::Instance(); }
    static void UseFog() { DllInterfaceMgr::SetGeMapData_NoWarFog(false); }
    /// The next test has new rows.
    template<class Row>
    static Row& Edit(const Row* row)
    {
        return const_cast<Row&>(need(row, "row"));
    }

    /// The first record of a unit, at a distance from the middle of the map.
    static BeShareUnitData Newcomer(int id, const char* type, int camp, Vector2 offset = {})
    {
        return {.iChangeFlag = BSUDCF_TYPEID | BSUDCF_POSX,
                .iChangeFlag1 = BSUDCF_CAMP | BSUDCF_PLAYER,
                .iUnitLogicID = id,
                .iUnitTypeID = String2ID(type),
                .iCamp = camp,
                .iPlayer = id <= 20 ? id - 1 : -1,
                .fPosX = kMiddle.x + offset.x,
                .fPosY = kMiddle.y + offset.y};
    }
    void Send(const BeShareUnitData& record) const
    {
        Units().LogicUpdateUnitDataWithContext({kSelf, time}, record);
    }
    void Send(const GeUnit& unit, BeShareUnitData record) const
    {
        record.iUnitLogicID = unit.GetID();
        Send(record);
    }
    /// Loaded and shown.
    GeUnit& Add(int id, const char* type, int camp, Vector2 offset = {})
    {
        Send(Newcomer(id, type, camp, offset));
        Run(5 * kFrame);
        return need(Units().GetUnitByID(id), "unit");
    }

    /// A logic frame and a display frame of the views.
    void UpdateViews()
    {
        time += kFrame;
        Units().LogicUpdate(kFrame);
        Units().LogicUpdate_UpdateOnce(kFrame);
        for (GeUnit* unit : Units().AllUnits())
            unit->Mover.UpdateUnitPosByFrame(time / kFrame, 1);
        Units().ShowUpdateUnit(kFrame);
        Effects().UpdateEffectShow(kFrame);
        GeChain::Instance().UpdateChain();
    }
    static void UpdateWorld()
    {
        DllInterfaceMgr::GeVisionMgr_Update();
        host::Host::Step(kFrame / 1000.0);
    }
    void Run(int milliseconds = kFrame)
    {
        for (const int end = time + milliseconds; time < end;) {
            UpdateViews();
            UpdateWorld();
        }
    }

    static std::string Errors() { return LoggedErrors(); }

    int GetGameTime() override { return time; }
    MatchUnit* GetUnitByID(int id) override { return Units().GetUnitByID(id); }

    int time = 30 * kFrame;
};

} // namespace zolt
