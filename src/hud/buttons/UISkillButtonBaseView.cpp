#include "hud/buttons/UISkillButtonBaseView.h"

#include "base/math/Numbers.h"
#include "hud/buttons/ButtonEffects.h"
#include "tables/texts/TableTexts.h"
#include "ui/windows/UIManager.h"

namespace zolt {

namespace {

constexpr int kMostKills = 999;

template<size_t Levels>
void ShowGrades(const UISkillButtonBaseView::Grades<Levels>& grades, bool isShown, int level)
{
    grades.root->SetActive(isShown);
    if (!isShown) return;
    for (size_t i = 0; i < Levels; ++i)
        grades.marks[i]->SetActive(static_cast<int>(i) < level);
}

} // namespace

void UIIitem_GrowthWeaponKillProgressBar::UpdateProgressBar(int cur, int max) const
{
    const bool isGrown = cur >= kMostKills;
    bar->SetFillAmount(isGrown ? 1 : ratio(static_cast<float>(cur), static_cast<float>(max)));
    count->SetText(isGrown ? GetText("LCI97") : std::to_string(cur));
}

void UISkillButtonBaseView::Init() const
{
    OperateButton().touchable = true;
    for (UICDMask* mask :
         std::initializer_list<UICDMask*>{&*CdMaskPile, &*CdMask, &*CdMaskMultiStep, &*CdMaskRecycle}) {
        mask->InitUI();
        mask->InitState();
    }
    AddButton->SetActive(false);
}

void UISkillButtonBaseView::HideOverlays() const
{
    AddButton->SetActive(false);
    SetSwitchEffectObjActive(false);
    CdMask->SetActive(false);
    CdMaskPile->SetActive(false);
    CdMaskRecycle->SetActive(false);
    SetOverlay(*forbid, false);
    SetOverlay(*manaMask, false);
    SetOverlay(*addPointMask, false);
    count->SetActive(false);
    SetGrowthWeaponKillProgressBarActive(false);
}

void UISkillButtonBaseView::UpdateSort(int sort)
{
    effectOrder = sort;
    if (cdOverEffect) SortEffect(&cdOverEffect->Owner(), sort);
    SortEffect(switchEffect.Get(), sort);
}

void UISkillButtonBaseView::SetButtonIconColor(bool isEnabled) const
{
    UIManager& ui = UIManager::Instance();
    if (!ui.UIDefaultMaterial() || !ui.UISpriteGrayMaterial()) return;
    icon->SetMaterial(isEnabled ? ui.UIDefaultMaterial() : ui.UISpriteGrayMaterial());
}

void UISkillButtonBaseView::SetOverlay(host::Image& overlay, bool isOn)
{
    overlay.Owner().SetActive(isOn);
    overlay.touchable = isOn;
}

void UISkillButtonBaseView::StartPileCD(int cdTime) const
{
    CdMaskPile->StartCD(cdTime);
    CdMaskPile->SetActive(!CdMask->IsActive());
}

void UISkillButtonBaseView::StartMultiStepCD(int cdTime) const
{
    CdMaskMultiStep->StartCD(cdTime);
    CdMaskMultiStep->SetMaskActive(false);
    OperateButton().touchable = true;
}

void UISkillButtonBaseView::SetSkillButtonBg(SkillButtonBgType levelType, int level, bool isSkillBg) const
{
    using enum SkillButtonBgType;
    if (levelType < Bg0 || levelType > Bg4) throw OutOfRange("gradeType");
    oneGrade->SetActive(levelType == Bg1 && isSkillBg);
    BG->SetActive(levelType == Bg1 && !isSkillBg);
    ShowGrades(threeGrades, levelType == Bg3, level);
    ShowGrades(fourGrades, levelType != Bg1 && levelType != Bg3, level);
}

void UISkillButtonBaseView::PlayCDOverEffect(std::string_view effectName, float scale)
{
    host::Node* effect = FindOrAddEffect(*root, effectName, false);
    if (!effect) return;
    cdOverEffect = &effect->GetOrAdd<host::ParticleSystem>();
    cdOverEffect->playsWhenEnabled = false;
    effect->SetLocalScale({scale, scale, scale});
    effect->SetActive(true);
    effect->SetAsLastSibling();
    SortEffect(effect, effectOrder);
    cdOverEffect->Play();
}

void UISkillButtonBaseView::AddTPLisenter()
{
    host::Node* label = Common::FindChild(root.Get(), "TPText");
    if (!label) label = Common::CloneTemplate("UI/UIRace/TPText", root.Get());
    if (!label) return;
    label->SetName("TPText");
    tpLabel = BindView<TPLabel>(*label);
    ChangeTPText(false);
}

void UISkillButtonBaseView::ChangeTPText(bool isBack) const
{
    if (!tpLabel.root) return;
    tpLabel.root->SetActive(true);
    tpLabel.teleport->SetActive(!isBack);
    tpLabel.back->SetActive(isBack);
}

} // namespace zolt
