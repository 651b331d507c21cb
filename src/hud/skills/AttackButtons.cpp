#include "hud/skills/AttackButtons.h"

#include "controls/operates/RaceOperateMgr.h"
#include "core/nodes/Common.h"
#include "feed/model/MatchFacts.h"
#include "hud/buttons/ButtonEffects.h"
#include "match/dispatch/GeMain.h"
#include "tables/texts/TableTexts.h"
#include "ui/windows/UIView.h"

#include <algorithm>

namespace zolt {

namespace {

using Touch = host::PointerEvent;

constexpr float kEmphasisTime = 1000; // milliseconds
constexpr float kEmphasis = 1.35f;
constexpr float kSmallEffect = 0.6f;

template<class Button>
Button* SetUp(host::Node& panel, const char* name, std::string_view label)
{
    Button& button = ChildOf<Button>(panel, Format("attackButtonList/{0}", name));
    button.InitUI();
    button.SetText(label.empty() ? "" : GetText(label));
    return &button;
}

} // namespace

void AttackButtons::Init(host::Node& panel, UIJoyStick& stick)
{
    Main = SetUp<UIAttackButton>(panel, "attackButton", "");
    BuBing = SetUp<UIAttackBaseButton>(panel, "attackBuBingButton", "LR786");
    FanBu = SetUp<UIAttackBaseButton>(panel, "attackFanBuButton", "LR787");
    AutoSwitch = SetUp<UIAttackBaseButton>(panel, "autoAttackSwitchButton", "LR788");
    AttackButtonList = {Main, BuBing, FanBu, AutoSwitch};
    for (const Ref<UIAttackBaseButton>& button : AttackButtonList)
        button->OnClickAttackBtn = bind<&AttackButtons::OnClickAttackBtn>(this);

    Connect(
        *Main,
        [] { return GlobalData().GetAttackOperateType() != 0 ? E_AT_ADVANCED_ATTACK : E_AT_DEFAULT_ATTACK; },
        1);
    Connect(*BuBing, [] { return E_AT_ADVANCED_BUBING; }, kSmallEffect);
    Connect(*FanBu, [] { return E_AT_ADVANCED_FANBU; }, kSmallEffect);
    ConnectSwitch();
    Main->OnDrag = {this, [](Touch&) {
                        if (RaceOperate* operate = AttackOfButton()) operate->OnTouchMove();
                    }};
    Main->SetJoyStick(&stick);
    FillEffectPool(panel);
}

void AttackButtons::Connect(UIAttackBaseButton& button, std::function<AttackOperateType()> type,
                            float effectScale)
{
    button.OnDown = {this, [this, &button, type, effectScale](Touch&) {
                         button.SetScale(PressScale(true));
                         PlayAttackEffect(&button.Owner(), effectScale);
                         RaceOperate* operate = AttackOfButton();
                         if (!operate) return;
                         GeMain::Instance().SetAttackOperateType(type());
                         operate->OnTouchBegin(kAttackOperateType, AttackFromType::Attack);
                     }};
    button.OnUp = {this, [&button](Touch&) {
                       button.SetScale(PressScale(false));
                       if (RaceOperate* operate = AttackOfButton()) operate->OnTouchEnd();
                   }};
    button.OnClick = {this, [](host::Node& node) {
                          if (RaceOperate* operate = AttackOfButton()) operate->OnTouchPressed(&node);
                      }};
}

void AttackButtons::ConnectSwitch()
{
    AutoSwitch->OnDown = {this, [this](Touch&) { AutoSwitch->SetScale(PressScale(true)); }};
    AutoSwitch->OnUp = {this, [this](Touch&) { AutoSwitch->SetScale(PressScale(false)); }};
    AutoSwitch->OnClick = {this, [this](host::Node& node) {
                               PlayAttackEffect(&node, kSmallEffect);
                               GlobalData().SetStopAttack(!GlobalData().GetStopAttack(), false);
                               ShowAutoAttack();
                           }};
}

void AttackButtons::ShowAutoAttack()
{
    AutoSwitch->SetIcon(GlobalData().GetStopAttack() ? "attack_jingjie" : "attack_jingjie_liang");
}

void AttackButtons::InitUiStyle()
{
    const GeRaceData& race = RaceData();
    const bool isFirstMatch = race.IsNewPlayerMap();
    const bool isSimple =
        GlobalData().GetAttackOperateType() == 0 && !isFirstMatch && !race.IsNewRaceGuide5v5Map();
    const bool isForest = race.IsPeachForrestMap();
    const bool hasLanes = !isForest && (race.IsRaceMap() || isFirstMatch || race.IsGuanDuCorpsMap());

    BuBing->Owner().SetActive(!isSimple && !(hasLanes && isFirstMatch));
    FanBu->Owner().SetActive(!isSimple && hasLanes && !isFirstMatch);
    AutoSwitch->Owner().SetActive(!isSimple && !isForest && !hasLanes);
    Main->SetExtendFanbuActive(isSimple || isForest);
    ShowAutoAttack();
}

void AttackButtons::OnClickAttackBtn(UIAttackBaseButton& pressed)
{
    IsActive = true;
    m_elapsed = 0;
    for (const Ref<UIAttackBaseButton>& button : AttackButtonList) {
        const bool isMain = button == Main.Get();
        if (button == &pressed)
            button->SetBaseScale(isMain ? 1 : kEmphasis);
        else
            button->SetBaseScale(isMain ? PressScale(true) : 1);
        button->SetScale(1);
    }
    pressed.Owner().SetAsLastSibling();
}

void AttackButtons::OnUpdate(float deltaTime)
{
    if (!IsActive || (m_elapsed += deltaTime) < kEmphasisTime) return;
    IsActive = false;
    for (const Ref<UIAttackBaseButton>& button : AttackButtonList) {
        button->SetBaseScale(1);
        button->SetScale(1);
    }
}

void AttackButtons::FillEffectPool(host::Node& panel)
{
    for (int i = 0; i < kAttackBtnEffectPoolCount; ++i) {
        const std::string name = Format("UI_pugonganniu{0}", i);
        host::Node* effect =
            Common::FindChild(&panel, name) ? nullptr : AddEffect(panel, "UI_pugonganniu", false);
        if (!effect) continue;
        effect->SetName(name);
        AttackBtnEffectPool.push_back(&effect->GetOrAdd<host::ParticleSystem>());
    }
}

void AttackButtons::PlayAttackEffect(host::Node* parent, float scale)
{
    if (AttackBtnEffectPool.empty()) return;
    const auto idle = std::find_if(AttackBtnEffectPool.rbegin(), AttackBtnEffectPool.rend(),
                                   [](const auto& effect) { return effect->HasStopped(); });
    host::ParticleSystem& effect = idle != AttackBtnEffectPool.rend() ? **idle : *AttackBtnEffectPool.front();
    host::Node& node = effect.Owner();
    node.SetActive(true);
    if (parent) {
        node.SetParent(parent, false);
        node.SetLocalPosition({});
        node.SetLocalScale({scale, scale, scale});
    }
    effect.Play();
}

void AttackButtons::UpdateSort(int sort)
{
    for (const Ref<host::ParticleSystem>& effect : AttackBtnEffectPool)
        SortEffect(&effect->Owner(), sort);
}

} // namespace zolt
