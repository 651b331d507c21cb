#include "host/store/Files.h"
#include "tests/support/RunningClient.h"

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

} // namespace
} // namespace zolt
