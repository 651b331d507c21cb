#include "actors/table/FeActorManager.h"
#include "controls/operates/GeUtility.h"
#include "controls/operates/RaceOperateMgr.h"
#include "controls/sticks/GameJoyUI.h"
#include "feed/model/GeShareFunc.h"
#include "feed/records/ShowDataReader.h"
#include "host/store/Assets.h"
#include "host/system/Input.h"
#include "host/terrain/GroundPlan.h"
#include "match/effects/GeEffectMgr.h"
#include "match/motion/Ground.h"
#include "tables/rows/SkillTable.h"
#include "tests/support/RunningMatch.h"
#include "tests/support/SceneBetween.h"
#include "ui/windows/UIManager.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

constexpr float kDegree = kPi / 180;

/// A match whose messages are heard on their way to the scene. After each frame it holds what the scene shows
/// against what they have said, and notes where the two differ.
class WatchedMatch : public RunningMatch, private SceneBetween, private ShowDataReceiver
{
public:
    explicit WatchedMatch(const LaunchWishes& wishes)
    {
        if (!Begin(wishes)) throw std::runtime_error("no match: " + Errors());
        StepIn();
        m_ground = host::Assets::Load<host::GroundPlan>("Map/M003/Ground");
        for (const GeUnit* unit : GeUnitMgr::Instance().AllUnits())
            m_units[unit->GetID()] = {.life = unit->GetCurHp(), .gain = unit->GetRegenHp()};
    }

    void Watch(int frames)
    {
        for (; frames > 0; --frames) {
            RunFrames(1);
            ++m_frame;
            LookAtUnits();
            LookAtMissiles();
        }
    }
    void Learn()
    {
        for (int slot = 0; slot < 4; ++slot)
            GeUtility::UISkillButton_OnClick_AddBtn(slot);
        Watch(3);
    }
    void HoldStick(float radians)
    {
        const Vector2 center =
            RaceUI<GameJoyUI>()->FindChild("BackStick")->GetRect()->ScreenBounds().Center();
        if (!std::exchange(m_holdsStick, true)) host::Input::PressPointer(0, center);
        host::Input::MovePointer(0, center + Heading(radians) * 60);
        Watch(2);
    }
    /// Until it stands in front of the unit.
    void WalkTo(const GeUnit& unit)
    {
        for (int frames = 0; frames < 60 && Distance(Hero().GetPosition(), unit.GetPosition()) > 160;
             frames += 2)
            HoldStick(AngleOf(unit.GetPosition() - Hero().GetPosition()));
    }
    void LetGo()
    {
        m_holdsStick = false;
        host::Input::ReleasePointer(0, {});
        Watch(30);
    }
    void Attack()
    {
        RaceOperate& attack = *RaceOperateMgr::Instance().GetOperate(kAttackOperateType);
        attack.OnTouchBegin(kAttackOperateType, AttackFromType::Attack);
        attack.OnTouchEnd();
    }
    void Cast(int slot, float radians)
    {
        RaceOperateMgr& registry = RaceOperateMgr::Instance();
        RaceOperate& operate =
            *registry.GetOperate(static_cast<int>(Race().GetSkillTable(slot)->uiOperateType));
        registry.SetCurrentOperate(slot, &operate);
        operate.OnTouchBegin(slot, AttackFromType::Skill);
        operate.SetStickControl(true);
        operate.SetPositionRatio(1);
        operate.SetTargetDirection(m_aim = radians);
        Watch(1);
        operate.OnTouchEnd();
        operate.SetStickControl(false);
    }

    /// How often each fault was seen, with the first time.
    std::string Faults() const
    {
        std::string lines;
        for (const auto& [what, fault] : m_faults)
            lines += Format("{0}: {1} times, first {2}\n", what, fault.count, fault.first);
        return lines;
    }
    float ShareInsideOthers() const { return ratio(m_inside, m_looks); }

    int blows = 0, missiles = 0, throws = 0; // that were looked at, and the player's own line missiles

private:
    struct Fault
    {
        int count = 0;
        std::string first;
    };
    static constexpr int kArrival = 8; // frames that what has arrived may be ahead of the match

    struct Known
    {
        float life = 0, gain = 0;
        bool strikes = false; // its last deed was an attack
        Vector2 place;
        std::optional<Vector2> home;
        bool wasSeen = false;
    };
    struct Missile
    {
        int owner = 0;
        Vector2 place;
        int seenAt = 0;
    };

    void Note(const std::string& what, int id, const std::string& how)
    {
        Fault& fault = m_faults[what];
        const GeUnit* unit = GeUnitMgr::Instance().GetUnitByID(id);
        if (fault.count++ == 0)
            fault.first =
                Format("in frame {0} by {1} ({2}): {3}", m_frame, id, unit ? unit->GetName() : "", how);
    }

    static Vector3 PlaceOf(int actor)
    {
        const Vector3 place = need(FeActorManager::GetActor(actor), "shown actor").Position() * 100;
        return {place.x, place.z, place.y};
    }
    static float TurnedAway(const GeUnit& unit, Vector2 point)
    {
        return std::abs(AntiClockWiseDelta(unit.GetFace(), AngleOf(point - unit.GetPosition())));
    }

    void LookAtUnits()
    {
        std::vector<const GeUnit*> seen;
        for (GeUnit* unit : GeUnitMgr::Instance().AllUnits()) {
            Known& known = m_units[unit->GetID()];
            if (unit->IsDead() && unit->GetCurHp() > 0) Note("a dead unit has life", unit->GetID(), "");
            if (!unit->IsShow(false) || !FeActorManager::GetActor(unit->Body.GetOrgActor())) {
                known.wasSeen = false;
                continue;
            }
            LookAt(*unit, known);
            if (!unit->IsShop()) seen.push_back(unit);
        }
        if (m_frame % 10 != 0) return;
        for (const GeUnit* unit : seen) {
            const auto holds = [&](const GeUnit* other) {
                const int radius = std::max(unit->GetCollision(), other->GetCollision());
                return other != unit && unit->SquaredDistanceTo(*other) < static_cast<float>(radius * radius);
            };
            ++m_looks;
            m_inside += std::ranges::any_of(seen, holds);
        }
    }

    void LookAt(GeUnit& unit, Known& known)
    {
        const Vector3 place = PlaceOf(unit.Body.GetOrgActor());
        if (!known.home) known.home = OnGround(place);
        const bool jumps = known.wasSeen && Distance(OnGround(place), known.place) > 100;
        if (jumps && Distance(OnGround(place), *known.home) > 1000)
            Note("a jump", unit.GetID(), Format("of {0} cm", Distance(OnGround(place), known.place)));

        const float ground = 100 * m_ground->HeightAt(OnGround(place) / 100);
        if (!jumps && std::abs(place.z - ground) > 12)
            Note("not on the ground", unit.GetID(), Format("{0} over {1}", place.z, ground));
        known.place = OnGround(place);
        known.wasSeen = true;

        if (std::abs(unit.GetCurHp() - known.life) > 1 + 3.2f * known.gain)
            Note("another life", unit.GetID(), Format("{0} for {1}", unit.GetCurHp(), known.life));
    }

    void LookAtMissiles()
    {
        for (const GeEffect* effect : GeEffectMgr::Instance().GetAllEffect()) {
            const int race = effect->GetRaceType();
            const bool isMissile = race == BET_LINE_TRACE || race == BET_CAST_TRACE;
            if (!isMissile || !FeActorManager::GetActor(effect->GetEngineID())) continue;
            const Vector2 place = OnGround(PlaceOf(effect->GetEngineID()));
            const Vector2 end{effect->GetShareData().fTarX, effect->GetShareData().fTarY};
            const auto [known, isNew] = m_missiles.try_emplace(effect->GetID());
            Missile& missile = known->second;
            if (!isNew && !effect->NeedDelete() && Distance(place, end) >= Distance(missile.place, end))
                Note("a missile that doesn't come nearer to its end", effect->GetSrcID(),
                     Format("{0} after {1}", Distance(place, end), Distance(missile.place, end)));
            missile = {effect->GetSrcID(), place, m_frame};
            ++missiles;
        }
        std::erase_if(m_missiles,
                      [this](const auto& known) { return m_frame - known.second.seenAt > kArrival; });
    }

    // What the library says

    void OnUnit(const BeShareUnitData& record) override
    {
        Known& known = m_units[record.iUnitLogicID];
        if (record.iChangeFlag & BSUDCF_CURHP) known.life = record.fCurHp;
        if (record.iChangeFlag & BSUDCF_REGENHP) known.gain = record.fRegenHP;
        const bool appears = record.iChangeFlag & BSUDCF_INVISION;
        if (appears && record.iUnitLogicID != Hero().GetID()) known.wasSeen = false;
        if (record.iChangeFlag & BSUDCF_ACTIONNAME) {
            if (record.eActionName != BAN_stand && record.eActionName != BAN_walk)
                known.strikes = record.eActionName == BAN_attack;
            CheckClip(record.iUnitLogicID, record.eActionName);
        }
    }
    void OnUnitDisappear(int unit) override { m_units.erase(unit); }
    void OnEffect(const BeShareEffectData& effect) override
    {
        const GeUnit* owner = GeUnitMgr::Instance().GetUnitByID(effect.iOwnUnitID);
        if (!owner || owner->IsBuilding() || !owner->IsShow(false)) return;
        const GeUnit* target = GeUnitMgr::Instance().GetUnitByID(effect.iTarUnitID);
        if (effect.iChangeFlag & BECF_CASTMISSILE && target) CheckFace(*owner, target->GetPosition());
        if (effect.eRace != BET_LINE_TRACE) return;
        const Vector2 end{effect.fTarX, effect.fTarY};
        CheckFace(*owner, end);
        if (!m_holdsStick || !owner->IsLocalPlayer()) return;
        ++throws;
        const float way = AngleOf(end - Vector2{effect.fPosX, effect.fPosY});
        if (std::abs(AntiClockWiseDelta(way, m_aim)) > 5 * kDegree)
            Note("not thrown where it was aimed", owner->GetID(), Format("{0} for {1}", way, m_aim));
    }
    void OnDamage(const BeShareDamageData& damage) override
    {
        const GeUnit* attacker = GeUnitMgr::Instance().GetUnitByID(damage.iAttackerID);
        const GeUnit* victim = GeUnitMgr::Instance().GetUnitByID(damage.iUnitID);
        const bool isBlow = damage.eType == BSDT_DAMAGE || damage.eType == BSDT_CRITILE;
        if (!isBlow || !attacker || !victim || !attacker->IsShow(false) || !victim->IsShow(false)) return;
        const bool shoots = attacker->Row().uiAttackType == UNIT_ATTACKTYPE_EJECT;
        if (shoots && (attacker->IsLocalPlayer() || !attacker->IsHero()))
            CheckArrival(*attacker, *victim);
        else if (!shoots && m_units[attacker->GetID()].strikes)
            CheckFace(*attacker, victim->GetPosition());
    }

    void CheckFace(const GeUnit& unit, Vector2 point)
    {
        ++blows;
        const float away = TurnedAway(unit, point) / kDegree;
        if (away > 45) Note("not facing the target", unit.GetID(), Format("{0} degrees away", away));
    }
    void CheckArrival(const GeUnit& attacker, const GeUnit& victim)
    {
        ++blows;
        constexpr float kNear = 250; // a wide missile, a large figure and two frames of flight
        if (Distance(attacker.GetPosition(), victim.GetPosition()) < kNear) return;
        const bool hasArrived = std::ranges::any_of(m_missiles, [&](const auto& known) {
            const Missile& missile = known.second;
            return missile.owner == attacker.GetID() && Distance(missile.place, victim.GetPosition()) < kNear;
        });
        if (!hasArrived) Note("damage without its missile", attacker.GetID(), "");
    }
    void CheckClip(int id, int action)
    {
        const GeUnit* unit = GeUnitMgr::Instance().GetUnitByID(id);
        if (!unit || unit->IsBuilding() || !FeActorManager::GetActor(unit->Body.GetActor())) return;
        const std::string& clip = GeShareFunc::GetActionName(action);
        if (!FeActorManager::HasBehavior(unit->Body.GetActor(), clip)) Note("no clip " + clip, id, "");
    }

    void OnRecvGameShowData(int kind, std::span<const uint8_t> message) override
    {
        m_reader.Read(kind, message, *this);
        SceneBetween::OnRecvGameShowData(kind, message);
    }

    ShowDataReader m_reader;
    std::shared_ptr<host::GroundPlan> m_ground;
    std::map<int, Known> m_units;
    std::map<int, Missile> m_missiles; // by effect
    std::map<std::string, Fault> m_faults;
    bool m_holdsStick = false;
    float m_aim = 0;
    int m_frame = 0, m_looks = 0, m_inside = 0;
};

TEST(ShownMatch, ShowsWhatIsTrue)
{
    WatchedMatch race({.isAutomatic = true});
    race.Watch(5 * 60 * 30);
    EXPECT_EQ(race.Faults(), "");
    EXPECT_LT(race.ShareInsideOthers(), 0.02f);
    EXPECT_GT(race.blows, 500);
    EXPECT_GT(race.missiles, 5000);
}

/// The hero casts in eight directions while the stick is held the other way, and strikes with his back
/// turned.
TEST(ShownMatch, ShowsWhatThePlayerDoes)
{
    constexpr struct
    {
        const char* hero;
        int skill, throws;
    } kHeroes[] = {{"U101", 2, 0}, {"U102", 0, 8}}; // a charge and a missile
    for (const auto [hero, skill, throws] : kHeroes) {
        WatchedMatch match({.match = "Practice", .hero = hero});
        match.Learn();
        for (int eighth = 0; eighth < 8; ++eighth) {
            const float direction = static_cast<float>(eighth) * 45 * kDegree;
            match.HoldStick(direction + kPi);
            match.Cast(skill, direction);
            match.Watch(20); // a blow that has begun comes first
            match.LetGo();
            match.WalkTo(match.Hero(2));
            match.HoldStick(direction);
            match.Attack();
            match.Watch(20);
            match.LetGo();
            match.Watch(200); // until the skill is ready again
        }
        EXPECT_EQ(match.Faults(), "") << hero;
        EXPECT_GT(match.blows, 5);
        EXPECT_EQ(match.throws, throws);
        EXPECT_EQ(match.Errors(), "");
    }
}

} // namespace
} // namespace zolt
