#pragma once

#include "base/containers/OrderedMap.h"
#include "base/flow/Timer.h"
#include "feed/records/ShowRecords.h"
#include "panels/shop/ShopKinds.h"
#include "ui/windows/UIBase.h"

#include <memory>

namespace zolt {

class GeUnit;
struct RaceShopDataTable;
struct UIEvent;

/// The shop's window. The scripts handle goods, prices and purchases. This class finds the shops of the map,
/// passes the window's node to the scripts once the player's own shop exists, and sends them all changes of
/// gold, bags and stock.
class UIShopPanel : public UIBase
{
public:
    enum class BagType
    {
        Default = -1, // both together
        PlayerBag,
        PetBag
    };

    void Open();
    void Close() { Hide(); }
    bool IsBagFull(BagType bag) const;

    // Changes that are passed to the scripts. Those of other seats than the local one are ignored.
    void OnRacePlayerMoney(int gold) const;
    void OnSetItemTypeId(int seat, int itemId, int position) const;
    void OnSetItemInfoPileCount(int seat, int count, int position) const;
    void OnSetItemInfoPackagePos(int seat, int packagePos, int index) const;
    void OnSetPetItemTypeId(int seat, int itemId, int position) const;
    void OnItemRecycleTime(const UIEvent& uiEvent) const;
    /// Stores the change until the player's own shop is known.
    void AddInitChangeShopItem(int shopId, const SeShopItemData& data);
    void OnTaoLinUnitCanNotRelive(int seat, bool canNotReLive);

    void OnInit() override;
    void OnInitAfter() override;
    void OnShow() override;
    void OnHide() override;
    void OnUpdate(float) override { HandleWildShopUnit(); }
    void OnFinialize() override;

private:
    void Subscribe();
    void OnInitShopUnit(const GeUnit& unit);
    void AddShopData(const GeUnit& unit, ShopType kind, const RaceShopDataTable& row);
    void CheckShopInitData();
    void RefreshBagData();
    void HandleWildShopUnit();
    void UnitDeathInfo(int seat) const;
    bool HasBigShop() const { return m_bigLogicID != -1; }

    std::vector<std::shared_ptr<WildUnit>> m_wildUnit;
    OrderedMap<int, std::vector<SeShopItemData>> m_shopItemList; // stored changes, by shop
    int m_bigLogicID = -1;
    int m_lastWildUnitID = 0; // the neutral shop near the hero
    int m_lastFrameCount = -1;
    bool m_isRaceShopInitialized = false; // the scripts have the node
    bool m_hasPassedOnBags = false;       // and the contents of the bags
    TimerSlot m_timer;
};

/// Returns false in a match without a shop.
bool IsBagFull(UIShopPanel::BagType bag);

} // namespace zolt
