#include "panels/stage/UITipLevelRespawn.h"

#include "core/events/Events.h"
#include "core/log/Q7Debug.h"
#include "feed/model/MatchFacts.h"
#include "host/system/EngineLog.h"
#include "match/registry/MatchUnits.h"
#include "panels/kit/Items.h"
#include "panels/notices/UIPopTipUtility.h"
#include "panels/notices/UIRaceInfoPanel.h"
#include "script/CallLuaFunctions.h"
#include "tables/NamedTables.h"
#include "tables/rows/RaceRackTable.h"
#include "tables/rows/VipTable.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/UIUtility.h"
#include "ui/windows/UIConfig.h"

#include <ClientDLL.h>

namespace zolt {

namespace {

constexpr std::string_view kFreeFormat = "LR791", kCostFormat = "LR792", kRemainForageFormat = "LR793";
constexpr std::string_view kBeforeTime = "LR794", kBehindTime = "LP109", kMaxRespawnFormat = "LR795";
constexpr std::string_view kLackForageNotice = "LR796", kFreeRespawnRunOutNotice = "N0077";
constexpr std::string_view kRemainRespawnNotice = "N0076", kRemainRespawnNoticeVip = "N0087";
constexpr Vector2 kBuyAlone{0, -47.6f}, kBuyBesideRandom{55.3f, -47.6f};

void Trace(std::string_view line) { host::EngineLog::Write(host::LogType::Log, line); }

bool AddsFreeRespawn(int vipLevel)
{
    const VipTable* vip =
        vipLevel > 0 ? VipTableMgr::Get().GetTable(static_cast<uint32_t>(vipLevel)) : nullptr;
    return vip && vip->uiCanLevelAddFreeReliveNum != 0;
}

void TellFreeRespawnsLeft()
{
    const GeRaceData& race = RaceData();
    const bool vipCounts = UIConfig::Instance().UICanLevelVIPAddFreeReliveNumIsActive;
    const int vipLevel = race.GetVipLevel(race.GetLocalPlayerIndex());
    const int most = race.GetMapMaxFreeRespawnTime() + (vipCounts && AddsFreeRespawn(vipLevel));
    const int left = most - race.GetPlayerSelfDeathNum();
    if (left < 0) return;

    std::string line = Format(GetText(kRemainRespawnNotice), left, most);
    const int helpfulLevel = UITipLevelRespawn::GetFirstCanLevelAddFreeReliveNumVip();
    if (vipCounts && vipLevel < helpfulLevel) line += Format(GetText(kRemainRespawnNoticeVip), helpfulLevel);
    UIRaceInfoPanel::AddInfo(line, false);
}

} // namespace

void UITipLevelRespawn::OnInit()
{
    m_view = BindView<View>(Owner());
    m_view.takeFree->onClick.Add(bind<&UITipLevelRespawn::OnFreeBtnClick>(this));
    m_view.buy->onClick.Add(bind<&UITipLevelRespawn::OnBuyBtnClick>(this));
    m_view.buyRandom->onClick.Add(bind<&UITipLevelRespawn::OnRandomBtnClick>(this));
    m_events.Add(events::OnUnitRespawn, bind<&UITipLevelRespawn::OnUnitRespawn>(this));

    const bool hasRandom = RaceData().IsPeachForrestMap();
    m_view.buyRandom->Owner().SetActive(hasRandom);
    m_view.buy->GetRect().SetAnchoredPosition(hasRandom ? kBuyBesideRandom : kBuyAlone);
}

void UITipLevelRespawn::OnFinialize()
{
    m_events.Clear();
    m_respawnTimer.Cancel();
}

void UITipLevelRespawn::ShowPanel(int countTime, int unitId, uint32_t itemId, int maxRespawnTime)
{
    if (itemId != 0) m_respawnItemID = itemId;
    Show();
    Trace(Format("复活倒计时开始{0}", countTime));
    m_view.respawnTimeText->SetText({});
    m_respawnTimer = Timer::CountDown(static_cast<float>(countTime), bind<&UITipLevelRespawn::Hide>(this),
                                      bind<&UITipLevelRespawn::ShowSeconds>(this));

    const bool spendsFree = RaceData().IsCostDailyFreeRespawn() && !RaceData().IsYaBiaoMap();
    const int freeLeft = spendsFree ? GlobalData().GetFreeRespawnCount() : 0;
    m_view.dailyFreePanel->SetActive(freeLeft > 0);
    m_view.buyPanel->SetActive(freeLeft < 1);
    m_view.maxRespawnCount->Owner().SetActive(maxRespawnTime >= 0);
    m_view.maxRespawnCount->SetText(Format(GetText(kMaxRespawnFormat), maxRespawnTime));
    if (freeLeft > 0) return m_view.remainFreeText->SetText(Format(GetText(kFreeFormat), freeLeft));

    ShowPrice();
    if (spendsFree) UIRaceInfoPanel::AddInfo(GetText(kFreeRespawnRunOutNotice), false);
    CallLuaFunctions::SendPlayerOperateUI(unitId, BHWD_PlayerDeathCanNotRelive, 1);
}

void UITipLevelRespawn::Hide()
{
    Owner().SetActive(false);
    m_respawnTimer.Cancel();
}

void UITipLevelRespawn::ShowSeconds(float seconds)
{
    m_respawnTimeTextStr.Reset(GetText(kBeforeTime))
        .Append(toInt(std::ceil(seconds)))
        .Append(GetText(kBehindTime));
    m_view.respawnTimeText->SetText(m_respawnTimeTextStr.ToString());
    ShowPrice(); // the player may have got more forage
}

void UITipLevelRespawn::ShowPrice() const
{
    m_view.remainForageText->SetText(Format(GetText(kRemainForageFormat), GlobalData().GetPlayerForage()));
    if (const RaceRackTable* rack = RaceRackTableMgr::Get().GetTable(m_respawnItemID))
        m_view.costForageText->SetText(Format(GetText(kCostFormat), rack->iFood));
}

void UITipLevelRespawn::OnFreeBtnClick()
{
    Trace("免费");
    Buy(m_respawnItemID);
}

void UITipLevelRespawn::OnBuyBtnClick()
{
    Trace("花钱");
    const RaceRackTable* rack = RaceRackTableMgr::Get().GetTable(m_respawnItemID);
    if (!rack) Q7Debug::LogErrorFormat("Cannot get RaceRackTable,ID:{0}", m_respawnItemID);
    if (GlobalData().GetPlayerForage() >= (rack ? rack->iFood : 0)) return Buy(m_respawnItemID);

    UIPopTipUtility::AddGuanqiaTip(GetText(kLackForageNotice));
    if (!RaceData().IsSingleGame()) CallLuaFunctions::OpenShopQuickBuyWindow(kForageItem, {}, {});
}

void UITipLevelRespawn::Buy(uint32_t item)
{
    if (const MatchUnit* self = RaceData().GetSelfUnit()) UIUtility::SendBuyLevelRespawn(item, self->GetID());
    Hide();
}

void UITipLevelRespawn::OnUnitRespawn(GeUnit& unit)
{
    const GeRaceData& race = RaceData();
    if (!(race.IsGuanQiaMap() || race.IsPeachForrestMap() || race.IsYaBiaoMap()) || race.IsShowHeroMap())
        return;
    if (unit.GetID() != race.GetCurrentControlID()) return;
    Hide();
    if (race.IsGuanQiaMap()) TellFreeRespawnsLeft();
}

int UITipLevelRespawn::GetFirstCanLevelAddFreeReliveNumVip()
{
    for (const VipTable* vip : VipTableMgr::Get().GetTableVec())
        if (vip->uiCanLevelAddFreeReliveNum != 0) return static_cast<int>(vip->uiVipLevel);
    return 0;
}

} // namespace zolt
