#include "host/outside/Outside.h"
#include "host/store/Files.h"
#include "tests/app/Seen.h"
#include "tests/support/RunningClient.h"
#include "tests/support/RunningMatch.h"

#include <gtest/gtest.h>

#include <filesystem>

namespace zolt {
namespace {

/// A plain file that nobody can read, whatever their rights.
void MakeUnreadable(const std::string& path)
{
    std::filesystem::create_directories(std::filesystem::path(path).parent_path());
    std::filesystem::create_symlink("/sys/class/net/lo/speed", path);
}

TEST(Scripts, AnUnreadableReplacementOfTheStartScriptEndsTheStart)
{
    RunningClient client;
    MakeUnreadable(host::Files::persistent + "/LuaProj/Logic/Start.lua.txt");
    EXPECT_FALSE(client.Start());
    EXPECT_NE(client.Errors().find("module 'Logic/Start' not found"), std::string::npos) << client.Errors();
}

TEST(Scripts, AnUnreadableStreamingFileGivesWayToTheResourceStore)
{
    RunningClient client;
    MakeUnreadable(host::Files::streaming + "/LuaProj/Logic/Start.lua.txt");
    EXPECT_NE(LuaManage::Instance().CustomLoaderMethod("Logic/Start").value_or(""), "");
}

TEST(Scripts, FindTheShellOfTheRunningClient)
{
    RunningClient client;
    ASSERT_TRUE(client.Start());
    client.RunScript(R"(
        function Swap(a, b) return b, a end
        local scripts = LuaManage.Instance
        local swapped = scripts:CallLuaFunction('Swap', {1, 'two'})
        assert(swapped.Length == 2 and swapped[0] == 'two' and scripts:CallLuaRetFunction('Swap', {}, swapped)[0] == 1)
        assert(scripts:CallLuaFunction('Unknown') == nil and scripts.mkLuaEnv.Global.Swap == Swap)

        GameAppRegion.Instance.Login_Group = 9
        assert(GameAppRegion.Instance.Login_Group == 9 and GameAppRuntimeConfigs.Instance.gameVersion == '0.0.0.0')

        local button, global = Node.Create('button'), GeDataMgr.Instance.Global
        local rect = button:AddComponent('RectTransform')
        global:AddGuideTarget('byRect', rect)
        global:AddGuideTarget('byNode', button)
        assert(global:GetGuideTargetTransform('byRect') == rect and global:GetGuideTargetTransform('byNode') == rect)

        Scenes.Load('IntermediateScene')
        Scenes.FindActive('Coroutine_Runner'):GetComponent('Coroutine_Runner'):StartCoroutine(
            coroutine.create(function() hasRun = true end))
        assert(hasRun)
    )");
}

TEST(Scripts, GetOutputsNilsAndTheRecordsThemselvesInAMatch)
{
    RunningMatch match;
    ASSERT_TRUE(match.Begin()) << match.Errors();
    match.RunScript(R"(
        local race = GeDataMgr.Instance.Race
        local hasHome, home = race:GetSelfHomePos()
        assert(hasHome and home.x > 0, 'own home')
        assert(select(2, race:GetUnitHomePos(race:GetSelfUnit())) == home and not race:GetUnitHomePos(nil), 'home of a unit')
        race:GetSkillInfo(0, -1).m_iSkillMana = 77
        assert(race:GetSkillManaSpend(0, -1) == 77, 'the record itself')
        assert(not pcall(race.SetSkillManaSpend, race, -1, 5, 0), 'setters need a real seat')
        assert(TableMgr.Instance:GetModelResPathG(987654) == nil, 'unknown model')
        assert(VectorEx.AsVector3XZ(Vector2(1, 2)) == Vector3(1, 0, 2) and EnumEx.ToInt(3) == 3, 'helpers')

        local node = Node.Create('original')
        local rect = node:CloneAndGetComponentAnyway('RectTransform')
        node:Destroy()
        GameObjectEx.ExSetActive(node, true)
        assert(rect and GameObjectEx.FindChild(node, 'a') == nil and ObjectEx.IsNull(node), 'destroyed')
        NetMgr.Instance:ProcessLoginMsg(1, '', 0)
    )");
}

TEST(Scripts, LeaveAVoiceChatThatBeginsAfterItsMatch)
{
    RunningMatch match;
    ASSERT_TRUE(match.Begin()) << match.Errors();
    match.TapAt(sight::MiddleOf(Seen("UIWidgetPanel/VoiceButton")), 1, 1);
    match.RunScript("Match.Leave()");
    GeMain::Instance().EndDueMatch(); // before the service answers
    match.RunFrames(2);
    EXPECT_FALSE(host::Outside::Instance().voice->IsRoomEntered());
}

} // namespace
} // namespace zolt
