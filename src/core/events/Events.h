#pragma once

#include "base/containers/OrderedMap.h"
#include "base/math/Geometry.h"
#include "core/events/Event.h"
#include "core/events/UIEvent.h"

#include <any>
#include <cstdint>
#include <string>
#include <string_view>

/// All events of the event bus, with their arguments. Listeners may use the records and units only during the
/// call.
namespace zolt {

class GeEffect;
class GeUnit;
struct BeMapMonsterData;
struct BeShareKillHeroData;
struct BeShareMapPointData;
struct BeShareUIWindowData;
struct ChatMessageInfo;
struct FrequentClick;
struct HeroDpsData;
struct ItemTable;
struct SeShopItemData;
enum GE_CLIENT_STATE : uint32_t;
enum GE_TOWN_STATE : uint32_t;
enum UIMapMode : uint32_t;
enum class AttackFromType;
enum class PopMessageType;

namespace events {

EVENT(CancelMiniMapIndicator);
EVENT(ChangeHeroShop);
EVENT(DragEndMoveMap);
EVENT(GotoSmallModel);
EVENT(HalfWayJoinPlayerEvent);
EVENT(MiniMapOnSelfCampChange);
EVENT(OnGameLoad);
EVENT(OpenUIRecommendPanel);
EVENT(ResetLastSendJoyTime);
EVENT(SelfCampChange);
EVENT(SelfHeroDeadTime);
EVENT(SelfHeroDeath);
EVENT(SelfHeroRelive);
EVENT(SetHeroHpLine);
EVENT(SetSettingSetJoyStic);
EVENT(ShowHeroProperty);
EVENT(StopMoveJoy);
EVENT(TaskFinish);
EVENT(UI_HeroGroupDialogPanel_Show);
EVENT(UI_New_Player_Map_Always_Hide_UI);
EVENT(UI_SetSkillButtonWhenRelink);
EVENT(UI_SwithQuickMessagePanel);
EVENT(UI_UISkillButtonOnDown);
EVENT(UIWidgetPanel_NearBySwitchBtn_OnClick);
EVENT(UpdateDragPosOffet);
EVENT(UpdateLocalPlayer);
EVENT(UpdateQualityLevel);
EVENT(XiaoJiConnected);
EVENT(XiaoJiDisconnected);

EVENT(AddMapMonster, const BeMapMonsterData&);
EVENT(AddKillEffectkData, const BeShareKillHeroData&);
EVENT(UpdateMapUnit, const BeShareMapPointData&);
EVENT(MapLineCast, const BeShareUIWindowData&);
EVENT(OnPlayerSuspend, const BeShareUIWindowData&);
EVENT(PlayerLink, const BeShareUIWindowData&);
EVENT(PlayLineAni, const BeShareUIWindowData&);
EVENT(ShowTaoLinTips, const BeShareUIWindowData&);
EVENT(UI_MapMechinismInfo_Update, const BeShareUIWindowData&);
EVENT(UI_RaceMissinInfo_Update, const BeShareUIWindowData&);
EVENT(UpdataWorldBoss, const BeShareUIWindowData&);
EVENT(UpdateGuanQiaProgress, const BeShareUIWindowData&);
EVENT(UpdateYuanZhuInit, const BeShareUIWindowData&);
EVENT(ZhuJiuUIInit, const BeShareUIWindowData&);
EVENT(ZhuJiuYuanZhu, const BeShareUIWindowData&);
EVENT(Event_ReceiveNewMessage, const ChatMessageInfo&);
EVENT(UI_Skill_Panel_Frequent_Click_Enter_Cd, const FrequentClick&);
EVENT(AddMapShowEffect, GeEffect&);
EVENT(UpDateMapPos, GeEffect&);
EVENT(AddBossUnit, GeUnit&);
EVENT(AddUnit, GeUnit&);
EVENT(BossMorph, GeUnit&);
EVENT(OnBuffDelete, GeUnit&);
EVENT(OnChangeCamp, GeUnit&);
EVENT(OnChangeHp, GeUnit&);
EVENT(OnChangeLv, GeUnit&);
EVENT(OnChangeMaxHp, GeUnit&);
EVENT(OnChangeShild, GeUnit&);
EVENT(OnUnitDead, GeUnit&);
EVENT(OnUnitRespawn, GeUnit&);
EVENT(OnUpdateBuffer, GeUnit&);
EVENT(SetDeathCDTime, GeUnit&);
EVENT(UpdateBackTypeID, GeUnit&);
EVENT(ShowHeroDamage, const HeroDpsData&);

EVENT(IsQuickReconRace, bool quick);
EVENT(OnShowDuiZhan, bool show);
EVENT(OnShowHelpPanel, bool show);
EVENT(SetIsNight, bool night);
EVENT(SetNearbyTargetAttributes_Setting_Switch, bool on);
EVENT(ShowMapRaw, bool show);
EVENT(UI_New_Player_Map_Change_Item_Pos_Tip, bool show);
EVENT(UI_New_Player_Map_FanBu_Show, bool show);
EVENT(UI_New_Player_Map_Item_Show, bool show);
EVENT(UI_New_Player_Map_Shop_Close, bool show);
EVENT(UI_New_Player_Map_Shop_Enter_Btn_Show, bool show);
EVENT(UI_New_Player_Map_Shop_Open, bool show);
EVENT(UI_New_Player_Map_Skill_Panel_Show, bool show);
EVENT(UI_Skill_Panel_AddSkillBtn_Active, bool active);
EVENT(UI_Skill_Panel_Is_Have_Unit_In_Area, bool has);
EVENT(UI_Skill_Panel_Show, bool show);
EVENT(UI_WatchRacePanel_SwitchAllUIEvent, bool show);
EVENT(UpdateQualityLight, bool realShadows);
EVENT(OnChangeScenceShaderColor, Color color);
EVENT(UpdateLightColor, Color color);
EVENT(UIWatchMiddleSimpleView_OnSpeedChanged, float speed);
EVENT(ClearTaskState, int unit);
EVENT(ControlTypeChanged, int controlType);
EVENT(DelMapShowEffect, int effect);
EVENT(DelUIMapItem, int item);
EVENT(DelUnit, int unit);
EVENT(HeroBigSkillAllTimeEnter, int seat);
EVENT(HeroBigSkillAllTimeUpdate, int seat);
EVENT(ModiefShaodw, int shadowLevel);
EVENT(OnChangeSceneMaterial, int index);
EVENT(OnDeleteUnit, int unit);
EVENT(OnSetAttackingUnitID, int unit);
EVENT(RaceStartCountDown, int milliseconds);
EVENT(RemoveMiniMapFlyEffect, int resource);
EVENT(SetAScore, int kills);
EVENT(SetAttackOperateType, int type);
EVENT(SetBScore, int kills);
EVENT(SetHeroAssistNum, int count);
EVENT(SetHeroDeathNum, int count);
EVENT(SetHeroKillNum, int count);
EVENT(SetPlayerSelfGold, int gold);
EVENT(SetRaceUnitID, int unit);
EVENT(SetShopPetID, int pet);
EVENT(UI_UpdateAssistNumEvent, int seat);
EVENT(UI_UpdateGoldInfoEvent, int seat);
EVENT(UI_UpdateHeroliveEvent, int unit);
EVENT(UI_UpdatePlayerMVPScore, int seat);
EVENT(UI_UpdateUnitDeathCDInfoEvent, int seat);
EVENT(UI_Watch_Middle_All_Panel_Update_Armor, int seat);
EVENT(UI_Watch_Middle_All_Panel_Update_AttackSpeed, int seat);
EVENT(UI_Watch_Middle_All_Panel_Update_MoveSpeed, int seat);
EVENT(UI_WatchSetAScoreEvent, int kills);
EVENT(UI_WatchSetBScoreEvent, int kills);
EVENT(UpDataBossHpValue, int hp);
EVENT(UpdateMagicArmorEvent, int seat);
EVENT(UpdatePlayerMVPScore, int seat);
EVENT(UpdateZBFB, int seat);
EVENT(OnVolumeIndication, const OrderedMap<std::string, bool>& speaking);
EVENT(ChangeMiniMap, std::string_view sprite);
EVENT(UI_RaceInfoStringOutputRaceChat, std::string_view line);

EVENT(AddHornMessage, std::string_view sender, std::string_view message);
EVENT(UI_Skill_Panel_Click_Check_All_Condition, AttackFromType source, int slot);
EVENT(UI_Skill_Panel_Frequent_Click_Up, AttackFromType source, int index);
EVENT(SetClientState, GE_CLIENT_STATE last, GE_CLIENT_STATE current);
EVENT(SetTownState, GE_TOWN_STATE last, GE_TOWN_STATE current);
EVENT(AddCompletePop, PopMessageType, const std::any&);
EVENT(AddIntervalPop, PopMessageType, const std::any&);
EVENT(UIMinimap_SetMapMode, UIMapMode last, UIMapMode current);
EVENT(GuanQiaShowNoticTitle, bool show, std::string_view text);
EVENT(DragBeginMoveMap, float x, float y);
EVENT(DragMoveMap, float x, float y);
EVENT(MiniMapIndicator, float angle, int slot);
EVENT(OnChangeShopItemData, int unit, const SeShopItemData& item);
inline constexpr Event<int, bool> CannotRelive{"BWT_UNITCANNRELIVE"}; // seat, cannot
EVENT(OpenShop, int hero, bool open);
EVENT(OpenWildShop, int unit, bool open);
EVENT(SendWildShopData, int shop, bool open);
EVENT(BossAnger, int unit, float anger);
EVENT(UpdateArmorEvent, int seat, float armor);
EVENT(UpdateMagicNumEvent, int seat, float magic);
EVENT(UpdateMaxDamageEvent, int seat, float damage);
EVENT(AddKillEffectSeat, int seat, int combo);
EVENT(UI_Update_MP, int mp, int maxMp);
EVENT(UI_UpdateUnitLevelEvent, int seat, int level);
EVENT(UI_WatchUpdateCampGold, int campA, int campB);
EVENT(UpdateHpEvent, int hp, int maxHp);
EVENT(UpdateMaxHpEvent, int seat, int maxHp);
EVENT(UpdateSelectPoint, int seat, int point);
EVENT(UpdateTaskState, int unit, int state);
EVENT(OnChangeName, int unit, std::string_view name);
EVENT(GameLose, int building, uint32_t value);
EVENT(GameWin, int building, uint32_t value);
EVENT(AddSurrenderMessage, uint32_t camp, int time);

EVENT(ShowTaskFindFlag, bool show, int x, int y);
EVENT(OnSetItemInfoCallSell, int seat, bool canSell, int slot);
EVENT(BossUpdateHp, int unit, float hp, float maxHp);
EVENT(OnChangeMp, int unit, float mp, float maxMp);
EVENT(AddUIMapItem, int ownerSeat, int item, const ItemTable& row);
EVENT(OnUpdateSoulBuff, int unit, int buff, bool added);
EVENT(OnChangeExp, int unit, int exp, int maxExp);
EVENT(OnSetItemInfoPackagePos, int seat, int position, int slot);
EVENT(OnSetItemInfoPileCount, int seat, int count, int slot);
EVENT(OnSetItemTypeId, int seat, int item, int slot);
EVENT(OnSetPetItemBuyTime, int seat, int time, int slot);
EVENT(OnSetPetItemPileCount, int seat, int count, int slot);
EVENT(OnSetPetItemTypeId, int seat, int item, int slot);
EVENT(UI_Skill_Panel_BuyItemTime, int seat, int time, int slot);

EVENT(RandomSkill, const UIEvent&);                   // IntParam = skill, IntParam1 = index
EVENT(UI_Buff_Panel_Buff_Add, const UIEvent&);        // IntParam = buff id
EVENT(UI_Buff_Panel_Buff_Remove, const UIEvent&);     // IntParam = buff id
EVENT(UI_DrawCardPanel_GetCard, const UIEvent&);      // IntParam = player
EVENT(UI_DrawCardPanel_OpenCard, const UIEvent&);     // IntParam = player
EVENT(UI_DrawCardPanel_OpenSub2, const UIEvent&);     // IntParam = player
EVENT(UI_DrawCardPanel_UpdateCardId, const UIEvent&); // IntParam = player
EVENT(UI_Minimap_MapCastEvent, const UIEvent&);       // BoolParam = a map point was hit
EVENT(UI_Self_HP_Change, const UIEvent&);             // IntParam = own HP
EVENT(UI_Self_MP_Change, const UIEvent&);             // IntParam = own MP
EVENT(UI_Skill_Panel_Item_Add_Del, const UIEvent&);   // IntParam = slot, IntParam1 = item, BoolParam = added
EVENT(UI_Skill_Panel_Item_Back_Bag_Cool_Down, const UIEvent&); // IntParam = slot, IntParam1 = seat
EVENT(UI_Skill_Panel_Item_Cool_Down, const UIEvent&);          // IntParam = slot, IntParam1 = seat
EVENT(UI_Skill_Panel_Item_Forbid, const UIEvent&);             // BoolParam = items forbidden
EVENT(UI_Skill_Panel_Item_Level_Up_Nums, const UIEvent&);      // IntParam = slot
EVENT(UI_Skill_Panel_Item_Recycle_Time, const UIEvent&);       // IntParam = slot
EVENT(UI_Skill_Panel_Item_Use_Pile_Count, const UIEvent&);     // IntParam = slot
EVENT(UI_Skill_Panel_Item_Valid_Time, const UIEvent&);         // IntParam = slot
EVENT(UI_Skill_Panel_Skill_Active, const UIEvent&);            // IntParam = slot, BoolParam = active
EVENT(UI_Skill_Panel_Skill_Cd_Update, const UIEvent&);         // IntParam = slot
EVENT(UI_Skill_Panel_Skill_Count, const UIEvent&);             // IntParam = slot
EVENT(UI_Skill_Panel_Skill_Forbid, const UIEvent&);            // IntParam = slot, BoolParam = forbidden
EVENT(UI_Skill_Panel_Skill_Id, const UIEvent&);                // IntParam = skill slot
EVENT(UI_Skill_Panel_Skill_Level, const UIEvent&);             // IntParam = slot, IntParam1 = level
EVENT(UI_Skill_Panel_Skill_Point, const UIEvent&);
EVENT(UI_Update_Item_Add_Del, const UIEvent&);  // IntParam = seat, IntParam1 = slot, BoolParam = added
EVENT(UI_UpdatePlayerEvent, const UIEvent&);    // IntParam = seat
EVENT(UI_UpdateRecommentEvent, const UIEvent&); // IntParam = seat, IntParam1 = talent skill type
EVENT(UI_UpdateSkillButtonTowerDefense, const UIEvent&);     // BoolParam = offered, IntParam = 1 if briefly
EVENT(UI_UpdateUnitInfoEvent, const UIEvent&);               // IntParam = local seat
EVENT(UI_Watch_Middle_All_Panel_Update_Agi, const UIEvent&); // IntParam = seat
EVENT(UI_Watch_Middle_All_Panel_Update_Damage, const UIEvent&); // IntParam = seat
EVENT(UI_Watch_Middle_All_Panel_Update_Int, const UIEvent&);    // IntParam = seat
EVENT(UI_Watch_Middle_All_Panel_Update_Str, const UIEvent&);    // IntParam = seat

} // namespace events
} // namespace zolt
