#include "base/text/Ids.h"
#include "hud/bars/WorldHUDPanel.h"
#include "hud/buttons/UISkillButton.h"
#include "hud/skills/UISkillPanel.h"
#include "match/camera/CameraCommands.h"
#include "match/camera/GeRaceCamera.h"
#include "tests/app/Seen.h"
#include "tests/support/RunningMatch.h"
#include "tests/support/SceneBetween.h"
#include "ui/windows/UIManager.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <set>

namespace zolt {
namespace {

/// A match whose messages wait until the test passes them on.
class HeldMatch : public RunningMatch, private SceneBetween
{
public:
    /// Until the library has sent the first frame. The camera stands far from the hero.
    bool BeginHeld()
    {
        Launch::Instance().wishes = {.match = "Race", .seed = 1};
        if (!Start()) return false;
        StepIn();
        if (!RunUntil([this] { return !m_messages.empty(); })) return false;
        GeRaceCamera::Instance().PushCommand(std::make_shared<SetCameraCommand>(8000.0f, 2000.0f));
        return true;
    }
    void Pass(int kind)
    {
        const auto message = std::ranges::find(m_messages, kind, &Message::kind);
        SceneBetween::OnRecvGameShowData(
            kind, need(message == m_messages.end() ? nullptr : &*message, "message").bytes);
        m_messages.erase(message);
        RunFrames(3);
    }

private:
    struct Message
    {
        int kind;
        std::vector<uint8_t> bytes;
    };
    void OnRecvGameShowData(int kind, std::span<const uint8_t> message) override
    {
        m_messages.push_back({kind, {message.begin(), message.end()}});
    }

    std::vector<Message> m_messages;
};

/// Also before the client knows the seats' heroes.
const GeUnit& HeroOf(int seat)
{
    const auto& units = GeUnitMgr::Instance().AllUnits();
    const auto hero = std::ranges::find_if(
        units, [=](const GeUnit* unit) { return unit->IsHero() && unit->GetPlayer() == seat; });
    return need(hero == units.end() ? nullptr : *hero, "hero");
}

const UI_HPBase& BarOf(int seat)
{
    return need(WorldHUDPanel::Instance().GetHudHp(HeroOf(seat).GetID()), "bar");
}

TEST(FirstRecords, ShowTheMatchInWhateverOrderTheyCome)
{
    constexpr int kUnits = SPRCT_UNITSHOWDATA, kHero = SPRCT_HERODATA, kMatch = SPRCT_GLOBALDATA;
    const struct
    {
        const char* what;
        int need; // besides the units
        std::function<bool()> isSeen;
    } sights[] = {
        {"the camera is on the hero", kHero,
         [] {
             const GeRaceCamera& camera = GeRaceCamera::Instance();
             return Distance({camera.GetCurrentX(), camera.GetCurrentY()}, HeroOf(0).GetPosition()) < 100;
         }},
        {"wishes are offered", kHero, [] { return Sees("UIRecommendPanel/Panel"); }},
        {"the own bar is green", kHero,
         [] { return BarOf(0).Fill().GetSprite() != BarOf(1).Fill().GetSprite(); }},
        {"names stand over the bars", kMatch,
         [] { return Has(need(BarOf(1).Root().Find("n5"), "name").Get<host::Text>()->GetText(), "梧桐("); }},
        {"the team mates stand in their row", kMatch, [] { return Sees("HeroDeath/OwnCamp/Hero_3"); }},
        {"the seat has its hero's level", kMatch,
         [] { return RunningMatch::Race().GetControlHeroLevel(0) == 1; }},
    };

    std::vector<int> order{kHero, kUnits, kMatch};
    std::ranges::sort(order);
    do {
        HeldMatch match;
        ASSERT_TRUE(match.BeginHeld()) << match.Errors();
        std::string passed;
        std::set<int> known;
        for (const int kind : order) {
            match.Pass(kind);
            known.insert(kind);
            passed += Format("{0} ", kind);
            for (const auto& [what, need, isSeen] : sights)
                if (known.contains(kUnits) && known.contains(need)) {
                    EXPECT_TRUE(isSeen()) << what << " after " << passed;
                }
        }
        EXPECT_EQ(match.Errors(), "");
    } while (std::ranges::next_permutation(order).found);
}

TEST(FirstRecords, WithdrawTheOfferWhenAWishWasMadeBefore)
{
    HeldMatch match;
    ASSERT_TRUE(match.BeginHeld()) << match.Errors();
    match.Pass(SPRCT_HERODATA);
    match.Pass(SPRCT_UNITSHOWDATA);
    ASSERT_TRUE(Sees("UIRecommendPanel/Panel"));
    match.Pass(SPRCT_GLOBALDATA);
    match.Receive(SPRCT_GLOBALDATA,
                  ByteWriter().U32(BGDCF_PLAYERDATA).U8(1).U32(BRPDCF_TALENT).U8(0).U32(String2ID("WS02")));
    match.RunFrames(3);
    EXPECT_FALSE(Sees("UIRecommendPanel/Panel"));
    EXPECT_TRUE(Sees("UISkillPanel"));
    EXPECT_EQ(match.Errors(), "");
}

TEST(FirstRecords, SayWhoIsDeadBeforeHisSeatHasItsUnit)
{
    for (const bool isUnitFirst : {false, true}) {
        SCOPED_TRACE(isUnitFirst);
        HeldMatch match;
        ASSERT_TRUE(match.BeginHeld()) << match.Errors();
        match.Pass(isUnitFirst ? SPRCT_UNITSHOWDATA : SPRCT_GLOBALDATA);
        match.Receive(SPRCT_GLOBALDATA,
                      ByteWriter().U32(BGDCF_PLAYERDATA).U8(1).U32(BRPDCF_DEATHTIME).U8(1).U24(0, 30000));
        match.Pass(isUnitFirst ? SPRCT_GLOBALDATA : SPRCT_UNITSHOWDATA);
        EXPECT_EQ(TextsAt("HeroDeath/OwnCamp/Hero_0"), "29|");
    }
}

TEST(FirstRecords, SilenceTheHeroAlsoBeforeHisSeatIsKnownAndAfterALostLink)
{
    HeldMatch match;
    ASSERT_TRUE(match.BeginHeld()) << match.Errors();
    match.Pass(SPRCT_UNITSHOWDATA);
    const int hero = HeroOf(0).GetID();
    const auto tell = [&](uint32_t flags) {
        match.Receive(SPRCT_UNITSHOWDATA,
                      ByteWriter().U8(1).U32(BSUDCF_CARRYFLAG).I16(hero).U32(flags).U32(0));
    };
    tell(BUCF_FORBIDITEMANDSKILL);
    match.Pass(SPRCT_GLOBALDATA);
    match.Pass(SPRCT_HERODATA);
    for (const int slot : {BHSP_SKILL1, BHSP_SKILL_TP})
        EXPECT_TRUE(RaceUI<UISkillPanel>()->SubPanel().GetSkillButtonAt(slot)->View.IsForbid()) << slot;

    match.Receive(SRC_RELINKBEGIN, {});
    EXPECT_TRUE(match.Race().IsSkillUsable(0)) << "only what is told again holds";
    tell(BUCF_ISFORBIDSKILL);
    EXPECT_TRUE(match.Race().IsSkillForbid(0, -1));
}

TEST(FirstRecords, GiveASkillPointAlsoWhenTheyNameNoSkillLevels)
{
    HeldMatch match;
    ASSERT_TRUE(match.BeginHeld()) << match.Errors();
    match.Pass(SPRCT_UNITSHOWDATA);
    match.Pass(SPRCT_GLOBALDATA);
    const int hero = HeroOf(0).GetID();
    match.Receive(
        SPRCT_HERODATA,
        ByteWriter().U8(1).U32(BSDCF_SELFID | BSDCF_CONTROLUNITID).U32(0).U8(0).I16(hero).I16(hero));
    EXPECT_EQ(match.Race().GetSkillPoint(-1), 1);
}

TEST(FirstRecords, ChangeNothingThatTheyDoNotName)
{
    const auto unit = ByteWriter().U8(1).U32(BSUDCF_TYPEID).I16(900).U32(String2ID("U101")).U32(0);
    const auto seat = ByteWriter().U32(BGDCF_HEROID).U8(1).U8(0).I16(900);
    const std::pair<SeRaceCmdType, ByteWriter> records[] = {{SPRCT_UNITSHOWDATA, unit},
                                                            {SPRCT_GLOBALDATA, seat}};
    for (const int first : {0, 1}) {
        SCOPED_TRACE(first);
        HeldMatch match;
        ASSERT_TRUE(match.BeginHeld()) << match.Errors();
        for (const auto& [kind, record] : {records[first], records[1 - first]})
            match.Receive(kind, record);
        EXPECT_EQ(match.Race().GetCurrentControlHero(0), static_cast<int>(String2ID("U101")));
        EXPECT_EQ(match.Race().GetSelfCamp(), SRPC_CAMPA);
    }
}

} // namespace
} // namespace zolt
