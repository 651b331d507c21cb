#pragma once

#include "native/Rows.h"
#include "native/map/Battlefield.h"
#include "native/setup/Setup.h"
#include "native/world/Events.h"
#include "native/world/Player.h"
#include "native/world/Unit.h"

#include <array>
#include <random>
#include <span>

namespace zolt::native {

class CommandReader;

/// The match itself, without the client. The same setup with the same commands in the same frames results in
/// the same match.
class World
{
public:
    World(const Battlefield& field, const Rows& rows, const Setup& setup);

    /// Queues a player's command for the next frame.
    void Command(int seat, std::span<const uint8_t> command);
    void Step();

    // The actions of a setup, which run between two steps. Unknown units are ignored.
    int Spawn(uint32_t type, int camp, Vector2 position, int level);
    void Slay(int unit, int killer);
    void Revive(int hero);
    void Drop(uint32_t item, Vector2 position);
    void Win(int camp) { m_winner = camp; }

    const Battlefield& Field() const { return m_field; }
    int Frame() const { return m_frame; }
    int Milliseconds() const { return m_frame * kFrame; }
    int Winner() const { return m_winner; }          // the camp, or 0 during the match
    bool HasGivenUp() const { return m_hasGivenUp; } // whether the losing camp has surrendered
    int FallenBase() const { return m_fallenBase; }  // the destroyed base, or 0
    int Kills(int camp) const { return m_kills[static_cast<size_t>(camp)]; }
    const std::vector<Unit>& Units() const { return m_units; }
    const std::vector<Player>& Players() const { return m_players; }
    const Unit* Find(int id) const { return const_cast<World*>(this)->UnitOf(id); }
    /// Whether a unit of the camp sees this unit.
    bool IsSeen(const Unit& unit, int camp) const;
    const Events& LastEvents() const { return m_events; }

private:
    struct Missile // a blow is a missile without speed
    {
        int attacker, target;
        float damage;
        bool isCritical;
        int effect = 0;
        Vector2 place = {};
        float speed = 0;
    };
    /// A missile or a charging hero. It moves along a line, and affects each unit on its way once.
    struct Sweep
    {
        int hero;
        Skill skill;
        Vector2 place, way;
        float left, speed; // the rest of its way in centimetres, and per second
        std::vector<int> reached = {};
    };
    struct Ending
    {
        int frame;
        int id;
        int unit; // for buffs
    };
    struct Spot // a place where a monster or fruit appears again
    {
        int unit = 0;
        int returnsAt = 0;
    };
    struct Order
    {
        int seat;
        std::vector<uint8_t> bytes;
        Vector2 from; // where the hero was
    };

    Unit* UnitOf(int id);
    Player* PlayerOf(const Unit& unit);

    // World.cpp: units and fruits appear, recover and disappear
    Unit& Place(uint32_t type, int camp, Vector2 position);
    void Live(Unit& unit);
    void SendWave();
    void SendSoldiers(int number, int camp, int wave);
    int FallenBuildings(int lane, int camp) const;
    void ReturnHeroes();
    void ReturnBeasts();
    void ReturnFruits();
    void EatFruits(Unit& hero);
    void Recover(Unit& unit);
    void Bury();
    bool IsOpenToAttack(const Unit& building) const;
    std::optional<int> OpenLane(int camp) const;
    void GuardBuildings();
    bool IsAtHome(const Unit& hero) const;

    // Powers.cpp
    void Refresh(Unit& unit);
    void Learn(Player& player, int slot);
    void Wish(Player& player, int choice);
    void TakeShape(Unit& hero, uint32_t skillType, uint32_t shapeType);

    // Items.cpp
    void Buy(Player& player, uint32_t item);
    void Sell(Player& player, int slot);
    void PutDown(Player& player, int slot);
    void PickUp(Player& player, int mapItem, bool sells);
    void Award(Player& player, uint32_t prize, bool sells);
    bool PutIn(Player& player, const ItemTable& item);
    const ItemTable* TakeOut(Player& player, int slot);
    void Carry(Player& player, int slot, const ItemTable* item);

    // Commands.cpp
    void Obey(Order& order);
    void ObeyText(Player& player, CommandReader& reader);
    void ObeyAsHero(Unit& hero, uint32_t command, CommandReader& reader);
    Unit* ChooseForButton(const Unit& hero, int attackType);
    bool GivesWay(const Unit& hero) const;
    void SendToAttack(Unit& hero, const Unit* target, bool isChosen = false);
    void Steer(Unit& hero, CommandReader& reader);
    void TakeSpell(Unit& hero, CommandReader& reader, Vector2 from);
    void BuyReturn(Player& player, const Unit& hero);
    void GiveUp(Player& player, bool agrees);
    void NoteOccasion(const Unit& hero, uint32_t command, CommandReader reader);

    // Minds.cpp: decisions
    void Decide(Unit& unit);
    void DecideBeast(Unit& beast);
    bool HasEscaped(const Unit& target, const Unit& hero, Vector2 place) const;
    bool LeadsUnderTower(const Unit& hero, const Unit& target, float range) const;
    void WaitForOrders(Unit& hero, const Player& player);
    void EndCharge(Unit& hero);
    bool IsBeaten(const Player& player) const;
    void DecideHero(Unit& hero, Player& player);
    void Shop(Player& player);
    void FollowLane(Unit& unit);
    Unit* ChooseTarget(const Unit& unit, float range, bool staysOut = false);
    Unit* ChooseSoldier(const Unit& hero, float range, bool denies);
    const Unit& ChooseFriend(const Unit& hero, float range) const;
    bool Avoids(const Player& player, const Unit& target) const;
    bool IsUnderIdleTower(Vector2 point, int camp) const;
    int LaneAt(const Unit& hero) const;
    Vector2 FrontOf(const Unit& hero) const;

    // Walking.cpp: movement
    void Face(Unit& unit, Vector2 point);
    void Walk(Unit& unit, float heading);
    void WalkTo(Unit& unit, Vector2 point);
    bool KeepToWay(Unit& unit) const;
    bool CanStepTo(const Unit& unit, Vector2 next) const;
    std::optional<int> FindTurn(const Unit& unit, float heading, float length, int most) const;
    std::optional<int> FindSteeredTurn(Unit& hero, float heading, float length) const;
    std::optional<int> FindCorner(const Unit& hero, float heading, float length) const;
    Vector2 AlongObstacle(const Unit& hero, float heading, Vector2 way, float length) const;
    Vector2 TurnedTo(const Unit& unit, Vector2 way, float length) const;
    bool IsHeldUp(const Unit& unit, float heading) const;
    void MakeRoom(Unit& unit);
    Vector2 Charge(Unit& unit, const Unit* target, Vector2 point, float speed);
    void GoOnCharging(Unit& unit);
    Vector2 Beside(const Unit& unit, Vector2 point) const;
    bool Minds(const Unit& unit, const Unit& other) const;
    bool IsPlayersOwn(const Unit& unit) const;

    // Combat.cpp: actions, attacks, damage and death
    void Act(Unit& unit);
    void Begin(Unit& unit, int action);
    void Stand(Unit& unit);
    void FightOnTheWay(Unit& hero, float steer);
    void Attack(Unit& unit, Unit& target);
    void Strike(Unit& unit);
    void MoveMissiles();
    bool Approach(Missile& missile);
    void Heal(const Unit& healer, Unit& unit, float life);
    void Hurt(int attacker, Unit& victim, float damage, uint32_t skill = 0, bool isCritical = false);
    void Remember(Player& victim, const Unit& attacker, uint32_t skill, float damage);
    void ForgetFoes(Player& victim) const;
    void NameKillers(Player& victim, const Unit* attacker) const;
    void Kill(Unit* attacker, Unit& victim);
    void Announce(const Unit* attacker, const Unit& victim);
    void Reward(const Unit& attacker, const Unit& victim);
    void GiveExperience(Player& player, int experience);

    // Skills.cpp
    bool IsReady(const Unit& hero, const Skill& skill) const;
    bool CanHit(const Unit& hero, const Skill& skill, const Unit& unit) const;
    bool FallsToBlow(const Unit& hero, const Skill& skill, const Unit& target) const;
    void Cast(Unit& hero);
    void GoNearer(Unit& hero, const Unit& target, float range);
    void Spend(Unit& hero, Skill& skill);
    void Recharge();
    void Switch(Unit& hero, Skill& skill);
    bool CastBeside(Unit& hero, const Unit::Spell& spell);
    void StopCasting(Unit& hero);
    bool CanBeBroken(const Unit& hero) const;
    void Finish(Unit& hero, int slot, Unit* target, Vector2 point);
    void GoOver(Unit& hero, const SkillTable& row, const Unit& foe);
    void BringHome(Unit& hero);
    void Perform(Unit& hero, const Skill& skill, Unit* target, Vector2 point);
    void Affect(Unit& hero, const Skill& skill, Unit& unit);
    void MoveSweeps();
    void ShowCaster(const Unit& hero, const SkillTable& row);
    void ShowEffect(Events::Effect effect, int milliseconds);
    void EndEffects();
    int NextEffect() { return m_lastEffect = m_lastEffect % 0xFFFF + 1; } // sent as two bytes
    int NextBuff() { return m_lastBuff = m_lastBuff % 0x7FFF + 1; }
    int NextBeam() { return m_lastBeam = m_lastBeam % 0xFE + 1; }

    const Battlefield& m_field;
    const Rows& m_rows;
    std::minstd_rand m_random;
    const int m_returnSeconds;
    const int m_localSeat;

    int m_frame = 0;
    int m_winner = 0, m_fallenBase = 0;
    bool m_hasGivenUp = false;
    std::array<int, SRPC_NUMS> m_kills{};
    std::vector<Unit> m_units; // sorted by id
    std::vector<Player> m_players;
    std::vector<Order> m_orders;
    std::vector<Missile> m_missiles;
    std::vector<Sweep> m_sweeps;
    std::vector<Ending> m_effectEnds, m_buffEnds;
    std::vector<Spot> m_beasts, m_fruits;
    std::vector<Events::MapItem> m_drops;  // items on the ground
    int m_lastDrop = 1000;                 // the ids of fruits are smaller
    std::array<int, SRPC_NUMS> m_placed{}; // the units so far, for each camp
    int m_lastUnit = 0, m_lastEffect = 0, m_lastBuff = 0, m_lastBeam = 0;
    Events m_events;
};

} // namespace zolt::native
