// The centre of the match scene as scripts see it.

#include "base/containers/ZoltList.h"
#include "feed/link/SeNetStream.h"
#include "feed/records/TownRecords.h"
#include "host/store/Files.h"
#include "match/MatchBinding.h"
#include "match/dispatch/GeMain.h"
#include "match/dispatch/ShowDispatch.h"
#include "match/dispatch/TeamSignal.h"
#include "script/binding/Class.h"
#include "script/binding/ScriptBytes.h"

#include <ctime>

namespace zolt {

namespace {

/// The list that scripts fill with the bytes of a message.
struct LentBytes : Singleton<LentBytes>
{
    std::shared_ptr<ZoltList<uint8_t>> list = std::make_shared<ZoltList<uint8_t>>();
};

struct MatchDateTime
{
    int64_t Ticks;
};

void OnRecvGameShowData(GeMain& main, int kind, const ScriptBytes& data, int length)
{
    main.OnRecvGameShowData(kind, data.First(length));
}

void ParseCmdBeforSend(GeMain& main, int link, const SeNetStream& stream)
{
    main.ParseCmdBeforSend(link, stream.GetData());
}

void AddWindowDataToCache(GeMain& main, const BeShareUIWindowData& message)
{
    main.Dispatch().Windows().AddWindowDataToCache(message);
}

void PushCachedWindowData(GeMain& main, float milliseconds)
{
    main.Dispatch().Windows().PushCachedWindowData(milliseconds);
}

MatchDateTime GetGameTimeNow(GeMain& main) { return {int64_t(main.GetGameTime()) * 10}; }

EventPararmsSignalMessage ReadSignal(SeNetStream& stream, int hero)
{
    const ScriptBytes rest{std::string(stream.Bytes().substr(static_cast<size_t>(stream.GetCurPos())))};
    ByteReader in(rest);
    const EventPararmsSignalMessage signal = GetEventPararmsSignalMessage(in, hero);
    if (!in.IsOk()) throw FormatError("a signal is cut off");
    stream.SetCurPos(stream.GetCurPos() + static_cast<int>(rest.bytes.size() - in.Left()));
    return signal;
}

std::shared_ptr<ZoltList<uint8_t>> GetByteList()
{
    const auto& list = LentBytes::Instance().list;
    list->ClearValueTypeList();
    return list;
}

void OnGameLoad(GeMain& match, int map, const ScriptBytes& raceId, int length, const ScriptBytes& seats)
{
    match.OnGameLoad(map, raceId, seats.First(length));
}

std::vector<SePtlAuction> OnGetAuctionPage(int length, const ScriptBytes& data)
{
    return ReadAuctionPage(data.First(length));
}

std::string GetFileCreateTimeForLua(const std::string& path)
{
    const std::time_t made = host::Files::CreationTime(path);
    std::tm local;
    char text[32];
    return {text, std::strftime(text, sizeof text, "%Y-%m-%d %H:%M:%S", localtime_r(&made, &local))};
}

std::string GetstreamAssetsPath() { return host::Files::streaming; }

} // namespace

void BindGeMain(LuaMachine& lua)
{
    using Signal = EventPararmsSignalMessage;
    Class<Signal>(lua, "EventPararmsSignalMessage")
        .Members<&Signal::HeroId, &Signal::SignalMessageType, &Signal::TargetHeroId, &Signal::MapPositionX,
                 &Signal::MapPositionY>();
    using enum SignalMessageType;
    Class<SignalMessageType>(lua, "SignalMessageType")
        .Members<None, Attack, Defend, Muster, Disappear, AttackTarget, Notice, Guard, QuickMessage,
                 SkillOperatorCd, OpenShop, NoticeRune>();
    Class<MatchDateTime>(lua, "MatchDateTime").Members<&MatchDateTime::Ticks>();
    Class<AttackOperateType>(lua, "AttackOperateType")
        .Members<E_AT_ATTACK, E_AT_DEFAULT_ATTACK, E_AT_ADVANCED_ATTACK, E_AT_ADVANCED_BUBING,
                 E_AT_ADVANCED_FANBU, E_AT_ATTACK_MIN_DISTANCE, E_AT_DEFAULT_ATTACK_MD,
                 E_AT_ADVANCED_ATTACK_MD, E_AT_ADVANCED_BUBING_MD, E_AT_ADVANCED_FANBU_MD, E_AT_MAX>();
    Class<GeMain>(lua, "GeMain")
        .Members<&GeMain::Initialize, &GeMain::OnLoadingEvent, &GeMain::OnRaceLoadFinished,
                 &GeMain::OnGameStart, &GeMain::OnGameOver, &GeMain::FinializeRace, &GeMain::Finialize,
                 &GeMain::LogicReLinkBegin, &GeMain::LogicReLinkEnd>()
        .Members<&OnGameLoad, &GeMain::UpdateLogicTime, &GeMain::UpdateFast, &GeMain::Update>()
        .Members<&GeMain::GetGameTime, &GeMain::GetGameTimeSecond, &GeMain::GetViewReplayLastGameTime,
                 &GetGameTimeNow, &GeMain::BegineGameTime, &GeMain::StopGameTime>()
        .Property<&GeMain::PlayTime>("m_fGameTime")
        .Property<&GeMain::GetGameTime>("m_iLogicTimeMS")
        .Property<&GeMain::GetAttackOperateType, &GeMain::SetAttackOperateType>("AttackOperateType")
        .Members<&GeMain::ForceSendAttackOperate, &GeMain::GetAttackStartTime, &GeMain::SetAttackStartTime>()
        .Members<&GeMain::PlayRaceRecord, &GeMain::SpeedPlayRaceRecord, &GeMain::SwitchPlayRaceRecordPlayer,
                 &GeMain::IsWatchGameByCommand, &GeMain::fViewSpeed, &GeMain::UpdateGameInteractiveOpr>()
        .Members<&OnRecvGameShowData, &ParseCmdBeforSend, &AddWindowDataToCache, &PushCachedWindowData>()
        .Method<&ReadSignal>("GetEventPararmsSignalMessage")
        .Methods<&GetByteList, &OnGetAuctionPage, &GetFileCreateTimeForLua, &GetstreamAssetsPath>();
}

} // namespace zolt
