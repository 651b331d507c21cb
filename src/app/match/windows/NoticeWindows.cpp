// The feed, the tips and the kill notices, and the messages that end up in them.

#include "app/match/windows/MatchWindows.h"
#include "base/text/Ids.h"
#include "core/log/Q7Debug.h"
#include "match/MatchServices.h"
#include "match/registry/MatchUnits.h"
#include "panels/kit/Items.h"
#include "panels/kit/PanelTexts.h"
#include "panels/notices/UIPopTipUtility.h"
#include "panels/notices/UIPopUpChatPanel.h"
#include "panels/notices/UIPopUpPanel.h"
#include "panels/notices/UIRaceInfoPanel.h"
#include "panels/notices/UIRacePopPanel.h"
#include "platform/audio/GeFModAudioManager.h"
#include "platform/audio/GeSoundID.h"
#include "tables/NamedTables.h"
#include "tables/rows/ItemTable.h"
#include "tables/texts/TableTexts.h"

namespace zolt {

namespace {

float Seconds(const WindowMessage& message) { return message.fValue1 / 1000; }
std::string NameOfItem(const ItemTable& item) { return GetText(item.iNameKey); }

void AddLine(std::string_view text, float seconds)
{
    UIRaceInfoPanel::AddInfo(RaceInfoLineType::Text, text, seconds);
}

std::string ShopTip(const WindowMessage& message)
{
    const std::string text = GetText(message.ullResID);
    const ItemTable* item = FindItem(message.iValue1);
    switch (message.ullResID) {
    case String2ULongId("N0065"):
        return Format(text, item ? NameOfItem(*item) : "", message.fValue1);
    case String2ULongId("LC805"):
        return message.iValue1 >= String2ID("IG02") && message.iValue1 <= String2ID("IG06") ? text : "";
    case String2ULongId("N0066"):
    case String2ULongId("N0067"):
    case String2ULongId("N0072"):
        return item ? Format(text, "<color=#FBB848FF>" + NameOfItem(*item) + "</color>") : "";
    default:
        return text;
    }
}

void TellRelive(WindowMessage& message)
{
    const GeUnit* hero = FindUnit(message.iUnitID);
    if (!hero) return;
    if (hero->IsPlayer())
        RaceData().SetLocalPlayReliveBuyCDTime(hero->GetPlayer(), static_cast<int>(message.iValue1));
    if (RaceData().IsReLink()) return; // the player has read of it
    const std::string player = PlayerLabel(PlayerNameOf(*hero), hero->GetName(), IsOwnCamp(hero->GetCamp()));
    UIRaceInfoPanel::AddInfo(Format(GetText("SY021"), player), false);
}

void ShowBossTip(UIPopUpChatPanel& panel, const WindowMessage& message)
{
    if (message.iSkillID != 0) {
        panel.CancelTipChat();
        return Q7Debug::Log(Format("#uiPopBossTip.CancelTipChat():kData.iSkillID:{0}", message.iSkillID));
    }
    const float seconds = static_cast<float>(Remaining(message)) / 1000;
    Q7Debug::Log(Format(" kData.iRemoveTime:{0} GameTime:{1} deltaTime{2}", message.iRemoveTime, MatchTime(),
                        seconds));
    panel.AddBossTipChat(message.kDebugStr, {0, -200}, std::max(seconds, 1.0f),
                         UIPopUpChatPanel::AnchorType::LeftTop);
}

void TellCard(WindowMessage& message)
{
    const ItemTable* card = FindItem(message.iSkillID);
    if (!card) return;
    const GeRaceData& race = RaceData();
    AddLine(Format(GetClientTableText(950), HarmlessName(race.GetPlayerName(-1)), race.GetSelfUnitName(),
                   NameOfItem(*card)),
            5);
}

void TellCardItem(WindowMessage& message)
{
    const ItemTable *card = FindItem(message.iSkillID), *item = FindItem(message.iID);
    if (!card || !item) return;
    std::string line =
        Format(GetClientTableText(951), RaceData().GetSelfUnitName(), NameOfItem(*card), NameOfItem(*item));
    if (message.iValue1 != 0)
        line += Format(GetClientTableText(952),
                       toInt(static_cast<float>(item->iBuyGold) * item->fRecoveryPricePt));
    AddLine(line, 5);
}

void TellTowerDefense(WindowMessage& message)
{
    const int camp = static_cast<int>(message.iValue1);
    if (!GeUnitMgr::IsCamp(camp)) return;
    const float seconds = static_cast<float>(message.iRemoveTime) / 1000;
    AddLine(GetClientTableText(IsOwnCamp(camp) ? 6024 : 6025), seconds);
    for (const GeUnit* building : GeUnitMgr::Instance().GetUnitCamp(camp).GetCampBuildings())
        if (!building->IsDead() && !building->HasFlag(BUF_ISINVINCIBLE))
            MatchServices::Instance().minimap.markUnit(building->GetID(), "UI_xiaodituTAFANG", seconds);
    GeFModAudioManager::Instance().PlaySound(IsOwnCamp(camp) ? GeSoundID::kOwnHorn : GeSoundID::kEnemyHorn);
}

void RouteTips(MatchWindows& windows)
{
    windows.Route(BWT_DEBUGSTR_IMPORT, [](WindowMessage& message) {
        UIPopTipUtility::AddTip(ResolveText(message, message.iResID), Seconds(message));
    });
    windows.Route(BWT_DEBUGSTR_IMPORT2, [](WindowMessage& message) {
        UIPopUpPanel::AddImportantTip(message.kDebugStr, Seconds(message));
    });
    windows.Route(BWT_DEBUGSTR_SPECIAL, [](WindowMessage& message) {
        UIPopUpPanel::AddSpecialTip(message.kDebugStr, Seconds(message));
    });
    windows.Route(BWT_TISHI,
                  [](WindowMessage& message) { UIPopTipUtility::AddShopTip(ShopTip(message), 2); });
    windows.Route(BWT_SHIJIANDAOSHU, [](WindowMessage& message) { UIPopTipUtility::AddTip(message); });
    windows.Route(BWT_OPERATE_TIP, [](WindowMessage& message) {
        if (message.ullResID) UIPopUpPanel::AddTip(GetText(message.ullResID));
    });
    windows.Route<UIPopUpChatPanel>(BWT_CSD_UI, ShowBossTip);
}

} // namespace

void AddNoticeWindows(MatchWindows& windows)
{
    windows.Add<UIRaceInfoPanel>();
    windows.Add<UIRacePopPanel>();
    windows.Add<UIPopUpPanel>();
    windows.Add<UIPopUpChatPanel>();

    windows.Route(BWT_DEBUGSTR, [](WindowMessage& message) {
        AddLine(ResolveText(message, message.iResID), Seconds(message));
    });
    windows.Route(BWT_UNIT_RELIVE, TellRelive);
    windows.Route(BWT_GET_JINNANG, TellCard);
    windows.Route(BWT_GET_JINNANGITEM, TellCardItem);
    windows.Route(BWT_TOWER_DEFENSE, TellTowerDefense);
    RouteTips(windows);
}

} // namespace zolt
