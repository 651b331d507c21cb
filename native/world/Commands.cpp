// Reads the players' commands and carries them out.
#include "base/math/Bytes.h"
#include "base/text/Texts.h"
#include "native/world/World.h"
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

void World::Command(int seat, std::span<const uint8_t> command)
{
    if (seat < 0 || seat >= static_cast<int>(m_players.size())) return;
    const Unit& hero = *UnitOf(m_players[static_cast<size_t>(seat)].hero);
    m_orders.push_back({seat, {command.begin(), command.end()}, hero.position});
}

void World::Obey(Order& order)
{
    CommandReader reader(order.bytes);
    const uint32_t command = reader.Read<uint32_t>() >> 25;
    Player& player = m_players[static_cast<size_t>(order.seat)];
    Unit& hero = *UnitOf(player.hero);
    NoteOccasion(hero, command, reader);

    switch (command) {
    case SRC_PLAYER_TUOGUAN:
        player.isAutomatic = !player.isAutomatic;
        if (hero.lane >= 0) hero.lane = LaneAt(hero);
        hero.steer.reset();
        hero.goal.reset();
        hero.target = 0;
        hero.fightsOn = false;
        if (!hero.spell.isOrdered && !hero.spell.readyAt) hero.spell = {};
        return;
    case SRC_UNIT_LEARN_SKILL: {
        reader.Read<int32_t>(); // skips the hero
        const int slot = reader.Read<uint8_t>();
        if (reader.IsWhole()) Learn(player, slot);
        return;
    }
    case SRC_UNIT_BUY_ITEM:
    case SRC_UNIT_DIRECTBUY_ITEM:
        return Buy(player, reader.Read<uint32_t>());
    case SRC_UNIT_DIRECTSELL_ITEM:
    case SRC_UNIT_DROP_ITEM: {
        const int slot = reader.Read<uint8_t>();
        if (reader.IsWhole()) command == SRC_UNIT_DROP_ITEM ? PutDown(player, slot) : Sell(player, slot);
        return;
    }
    case SRC_UNIT_PICK_ITEM:
        reader.Read<int32_t>(); // skips the hero
        return PickUp(player, reader.Read<int32_t>(), false);
    case SRC_UNIT_SELL_MAP_ITEM:
        return PickUp(player, reader.Read<int32_t>(), true);
    case SRC_PLAYER_GUANQIA_CMD:
        return ObeyText(player, reader);
    case SRC_SWITCH_HEROFOCUS: {
        const Unit* friendly = UnitOf(reader.Read<int32_t>());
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
        if (hero.spell.slot < 0 || (GivesWay(hero) && m_frame >= hero.stunnedUntil))
            return TakeSpell(hero, reader, order.from);
        return m_orders.push_back(std::move(order)); // waits for the spell before it
    default:
        if (hero.IsAlive() && !player.isAutomatic) ObeyAsHero(hero, command, reader);
    }
}

void World::NoteOccasion(const Unit& hero, uint32_t command, CommandReader reader)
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
    if (reader.IsWhole()) m_events.occasions.push_back(std::move(occasion));
}

/// Carries out a command that consists of a text and a number. It chooses a wish (the text is then the name
/// of the mode), switches automatic attacks, awards a prize of the card draw, or chooses a shape.
void World::ObeyText(Player& player, CommandReader& reader)
{
    constexpr std::string_view kWishes[] = {"YuLeT", "PKInit", "DaLuanDou", "GuanDu", "Corps"};
    const std::string text = reader.ReadText();
    const int value = reader.Read<int32_t>();
    if (std::ranges::count(kWishes, text)) return Wish(player, value);
    if (text == "STOPATTACK") {
        player.attacksByItself = value == 0;
        return;
    }
    if (text == "Prize" || text == "PrizeSold")
        return Award(player, static_cast<uint32_t>(value), text == "PrizeSold");

    const std::vector<std::string_view> words = Split(text, '#');
    if (words.size() < 3 || words[0] != "SkillReplaceUnit") return;
    TakeShape(*UnitOf(player.hero), NumberIn(words[1]), NumberIn(words[2]));
}

void World::ObeyAsHero(Unit& hero, uint32_t command, CommandReader& reader)
{
    switch (command) {
    case SRC_HERO_DIRECT_MOVE:
        return Steer(hero, reader);
    case SRC_HERO_ATTACK_POS: {
        reader.ReadPoint(); // skips the position, because the match chooses the target
        const int attackType = reader.Read<uint8_t>() % kAttackTypes;
        hero.fightsOn = attackType != kDeny && attackType != kLastHit;
        return SendToAttack(hero, ChooseForButton(hero, attackType), !hero.fightsOn);
    }
    case SRC_HERO_ATTACK_UNIT: {
        const Unit* target = UnitOf(reader.Read<int32_t>());
        if (!target || !target->CanBeHurt()) return;
        if (target->camp == hero.camp && !target->CanBeDenied()) return;
        hero.fightsOn = target->camp != hero.camp;
        return SendToAttack(hero, target, true);
    }
    default:
        return;
    }
}

/// Finds a target wherever the client's ring says that there is one. A hero that isn't steered goes further
/// for it when nobody is near.
Unit* World::ChooseForButton(const Unit& hero, int attackType)
{
    const auto choose = [&](float range) {
        const bool denies = attackType == kDeny;
        return denies || attackType == kLastHit ? ChooseSoldier(hero, range, denies)
                                                : ChooseTarget(hero, range, true);
    };
    const UnitTable& row = *hero.row;
    if (hero.steer) return choose(hero.AttackSearch());
    Unit* near = choose(row.fAttackRange + row.fAttackExtraRange);
    return near ? near : choose(hero.FarSearch());
}

/// Orders an attack. Without a target the hero stands still, or follows the stick. Only the stick leads it
/// under a tower: instead of going there it attacks whoever is in reach.
void World::SendToAttack(Unit& hero, const Unit* target, bool isChosen)
{
    const float reach = hero.row->fAttackRange;
    if (target && LeadsUnderTower(hero, *target, reach)) {
        target = ChooseTarget(hero, reach);
        isChosen = false;
    }
    if (target && CanBeBroken(hero)) StopCasting(hero);
    hero.target = target ? target->id : 0;
    hero.keepsTarget = isChosen;
    if (target) hero.targetPlace = target->position;
}

/// Whether the next spell or the stick ends the hero's spell: it still has to walk for it, or it can be
/// broken.
bool World::GivesWay(const Unit& hero) const { return hero.spell.isOutOfReach || CanBeBroken(hero); }

void World::Steer(Unit& hero, CommandReader& reader)
{
    const float angle = reader.Read<float>();
    if (!reader.IsWhole()) return;
    if (!(std::abs(angle) < 100)) return hero.steer.reset(); // the stick was released
    if (!hero.steer) { // the stick ends an attack, until another one is ordered
        hero.target = 0;
        hero.fightsOn = false;
    }
    // A spell stays if the stick leads to its target.
    const Unit* aim = hero.spell.isOutOfReach ? Find(hero.spell.target) : nullptr;
    if (GivesWay(hero) && !(aim && hero.IsLedTo(*aim, angle))) StopCasting(hero);
    hero.steer = angle;
}

void World::TakeSpell(Unit& hero, CommandReader& reader, Vector2 from)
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

    const auto& skills = PlayerOf(hero)->skills;
    if (!reader.IsWhole() || spell.slot >= static_cast<int>(skills.size())) return;
    if (!IsReady(hero, skills[static_cast<size_t>(spell.slot)]) || CastBeside(hero, spell)) return;
    if (const Unit* target = UnitOf(spell.target)) spell.point = target->position;
    spell.way = spell.point - from;
    StopCasting(hero);
    hero.spell = spell;
}

/// Revives a hero for gold, at the price that the client shows on the sample map. The next purchase is only
/// possible after a pause.
void World::BuyReturn(Player& player, const Unit& hero)
{
    constexpr int kPause = 180000; // milliseconds
    const int now = Milliseconds();
    const int price = 100 + 40 * hero.level + 5 * (player.returnsAt - now) / 1000;
    if (hero.IsAlive() || now >= player.returnsAt || now < player.buysReturnFrom || player.gold < price)
        return;
    player.gold -= price;
    player.returnsAt = now;
    player.buysReturnFrom = now + kPause;
    m_events.boughtReturns.push_back(player.seat);
}

/// Records a player's vote. The camp surrenders when all its players agree; automatic heroes have no vote.
void World::GiveUp(Player& player, bool agrees)
{
    player.hasGivenUp = agrees;
    const auto fightsOn = [&](const Player& other) {
        return other.camp == player.camp && !other.isAutomatic && !other.hasGivenUp;
    };
    if (!agrees || m_winner || std::ranges::any_of(m_players, fightsOn)) return;
    m_winner = EnemyOf(player.camp);
    m_hasGivenUp = true;
}

} // namespace zolt::native
