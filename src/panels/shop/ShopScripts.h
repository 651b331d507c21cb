#pragma once

#include "panels/shop/UIShopPanel.h"
#include "script/binding/ScriptFunction.h"

namespace zolt {

/// A function that the scripts may define to hear of something. Calling it does nothing where they don't.
template<class... Parameters>
class ScriptNotice : public ScriptFn<void(Parameters...)>
{
    using Function = ScriptFn<void(Parameters...)>;

public:
    using Function::Function;

    void operator()(Parameters... arguments) const
    {
        if (*this) Function::operator()(arguments...);
    }
};

/// What the shop's window tells the scripts. Slots count from 0.
struct ShopScripts
{
    ScriptFnGroup all;

    ScriptNotice<> OnInitShopDataMgr{"OnInitShopDataMgr", all};
    ScriptFn<void(host::Node&)> OnBindRaceShop{"OnBindRaceShop", all};
    ScriptNotice<> OnShopShow{"OnShopShow", all};
    ScriptNotice<> DisposeRaceShopUI{"DisposeRaceShopUI", all};
    ScriptNotice<> DisposeShopRaceData{"DisposeShopRaceData", all};

    // The player
    ScriptNotice<int> SetGold{"SetRacePlayerMoney", all};
    ScriptNotice<int> SetShopPetID{"SetShopPetID", all};
    ScriptNotice<int> SetRaceUnitID{"SetRaceUnitID", all};
    ScriptNotice<int, float> OnUnitDeathInfo{"OnUnitDeathInfo", all}; // seat, milliseconds left
    ScriptNotice<> OnChangeHeroShop{"OnChangeHeroShop", all};

    // The bags
    using OfSlot = ScriptNotice<int, int, int>; // seat, value, slot
    OfSlot AddPlayerBag{"AddPlayerBag", all};
    OfSlot SetPlayerBagItemPile{"SetPlayerBagItemPile", all};
    OfSlot SetItemInfoPackagePos{"SetItemInfoPackagePos", all};
    OfSlot UpdateBagBuyItemTime{"UpdateBagBuyItemTime", all};
    OfSlot AddPetBag{"AddPetBag", all};
    OfSlot SetPetBagItemPile{"SetPetBagItemPile", all};
    OfSlot UpdatePetBagBuyItemTime{"UpdatePetBagBuyItemTime", all};
    ScriptNotice<uint32_t, int, int> OnItemRecycle{"OnItemRecycleTime", all}; // time, slot, item

    // The shops, by the ids of their units
    ScriptNotice<int> SetRaceBaseStation1ID{"SetRaceBaseStation1ID", all};
    ScriptNotice<int> SetRaceBaseStation2ID{"SetRaceBaseStation2ID", all};
    ScriptNotice<int> OnSetBaseStation{"OnSetBaseStation", all};
    ScriptNotice<std::shared_ptr<UIShopPanel::WildUnit>> OnAddShopData{"OnAddShopData", all};
    ScriptNotice<uint32_t, int, const RaceShopDataTable*> InitBatManShop{"InitBatManShop", all}; // type, unit
    ScriptNotice<int, const SeShopItemData&> OnChangeShopItemData{"OnChangeShopItemData", all};
    ScriptNotice<int, int> OnSetWildUnit{"OnSetWildUnit", all}; // type, unit
    ScriptNotice<> OnQuitWildUnitShop{"OnQuitWildUnitShop", all};
};

} // namespace zolt
