#pragma once

#include "app/scripts/Launch.h"
#include "feed/model/GeDataMgr.h"
#include "match/dispatch/GeMain.h"
#include "match/registry/GeUnitMgr.h"
#include "tests/feed/records/ByteWriter.h"
#include "tests/support/RunningClient.h"

namespace zolt {

/// The client in a match: logged in, loaded, and with the heroes at home.
///
///     RunningMatch match;
///     ASSERT_TRUE(match.Begin({.hero = "U103"})) << match.Errors();
///     match.SkipSeconds(60);
class RunningMatch : public RunningClient
{
public:
    /// Starts the client as the command line would. The setup is "Race" and the seed 1, unless they are
    /// given.
    bool Begin(LaunchWishes wishes = {})
    {
        if (wishes.match.empty()) wishes.match = "Race";
        if (wishes.seed == 0) wishes.seed = 1;
        Launch::Instance().wishes = std::move(wishes);
        if (!Start() || !RunUntilPlaying()) return false;
        if (!keepsWishOffer) RunScript("Wish.Decline()");
        return true;
    }
    bool keepsWishOffer = false; // it stands where the skills are

    /// Until the player's hero stands in a match.
    bool RunUntilPlaying()
    {
        return RunUntil([] { return State() == GCS_RACE && Race().GetSelfUnit(); });
    }

    /// Ten frames of the match to one of the display. Ends early with the match.
    void SkipSeconds(double seconds)
    {
        for (; seconds > 0 && State() == GCS_RACE; seconds -= kSkippedSeconds)
            host::Host::Step(kSkippedSeconds);
    }
    /// Gives up, and runs on to the result. False when it doesn't come.
    bool Surrender()
    {
        RunScript("SendSystemSurrender(true)");
        SkipSeconds(15);
        RunFrames(10);
        return State() == GCS_STATICTIC;
    }

    /// As if the library had sent it.
    static void Receive(SeRaceCmdType kind, const ByteWriter& message)
    {
        GeMain::Instance().OnRecvGameShowData(kind, message.Bytes());
    }

    static GE_CLIENT_STATE State() { return GeDataMgr::Instance().Global.GetClientState(); }
    static GeRaceData& Race() { return GeDataMgr::Instance().Race; }
    /// The player has seat 0; seats 5 to 9 are the enemy's.
    static GeUnit& Hero(int seat = 0)
    {
        return need(GeUnitMgr::Instance().GetUnitByID(Race().GetHeroIDBySeat(seat)), "hero of a seat");
    }

private:
    static constexpr double kSkippedSeconds = 0.33;
};

} // namespace zolt
