#include "script/lower/LowerFloors.h"

#include "base/flow/Clock.h"
#include "base/flow/CoroutineMgr.h"
#include "base/flow/Timer.h"
#include "core/events/EventManager.h"
#include "host/Host.h"
#include "host/system/EngineLog.h"
#include "host/system/Input.h"
#include "host/ui/Ui.h"
#include "tests/support/TestFolder.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

TEST(LowerFloors, GiveScriptsTheBase)
{
    Clock::Reset();
    Singletons::EndAll();
    LuaMachine lua;
    BindBase(lua);
    lua.Run(R"(
        local a, b = Vector3(1, 2, 2), Vector3(1, 0, 0)
        assert(a:Length() == 3 and (a + b * 2).x == 3 and -b == Vector3(-1, 0, 0) and a:Dot(b) == 1)
        assert(Quaternion.FromDegrees(Vector3(0, 90, 0)) * Vector3(0, 0, 1) ~= b)
        assert(Color(1, 0.5, 0) * 0.5 == Color(0.5, 0.25, 0, 0.5) and Rect(0, 0, 4, 2).Center == Vector2(2, 1))

        log = ''
        Clock.timeScale = 2
        local id
        id = Timer.Wait(0.15, function() log = log .. (Timer.Exists(id) and 't' or '-') end)
        Timer.Register(0.25, nil, function(ms) log = log .. ms .. ' ' end)
        Timer.Wait(0.35, function() log = log .. 'w' end, function(seconds) end, nil, true)
        Timer.Wait(0.35, function() log = log .. 'v' end, nil, {}, true)
        routine = CoroutineMgr.Global:StartCoroutine(coroutine.create(function()
            coroutine.yield(Wait.Seconds(0.3))
            log = log .. 'r' .. Clock.frameCount
        end))
        assert(routine.finished == false)
    )");
    for (int i = 0; i < 4; ++i) {
        Clock::Advance(0.1);
        CoroutineMgr::Instance().Update();
        TimerManager::Instance().Update(100);
    }
    EXPECT_EQ(lua.Get<std::string>("log"), "100.0 vw100.0 tr3");
    lua.Run("assert(routine.finished and not pcall(function() routine.finished = false end))");
}

TEST(LowerFloors, GiveScriptsTheHelpers)
{
    LuaMachine lua;
    BindBase(lua);
    lua.Run(R"(
        assert(Util.ID2String(Util.String2ID('ST14')) == 'ST14')
        local isSplit, parts = Util.SplitStringToList('a|b')
        assert(isSplit and #parts == 2 and parts[1] == 'b')
        local isSplitAgain, same = Util.SplitStringToList(nil, parts)
        assert(isSplitAgain == false and same == parts)
        assert(select(2, Util.FormatColorStr(255, 'a')) == '<color=#00FF00>a</color>')
        assert(Util.CutSubstring(nil, 3) == '' and Util.GetMD52String(nil) == '')
        assert(Util.GetIpAddressWithUrl(nil) == '255.255.255.255' and StringEx.FormatEx(nil) == 'ErrorFormat')
        assert(Util.GetMD52String(Util.GetString2MD5(('0f'):rep(16))) == ('0F'):rep(16))
        assert(Util.StringToCharArray('ab')[1] == 98 and Util.StringToCharArray('ab', 1, 1)[0] == 98)
        assert(Util.FormValueByBit({3, 4, 7, 1, 0, 0}) == 0x31)
        local largest = {5, 5, 5}
        assert(Util.CollectSortingValues(7, true, largest) == largest and table.concat(largest) == '755')
        assert(Vector3(Util.GetParabolaParamater(0, 0, 1, 1, 2, 0)) == Vector3(-1, 2, 0))
        assert(StringEx.FormatEx('{0:00} {1}', 5, 'x') == '05 x' and StringEx.FormatEx('{0}') == '-0-')
        assert(BitOpr.Instance:band(6, 3) == 2)
        assert(select(2, BeUtility.TranslateSkillTargetType(1 << 7)) == 7)
        assert(BeUtility.ArrayToString({1, -2}, ',') == '1,-2' and BeUtility.GetQualitySprite(9) == '')
        assert(BeUtility.zt002 == 387959500850 and BeUtility.zt012 == 387959501106)
        assert(BeUtility.UIntToColor(0xFFFF0000) == Color(1, 0, 0, 1) and Color(1, 0.5, 0):ToHex() == 'FF7F00FF')
        assert(TimerUti.GetTime(TimerFomatType.MS, 59.5) == '01 : 00' and TimerUti.GetTime(75) == '75')
        assert(Vector2(1, 2):AsVector3XZ(3) == Vector3(1, 3, 2))
    )");
}

TEST(LowerFloors, GiveScriptsTheListOfBytes)
{
    LuaMachine lua;
    BindBase(lua);
    lua.Run(R"(
        local function text(list)
            local each, shown = list:GetEnumerator(), ''
            while each:MoveNext() do shown = shown .. each.Current end
            return shown
        end
        local function isEven(number) return number % 2 == 0 end

        local list = ZoltList({3, 1, 2})
        local view = list:AsReadOnly()
        list:AddRange(list)
        list:InsertRange(1, '\4')
        assert(text(view) == '3412312' and not pcall(view.Add, view, 1))
        assert(list:IndexOf(3, 1) == 4 and list:IndexOf(3, 1, 2) == -1 and list:LastIndexOf(1, 4) == 2)
        for refusal, range in pairs({['index is negative'] = {-1, 1}, ['count is negative'] = {1, -1},
                                     ['count is too large'] = {1, 3}, ['out of range'] = {7, 1}}) do
            local _, message = pcall(list.LastIndexOf, list, 1, table.unpack(range))
            assert(tostring(message):find(refusal), refusal)
        end
        assert(list:FindIndex(2, isEven) == 3 and list:FindLast(isEven) == 2 and text(view:FindAll(isEven)) == '422')
        assert(list:RemoveAll(isEven) == 3 and not pcall(list.Exists, list))
        list:Sort(function(a, b) return b - a end)
        assert(text(list) == '3311')
        list:Reverse()
        assert(list:BinarySearch(2) == -3)
        local array = list:ToArray()
        list:CopyTo(3, array, 0, 1)
        assert(text(array) == '3133')
        ListEx.FastRemoveAt(array, 1)
        assert(text(array) == '333' and ListEx.GetAt(array, 3, 9) == 9)

        list:ClearValueTypeList()
        list:SetSize(3)
        list.Capacity = 5
        assert(text(list) == '113' and list.Capacity == 5)
        local each = list:GetEnumerator()
        list:Reverse()
        assert(not pcall(each.MoveNext, each))
    )");
}

TEST(LowerFloors, GiveScriptsTheScene)
{
    host::RegisterUiComponents();
    LuaMachine lua;
    BindBase(lua);
    BindHost(lua);
    lua.Run(R"(
        local window = Node.Create('Window')
        local row = Node.Create('Row', window)
        row.localPosition = Vector3(1, 2, 3)
        assert(window:Find('Row') == row and row.parent == window and window:Child(0).localPosition.z == 3)

        local icon = Node.Create('Icon', row)
        icon:SetParent(window)
        assert(icon.position == Vector3(1, 2, 3)) -- it stays where it was

        local toggle = row:AddComponent('Toggle')
        assert(toggle == row:GetComponent('Toggle') and toggle:TypeName() == 'Toggle' and toggle.node == row)
        local heard = ''
        local function hear(isOn) heard = heard .. tostring(isOn) end
        toggle.onValueChanged:Add(hear)
        toggle.isOn = true
        toggle.onValueChanged:Remove(hear)
        toggle.isOn = false
        assert(heard == 'true' and toggle.interactable)

        local label = window:AddComponent('Text')
        label.text, label.fontSize = '12', 20
        assert(label.text == '12' and label.fontSize == 20 and label.preferredSize.x > 0)

        local choice = row:AddComponent('DropDown')
        choice:SetOptions({DropDownOption('easy'), DropDownOption('hard')})
        choice.onValueChanged:Add(function(place) heard = place end)
        choice.value = 7
        assert(choice.value == 1 and heard == 1)
        local typed = row:AddComponent('InputField')
        typed.onValueChanged:Add(function(text) heard = text end)
        typed.characterLimit, typed.text = 3, 'hello'
        assert(heard == 'hel')

        window:Destroy()
        assert(not IsAlive(row) and not IsAlive(toggle))
        timer = Timer.Run(print, row)
        late = CoroutineMgr.Global:StartCoroutine(coroutine.create(error), row)
        other = CoroutineMgr.Global:StartCoroutine(coroutine.create(function() stopped = false end))
        CoroutineMgr.Global:StopAllCoroutines(row)
    )");
    TimerManager::Instance().Update(33);
    CoroutineMgr::Instance().Update();
    lua.Run("assert(not Timer.Exists(timer) and not late.finished and stopped == false)");
}

TEST(LowerFloors, GiveScriptsTheDeviceAndItsInput)
{
    host::TestFolder folder;
    LuaMachine lua;
    BindBase(lua);
    BindHost(lua);
    BindEngineCore(lua);
    host::Input::PressKey(host::Key{'f'});
    host::Input::PressPointer(3, {10, 20});
    lua.Run(R"(
        assert(Input.IsPressed(string.byte('f')) and not Input.IsHeld(Key.Escape))
        assert(Input.FindPointer(3).position == Vector2(10, 20) and Input.Pointers().Count == 1 and not Input.FindPointer(4))
        local device = Device.thisDevice
        assert(device.screenWidth == 1280 and device.platform == Platform.Desktop and not device:IsPhone())
        RenderQuality.renderQuality = RenderQuality.kRenderQualities[0]
        assert(RenderQuality.renderQuality.smoothSamples == 1)

        local picture = Texture(2, 1)
        picture:Clear(Color(1, 0, 0, 1))
        local path = Files.persistent .. '/red.png'
        Files.Write(path, picture:WritePng())
        local read = Texture.ReadPicture(Files.Read(path))
        assert(read.width == 2 and read.height == 1 and #picture:WriteJpeg() > 0)

        local heard
        local function hear(entry) heard = entry.text end
        EngineLog.onMessage:Add(hear)
        EngineLog.Write(LogType.Warning, 'storm')
        EngineLog.onMessage:Remove(hear)
        assert(heard == 'storm')

        local query = WebQuery('http://localhost/', 'PUT')
        query.headers = {WebHeader('a', 'b')}
        local request = WebRequest.Make(query)
        assert(request.query.headers[0].value == 'b' and not request.isDone)

        local box = Bounds(Vector3(0, 0, 0), Vector3(1, 1, 1))
        box:Encapsulate(Vector3(3, 0, 0))
        assert(box.Max.x == 3 and Ray(Vector3(0, 0, 0), Vector3(0, 0, 1)):At(2).z == 2 and Vector4(1, 2, 3, 4).w == 4)
    )");
    host::Input::ReleasePointer(3, {});
    host::Input::EndFrame();
}

TEST(LowerFloors, GiveScriptsTweensAndAnimations)
{
    LuaMachine lua;
    BindBase(lua);
    BindHost(lua);
    lua.Run(R"(
        node, heard = Node.Create('Icon'), ''
        local plan = TweenPlan()
        plan.loops, plan.loop = 2, TweenLoop.ThereAndBack
        plan.onComplete = function() heard = heard .. 'back ' end
        tween = Tween.Play(TweenStep.LocalMoveTo(node, Vector3(4, 0, 0), 1, Ease.Linear), plan)
        Tween.PlayInTurn({TweenStep.Interval(0.5), TweenStep.CallStep(function() heard = heard .. 'half ' end)})
        node:AddComponent('ParticleSystem'):Play()
        assert(not node:AddComponent('Animation'):Play('walk'))
    )");
    host::Host::Step(0.5);
    lua.Run("assert(node.localPosition.x == 2 and tween:IsPlaying() and heard == 'half ')");
    host::Host::Step(1.5);
    lua.Run("assert(node.localPosition.x == 0 and not tween:IsPlaying() and heard == 'half back ')");
}

TEST(LowerFloors, GiveScriptsCamerasAndRenderers)
{
    LuaMachine lua;
    BindBase(lua);
    BindHost(lua);
    BindEngineCore(lua);
    lua.Run(R"(
        local camera = Node.Create('Camera'):AddComponent('Camera')
        camera.node.position = Vector3(0, 0, -10)
        local onScreen = camera:WorldToScreen(Vector3(0, 0, 0))
        assert(onScreen.x == 640 and onScreen.y == 360 and onScreen.z == 10)
        camera.sees = LayerMask(1)
        assert(camera.sees:Has(0) and not camera.sees:Has(5) and Camera.Main() == nil)

        line = Node.Create('Line'):AddComponent('LineRenderer')
        line.positions = {Vector3(0, 0, 0), Vector3(0, 1, 0)}
        local material = Material.Create('Particles/Add')
        material:SetFloat('_Alpha', 0.5)
        line.sharedMaterial = material
        local own = line:OwnMaterial()
        own.color = Color(1, 0, 0, 1)
        assert(material.color ~= own.color and own.shader == 'Particles/Add' and own:HasProperty('_Alpha'))
    )");
    host::Host::Step(0.03);
    lua.Run("assert(line:IsSeen())");
}

TEST(LowerFloors, GiveScriptsEventsAndLog)
{
    EventManager::ClearAllListeners();
    host::EngineLog::Clear();
    LuaMachine lua;
    BindEngineCore(lua);
    lua.Run(R"(
        heard = ''
        function Hear() heard = heard .. 'e' end
        local Events = QEngine.EventManager
        Events.AddListener('Changed', Hear)
        Events.AddListener(QEngine.EventType.Crash, Hear)
        Events.DispatchEvent('Changed')
        Events.DispatchEvent(QEngine.EventType.Crash)
        assert(Events.GetListenerMethod('Changed').Count == 1 and Events.GetAllEventName()[0] == 'Changed')
        Events.RemoveListener('Changed', Hear)
        Events.DispatchEvent('Changed')

        Events.addEventListener(QEngine.EventType.SceneLoading, function(event)
            heard, kept = heard .. event.data, event
        end)
        Q7Debug.LogFormat('{0:00} of {1}', DLogType.Logic, 3, 'four')
    )");
    EventManager::dispatchEvent(EventType::SceneLoading, 0.5f);
    EXPECT_EQ(lua.Get<std::string>("heard"), "ee0.5");
    EXPECT_THROW(lua.Run("return kept.type"), ScriptError); // it was lent
    EXPECT_EQ(host::EngineLog::Entries().back().text, "[Logic] 03 of four");
    lua.Run("Q7Debug.LogErrorFormat('{0}!', 5)");
    EXPECT_EQ(host::EngineLog::Entries().back().text, "5!");
}

} // namespace
} // namespace zolt
