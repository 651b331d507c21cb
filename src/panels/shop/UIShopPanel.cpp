#include "panels/shop/UIShopPanel.h"

#include "controls/operates/GeUtility.h"
#include "core/events/Raise.h"
#include "core/log/Q7Debug.h"
#include "hud/pops/UIItemEffectPanel.h"
#include "match/camera/CameraManager.h"
#include "match/registry/MatchUnits.h"
#include "panels/modes/PeachForest.h"
#include "script/CallLuaFunctions.h"
#include "script/LuaManage.h"
#include "tables/NamedTables.h"
#include "tables/rows/RaceShopDataTable.h"
#include "ui/touch/EventTriggerListener.h"
#include "ui/windows/UIManager.h"

namespace zolt {

namespace scripts = CallLuaFunctions;

namespace {

constexpr int kDelayFrames = 3;
constexpr float kWildShopReach = 2.5f; // metres
constexpr int kPetSlots = 6, kAllSlots = 12;
constexpr std::string_view kKindNames[] = {"BigShop", "BigWideShop", "WildShop", "WildTowerShop", "BatMan"};

bool IsLocal(int seat) { return seat == RaceData().GetLocalPlayerIndex(); }
const GeRacePlayerData* LocalPlayer()
{
    return RaceData().GetRacePlayerData(RaceData().GetLocalPlayerIndex());
}

void PassOn(const scripts::OfSlot& notice, int seat, int value, int slot)
{
    if (IsLocal(seat)) notice(seat, value, slot);
}

template<class Items, class Infos>
void PassOnBag(const Items& items, const Infos& infos, const scripts::OfSlot& add,
               const scripts::OfSlot& setPile)
{
    const int seat = RaceData().GetLocalPlayerIndex();
    for (size_t slot = 0; slot < items.size(); ++slot) {
        if (items[slot] == 0) continue;
        add(seat, items[slot], static_cast<int>(slot));
        setPile(seat, infos[slot].iPileCount, static_cast<int>(slot));
    }
}

int CountItems(std::span<const int32_t> bag)
{
    return static_cast<int>(std::ssize(bag) - std::ranges::count(bag, 0));
}

void TellGuides(bool isOpen)
{
    const auto& tellScripts = scripts::UINewPlayerGuide5v5MapPanel_OnShopUIOpen;
    if (RaceData().IsNewPlayerMap()) Raise(events::UI_New_Player_Map_Shop_Open, isOpen);
    if (RaceData().IsNewRaceGuide5v5Map() && tellScripts) tellScripts(isOpen);
}

void TellTeam(bool isOpen)
{
    GeUtility::UISignalPanel_SendMapMessage(GPMT_UNIT_TARGET, SignalMessageType::OpenShop, isOpen, 0, 0);
}

} // namespace

void UIShopPanel::OnInit()
{
    scripts::boundByShop.Bind(LuaManage::Instance().mkLuaEnv());
    Subscribe();
    host::Node& close = ChildOf(*gameObject, "WidgetRoot/Button/BTClose");
    OnClick(close, {this, [this] { Hide(); }});
    m_lastFrameCount = RaceData().GetFrameCount();
}

void UIShopPanel::Subscribe()
{
    using P = UIShopPanel;
    m_events.Add(events::AddUnit, [this](GeUnit& unit) { OnInitShopUnit(unit); });
    m_events.Add(events::OnChangeShopItemData, bind<&P::AddInitChangeShopItem>(this));
    m_events.Add(events::SetPlayerSelfGold, bind<&P::OnRacePlayerMoney>(this));
    m_events.Add(events::OnSetItemTypeId, bind<&P::OnSetItemTypeId>(this));
    m_events.Add(events::OnSetItemInfoPileCount, bind<&P::OnSetItemInfoPileCount>(this));
    m_events.Add(events::OnSetItemInfoPackagePos, bind<&P::OnSetItemInfoPackagePos>(this));
    m_events.Add(events::OnSetPetItemTypeId, bind<&P::OnSetPetItemTypeId>(this));
    m_events.Add(events::UI_Skill_Panel_Item_Recycle_Time, bind<&P::OnItemRecycleTime>(this));
    m_events.Add(events::UI_UpdateUnitDeathCDInfoEvent, bind<&P::UnitDeathInfo>(this));
    m_events.Add(events::CannotRelive, bind<&P::OnTaoLinUnitCanNotRelive>(this));

    m_events.Add(events::OnSetPetItemPileCount, std::bind_front(PassOn, scripts::SetPetBagItemPile));
    m_events.Add(events::UI_Skill_Panel_BuyItemTime, std::bind_front(PassOn, scripts::UpdateBagBuyItemTime));
    m_events.Add(events::OnSetPetItemBuyTime, std::bind_front(PassOn, scripts::UpdatePetBagBuyItemTime));
    m_events.Add(events::SetShopPetID, scripts::SetShopPetID);
    m_events.Add(events::SetRaceUnitID, scripts::SetRaceUnitID);
    m_events.Add(events::ChangeHeroShop, scripts::OnChangeHeroShop);
}

void UIShopPanel::OnInitAfter()
{
    scripts::OnInitShopDataMgr();
    m_timer = Timer::Run([this](float) { CheckShopInitData(); }, gameObject.Get());
}

void UIShopPanel::OnFinialize()
{
    guarded("UIShopPanel", [this] { Hide(); });
    m_timer.Cancel();
    m_events.Clear();
    scripts::DisposeRaceShopUI();
    scripts::DisposeShopRaceData();
}

// Finding the shops

void UIShopPanel::OnInitShopUnit(const GeUnit& unit)
{
    if (!unit.IsShop() && !unit.IsBuilding()) return;
    const GeRaceData& race = RaceData();
    if (const int camp = race.GetSelfCamp(); IsBaseStationOf(camp, unit.GetTypeID())) {
        (camp == 1 ? scripts::SetRaceBaseStation1ID : scripts::SetRaceBaseStation2ID)(unit.GetID());
        scripts::OnSetBaseStation(unit.GetID());
    }

    const RaceShopDataTable* row = RaceShopDataTableMgr::Get().GetTable(unit.GetTypeID());
    if (!row && unit.IsShop())
        Q7Debug::LogFormat("kShopData has no data!：LogicID: {0} ：TypeID: {1} bSelfCamp :{2} ",
                           DLogType::Log, unit.GetID(), unit.GetTypeID(), IsOwnCamp(unit.GetCamp()));
    if (!row) return;
    const auto kind = KindOfShop({.type = unit.GetTypeID(),
                                  .property = row->uiProperty,
                                  .isOwnCamp = IsOwnCamp(unit.GetCamp()),
                                  .hasBigShop = HasBigShop(),
                                  .isGuanDuMap = race.IsGuanDuMap(),
                                  .isGuanDuCorpsMap = race.IsGuanDuCorpsMap()});
    if (kind) guarded("AddShopData", [&] { AddShopData(unit, *kind, *row); });
}

void UIShopPanel::AddShopData(const GeUnit& unit, ShopType kind, const RaceShopDataTable& row)
{
    const int id = unit.GetID();
    const auto shop = std::make_shared<WildUnit>(WildUnit{id, static_cast<int>(unit.GetTypeID()), kind});
    scripts::OnAddShopData(shop);
    if (kind == ShopType::BigShop || kind == ShopType::BigWideShop)
        m_bigLogicID = id;
    else if (kind == ShopType::BatMan)
        scripts::InitBatManShop(unit.GetTypeID(), id, &row);
    else
        m_wildUnit.push_back(shop);
    Q7Debug::LogFormat("Init Shop: LogicID={0} Type={1}", DLogType::Log, id,
                       kKindNames[static_cast<int>(kind)]);
}

/// Passes the node to the scripts. If that fails, the next tick tries again.
void UIShopPanel::CheckShopInitData()
{
    if (!HasBigShop() || m_isRaceShopInitialized) return;
    if (RaceData().GetFrameCount() - m_lastFrameCount <= kDelayFrames) return;
    guarded("CheckShopInitData", [this] {
        scripts::OnBindRaceShop(*gameObject);
        m_isRaceShopInitialized = true;
        m_timer.Cancel();
        if (auto* itemEffect = RaceUI<UIItemEffectPanel>()) {
            itemEffect->InitPosition();
            itemEffect->gameObject->SetAsFirstSibling();
        }
        RefreshBagData();
    });
}

void UIShopPanel::RefreshBagData()
{
    if (!m_isRaceShopInitialized) return Q7Debug::LogError("首次打开大商店，还没有初始化数据！");
    const GeRacePlayerData* player = LocalPlayer();
    if (std::exchange(m_hasPassedOnBags, true) || !player) return;

    PassOnBag(player->aiItemTypeID, player->ItemInfos, scripts::AddPlayerBag, scripts::SetPlayerBagItemPile);
    PassOnBag(player->aiPetItemTypeID, player->PetItemInfos, scripts::AddPetBag, scripts::SetPetBagItemPile);
    for (const auto& [shop, changes] : std::exchange(m_shopItemList, {}))
        for (const SeShopItemData& change : changes)
            scripts::OnChangeShopItemData(shop, change);
}

// Opening and closing

void UIShopPanel::Open()
{
    guarded("UIShopPanel.Open", [this] {
        if (!m_isRaceShopInitialized) {
            for (const GeUnit* unit : GeUnitMgr::Instance().GetShopUnits())
                OnInitShopUnit(*unit);
            CheckShopInitData();
        }
        Show();
        TellTeam(true);
        RefreshBagData();
        gameObject->SetAsLastSibling();
        scripts::OnShopShow();
    });
}

void UIShopPanel::OnShow()
{
    CameraManager::Instance().HideScene();
    TellGuides(true);
    Raise(events::GotoSmallModel);
}

void UIShopPanel::OnHide()
{
    CameraManager::Instance().ShowScene();
    TellGuides(false);
    TellTeam(false);
}

void UIShopPanel::OnTaoLinUnitCanNotRelive(int seat, bool canNotReLive)
{
    if (canNotReLive && IsOwnForestSeat(seat)) Hide();
}

void UIShopPanel::HandleWildShopUnit()
{
    const int hero = RaceData().GetLocalPlayerLogicID();
    const auto isReached = [&](const std::shared_ptr<WildUnit>& shop) {
        return shop->iLogicID != m_lastWildUnitID && !RaceData().IsGuanQiaMap() &&
               AreWithin(shop->iLogicID, hero, kWildShopReach);
    };
    if (const auto shop = std::ranges::find_if(m_wildUnit, isReached); shop != m_wildUnit.end()) {
        m_lastWildUnitID = (*shop)->iLogicID;
        return scripts::OnSetWildUnit((*shop)->iTypeID, m_lastWildUnitID);
    }
    if (m_lastWildUnitID == 0 || AreWithin(m_lastWildUnitID, hero, kWildShopReach)) return;
    m_lastWildUnitID = 0;
    scripts::OnQuitWildUnitShop();
}

// Calls of the scripts

void UIShopPanel::OnRacePlayerMoney(int gold) const { scripts::SetRacePlayerMoney(gold); }

void UIShopPanel::OnSetItemTypeId(int seat, int itemId, int position) const
{
    if (!IsLocal(seat)) return;
    scripts::AddPlayerBag(seat, itemId, position);
    if (auto* itemEffect = RaceUI<UIItemEffectPanel>())
        itemEffect->AddItem(seat, static_cast<uint32_t>(itemId), position);
}

void UIShopPanel::OnSetItemInfoPileCount(int seat, int count, int position) const
{
    PassOn(scripts::SetPlayerBagItemPile, seat, count, position);
}

void UIShopPanel::OnSetItemInfoPackagePos(int seat, int packagePos, int index) const
{
    PassOn(scripts::SetItemInfoPackagePos, seat, packagePos, index);
}

void UIShopPanel::OnSetPetItemTypeId(int seat, int itemId, int position) const
{
    PassOn(scripts::AddPetBag, seat, itemId, position);
}

void UIShopPanel::OnItemRecycleTime(const UIEvent& uiEvent) const
{
    const GeRaceData& race = RaceData();
    const int seat = race.GetLocalPlayerIndex(), slot = uiEvent.IntParam;
    if (slot < 0 || slot >= kAllSlots) return;
    scripts::OnItemRecycleTime(race.GetItemInfo(seat, slot).uiRecycleTime, slot,
                               race.GetItemTypeId(slot, seat));
}

void UIShopPanel::AddInitChangeShopItem(int shopId, const SeShopItemData& data)
{
    if (!HasBigShop()) return m_shopItemList[shopId].push_back(data);
    scripts::OnChangeShopItemData(shopId, data);
}

void UIShopPanel::UnitDeathInfo(int seat) const
{
    if (const GeUnit* hero = IsLocal(seat) ? FindHero(seat) : nullptr)
        scripts::OnUnitDeathInfo(seat, static_cast<float>(TimeUntil(hero->GetDeathEndTime())));
}

bool UIShopPanel::IsBagFull(BagType bag) const
{
    const GeRacePlayerData* player = LocalPlayer();
    if (!player) return false;
    const int carried = CountItems(player->aiItemTypeID), byPet = CountItems(player->aiPetItemTypeID);
    if (bag == BagType::PlayerBag) return carried == RaceData().GetUnitBagCapacity();
    return bag == BagType::PetBag ? byPet == kPetSlots : carried + byPet == kAllSlots;
}

bool IsBagFull(UIShopPanel::BagType bag)
{
    const UIShopPanel* shop = RaceUI<UIShopPanel>();
    return shop && shop->IsBagFull(bag);
}

} // namespace zolt
