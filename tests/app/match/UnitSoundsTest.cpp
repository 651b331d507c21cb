#include "actors/table/FeActorManager.h"
#include "devtools/tour/Sight.h"
#include "host/sound/Studio.h"
#include "match/components/AnimationEffectComponent.h"
#include "platform/audio/GeFModAudioManager.h"
#include "platform/audio/GeSoundID.h"
#include "tests/support/RunningMatch.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

bool IsHeard(uint32_t sound)
{
    const host::EventId id = GeFModAudioManager::Instance().GetPlaySoundData(sound).guid;
    return std::ranges::any_of(host::Studio::Instance().Instances(),
                               [&](const auto& playing) { return playing.IsLive() && playing.id == id; });
}

TEST(UnitSounds, ComeWithRecordsAndActionsButNotFromTheFog)
{
    RunningMatch match;
    ASSERT_TRUE(match.Begin({.hero = "U101"})) << match.Errors();
    match.RunFrames(30);
    GeFModAudioManager::Instance().WaitForAllLoads();
    GeUnit& hero = match.Hero();
    const auto send = [](GeUnit& unit, const BeShareUnitData& record) {
        unit.LogicUpdateUnitDataWithContext(UpdateUnitDataContext::Init(), record, false);
    };

    const Vector3 listener = host::Studio::Instance().listeners.at(0);
    EXPECT_LT(Distance(Vector2{listener.x, listener.z} * 100, hero.GetPosition()), 300)
        << "one hears from where the camera looks";

    EXPECT_FALSE(IsHeard(hero.Voice.GetAttackedSound()));
    send(match.Hero(1), {.iChangeFlag = BSUDCF_BEDAMAGED, .iBeDamageAttackerID = hero.GetID()});
    EXPECT_TRUE(IsHeard(hero.Voice.GetAttackedSound()));

    AnimationEffectInfo& recall = *need(hero.Body.AnimationEffects(), "effects").EffectInfos[0];
    recall.type = AnimationEffectType::Sound;
    recall.soundId = static_cast<uint32_t>(hero.Voice.GetStandSound());
    hero.Action.SetUnitAction(BAN_huiCheng);
    EXPECT_FALSE(IsHeard(hero.Voice.GetStandSound()));
    match.RunFrames(6);
    EXPECT_TRUE(IsHeard(hero.Voice.GetStandSound()));

    for (GeUnit* unit : {&match.Hero(5), &hero}) {
        ASSERT_GT(unit->Voice.GetDeathSound(), 0);
        send(*unit, {.iChangeFlag = BSUDCF_FLAG, .iFlag = BUF_DEAD});
        EXPECT_EQ(IsHeard(unit->Voice.GetDeathSound()), unit == &hero);
    }
}

TEST(UnitSounds, TheOwnHeroIsHeardWhenItReturnsAndNotAtTheStartOrAfterALostLink)
{
    constexpr uint32_t kReturned = 10046;
    RunningMatch match;
    ASSERT_TRUE(match.Begin()) << match.Errors();
    const auto setFlags = [&](uint32_t flags) {
        match.Hero().LogicUpdateUnitDataWithContext(UpdateUnitDataContext::Init(),
                                                    {.iChangeFlag = BSUDCF_FLAG, .iFlag = flags}, false);
    };
    match.RunFrames(10);
    EXPECT_FALSE(IsHeard(kReturned));
    setFlags(BUF_DEAD | BUF_RELIVE);
    setFlags(0);
    EXPECT_TRUE(IsHeard(kReturned));
    match.RunFrames(60);
    ASSERT_TRUE(match.LoseLink());
    EXPECT_FALSE(IsHeard(kReturned));

    setFlags(BUF_DEAD | BUF_RELIVE);
    match.RunScript("Match.Leave()");
    ASSERT_TRUE(match.RunUntil([] { return sight::Find("Town/Play") != nullptr; }, 200));
    match.RunScript("Match.Enter('Race')");
    ASSERT_TRUE(match.RunUntilPlaying()) << match.Errors();
    match.RunFrames(10);
    EXPECT_FALSE(IsHeard(kReturned)) << "the death of the match before";
}

TEST(UnitSounds, AHornSendsOutTheFirstSoldiers)
{
    RunningMatch match;
    ASSERT_TRUE(match.Begin()) << match.Errors();
    ASSERT_TRUE(match.RunUntil([] { return IsHeard(GeSoundID::ESI_GAME_START); })) << match.Errors();
    EXPECT_EQ(GeMain::Instance().GetGameTimeSecond(), 10);
}

} // namespace
} // namespace zolt
