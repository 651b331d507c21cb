// The feed, the tips and the kill notices, for scripts.

#include "script/binding/Class.h"
#include "ui/panels/PanelsBinding.h"
#include "ui/panels/kit/PanelTexts.h"
#include "ui/panels/notices/UIPopTipUtility.h"
#include "ui/panels/notices/UIRaceInfoPanel.h"
#include "ui/panels/notices/UIRacePopPanel.h"

namespace zolt {

namespace {

using Feed = UIRaceInfoPanel;
using Tips = UIPopTipUtility;
using Text = std::string_view;

/// The overload that takes these.
template<class... Args>
constexpr auto Taking(void (*function)(Args...))
{
    return function;
}
template<class... Args>
constexpr auto FeedTaking(void (Feed::*method)(Args...))
{
    return method;
}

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

    Class<Feed, UIBase>(lua, "UIRaceInfoPanel")
        .Overloads<Taking<const Line&>(&Feed::AddInfo), Taking<RaceInfoLineType, Text, float>(&Feed::AddInfo),
                   Taking<int, Text>(&Feed::AddInfo), Taking<Text, bool>(&Feed::AddInfo),
                   Taking<Text, Text, Text, float, bool>(&Feed::AddInfo)>("AddInfo")
        .Overloads<FeedTaking<const Line&>(&Feed::AddRaceInfo),
                   FeedTaking<RaceInfoLineType, Text, float, bool>(&Feed::AddRaceInfo),
                   FeedTaking<int, Text>(&Feed::AddRaceInfo), FeedTaking<Text, bool>(&Feed::AddRaceInfo),
                   &AddTimedText>("AddRaceInfo")
        .Overloads<&Feed::AddRaceInfoPurpleHorn, &AddTimedHorn>()
        .Members<&Feed::AddPickItemRaceInfo, &Feed::AddPickItemRaceInfo_YanMoZhiYan,
                 &Feed::SetPanelInfoPosY>()
        .Member<&PlayerLabel>("GetPlayerString")
        .Member<&CampFormat>("GetPlayerHeroNameColor")
        .Methods<&GetActionString, &GetAttackerContinueKill, &GetComboKillString>();
}

} // namespace

void BindNotices(LuaMachine& lua)
{
    BindFeed(lua);
    Class<Tips>(lua, "UIPopTipUtility")
        .Overloads<Taking<Text, float>(&Tips::AddTip), Taking<const BeShareUIWindowData&>(&Tips::AddTip)>(
            "AddTip")
        .Members<&Tips::AddOperateTip, &Tips::GetTipString>()
        .MemberWith<&Tips::AddShopTip, OrEmpty<Text>, float>()
        .MemberWith<&Tips::AddGuanqiaTip, OrEmpty<Text>>()
        .MemberWith<&Tips::DebugTip, OrEmpty<Text>>();
    Class<UIRacePopPanel, UIBase>(lua, "UIRacePopPanel")
        .Members<&UIRacePopPanel::OnAddKillData, &UIRacePopPanel::SetScore, &UIRacePopPanel::IsPassPlay>();
}

} // namespace zolt
