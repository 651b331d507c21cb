#include "base/flow/Clock.h"
#include "host/draw/Camera.h"
#include "match/camera/FollowTarget.h"
#include "match/components/AnimationEffectComponent.h"
#include "match/components/UnitProperties.h"
#include "tests/match/SceneFixture.h"

#include <set>

namespace zolt {
namespace {

class Components : public SceneFixture
{
protected:
    /// A model whose attack takes 0.8 s, with these effects.
    host::Node& Make(const std::string& components)
    {
        m_template = host::Template::Read(R"(node Man {
            Animation { clips = Animations/Man/stand Animations/Man/attack, clip = Animations/Man/stand }
            node Sword { }
            )" + components + "\n}",
                                          "test");
        return m_template->Root().Clone();
    }
    static void Play(host::Node& model, std::string_view clip)
    {
        AnimEx::ExPlay(model.Get<host::Animation>(), clip, true);
    }
    static int ShownParticles(const host::Node& model)
    {
        int count = 0;
        for (size_t i = 1; i < model.ChildCount(); ++i)
            count += model.Child(i).IsActive();
        return count;
    }

private:
    std::shared_ptr<host::Template> m_template;
};

TEST_F(Components, AnEffectPlaysOnceAnActionAndOnlyOnItsOwnModel)
{
    host::Node& model = Make(R"(AnimationEffectComponent { EffectInfos = Sword }
        node Sword { AnimationEffectInfo { type = Weapon, weaponNode = Sword, actionName = attack, actonAllTime = 0.8, startTime = 0, endTime = 0.3 } })");
    host::Node& twin = model.Clone();
    const host::Node& sword = *model.Find("Sword");
    Play(model, "attack");
    EXPECT_FALSE(sword.IsActive()) << "from the first frame";
    Run(500);
    EXPECT_TRUE(sword.IsActive());
    Run(450);
    EXPECT_TRUE(sword.IsActive()) << "the clip's second round";
    model.SetActive(false);
    model.SetActive(true);
    model.Get<host::Animation>()->Play("attack");
    Run(100);
    EXPECT_TRUE(sword.IsActive()) << "the same action, after the model was out of sight";
    Play(model, "stand");
    Play(model, "attack");
    Run(100);
    EXPECT_FALSE(sword.IsActive());
    EXPECT_TRUE(twin.Find("Sword")->IsActive());

    const auto clip = model.Get<host::Animation>()->GetClip("attack");
    const size_t events = clip->Events().size();
    twin.Destroy();
    EXPECT_EQ(clip->Events().size(), events - 2);
    EXPECT_EQ(Errors(), "");
}

TEST_F(Components, ParticlesWithATimeOfTheirOwnOutlastTheirEnd)
{
    host::Node& model = Make(R"(AnimationEffectComponent { EffectInfos = Sword }
        node Sword { AnimationEffectInfo { type = Particle, particleAsset = Effect/Hit, customDestroyTime = 1, playOnce = false
                              actionName = attack, actonAllTime = 0.8, startTime = 0.1, endTime = 0.2 } })");
    EXPECT_EQ(ShownParticles(model), 0);
    Play(model, "attack");
    Run(1000);
    EXPECT_EQ(ShownParticles(model), 2);
    Run(300);
    EXPECT_EQ(ShownParticles(model), 1);
}

TEST_F(Components, AModelThatStandsAboutDoesSomethingNowAndThen)
{
    host::Animation& animation =
        *Make("UnitActionComponent { TriggerTime = 2, m_AnimationList = attack }").Get<host::Animation>();
    Run(1900);
    EXPECT_FALSE(animation.IsPlaying("attack"));
    Run(300);
    EXPECT_TRUE(animation.IsPlaying("attack"));
    Run(1000);
    EXPECT_TRUE(animation.IsPlaying("stand"));
}

TEST_F(Components, AFollowerStaysWhereItsUnitWentIntoTheFog)
{
    UseFog();
    Add(kSelf, "U101", 1);
    GeUnit& enemy = Add(2, "U102", 2, {100, 0});
    host::Node& follower = host::Node::Create("Follower");
    follower.Add<FollowTarget>().SetTarget(2, 3);
    Run();
    const float place = follower.Position().x;
    EXPECT_NEAR(place, enemy.GetX() / 100, 0.01f);
    for (const float away : {5000.0f, 200.0f}) {
        MoveTo(enemy, {away, 0});
        Run(200);
        EXPECT_EQ(follower.Position().x, place) << away;
    }
}

TEST_F(Components, AFollowerThatIsUsedAgainGoesToItsUnitThoughThatStands)
{
    const GeUnit& unit = Add(2, "U102", 1);
    host::Node& follower = host::Node::Create("Follower");
    for (const float height : {3.0f, 5.0f}) {
        follower.SetPosition({});
        follower.GetOrAdd<FollowTarget>().SetTarget(2, height);
        Run();
        EXPECT_LT(Distance(follower.Position(), {unit.GetX() / 100, height, unit.GetY() / 100}), 0.01f);
    }
}

TEST_F(Components, AHerosCorpseFades)
{
    Clock::time = 30 * 86400; // a client that has run for a month
    GeUnit& hero = Add(2, "U101", 1);
    Send(hero, {.iChangeFlag = BSUDCF_FLAG | BSUDCF_ACTIONNAME,
                .iFlag = BUF_DEAD | BUF_RELIVE,
                .eActionName = BAN_death});
    std::set<uint32_t> shades;
    for (const int end = time + hero.Action.GetDeathTime() - 100; time < end; Run())
        shades.insert(hero.Tint.Current().color);
    EXPECT_GT(shades.size(), 15u);
    EXPECT_LT(hero.Tint.Current().color >> 24, 80u);
    SetFlags(hero, 0);
    Run();
    EXPECT_EQ(hero.Tint.Current(), UnitColor());
}

TEST_F(Components, ATowerGoesOutWhenItFalls)
{
    const auto glows = [](const GeUnit& tower) {
        const host::Node& body = need(Actors::GetActor(tower.Body.GetActor()), "body");
        EXPECT_TRUE(body.IsActive());
        return need(body.Find("Glow"), "glow").IsActive();
    };
    GeUnit& tower = Add(30, "B001", 1);
    EXPECT_TRUE(glows(tower));
    SetFlags(tower, BUF_DEAD);
    EXPECT_FALSE(glows(tower));

    BeShareUnitData ruin = Newcomer(31, "B001", 1, {500, 0}); // as a player finds it who returns to a match
    ruin.iChangeFlag |= BSUDCF_FLAG | BSUDCF_ACTIONNAME;
    ruin.iFlag = BUF_DEAD;
    ruin.eActionName = BAN_death;
    Send(ruin);
    Run(5 * kFrame);
    EXPECT_FALSE(glows(*Units().GetUnitByID(31)));
}

TEST_F(Components, AnActionAndTheFallOfABaseShakeTheCamera)
{
    host::Node& eye = host::Node::Create("Camera");
    eye.Add<host::Camera>().isMain = true;
    const auto movesWithin = [&](int milliseconds) {
        const Vector3 before = eye.Position();
        Run(milliseconds);
        return Distance(before, eye.Position()) > 0.001f;
    };
    Play(Make(R"(AnimationEffectComponent { EffectInfos = Sword }
        node Sword { AnimationEffectInfo { type = CameraShake, actionName = attack, actonAllTime = 0.8, startTime = 0.2, endTime = 0.4 } })"),
         "attack");
    EXPECT_FALSE(movesWithin(150));
    EXPECT_TRUE(movesWithin(120));
    Run(300);
    EXPECT_EQ(eye.Position(), Vector3());

    Send(Add(30, "B006", 1), {.iChangeFlag = BSUDCF_ACTIONNAME,
                              .iChangeFlag1 = BSUDCF_ACTION_MUST_CHANGE,
                              .eActionName = BAN_death});
    EXPECT_TRUE(movesWithin(250));
}

TEST_F(Components, AnEffectRollsEitherWayOrNotAtAll)
{
    host::Node& effect = Make("EffectRandomRot { rotMin = 30, rotMax = 31 }");
    std::set<int> rolls;
    for (int i = 0; i < 100; ++i) {
        effect.SetActive(false);
        effect.SetDegrees({});
        effect.SetActive(true);
        rolls.insert(static_cast<int>(std::lround(effect.Degrees().z + 360)) % 360);
    }
    EXPECT_EQ(rolls, (std::set{0, 30, 330}));
}

TEST_F(Components, DevelopersReadAHerosFlags)
{
    RaceData().SetPlayerLogicID(1, 2);
    GeUnit& hero = Add(2, "U101", 1);
    SetFlags(hero, BUF_ISGHOST | 1 << 27 | BUF_NODEATHACTION);
    hero.Body.OnUnitLoadListener();
    UIHeroProperty& property =
        need(Actors::GetActor(hero.Body.GetActor())->Get<UIHeroProperty>(), "property");
    property.SwitchShowFlag();
    property.FindPro();
    EXPECT_EQ(property.unitFlag, "BUF_ISGHOST|134217728|BUF_NODEATHACTION|");
    EXPECT_EQ(property.Seat, 1);
}

} // namespace
} // namespace zolt
