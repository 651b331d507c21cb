#include "script/lower/LowerFloors.h"

#include "base/Singleton.h"
#include "base/flow/CoroutineMgr.h"
#include "base/probe/ZoltProfiler.h"
#include "core/CoreComponents.h"
#include "core/resources/GameResource.h"
#include "core/settings/GameAppConfigs.h"
#include "host/Host.h"
#include "host/scene/Scene.h"
#include "host/system/Device.h"
#include "host/system/EngineLog.h"
#include "script/LuaManage.h"
#include "tests/support/RunTest.h"
#include "tests/support/TestFolder.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

class CoreClassesTest : public RunTest
{
protected:
    CoreClassesTest()
    {
        BindBase(lua);
        BindHost(lua);
        BindEngineCore(lua);
    }

    host::TestFolder folder;
    host::TestAssets assets;
    LuaMachine lua;
};

TEST_F(CoreClassesTest, LeaveAloneWhatIsNilOrDestroyed)
{
    lua.Run(R"(
        local gone = Node.Create('gone')
        local animation = gone:AddComponent('Animation')
        assert(not ObjectEx.IsNull(gone) and not ObjectEx.IsNull(0))
        gone:Destroy()
        assert(gone:IsNull() and VantorObjectEx.IsDestroyed(nil))
        gone:ExSetActive(true)
        GameObjectEx.FastSetActive(nil, false)
        animation:ExPlay('run', true)
        assert(gone:FindChild('a') == nil and gone:GetComponentAnyway('Animation') == nil)
        assert(gone:FindChildGetComponentAnyway('a', 'Animation') == nil and GameObjectEx.Clone(gone) == nil)
        assert(TransformEx.FindCompontsInChild(nil, 'Animation') == nil)

        local resources = QEngine.GameResource.GetInstance()
        assert(not resources:IsValidPath(nil) and resources:LoadConfigFile(nil, nil) == nil)
        assert(resources:LoadSpriteAtlas('None', nil) == nil)
        assert(resources:LoadSprite('None', nil) == resources:GetWhiteSprite())
        resources:LoadSpriteAsync(nil, nil)
        assert(resources:LoadTextAsset(nil) == nil)
        QEngine.EventManager.RemoveListener('Never', nil)
        resources:UnloadAsset(nil)
        Q7Debug.Log('text', nil, DLogType.Warning)
    )");
    EXPECT_EQ(host::EngineLog::Entries().back().text, "[Warning] text");
}

TEST_F(CoreClassesTest, ScriptsSwitchTheEdgesOfAScreenAdapter)
{
    RegisterCoreComponents();
    host::thisDevice.screenWidth = 2000;
    host::thisDevice.screenHeight = 1000;
    lua.Run(R"(
        local node = Node.Create('panel')
        local rectangle = node:AddComponent('RectTransform')
        local adapter = node:AddComponent('NotchinScreenAdapter')
        local left = rectangle.offsetMin.x
        adapter.adaptWidthBorder = true
        adapter:Refresh()
        assert(rectangle.offsetMin.x == left + 60)
        adapter.forceFullScreenWidth = true
        adapter:Refresh()
        assert(rectangle.offsetMin.x == left)
        adapter.adaptWidthBorder, adapter.forceFullScreenWidth = nil, nil
        assert(not adapter.adaptWidthBorder and not adapter.adaptBottomBorder and not adapter.forceFullScreenHeight)
        adapter:Refresh()
        assert(rectangle.offsetMin.x == left)
        node:Destroy()
        assert(not pcall(function() adapter.adaptBottomBorder = true end))
    )");
}

TEST_F(CoreClassesTest, PrintWritesIntoTheLog)
{
    lua.Run("print('a', nil, 1.5, false) print()");
    const std::vector<host::LogEntry> entries = host::EngineLog::Entries();
    ASSERT_GE(entries.size(), 2u);
    EXPECT_EQ(entries.end()[-2].text, "a\tnil\t1.5\tfalse");
    EXPECT_EQ(entries.back().text, "");
    EXPECT_THROW(lua.Run("print(setmetatable({}, {__tostring = function() error('no text') end}))"),
                 ScriptError);
}

TEST_F(CoreClassesTest, LetRoutinesWaitForASceneOrElseAFrame)
{
    assets.files["Scenes/a.node"] = "node a { node First { } }";
    assets.files["Scenes/b.node"] = "node b { }";
    lua.Run("\xEF\xBB\xBF"
            R"(
        local mgr = CoroutineMgr.Instance
        mgr.Global:StartCoroutine(IEnumeratorHolder(coroutine.create(function()
            coroutine.yield(true)
            coroutine.yield({})
            coroutine.yield(Wait.EndOfFrame())
            local load = Scenes.LoadAsync('a')
            coroutine.yield(load)
            assert(load:IsDone())
            QEngine.EventManager.addEventListener(QEngine.EventType.SceneLoadEnd, function(event)
                heard = event.data.MapName
            end)
            QEngine.GameResource.GetInstance():LoadSceneAsync(nil, 'b', LoadSceneMode.Additive, nil, function(load)
                heard = heard .. load.MapName .. load.data .. Scenes.FindActive('First').name
            end)
        end)))
    )");
    for (int i = 0; i < 20; ++i) {
        host::Host::Step(0.1);
        CoroutineMgr::Instance().Update();
    }
    EXPECT_EQ(lua.Get<std::optional<std::string>>("heard"), "bb1.0First");
}

TEST_F(CoreClassesTest, GiveScriptsResources)
{
    assets.files["Unit/a.node"] = "node a { node Head { } }";
    assets.files["Map/M003.txt"] = "\xEF\xBB\xBFmap";
    lua.Run(R"(
        heard = ''
        resources = QEngine.GameResource.GetInstance()
        local function hear(event)
            arrived = event.data
            heard = heard .. arrived.strName .. arrived.Index .. arrived.obj.root:Child(0).name
        end
        assert(resources:LoadResource('', 'Unit/a', QEngine.ActorType.ActorType_PreFab, 7, hear))
        assert(not resources:LoadResource('', '-', QEngine.ActorType.ActorType_PreFab, 7, hear))

        local files = QEngine.FeFile.GetInstance()
        files:Init({})
        local map = files:OpenConfigFile('Map/M003', 'maps')
        assert(map.strFileName == 'Map/M003' and map.strBundleName == 'maps')
        assert(map.Content.text == 'map' and #map.Content.bytes == 6)
        assert(QEngine.EngineLoadData.CreateForTextAsset(resources:Load('Map', 'M003')).text == 'map')
        assert(not resources:Load('Map/M004') and not files:OpenConfigFile(nil, nil))
        resources:LoadConfigFileAsync('maps', 'Map/M003', function(event) late = event.data end)
        assert(not resources:LoadResourceSynchronize('', 'Unit/a', true)) -- on its way
        assert(resources:LoadResourceSynchronize('', 'Map/M003', true) == resources:GetCachedResource('Map/M003'))
    )");
    for (int i = 0; i < 4; ++i)
        host::Host::Step(0.1);
    EXPECT_EQ(lua.Get<std::string>("heard"), "Unit/a7Head");
    lua.Run(R"(
        assert(late.strBundleName == 'maps' and late.Content.text == 'map' and arrived.strName == 'Unit/a')
        local pools = QEngine.ObjectPoolManager.Instance
        pools:CreatePool('cells', 0, 2, resources:GetCachedGameObject('Unit/a'))
        local cell = pools:Get('cells')
        pools:Release('cells', cell)
        assert(cell.parent == pools.PoolRootObject and pools:Get('cells') == cell)
        local pool = pools:GetPool('cells')
        pool:ReturnObjectToPool('others', cell)
        assert(cell.isActive)
        pool:ReturnObjectToPool('cells', cell)
        assert(pool:NextAvailableObject() == cell and not pools:GetPool('others'))
    )");
}

TEST_F(CoreClassesTest, GiveScriptsFilesAndSettings)
{
    lua.Run(R"(
        local files = QEngine.FeFile.GetInstance()
        local file = files:CreateFile('notes')
        assert(files:WriteByteToFile(file, 'a\0b') and files:CloseFile(file))
        local notes = files:OpenExternalFile('notes')
        assert(notes.Content.bytes == 'a\0b' and not notes.Content.text and not notes.strBundleName)
        assert(not QEngine.EngineLoadData.CreateForFile('no such file').bytes)

        GameAppConfig.Instance.StatisticMap = 'M003'
        GameConfigMgr.Instance:GameConfigSetItem('acount', 'x')
        assert(GameConfigMgr.Instance:GameConfigGetItem('acount') == 'x')
        GameSetting.Instance:SetFangYanType(GameSetting.FangYanType.SiChuan)
        assert(GameSetting.Instance:GetFangYanType() == 2)
        assert(QEngine.proFile.SetThreadPriority('3') == 'SetThreadPriority ok')
        assert(QEngine.proFile.SetThreadPriority('4') == nil and QEngine.proFile.ShowFps() == nil)
        assert(NotchinScreenInfo.Instance.bIsWideScreen == (NotchinScreenInfo.NORMAL_SCREEN_RATIO < 1280 / 720))
    )");
    EXPECT_EQ(GameAppConfig::Instance().StatisticMap, "M003");
    GameAppConfig::Instance() = {};
}

TEST_F(CoreClassesTest, AFullCleanUpFreesResourcesThatScriptsHaveDropped)
{
    assets.files["Map/M003.txt"] = "map";
    LuaMachine& machine = LuaManage::Instance().mkLuaEnv();
    BindEngineCore(machine);
    machine.Run("map = QEngine.GameResource.GetInstance():Load('Map/M003')");
    GCAll();
    machine.Run("assert(map.text == 'map')  map = nil");
    EXPECT_EQ(assets.read.size(), 1u);
    GCAll();
    host::Assets::Load("Map/M003");
    EXPECT_EQ(assets.read.size(), 2u);
}

TEST_F(CoreClassesTest, GiveScriptsEventsWithDataAndTheProfiler)
{
    lua.Run(R"(
        local Events, heard = QEngine.EventManager, ''
        local function hear(event)
            local data = event.data
            heard = heard .. (type(data) == 'userdata' and data.y or type(data) == 'table' and data[1] or data)
        end
        Events.addEventListener(QEngine.EventType.Exception, hear)
        for _, data in ipairs({'text', 3, 0.5, Vector2(7, 8), {'own'}}) do
            Events.dispatchEvent(QEngine.EventType.Exception, data)
        end
        assert(heard == 'text30.58.0own', heard)
        Events.removeEventListener(QEngine.EventType.Exception, hear)
        assert(QEngine.EventData(QEngine.EventType.Crash, 5).data == 5)
        local own = QEngine.EventData.NewEventData(QEngine.EventType.Crash, {y = 1})
        assert(own.type == QEngine.EventType.Crash and own.data.y == 1)
        own:Release()
        assert(own.data == nil)

        ZoltProfiler.bIsActiveProfiler = true
        ZoltProfiler.OnGameStart()
        assert(ZoltProfiler.bIsEnableTemp)
        ZoltProfiler.bIsActiveProfiler = false
        assert(not ZoltProfiler.bIsEnableTemp)
    )");
}

TEST_F(CoreClassesTest, GiveScriptsTheSlowFrames)
{
    static double s_now;
    s_now = 1;
    BaseServices::Instance().profiledMatch = [] { return ProfiledMatch{60, 1800, true, 2}; };
    BaseServices::Instance().steadySeconds = [] { return s_now += 0.5; };
    lua.Run(R"(
        ZoltProfiler.bIsEnableTemp = true
        for frame = 1, 3 do
            ZoltProfiler.OnMainUpdateStart()
            ZoltProfiler.BeginSample('MainApp.Update')
            ZoltProfiler.EndSample()
        end
        local slow = ZoltProfiler.aTempRecords[0]
        assert(slow.eModuleTitle == 'MainApp.Update' and slow.time == 0.5 and slow.strLoadRes == '-')
        assert(slow.value == 2.5 and slow.callCount == 1)
        assert(slow.iGameTime == 60 and slow.gameFrameCount == 1800 and slow.bIsTwoLink and slow.iCurrSockType == 2)
    )");
    ZoltProfiler::Clear();
}

TEST_F(CoreClassesTest, GiveScriptsTheLogWithTheObjectsThatItIsAbout)
{
    host::EngineLog::Clear();
    lua.Run(R"(
        local unit = Node.Create('unit')
        Q7Debug.Log('a', unit)
        Q7Debug.LogWarning('b', unit, DLogType.Network)
        Q7Debug.LogError('c', DLogType.AI)
        Q7Debug.LogFormat(unit, '{0}+{1}', DLogType.Logic, 1, 2)
        Q7Debug.LogFormat('{0}', nil, 7)
        Q7Debug.LogFormat('plain')
        Q7Debug.LogErrorFormat(unit, '{0}', 3)
        Q7Debug.Assert(true, 'fine')
        Q7Debug.Assert(false, unit)
        Q7Debug.AssertFormat(true, 'fine')
        Q7Debug.AssertFormat(false, unit, '{0} is gone', 'it')
        Q7Debug.LogException('e')
        Q7Debug.Break()
    )");
    const LifeId unit = host::Scenes::Active().FindRoot("unit")->Life();
    std::string texts;
    for (const host::LogEntry& entry : host::EngineLog::Entries())
        texts += entry.text + (entry.context == unit ? " (unit)\n" : "\n");
    EXPECT_EQ(
        texts,
        "[Log] a (unit)\n[Network] b (unit)\n[AI] c\n[Logic] 1+2 (unit)\n[Log] 7\n[Log] plain\n3 (unit)\n"
        "Assertion failed (unit)\nit is gone (unit)\ne\n");
}

TEST_F(CoreClassesTest, GiveScriptsPointsOnTheScreen)
{
    lua.Run(R"(
        local graph = QEngine.FeGraph.GetInstance()
        local camera = Node.Create('camera'):AddComponent('Camera')
        local point = graph:_3Dto2D(camera, Vector3(0, 0, 10))
        assert(point == graph:_3Dto2D(camera, 0, 1000, 0) and point.x == 640 and point.y == 360)
        assert(graph:_3Dto2D(nil, Vector3(1, 2, 3)) == Vector3(1, 2, 3))
        graph:SetTimeScale(0.5)
        assert(graph:GetTimeScale() == 0.5 and graph:GetWidth() == 0 and not graph:FadeIn())
        graph:SetTimeScale(1)
        local isFound, planeX, planeY = graph:_2Dto3DPlane(1, 2)
        assert(isFound and planeX == 0 and planeY == 0 and select(2, graph:GetTextQuadInfoEx('text')) == 1)

        local x, y, z = QEngine.Common.ParseLogic2VantorCoordinate(100, 200, 300)
        assert(Vector3(x, y, z) == Vector3(1, 3, 2) and QEngine.Common.GetSceneAllObject()[0] == camera.node)
        MultipleResolutionRender.Init()
        assert(MultipleResolutionRender.RT.width == 896)
    )");
}

TEST_F(CoreClassesTest, GiveScriptsShortWaysWithNodes)
{
    lua.Run(R"(
        local panel = Node.Create('Panel')
        local label = Node.Create('Label', Node.Create('Row', panel))
        assert(panel:FindChild('Label') == label and not panel:FindChildComponent('Label', 'Image'))
        local image = panel:FindChildGetComponentAnyway('Label', 'Image')
        assert(image == label:GetComponentAnyway('Image') and image == panel:FindChildComponent('Label', 'Image'))
        local spring = label:AddComponent('SpringBone')
        assert(label:ExUpdateDynamicBones(false)[0] == spring and not spring.isEnabled)
        local found = panel:FindCompontsInChild('SpringBone')
        assert(found.Count == 1 and found[0] == spring and label:FindCompontsInChild('SpringBone').Count == 0)
        label.localPosition, label.localScale = Vector3(1, 0, 0), Vector3(2, 2, 2)
        local copy = label:CloneAndGetComponentAnyway('Image', panel).node
        assert(copy.parent == panel and copy.localPosition == Vector3() and copy.localScale == Vector3(1, 1, 1))
        GameObjectEx.FastSetActive(panel, false)
        assert(panel.position == GameObjectEx.UNACTIVE_POS)
        panel:ExSetActive(false)
        assert(not label.isActiveInHierarchy and not image:IsDestroyed())
        panel:Destroy()
        assert(label:IsDestroyed() and image:IsDestroyed() and found[0] == nil)
    )");
}

TEST_F(CoreClassesTest, GiveScriptsShortWaysWithLists)
{
    lua.Run(R"(
        local _, letters = Util.SplitStringToList('a|b|c|d')
        letters:FastRemoveAt(1)
        letters:FastRemoveAt(letters:IndexOf('x'))
        assert(letters.Count == 3 and letters[1] == 'd' and letters:GetAt(3, '-') == '-' and letters:GetAt(0) == 'a')
        letters:FastRemoveAt(2)
        assert(letters.Count == 2 and not letters:GetAt(-1))
    )");
}

} // namespace
} // namespace zolt
