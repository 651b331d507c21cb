#pragma once

#include "base/math/Geometry.h"
#include "script/ScriptNotice.h"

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
/// Calling a ScriptFn that the scripts don't define throws, which ends the client's current step with an
/// error in the log. Notices and routines are optional.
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
/// Called once a frame with the milliseconds that the frame took, the game's time and the real time in
/// seconds, and the match's time in milliseconds.
inline ScriptNotice<float, float, float, int> update{"update", boundFirst};
inline ScriptNotice<> ondestroy{"ondestroy", boundFirst};
inline ScriptNotice<bool> OnAppFocus{"OnAppFocus", boundFirst};

// Scripts may replace these seven later, as fields of LuaManage.Instance.

inline ScriptFn<void()> GameSettingOpenUI{"GameSettingOpenUI", boundAwake};
inline ScriptFn<void(int map)> InitCameraHeight{"InitCameraHeight", boundAwake};
inline ScriptFn<void(host::Node&)> InitVoiceChat{"InitVoiceChat", boundAwake};
inline ScriptFn<void(uint8_t, int seat)> OnSurrender{"OnSurrender", boundAwake};
inline ScriptFn<void(int time)> SetSurrenderTime{"SetSurrenderTime", boundAwake};
inline ScriptFn<void(std::string_view members)> OnVolumeIndication{"OnVolumeIndication", boundAwake};
inline ScriptFn<void(int link, std::string_view text, Vector2 position)> OnLinkClick{"OnLinkClick",
                                                                                     boundAwake};

// Links, matches, the player's actions and the town

inline ScriptFn<void()> OnGameStart{"OnGameStart"};
inline ScriptFn<void()> OnGameOver{"OnGameOver"};
inline ScriptFn<void()> OnGameExit{"OnGameExit"};
inline ScriptFn<void()> OnLoginNetConnected{"OnLoginNetConnected"};
inline ScriptFn<void()> OnTownNetConnected{"OnTownNetConnected"};
inline ScriptFn<void()> OnLoginNetDisConnected{"OnLoginNetDisConnected"};
inline ScriptFn<void()> OnTownNetDisConnected{"OnTownNetDisConnected"};
inline ScriptFn<void(int route)> OnRaceNetDisConnected{"OnRaceNetDisConnected"};
inline ScriptFn<void()> OnLoginNetTimeOut{"OnLoginNetTimeOut"};
inline ScriptFn<void()> OnTownNetTimeOut{"OnTownNetTimeOut"};
inline ScriptFn<void(int route)> OnRaceNetTimeOut{"OnRaceNetTimeOut"};
inline ScriptFn<void()> OnRaceNetReConnectedFaild{"OnRaceNetReConnectedFaild"};
inline ScriptFn<void()> OnTownNetReConnectedFaild{"OnTownNetReConnectedFaild"};
inline ScriptFn<void()> SendReliveHero{"SendReliveHero"};
inline ScriptNotice<> CollectProfilerData{"CollectProfilerData"};
inline ScriptFn<void()> HideAllWindow{"HideAllWindow"};
inline ScriptFn<void()> OnTownLoadEnd{"OnTownLoadEnd"};
inline ScriptFn<void(float progress)> OnTownLoadProgressChanged{"OnTownLoadProgressChanged"};
inline ScriptFn<void()> OnSendBallotKick{"SendBallotKick"};
inline ScriptFn<void()> ForceCloseAllSound{"ForceCloseAllSound"};
inline ScriptFn<void()> RecoverAllSound{"RecoverAllSound"};
inline ScriptFn<void(std::string_view stage)> SendNewPlayerMapData{"Ovra_SendNewPlayerMapData"};
inline constexpr ScriptNoticeByName<bool> QuitApp{"QuitApp"};
inline ScriptFn<void(int route)> OnRaceNetConnected{"OnRaceNetConnected"};
inline ScriptFn<void(int percent)> OnSendCRRaceLoadEnd{"SendCR_RaceLoadEnd"};
inline ScriptFn<void(int ping)> RaceSockMgr_SetPingValue{"RaceSockMgr_SetPingValue"};
inline ScriptFn<void(int map)> OnGameLoad{"OnGameLoad"};
inline ScriptFn<void(std::string_view event)> OnLuaEventDispatcherdispatchEvent{
    "LuaEventDispatcher_dispatchEvent"};
inline ScriptFn<void(host::Node&)> UIGuanQiaFightPanel_Init{"UIGuanQiaFightPanel_Init"};
inline ScriptFn<void(std::string_view window)> CloseLuaUIbyCSharp{"CloseLuaUIbyCSharp"};
inline ScriptNotice<bool> SendSurrender{"SendSystemSurrender"};
inline ScriptFn<void(int seat)> LookEquipWithSeatID{"LookEquipWithSeatID"};
inline ScriptFn<void(int test)> TimerManagerTest{"TimerManagerTest"};
inline constexpr ScriptNoticeByName<std::string> ShowNotice{"ShowNotice"};
inline ScriptFn<void(int hero)> SendSwitchHeroFocus{"SendSwitchHeroFocus"};
inline ScriptFn<std::string(std::string_view text)> CheckStringBanWord{"OnUIUtilsCheckString"};
inline ScriptFn<void(int mapItem)> SendUnitSellMapItem{"SendUnitSellMapItem"};
inline ScriptFn<void(std::string_view event, uint32_t)> OnLuaEventDispatcherdispatchEvent2{
    "LuaEventDispatcher_dispatchEvent"};
inline ScriptFn<void(std::string_view event, std::shared_ptr<TownUnit>)> OnLuaEventDispatcherdispatchEvent3{
    "LuaEventDispatcher_dispatchEvent"};
inline ScriptFn<void(std::string_view event, std::string_view)> OnLuaEventDispatcherdispatchEvent4{
    "LuaEventDispatcher_dispatchEvent"};
inline ScriptNotice<std::string_view, int> OnLuaEventDispatcherdispatchEventInt{
    "LuaEventDispatcher_dispatchEvent"};
inline ScriptFn<void(int command, SeNetStream&)> OnNetLoginMsg{"OnNetLoginMsg"};
inline ScriptFn<void(int command, SeNetStream&)> OnNetTownMsg{"OnNetTownMsg"};
inline ScriptFn<void(float x, float y)> SendWatchPoint{"SendWatchPoint"};
inline ScriptFn<void(float x, float y)> SendCT_PlayerGoPos{"SendCT_PlayerGoPos"};
inline ScriptFn<void(int, bool, uint32_t)> OnPlayerLiveStatusChange{"OnPlayerLiveStatusChange"};
inline ScriptFn<void(int npc, std::string_view text)> ShowTownNpcBubble{"CSCallLua_ShowTownNpcBubble"};
inline ScriptNotice<int, float> SendUnitDirectMove{"SendUnitDirectMove"};
inline ScriptNotice<int, int> SendOvraRaceButtonEvent{"Ovra_SendRaceBtnCount"};
inline ScriptFn<void(int command, SeNetStream&, int route)> OnNetRaceMsg{"OnNetRaceMsg"};
inline ScriptFn<void(int camp, int, int, std::string_view text)> SendRaceMessage{"SendRaceMessage"};
inline ScriptFn<void(int value, int second, std::string_view command)> OnGuanQiaCheat{"GuanQiaCheat"};
inline ScriptFn<void(int unit, uint8_t from, uint8_t to)> OnSendUnitSwapItem{"SendUnitSwapItem"};
inline ScriptFn<void(uint32_t item, int unit, int index)> SendRaceTownItem{"SendRaceTownItem"};
inline ScriptFn<void(uint32_t item, int unit, int index)> SendBuyRaceItem{"SendBuyRaceItem"};
inline ScriptFn<void(int value, int16_t operate, int extra)> SendPlayerOperateUI{"SendPlayerOperateUI"};
inline ScriptFn<void(int item, Callback<int> bought, Callback<> closed)> OpenShopQuickBuyWindow{
    "OpenShopQuickBuyWindow"};
inline ScriptFn<void(int, std::string_view, std::string_view, Callback<> reported)> OpenReportUI{
    "OpenReportUI"};
inline ScriptFn<void(int player, uint8_t type, uint8_t signal, int target, int16_t x, int16_t y, bool)>
    OnSendMapMessage{"SendMapMessage"};
inline ScriptFn<std::string()> Ovra_GetGameVersion{"Ovra_GetGameVersion"};
inline ScriptFn<std::string(uint32_t unitType)> GetUnitTableGuanQiaHeroType{"GetUnitTableGuanQiaHeroType"};
inline ScriptFn<bool()> OnIsUseFreeTurnCard{"IsUseFreeTurnCard"};
inline ScriptFn<bool()> IsChannel{"IsChannel"};
inline ScriptFn<bool(uint32_t model)> IsHeroOrSkinOpen{"IsHeroOrSkinOpen"};
inline ScriptFn<std::string(std::string_view name, int area)> GetPlayerNameWithArea{"GetPlayerNameWithArea"};
inline ScriptFn<int()> GetLoginRegion{"Global.AppConfigs.GetLoginRegion"};
inline ScriptFn<void(int player, uint8_t type, uint8_t signal, int16_t slot, int16_t coolDown)>
    OnSendMapMessageBroadcastSkillOperatorCd{"SendMapMessageBroadcastSkillOperatorCd"};
inline ScriptFn<bool()> GetRaceContinueState{"GetRaceContinueState"};
inline ScriptFn<UnitBase*()> GetMyTownUnit{"GetMyTownUnit"};
inline ScriptFn<void(float x, float y, float facing)> PlayerMove{"PlayerMove"};
inline ScriptFn<void(uint32_t, Callback<>)> OpenTeasureBox{"OpenTeasureBox"};
inline ScriptNotice<Callback<>> AddPlayerAppearCallback{"AddPlayerAppearCallback"};
inline ScriptFn<bool(int heroType, uint32_t position)> HadSkinByPos{"HadSkinByPos"};
inline ScriptFn<void(std::string_view command, int, float)> SendGuanQiaCMD{"SendGuanQiaCMD"};

inline ScriptNotice<int, int> OnSendBuyItemID{"OnSendBuyItemID", boundLater};
inline ScriptFn<void(int unit, int mapItem)> SendUnitPickItem{"SendUnitPickItem", boundLater};
inline ScriptFn<std::string(const SkillTable* skill, std::string_view value, int index,
                            const SkillTable* skinSkill, float magic)>
    GetModifySkinValue{"GetModifySkinValue", boundLater};
inline ScriptFn<bool(int itemType)> OnCheckArtifactItem{"OnCheckArtifactItem", boundLater};
inline ScriptFn<void(int id, int unit, int removeTime, uint32_t value, int resource)> OnNewPlayerGuide5v5Map{
    "OnNewPlayerGuide5v5Map", boundLater};
inline ScriptFn<void(host::Node&)> UICheat_Init{"UICheat_Init", boundLater};
inline ScriptFn<void()> UINewPlayerGuide5v5MapPanel_OnInit{"UINewPlayerGuide5v5MapPanel_OnInit", boundLater};
inline ScriptFn<void()> UINewPlayerGuide5v5MapPanel_OnInitAfter{"UINewPlayerGuide5v5MapPanel_OnInitAfter",
                                                                boundLater};
inline ScriptFn<void(int order)> UINewPlayerGuide5v5MapPanel_OnSortingOrder{
    "UINewPlayerGuide5v5MapPanel_OnSortingOrder", boundLater};
inline ScriptFn<void(bool)> UINewPlayerGuide5v5MapPanel_OnFocus{"UINewPlayerGuide5v5MapPanel_OnFocus",
                                                                boundLater};
inline ScriptFn<void()> UINewPlayerGuide5v5MapPanel_OnShow{"UINewPlayerGuide5v5MapPanel_OnShow", boundLater};
inline ScriptFn<void()> UINewPlayerGuide5v5MapPanel_OnHide{"UINewPlayerGuide5v5MapPanel_OnHide", boundLater};
inline ScriptFn<void()> UINewPlayerGuide5v5MapPanel_OnFinialize{"UINewPlayerGuide5v5MapPanel_OnFinialize",
                                                                boundLater};
inline ScriptFn<void()> UINewPlayerGuide5v5MapPanel_OnBeginReLink{"UINewPlayerGuide5v5MapPanel_OnBeginReLink",
                                                                  boundLater};
inline ScriptFn<void(bool)> UINewPlayerGuide5v5MapPanel_OnShopUIOpen{
    "UINewPlayerGuide5v5MapPanel_OnShopUIOpen", boundLater};
inline ScriptFn<void(host::Node&)> UIRaceHeroShow_Init{"UIRaceHeroShow_Init", boundLater};
inline ScriptFn<void(host::Node&)> UIRaceSelectHero_Init{"UIRaceSelectHero_Init", boundLater};
inline ScriptFn<void()> UIRaceSelectHero_Finialize{"UIRaceSelectHero_Finialize", boundLater};
inline ScriptFn<void(int removeTime, float value)> UIRaceSelectHero_UpdateValid{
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
