#include "panels/cards/TableButtons.h"

#include "core/log/Q7Debug.h"
#include "hud/buttons/UIItemButton.h"
#include "panels/kit/Items.h"
#include "ui/helpers/AtlasSprites.h"
#include "ui/helpers/UITween.h"
#include "ui/touch/UITouchTipsPanel.h"
#include "ui/touch/UITouchTrigger.h"
#include "ui/windows/UIManager.h"

namespace zolt {

namespace {

constexpr float kTurnSeconds = 0.2f, kIconOnScroll = 0.8f;

auto IconOf(const ItemTable& item) { return ShopIconSprite(item.kIcon); }
bool IsScroll(const ItemTable& item) { return item.uiClassType == ITEM_CLASSTYPE_ROULEAU; }

} // namespace

void UIDrawCardSub2Btn::InitState()
{
    UIButtonBase::InitState();
    auto& trigger = UITouchTrigger::AttachTo<UITouchTrigger>(BtnImage->GetRect());
    trigger.OnDownAction = {this, [this](host::PointerEvent& event) { OnDown(event); }};
    trigger.OnUpAction = {this, [this](host::PointerEvent& event) { OnUp(event); }};
    trigger.OnEnterAction = {this, [this](host::Node& node) { OnEnter(node); }};
    trigger.OnExitAction = {this, [this](host::Node& node) { OnExit(node); }};
    trigger.OnTrigger = bind<&UIDrawCardSub2Btn::OnTrigger>(this);
    trigger.OnCancelTrigger = &OnCancelTrigger;
    trigger.SetWaitSeconds(DrawCardBtnPressTriggerTipTime);
    _touchTrigger = &trigger;
}

void UIDrawCardSub2Btn::SetText(std::string_view text)
{
    need(Owner().GetInChildren<host::Text>(true), "label of a button").SetText(text);
}

void UIDrawCardSub2Btn::SetMaskActive(bool isActive)
{
    need(Owner().Find("Mask"), "mask of a button").SetActive(isActive);
    BtnImage->touchable = !isActive;
    _touchTrigger->SetActive(!isActive);
}

void UIDrawCardSub2Btn::OnTrigger() const
{
    auto* tips = RaceUI<UITouchTipsPanel>();
    const ItemTable* item = ItemId != 0 ? FindItem(ItemId) : nullptr;
    if (item && tips && !tips->IsVisible())
        tips->Show(UIItemButton::GenerateTouchTipData(*item), _touchTrigger->Position(), Owner().Id());
}

void UIDrawCardSub2Btn::OnCancelTrigger()
{
    if (auto* tips = RaceUI<UITouchTipsPanel>()) tips->Hide();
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
    m_view.ItemImage->SetSprite(IconOf(*item));
    ShowAsScroll(IsScroll(*item));
}

void UIDrawCardSub2BtnJiPin::ShowAsScroll(bool isScroll) const
{
    const float scale = isScroll ? kIconOnScroll : 1;
    m_view._juanZhouBg->SetActive(isScroll);
    m_view.ItemImage->Owner().SetLocalScale({scale, scale, scale});
}

void UIDrawCardPanel_Sub2_Card::Init(int index, Handler<int> clickAction)
{
    InitState();
    m_view = BindView<View>(Owner());
    Index = index;
    ClickAction = std::move(clickAction);
    OnUpAction = bind<&UIDrawCardPanel_Sub2_Card::OnUpActionCallback>(this);
    Reset();
}

void UIDrawCardPanel_Sub2_Card::Reset()
{
    m_turn.Kill();
    CardTyp = CardType::None;
    IsOpend = false;
    ItemId = 0;
    Owner().SetLocalDegrees({});
    BtnImage->SetSprite(RaceSprite("kabeimian"));
    m_view._card->Owner().SetActive(false);
    m_view._juanZhouBg->SetActive(false);
    m_view._mask->SetActive(false);
    OnCancelTrigger();
}

void UIDrawCardPanel_Sub2_Card::Open(int itemId, CardType type, Handler<int> openOverAction)
{
    if (IsOpend) return;
    CardTyp = type;
    OpenOverAction = std::move(openOverAction);
    m_turn = UITween::Play(host::RotateTo(Owner(), {0, 180, 0}, kTurnSeconds),
                           {.onComplete = {this, [this, itemId] { SetCardData(itemId); }}});
}

void UIDrawCardPanel_Sub2_Card::SetCardData(int itemId)
{
    ItemId = itemId;
    IsOpend = true;
    Owner().SetLocalDegrees({});
    BtnImage->SetSprite(RaceSprite(CardTyp == CardType::JiPin ? "jipinka" : "putongka"));
    m_view._mask->SetActive(!OpenOverAction);

    const ItemTable* item = FindItem(itemId);
    if (!item)
        return Q7Debug::LogErrorFormat("OpenCard itemTable is null >>>  | itemId: {0} | itemTable: {1}",
                                       itemId, IdText(itemId));
    m_view._juanZhouBg->SetActive(IsScroll(*item));
    m_view._card->SetSprite(IconOf(*item));
    m_view._card->Owner().SetActive(true);
}

void UIDrawCardPanel_Sub2_Card::OnUpActionCallback() const
{
    if (IsOpend) return OpenOverAction(ItemId);
    if (CardTyp == CardType::None) ClickAction(Index);
}

} // namespace zolt
