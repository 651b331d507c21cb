#include "native/world/Commands.h"

#include "base/math/Bytes.h"
#include "base/text/Texts.h"
#include "native/world/Items.h"
#include "native/world/Lanes.h"
#include "native/world/Skills.h"
#include "native/world/Targets.h"
#include <ClientDLL.h>

#include <algorithm>
#include <charconv>

namespace zolt::native {

namespace {

constexpr uint8_t kUnitTarget = 0; // a spell at a unit; other values mean a point
constexpr uint8_t kOfItem = 255;   // replaces the slot of a skill when an item is used
constexpr int kLastHit = E_AT_ADVANCED_BUBING, kDeny = E_AT_ADVANCED_FANBU;
constexpr int kAttackTypes = E_AT_ATTACK_MIN_DISTANCE; // from here on the others are repeated

/// Returns 0 for a text that isn't a number.
uint32_t NumberIn(std::string_view text)
{
    uint32_t number = 0;
    std::from_chars(text.data(), text.data() + text.size(), number);
    return number;
}

/// Chooses the soldier with the least life: an enemy, also a monster, or one of the own camp that can be
/// denied.
const Unit* ChooseSoldier(const World& world, const Unit& hero, float range, bool denies)
{
    const Unit* weakest = nullptr;
    for (const Unit& soldier : world.units) {
        const bool isWanted = denies
                                  ? soldier.camp == hero.camp && soldier.CanBeDenied()
                                  : soldier.camp != hero.camp && (soldier.IsSoldier() || soldier.IsBeast());
        if (!isWanted || !soldier.CanBeHurt() || !hero.Reaches(soldier, range)) continue;
        if (!world.IsSeen(soldier, hero.camp)) continue;
        if (!weakest || soldier.life < weakest->life) weakest = &soldier;
    }
    return weakest;
}

/// Finds a target wherever the client's ring says that there is one. A hero that isn't steered goes further
/// for it when nobody is near.
const Unit* ChooseForButton(const World& world, const Unit& hero, int attackType)
{
    const auto choose = [&](float range) {
        const bool denies = attackType == kDeny;
        return denies || attackType == kLastHit ? ChooseSoldier(world, hero, range, denies)
                                                : ChooseTarget(world, hero, range, true);
    };
    const UnitTable& row = *hero.row;
    if (hero.steer) return choose(hero.AttackSearch());
    const Unit* near = choose(row.fAttackRange + row.fAttackExtraRange);
    return near ? near : choose(hero.FarSearch());
}

/// Whether the next spell or the stick ends the hero's spell: it still has to walk for it, or it can be
/// broken.
bool GivesWay(const World& world, const Unit& hero)
{
    return hero.spell.isOutOfReach || CanBeBroken(world, hero);
}

} // namespace

/// Reads a command. Missing bytes read as 0, and IsWhole returns false from then on.
class CommandReader
{
public:
    explicit CommandReader(std::span<const uint8_t> bytes) : m_bytes(bytes) {}

    template<class T>
    T Read()
    {
        T value{};
        if (m_bytes.size() < sizeof(T)) {
            m_isWhole = false;
            return value;
        }
        value = BitConverter::Load<T>(m_bytes.data());
        m_bytes = m_bytes.subspan(sizeof(T));
        return value;
    }
    Vector2 ReadPoint()
    {
        const float x = Read<int16_t>();
        return {x, static_cast<float>(Read<int16_t>())};
    }
    std::string ReadText()
    {
        std::string text;
        for (int left = Read<uint16_t>(); left > 0 && m_isWhole; --left)
            text += Read<char>();
        return text;
    }
    bool IsWhole() const { return m_isWhole; }

private:
    std::span<const uint8_t> m_bytes;
    bool m_isWhole = true;
};

void Commands::Add(int seat, std::span<const uint8_t> command)
{
    if (seat < 0 || seat >= static_cast<int>(m_world.players.size())) return;
    const Unit& hero = m_world.HeroOf(m_world.players[static_cast<size_t>(seat)]);
    m_orders.push_back({seat, {command.begin(), command.end()}, hero.position});
}

void Commands::Step()
{
    std::vector<Order> orders = std::exchange(m_orders, {});
    for (Order& order : orders)
        Obey(order);
}

void Commands::Obey(Order& order)
{
    CommandReader reader(order.bytes);
    const uint32_t command = reader.Read<uint32_t>() >> 25;
    Player& player = m_world.players[static_cast<size_t>(order.seat)];
    Unit& hero = m_world.HeroOf(player);
    NoteOccasion(hero, command, reader);

    switch (command) {
    case SRC_PLAYER_TUOGUAN:
        player.isAutomatic = !player.isAutomatic;
        if (hero.lane >= 0) hero.lane = LaneAt(m_world, hero);
        hero.steer.reset();
        hero.goal.reset();
        if (player.isAutomatic && !ChooseTarget(m_world, hero, kSight)) // it would wait in vain near its post
            hero.goal = player.post;
        hero.EndAttack();
        if (!hero.spell.isOrdered && !hero.spell.readyAt) hero.spell = {};
        return;
    case SRC_UNIT_LEARN_SKILL: {
        reader.Read<int32_t>(); // skips the hero
        const int slot = reader.Read<uint8_t>();
        if (reader.IsWhole()) Learn(m_world, player, slot);
        return;
    }
    case SRC_UNIT_BUY_ITEM:
    case SRC_UNIT_DIRECTBUY_ITEM:
        return Buy(m_world, player, reader.Read<uint32_t>());
    case SRC_UNIT_DIRECTSELL_ITEM:
    case SRC_UNIT_DROP_ITEM: {
        const int slot = reader.Read<uint8_t>();
        if (reader.IsWhole())
            command == SRC_UNIT_DROP_ITEM ? PutDown(m_world, player, slot) : Sell(m_world, player, slot);
        return;
    }
    case SRC_UNIT_PICK_ITEM:
        reader.Read<int32_t>(); // skips the hero
        return PickUp(m_world, player, reader.Read<int32_t>(), false);
    case SRC_UNIT_SELL_MAP_ITEM:
        return PickUp(m_world, player, reader.Read<int32_t>(), true);
    case SRC_PLAYER_GUANQIA_CMD:
        return ObeyText(player, reader);
    case SRC_SWITCH_HEROFOCUS: {
        const Unit* friendly = m_world.Find(reader.Read<int32_t>());
        if (friendly && friendly->camp == hero.camp && !hero.IsAlive()) player.focus = friendly->id;
        return;
    }
    case SRC_PLAYER_RELIVEHERO:
        return BuyReturn(player, hero);
    case SRC_SYSTEM_SURRENDER: {
        const bool agrees = reader.Read<uint8_t>() == 1;
        if (reader.IsWhole()) GiveUp(player, agrees);
        return;
    }
    case SRC_UNIT_SPELL:
        if (!hero.IsAlive()) return;
        if (hero.spell.slot < 0 || (GivesWay(m_world, hero) && m_world.frame >= hero.stunnedUntil))
            return TakeSpell(hero, reader, order.from);
        return m_orders.push_back(std::move(order)); // waits for the spell before it
    default:
        if (hero.IsAlive() && !player.isAutomatic) ObeyAsHero(hero, command, reader);
    }
}

void Commands::NoteOccasion(const Unit& hero, uint32_t command, CommandReader reader)
{
    Events::Occasion occasion{};
    switch (command) {
    case SRC_OPERATEUI:
        occasion.kind = Trigger::Kind::Operation;
        occasion.value = reader.Read<int32_t>();
        occasion.number = reader.Read<int16_t>();
        break;
    case SRC_PLAYER_GUANQIA_CMD:
        occasion.kind = Trigger::Kind::StageCommand;
        occasion.text = reader.ReadText();
        occasion.value = reader.Read<int32_t>();
        break;
    case SRC_UNIT_BUY_ITEM:
    case SRC_UNIT_DIRECTBUY_ITEM:
    case SRC_PLAYER_TOWNITEM:
        occasion = {Trigger::Kind::Item, reader.Read<int32_t>(), hero.id};
        break;
    default:
        return;
    }
    if (reader.IsWhole()) m_world.events.occasions.push_back(std::move(occasion));
}

/// Carries out a command that consists of a text and a number. It chooses a wish (the text is then the name
/// of the mode), switches automatic attacks, awards a prize of the card draw, or chooses a shape.
void Commands::ObeyText(Player& player, CommandReader& reader)
{
    constexpr std::string_view kWishes[] = {"YuLeT", "PKInit", "DaLuanDou", "GuanDu", "Corps"};
    const std::string text = reader.ReadText();
    const int value = reader.Read<int32_t>();
    if (std::ranges::count(kWishes, text)) return Wish(m_world, player, value);
    if (text == "STOPATTACK") {
        player.attacksByItself = value == 0;
        return;
    }
    if (text == "Prize" || text == "PrizeSold")
        return Award(m_world, player, static_cast<uint32_t>(value), text == "PrizeSold");

    const std::vector<std::string_view> words = Split(text, '#');
    if (words.size() < 3 || words[0] != "SkillReplaceUnit") return;
    m_spells.TakeShape(m_world.HeroOf(player), NumberIn(words[1]), NumberIn(words[2]));
}

void Commands::ObeyAsHero(Unit& hero, uint32_t command, CommandReader& reader)
{
    switch (command) {
    case SRC_HERO_DIRECT_MOVE:
        return Steer(hero, reader);
    case SRC_HERO_ATTACK_POS: {
        reader.ReadPoint(); // skips the position, because the match chooses the target
        const int attackType = reader.Read<uint8_t>() % kAttackTypes;
        hero.fightsOn = attackType != kDeny && attackType != kLastHit;
        return SendToAttack(m_world, hero, ChooseForButton(m_world, hero, attackType), !hero.fightsOn);
    }
    case SRC_HERO_ATTACK_UNIT: {
        const Unit* target = m_world.Find(reader.Read<int32_t>());
        if (!target || !target->CanBeHurt()) return;
        if (target->camp == hero.camp && !target->CanBeDenied()) return;
        hero.fightsOn = target->camp != hero.camp;
        return SendToAttack(m_world, hero, target, true);
    }
    default:
        return;
    }
}

void Commands::Steer(Unit& hero, CommandReader& reader)
{
    const float angle = reader.Read<float>();
    if (!reader.IsWhole()) return;
    if (!(std::abs(angle) < 100)) return hero.steer.reset(); // the stick was released
    // Who taps "Recall" while he holds the stick stands still until he turns it, or pushes it anew. Two keys
    // that are let go one after the other turn it by 45 degrees, which doesn't count.
    constexpr float kSameWay = 0.7f; // the cosine of 45.6 degrees
    if (hero.steer && CanBeBroken(m_world, hero) && std::cos(angle - *hero.steer) > kSameWay) return;
    // The stick ends an attack, until another one is ordered.
    if (!hero.steer) hero.EndAttack();
    // A spell stays if the stick leads to its target.
    const Unit* aim = hero.spell.isOutOfReach ? m_world.Find(hero.spell.target) : nullptr;
    if (GivesWay(m_world, hero) && !(aim && hero.IsLedTo(*aim, angle))) StopCasting(m_world, hero);
    hero.steer = angle;
}

void Commands::TakeSpell(Unit& hero, CommandReader& reader, Vector2 from)
{
    reader.Read<int32_t>(); // skips the hero
    reader.Read<int32_t>(); // skips the skill
    Unit::Spell spell{.isOrdered = true};
    spell.slot = reader.Read<uint8_t>();
    const bool isUnit = reader.Read<uint8_t>() == kUnitTarget;
    reader.Read<uint8_t>(); // skips whether the target was chosen automatically
    const int item = reader.Read<uint8_t>();
    if (spell.slot == kOfItem) spell.slot = Player::kSkills + item;
    if (isUnit)
        spell.target = reader.Read<int32_t>();
    else
        spell.point = reader.ReadPoint();

    const auto& skills = m_world.PlayerOf(hero)->skills;
    if (!reader.IsWhole() || spell.slot >= static_cast<int>(skills.size())) return;
    if (!IsReady(m_world, hero, skills[static_cast<size_t>(spell.slot)]) || m_spells.CastBeside(hero, spell))
        return;
    if (const Unit* target = m_world.Find(spell.target)) spell.point = target->position;
    spell.way = spell.point - from;
    StopCasting(m_world, hero);
    hero.spell = spell;
}

/// Revives a hero for gold, at the price that the client shows on the sample map. The next purchase is only
/// possible after a pause.
void Commands::BuyReturn(Player& player, const Unit& hero)
{
    constexpr int kPause = 180000; // milliseconds
    const int now = m_world.Milliseconds();
    const int price = 100 + 40 * hero.level + 5 * (player.returnsAt - now) / 1000;
    if (hero.IsAlive() || now >= player.returnsAt || now < player.buysReturnFrom || player.gold < price)
        return;
    player.gold -= price;
    player.EndDeath();
    player.buysReturnFrom = now + kPause;
    m_world.events.boughtReturns.push_back(player.seat);
}

/// Records a player's vote. The camp surrenders when all its players agree; automatic heroes have no vote.
void Commands::GiveUp(Player& player, bool agrees)
{
    player.hasGivenUp = agrees;
    const auto fightsOn = [&](const Player& other) {
        return other.camp == player.camp && !other.isAutomatic && !other.hasGivenUp;
    };
    if (!agrees || m_world.winner || std::ranges::any_of(m_world.players, fightsOn)) return;
    m_world.winner = EnemyOf(player.camp);
    m_world.hasGivenUp = true;
}

} // namespace zolt::native
