#include "Show.h"

#include "ClientDLL.h"
#include "ShowData.h"
#include "SkillValues.h"

#include "base/Numbers.h"

namespace zolt::native {

namespace {

constexpr int kCountdownWindow = 55, kSpellWindow = 1, kRecallWindow = 7, kOverWindow = 8; // BeUiWindowType
constexpr uint8_t kAiTypeKey = 17;                                                         // GeUserDataKey
constexpr int kNoMind = 6;
constexpr bool kSecond = Record::kSecondWord;
constexpr int kMapTypeRace = 1;
constexpr int kHomeSlot = Player::kSkills - 1;

int32_t Hundredths(float value) { return toInt(std::round(value * 100)); }
int32_t Coordinate(float value) { return toInt(std::round(value)); }

} // namespace

/// Puts records of one kind into messages, as many as fit: the count is a byte, and the client reads up to
/// 64 KB at once.
class Show::Batch
{
public:
    Batch(const Send& send, int kind) : m_send(send), m_kind(kind) { m_body.Add(0, 1); }

    /// Where to write one more record.
    Bytes& Next()
    {
        if (m_count == 255 || m_body.Size() > 60000) Finish();
        ++m_count;
        return m_body;
    }
    void Finish()
    {
        if (m_count == 0) return;
        m_body.Set(0, static_cast<uint8_t>(m_count));
        m_send(m_kind, m_body);
        m_body.Clear();
        m_body.Add(0, 1);
        m_count = 0;
    }

private:
    const Send& m_send;
    const int m_kind;
    Bytes m_body;
    int m_count = 0;
};

Show::Show(const World& world, uint32_t map, std::string raceId, Send send)
    : m_world(world), m_map(map), m_raceId(std::move(raceId)), m_send(std::move(send))
{
    Forget();
}

void Show::Forget()
{
    m_isFirst = true;
    m_units.clear();
    m_players.assign(m_world.Players().size(), {});
    m_heroes = m_players;
}

/// Seats learn their heroes first: what is told of a hero before never reaches its seat.
void Show::ShowFrame()
{
    ShowMatch();
    ShowUnits();
    ShowHeroes();
    ShowEvents();
    m_isFirst = false;
}

void Show::ShowMatch()
{
    const std::vector<Player>& players = m_world.Players();
    if (!m_isFirst && m_world.LastEvents().kills.empty() && m_world.Frame() % 30 != 0) return;
    Bytes body;
    const int first = m_isFirst ? BGDCF_MAPWIDTH_HEIGHT | BGDCF_HEROID : 0;
    body.Add(BGDCF_CAMPAKILL | BGDCF_CAMPBKILL | BGDCF_PLAYERDATA | first, 4);
    body.Add(m_world.Kills(1), 1).Add(m_world.Kills(2), 1);
    if (m_isFirst) {
        const Ground& ground = m_world.Field().ground;
        body.Add(toInt(ground.Height()), 3).Add(toInt(ground.Width()), 3);
        body.Add(static_cast<int>(players.size()), 1);
        for (const Player& player : players)
            body.Add(player.seat, 1).Add(player.hero, 2);
    }

    const size_t count = body.Size();
    body.Add(0, 1);
    uint8_t changed = 0;
    for (const Player& player : players) {
        Record& last = m_players[static_cast<size_t>(player.seat)];
        DescribePlayer(player);
        m_next.Compare(last);
        if (!m_next.HasChanged()) continue;
        body.Add(m_next.Flags(), 4).Add(player.seat, 1);
        m_next.Write(body);
        std::swap(m_next, last);
        ++changed;
    }
    body.Set(count, changed);
    m_send(SPRCT_GLOBALDATA, body);
}

void Show::DescribePlayer(const Player& player)
{
    m_next.Clear();
    m_next.Add(BRPDCF_KILL, 1, player.kills);
    m_next.Add(BRPDCF_DEATH, 1, player.deaths);
    m_next.Add(BRPDCF_DEATH, 4, player.diedAt);
    m_next.Add(BRPDCF_DEATH, 4, 0); // the skill that struck last
    m_next.Add(BRPDCF_DEATH, 4, static_cast<int32_t>(player.killer));
    m_next.Add(BRPDCF_DEATH, 4, player.diedAt);
    m_next.Add(BRPDCF_DEATH, 3, 0);
    for (int dealer = 0; dealer < 3; ++dealer) { // who, with no items and no single blows
        m_next.Add(BRPDCF_DEATH, 4, dealer == 0 ? static_cast<int32_t>(player.killer) : 0);
        m_next.Add(BRPDCF_DEATH, 1, 0);
        m_next.Add(BRPDCF_DEATH, 1, 0);
    }
    m_next.Add(BRPDCF_ASSIST, 1, player.assists);
    m_next.Add(BRPDCF_DEATHTIME, 3, player.diedAt);
    m_next.Add(BRPDCF_DEATHTIME, 3, player.returnsAt);
    m_next.Add(BRPDCF_COMBOKILL, 1, player.killsInLife);
    m_next.Add(BRPDCF_TYPEID, 4, static_cast<int32_t>(m_world.Find(player.hero)->row->uiUnitTypeID));
    m_next.Add(BRPDCF_CAMP, 1, player.camp);
    m_next.Add(BRPDCF_KILLBOSS, 1, std::min(player.bosses, 254));
    m_next.Add(BRPDCF_ALLDAMAGE, 4, toInt(player.damage));
    m_next.Add(BRPDCF_ALLBEDAMAGE, 4, toInt(player.damageTaken));
    m_next.Add(BRPDCF_ALLCURE, 4, toInt(player.cure));
}

void Show::ShowUnits()
{
    Batch batch(m_send, SPRCT_UNITSHOWDATA);
    for (const Unit& unit : m_world.Units()) {
        ShownUnit& shown = m_units[unit.id];
        Follow(unit, shown);
        Describe(unit, shown);
        m_next.Compare(shown.record);
        if (!m_next.HasChanged()) continue;
        Bytes& out = batch.Next();
        out.Add(m_next.Flags(), 4).Add(unit.id, 2);
        m_next.Write(out, false);
        out.Add(m_next.Flags(kSecond), 4);
        m_next.Write(out, kSecond);
        std::swap(m_next, shown.record);
    }
    batch.Finish();

    Batch removed(m_send, SPRCT_UNITDISAPPEAR);
    for (const int unit : m_world.LastEvents().removedUnits) {
        removed.Next().Add(unit, 2);
        m_units.erase(unit);
    }
    removed.Finish();

    if (!m_isFirst) return;
    Batch minds(m_send,
                SPRCT_USERDATA); // the client takes every building for a tower that isn't told otherwise
    for (const Unit& unit : m_world.Units()) {
        if (!unit.IsBuilding() || unit.row->uiAIType != UNIT_AITYPE_NOAI) continue;
        minds.Next()
            .Add(unit.id, 2)
            .Add(1, 1)
            .Add(BUDOT_SET, 1)
            .Add(kAiTypeKey, 1)
            .Add(BUDT_INT, 1)
            .Add(kNoMind, 4);
    }
    minds.Finish();
}

/// The client moves walking units by itself, once it has read the frame; they are only put right where that
/// leads them astray. A unit that is 30 cm off or new is put there at once and doesn't walk in that frame.
void Show::Follow(const Unit& unit, ShownUnit& shown) const
{
    const bool isNew = shown.corrections == 0;
    const Vector2 step = unit.isWalking ? unit.Ahead() * (unit.powers.speed * kFrame / 1000) : Vector2();
    const float error = Distance(shown.position, unit.position - step);
    if (isNew || error > 2) {
        const bool isPlaced = isNew || error >= 30;
        const Vector2 place = isPlaced ? unit.position : unit.position - step;
        shown.told = {std::round(place.x), std::round(place.y)};
        shown.position = isPlaced ? shown.told : shown.told + step;
        ++shown.corrections;
    } else {
        shown.position += step;
    }

    if (isNew) return;
    constexpr float kLongestWalk = 10000; // the client stops after 12,000
    shown.walked += Length(step);
    if (shown.isWalking == unit.isWalking && shown.walked < kLongestWalk) return;
    shown.isWalking = unit.isWalking;
    shown.walked = 0;
    ++(unit.isWalking ? shown.starts : shown.stops);
}

void Show::Describe(const Unit& unit, const ShownUnit& shown)
{
    const Powers& powers = unit.powers;
    const Player* player = unit.seat < 0 ? nullptr : &m_world.Players()[static_cast<size_t>(unit.seat)];
    const bool isSpell = unit.action >= BAN_spell && unit.action != BAN_attack && unit.action != BAN_death;
    const int act = !unit.IsAlive()             ? BUA_DEATH
                    : unit.isWalking            ? BUA_WALK
                    : unit.action == BAN_attack ? BUA_ATTACK
                    : isSpell                   ? BUA_SPELL
                                                : BUA_STAND;
    const uint32_t state = (unit.IsAlive()   ? 0u
                            : unit.seat >= 0 ? BUF_DEAD | BUF_RELIVE
                                             : uint32_t(BUF_DEAD)) |
                           (unit.isInvincible ? uint32_t(BUF_ISINVINCIBLE) : 0u);
    const uint32_t burden = (m_world.Frame() < unit.stunnedUntil ? uint32_t(BUCF_DIZZY) : 0u) |
                            (m_world.Frame() < unit.silencedUntil ? uint32_t(BUCF_ISFORBIDSKILL) : 0u);

    Record& record = m_next;
    record.Clear();
    record.Add(BSUDCF_TYPEID, 4, static_cast<int32_t>(unit.row->uiUnitTypeID));
    record.Add(BSUDCF_POSX, 2, toInt(shown.told.x));
    record.Add(BSUDCF_POSX, 2, toInt(shown.told.y));
    record.AddEvent(BSUDCF_POSX, shown.corrections);
    record.Add(BSUDCF_TARGET_FACE, 2, toInt(std::round(unit.heading * 10000)));
    record.Add(BSUDCF_CURHP, 4, toInt(std::ceil(unit.life)));
    record.Add(BSUDCF_MAXHP, 4, toInt(std::ceil(powers.life)));
    record.Add(BSUDCF_REGENHP, 2, toInt(powers.lifeGain));
    record.Add(BSUDCF_ATTACKCD, 2, toInt(powers.attackInterval));
    record.Add(BSUDCF_UNITLEVEL, 1, unit.level);
    record.Add(BSUDCF_CURMP, 3, toInt(unit.mana));
    record.Add(BSUDCF_MAXMP, 3, toInt(powers.mana));
    record.Add(BSUDCF_REGENMP, 2, toInt(powers.manaGain * 10));
    record.Add(BSUDCF_MOVESPEED, 2, toInt(powers.speed));
    record.Add(BSUDCF_FLAG, 4, static_cast<int32_t>(state));
    record.Add(BSUDCF_CARRYFLAG, 4, static_cast<int32_t>(burden));
    record.Add(BSUDCF_ACTIONNAME, 1, unit.action);
    record.AddEvent(BSUDCF_ACTIONNAME, unit.actions);
    record.AddEvent(BSUDCF_PATHFINDER, shown.starts + shown.stops);
    record.AddEvent(BSUDCF_STOPPATHFIND, shown.stops);
    if (player) record.Add(BSUDCF_EXP, 2, player->experience);
    record.Add(BSUDCF_BEDAMAGED, 2, unit.lastAttacker);
    record.AddEvent(BSUDCF_BEDAMAGED, unit.hits);
    record.Add(BSUDCF_ACTIONTYPE, 1, act);
    if (player) record.AddEvent(BSUDCF_FIGHT, unit.lastFight / 30);

    record.Add(BSUDCF_ATTACKRANGE, 2, toInt(unit.row->fAttackRange), kSecond);
    record.Add(BSUDCF_POSZ, 2, toInt(unit.height), kSecond);
    record.Add(BSUDCF_SCALE, 2, Hundredths(unit.row->fModelScale), kSecond);
    record.Add(BSUDCF_CAMP, 1, unit.camp, kSecond);
    record.AddEvent(BSUDCF_HEROLVLUP, unit.seat < 0 ? 0 : unit.level, kSecond);
    record.AddFloat(BSUDCF_MINDAMAGE, powers.leastDamage, kSecond);
    record.AddFloat(BSUDCF_MAXDAMAGE, powers.mostDamage, kSecond);
    record.Add(BSUDCF_PLAYER, 1, unit.seat, kSecond);
}

void Show::ShowHeroes()
{
    Batch batch(m_send, SPRCT_HERODATA);
    for (const Player& player : m_world.Players()) {
        Record& last = m_heroes[static_cast<size_t>(player.seat)];
        DescribeHero(player);
        m_next.Compare(last);
        if (!m_next.HasChanged()) continue;
        Bytes& out = batch.Next();
        out.Add(m_next.Flags(), 4).Add(m_next.Flags(kSecond), 4).Add(player.seat, 1);
        m_next.Write(out);
        out.Add(0, 1);
        std::swap(m_next, last);
    }
    batch.Finish();
}

void Show::DescribeHero(const Player& player)
{
    const Powers& powers = m_world.Find(player.hero)->powers;
    Record& record = m_next;
    record.Clear();
    // One value of every skill after the other.
    const auto addSkills = [&](uint32_t flag, int bytes, auto value) {
        for (int slot = 0; slot < Player::kSkills; ++slot) {
            const Skill& skill = player.skills[static_cast<size_t>(slot)];
            if (skill.row) record.AddSlot(flag, slot, bytes, static_cast<int32_t>(value(skill)));
        }
    };
    const auto typeOf = [](const Skill& skill) { return skill.row->uiTypeID; };

    record.Add(BSDCF_SELFID, 2, player.hero);
    record.Add(BSDCF_MONEY, 3, player.gold);
    record.Add(BSDCF_MONEY, 3, player.allGold);
    addSkills(BSDCF_ENTERCDTIME, 3, [](const Skill& skill) { return skill.startedAt; });
    addSkills(BSDCF_ALLCDTIME, 3, [](const Skill& skill) { return skill.coolDown; });
    addSkills(BSDCF_SKILLTYPEID, 4, typeOf);
    addSkills(BSDCF_ORGSKILLTYPEID, 4, typeOf);
    addSkills(BSDCF_SKILLLEVEL, 1, [](const Skill& skill) { return skill.level; });
    record.Add(BSDCF_CONTROLUNITID, 2, player.hero);
    record.Add(BSDCF_CONTROLTYPE, 2, player.isAutomatic ? 0 : 1, kSecond);
    record.AddFloat(BSDCF_MAGICNUM, powers.spellDamage);
    record.AddFloat(BSDCF_ARMOR, powers.armor);
    addSkills(BSDCF_SPELLDISTANCE, 2,
              [](const Skill& skill) { return ValueAt(skill.row->iSkillDistance, skill.level); });
    addSkills(BSDCF_EFFECTSCOPE, 2,
              [](const Skill& skill) { return ValueAt(skill.row->iEffectScope, skill.level); });
    addSkills(BSDCF_MPCOST, 2,
              [](const Skill& skill) { return ValueAt(skill.row->fManaSpend, skill.level); });
    for (int slot = 0; slot < Player::kItems; ++slot) {
        const ItemTable* item = player.items[static_cast<size_t>(slot)];
        record.AddSlot(BSDCF1_ITEM, slot, 4, item ? static_cast<int32_t>(item->uiItemTypeID) : 0, kSecond);
    }
}

void Show::ShowEvents()
{
    const Events& events = m_world.LastEvents();

    Batch effects(m_send, SPRCT_EFFECTDATA);
    for (const Events::Effect& effect : events.effects) {
        Bytes& out = effects.Next();
        if (effect.kind == BET_CAST_TRACE) {
            out.Add(BECF_CASTMISSILE, 4)
                .Add(0, 4)
                .Add(effect.id, 2)
                .Add(effect.owner, 2)
                .Add(effect.target, 2);
            continue;
        }
        // What sits on a unit needs no place, what flies a place, an end and a speed.
        const auto addPoint = [&](Vector2 point) {
            out.Add(Coordinate(point.x), 2).Add(Coordinate(point.y), 2).Add(0, 2);
        };
        const bool isAttached = effect.kind == BET_ATTACH, isFlying = effect.kind == BET_LINE_TRACE;
        out.Add(BECF_OWNERID | BECF_MODEL | (isAttached ? BECF_TARUNITID : BECF_POS) |
                    (isFlying ? BECF_MOVESPEED : 0),
                4);
        out.Add(0, 4).Add(effect.id, 2).Add(effect.kind, 1);
        if (isAttached) out.Add(effect.target, 2);
        if (!isAttached) addPoint(effect.position);
        if (isFlying) addPoint(effect.end);
        out.Add(effect.owner, 2).Add(effect.model, 3);
        if (isFlying) out.Add(toInt(effect.speed), 2);
    }
    effects.Finish();

    Batch ended(m_send, SPRCT_EFFECTDEL);
    for (const int effect : events.removedEffects)
        ended.Next().Add(effect, 2);
    ended.Finish();

    Batch buffs(m_send, SPRCT_BUFFERDATA);
    for (const Events::Buff& buff : events.buffs) {
        Bytes& out = buffs.Next().Add(buff.unit, 2).Add(1, 1);
        out.Add(buff.endsAt ? 0 : BSBCF_REMOVE, 1).Add(buff.id, 2);
        if (buff.endsAt) out.Add(buff.type, 4).Add(buff.endsAt, 3).Add(true, 1).Add(buff.caster, 4);
    }
    buffs.Finish();

    Batch damages(m_send, SPRCT_DAMAGEDATA);
    for (const Events::Damage& damage : events.damages) {
        Bytes& out = damages.Next().Add(damage.kind, 1).Add(damage.attacker, 2).Add(damage.unit, 2);
        if (damage.kind == BSDT_DAMAGE || damage.kind == BSDT_GOLDEN) out.Add(0, 1); // its sort, or a share
        out.Add(NONE_SHAKE, 1).AddFloat(damage.value);
    }
    damages.Finish();

    Batch kills(m_send, SPRCT_KILLHERODATA);
    for (const Events::Kill& kill : events.kills) {
        Bytes& out = kills.Next().Add(kill.attacker, 2).Add(kill.unit, 2).Add(0, 1).Add(kill.kind, 1);
        out.Add(static_cast<int>(kill.helpers.size()), 1);
        for (const uint32_t helper : kill.helpers)
            out.Add(helper, 4);
        out.Add(kill.combo, 1).Add(kill.killsInLife, 1).Add(kill.endedKills, 1).Add(kill.camp, 1);
        if (kill.camp > 0) out.Add(kill.attackerType, 4);
        out.Add(0, 1);
    }
    kills.Finish();

    Batch fruits(m_send, SPRCT_MAPITEMDATA);
    for (const Events::Fruit& fruit : events.fruits) {
        Bytes& out = fruits.Next().Add(fruit.id, 2).Add(fruit.type ? 0 : BSMICF_REMOVE, 1);
        if (fruit.type)
            out.Add(fruit.type, 4)
                .Add(Coordinate(fruit.position.x), 2)
                .Add(Coordinate(fruit.position.y), 2)
                .Add(-1, 1);
    }
    fruits.Finish();

    std::vector<Window> windows;
    if (m_isFirst) windows.push_back({.type = kCountdownWindow, .endsAt = m_world.Field().firstWave * 1000});
    for (const Events::Casting& casting : events.castings) {
        const Unit& unit = *m_world.Find(casting.unit);
        const Player& player = m_world.Players()[static_cast<size_t>(unit.seat)];
        const SkillTable* home = player.skills[kHomeSlot].row;
        windows.push_back({.type = home && home->uiTypeID == casting.skill ? kRecallWindow : kSpellWindow,
                           .unit = casting.unit,
                           .seat = unit.seat,
                           .skill = casting.skill,
                           .endsAt = casting.end,
                           .beginsAt = casting.begin,
                           .isRemoved = casting.end == 0});
    }
    ShowWindows(windows);
}

void Show::ShowWindows(std::span<const Window> windows)
{
    Batch batch(m_send, SPRCT_UIWINDOWDATA);
    for (const Window& window : windows) {
        Bytes& out = batch.Next().Add(window.type, 1).Add(window.skill, 4).Add(window.endsAt, 3).Add(0, 3);
        out.Add(window.unit, 2).Add(window.isRemoved, 1).Add(0, 4);
        out.AddFloat(0).AddFloat(0).AddFloat(static_cast<float>(window.beginsAt)).AddFloat(0);
        out.Add(-1, 1).Add(window.seat, 1).Add(80, 2).Add(0, 2).Add(0, 8); // for all camps, height, ids
        out.Add(0, 1).Add(0, 2);                                           // no numbers, no text
    }
    batch.Finish();
}

void Show::ShowWinner()
{
    const Window over{.type = kOverWindow, .skill = 1u << (m_world.Winner() + 1)};
    ShowWindows({&over, 1});
}

/// What ends the match for the client: a record of every seat, in a form without flags.
void Show::ShowStatistics()
{
    const std::vector<Player>& players = m_world.Players();
    Bytes out;
    out.Add(BGDCF_STATISTIC, 4).Add(m_map, 4).Add(kMapTypeRace, 1);
    out.Add(static_cast<int64_t>(m_raceId.size()), 1)
        .AddText(m_raceId)
        .Add(static_cast<int>(players.size()), 1);
    for (const Player& player : players) {
        const Unit& hero = *m_world.Find(player.hero);
        const bool hasWon = player.camp == m_world.Winner();
        const int score = 3 * player.kills + 2 * player.assists - player.deaths + (hasWon ? 5 : 0);
        out.Add(false, 1).Add(player.kills, 1).Add(player.mostKillsInLife, 1);
        out.Add(toInt(player.damage), 4).Add(toInt(player.damageTaken), 4).Add(toInt(player.cure), 4);
        out.Add(0, 1).Add(0, 4).Add(player.buildings, 1);

        out.Add(player.seat, 1)
            .Add(hero.row->uiUnitTypeID, 4)
            .Add(0, 4)
            .Add(m_map, 4)
            .Add(m_world.Milliseconds() / 1000, 4);
        out.Add(0, 1)
            .Add(hasWon, 4)
            .Add(hero.level, 1)
            .Add(player.deaths, 1)
            .Add(std::min(player.soldiers, 254), 1)
            .Add(0, 1);
        out.Add(0, 2).Add(score, 2).Add(score, 2).Add(0, 4).Add(0, 2).Add(0, 2).Add(-1, 1).Add(
            0, 4); // no prize, no wish
        out.Add(player.kills, 1).Add(player.mostCombo, 1).Add(player.assists, 1).Add(player.buildings, 1);
        out.Add(player.allGold, 4).Add(0, 1).Add(0, 1).Add(0, 2).Add(player.deaths, 2); // missions, honours,
                                                                                        // text

        for (const ItemTable* item : player.items)
            out.Add(item ? item->uiItemTypeID : 0, 4);
        out.Add(0, 2)
            .Add(0, 2)
            .Add(0, 2)
            .Add(0, 2)
            .Add(0, 3)
            .Add(0, 3)
            .Add(player.hasFirstBlood, 1)
            .Add(0, 2)
            .Add(0, 2);
        out.Add(player.buildings, 2).Add(0, 2).Add(0, 2).Add(0, 2).Add(0, 2).Add(0, 4).Add(hasWon, 1);
        out.Add(0, 2).Add(0, 2).Add(0, 2).Add(0, 3).Add(0, 2).Add(0, 2);
    }
    m_send(SPRCT_GLOBALDATA, out);
}

} // namespace zolt::native
