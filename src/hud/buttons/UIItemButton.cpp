#include "hud/buttons/UIItemButton.h"

#include "base/text/Texts.h"
#include "controls/operates/OperateTipConditionType.h"
#include "core/log/Q7Debug.h"
#include "feed/model/MatchFacts.h"
#include "hud/buttons/UIConstID.h"
#include "tables/NamedTables.h"
#include "tables/lookup/TableExtension.h"
#include "tables/lookup/TableLookup.h"
#include "tables/texts/LanguageString.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/AtlasSprites.h"
#include "ui/touch/UITouchTipsPanel.h"
#include "ui/windows/UIConfig.h"
#include "ui/windows/UIManager.h"

namespace zolt {

namespace {

constexpr size_t kIdLength = 4;

UITouchTipsPanel* VisibleTip()
{
    UITouchTipsPanel* bubble = RaceUI<UITouchTipsPanel>();
    return bubble && bubble->IsVisible() ? bubble : nullptr;
}

const SkillTable* SkillNamed(std::string_view id)
{
    return id.size() >= kIdLength ? GetSkillTable(String2ID(id)) : nullptr;
}

/// A line for each number that the skill has, with placeholders for the values.
std::string LevelData(const SkillTable& skill, std::string_view id)
{
    constexpr int kLevel = UIItemButton::DefaultLevel;
    const std::pair<bool, const char*> lines[] = {{skill.iCoolDown.At(kLevel) > 0, "SY022"},
                                                  {skill.fManaSpend.At(kLevel) > 0, "SY023"},
                                                  {skill.iSkillDistance.At(kLevel) > 0, "SY024"},
                                                  {skill.iEffectScope.At(kLevel) > 0, "SY025"},
                                                  {skill.iCastTime.At(kLevel) > 0, "SY026"}};
    std::string text;
    for (const auto& [isThere, key] : lines)
        if (isThere) text += Format(GetText(key), id) + "\n";
    return text;
}

/// The description, with "{K501,LevelData}" replaced by the lines of that skill. Nothing if the skill is
/// unknown.
std::optional<std::string> DescriptionTemplate(const ItemTable& item)
{
    constexpr std::string_view kEnd = "LevelData}";
    std::string text = GetText(item.iItemDescKey);
    const size_t end = text.rfind(kEnd);
    if (end == text.npos) return text;
    const size_t begin = text.find('{', text.rfind('\n', end) + 1);
    if (begin == text.npos || begin + 1 >= end) return text;

    const std::string id = text.substr(begin + 1, std::min(kIdLength, text.find(',', begin) - begin - 1));
    const SkillTable* skill = SkillNamed(id);
    if (skill) return text.replace(begin, end + kEnd.size() - begin, LevelData(*skill, id));
    Q7Debug::LogError("skillTableTypeId : " + id + " 技能表中没有找到");
    return std::nullopt;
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
    const std::optional<std::string> description = DescriptionTemplate(item);
    if (!description) return {};
    std::string tip = Format(GetText("T0069"), GetText(item.iNameKey));
    tip += Format("\n[GOLD] <color=#ffcc00>{0}</color>", item.iBuyGold);
    if (item.iSoldiers > 0) tip += Format("    [Food] <color=#ffcc00>{0}</color>", item.iSoldiers);
    return tip + "\n\n" + LanguageString::GetStringFromLanguageTableString(*description, GetValue);
}

std::string UIItemButton::GetValue(const std::string& token)
{
    if (token.find(',') == token.npos)
        return token.find(':') == token.npos ? "" : LanguageString::GetValue(token);
    const std::vector<std::string_view> fields = Split(token, ',');
    if (fields.size() < 2 || fields[0].size() < kIdLength) {
        Q7Debug::LogError("道具描述配置错误：" + token);
        return {};
    }
    const SkillTable* skill = SkillNamed(fields[0]);
    if (!skill) return {};
    return LanguageString::GetSkillTableValueString(
        fields[1], DefaultLevel, *skill, RaceData().GetPlayerMagicNum(-1), RaceData().GetMapType());
}

} // namespace zolt
