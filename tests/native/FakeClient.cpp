#include "tests/native/FakeClient.h"

#include "base/text/Ids.h"
#include "feed/records/EndRecords.h"

#include <cmath>
#include <fstream>
#include <sstream>

namespace zolt {

namespace {

constexpr int kLoading = 4, kRunning = 5, kStatistics = 6; // GE_CLIENT_STATE
constexpr int kReplay = 6;                                 // race type
constexpr float kFrame = 33;                               // milliseconds
constexpr uint8_t kAtUnit = 0, kAtPlace = 1, kChosen = 0, kNoItem = 0,
                  kOfItem = 255; // in the command of a spell
FakeClient* s_client = nullptr;

std::string ReadResource(const std::string& name)
{
    if (s_client && s_client->files.contains(name)) return s_client->files[name];
    for (const char* ending : {".xml", ".txt"}) {
        std::ifstream file("content/Resources/" + name + ending, std::ios::binary);
        std::ostringstream text;
        if (file && text << file.rdbuf()) return text.str();
    }
    return {};
}

} // namespace

struct FakeClient::Callbacks
{
    static void* LoadGameFile(const char* name, int32_t length, int32_t* size)
    {
        const std::string text = ReadResource({name, static_cast<size_t>(length)});
        if (text.empty()) return nullptr;
        *size = static_cast<int32_t>(text.size());
        void* block = nullptr;
        FileDataMalloc(&block, *size, false);
        std::copy(text.begin(), text.end(), static_cast<char*>(block));
        return block;
    }
    static void Log(const char* text, int32_t size) { s_client->log.emplace_back(text, size); }

    static void Connected(int32_t link, int32_t)
    {
        s_client->events.push_back("connected " + std::to_string(link));
    }
    static void Lost(int32_t link, int32_t) { s_client->events.push_back("lost " + std::to_string(link)); }
    static void Data(int32_t link, int32_t message, const void* data, int32_t length, int32_t)
    {
        s_client->events.push_back("message " + std::to_string(message) + " on " + std::to_string(link) +
                                   ": " +
                                   std::string(static_cast<const char*>(data), static_cast<size_t>(length)));
    }

    static void ShowData(int32_t kind, const void* data, int32_t length)
    {
        const std::span bytes(static_cast<const uint8_t*>(data), static_cast<size_t>(length));
        ++s_client->messages;
        s_client->kinds.insert(kind);
        if (kind != SPRCT_UNITSHOWDATA)
            for (const uint8_t byte : bytes)
                s_client->checksum = (s_client->checksum ^ byte) * 1099511628211u;
        s_client->m_reader.Read(kind, bytes, *s_client);
    }
    static void Load(int32_t, const void*, int32_t length, const void* seats)
    {
        s_client->events.push_back("load");
        s_client->seats = ReadLoadSeats({static_cast<const uint8_t*>(seats), static_cast<size_t>(length)});
        s_client->state = kLoading;
        SetGeMapData_CurMap("Map/M003/Ground");
        SetGeMapData_NoWarFog(!s_client->hasFog);
    }
    static void Start(int32_t)
    {
        s_client->events.push_back("start");
        s_client->state = kRunning;
    }
    static void Update(int32_t milliseconds) { s_client->WalkUnits(milliseconds); }
    static void SetVision(int32_t unit, void* vision, Bool32) { s_client->units.at(unit).vision = vision; }

    static int32_t GetInt(int32_t key) { return key == UDK_CLIENTSTATE ? s_client->state : 0; }
    static int64_t GetLong(int32_t key) { return key == UDK_PLAYID ? kOwnPlayer : 0; }
    static float GetFloat(int32_t key) { return key == UDK_FRAME_TIME ? s_client->m_frameTime : 0; }
    static void Set(int32_t key, SeUserDataOperate value)
    {
        if (key == UDK_PLAYINDEX) s_client->localSeat = value.iValue;
    }
};

FakeClient::FakeClient()
{
    s_client = this;
    InitFileLoadMgr(Callbacks::LoadGameFile, Callbacks::Log, nullptr, "");
    InitDll();
    InitINetManager(Callbacks::Connected, Callbacks::Lost, nullptr, Callbacks::Data);
    InitIGameManager(Callbacks::ShowData, Callbacks::Load, Callbacks::Start, nullptr, Callbacks::Update,
                     nullptr, Callbacks::SetVision, nullptr, nullptr);
    InitGameDataMgr(Callbacks::GetInt, nullptr, Callbacks::GetFloat, nullptr, Callbacks::GetLong,
                    Callbacks::Set, nullptr, nullptr);
    RunFrames(1); // a library that was never told the time goes by the machine's clock
}

FakeClient::~FakeClient()
{
    UnInitDll();
    s_client = nullptr;
}

void FakeClient::Connect(int seed, const std::string& address)
{
    ::Connect(NET_RACESERVER, address.c_str(), seed, true);
    UpdateDll();
    LoadMap();
}

void FakeClient::ConnectToOwn(const std::string& lines)
{
    files["Match/Own"] = std::string(kEmptyBattlefield) + lines;
    Connect(1, "Own");
}

void FakeClient::ViewReplay(const std::string& path)
{
    GeServerModle_OnViewReplay(path.c_str());
    LoadMap();
}

void FakeClient::LoadMap()
{
    GeVisionMgr_Initialize("Map/M003/Ground");
    Command(SRC_LOAD, uint8_t(100));
    if (GeServerModle_GetRaceType() == kReplay) state = kRunning;
    UpdateDll();
}

void FakeClient::RunFrames(int frames) { Pass(kFrame * static_cast<float>(frames), frames); }

void FakeClient::Pass(float milliseconds, int mostFrames)
{
    m_frameTime = milliseconds;
    GeServerModle_SetMaxFrameCountForUpdate(mostFrames);
    UpdateDll();
    m_frameTime = 0;
}

void FakeClient::RunToTheEnd()
{
    constexpr int kLongest = 40 * 60 * 30;
    for (int frames = 0; frames < kLongest && state == kRunning; frames += 30)
        RunFrames(30);
}

void FakeClient::Attack(int type) { Command(SRC_HERO_ATTACK_POS, int16_t(0), int16_t(0), uint8_t(type)); }

void FakeClient::Cast(int slot, int unit)
{
    Command(SRC_UNIT_SPELL, heroes[0], 0, uint8_t(slot), kAtUnit, kChosen, kNoItem, unit);
}

void FakeClient::CastAt(int slot, Vector2 place)
{
    Command(SRC_UNIT_SPELL, heroes[0], 0, uint8_t(slot), kAtPlace, kChosen, kNoItem, int16_t(place.x),
            int16_t(place.y));
}

void FakeClient::UseItem(int place)
{
    Command(SRC_UNIT_SPELL, heroes[0], 0, kOfItem, kAtUnit, kChosen, uint8_t(place), 0);
}

void FakeClient::Buy(std::string_view item) { Command(SRC_UNIT_DIRECTBUY_ITEM, String2ID(item)); }

void FakeClient::TakePrize(std::string_view item) { Order("Prize", static_cast<int>(String2ID(item))); }

void FakeClient::Order(std::string_view text, int value)
{
    Command(SRC_PLAYER_GUANQIA_CMD, uint16_t(text.size()), text, value, 0.0f);
}

void FakeClient::OnUnit(const BeShareUnitData& record)
{
    const bool isNew = !units.contains(record.iUnitLogicID);
    Unit& unit = units[record.iUnitLogicID];
    const uint32_t flags = record.iChangeFlag, more = record.iChangeFlag1;
    const auto take = [&](bool isSent, auto member) {
        if (isSent) unit.data.*member = record.*member;
    };
    take(flags & BSUDCF_TYPEID, &BeShareUnitData::iUnitTypeID);
    take(flags & BSUDCF_TARGET_FACE, &BeShareUnitData::fTarFace);
    take(flags & BSUDCF_CURHP, &BeShareUnitData::fCurHp);
    take(flags & BSUDCF_MAXHP, &BeShareUnitData::fMaxHp);
    take(flags & BSUDCF_CURMP, &BeShareUnitData::fCurMp);
    take(flags & BSUDCF_REGENMP, &BeShareUnitData::fRegenMp);
    take(flags & BSUDCF_UNITLEVEL, &BeShareUnitData::iUnitLevel);
    take(flags & BSUDCF_MOVESPEED, &BeShareUnitData::fMoveSpeed);
    take(flags & BSUDCF_ATTACKCD, &BeShareUnitData::iAttackCD);
    take(flags & BSUDCF_FLAG, &BeShareUnitData::iFlag);
    take(flags & BSUDCF_CARRYFLAG, &BeShareUnitData::iUnitCarryFlag);
    take(flags & BSUDCF_ACTIONNAME, &BeShareUnitData::eActionName);
    take(more & BSUDCF_MAXDAMAGE, &BeShareUnitData::fMaxDamage);
    take(more & BSUDCF_CAMP, &BeShareUnitData::iCamp);
    take(more & BSUDCF_PLAYER, &BeShareUnitData::iPlayer);
    take(more & BSUDCF_SCALE, &BeShareUnitData::fScale);
    if (flags & BSUDCF_NOTINVISION) unit.isHidden = true;
    if (flags & BSUDCF_INVISION) unit.isHidden = false;
    if (flags & BSUDCF_PATHFINDER) unit.isWalking = !(flags & BSUDCF_STOPPATHFIND);
    corrections += !isNew && flags & (BSUDCF_POSX | BSUDCF_INVISION); // the client places it for either
    if (!(flags & BSUDCF_POSX)) return;
    const Vector2 place{record.fPosX, record.fPosY};
    unit.isPlaced = isNew || Distance(place, unit.position) >= 30;
    unit.position = place;
}

void FakeClient::OnUnitDisappear(int unit)
{
    GeVisionMgr_ReleaseUnitVision(unit, units.at(unit).data.iCamp, units.at(unit).vision);
    units.erase(unit);
}

void FakeClient::OnHero(const BeShareHeroData& record)
{
    seatData[record.iSeat] = record;
    if (record.iSeat != localSeat) return;
    if (record.iChangeFlag & BSDCF_MONEY) gold = record.iSelfMoney;
    hasGainedCard |= (record.iChangeFlag1 & BSDCF1_CARDGET) != 0;
    for (const auto& [slot, level] : record.iSkillLevel)
        skillLevels[slot] = level;
    for (const auto& [slot, time] : record.iSkillAllCdTime)
        coolDowns[slot] = time;
    for (const auto& [slot, time] : record.iSkillEnterCdTime)
        casts[slot] = time;
    for (const auto& [slot, item] : record.aiItemTypeID)
        items[slot] = item;
}

void FakeClient::OnMapMessage(const GeRaceCmd&, ByteReader& in) { in.I32(signaller); }

void FakeClient::OnGlobal(const BeGloabalData& global)
{
    for (const BeHeroIDStruct& hero : global.kHeroID)
        heroes[hero.iSeat] = hero.iHeroID;
    for (const BeRacePlayerData& player : global.akPlayerRaceData) {
        if (player.iChangeFlag & BRPDCF_DEATH && player.iDeath > 0) deaths.push_back(player);
        offers += (player.iChangeFlag & BRPDCF_RANDOMSKILL) != 0;
    }
    if (runsAway) return LeaveMatch();
    if (!(global.iChangeFlag & BGDCF_STATISTIC)) return;
    const auto take = [this](const auto& list) {
        for (const auto& one : list)
            results[one.kSendInfo.iSeatIndex] = {one.kSendInfo.dwHeroTypeID, one.kSendInfo.dwRaceTime,
                                                 one.kSendInfo.iRaceEndFlag == 1};
    };
    take(global.kRaceEndExtraInfo);
    take(global.kQuanQiaEndExtraInfo);
    take(global.kZhanChangEndExtraInfo);
    take(global.kSingleOverEndExtraInfo);
    statistics.clear();
    for (const BeRaceStatisticExtraData& one : global.kRaceEndExtraInfo)
        statistics.push_back(one);
    GeServerModle_GameStatistic();
    LeaveMatch();
}

/// What a client does when a match ends, from inside the library's own call.
void FakeClient::LeaveMatch()
{
    events.push_back("over");
    state = kStatistics;
    Disconnect(NET_RACESERVER);
    for (const auto& [id, unit] : units)
        GeVisionMgr_ReleaseUnitVision(id, unit.data.iCamp, unit.vision);
    FinilizeRace();
    GeVisionMgr_Finalize();
}

void FakeClient::WalkUnits(int milliseconds)
{
    for (auto& [id, unit] : units) {
        if (unit.isWalking && !std::exchange(unit.isPlaced, false)) {
            const float step = unit.data.fMoveSpeed * static_cast<float>(milliseconds) / 1000;
            unit.position += Vector2{std::cos(unit.data.fTarFace), std::sin(unit.data.fTarFace)} * step;
            ++walks;
        }
        unit.isPlaced = false;
    }
}

} // namespace zolt
