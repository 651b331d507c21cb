// GeRaceData: seats and their players.
#include "feed/race/GeRaceData.h"

#include "base/math/Random.h"
#include "core/events/Raise.h"
#include "feed/FeedServices.h"
#include "feed/MatchScene.h"
#include "feed/model/HeroLabel.h"
#include "tables/NamedTables.h"
#include "tables/lookup/TableExtension.h"
#include "tables/lookup/TableIndexes.h"
#include "tables/rows/FashionEffectTable.h"
#include "tables/rows/UnitTable.h"
#include "tables/texts/TableTexts.h"

#include <numbers>

namespace zolt {

namespace {

constexpr int kPlainKillEffect = 19997;
constexpr int kPlainCriticalEffect = 41030;

template<class T>
T AnyOf(const OrderedMap<int, std::vector<T>>& lists, int seat, T fallback)
{
    const std::vector<T>* list = lists.Find(seat);
    return list ? (*list)[static_cast<size_t>(Random::Range(0, static_cast<int>(list->size())))] : fallback;
}

} // namespace

MatchUnit* GeRaceData::HeroOf(int seat) const
{
    return MatchScene::Current().GetUnitByID(GetHeroIDBySeat(seat));
}

void GeRaceData::SetRacePlayerDataOrgPlayerId(int seat, int64_t playerId)
{
    GeRacePlayerData& player = *Exact(seat);
    player.iCurPlayerID = player.iOrgPlayerID = playerId;
}

void GeRaceData::SetRaceHalfWaryJoinPlayerId(int seat, int64_t playerId)
{
    GeRacePlayerData* player = InRange(seat);
    if (!player) return;
    player->iCurPlayerID = playerId;
    player->m_bIsHalfWayJoinPlyer = player->iOrgPlayerID > 0 && player->iOrgPlayerID != playerId;
    Raise(events::HalfWayJoinPlayerEvent);
    SendUpdatePlayerEvent(seat);
}

bool GeRaceData::IsHalfWayJoinPlayer(int seat) const
{
    const GeRacePlayerData* player = InRange(seat);
    return player && player->m_bIsHalfWayJoinPlyer;
}

void GeRaceData::SendUpdatePlayerEvent(int seat)
{
    RaiseDelayed(events::UI_UpdatePlayerEvent, {.IntParam = seat});
}

int GeRaceData::GetPlayerIDBySeat(int seat) const
{
    const GeRacePlayerData* player = InRange(seat);
    return player ? static_cast<int>(player->iCurPlayerID) : 0;
}

bool GeRaceData::TryGetPlayerSeatByPlayerId(int playerId, int& seat) const
{
    int found = 0;
    if (!TryGetSeatByPlayerId(playerId, found)) return false;
    seat = found;
    return true;
}

void GeRaceData::SetPlayerLogicID(int seat, int heroId)
{
    if (!CheckId(seat)) return;
    m_playerHeroIds[Index(seat)] = heroId;
    m_aiPlayerHeroID2Seat[heroId] = seat;
    if (IsLocalSeat(seat)) SetLocalPlayerLogicID(heroId);
    SendUpdatePlayerEvent(seat);
}

int GeRaceData::GetPlayerSeatByID(int heroId) const
{
    const int* seat = m_aiPlayerHeroID2Seat.Find(heroId);
    return seat ? *seat : -1;
}

void GeRaceData::SetLocalPlayerIndex(int seat)
{
    m_localPlayerIndex = seat;
    SetLocalPlayerLogicID(GetHeroIDBySeat(seat));
}

void GeRaceData::SetOnlineByHeroID(int heroId, int online)
{
    for (int seat = 0; seat < kSeats; ++seat)
        if (GetHeroIDBySeat(seat) == heroId) InRange(seat)->m_iOnline = online;
}

bool GeRaceData::GetPlayerOnline(int seat) const
{
    const GeRacePlayerData* player = InRange(seat);
    return player && player->m_iOnline != 0;
}

std::vector<int> GeRaceData::GetPlayerIdByCamp(int camp) const
{
    std::vector<int> seats;
    for (int seat = 0; seat < kSeats; ++seat)
        if (InRange(seat)->iCamp == camp) seats.push_back(seat);
    return seats;
}

std::vector<int> GeRaceData::GetPlayerHeroTypeIDByCamp(int camp) const
{
    std::vector<int> types = GetPlayerIdByCamp(camp);
    for (int& type : types)
        type = static_cast<int>(InRange(type)->iHeroTypeID);
    return types;
}

void GeRaceData::SetPlayerHeroTypeID(int seat, int heroType)
{
    if (!CheckId(seat)) return;
    m_playerHeroTypeIds[Index(seat)] = heroType;
    if (IsLocalSeat(seat)) Raise(events::ChangeHeroShop);
}

int GeRaceData::GetPlayerHeroTypeIDBySeat(int seat) const
{
    return CheckId(seat) ? m_playerHeroTypeIds[Index(seat)] : 0;
}

void GeRaceData::SetRacePlayerHeroTypeID(int seat, uint32_t heroType)
{
    GeRacePlayerData* player = InRange(seat);
    if (!player) return;
    player->iHeroTypeID = heroType;
    player->iSeatIndex = seat;
}

uint32_t GeRaceData::GetPlayerHeroTypeID(int seat) const
{
    const GeRacePlayerData* player = OrLocalInRange(seat);
    return player ? player->iHeroTypeID : 0;
}

void GeRaceData::SetPlayerName(int seat, std::string_view name)
{
    GeRacePlayerData* player = InRange(seat);
    if (!player || name.empty()) return;
    player->kName = name;
    std::erase(player->kName, '\0');
    if (const MatchUnit* hero = HeroOf(seat))
        Raise(events::OnChangeName, hero->GetID(), HeroLabel(name, hero->GetName()));
}

std::string GeRaceData::GetPlayerName2(int seat) const
{
    const GeRacePlayerData* player = InRange(seat);
    return player ? player->kName : std::string();
}

std::string GeRaceData::GetPlayerCurrentControlHeroName(int seat) const
{
    const MatchUnit* hero = HeroOf(Resolve(seat));
    const UnitTable* row = hero ? FindRowBeforeMorph(*hero) : nullptr;
    return row ? GetText(row->iUnitName) : std::string();
}

std::string GeRaceData::GetPlayerIconBySeat(int seat) const
{
    const MatchUnit* hero = HeroOf(seat);
    const UnitTable* row = hero ? FindRowBeforeMorph(*hero) : nullptr;
    return row ? std::string(row->kIcon) : std::string();
}

void GeRaceData::SetSelfCamp(int camp)
{
    constexpr float kHalfTurn = std::numbers::pi_v<float>;
    m_selfCamp = camp;
    m_cameraDegree = 0;
    // Players see their own camp at the bottom of the screen.
    if (!m_isWatching && (m_mapMaxCamps == 2 || m_mapMaxCamps == 4) && camp == SRPC_CAMPB)
        m_cameraDegree = kHalfTurn;
    if (!m_isWatching && m_mapMaxCamps == 4 && camp == SRPC_CAMPA) m_cameraDegree = -kHalfTurn / 2;
    if (!m_isWatching && m_mapMaxCamps == 4 && camp == SRPC_CAMPD) m_cameraDegree = kHalfTurn / 2;
    MatchScene::Current().SetRollDegree(m_cameraDegree);
    Raise(events::SelfCampChange);
    Raise(events::UpdateLocalPlayer);
    Raise(events::MiniMapOnSelfCampChange);
}

void GeRaceData::SetEquipItem(int seat, const std::vector<SePtlEquipItem>& items)
{
    GeRacePlayerData* player = InRange(seat);
    if (!player) return;
    player->akEquipItem = {};
    for (const SePtlEquipItem& item : items) {
        const SeEquipCote cote = FeedServices::Instance().equipSlot(item.dwItemTypeID);
        if (cote < SEQ_NUM) player->akEquipItem[cote] = item;
    }
}

SePtlEquipItem GeRaceData::GetEquipItem(int seat, int cote) const
{
    const GeRacePlayerData* player = InRange(seat);
    const size_t index = static_cast<size_t>(cote);
    return player && index < player->akEquipItem.size() ? player->akEquipItem[index] : SePtlEquipItem();
}

void GeRaceData::SetRaceShowInfo(int seat, const std::vector<uint16_t>& ids)
{
    GeRacePlayerData* player = InRange(seat);
    if (!player) return;
    for (const uint16_t id : ids) {
        player->akRaceShowInfo.push_back(id);
        SetOutEffect(seat, id);
    }
}

void GeRaceData::SetOutEffect(int seat, int typeId)
{
    const HeroSkinConfigTable* config = GetHeroSkinConfigTableByIndex(typeId);
    if (!config) return;
    const FashionEffectTable* effect = FashionEffectTableMgr::Get().GetTable(config->uiTypeID);
    if (!effect) return;
    if (effect->uiEffectType == FASHIONEFFECT_EFFECTTYPE_RACESHOW_KILL) {
        AddKillEffect(seat, static_cast<int>(config->iMissileModel));
    } else if (effect->uiEffectType == FASHIONEFFECT_EFFECTTYPE_RACESHOW_DOUBLE_ATTACK) {
        AddCritileEffect(seat, static_cast<int>(config->iMissileModel));
        AddCritileIconEffect(seat, std::string(config->kIcon));
    }
}

const std::vector<int>& GeRaceData::GetRaceShowInfo(int seat) const
{
    static const std::vector<int> kNothing;
    const GeRacePlayerData* player = InRange(seat);
    return player ? player->akRaceShowInfo : kNothing;
}

void GeRaceData::UpdateRaceShowInfo(int seat, uint32_t skillEffect)
{
    GeRacePlayerData* player = InRange(seat);
    if (!player || skillEffect == 0) return;
    std::erase_if(player->akRaceShowInfo, [](int id) {
        return HasProperty(GetHeroSkinConfigTableByIndex(id), HEROSKINCONFIG_PROPERTY_SKILLEFFECT);
    });
    player->akRaceShowInfo.push_back(static_cast<int>(skillEffect));
}

int GeRaceData::GetKillEffect(int seat) const { return AnyOf(m_killEffects, seat, kPlainKillEffect); }

int GeRaceData::GetCrititleEffect(int seat) const
{
    return AnyOf(m_criticalEffects, seat, kPlainCriticalEffect);
}

std::string GeRaceData::GetCritileIconEffect(int seat) const
{
    return AnyOf(m_criticalIconEffects, seat, std::string());
}

} // namespace zolt
