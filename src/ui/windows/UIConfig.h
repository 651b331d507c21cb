#pragma once

#include "base/Singleton.h"
#include "script/binding/ScriptTable.h"

#include <string>
#include <vector>

namespace zolt {

/// All tuning values in the order of reading: type, field, the scripts' global variable, and its conversion.
#define UI_CONFIG_VALUES(V)                                                                                  \
    V(int, RaceStartCountDownTime, "UI_RaceStartCountDownTime", AsItIs)                                      \
    V(int, Race5v5GuideStartCountDownTime, "UI_Race5v5GuideStartCountDownTime", AsItIs)                      \
    V(int, SkillButtonCanelTipDragDistance, "UI_Skill_Button_Cancel_Tip", AsItIs)                            \
    V(float, SkillButtonBasePressShowTipShortTime, "UI_Skill_Button_Base_Press_Show_Tip_Time_Short_Time",    \
      AsItIs)                                                                                                \
    V(float, SkillButtonBasePressShowTipTime, "UI_Skill_Button_Base_Press_Show_Tip_Time", AsItIs)            \
    V(float, SkillButtonBaseDoubleClickInterval, "ui_Skill_Button_Base_Double_Click_Interval", AsItIs)       \
    V(float, SkillButtonBaseDoubleClickMinCoolDown, "ui_Skill_Button_Base_Double_Click_Min_Cool_Down",       \
      AsItIs)                                                                                                \
    V(float, ItemSkillButtonBaseDoubleClickMinCoolDown,                                                      \
      "ui_Item_Skill_Button_Base_Double_Click_Min_Cool_Down", AsItIs)                                        \
    V(float, SkillButtonAddPointPressShowTipTime, "UI_Skill_Button_Add_Point_Press_Show_Tip_Time", AsItIs)   \
    V(float, RaceInfoPurpHornShowDuration, "UI_UIRaceInfoPanel_PurpleHorn_Show_Duration", AsItIs)            \
    V(float, RaceInfoTexShowDuration, "UI_UIRaceInfoPanel_Text_Show_Duration", AsItIs)                       \
    V(float, RaceInfoTexShowDurationChat, "UI_UIRaceInfoPanel_Text_Show_Duration_Chat", AsItIs)              \
    V(float, QuickMessagePanelWaitNextTime, "UI_Quick_Message_Panel_Wait_Next_Time", AsItIs)                 \
    V(int, PopUpOperateTipShowMaxNum, "UI_POP_UP_OPERATE_TIP_SHOW_MAX_NUM", AsItIs)                          \
    V(float, PopUpOperateTipShowDuration, "UI_POP_UP_OPERATE_TIP_SHOW_DURATION_TIME", AsItIs)                \
    V(float, ButtonLocalScaleMultiple_Press, "UI_Race_Button_Press_LocalScale_Multiple", AsItIs)             \
    V(float, ButtonLocalScaleMultiple_Release, "UI_Race_Button_Release_LocalScale_Multiple", AsItIs)         \
    V(float, ButtonLocalScaleMultiple_Duration, "UI_Race_Button_Release_LocalScale_Duration", AsItIs)        \
    V(float, DrawCardJinNangEffectFlyTime, "UI_DrawCardJinNangEffectFlyTime", AsItIs)                        \
    V(float, DrawCardJinNangEffectFlyEase, "UI_DrawCardJinNangEffectFlyEase", AsItIs)                        \
    V(float, MinimapSendMessageWaitNextTime, "UI_MiniMap_SendMessage_Wait_Next_Time", AsItIs)                \
    V(int, DrawCardCountMax, "UI_DrawCardCountMax", AsItIs)                                                  \
    V(int, UIDrawCardCountMaxJunTuanChuZheng, "UI_DrawCardCountMax_JunTuanChuZheng", AsItIs)                 \
    V(int, BeginAutoGetCountDownTime, "UI_UISkillPanel_Auto_Get_CountDown", AsItIs)                          \
    V(int, BeginAutoDrawCountDownTime, "UI_UISkillPanel_Auto_Draw_CountDown", AsItIs)                        \
    V(int, SignalTipShowDuration, "UI_UISignalTip_Show_Duration", AsItIs)                                    \
    V(int, SignalButtonBeginDragTriggerDistance, "UI_Signal_Button_Trigger_JoyStick", AsItIs)                \
    V(int, SkillButtonBeginDragTriggerDistance, "UI_Skill_Button_Trigger_JoyStick", AsItIs)                  \
    V(int, AttackButtonBeginDragTriggerDistance, "UI_Attack_Button_Trigger_JoyStick", AsItIs)                \
    V(std::string, DrawCardBaoZangID0, "UI_DrawCardBaoZang_ID_0", AsItIs)                                    \
    V(std::string, DrawCardBaoZangID1, "UI_DrawCardBaoZang_ID_1", AsItIs)                                    \
    V(std::string, DrawCardBaoZangID2, "UI_DrawCardBaoZang_ID_2", AsItIs)                                    \
    V(bool, IsShowRecommendUIInBuffBar, "Race_IsShowRecommendUIInBuffBar", IsOne)                            \
    V(int, SkillDistanceAllMap, "Race_SkillDistanceAllMap", AsItIs)                                          \
    V(float, PressRaceItemBtnSwapPosTime, "UI_Skill_Item_Press_Swap_Position_Time", AsItIs)                  \
    V(float, DrawCardOpenBuyWindowCoolDownDuration, "UI_DrawCardOpenBuyWindowCoolDownDuration", AsItIs)      \
    V(int, UIYuanJunLingSkillPanelPostionindex, "UI_YuanJunLing_SkillPanelPostion_index", AsItIs)            \
    V(float, CanOrgPriceSaleInTime, "Can_Org_Price_Sale_In_Time", AsItIs)                                    \
    V(int, UISkillJoyStickYOffsetPixel, "UI_Skill_Joy_Stick_Y_Offset_Pixel", AsItIs)                         \
    V(int, UISkillJoyStickXOffsetPixel, "UI_Skill_Joy_Stick_X_Offset_Pixel", AsItIs)                         \
    V(float, UISkillJoyStickSmoothTime, "UI_Skill_Joy_Stick_Smooth_Time", AsItIs)                            \
    V(int, UIRacedChatInputCharacterNumberLimit, "UI_Raced_Chat_Input_Character_Number_Limit", AsItIs)       \
    V(int, NewPlayerMapId, "New_Player_Map_ID", AsItIs)                                                      \
    V(float, ItemEffect_Time, "UI_ItemEffect_Time", AsItIs)                                                  \
    V(float, ItemEffect_Delay, "UI_ItemEffect_Delay", AsItIs)                                                \
    V(int, UINearbyTargetAttributesAreaUnitDistance, "UI_Nearby_Target_Attributes_Area_Unit_Distance",       \
      AsItIs)                                                                                                \
    V(int, UISkillPanelAreaUnitDistance, "UI_Skill_Panel_Area_Unit_Distance", AsItIs)                        \
    V(int, UISkillPanelAreaUnitClickCD, "UI_Skill_Panel_Area_Unit_Click_CD", AsItIs)                         \
    V(int, UISkillPanelAreaUnitClickTimeDuration, "UI_Skill_Panel_Area_Unit_Click_Time_Duration", AsItIs)    \
    V(int, UISkillPanelAreaUnitClickRecordMaxNum, "UI_Skill_Panel_Area_Unit_Click_Record_MaxNum", AsItIs)    \
    V(int, UI_Skill_Panel_Frequent_Click_Enable, "UI_Skill_Panel_Frequent_Click_Enable", AsItIs)             \
    V(bool, IsGamePauseDisconnectRS, "IsGamePauseDisconnectRS", IsOne)                                       \
    V(bool, IsUINearbyTargetAttributesPanelActive, "UI_Nearby_Target_Attributes_Panel_IsActive", IsOne)      \
    V(int, UIHeroGroupDialogPanelAutoCloseTime, "UI_Hero_Group_Dialog_Panel_Auto_Close_Time", AsItIs)        \
    V(std::vector<std::string>, UIQuickMsgDefaultConfigList, "QUICK_MSG_DEFAULT", AsItIs)                    \
    V(int, OperateCameraMoveSpeed, "OperateCameraMoveSpeed", AsItIs)                                         \
    V(float, OperateCameraUpMinDis, "OperateCameraUpMinDis", WholeNumber)                                    \
    V(float, OperateCameraUpMaxDis, "OperateCameraUpMaxDis", WholeNumber)                                    \
    V(float, OperateCameraDownMinDis, "OperateCameraDownMinDis", WholeNumber)                                \
    V(float, OperateCameraDownMaxDis, "OperateCameraDownMaxDis", WholeNumber)                                \
    V(float, OperateCameraDownExtraDis, "OperateCameraDownExtraDis", WholeNumber)                            \
    V(float, OperateCameraLeftRightMinDis, "OperateCameraLeftRightMinDis", WholeNumber)                      \
    V(float, OperateCameraLeftRightMaxDis, "OperateCameraLeftRightMaxDis", WholeNumber)                      \
    V(int, EnemyDisappearCheckRadius, "EnemyDisappearCheckRadius", AsItIs)                                   \
    V(int, EnemyDisappearTime, "EnemyDisappearTime", AsItIs)                                                 \
    V(bool, IsOpenLuaSkillSkinTip, "IsOpenLuaSkillSkinTip", IsOne)                                           \
    V(int, NewPlayerGuide5v5MapID, "New_Player_Guide_5v5_Map_ID", AsItIs)                                    \
    V(int, HeroMasterPoint_ShowRaceFirstFrameIcon_ID, "HeroMasterPoint_ShowRaceFirstFrameIcon_ID", AsItIs)   \
    V(int, HeroMasterPoint_ShowRaceFinalFrameIcon_ID, "HeroMasterPoint_ShowRaceFinalFrameIcon_ID", AsItIs)   \
    V(bool, EnableHeroMasterPointSystem, "EnableHeroMasterPointSystem", AsItIs)                              \
    V(std::string, HeroMasterPoint_ShowRaceFirstFrameIcon, "HeroMasterPoint_ShowRaceFirstFrameIcon", AsItIs) \
    V(std::string, HeroMasterPoint_ShowRaceFinalFrameIcon, "HeroMasterPoint_ShowRaceFinalFrameIcon", AsItIs) \
    V(ScriptTable, OnlyUseDefaultPrefernceIDList, "OnlyUseDefaultPreferenceIDList", AsItIs)                  \
    V(int, RaceOpeningAutoAddPointCoolDownTime, "ui_Race_Opening_Auto_Add_Point_CoolDown_Time", AsItIs)      \
    V(bool, UICanLevelVIPAddFreeReliveNumIsActive, "UI_Can_Level_VIP_Add_Free_Relive_Num_IsActive", IsOne)   \
    V(int, AttackVoiceCDMinTime, "AttackVoiceCDMinTime", AsItIs)                                             \
    V(int, AttackVoiceCDMaxTime, "AttackVoiceCDMaxTime", AsItIs)                                             \
    V(float, UIGameEndCameraMoveSpeed, "UI_GameEndCameraMoveSpeed", AsItIs)                                  \
    V(std::vector<int>, HeroNeededDayNightBuffIconIDList, "HeroNeededDayNightBuffIconIDList", AsItIs)        \
    V(std::vector<int>, UnitMophSelectSkillIDList, "UnitMophSelectSkillIDList", AsItIs)

/// The tuning values of the match's UI, which the scripts define as globals. They are read once, at start-up.
class UIConfig : public Singleton<UIConfig>
{
public:
    /// Throws at the first number or flag that the scripts don't define; the values after it stay empty.
    void Init();

#define UI_CONFIG_FIELD(Type, Field, global, Conversion) Type Field{};
    UI_CONFIG_VALUES(UI_CONFIG_FIELD)
#undef UI_CONFIG_FIELD

    bool UISkillPanelFrequentClickEnable() const { return UI_Skill_Panel_Frequent_Click_Enable == 1; }
    /// This one is read at every call.
    bool DEBUG_Ovra_STOP() const;
};

} // namespace zolt
