// The feed, the tips and the kill notices, for scripts.

#include "panels/PanelsBinding.h"
#include "panels/kit/PanelTexts.h"
#include "panels/notices/UIPopTipUtility.h"
#include "panels/notices/UIRaceInfoPanel.h"
#include "panels/notices/UIRacePopPanel.h"
#include "script/binding/Class.h"

namespace zolt {

namespace {

using Feed = UIRaceInfoPanel;
using Tips = UIPopTipUtility;
using Text = std::string_view;

/// A line for scripts that is a horn from the start.
struct RaceInfoPurpleHornData : RaceInfoLineData
{
    RaceInfoPurpleHornData() { LineType = RaceInfoLineType::PurpleHorn; }
};

void AddTipOrNothing(std::optional<Text> text, float duration) { Tips::AddTip(text.value_or(""), duration); }

void AddTimedText(Feed& feed, Text text, float duration, bool isRecordInRaceChatUI)
{
    feed.AddRaceInfo(RaceInfoLineType::Text, text, duration, isRecordInRaceChatUI);
}

void AddTimedHorn(Feed& feed, Text text, float duration)
{
    feed.AddRaceInfo(RaceInfoLineType::PurpleHorn, text, duration, false);
}

void BindFeed(LuaMachine& lua)
{
    constexpr Text kLineTypes[] = {"Text", "PurpleHorn"};
    Class<RaceInfoLineType>(lua, "RaceInfoLineType").Values(kLineTypes);
    using Line = RaceInfoLineData;
    Class<Line>(lua, "RaceInfoTextData")
        .Constructors<Line()>()
        .Members<&Line::TextString, &Line::Duration, &Line::IsRecordInRaceChatUI, &Line::LineType>();

    Class<RaceInfoPurpleHornData, Line>(lua, "RaceInfoPurpleHornData")
        .Constructors<RaceInfoPurpleHornData()>();

    Class<Feed, UIBase>(lua, "UIRaceInfoPanel")
        .Overloads<overload<const Line&>(&Feed::AddInfo),
                   overload<RaceInfoLineType, Text, float>(&Feed::AddInfo),
                   overload<int, Text>(&Feed::AddInfo), overload<Text, bool>(&Feed::AddInfo),
                   overload<Text, Text, Text, float, bool>(&Feed::AddInfo)>("AddInfo")
        .Overloads<overload<const Line&>(&Feed::AddRaceInfo),
                   overload<RaceInfoLineType, Text, float, bool>(&Feed::AddRaceInfo),
                   overload<int, Text>(&Feed::AddRaceInfo), overload<Text, bool>(&Feed::AddRaceInfo),
                   &AddTimedText>("AddRaceInfo")
        .Overloads<&Feed::AddRaceInfoPurpleHorn, &AddTimedHorn>()
        .Members<&Feed::AddPickItemRaceInfo, &Feed::AddPickItemRaceInfo_YanMoZhiYan,
                 &Feed::SetPanelInfoPosY>()
        .Member<&PlayerLabel>("GetPlayerString")
        .Member<&CampFormat>("GetPlayerHeroNameColor")
        .Methods<&GetActionString, &GetAttackerContinueKill, &GetComboKillString>();
}

void BindTipConditions(LuaMachine& lua)
{
    using enum OperateTipConditionType;
    Class<OperateTipConditionType>(lua, "OperateTipConditionType")
        .Members<Skill_Btn_Can_Usabele, Skill_Btn_Base_Is_Cd_Run, Skill_Btn_Base_Mana_Not_Enough,
                 Area_Use_Skill_Not_Exist_Target, Area_Use_Skill_Exist_Target,
                 Area_Use_Skill_Exist_Building_But_Skill_Not_Use,
                 Area_Use_Skill_Exist_Target_But_Skill_Not_Use_Mp,
                 Area_Use_Skill_Exist_Target_But_Skill_Not_Use_WuDi, Skill_Btn_HP_Full, Skill_Btn_MP_Full,
                 Operate_No_Target, Operate_Out_Range, Operate_Map_Cancel, Skill_Btn_Base_Money_Not_Enough,
                 UnitUseSkillResultType_ERROR_S125, UnitUseSkillResultType_ERROR_S225,
                 UnitUseSkillResultType_ERROR_S206, SelfUnitIsInMorphStateCantLearnSkill,
                 MapCastRangeOperateHelpTip>();
}

} // namespace

void BindNotices(LuaMachine& lua)
{
    BindFeed(lua);
    BindTipConditions(lua);
    Class<Tips>(lua, "UIPopTipUtility")
        .Overloads<&AddTipOrNothing, overload<const BeShareUIWindowData&>(&Tips::AddTip)>("AddTip")
        .Members<&Tips::AddOperateTip, &Tips::GetTipString>()
        .MemberWith<&Tips::AddShopTip, OrEmpty<Text>, float>()
        .MemberWith<&Tips::AddGuanqiaTip, OrEmpty<Text>>()
        .MemberWith<&Tips::DebugTip, OrEmpty<Text>>();
    Class<UIRacePopPanel, UIBase>(lua, "UIRacePopPanel")
        .Members<&UIRacePopPanel::OnAddKillData, &UIRacePopPanel::SetScore, &UIRacePopPanel::IsPassPlay>();
}

} // namespace zolt
