#include "panels/nearby/UITipPickMapItem.h"

#include "base/flow/Clock.h"
#include "base/math/SmoothDamp.h"
#include "base/text/Texts.h"
#include "base/text/Utf.h"
#include "core/events/Events.h"
#include "items/rules/ItemTexts.h"
#include "match/registry/MatchUnits.h"
#include "panels/kit/Items.h"
#include "panels/shop/UIShopPanel.h"
#include "platform/audio/GeFModAudioManager.h"
#include "platform/audio/GeSoundID.h"
#include "script/CallLuaFunctions.h"
#include "tables/lookup/TableExtension.h"
#include "tables/rows/ItemTable.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/AtlasSprites.h"
#include "ui/helpers/RectTransformEx.h"
#include "ui/touch/EventTriggerListener.h"

namespace zolt {

namespace {

using Touch = host::PointerEvent;

constexpr float kUpdateStep = 100, kKeepEntriesFor = 2000; // milliseconds
constexpr float kCheckDistance = 150, kPetReach = 150;     // centimetres
constexpr int kTextLimitNum = 30;
constexpr float kFollowTime = 0.008f; // seconds

bool IsBesidePet(int id)
{
    const GeMapItemData* item = GeMapItemMgr::Instance().FindMapItem(id);
    const GeUnit* pet = FindUnit(RaceData().GetPetID(-1));
    return item && pet && Distance(pet->GetPosition(), {item->fPosX, item->fPosY}) <= kPetReach;
}

bool IsItemCanPick(int id, const ItemTable& row)
{
    using enum UIShopPanel::BagType;
    const GeRaceData& race = RaceData();
    const bool needsNoSlot = HasProperty(&row, ITEM_ITEMPROPERTY_PICKUSE) ||
                             (!HasProperty(&row, ITEM_ITEMPROPERTY_MUMACANNTPICK) && IsBesidePet(id));
    if (!needsNoSlot && race.IsRaceMap() && IsBagFull(PlayerBag)) return false;
    return !IsBagFull(Default);
}

void OnPickListener(int id, const ItemTable& row)
{
    if (!IsItemCanPick(id, row) || CallLuaFunctions::OnCheckArtifactItem(static_cast<int>(row.uiItemTypeID)))
        return;
    CallLuaFunctions::SendUnitPickItem(RaceData().GetCurrentControlID(), id);
}

void OnSell(int id)
{
    CallLuaFunctions::SendUnitSellMapItem(id);
    GeFModAudioManager::Instance().PlaySound(GeSoundID::ESI_GOLD, 0, 0, -1, true, nullptr, false, -1);
}

std::string ShortDescription(const ItemTable& row)
{
    const std::string text = ItemTexts::GenerateItemOriginData(row.iSimpleItemDescKey);
    return Utf16Length(text) < kTextLimitNum ? text : std::string(CutSubstring(text, kTextLimitNum)) + "…";
}

} // namespace

void UITipPickMapItem::Icon::Show(const ItemTable& item) const
{
    const bool isScroll = IsScroll(item);
    picture->SetSprite(ShopIconSprite(item.kIcon));
    scrollMark->Owner().SetActive(isScroll);
    if (isScroll) scrollMark->SetSprite(ShopIconSprite("juanzhou"));
}

UITipPickMapItem::UITipPickMapItem(host::Node& hub)
{
    const Hub parts = BindView<Hub>(hub);
    m_view = parts.list;
    m_box = parts.box;
    m_view.close->onClick.Add(bind<&UITipPickMapItem::OnClose>(this));
    m_listPlace = m_view.itemRoot->AnchoredPosition();
    m_box->SetOn(true);
    m_box->onValueChanged.Add({this, [this](bool isOn) { UpdateShow(isOn ? SHOW_LIST : SHOW_BOX); }});
    m_view.draggedItem.root->SetActive(true); // from now on the scale hides it and the border
    m_view.sellBorder->Owner().SetActive(true);
    EndSelling();
    m_events.Add(events::DelUIMapItem, bind<&UITipPickMapItem::DelMapItemObj>(this));
    m_events.Add(events::AddUIMapItem, bind<&UITipPickMapItem::OnAddUIMapItem>(this));
}

// The list

void UITipPickMapItem::OnUpdate(float deltaTime)
{
    if ((m_curUpdateTime += deltaTime) < kUpdateStep) return;
    m_curUpdateTime -= kUpdateStep;
    if (const MatchUnit* hero = RaceData().GetSelfUnit(); hero && hero->IsDead()) {
        if (m_view.root->IsActive()) ResetAll();
        return;
    }

    const GeMapItemMgr::Items& items = GeMapItemMgr::Instance().GetMapPickItemsAround(kCheckDistance, true);
    if (!items.IsEmpty()) {
        m_cleanObjTime = 0;
        guarded("RefreshItems", [&] { RefreshItems(items); });
        return;
    }
    EndSelling();
    UpdateShow(HIDE_ALL);
    if ((m_cleanObjTime += deltaTime) <= kKeepEntriesFor) return;
    m_cleanObjTime = 0;
    RemoveAllObj();
}

void UITipPickMapItem::RefreshItems(const GeMapItemMgr::Items& items)
{
    UpdateShow(m_hasInAreaOnceTime ? SHOW_BOX : SHOW_LIST);
    if (m_showType != SHOW_LIST) return;
    for (size_t place = m_entries.Count(); place-- > 0;)
        if (const int id = m_entries.EntryAt(place).first; !items.Contains(id)) DelMapItemObj(id);
    for (const auto& [id, row] : items)
        UpdatePickText(AddMapItemObj(id, *row), IsItemCanPick(id, *row));
    m_view.count->SetText(std::to_string(m_entries.Count()));
}

void UITipPickMapItem::UpdateShow(E_SHOW_TYPE state)
{
    if (!host::Change(m_showType, state)) return;
    m_box->Owner().SetActive(state == SHOW_BOX);
    if (state == SHOW_LIST)
        m_hasInAreaOnceTime = false;
    else
        m_view.itemRoot->SetAnchoredPosition(m_listPlace);
    m_view.root->SetActive(state == SHOW_LIST);
    if (state != HIDE_ALL) m_box->SetOn(state == SHOW_LIST);
}

void UITipPickMapItem::OnClose()
{
    m_hasInAreaOnceTime = true;
    m_box->SetOn(false);
}

void UITipPickMapItem::ResetAll()
{
    RemoveAllObj();
    EndSelling();
    UpdateShow(HIDE_ALL);
}

// The entries

void UITipPickMapItem::OnAddUIMapItem(int owner, int id, const ItemTable& row)
{
    if (owner == RaceData().GetCurrentControlID() && !HasProperty(&row, ITEM_ITEMPROPERTY_AUTOPICK))
        AddMapItemObj(id, row);
}

UITipPickMapItem::Entry& UITipPickMapItem::AddMapItemObj(int id, const ItemTable& row)
{
    if (Entry* known = m_entries.Find(id)) return *known;
    Entry& entry = m_entries[id] = BindView<Entry>(m_view.entryModel.root->Clone(&m_view.itemRoot->Owner()));
    entry.root->SetActive(true);
    entry.icon.Show(row);
    entry.name->SetText(GetText(row.iNameKey));
    entry.info->SetText(ShortDescription(row));
    RegisterDataToPick(*entry.pick, id, row);
    return entry;
}

void UITipPickMapItem::DelMapItemObj(int id)
{
    const Entry* entry = m_entries.Find(id);
    if (!entry) return;
    entry->root->Destroy();
    m_entries.Remove(id);
    if (id == m_dragItemLogicID) EndSelling();
}

void UITipPickMapItem::RemoveAllObj()
{
    for (const auto& [id, entry] : m_entries)
        entry.root->Destroy();
    m_entries.Clear();
}

void UITipPickMapItem::UpdatePickText(Entry& entry, bool canPick)
{
    if (std::exchange(entry.canPick, canPick) == canPick) return;
    entry.pickText->SetText(GetText(canPick ? "LR797" : "LP183"));
    entry.pickText->SetColor(canPick ? Color{0, 1, 0, 1} : Color{1, 0, 0, 1});
    entry.mask->SetActive(!canPick);
}

// Taps and drags

void UITipPickMapItem::RegisterDataToPick(host::Node& button, int id, const ItemTable& row)
{
    EventTriggerListener& touches = EventTriggerListener::Get(button);
    touches.onDown = {this, [this, id](Touch&) { SetValidClick(id, true); }};
    touches.onUp = {this, [this, id, &row, &button](Touch& event) {
                        const bool isOver = std::ranges::count(event.entered, &button, &Ref<host::Node>::Get);
                        if (SetValidClick(id, false) && isOver) OnPickListener(id, row);
                    }};
    touches.onBeginDrag = {this, [this, id](Touch& event) {
                               SetValidClick(id, false);
                               m_view.scroll->OnBeginDrag(event);
                           }};
    touches.onDrag = {this, [this, id, &row](Touch& event) { OnDrag(id, row, event); }};
    touches.onEndDrag = {this, [this, id](Touch& event) {
                             SetValidClick(id, false);
                             if (!event.isCancelled && !IsOverList(event)) OnSell(id);
                             m_view.scroll->OnEndDrag(event);
                         }};
}

bool UITipPickMapItem::SetValidClick(int id, bool isValid)
{
    EndSelling();
    Entry* entry = m_entries.Find(id);
    return entry && std::exchange(entry->bValidClick, isValid);
}

void UITipPickMapItem::OnDrag(int id, const ItemTable& row, Touch& event)
{
    if (IsOverList(event)) {
        m_view.scroll->OnDrag(event);
        return EndSelling();
    }
    SetTriggerSell(id, &row);
    host::Node& icon = *m_view.draggedItem.root;
    Vector3 place = icon.Position();
    float velocity = 0;
    place.x = SmoothDamp(place.x, event.position.x, velocity, kFollowTime, Clock::realDeltaSeconds);
    place.y = SmoothDamp(place.y, event.position.y, velocity, kFollowTime, Clock::realDeltaSeconds);
    icon.SetPosition(place);
}

bool UITipPickMapItem::IsOverList(const Touch& event) const
{
    return m_view.rayArea->ContainsScreenPoint(event.position);
}

void UITipPickMapItem::OnFocus(bool isFocus)
{
    if (!isFocus) EndSelling();
}

/// Shows whether releasing the finger would sell an item. The row is null for no.
void UITipPickMapItem::SetTriggerSell(int id, const ItemTable* row)
{
    const bool isOn = row != nullptr;
    m_view.sellTriggerText->SetActive(isOn);
    m_view.sellText->SetActive(!isOn);
    RectTransformEx::UISetActive(m_view.sellBorder.Get(), isOn);
    RectTransformEx::UISetActive(m_view.draggedItem.root->GetRect(), isOn);
    if (host::Change(m_dragItemLogicID, id) && row) m_view.draggedItem.Show(*row);
}

} // namespace zolt
