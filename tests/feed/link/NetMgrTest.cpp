#include "feed/link/NetMgr.h"

#include "base/flow/Clock.h"
#include "feed/FeedBinding.h"
#include "feed/link/DllInterfaceMgr.h"
#include "feed/link/SeNetStream.h"
#include "feed/model/GeDataMgr.h"
#include "script/CallLuaFunctions.h"
#include "script/LuaManage.h"
#include "tests/feed/records/ByteWriter.h"
#include "tests/support/RunTest.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

class Links : public RunTest
{
protected:
    Links()
    {
        LuaMachine& lua = LuaManage::Instance().mkLuaEnv();
        BindFeed(lua);
        lua.Run(R"(
            told = {}
            for _, name in ipairs{"OnTownNetConnected", "OnTownNetDisConnected", "OnTownNetTimeOut",
                                  "OnTownNetReConnectedFaild", "OnRaceNetConnected", "OnRaceNetDisConnected",
                                  "OnRaceNetTimeOut", "OnRaceNetReConnectedFaild"} do
                _G[name] = function(route) table.insert(told, name .. (route and " " .. route or "")) end
            end
            function GetRaceContinueState() return continues end
            function Take() local text = table.concat(told, "; ") told = {} return text end
        )");
        CallLuaFunctions::Init();
        GeDataMgr::Instance().Initialize();
        DllInterfaceMgr::Init();
    }
    ~Links() override { DllInterfaceMgr::UnInit(); }

    std::string Told() { return LuaManage::Instance().CallLuaRetFunction<std::string>("Take").value(); }
    /// What the scripts hear in so many seconds, with the second in front.
    std::string Wait(int seconds)
    {
        std::string all;
        for (int pass = 0; pass < seconds * 10; ++pass) {
            Clock::Advance(0.1);
            links.Update();
            if (const std::string told = Told(); !told.empty())
                all += std::to_string((pass + 1) / 10) + ": " + told + "\n";
        }
        return all;
    }

    NetMgr& links = NetMgr::Instance();
    GeGlobalData& global = GeDataMgr::Instance().Global;
};

TEST_F(Links, ALostRaceLinkIsTriedAgainAndGivenUp)
{
    global.SetClientState(GCS_RACE);
    links.OnNetDisconnected(NET_RACESERVER, GNET_SOCK_NULL);
    EXPECT_EQ(Told(), "");
    EXPECT_EQ(Wait(26),
              "0: OnRaceNetDisConnected 0\n5: OnRaceNetDisConnected 0\n10: OnRaceNetDisConnected 0\n"
              "20: OnRaceNetReConnectedFaild\n25: OnRaceNetReConnectedFaild\n");
    links.OnNetConnected(NET_RACESERVER, GNET_SOCK_NULL);
    EXPECT_EQ(Wait(6), "0: OnRaceNetConnected 0\n");

    links.OnNetDisconnected(NET_RACESERVER, GNET_SOCK_NULL);
    links.SetUseTwoLink(true);
    links.OnNetConnected(NET_RACESERVER, GNET_SOCK_SECOND);
    EXPECT_EQ(Wait(6), "0: OnRaceNetConnected 2\n") << "any route will do";
}

TEST_F(Links, WhatIsLostWhen)
{
    GeDataMgr::Instance().Race.SetSingleGame(true);
    links.OnNetDisconnected(NET_RACESERVER, GNET_SOCK_NULL);
    EXPECT_EQ(Told(), "") << "a match without a server";
    GeDataMgr::Instance().Race.SetSingleGame(false);

    global.SetClientState(GCS_LOAD);
    links.OnNetTimeOut(NET_RACESERVER, GNET_SOCK_FIRST);
    EXPECT_EQ(Wait(6), "0: OnRaceNetTimeOut 1\n");

    // A script that fails must not keep the link from coming back.
    global.SetClientState(GCS_TOWN);
    LuaManage::Instance().mkLuaEnv().Run("function OnTownNetDisConnected() error('no') end");
    CallLuaFunctions::Init();
    links.OnNetDisconnected(NET_TOWNSERVER, GNET_SOCK_NULL);
    LuaManage::Instance().mkLuaEnv().Run("function OnTownNetDisConnected() table.insert(told, 'again') end");
    CallLuaFunctions::Init();
    EXPECT_EQ(Wait(6), "0: again\n5: again\n");

    links.SetUseTwoLink(true);
    links.OnNetDisconnected(NET_RACESERVER, GNET_SOCK_SECOND);
    global.SetClientState(GCS_RACE);
    EXPECT_EQ(Told(), "OnRaceNetDisConnected 2");
    EXPECT_EQ(Wait(4), "") << "the other route carries on";
    links.OnNetDisconnected(NET_TOWNSERVER, GNET_SOCK_NULL);
    EXPECT_EQ(Wait(6), "0: again; again\n5: again\n") << "the chat of a match needs it";
}

TEST_F(Links, ScriptsReadTheMessages)
{
    LuaManage::Instance().mkLuaEnv().Run(R"(
        function OnNetTownMsg(id, stream)
            kept = stream
            table.insert(told, id .. " " .. stream:ReadInt() .. " " .. stream:ReadString())
        end
    )");
    CallLuaFunctions::Init();
    const ByteWriter message = ByteWriter().U32(77).LongText("hi");
    links.OnData(NET_TOWNSERVER, 12, message.Bytes(), GNET_SOCK_NULL);
    EXPECT_EQ(Told(), "12 77 hi");
    EXPECT_THROW(LuaManage::Instance().mkLuaEnv().Run("kept:ReadInt()"), ScriptError)
        << "the bytes were lent";
}

} // namespace
} // namespace zolt
