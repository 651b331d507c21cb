#include "panels/cards/TableButtons.h"

#include "core/log/Q7Debug.h"
#include "hud/buttons/UIItemButton.h"
#include "panels/kit/Items.h"
#include "panels/kit/TouchTips.h"
#include "ui/helpers/AtlasSprites.h"
#include "ui/helpers/UITween.h"
#include "ui/touch/UITouchTipsPanel.h"
#include "ui/touch/UITouchTrigger.h"
#include "ui/windows/UIManager.h"

namespace zolt {

namespace {

constexpr float kTurnSeconds = 0.2f, kIconOnScroll = 0.8f;

auto IconOf(const ItemTable& item) { return ShopIconSprite(item.kIcon); }

} // namespace

void UIDrawCardSub2Btn::InitState()
{
    UIButtonBase::InitState();
    m_parts = BindView<Parts>(Owner());
    auto& trigger = UITouchTrigger::AttachTo<UITouchTrigger>(BtnImage->GetRect());
    trigger.OnDownAction = {this, [this](host::PointerEvent& event) { OnDown(event); }};
    trigger.OnUpAction = {this, [this](host::PointerEvent& event) { OnUp(event); }};
    trigger.OnEnterAction = {this, [this](host::Node& node) { OnEnter(node); }};
    trigger.OnExitAction = {this, [this](host::Node& node) { OnExit(node); }};
    trigger.OnTrigger = bind<&UIDrawCardSub2Btn::OnTrigger>(this);
    trigger.OnCancelTrigger = HideTouchTip;
    trigger.SetWaitSeconds(kDrawCardBtnPressTriggerTipTime);
    m_touchTrigger = &trigger;
}

void UIDrawCardSub2Btn::SetMaskActive(bool isActive)
{
    m_parts.mask->SetActive(isActive);
    BtnImage->touchable = !isActive;
    m_touchTrigger->SetActive(!isActive);
}

void UIDrawCardSub2Btn::OnTrigger() const
{
    const ItemTable* item = ItemId != 0 ? FindItem(ItemId) : nullptr;
    if (UITouchTipsPanel* tip = item ? FreeTouchTip() : nullptr)
        tip->Show(UIItemButton::GenerateTouchTipData(*item), m_touchTrigger->Position(), Owner().Id());
}

void UIDrawCardSub2BtnJiPin::InitState()
{
    UIDrawCardSub2Btn::InitState();
    m_view = BindView<View>(Owner());
    Reset();
}

void UIDrawCardSub2BtnJiPin::SetItem(int itemId)
{
    const ItemTable* item = FindItem(itemId);
    if (!item)
        return Q7Debug::LogErrorFormat("SetJiPing itemTable is null  | itemTable: {0}", IdText(itemId));
    ItemId = itemId;
    m_view.itemImage->SetSprite(IconOf(*item));
    ShowAsScroll(IsScroll(*item));
}

void UIDrawCardSub2BtnJiPin::ShowAsScroll(bool isScroll) const
{
    const float scale = isScroll ? kIconOnScroll : 1;
    m_view.scrollGround->SetActive(isScroll);
    m_view.itemImage->Owner().SetLocalScale({scale, scale, scale});
}

void UIDrawCardPanel_Sub2_Card::Init(int index, Handler<int> clickAction)
{
    InitState();
    m_view = BindView<View>(Owner());
    m_index = index;
    m_clickAction = std::move(clickAction);
    OnUpAction = bind<&UIDrawCardPanel_Sub2_Card::OnUpActionCallback>(this);
    Reset();
}

void UIDrawCardPanel_Sub2_Card::Reset()
{
    m_turn.Kill();
    m_cardType = CardType::None;
    m_isOpened = false;
    ItemId = 0;
    Owner().SetLocalDegrees({});
    BtnImage->SetSprite(RaceSprite("kabeimian"));
    m_view.card->Owner().SetActive(false);
    m_view.scrollGround->SetActive(false);
    m_view.mask->SetActive(false);
    HideTouchTip();
}

void UIDrawCardPanel_Sub2_Card::Open(int itemId, CardType type, Handler<int> openOverAction)
{
    if (m_isOpened) return;
    m_cardType = type;
    m_openOverAction = std::move(openOverAction);
    m_turn = UITween::Play(host::RotateTo(Owner(), {0, 180, 0}, kTurnSeconds),
                           {.onComplete = {this, [this, itemId] { SetCardData(itemId); }}});
}

void UIDrawCardPanel_Sub2_Card::SetCardData(int itemId)
{
    ItemId = itemId;
    m_isOpened = true;
    Owner().SetLocalDegrees({});
    BtnImage->SetSprite(RaceSprite(m_cardType == CardType::JiPin ? "jipinka" : "putongka"));
    m_view.mask->SetActive(!m_openOverAction);

    const ItemTable* item = FindItem(itemId);
    if (!item)
        return Q7Debug::LogErrorFormat("OpenCard itemTable is null >>>  | itemId: {0} | itemTable: {1}",
                                       itemId, IdText(itemId));
    m_view.scrollGround->SetActive(IsScroll(*item));
    m_view.card->SetSprite(IconOf(*item));
    m_view.card->Owner().SetActive(true);
}

void UIDrawCardPanel_Sub2_Card::OnUpActionCallback() const
{
    if (m_isOpened) return m_openOverAction(ItemId);
    if (m_cardType == CardType::None) m_clickAction(m_index);
}

} // namespace zolt
