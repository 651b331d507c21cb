#pragma once

#include "app/scripts/Launch.h"
#include "feed/link/NetMgr.h"
#include "feed/model/GeDataMgr.h"
#include "match/dispatch/GeMain.h"
#include "match/registry/GeUnitMgr.h"
#include "tests/feed/records/ByteWriter.h"
#include "tests/support/RunningClient.h"

namespace zolt {

/// A client in a match: it has logged in and loaded the match, and the heroes stand at home.
///
///     RunningMatch match;
///     ASSERT_TRUE(match.Begin({.hero = "U103"})) << match.Errors();
///     match.SkipSeconds(60);
class RunningMatch : public RunningClient
{
public:
    /// Starts the client as the command line does. Without wishes it plays the setup "Race" with the seed 1.
    bool Begin(LaunchWishes wishes = {})
    {
        if (wishes.match.empty()) wishes.match = "Race";
        if (wishes.seed == 0) wishes.seed = 1;
        Launch::Instance().wishes = std::move(wishes);
        if (!Start() || !RunUntilPlaying()) return false;
        if (!keepsWishOffer) RunScript("Wish.Decline()");
        return true;
    }
    bool keepsWishOffer = false; // the offer covers the skill buttons

    /// Runs until the player's hero stands in a match.
    bool RunUntilPlaying()
    {
        return RunUntil([] { return State() == GCS_RACE && Race().GetSelfUnit(); });
    }

    /// Skips so much of the match, with ten frames of the match in each displayed frame. Stops when it ends.
    void SkipSeconds(double seconds)
    {
        for (; seconds > 0 && State() == GCS_RACE; seconds -= kSkippedSeconds)
            host::Host::Step(kSkippedSeconds);
    }
    /// Gives up, and runs until the result. False when no result comes.
    bool Surrender()
    {
        RunScript("SendSystemSurrender(true)");
        SkipSeconds(18);
        RunFrames(10);
        return State() == GCS_STATICTIC;
    }

    /// Loses the race link, and runs until the match has told its state again.
    bool LoseLink()
    {
        Race().SetIsReLinkEnterRace(false);
        NetMgr::Instance().Disconnect(NET_RACESERVER);
        NetMgr::Instance().OnNetDisconnected(NET_RACESERVER, GNET_SOCK_NULL);
        if (!RunUntil([] { return Race().IsReLinkEnterRace(); })) return false;
        RunFrames(10); // for the messages to the windows
        return true;
    }

    /// Receives a message as if the library had sent it.
    static void Receive(SeRaceCmdType kind, const ByteWriter& message)
    {
        GeMain::Instance().OnRecvGameShowData(kind, message.Bytes());
    }

    static GE_CLIENT_STATE State() { return GeDataMgr::Instance().Global.GetClientState(); }
    static GeRaceData& Race() { return GeDataMgr::Instance().Race; }
    /// In "Race" the player has seat 0, and seats 5 to 9 are the enemy's.
    static GeUnit& Hero(int seat = 0)
    {
        return need(GeUnitMgr::Instance().GetUnitByID(Race().GetHeroIDBySeat(seat)), "hero of a seat");
    }

private:
    static constexpr double kSkippedSeconds = 0.33;
};

} // namespace zolt
