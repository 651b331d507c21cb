#include "native/match/Show.h"

#include "native/match/EndRecord.h"
#include "native/world/Items.h"
#include "native/world/SkillValues.h"
#include <ClientDLL.h>
#include <ShowData.h>

#include "base/math/Numbers.h"

#include <ranges>

namespace zolt::native {

namespace {

constexpr bool kSecond = DeltaRecord::kSecondWord;

int32_t Hundredths(float value) { return toInt(std::round(value * 100)); }

/// Whether a hero walks elsewhere than its stick points: along rock, or to its target.
bool IsLedAside(const Unit& hero)
{
    constexpr float kSlightly = 0.9986f; // the cosine of 3 degrees
    if (!hero.steer || !hero.isWalking) return false;
    return Dot(hero.Ahead(), {std::cos(*hero.steer), std::sin(*hero.steer)}) < kSlightly;
}

/// When the last item of this kind was bought, or 0 when none is paid back any more.
int RefundableSince(const World& world, const Player& player, const ItemTable* item)
{
    for (const Purchase& purchase : player.purchases | std::views::reverse)
        if (purchase.item == item && world.Milliseconds() < purchase.time + kRefundTime) return purchase.time;
    return 0;
}

} // namespace

Show::Show(const World& world, int camp, bool isRanked, Batch::Send send)
    : m_world(world), m_camp(camp), m_isRanked(isRanked), m_send(std::move(send))
{
    Forget();
}

void Show::Forget()
{
    m_isFirst = true;
    m_units.clear();
    m_bosses.clear();
    m_players.assign(m_world.players.size(), {});
    m_heroes = m_players;
}

void Show::ForgetCoolDowns()
{
    for (DeltaRecord& hero : m_heroes) {
        hero.Forget(BSDCF_ENTERCDTIME);
        hero.Forget(BSDCF_ALLCDTIME);
        hero.Forget(BSDCF1_UPDATE_ITEM, kSecond);
    }
}

void Show::ShowFrame()
{
    ShowMatch();
    if (m_world.setup.contest) ShowContest(*m_world.setup.contest);
    ShowUnits();
    ShowHeroes();
    ShowEffects();
    KeepBuffsAndMapItems();
    ShowBuffs();
    ShowFights();
    ShowMapItems();
    ShowLights();
    ShowBosses();
    ShowCastings();
    m_isFirst = false;
}

void Show::MissFrame() { KeepBuffsAndMapItems(); }

void Show::ShowMatch()
{
    const std::vector<Player>& players = m_world.players;
    if (!m_isFirst && m_world.events.kills.empty() && m_world.frame % 30 != 0) return;
    Bytes body;
    const int first = m_isFirst ? BGDCF_MAPWIDTH_HEIGHT | BGDCF_HEROID : 0;
    body.Add(BGDCF_CAMPAKILL | BGDCF_CAMPBKILL | BGDCF_CAMPCKILL | BGDCF_CAMPDKILL | BGDCF_PLAYERDATA | first,
             4);
    for (int camp = SRPC_CAMPA; camp <= SRPC_CAMPD; ++camp)
        body.Add(m_world.kills[static_cast<size_t>(camp)], 1);
    if (m_isFirst) {
        const Ground& ground = m_world.field.ground;
        body.Add(toInt(ground.Height()), 3).Add(toInt(ground.Width()), 3);
        body.Add(static_cast<int>(players.size()), 1);
        for (const Player& player : players)
            body.Add(player.seat, 1).Add(player.hero, 2);
    }

    const size_t count = body.Size();
    body.Add(0, 1);
    uint8_t changed = 0;
    for (const Player& player : players) {
        DeltaRecord& last = m_players[static_cast<size_t>(player.seat)];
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

/// Sends the kills of each camp, and before the first ones the aim, which sets the client's numbers to 0.
void Show::ShowContest(const Setup::Contest& contest)
{
    if (!m_isFirst && m_world.events.kills.empty()) return;
    const Window aim{.type = BWT_DALUANDOU_CAMPSCORE,
                     .value = static_cast<uint32_t>(contest.kills),
                     .endsAt = 1000 * contest.seconds,
                     .isRemoved = true};
    const Window kills{.type = BWT_DALUANDOU_CAMPSCORE,
                       .unit = m_world.kills[SRPC_CAMPB],
                       .skill = static_cast<uint32_t>(m_world.kills[SRPC_CAMPC]),
                       .id = m_world.kills[SRPC_CAMPA],
                       .resource = m_world.kills[SRPC_CAMPD]};
    if (m_isFirst) ShowWindows({&aim, 1});
    ShowWindows({&kills, 1});
}

void Show::DescribePlayer(const Player& player)
{
    m_next.Clear();
    m_next.Add(BRPDCF_KILL, 1, player.kills);
    DescribeDeath(player);
    m_next.Add(BRPDCF_ASSIST, 1, player.assists);
    m_next.Add(BRPDCF_ZBNUMS, 2, player.soldiers);
    m_next.Add(BRPDCF_FBNUMS, 2, player.denies);
    m_next.Add(BRPDCF_DEATHTIME, 3, player.diedAt);
    m_next.Add(BRPDCF_DEATHTIME, 3, player.returnsAt);
    m_next.Add(BRPDCF_COMBOKILL, 1, player.killsInLife);
    m_next.Add(BRPDCF_TYPEID, 4, static_cast<int32_t>(m_world.HeroOf(player).ownRow->uiUnitTypeID));
    m_next.Add(BRPDCF_CAMP, 1, player.camp);
    if (m_isRanked) m_next.Add(BRPDCF_MVPSCORE, 2, ScoreOf(m_world, player));
    m_next.Add(BRPDCF_TALENT, 4, player.wish ? static_cast<int32_t>(player.wish->uiTypeID) : -1);
    m_next.Add(BRPDCF_KILLBOSS, 1, std::min(player.bosses, 254));
    m_next.Add(BRPDCF_ALLDAMAGE, 4, toInt(player.damage));
    m_next.Add(BRPDCF_ALLBEDAMAGE, 4, toInt(player.damageTaken));
    m_next.Add(BRPDCF_ALLCURE, 4, toInt(player.cure));
}

/// Adds the last death, with the three attackers who did the most damage. The record always has the same
/// number of fields; those without a value take no bytes.
void Show::DescribeDeath(const Player& player)
{
    constexpr size_t kKillers = 3, kSkills = 3;
    const auto add = [&](int bytes, int32_t value) { m_next.Add(BRPDCF_DEATH, bytes, value); };
    const auto addList = [&](const auto& list, size_t most, auto addOne) {
        add(1, static_cast<int32_t>(std::min(list.size(), most)));
        for (size_t i = 0; i < most; ++i)
            addOne(i < list.size() ? &list[i] : nullptr);
    };

    const std::vector<Foe>& killers = player.killers;
    float damage = 0;
    for (const Foe& killer : killers)
        damage += killer.Damage();
    add(1, player.deaths);
    add(4, player.diedAt);
    add(4, static_cast<int32_t>(player.lastSkill));
    add(4, static_cast<int32_t>(killers.empty() ? 0 : killers.front().type));
    add(4, player.diedAt);
    add(3, toInt(damage));
    for (size_t i = 0; i < kKillers; ++i) {
        static const Foe kNobody{};
        const Foe& killer = i < killers.size() ? killers[i] : kNobody;
        add(4, static_cast<int32_t>(killer.type));
        addList(killer.items, Player::kItems,
                [&](const uint32_t* item) { add(item ? 4 : 0, item ? static_cast<int32_t>(*item) : 0); });
        addList(killer.skills, kSkills, [&](const Foe::Blow* blow) {
            add(blow ? 4 : 0, blow ? static_cast<int32_t>(blow->skill) : 0);
            add(blow ? 3 : 0, blow ? toInt(blow->damage) : 0);
        });
    }
}

void Show::ShowUnits()
{
    Batch& batch = m_batch.Begin(SPRCT_UNITSHOWDATA);
    for (const Unit& unit : m_world.units) {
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

    Batch& removed = m_batch.Begin(SPRCT_UNITDISAPPEAR);
    for (const int unit : m_world.events.removedUnits) {
        if (m_units.erase(unit)) removed.Next().Add(unit, 2);
    }
    removed.Finish();

    if (m_isFirst) ShowBuildings();
}

/// Tells the client which buildings aren't towers, and the numbers of the towers on the lanes: three for each
/// lane, the outer one first.
void Show::ShowBuildings()
{
    Batch& values = m_batch.Begin(SPRCT_USERDATA);
    std::map<std::pair<int, int>, int> towers; // counted for each camp and lane
    for (const Unit& unit : m_world.units) {
        if (!unit.IsBuilding()) continue;
        const auto tell = [&](int key, int value) {
            values.Next().Add({{unit.id, 2}, {1, 1}, {BUDOT_SET, 1}, {key, 1}, {BUDT_INT, 1}, {value, 4}});
        };
        if (unit.row->uiAIType == UNIT_AITYPE_NOAI)
            tell(UDK_AIType, BUAT_NOAI);
        else if (unit.lane >= 0)
            tell(UDK_TowerName, 3 * unit.lane + towers[{unit.camp, unit.lane}]++);
    }
    values.Finish();
}

/// Updates where the client shows a unit. The client moves walking units by itself after each frame, so it
/// only gets a position when its own is wrong, and when a unit stops, or else it would show soldiers there a
/// moment later. A unit that is new or 30 cm off is placed there at once, and doesn't walk in that frame. A
/// hidden unit stays where it was last seen.
void Show::Follow(const Unit& unit, ShownUnit& shown) const
{
    const bool isNew = shown.corrections == 0;
    const bool isSeen = isNew || m_camp == 0 || m_world.IsSeen(unit, m_camp);
    const bool isWalking = unit.isWalking && isSeen;
    const Vector2 step = isWalking ? unit.Ahead() * (unit.Speed() * kFrame / 1000) : Vector2();
    const float error = Distance(shown.position, unit.position - step);
    const bool stops = shown.isWalking && !unit.isWalking;
    if (isNew || (isSeen && (stops || error > 2))) {
        const bool isPlaced = isNew || error >= 30;
        const Vector2 place = isPlaced ? unit.position : unit.position - step;
        shown.told = {std::round(place.x), std::round(place.y)};
        shown.position = isPlaced ? shown.told : shown.told + step;
        ++shown.corrections;
        shown.appearances += isPlaced; // so that the unit doesn't glide there
    } else {
        shown.position += step;
    }

    if (isNew) return;
    if (shown.isSeen != isSeen) ++(isSeen ? shown.appearances : shown.losses);
    shown.isSeen = isSeen;
    constexpr float kLongestWalk = 10000; // centimetres; the client stops a unit after 12,000
    shown.walked += Length(step);
    if (shown.isWalking == isWalking && shown.walked < kLongestWalk) return;
    shown.isWalking = isWalking;
    shown.walked = 0;
    ++(isWalking ? shown.starts : shown.stops);
}

void Show::Describe(const Unit& unit, const ShownUnit& shown)
{
    const Powers& powers = unit.powers;
    const Player* player = m_world.PlayerOf(unit);
    const int act = !unit.IsAlive()             ? BUA_DEATH
                    : unit.isWalking            ? BUA_WALK
                    : unit.action == BAN_attack ? BUA_ATTACK
                    : unit.action >= BAN_spell  ? BUA_SPELL
                                                : BUA_STAND;
    uint32_t state = 0, burden = 0;
    if (!unit.IsAlive()) state |= BUF_DEAD;
    if (!unit.IsAlive() && player) state |= BUF_RELIVE;
    if (unit.isInvincible) state |= BUF_ISINVINCIBLE;
    if (m_world.frame < unit.stunnedUntil) burden |= BUCF_DIZZY;
    if (m_world.frame < unit.silencedUntil) burden |= BUCF_FORBIDITEMANDSKILL;
    // The stick doesn't turn a hero that casts or strikes, or that is led aside.
    if (player && (unit.spell.readyAt || m_world.frame < unit.busyUntil || IsLedAside(unit)))
        burden |= BUCF_ACTION_DELAY;

    DeltaRecord& record = m_next;
    record.Clear();
    record.Add(BSUDCF_TYPEID, 4, static_cast<int32_t>(unit.row->uiUnitTypeID));
    record.Add(BSUDCF_POSX, 2, toInt(shown.told.x));
    record.Add(BSUDCF_POSX, 2, toInt(shown.told.y));
    record.AddEvent(BSUDCF_POSX, shown.corrections);
    record.Add(BSUDCF_TARGET_FACE, 2, toInt(std::round(unit.heading * 10000)));
    record.Add(BSUDCF_CURHP, 4, toInt(std::ceil(unit.life)));
    record.Add(BSUDCF_MAXHP, 4, toInt(std::ceil(powers.life)));
    // The client adds the regeneration in fractions. Units without a player get none, so that their life
    // stays whole.
    record.Add(BSUDCF_REGENHP, 2, player && unit.IsAlive() ? toInt(powers.lifeGain) : 0);
    record.Add(BSUDCF_ATTACKCD, 2, toInt(powers.attackInterval));
    record.Add(BSUDCF_UNITLEVEL, 1, unit.level);
    record.Add(BSUDCF_CURMP, 3, toInt(unit.mana));
    record.Add(BSUDCF_MAXMP, 3, toInt(powers.mana));
    record.Add(BSUDCF_REGENMP, 2, toInt(powers.manaGain * 10));
    record.Add(BSUDCF_MOVESPEED, 2, toInt(unit.Speed()));
    // The client doesn't rename a hero whose type comes alone.
    record.AddEvent(BSUDCF_MOVESPEED, static_cast<int32_t>(unit.row->uiUnitTypeID));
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
    record.AddEvent(BSUDCF_NOTINVISION, shown.losses);
    record.AddEvent(BSUDCF_INVISION, shown.appearances);
    if (player) record.AddEvent(BSUDCF_FIGHT, unit.lastFight / 30);

    record.Add(BSUDCF_ATTACKRANGE, 2, toInt(unit.row->fAttackRange), kSecond);
    record.Add(BSUDCF_POSZ, 2, toInt(m_world.field.ground.HeightAt(shown.told)), kSecond);
    record.AddEvent(BSUDCF_POSZ, shown.corrections, kSecond);
    record.Add(BSUDCF_SCALE, 2, Hundredths(unit.row->fModelScale), kSecond);
    record.Add(BSUDCF_BACKTYPEID, 4, static_cast<int32_t>(unit.ownRow->uiUnitTypeID), kSecond);
    record.Add(BSUDCF_CAMP, 1, unit.camp, kSecond);
    record.AddEvent(BSUDCF_HEROLVLUP, unit.seat < 0 ? 0 : unit.level, kSecond);
    record.AddFloat(BSUDCF_MINDAMAGE, powers.leastDamage, kSecond);
    record.AddFloat(BSUDCF_MAXDAMAGE, powers.mostDamage, kSecond);
    record.Add(BSUDCF_PLAYER, 1, unit.seat, kSecond);
}

void Show::ShowHeroes()
{
    Batch& batch = m_batch.Begin(SPRCT_HERODATA);
    for (const Player& player : m_world.players) {
        DeltaRecord& last = m_heroes[static_cast<size_t>(player.seat)];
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
    const Unit& hero = m_world.HeroOf(player);
    const Powers& powers = hero.powers;
    DeltaRecord& record = m_next;
    record.Clear();
    // Adds one value of each skill.
    const auto addSkills = [&](uint32_t flag, int bytes, auto value) {
        for (int slot = 0; slot < Player::kSkills; ++slot) {
            const Skill& skill = player.skills[static_cast<size_t>(slot)];
            if (skill.row) record.AddSlot(flag, slot, bytes, static_cast<int32_t>(value(skill)));
        }
    };
    const auto typeOf = [](const Skill& skill) { return skill.row->uiTypeID; };
    // Adds a value that the table has for each level.
    const auto addValues = [&](uint32_t flag, auto column) {
        addSkills(flag, 2, [=](const Skill& skill) { return ValueAt(skill.row->*column, skill.level); });
    };

    record.Add(BSDCF_SELFID, 2, player.hero);
    record.Add(BSDCF_MONEY, 3, player.gold);
    record.Add(BSDCF_MONEY, 3, player.allGold);
    addSkills(BSDCF_ENTERCDTIME, 3, [](const Skill& skill) { return skill.startedAt; });
    // While none runs, that of the next use: the skill may have been improved since the last one.
    addSkills(BSDCF_ALLCDTIME, 3, [now = m_world.Milliseconds()](const Skill& skill) {
        const bool isRunning = now < skill.startedAt + skill.coolDown;
        return isRunning ? skill.coolDown : static_cast<int>(ValueAt(skill.row->iCoolDown, skill.level));
    });
    addSkills(BSDCF_SKILLTYPEID, 4, typeOf);
    addSkills(BSDCF_ORGSKILLTYPEID, 4, typeOf);
    addSkills(BSDCF_SKILLLEVEL, 1, [](const Skill& skill) { return skill.level; });
    addSkills(BSDCF_SKILLCOUNTER, 1,
              [](const Skill& skill) { return skill.MostCharges() - skill.spentCharges; });
    addSkills(BSDCF_SKILLMAXPILENUM, 1, [](const Skill& skill) { return skill.MostCharges(); });
    addSkills(BSDCF_SKILLACTIVE, 1, [](const Skill& skill) { return skill.switchBuff != 0; });
    record.Add(BSDCF_FOCUSPLAYER, 4, player.focus);
    record.Add(BSDCF_CONTROLUNITID, 2, player.hero);
    record.Add(BSDCF_CONTROLTYPE, 2, player.isAutomatic ? BACT_BOT : BACT_PLAYER, kSecond);
    record.AddFloat(BSDCF_MAGICNUM, powers.spellGain);
    record.AddFloat(BSDCF_ARMOR, powers.armor);
    record.AddFloat(BSDCF_MAGICARMOR, 1 - powers.Taken(true));
    record.Add(BSDCF_ATTACKEID, 2, hero.target);
    addValues(BSDCF_SPELLDISTANCE, &SkillTable::iSkillDistance);
    addValues(BSDCF_EFFECTSCOPE, &SkillTable::iEffectScope);
    addValues(BSDCF_MPCOST, &SkillTable::fManaSpend);
    const auto typeAt = [&](int slot) {
        const ItemTable* item = player.items[static_cast<size_t>(slot)];
        return item ? static_cast<int32_t>(item->uiItemTypeID) : 0;
    };
    for (int slot = 0; slot < Player::kItems; ++slot)
        record.AddSlot(BSDCF1_ITEM, slot, 4, typeAt(slot), kSecond);
    const auto addUpdate = [&](int slot, int bytes, int32_t value) {
        record.AddSlot(BSDCF1_UPDATE_ITEM, slot, bytes, value, kSecond);
    };
    for (int slot = 0; slot < Player::kItems; ++slot) {
        const auto place = static_cast<size_t>(slot);
        const ItemTable* item = player.items[place];
        const Skill& use = player.skills[Player::kSkills + place];
        addUpdate(slot, 4, SPUICF_PILECOUNT | SPUICF_USECOUNT | SPUICF_LASTUSETIME | SPUICF_COOLDOWN);
        // The client clears these values for a new item; a new id has them all sent again.
        addUpdate(slot, 3, typeAt(slot));
        addUpdate(slot, 2, player.piles[place]);
        addUpdate(slot, 2, item ? item->iOrgUseCount : 0);
        const bool isCooling = m_world.Milliseconds() < use.startedAt + use.coolDown;
        addUpdate(slot, 4, isCooling ? use.startedAt : 0); // or else the next potion would count as used
        addUpdate(slot, 4, use.coolDown);
    }
    // Apart from the other values, with which the client's cooldown begins anew and ends an aim.
    for (int slot = 0; slot < Player::kItems; ++slot) {
        addUpdate(slot, 4, SPUICF_BUYTIME);
        addUpdate(slot, 3, typeAt(slot));
        addUpdate(slot, 4, RefundableSince(m_world, player, player.items[static_cast<size_t>(slot)]));
    }
    const UnitTable& row = *hero.row;
    const auto grown = [steps = static_cast<float>(hero.level - 1)](float first, float next) {
        return std::round(first + steps * next);
    };
    record.AddFloat(BSDCF1_BASESTR, grown(row.fOrgSTR, row.fPlusSTR), kSecond);
    record.AddFloat(BSDCF1_BASEAGI, grown(row.fOrgAGI, row.fPlusAGI), kSecond);
    record.AddFloat(BSDCF1_BASEINT, grown(row.fOrgINT, row.fPlusINT), kSecond);
    for (const uint32_t flag : {BSDCF1_ADDSTR, BSDCF1_ADDAGI, BSDCF1_ADDINT})
        record.AddFloat(flag, powers.attributes, kSecond);
}

} // namespace zolt::native
