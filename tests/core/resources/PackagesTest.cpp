#include "core/files/DownHandler.h"
#include "core/frame/GameThreadMgr.h"
#include "core/resources/ResourceController.h"
#include "host/Host.h"
#include "host/store/Files.h"
#include "tests/support/RunTest.h"
#include "tests/support/TestFolder.h"
#include "tests/support/TestServer.h"
#include "tests/support/ZipFile.h"

#include <gtest/gtest.h>

#include <chrono>
#include <thread>

namespace zolt {
namespace {

class PackagesTest : public RunTest
{
protected:
    PackagesTest()
    {
        ResourcesUtility::Instance().DataPath = folder.path + "/packages/";
        std::filesystem::create_directories(ResourcesUtility::Instance().DataPath + "ui");
    }

    static void Write(const std::string& package, const std::map<std::string, std::string>& files)
    {
        WriteZipFile(ResourcesUtility::Instance().DataPath + package, files);
    }
    static std::string TextOf(const std::shared_ptr<host::Asset>& asset)
    {
        const auto text = std::dynamic_pointer_cast<host::TextAsset>(asset);
        return text ? text->bytes : "none";
    }

    host::TestFolder folder;
};

TEST_F(PackagesTest, AResourceComesWithThePackagesThatItNeeds)
{
    Write("packages", {{"AssetBundleManifest.txt", "ui/main.vantor3d shared.vantor3d\n"}});
    Write("ui/main.vantor3d", {{"Main.txt", "main"}, {"more/Other.txt", "other"}});
    Write("shared.vantor3d", {{"Shared.txt", "shared"}});

    ResourceController& packages = ResourceController::Instance();
    EXPECT_EQ(TextOf(packages.LoadAsset("UI/Main")), "main");
    EXPECT_EQ(packages.LoadAllAsset("UI/Main").size(), 2u);
    EXPECT_EQ(packages.LoadAsset("UI/Other"), nullptr);

    std::filesystem::remove(ResourcesUtility::Instance().DataPath + "shared.vantor3d");
    EXPECT_EQ(TextOf(packages.LoadAsset("Shared")), "shared"); // it came with the other
    EXPECT_TRUE(packages.UnloadAssetBundle("UI/Main", true));
    EXPECT_FALSE(packages.UnloadAssetBundle("UI/Main", true));
    EXPECT_EQ(packages.LoadAsset("Shared"), nullptr);
}

TEST_F(PackagesTest, ARoutineWaitsForAResource)
{
    Write("ui/main.vantor3d", {{"Main.txt", "main"}});
    const auto there = ResourceController::Instance().LoadAssetAsync("UI/Main");
    const auto missing = ResourceController::Instance().LoadAssetAsync("UI/Missing");
    EXPECT_FALSE(there->IsDone());
    for (int i = 0; i < 4; ++i)
        host::Host::Step(0.1);
    EXPECT_TRUE(there->IsDone() && missing->IsDone());
    EXPECT_EQ(TextOf(there->Asset), "main");
    EXPECT_EQ(missing->Asset, nullptr);
}

TEST_F(PackagesTest, ADownloadIsToldWhenItsFileIsComplete)
{
    std::string seen;
    const host::TestServer server({"HTTP/1.1 200 OK\r\nContent-Length: 10\r\n\r\nfrom there"});
    DownHandler::Init([&seen](const std::string& file) { seen += host::Files::Read(file) + ";"; });
    DownHandler::Dowing("", folder.path + "/lost");
    DownHandler::Dowing(server.url, folder.path + "/new/file");
    for (int i = 0; i < 5000 && seen.empty(); ++i) {
        GameThreadMgr::Instance().Update(0);
        std::this_thread::sleep_for(std::chrono::milliseconds(2));
    }
    EXPECT_EQ(seen, "from there;");
    DownHandler::DeInit();
    EXPECT_FALSE(host::Files::Exists(folder.path + "/lost"));
}

TEST_F(PackagesTest, TheEndOfDownloadsWaitsForNoServer)
{
    const host::TestServer silent({});
    DownHandler::Dowing(silent.url, folder.path + "/file");
    const auto start = std::chrono::steady_clock::now();
    DownHandler::DeInit();
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(10));
}

} // namespace
} // namespace zolt
