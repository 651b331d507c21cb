#include "hud/buttons/UISkillButton.h"

#include "controls/operates/GeUtility.h"
#include "controls/operates/OperateTipConditionType.h"
#include "core/log/Q7Debug.h"
#include "core/nodes/Common.h"
#include "core/nodes/GameObjectEx.h"
#include "core/resources/GameResource.h"
#include "feed/model/MatchFacts.h"
#include "hud/buttons/ButtonEffects.h"
#include "hud/buttons/UIConstID.h"
#include "match/units/GeUnit.h"
#include "platform/audio/GeFModAudioManager.h"
#include "platform/audio/GeSoundID.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/SkillTable.h"
#include "ui/helpers/RTAtlas.h"
#include "ui/windows/UIConfig.h"

namespace zolt {

namespace {

constexpr float kDefaultGoldCost = 135;

std::shared_ptr<host::Sprite> LoadIcon(const SkillTable& row)
{
    const std::string_view atlas = row.kAtlas;
    if (atlas == "ShopIcon" || atlas == "Common" || atlas == "Buff")
        return GameResource::LoadSprite(atlas, row.kManualIcon);
    auto sprite = GameResource::Load<host::Sprite>(Format("UITex/SkillIcon/{0}", atlas), row.kManualIcon);
    constexpr float kCell = RTAtlasManger::kSkillCellSize;
    if (!sprite || sprite->rect.width != kCell || sprite->rect.height != kCell)
        return sprite; // a cell of the atlas would cut the sprite, or show it small in a corner
    return RTAtlasManger::Instance().GetSprite(RTAtlasManger::kSkillAtlas, sprite, row.iUIShowPos);
}

} // namespace

void UISkillBtnContainer::Init(int index)
{
    Index = index;
    m_buttons.clear();
}

bool UISkillBtnContainer::IsContainIndex(UiPosition position) const
{
    return Common::FindChild(&Owner(), Format("Index_{0}", position)) != nullptr;
}

void UISkillBtnContainer::AddContainer(host::Node& button, UiPosition position)
{
    button.SetName(Format("skillButton_{0}", position));
    button.SetParent(&Owner(), false);
    button.SetLocalPosition({});
    m_buttons.emplace_back(position, &button);
}

void UISkillBtnContainer::ShowSkillBtn(LogicSlot logicIndex)
{
    for (const auto& [position, button] : m_buttons)
        button->SetActive(position == logicIndex);
}

void UISkillButtonView::Init(host::Node& button)
{
    const host::Node* success = FindOrAddEffect(button, "UI_shengjijineng", true);
    addPointSuccessEffect =
        Common::FindChildGetComponentAnyway<host::ParticleSystem>(success, "mod/liziguang");
    if (addPointSuccessEffect) {
        addPointSuccessEffect->playsWhenEnabled = false; // or each return of a hidden panel would play it
        addPointSuccessEffect->Owner().SetActive(false);
    }
    addPointBtnEffect = FindOrAddEffect(button, "UI_jiadianliuguang", false);
}

void UISkillButtonView::PlayAddPointSuccessEffect() const
{
    if (!addPointSuccessEffect) return;
    addPointSuccessEffect->Owner().SetActive(true);
    addPointSuccessEffect->Play();
}

void UISkillButtonView::PlayAddPointEffect(bool isActive) const
{
    GameObjectEx::ExSetActive(addPointBtnEffect.Get(), isActive);
}

void UISkillButtonView::UpdateSort(int sort) const
{
    if (addPointSuccessEffect) SortEffect(&addPointSuccessEffect->Owner(), sort);
    SortEffect(addPointBtnEffect.Get(), sort);
}

// Setup and end

void UISkillButton::Init()
{
    UISkillButtonBase::Init();
    Tip.SkillTableTempLevel = 0;
    UiSkillButtonView.Init(Owner());
}

void UISkillButton::SetButtonData(LogicSlot logicIndex, uint32_t skillId, host::Node* parent)
{
    UISkillButtonBase::SetButtonData(logicIndex, skillId, parent);
    const SkillTable* row = GetSkillTable(skillId);
    if (!row) return;
    Id.LogicIndex = logicIndex;
    SetSkillBtnToContainer(logicIndex);
    HideJoyStick();
    CancelCurrentOperate();

    InitSkillID = skillId;
    Row = row;
    Tip.SetSkillTableTipUse(row);
    Tip.UpdateSkillSkin();
    UpdateOperateType(*row);
    SetIconSprite(*row);
    UpdateSkillLevel(RaceData().GetSkillLevelAt(Id.DataArrayIndex(), -1), true);
    UpdateTouchTrigger();
    SetButtonScaleDefault();
}

void UISkillButton::UpdateSort(int sort)
{
    UISkillButtonBase::UpdateSort(sort);
    UiSkillButtonView.UpdateSort(sort);
}

void UISkillButton::DeInit()
{
    Tip.SkillTableTempLevel = 0;
    UiSkillButtonView.PlayAddPointEffect(false);
    UiSkillButtonView = {};
    UISkillButtonBase::DeInit();
}

const SkillTable* UISkillButton::OriginRow() const
{
    return RaceData().GetOrgSkillTableCheckIsYanShenSkill(Id.DataArrayIndex());
}

// Display

void UISkillButton::SetIconSprite(const SkillTable& row)
{
    auto sprite = LoadIcon(row);
    if (!sprite)
        Q7Debug::LogError(Format("找不到图片  | SkillId : {0} | atlas : {1} | kManualIcon: {2}",
                                 ID2String(row.uiTypeID), std::string_view(row.kAtlas),
                                 std::string_view(row.kManualIcon)));
    View.icon->SetSprite(std::move(sprite));
}

/// The marks for the skill's levels. The ultimate's last level, which only an item opens, has no mark until
/// it is reached.
SkillButtonBgType UISkillButton::GetSkillButtonBgType() const
{
    const SkillTable* origin = OriginRow();
    if (!origin) return SkillButtonBgType::Bg4;
    if (!IsULTimateSkill()) return SkillButtonBgType{origin->iSkillMaxLevel};
    const bool isOpened =
        RaceData().GetSkillLevelAt(Id.DataArrayIndex(), -1) == 4 && RaceData().HasExclusiveItem(-1);
    return isOpened ? SkillButtonBgType::Bg4 : SkillButtonBgType{origin->iSkillMaxLevel - 1};
}

void UISkillButton::UpdateSkillLevel(int skillLevel, bool isSkillBg)
{
    guarded("level marks", [&] { View.SetSkillButtonBg(GetSkillButtonBgType(), skillLevel, isSkillBg); });
    UpdateButtonInteracdtable();
}

void UISkillButton::UpdateButtonInteracdtable()
{
    if (IsLevelEnough() && IsSkillCountEnough()) return UISkillButtonBase::UpdateButtonInteracdtable();
    Disable();
    CancelOperating();
}

void UISkillButton::UpdateCdTime()
{
    const SePureUnitSkillInfo& skill = RaceData().GetSkillInfo(Id.DataArrayIndex(), -1);
    const int total = skill.m_iSkillAllCdTime;
    const int left = skill.m_iSkillEnterCdTime != 0 ? total + skill.m_iSkillEnterCdTime - MatchTime() : 0;
    const int mostCharges = skill.m_iSkillMaxPileNum > 0 ? skill.m_iSkillMaxPileNum
                            : Row                        ? Row->iNums.At(0, -1)
                                                         : -1;
    const bool hasCharges = mostCharges > 0 && skill.m_iSkillCount > 0;
    if (hasCharges && skill.m_iSkillCount >= mostCharges) return;

    if (IsCDMaskRun()) View.CdMask->Reset();
    if (hasCharges)
        left >= 1 ? View.StartPileCD(left) : View.CdMaskPile->StopCD();
    else if (left >= 1)
        View.CdMask->StartCD(total - left, total);
}

void UISkillButton::UpdateSkillCount()
{
    const int charges = RaceData().GetSkillCountAt(Id.DataArrayIndex(), -1);
    View.count->SetActive(charges > GetUIShowSkillCount());
    View.countText->SetText(std::to_string(charges));
    UpdateCdTime();
    UpdateButtonInteracdtable();
}

// Casting

TouchHooks UISkillButton::OperateHooks()
{
    TouchHooks hooks = UISkillButtonBase::OperateHooks();
    hooks.tip.show = bind<&UISkillButton::OnTrigger>(this);
    hooks.tip.hide = bind<&UISkillButton::OnCancelTrigger>(this);
    return hooks;
}

void UISkillButton::OnDown(Event& event)
{
    UISkillButtonBase::OnDown(event);
    if (GetDataArrayIndex() == BHSP_SKILL_TP) OfferTowerDefense();
}

bool UISkillButton::OnCheckCanDoubleClick()
{
    const int level = std::max(RaceData().GetSkillLevelAt(Id.DataArrayIndex(), -1), 1);
    return IsCDMaskRun() &&
           Tip.GetSkillCD(level) > UIConfig::Instance().SkillButtonBaseDoubleClickMinCoolDown;
}

void UISkillButton::OnDoubleClickAction(host::Node&)
{
    if (GetCurrentCdTime() > 0) AnnounceCooldown();
}

void UISkillButton::ShowTip(bool isAdd)
{
    OpenTip([&] { return Tip.GenerateTouchTipData(isAdd); });
}

bool UISkillButton::CanOperator(bool isShowTip)
{
    const bool canOperate = UISkillButtonBase::CanOperator(isShowTip);
    if (!IsSkillUsable() && !IsBeiDong())
        ShowOperateTip(OperateTipConditionType::Skill_Btn_Can_Usabele, isShowTip);
    return canOperate && IsSkillUsable() && IsSkillCountEnough();
}

bool UISkillButton::IsSkillUsable() const
{
    return IsTpButton() || IsLightButton() || RaceData().IsSkillUsable(Id.DataArrayIndex());
}

bool UISkillButton::IsSkillCountEnough() const
{
    const int charges = RaceData().GetSkillCountAt(Id.DataArrayIndex(), -1);
    const bool needsCharges = Row && Row->iNums.At(0) > 0;
    return charges > 0 || (charges == 0 && !needsCharges);
}

bool UISkillButton::IsManaEnough() const
{
    return RaceData().GetSelfMP() >= RaceData().GetSkillManaSpend(Id.DataArrayIndex(), -1);
}

bool UISkillButton::IsMoneyEnough() const
{
    return InitSkillID != UIConstID::Skill_TA06 ||
           static_cast<float>(RaceData().GetPlayerMoney(-1)) >= Row->fValueE.At(0, kDefaultGoldCost);
}

bool UISkillButton::IsDeath() const
{
    return GetDataArrayIndex() != BHSP_TowerDefense && UISkillButtonBase::IsDeath();
}

// Learning

bool UISkillButton::CanLevelUp() const
{
    const GeRaceData& race = RaceData();
    const SkillTable* origin = OriginRow();
    const int heroLevel = race.GetControlHeroLevel(-1), level = race.GetSkillLevelAt(Id.DataArrayIndex(), -1);
    if (!origin || heroLevel < 1 || race.GetSkillPoint(-1) < 1) return false;

    // The exclusive item adds a level to the ultimate, and opens its last one.
    const bool hasItem = race.HasExclusiveItem(-1);
    const int highest = origin->iSkillMaxLevel - (IsULTimateSkill() && !hasItem);
    const int bought = level - (IsULTimateSkill() && hasItem && level > 1);
    return level < highest && origin->iLearnLevel.At(bought, std::numeric_limits<int>::max()) <= heroLevel;
}

void UISkillButton::UpdateSkillPoint(bool isShow)
{
    const SkillTable* origin = OriginRow();
    if (origin && origin->iSkillMaxLevel > 1) View.addPointMask->Owner().SetActive(isShow);
    const bool learns = isShow && CanLevelUp();
    if (isShow) {
        CancelOperating();
        SetButtonScaleDefault(); // the hooks of the other mode don't do it when the finger lifts
    }

    if (learns)
        RegisterAddSkillPointTouchTriggerAction();
    else if (isShow)
        RegisterAddSkillPointCantLevelUpAction();
    else
        RegisterOpertateTouchTriggerAction();
    ShowAddButton(learns);
}

void UISkillButton::ShowAddButton(bool isShown)
{
    View.AddButton->SetActive(isShown);
    if (isShown) ResetAddSkillBtnScale();
    UiSkillButtonView.PlayAddPointEffect(isShown);
}

void UISkillButton::RegisterAddSkillPointTouchTriggerAction()
{
    using B = UISkillButton;
    SetHooks({.press = {.down = bind<&B::OnDown_AddSkillPointBtn>(this),
                        .up = bind<&B::OnUp_AddSkillPointBtn>(this),
                        .enter = bind<&B::OnEnter_AddSkillPointBtn>(this),
                        .exit = bind<&B::OnExit_AddSkillPointBtn>(this)},
              .tip = {ask<&B::OnCheckWaitTime_AddSkillPointBtn>(this),
                      bind<&B::OnTrigger_AddSkillPointBtn>(this), bind<&B::OnCancelTrigger>(this)}});
}

void UISkillButton::RegisterAddSkillPointCantLevelUpAction()
{
    using B = UISkillButton;
    SetHooks({.tip = {ask<&B::OnCheckWaitTime_AddSkillPointBtn>(this), bind<&B::OnTrigger>(this),
                      bind<&B::OnCancelTrigger>(this)}});
}

float UISkillButton::OnCheckWaitTime_AddSkillPointBtn() const
{
    return UIConfig::Instance().SkillButtonAddPointPressShowTipTime;
}

void UISkillButton::OnDown_AddSkillPointBtn(Event&)
{
    m_isInArea = true;
    TweenScale(*View.AddButton, PressScale(true));
    GeFModAudioManager::Instance().PlaySound(GeSoundID::ESI_SKILL_LEVEL_UP);
}

void UISkillButton::OnUp_AddSkillPointBtn(Event&)
{
    if (m_isInArea) Learn();
    ResetAddSkillBtnScale();
}

void UISkillButton::ResetAddSkillBtnScale() { TweenScale(*View.AddButton, 1); }

void UISkillButton::Learn()
{
    const GeUnit* hero = ControlledUnit();
    if (RaceData().IsSkillForbid(Id.DataArrayIndex(), -1) && hero && hero->IsInMorphState())
        return ShowOperateTip(OperateTipConditionType::SelfUnitIsInMorphStateCantLearnSkill, true);
    AddSkillPointBtn_Auto();
}

void UISkillButton::AddSkillPointBtn_Auto()
{
    GeUtility::UISkillButton_OnClick_AddBtn(Id.LogicIndex);
    UiSkillButtonView.PlayAddPointSuccessEffect();
}

// Special skills

void UISkillButtonSwitch::UpdateCdTime()
{
    UISkillButton::UpdateCdTime();
    View.CdMask->SetRaycast(false);
}

void UISkillButtonSwitch::UpdateButtonInteracdtable()
{
    UISkillButton::UpdateButtonInteracdtable();
    View.OperateButton().touchable = View.manaMask->touchable = true;
}

bool UISkillButtonSwitch::CanOperator(bool isShowTip)
{
    if (IsDeath() && !IsBeiDong()) ShowOperateTip(OperateTipConditionType::Skill_Btn_Can_Usabele, isShowTip);
    return View.IsButtonEnable() && IsLevelEnough() && !IsDeath() && !IsBeiDong();
}

void UISkillButtonSwitch::UpdateSkillActive(bool isActive)
{
    UISkillButton::UpdateSkillActive(isActive);
    UpdateButtonInteracdtable();
}

/// Switching off is free.
bool UISkillButtonSwitch::IsManaEnough() const
{
    return RaceData().IsSkillActive(Id.DataArrayIndex(), -1) || UISkillButton::IsManaEnough();
}

void UISkillButton_ItemSwap::InitOver()
{
    View.SetSkillButtonBg(SkillButtonBgType::Bg1, 1, false);
    SetActive(true);
    SetButtonScaleDefault();
}

void UISkillButton_ItemSwap::UpdateSkillPoint(bool)
{
    RegisterOpertateTouchTriggerAction();
    ShowAddButton(false);
}

TouchHooks UISkillButton_ItemSwap::OperateHooks()
{
    TouchHooks hooks = Swappable::OperateHooks();
    hooks.doubleClick = {};
    return hooks;
}

} // namespace zolt
