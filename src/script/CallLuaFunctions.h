#pragma once

#include "base/math/Geometry.h"
#include "script/GuardedFn.h"

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

namespace zolt {

class SeNetStream;
class TownUnit;
class UnitBase;
struct RaceShopDataTable;
struct SeShopItemData;
struct SkillTable;
struct WildUnit;
namespace host {
class Node;
}

/// All functions that the client calls in the scripts, by the names of their globals.
///
/// The client's own work doesn't depend on them: an error in a GuardedFn, or its absence, is only logged. The
/// callers of a ScriptFn have to know, so it throws. Notices and routines are optional.
///
/// The client looks the globals up when it binds their group, and doesn't notice when scripts replace them
/// later. The ByName types look their global up at every call. A route is an eSockRouteType of the race link.
namespace CallLuaFunctions {

template<class... Arguments>
using Callback = std::function<void(Arguments...)>;

inline ScriptFnGroup boundFirst;  // bound when the start script has run
inline ScriptFnGroup boundAwake;  // bound when the routine of awake has ended
inline ScriptFnGroup boundLater;  // bound when the routine of AwakeStep2Async has ended
inline ScriptFnGroup boundByShop; // bound in each match, when the shop panel is created

/// Binds the functions that name no group. Called after boundAwake is bound.
void Init();
/// Binds boundLater.
Routine Init2();
/// Unbinds all functions.
void End();

// Start, frames and end of the client

inline constexpr ScriptRoutineByName awake{"awake"};
inline constexpr ScriptRoutineByName AwakeStep2Async{"AwakeStep2Async"};
/// Called once a frame with the scaled milliseconds since the last one, the game's time and the real time in
/// seconds, and the match's time in milliseconds.
inline ScriptNotice<float, double, double, int> update{"update", boundFirst};
inline ScriptNotice<> ondestroy{"ondestroy", boundFirst};
inline ScriptNotice<bool> OnAppFocus{"OnAppFocus", boundFirst};

// Scripts may replace these seven later, as fields of LuaManage.Instance.

inline GuardedFn<void()> GameSettingOpenUI{"GameSettingOpenUI", boundAwake};
inline GuardedFn<void(int map)> InitCameraHeight{"InitCameraHeight", boundAwake};
inline GuardedFn<void(host::Node&)> InitVoiceChat{"InitVoiceChat", boundAwake};
inline GuardedFn<void(uint8_t, int seat)> OnSurrender{"OnSurrender", boundAwake};
inline GuardedFn<void(int time)> SetSurrenderTime{"SetSurrenderTime", boundAwake};
inline GuardedFn<void(std::string_view members)> OnVolumeIndication{"OnVolumeIndication", boundAwake};
inline GuardedFn<void(int link, std::string_view text, Vector2 position)> OnLinkClick{"OnLinkClick",
                                                                                      boundAwake};

// Links, matches, the player's actions and the town

inline GuardedFn<void()> OnGameStart{"OnGameStart"};
inline GuardedFn<void()> OnGameOver{"OnGameOver"};
inline GuardedFn<void()> OnGameExit{"OnGameExit"};
inline GuardedFn<void()> OnLoginNetConnected{"OnLoginNetConnected"};
inline GuardedFn<void()> OnTownNetConnected{"OnTownNetConnected"};
inline GuardedFn<void()> OnLoginNetDisConnected{"OnLoginNetDisConnected"};
inline GuardedFn<void()> OnTownNetDisConnected{"OnTownNetDisConnected"};
inline GuardedFn<void(int route)> OnRaceNetDisConnected{"OnRaceNetDisConnected"};
inline GuardedFn<void()> OnLoginNetTimeOut{"OnLoginNetTimeOut"};
inline GuardedFn<void()> OnTownNetTimeOut{"OnTownNetTimeOut"};
inline GuardedFn<void(int route)> OnRaceNetTimeOut{"OnRaceNetTimeOut"};
inline GuardedFn<void()> OnRaceNetReConnectedFaild{"OnRaceNetReConnectedFaild"};
inline GuardedFn<void()> OnTownNetReConnectedFaild{"OnTownNetReConnectedFaild"};
inline GuardedFn<void()> SendReliveHero{"SendReliveHero"};
inline ScriptNotice<> CollectProfilerData{"CollectProfilerData"};
inline GuardedFn<void()> HideAllWindow{"HideAllWindow"};
inline GuardedFn<void()> OnTownLoadEnd{"OnTownLoadEnd"};
inline GuardedFn<void(float progress)> OnTownLoadProgressChanged{"OnTownLoadProgressChanged"};
inline GuardedFn<void()> OnSendBallotKick{"SendBallotKick"};
inline GuardedFn<void()> ForceCloseAllSound{"ForceCloseAllSound"};
inline GuardedFn<void()> RecoverAllSound{"RecoverAllSound"};
inline GuardedFn<void(std::string_view stage)> SendNewPlayerMapData{"Ovra_SendNewPlayerMapData"};
inline constexpr ScriptNoticeByName<bool> QuitApp{"QuitApp"};
inline GuardedFn<void(int route)> OnRaceNetConnected{"OnRaceNetConnected"};
inline GuardedFn<void(int percent)> OnSendCRRaceLoadEnd{"SendCR_RaceLoadEnd"};
inline GuardedFn<void(int ping)> RaceSockMgr_SetPingValue{"RaceSockMgr_SetPingValue"};
inline GuardedFn<void(int map)> OnGameLoad{"OnGameLoad"};
inline GuardedFn<void(std::string_view event)> OnLuaEventDispatcherdispatchEvent{
    "LuaEventDispatcher_dispatchEvent"};
inline GuardedFn<void(host::Node&)> UIGuanQiaFightPanel_Init{"UIGuanQiaFightPanel_Init"};
inline GuardedFn<void(std::string_view window)> CloseLuaUIbyCSharp{"CloseLuaUIbyCSharp"};
inline ScriptNotice<bool> SendSurrender{"SendSystemSurrender"};
inline GuardedFn<void(int seat)> LookEquipWithSeatID{"LookEquipWithSeatID"};
inline GuardedFn<void(int test)> TimerManagerTest{"TimerManagerTest"};
inline constexpr ScriptNoticeByName<std::string> ShowNotice{"ShowNotice"};
inline GuardedFn<void(int hero)> SendSwitchHeroFocus{"SendSwitchHeroFocus"};
inline ScriptFn<std::string(std::string_view text)> CheckStringBanWord{"OnUIUtilsCheckString"};
inline GuardedFn<void(int mapItem)> SendUnitSellMapItem{"SendUnitSellMapItem"};
inline GuardedFn<void(std::string_view event, uint32_t)> OnLuaEventDispatcherdispatchEvent2{
    "LuaEventDispatcher_dispatchEvent"};
inline GuardedFn<void(std::string_view event, std::shared_ptr<TownUnit>)> OnLuaEventDispatcherdispatchEvent3{
    "LuaEventDispatcher_dispatchEvent"};
inline GuardedFn<void(std::string_view event, std::string_view)> OnLuaEventDispatcherdispatchEvent4{
    "LuaEventDispatcher_dispatchEvent"};
inline ScriptNotice<std::string_view, int> OnLuaEventDispatcherdispatchEventInt{
    "LuaEventDispatcher_dispatchEvent"};
inline GuardedFn<void(int command, SeNetStream&)> OnNetLoginMsg{"OnNetLoginMsg"};
inline GuardedFn<void(int command, SeNetStream&)> OnNetTownMsg{"OnNetTownMsg"};
inline GuardedFn<void(float x, float y)> SendWatchPoint{"SendWatchPoint"};
inline GuardedFn<void(float x, float y)> SendCT_PlayerGoPos{"SendCT_PlayerGoPos"};
inline GuardedFn<void(int, bool, uint32_t)> OnPlayerLiveStatusChange{"OnPlayerLiveStatusChange"};
inline GuardedFn<void(int npc, std::string_view text)> ShowTownNpcBubble{"CSCallLua_ShowTownNpcBubble"};
inline ScriptNotice<int, float> SendUnitDirectMove{"SendUnitDirectMove"};
inline ScriptNotice<int, int> SendOvraRaceButtonEvent{"Ovra_SendRaceBtnCount"};
inline GuardedFn<void(int command, SeNetStream&, int route)> OnNetRaceMsg{"OnNetRaceMsg"};
inline GuardedFn<void(int camp, int, int, std::string_view text)> SendRaceMessage{"SendRaceMessage"};
inline GuardedFn<void(int value, int second, std::string_view command)> OnGuanQiaCheat{"GuanQiaCheat"};
inline GuardedFn<void(int unit, uint8_t from, uint8_t to)> OnSendUnitSwapItem{"SendUnitSwapItem"};
inline GuardedFn<void(uint32_t item, int unit, int index)> SendRaceTownItem{"SendRaceTownItem"};
inline GuardedFn<void(uint32_t item, int unit, int index)> SendBuyRaceItem{"SendBuyRaceItem"};
inline GuardedFn<void(int value, int16_t operate, int extra)> SendPlayerOperateUI{"SendPlayerOperateUI"};
inline GuardedFn<void(int item, Callback<int> bought, Callback<> closed)> OpenShopQuickBuyWindow{
    "OpenShopQuickBuyWindow"};
inline GuardedFn<void(int, std::string_view, std::string_view, Callback<> reported)> OpenReportUI{
    "OpenReportUI"};
inline GuardedFn<void(int player, uint8_t type, uint8_t signal, int target, int16_t x, int16_t y, bool)>
    OnSendMapMessage{"SendMapMessage"};
inline GuardedFn<std::string()> Ovra_GetGameVersion{"Ovra_GetGameVersion"};
inline GuardedFn<std::string(uint32_t unitType)> GetUnitTableGuanQiaHeroType{"GetUnitTableGuanQiaHeroType"};
inline GuardedFn<bool()> OnIsUseFreeTurnCard{"IsUseFreeTurnCard"};
inline GuardedFn<bool()> IsChannel{"IsChannel"};
inline GuardedFn<bool(uint32_t model)> IsHeroOrSkinOpen{"IsHeroOrSkinOpen"};
inline GuardedFn<std::string(std::string_view name, int area)> GetPlayerNameWithArea{"GetPlayerNameWithArea"};
inline GuardedFn<int()> GetLoginRegion{"Global.AppConfigs.GetLoginRegion"};
inline GuardedFn<void(int player, uint8_t type, uint8_t signal, int16_t slot, int16_t coolDown)>
    OnSendMapMessageBroadcastSkillOperatorCd{"SendMapMessageBroadcastSkillOperatorCd"};
inline GuardedFn<bool()> GetRaceContinueState{"GetRaceContinueState"};
inline GuardedFn<UnitBase*()> GetMyTownUnit{"GetMyTownUnit"};
inline GuardedFn<void(float x, float y, float facing)> PlayerMove{"PlayerMove"};
inline GuardedFn<void(uint32_t, Callback<>)> OpenTeasureBox{"OpenTeasureBox"};
inline ScriptNotice<Callback<>> AddPlayerAppearCallback{"AddPlayerAppearCallback"};
inline GuardedFn<bool(int heroType, uint32_t position)> HadSkinByPos{"HadSkinByPos"};
inline GuardedFn<void(std::string_view command, int, float)> SendGuanQiaCMD{"SendGuanQiaCMD"};

inline ScriptNotice<int, int> OnSendBuyItemID{"OnSendBuyItemID", boundLater};
inline GuardedFn<void(int unit, int mapItem)> SendUnitPickItem{"SendUnitPickItem", boundLater};
inline GuardedFn<std::string(const SkillTable* skill, std::string_view value, int index,
                             const SkillTable* skinSkill, float magic)>
    GetModifySkinValue{"GetModifySkinValue", boundLater};
inline GuardedFn<bool(int itemType)> OnCheckArtifactItem{"OnCheckArtifactItem", boundLater};
inline GuardedFn<void(int id, int unit, int removeTime, uint32_t value, int resource)> OnNewPlayerGuide5v5Map{
    "OnNewPlayerGuide5v5Map", boundLater};
inline GuardedFn<void(host::Node&)> UICheat_Init{"UICheat_Init", boundLater};
inline GuardedFn<void()> UINewPlayerGuide5v5MapPanel_OnInit{"UINewPlayerGuide5v5MapPanel_OnInit", boundLater};
inline GuardedFn<void()> UINewPlayerGuide5v5MapPanel_OnInitAfter{"UINewPlayerGuide5v5MapPanel_OnInitAfter",
                                                                 boundLater};
inline GuardedFn<void(int order)> UINewPlayerGuide5v5MapPanel_OnSortingOrder{
    "UINewPlayerGuide5v5MapPanel_OnSortingOrder", boundLater};
inline GuardedFn<void(bool)> UINewPlayerGuide5v5MapPanel_OnFocus{"UINewPlayerGuide5v5MapPanel_OnFocus",
                                                                 boundLater};
inline GuardedFn<void()> UINewPlayerGuide5v5MapPanel_OnShow{"UINewPlayerGuide5v5MapPanel_OnShow", boundLater};
inline GuardedFn<void()> UINewPlayerGuide5v5MapPanel_OnHide{"UINewPlayerGuide5v5MapPanel_OnHide", boundLater};
inline GuardedFn<void()> UINewPlayerGuide5v5MapPanel_OnFinialize{"UINewPlayerGuide5v5MapPanel_OnFinialize",
                                                                 boundLater};
inline GuardedFn<void()> UINewPlayerGuide5v5MapPanel_OnBeginReLink{
    "UINewPlayerGuide5v5MapPanel_OnBeginReLink", boundLater};
inline GuardedFn<void(bool)> UINewPlayerGuide5v5MapPanel_OnShopUIOpen{
    "UINewPlayerGuide5v5MapPanel_OnShopUIOpen", boundLater};
inline GuardedFn<void(host::Node&)> UIRaceHeroShow_Init{"UIRaceHeroShow_Init", boundLater};
inline GuardedFn<void(host::Node&)> UIRaceSelectHero_Init{"UIRaceSelectHero_Init", boundLater};
inline GuardedFn<void()> UIRaceSelectHero_Finialize{"UIRaceSelectHero_Finialize", boundLater};
inline GuardedFn<void(int removeTime, float value)> UIRaceSelectHero_UpdateValid{
    "UIRaceSelectHero_UpdateValid", boundLater};

// The shop, whose slots count from 0

inline ScriptNotice<> OnInitShopDataMgr{"OnInitShopDataMgr", boundByShop};
inline ScriptFn<void(host::Node&)> OnBindRaceShop{"OnBindRaceShop", boundByShop};
inline ScriptNotice<> OnShopShow{"OnShopShow", boundByShop};
inline ScriptNotice<> DisposeRaceShopUI{"DisposeRaceShopUI", boundByShop};
inline ScriptNotice<> DisposeShopRaceData{"DisposeShopRaceData", boundByShop};
inline ScriptNotice<int> SetRacePlayerMoney{"SetRacePlayerMoney", boundByShop};
inline ScriptNotice<int> SetShopPetID{"SetShopPetID", boundByShop};
inline ScriptNotice<int> SetRaceUnitID{"SetRaceUnitID", boundByShop};
inline ScriptNotice<int, float> OnUnitDeathInfo{"OnUnitDeathInfo", boundByShop}; // seat, ms until revival
inline ScriptNotice<> OnChangeHeroShop{"OnChangeHeroShop", boundByShop};

using OfSlot = ScriptNotice<int, int, int>; // seat, value, slot
inline OfSlot AddPlayerBag{"AddPlayerBag", boundByShop};
inline OfSlot SetPlayerBagItemPile{"SetPlayerBagItemPile", boundByShop};
inline OfSlot SetItemInfoPackagePos{"SetItemInfoPackagePos", boundByShop};
inline OfSlot UpdateBagBuyItemTime{"UpdateBagBuyItemTime", boundByShop};
inline OfSlot AddPetBag{"AddPetBag", boundByShop};
inline OfSlot SetPetBagItemPile{"SetPetBagItemPile", boundByShop};
inline OfSlot UpdatePetBagBuyItemTime{"UpdatePetBagBuyItemTime", boundByShop};
inline ScriptNotice<uint32_t, int, int> OnItemRecycleTime{"OnItemRecycleTime",
                                                          boundByShop}; // time, slot, item

// The shops on the map, by the ids of their units
inline ScriptNotice<int> SetRaceBaseStation1ID{"SetRaceBaseStation1ID", boundByShop};
inline ScriptNotice<int> SetRaceBaseStation2ID{"SetRaceBaseStation2ID", boundByShop};
inline ScriptNotice<int> OnSetBaseStation{"OnSetBaseStation", boundByShop};
inline ScriptNotice<std::shared_ptr<WildUnit>> OnAddShopData{"OnAddShopData", boundByShop};
inline ScriptNotice<uint32_t, int, const RaceShopDataTable*> InitBatManShop{"InitBatManShop", boundByShop};
inline ScriptNotice<int, const SeShopItemData&> OnChangeShopItemData{"OnChangeShopItemData", boundByShop};
inline ScriptNotice<int, int> OnSetWildUnit{"OnSetWildUnit", boundByShop}; // type, unit
inline ScriptNotice<> OnQuitWildUnitShop{"OnQuitWildUnitShop", boundByShop};

inline constexpr ScriptNoticeByName<host::Node*> InitWildShopUI{"InitWildShopUI"};
inline constexpr ScriptNoticeByName<int, bool> RefreshWildShop{"RefreshWildShop"}; // unit, is open
inline constexpr ScriptNoticeByName<host::Node*> QuickBuyShopItemPanelInit{"QuickBuyShopItemPanelInit"};
inline constexpr ScriptNoticeByName<bool> QuickBuyShopItemPanelOpen{"QuickBuyShopItemPanelOpen"};
inline constexpr ScriptNoticeByName<> QuickBuyShopItemPanelRelease{"QuickBuyShopItemPanelRelease"};
inline constexpr ScriptNoticeByName<> QuickByItem{"QuickByItem"}; // the computer takes over the hero

// For the developers' tools
inline constexpr ScriptNoticeByName<> LuaDiffDump{"LuaDiffDump"};

} // namespace CallLuaFunctions
} // namespace zolt
