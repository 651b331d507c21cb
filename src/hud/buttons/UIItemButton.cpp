#include "hud/buttons/UIItemButton.h"

#include "controls/operates/OperateTipConditionType.h"
#include "core/log/Q7Debug.h"
#include "feed/model/MatchFacts.h"
#include "hud/buttons/UIConstID.h"
#include "items/rules/ItemTexts.h"
#include "tables/NamedTables.h"
#include "tables/lookup/TableExtension.h"
#include "tables/lookup/TableLookup.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/AtlasSprites.h"
#include "ui/touch/UITouchTipsPanel.h"
#include "ui/windows/UIConfig.h"
#include "ui/windows/UIManager.h"

namespace zolt {

namespace {

UITouchTipsPanel* VisibleTip()
{
    UITouchTipsPanel* bubble = RaceUI<UITouchTipsPanel>();
    return bubble && bubble->IsVisible() ? bubble : nullptr;
}

} // namespace

uint32_t UIItemButton::GetItemTypeId() const { return Item ? Item->uiItemTypeID : 0; }

void UIItemButton::SetButtonData(LogicSlot logicIndex, uint32_t skillId, host::Node* parent)
{
    Swappable::SetButtonData(logicIndex, skillId, parent);
    Item = ItemTableMgr::Get().GetTable(static_cast<uint32_t>(RaceData().GetItemTypeId(logicIndex, -1)));
    if (!Item) return;
    Id.LogicIndex = logicIndex;
    Swap.positionId = Item->uiPosRelatedID;
    CancelCurrentOperate();
    SetIconSprite(*Item);
    SetGrowthWeapon(0);

    InitSkillID = skillId;
    Row = GetSkillTable(skillId);
    if (Row) {
        UpdateOperateType(*Row);
        View.count->SetActive(false);
        UpdateSkillLevel(DefaultLevel, false);
        UpdateButtonInteracdtable();
        UpdateTouchTrigger();
    } else {
        View.passiveText->SetActive(false);
        View.passiveMask->SetActive(false);
    }
    Owner().SetParent(parent, false);
    Owner().SetLocalPosition({});
    SetButtonScaleDefault();
    SetActive(true);
}

void UIItemButton::DeInit()
{
    m_sellBackTimer.Cancel();
    Swappable::DeInit();
}

void UIItemButton::SetIconSprite(const ItemTable& item)
{
    auto sprite = ShopIconSprite(item.kIcon);
    if (sprite) return View.icon->SetSprite(std::move(sprite));
    Q7Debug::LogError(
        Format("没有配置道具的技能Icon >>>  | ItemTable.kIcon: {0}", std::string_view(item.kIcon)));
}

void UIItemButton::UpdateOperateType(const SkillTable& row)
{
    Swappable::UpdateOperateType(row);
    View.passiveText->SetActive(false);
}

void UIItemButton::UpdatePileCount(int pileCount) { View.countText->SetText(std::to_string(pileCount)); }

bool UIItemButton::SetGrowthWeapon(int levelUpNum)
{
    if (!HasProperty(Item, ITEM_ITEMPROPERTY_GROWTHWEAPON)) return false;
    const int mostKills = Item->iGrowthWeaponKillMaxCount;
    View.count->SetActive(false);
    View.SetGrowthWeaponKillProgressBarActive(mostKills >= 1);
    if (mostKills < 1)
        Q7Debug::LogError(
            "策划检查一下Item表中，成长武器属性配置，但是成长武器最大杀敌数，没有配置或者为0  ID：" +
            ID2String(Item->uiItemTypeID));
    else
        View.growthBar.UpdateProgressBar(levelUpNum, mostKills);
    return true;
}

void UIItemButton::UpdateRecycleTime(int elapseTime, int allCD)
{
    UICDMask& mask = *View.CdMaskRecycle;
    mask.StartCD(elapseTime, allCD);
    mask.SetCdTextActive(false);
    mask.SetMaskActive(false);
}

TouchHooks UIItemButton::OperateHooks()
{
    TouchHooks hooks = Swappable::OperateHooks();
    hooks.tip = {ask<&UIItemButton::OnCheckWaitTimeShowTip>(this),
                 bind<&UIItemButton::OnTriggerShowTip>(this),
                 bind<&UIItemButton::OnCancelTriggerShowTip>(this)};
    return hooks;
}

TouchHooks UIItemButton_BackCity::OperateHooks()
{
    TouchHooks hooks = UIItemButton::OperateHooks();
    hooks.swap = {};
    return hooks;
}

void UIItemButton::OnDown(Event& event)
{
    Swappable::OnDown(event);
    if (!IsSwapItemState() && IsSkillTP(InitSkillID)) OfferTowerDefense();
}

bool UIItemButton::IsManaEnough() const
{
    return Row && Row->fManaSpend.At(DefaultLevel) <= static_cast<float>(RaceData().GetSelfMP());
}

bool UIItemButton::CanOperateSkill(bool isShowTip)
{
    const bool canOperate = Swappable::CanOperateSkill(isShowTip);
    const GeRaceData& race = RaceData();
    const auto isFull = [](int value, int most) { return std::abs(value - most) < 2; };
    if (UIConstID::IsItemID_HP_I401(GetItemTypeId()) && isFull(race.GetSelfHP(), race.GetSelfMaxHP()))
        ShowOperateTip(OperateTipConditionType::Skill_Btn_HP_Full, isShowTip);
    else if (UIConstID::IsItemID_MP_I402(GetItemTypeId()) && isFull(race.GetSelfMP(), race.GetSelfMaxMP()))
        ShowOperateTip(OperateTipConditionType::Skill_Btn_MP_Full, isShowTip);
    else
        return canOperate;
    return false;
}

bool UIItemButton::OnCheckCanDoubleClick()
{
    return IsCDMaskRun() &&
           View.CdMask->TotalCdTime() / 1000 > UIConfig::Instance().ItemSkillButtonBaseDoubleClickMinCoolDown;
}

// The tip

void UIItemButton::OnTriggerShowTip()
{
    IsTouchTipHasShow = true;
    if (Item && OpenTip([this] { return GenerateTouchTipData(*Item); })) UpdateBuyItemTouchTipTime();
}

void UIItemButton::OnCancelTriggerShowTip()
{
    CloseTip();
    m_sellBackTimer.Cancel();
}

void UIItemButton::UpdateBuyItemTouchTipTime()
{
    m_sellBackTimer.Cancel();
    const SePureUnitItemInfo item = RaceData().GetItemInfo(RaceData().GetLocalPlayerIndex(), Id.LogicIndex);
    const float seconds =
        static_cast<float>(TimeUntil(item.iBuyTime)) / 1000 + UIConfig::Instance().CanOrgPriceSaleInTime;
    if (item.iLastUseTime >= 1 || item.iBuyTime <= 0 || seconds <= 0) return SetTextTimeActiveFalse();
    SetTextTimeCoolDownTime(seconds);
    m_sellBackTimer = Timer::CountDown(seconds, bind<&UIItemButton::SetTextTimeActiveFalse>(this),
                                       bind<&UIItemButton::SetTextTimeCoolDownTime>(this));
}

void UIItemButton::SetTextTimeCoolDownTime(float seconds)
{
    UITouchTipsPanel* bubble = VisibleTip();
    if (!bubble) return;
    bubble->SetTextTimeActive(true);
    bubble->UpdateTextTime(GenerateTouchTipCoolDownTimeData(seconds));
}

void UIItemButton::SetTextTimeActiveFalse()
{
    if (UITouchTipsPanel* bubble = VisibleTip()) bubble->SetTextTimeActive(false);
}

std::string UIItemButton::GenerateTouchTipCoolDownTimeData(float seconds)
{
    return Format(GetText("SY053"), toInt(std::nearbyint(seconds)));
}

std::string UIItemButton::GenerateTouchTipData(const ItemTable& item)
{
    const std::optional<std::string> description = ItemTexts::Describe(item.iItemDescKey);
    if (!description) return {};
    std::string tip = Format(GetText("T0069"), GetText(item.iNameKey));
    tip += Format("\n[GOLD] <color=#ffcc00>{0}</color>", item.iBuyGold);
    if (item.iSoldiers > 0) tip += Format("    [Food] <color=#ffcc00>{0}</color>", item.iSoldiers);
    return tip + "\n\n" + *description;
}

std::string UIItemButton::GetValue(const std::string& token) { return ItemTexts::GetValue(token); }

} // namespace zolt
