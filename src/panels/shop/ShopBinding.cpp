// The shop and the offer of wishes, for scripts.

#include "core/events/UIEvent.h"
#include "match/units/GeUnit.h"
#include "panels/PanelsBinding.h"
#include "panels/offers/UIRecommendPanel.h"
#include "panels/shop/UIShopPanel.h"
#include "script/binding/Class.h"
#include "tables/rows/RacehelpTable.h"

namespace zolt {

namespace {

std::shared_ptr<WildUnit> NewWildUnit(int logic, int typeId, ShopType type)
{
    return std::make_shared<WildUnit>(WildUnit{logic, typeId, type});
}

// What a player can buy, and where, the scripts decide themselves.
bool IsCanBuy(UIShopPanel&, int, int, int) { return false; }
std::vector<Ref<GeUnit>> GetShopUnitInView(UIShopPanel&, int, float, bool) { return {}; }

void DeInit(UIRecommendButton&) {}
host::RectTransform& RectOf(UIRecommendButton& button) { return button.GetRect(); }

void BindShopPanel(LuaMachine& lua)
{
    using P = UIShopPanel;
    Class<P, UIBase>(lua, "UIShopPanel")
        .Members<&P::Open, &P::Close, &P::IsBagFull, &P::OnTaoLinUnitCanNotRelive, &P::OnRacePlayerMoney,
                 &P::OnSetItemTypeId, &P::OnSetItemInfoPileCount, &P::OnSetItemInfoPackagePos,
                 &P::OnSetPetItemTypeId, &P::AddInitChangeShopItem, &P::OnItemRecycleTime, &IsCanBuy,
                 &GetShopUnitInView>();
    using enum ShopType;
    Class<ShopType>(lua, "UIShopPanel.ShopType")
        .Members<BigShop, BigWideShop, WildShop, WildTowerShop, BatMan>();
    using enum P::BagType;
    Class<P::BagType>(lua, "UIShopPanel.BagType").Members<Default, PlayerBag, PetBag>();
    Class<WildUnit>(lua, "UIShopPanel.WildUnit")
        .MadeBy<&NewWildUnit>()
        .Members<&WildUnit::iLogicID, &WildUnit::iTypeID, &WildUnit::eType>();
}

void BindWishes(LuaMachine& lua)
{
    using B = UIRecommendButton;
    Class<B, host::Component>(lua, "UIRecommendButton")
        .Members<&B::OnBtnClickAction, &B::Icon, &B::Name, &B::Init, &B::InitTouchTrigger, &DeInit,
                 &B::OnTrigger, &B::OnCancelTrigger, &B::OnHide, &B::OnCheckWaitTime, &B::SetIcon,
                 &B::SetIndex, &B::SetScale>()
        .MemberWith<&B::SetName, OrEmpty<std::string_view>>()
        .MemberWith<&B::SetSkillId, OrEmpty<std::string_view>>()
        .Members<&B::OnDown, &B::OnUp, &B::OnEnter, &B::OnExit>()
        .Member<&B::panel>("UIRecommendPanel")
        .Property<&RectOf>("RectTransform")
        .Properties<&B::Index, &B::SkillIdStr, &B::TouchTrigger>();

    using V = UIRecommendPanelView;
    Class<V>(lua, "UIRecommendPanelView").Members<&V::ButtonArr, &V::SelectorRectTransform, &V::CdText>();

    using P = UIRecommendPanel;
    Class<P, UIBase>(lua, "UIRecommendPanel")
        .Members<&P::IsShowOnce, &P::RecordHasPlayDictionary, &P::InitUI, &P::DeInitUI,
                 &P::OnOpenUIRecommendPanel, &P::OpenUIRecommendPanel, &P::IsHaveTalentSKillId,
                 &P::SetUIRecommendButtonArrData, &P::SetSelectPosition, &P::OnButtonClickCallback,
                 &P::OnCountDownComplete, &P::SelectOverCallback, &P::OnTimerUpdatePerSecond,
                 &P::Lua_GetDefaultSelectedBtn, &P::Lua_OnButtonClickCallback, &P::UpdateRecommentEvent>()
        .Member<&P::view>("UIRecommendPanelView");
}

} // namespace

void BindShop(LuaMachine& lua)
{
    BindShopPanel(lua);
    BindWishes(lua);
}

} // namespace zolt
