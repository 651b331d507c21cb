#include "core/frame/GameThreadMgr.h"
#include "core/settings/OSInfo.h"
#include "platform/sdk/ZQSDKHandler.h"
#include "platform/sdk/ZoltPlugin.h"
#include "tests/platform/PlatformTest.h"

#include <future>

namespace zolt {
namespace {

using host::JavaArguments;
using host::JavaValue;

constexpr const char* kLibrary = "com.zqplugin.vantor.ZQVantorHelper";

JavaValue Fail(std::string_view, const JavaArguments&) { throw host::JavaError("it broke"); }

struct SdkTest : PlatformTest
{
    std::shared_ptr<ZQSDKHandler> MakeHandler()
    {
        return ZQSDKHandler::Create([this](int request, int result, const std::string& data) {
            EXPECT_EQ(std::this_thread::get_id(), mainThread);
            results.push_back(Format("{0} {1} {2}", request, result, data));
            if (request == ZQSDKConst::REQ_LOGOUT) throw Error("the script failed");
        });
    }

    Texts Results()
    {
        java.Flush();
        GameThreadMsgMgr::Instance().MainThreadJobsQueue.Update(true);
        return std::exchange(results, {});
    }

    const std::thread::id mainThread = std::this_thread::get_id();
    Texts results;
};

TEST_F(SdkTest, ResultsReachTheMainThreadAndTokensNoLog)
{
    const auto handler = MakeHandler();
    handler->Init();
    EXPECT_THROW(handler->Init(), Error);
    ZQSDKHandler::Logout();
    ZQSDKHandler::Login();
    ZQSDKHandler::GetChannelID();
    handler->onZQSDKResult("named", 0, "token");
    handler->bIsInit = false;

    EXPECT_EQ(Results(), (Texts{"0 0 ", "4 0 ", R"(1 0 {"uid":"10001","token":"desktop"})", "6 0 desktop"}));
    EXPECT_TRUE(handler->bIsInit);
    EXPECT_EQ(host::Outside::Instance().crash->channel, "desktop");
    EXPECT_EQ(CountLogged("the script failed"), 1);
    EXPECT_EQ(CountLogged("token"), 0);

    ZQSDKHandler::Login();
    handler->DeInit();
    EXPECT_EQ(Results(), Texts());
}

TEST_F(SdkTest, TheHandlerBuildsItsRequestsAndSendsThemOnlyWhenReady)
{
    ZQSDKHandler::Login();
    MakeHandler()->bIsInit = false;
    EXPECT_EQ(ZQSDKHandler::ToolExtend("zip", "a", "b"), "");
    EXPECT_EQ(JavaCalls(), Texts());

    MakeHandler();
    ZQSDKHandler::ToolExtend("zip", "a", "b");
    ZQSDKHandler::BindPhone("1\"2", "34");
    ZQSDKHandler::OpenUserCenter("5");
    ZQSDKHandler::QuerySkus({});
    ZQSDKHandler::Pay({.Uid = "7", .SdkMemo = "x"});
    ZQSDKHandler::Share({.Title = "t"});
    ZQSDKHandler::ShowFAQ(std::nullopt);
    EXPECT_EQ(JavaCalls(),
              (Texts{"toolExtend(zip, {fileName=a filePath=b}, object)",
                     R"(bindPhone({"mobile":"1\"2","code":"34"}, object))",
                     R"(openUserCenter({"areaId":"5","page":"phone"}))", "querySkus([], object)",
                     R"(pay({"uid":"7","memo":"memo","sdk_memo":"x"}, object))",
                     R"(share({"title":"t","platform":"0","type":"0"}, object))", "showFaqs(null)"}));
}

TEST_F(SdkTest, APostedCallHasItsOwnArgumentsAndStoresItsReceiverWhenItRuns)
{
    struct Receiver : IZQSDKVantorCallback
    {
        void onZQSDKResult(int request, int, const std::string&) override { heard.push_back(request); }
        void onZQSDKResult(const std::string&, int, const std::string&) override {}
        std::vector<int> heard;
    };
    const auto early = std::make_shared<Receiver>();
    const auto late = std::make_shared<Receiver>();
    std::promise<void> go;
    java.RunOnUiThread([&] { go.get_future().wait(); });

    MapOrNull values = MakeTextMap({{"a", 1}});
    ZQSDKHelper::playAd(values, late);
    values->Clear();
    ZQSDKHelper::toolExtend("now", std::nullopt, early);
    go.set_value();
    EXPECT_EQ(JavaCalls(), (Texts{"toolExtend(now, null, object)", "playAd({a=1}, object)"}));

    ZQSDKHelper::showFloat(early);
    ZQSDKHelper::login(nullptr);
    java.Flush();
    EXPECT_TRUE(early->heard.empty());
    EXPECT_EQ(late->heard, std::vector{ZQSDKConst::REQ_AD});
}

TEST_F(SdkTest, TheRunMayEndWhileResultsAreOnTheirWay)
{
    MakeHandler()->Init();
    for (int i = 0; i < 200; ++i) {
        ZQSDKHandler::Login();
        ZQSDKHelper::tool("", MakeHandler());
    }
}

TEST_F(SdkTest, FailuresOfTheJavaSide)
{
    for (const char* name :
         {kLibrary, "cn.velmora.zolt.ZoltPlugin", "com.zq.framework.utils.ZQMetaDataUtils"})
        java.Define(name, Fail);
    ZQSDKHelper::closeHeartBeat();
    java.Flush();
    ZQSDKHandler::GetZQSDKStaticInfo();
    EXPECT_TRUE(ZoltPlugin::HasPermission("camera"));
    EXPECT_EQ(ZoltPlugin::GetUsedMemory(), 0);
    EXPECT_EQ(CountLogged("it broke"), 4);
    EXPECT_THROW(ZQSDKHelper::query("key"), host::JavaError);
    EXPECT_THROW(ZoltPlugin::Quit(), host::JavaError);
}

TEST_F(SdkTest, IdsComeFromThePackageAndTheTelephone)
{
    java.metaData = {{"zq_channelId", 11}, {"zq_secochannel", 33}};
    ZQSDKHandler::GetZQSDKStaticInfo();
    EXPECT_EQ(CountLogged("------------------------ 11, 0, 33"), 1);

    JavaCalls();
    java.Define("android.telephony.TelephonyManager",
                [](std::string_view method, const JavaArguments& arguments) {
                    return method == "getDeviceId" ? Fail(method, arguments)
                           : method == "getMeid"   ? JavaValue("42")
                                                   : JavaValue();
                });
    EXPECT_EQ(OSInfo::GetDeviceID(), "42");
    EXPECT_EQ(OSInfo::GetDeviceID(), "42");
    EXPECT_EQ(JavaCalls(), (Texts{"getDeviceId()", "getImei()", "getMeid()"}));
}

TEST_F(SdkTest, Builders)
{
    EXPECT_EQ(ZQArrayParam::Builder().put("a\"\\").put("b").toJson(), R"(["a\"\\","b"])");
    EXPECT_EQ(ZQArrayParam::Builder().toJson(), "");
    EXPECT_EQ(ZQJsonParam::Builder().put("n", "4").put("n", 5).toJson(), R"({"n":"5"})");
    const auto first = ZQParam::Builder().put("a", "1").toDictionary();
    EXPECT_THROW(ZQParam::Builder().put("b", "1").put("b", "2"), Error);
    EXPECT_EQ(ToJson(*first), R"({"a":"1"})");
}

} // namespace
} // namespace zolt
