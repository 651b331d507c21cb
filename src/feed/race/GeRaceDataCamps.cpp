// GeRaceData: camps, kills and deaths.
#include "feed/race/GeRaceData.h"

#include "base/math/Numbers.h"
#include "base/text/Ids.h"
#include "core/events/Raise.h"
#include "feed/model/MatchFacts.h"
#include "tables/rows/MapInfoTable.h"
#include "tables/rows/UnitTable.h"
#include "tables/texts/TableTexts.h"

#include <algorithm>

namespace zolt {

namespace {

constexpr int kLateGame = 1440000; // 24 minutes
constexpr int kDearestRespawn = 4000;
constexpr size_t kListedDealers = 5;

template<class T, class Values>
void Refill(ZoltList<T>& list, const Values& values)
{
    list.ClearValueTypeList();
    for (const T value : values)
        list.Add(value);
}

/// Fills in the hits of one attacker, the last one first.
void ListHits(GeDeathRecordData& recap, size_t dealer, std::span<const SeHeroBeDamagedData> hits)
{
    const size_t shown = std::min<size_t>(hits.size(), GeDeathRecordData::kHits);
    for (size_t i = 0; i < shown; ++i) {
        const SeHeroBeDamagedData& hit = hits[hits.size() - 1 - i];
        const size_t entry = dealer * GeDeathRecordData::kHits + i;
        recap.aiDamage[entry] = toInt(hit.fDamage);
        recap.aiDamageType[entry] = hit.iDamageType;
        recap.aiSkillTypeID[entry] = static_cast<int32_t>(hit.iSkillID);
    }
}

} // namespace

void GeRaceData::SetCampAKill(int kills)
{
    if (m_campAKill == kills) return;
    m_campAKill = kills;
    Raise(events::SetAScore, kills);
    Raise(events::UI_WatchSetAScoreEvent, kills);
}

void GeRaceData::SetCampBKill(int kills)
{
    if (m_campBKill == kills) return;
    m_campBKill = kills;
    Raise(events::SetBScore, kills);
    Raise(events::UI_WatchSetBScoreEvent, kills);
}

void GeRaceData::SetCampShiQi(int camp, int morale)
{
    if (camp == SRPC_CAMPA) m_campAShiQi = morale;
    if (camp == SRPC_CAMPB) m_campBShiQi = morale;
    if (camp == m_selfCamp) m_campShiQi = morale;
}

void GeRaceData::TellScore(const Event<int>& own, int seat, int count)
{
    if (IsLocalSeat(seat)) Raise(own, count);
    Raise(events::UI_UpdateAssistNumEvent, seat);
}

void GeRaceData::SetPlayerComboKill(int seat, int kills)
{
    if (GeRacePlayerData* player = InRange(seat)) player->iComboKill = kills;
}

int GeRaceData::GetSelfKill() const
{
    const GeRacePlayerData* player = InRange(m_localPlayerIndex);
    return player ? player->iKill : 0;
}

int GeRaceData::GetPlayerSelfDeathNum() const
{
    const GeRacePlayerData* player = InRange(m_localPlayerIndex);
    return player ? player->iDeath : 0;
}

void GeRaceData::TellDeathEndTime(int seat, int time)
{
    MatchUnit* hero = HeroOf(seat);
    if (!hero) return;
    hero->SetDeathEndTime(time);
    if (time == 0) return;
    if (hero->GetID() == m_localLogicID) {
        if (hero->GetDeathEndTime() > MatchScene::Current().GetGameTime()) Raise(events::SelfHeroDeadTime);
    } else if (GeUnit* view = hero->AsGeUnit()) {
        Raise(events::SetDeathCDTime, *view);
    }
}

void GeRaceData::RepeatDeath(int seat)
{
    const GeRacePlayerData& player = *Exact(seat);
    if (player.iDeathEndTime <= 0) return;
    if (MatchUnit* hero = HeroOf(seat)) hero->SetDeathBeginTime(player.iDeathBeginTime);
    TellDeathEndTime(seat, player.iDeathEndTime);
}

void GeRaceData::SetDeathInfo(int seat, const std::vector<SeHeroBeDamagedData>& hits)
{
    GeRacePlayerData& player = *Exact(seat);
    player.m_akHeroBeDamageData.Clear();
    for (const SeHeroBeDamagedData& hit : hits)
        player.m_akHeroBeDamageData[hit.iAttackerID].push_back(hit);
    if (!hits.empty()) player.m_iKillerLogicID = hits.back().iAttackerID;
}

void GeRaceData::SetDeathDamageInfo(int seat, const std::array<SeFinalDeathRecordData, 3>& dealers)
{
    Exact(seat)->akFinalDeathRecord = dealers;
}

const std::array<SeFinalDeathRecordData, 3>* GeRaceData::GetRaceDeathInfo(int seat) const
{
    const GeRacePlayerData* player = InRange(seat);
    return player ? &player->akFinalDeathRecord : nullptr;
}

std::vector<std::pair<int, int>> GeRaceData::GetDeathInfo(int seat)
{
    GeRacePlayerData& player = *OrLocal(seat);
    std::vector<std::pair<int, int>> dealers;
    for (const auto& [attacker, hits] : player.m_akHeroBeDamageData) {
        int total = 0;
        for (const SeHeroBeDamagedData& hit : hits)
            total += toInt(hit.fDamage);
        dealers.emplace_back(attacker, total);
    }
    // The killer comes first, then the others, the least damage first.
    std::stable_sort(dealers.begin(), dealers.end(), [&](const auto& a, const auto& b) {
        const bool isKiller = a.first == player.m_iKillerLogicID;
        if (isKiller || b.first == player.m_iKillerLogicID) return isKiller && b.first != a.first;
        return a.second < b.second;
    });

    GeDeathRecordData& recap = player.kDeathRecordData;
    recap.Clear();
    size_t dealer = 0;
    for (size_t place = 0; place < dealers.size() && dealer < recap.aiUnitID.size(); ++place) {
        const int attacker = dealers[place].first;
        const MatchUnit* unit = MatchScene::Current().GetUnitByID(attacker);
        if (!unit) continue;
        const int attackerSeat = GetPlayerSeatByID(attacker);
        const UnitTable* row = unit->GetUnitTableData();
        recap.aiUnitID[dealer] = attacker;
        recap.aiTypeID[dealer] = static_cast<int32_t>(unit->GetTypeID());
        recap.aiLevel[dealer] = unit->GetLevel();
        recap.akName[dealer] = attackerSeat != -1 ? GetPlayerName(attackerSeat)
                               : row              ? GetText(row->iUnitName)
                                                  : std::string();

        ListHits(recap, dealer, player.m_akHeroBeDamageData.At(attacker));
        ++dealer;
        if (place + 1 >= kListedDealers) break;
    }
    return dealers;
}

int GeRaceData::GetReliveHeroMoney(const MatchUnit& unit) const
{
    if (IsMap({"DT23", "DT37"})) return 0;
    const int now = MatchScene::Current().GetGameTime();
    const float level = static_cast<float>(unit.GetLevel());
    const float seconds = static_cast<float>(TimeUntil(unit.GetDeathEndTime())) / 1000;
    const float price = 40 * level + 5 * seconds + 100;
    if (!IsYuLeMap()) return toInt(static_cast<float>(FormulaInfo.GetBuyLiveGold()) * price);
    if (now <= kLateGame) return std::min(2 * toInt(price), kDearestRespawn);
    const int minutes = (now - 90000) / 60000;
    const float late = 45 * level + 5 * seconds + 100 + static_cast<float>(30 * minutes - 720) + 15;
    return std::min(2 * toInt(late), kDearestRespawn);
}

void GeRaceData::SetCard(int seat, const std::vector<int>& cards)
{
    GeCardData* card = GetPlayerCardData(seat);
    if (!card) return;
    Refill(card->akJinNangID, cards);
    Raise(events::UI_DrawCardPanel_UpdateCardId, {.IntParam = seat});
}

void GeRaceData::SetCardItem(int seat, const std::vector<int>& items, int current)
{
    GeCardData* card = GetPlayerCardData(seat);
    if (!card) return;
    Refill(card->akJinNangItemTypeID, items);
    card->iCurCardTypeID = current;
    card->iCurCardStep = 0;
    card->akVecJinNangSel.ClearValueTypeList();
    card->akVecJinNangSelIndex.ClearValueTypeList();
    card->akVecJinNangItemIndex.ClearValueTypeList();
    if (!items.empty()) Raise(events::UI_DrawCardPanel_OpenSub2, {.IntParam = seat});
}

void GeRaceData::SetCardSelect(int seat, const std::vector<bool>& selected, const std::vector<int>& indexes,
                               const std::vector<int>& items, int step)
{
    GeCardData* card = GetPlayerCardData(seat);
    if (!card) return;
    Refill(card->akVecJinNangSel, selected);
    Refill(card->akVecJinNangSelIndex, indexes);
    Refill(card->akVecJinNangItemIndex, items);
    card->iCurCardStep = step;
    Raise(events::UI_DrawCardPanel_OpenCard, {.IntParam = seat});
}

void GeRaceData::SetCardGet(int seat, int rp, int treasure)
{
    GeCardData* card = GetPlayerCardData(seat);
    if (!card) return;
    card->iCardRPValue = rp;
    card->iCardBaoZangKa = treasure;
    Raise(events::UI_DrawCardPanel_GetCard, {.IntParam = seat});
}

} // namespace zolt
