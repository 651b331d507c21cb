#pragma once

#include "match/feed/ClientState.h"
#include "match/feed/ShowRecords.h"

#include <any>
#include <functional>
#include <string>
#include <type_traits>
#include <vector>

namespace zolt {

class GeUnit;
struct ChatMessageInfo;

/// An event by its name, with the types of its arguments.
template<class... Args>
struct Event
{
    const char* name;
};

/// The arguments of an event for the windows.
struct UIEventParams
{
    int IntParam = 0;
    int IntParam1 = 0;
    bool BoolParam = false;
};

using UIEvent = Event<UIEventParams>;

/// Where the events of the feed go.
struct EventOutlet
{
    static inline std::function<void(const char* name, const std::vector<std::any>& arguments)> raise;
    static inline std::function<void(const char* name, const UIEventParams&, bool delayed)> post;
};

template<class... Args>
void Raise(const Event<Args...>& event, std::type_identity_t<Args>... args)
{
    if (EventOutlet::raise) EventOutlet::raise(event.name, {std::any(args)...});
}

/// To the windows, at once or with the next pass of their queue.
inline void Post(const UIEvent& event, const UIEventParams& params = {})
{
    if (EventOutlet::post) EventOutlet::post(event.name, params, false);
}
inline void PostDelayed(const UIEvent& event, const UIEventParams& params = {})
{
    if (EventOutlet::post) EventOutlet::post(event.name, params, true);
}

namespace events {

inline constexpr Event<> ChangeHeroShop{"ChangeHeroShop"};
inline constexpr Event<> HalfWayJoinPlayerEvent{"HalfWayJoinPlayerEvent"};
inline constexpr Event<> MiniMapOnSelfCampChange{"MiniMapOnSelfCampChange"};
inline constexpr Event<> OpenUIRecommendPanel{"OpenUIRecommendPanel"};
inline constexpr Event<> SelfCampChange{"SelfCampChange"};
inline constexpr Event<> SelfHeroDeadTime{"SelfHeroDeadTime"};
inline constexpr Event<> SelfHeroDeath{"SelfHeroDeath"};
inline constexpr Event<> SelfHeroRelive{"SelfHeroRelive"};
inline constexpr Event<> SetSettingSetJoyStic{"SetSettingSetJoyStic"};
inline constexpr Event<> UpdateLocalPlayer{"UpdateLocalPlayer"};
inline constexpr Event<const ChatMessageInfo*> Event_ReceiveNewMessage{"Event_ReceiveNewMessage"};
inline constexpr Event<std::string, std::string> AddHornMessage{"AddHornMessage"};
inline constexpr Event<GeUnit*> SetDeathCDTime{"SetDeathCDTime"};
inline constexpr Event<bool> IsQuickReconRace{"IsQuickReconRace"};
inline constexpr Event<bool> SetIsNight{"SetIsNight"};
inline constexpr Event<bool> SetNearbyTargetAttributes_Setting_Switch{
    "SetNearbyTargetAttributes_Setting_Switch"};
inline constexpr Event<int> HeroBigSkillAllTimeEnter{"HeroBigSkillAllTimeEnter"};
inline constexpr Event<int> HeroBigSkillAllTimeUpdate{"HeroBigSkillAllTimeUpdate"};
inline constexpr Event<int> OnSetAttackingUnitID{"OnSetAttackingUnitID"};
inline constexpr Event<int> SetAScore{"SetAScore"};
inline constexpr Event<int> SetAttackOperateType{"SetAttackOperateType"};
inline constexpr Event<int> SetBScore{"SetBScore"};
inline constexpr Event<int> SetHeroAssistNum{"SetHeroAssistNum"};
inline constexpr Event<int> SetHeroDeathNum{"SetHeroDeathNum"};
inline constexpr Event<int> SetHeroKillNum{"SetHeroKillNum"};
inline constexpr Event<int> SetPlayerSelfGold{"SetPlayerSelfGold"};
inline constexpr Event<int> SetRaceUnitID{"SetRaceUnitID"};
inline constexpr Event<int> SetShopPetID{"SetShopPetID"};
inline constexpr Event<int> UI_UpdateAssistNumEvent{"UI_UpdateAssistNumEvent"};
inline constexpr Event<int> UI_UpdateGoldInfoEvent{"UI_UpdateGoldInfoEvent"};
inline constexpr Event<int> UI_Watch_Middle_All_Panel_Update_Armor{"UI_Watch_Middle_All_Panel_Update_Armor"};
inline constexpr Event<int> UI_Watch_Middle_All_Panel_Update_AttackSpeed{
    "UI_Watch_Middle_All_Panel_Update_AttackSpeed"};
inline constexpr Event<int> UI_Watch_Middle_All_Panel_Update_MoveSpeed{
    "UI_Watch_Middle_All_Panel_Update_MoveSpeed"};
inline constexpr Event<int> UI_WatchSetAScoreEvent{"UI_WatchSetAScoreEvent"};
inline constexpr Event<int> UI_WatchSetBScoreEvent{"UI_WatchSetBScoreEvent"};
inline constexpr Event<int> UpdateMagicArmorEvent{"UpdateMagicArmorEvent"};
inline constexpr Event<int> UpdatePlayerMVPScore{"UpdatePlayerMVPScore"};
inline constexpr Event<int> UpdateZBFB{"UpdateZBFB"};
inline constexpr Event<GE_CLIENT_STATE, GE_CLIENT_STATE> SetClientState{"SetClientState"};
inline constexpr Event<int, SeShopItemData> OnChangeShopItemData{"OnChangeShopItemData"};
inline constexpr Event<int, float> UpdateArmorEvent{"UpdateArmorEvent"};
inline constexpr Event<int, float> UpdateMagicNumEvent{"UpdateMagicNumEvent"};
inline constexpr Event<int, float> UpdateMaxDamageEvent{"UpdateMaxDamageEvent"};
inline constexpr Event<int, int> UI_Update_MP{"UI_Update_MP"};
inline constexpr Event<int, int> UI_WatchUpdateCampGold{"UI_WatchUpdateCampGold"};
inline constexpr Event<int, int> UpdateHpEvent{"UpdateHpEvent"};
inline constexpr Event<int, int> UpdateMaxHpEvent{"UpdateMaxHpEvent"};
inline constexpr Event<int, std::string> OnChangeName{"OnChangeName"};
inline constexpr Event<int, bool, int> OnSetItemInfoCallSell{"OnSetItemInfoCallSell"};
inline constexpr Event<int, int, int> OnSetItemInfoPackagePos{"OnSetItemInfoPackagePos"};
inline constexpr Event<int, int, int> OnSetItemInfoPileCount{"OnSetItemInfoPileCount"};
inline constexpr Event<int, int, int> OnSetItemTypeId{"OnSetItemTypeId"};
inline constexpr Event<int, int, int> OnSetPetItemBuyTime{"OnSetPetItemBuyTime"};
inline constexpr Event<int, int, int> OnSetPetItemPileCount{"OnSetPetItemPileCount"};
inline constexpr Event<int, int, int> OnSetPetItemTypeId{"OnSetPetItemTypeId"};
inline constexpr Event<int, int, int> UI_Skill_Panel_BuyItemTime{"UI_Skill_Panel_BuyItemTime"};
inline constexpr UIEvent UI_DrawCardPanel_GetCard{"UI_DrawCardPanel_GetCard"};
inline constexpr UIEvent UI_DrawCardPanel_OpenCard{"UI_DrawCardPanel_OpenCard"};
inline constexpr UIEvent UI_DrawCardPanel_OpenSub2{"UI_DrawCardPanel_OpenSub2"};
inline constexpr UIEvent UI_DrawCardPanel_UpdateCardId{"UI_DrawCardPanel_UpdateCardId"};
inline constexpr UIEvent UI_Self_HP_Change{"UI_Self_HP_Change"};
inline constexpr UIEvent UI_Self_MP_Change{"UI_Self_MP_Change"};
inline constexpr UIEvent UI_Skill_Panel_Item_Add_Del{"UI_Skill_Panel_Item_Add_Del"};
inline constexpr UIEvent UI_Skill_Panel_Item_Back_Bag_Cool_Down{"UI_Skill_Panel_Item_Back_Bag_Cool_Down"};
inline constexpr UIEvent UI_Skill_Panel_Item_Cool_Down{"UI_Skill_Panel_Item_Cool_Down"};
inline constexpr UIEvent UI_Skill_Panel_Item_Forbid{"UI_Skill_Panel_Item_Forbid"};
inline constexpr UIEvent UI_Skill_Panel_Item_Level_Up_Nums{"UI_Skill_Panel_Item_Level_Up_Nums"};
inline constexpr UIEvent UI_Skill_Panel_Item_Recycle_Time{"UI_Skill_Panel_Item_Recycle_Time"};
inline constexpr UIEvent UI_Skill_Panel_Item_Use_Pile_Count{"UI_Skill_Panel_Item_Use_Pile_Count"};
inline constexpr UIEvent UI_Skill_Panel_Item_Valid_Time{"UI_Skill_Panel_Item_Valid_Time"};
inline constexpr UIEvent UI_Skill_Panel_Skill_Active{"UI_Skill_Panel_Skill_Active"};
inline constexpr UIEvent UI_Skill_Panel_Skill_Cd_Update{"UI_Skill_Panel_Skill_Cd_Update"};
inline constexpr UIEvent UI_Skill_Panel_Skill_Count{"UI_Skill_Panel_Skill_Count"};
inline constexpr UIEvent UI_Skill_Panel_Skill_Forbid{"UI_Skill_Panel_Skill_Forbid"};
inline constexpr UIEvent UI_Skill_Panel_Skill_Id{"UI_Skill_Panel_Skill_Id"};
inline constexpr UIEvent UI_Skill_Panel_Skill_Level{"UI_Skill_Panel_Skill_Level"};
inline constexpr UIEvent UI_Skill_Panel_Skill_Point{"UI_Skill_Panel_Skill_Point"};
inline constexpr UIEvent UI_Update_Item_Add_Del{"UI_Update_Item_Add_Del"};
inline constexpr UIEvent UI_UpdatePlayerEvent{"UI_UpdatePlayerEvent"};
inline constexpr UIEvent UI_UpdateRecommentEvent{"UI_UpdateRecommentEvent"};
inline constexpr UIEvent UI_UpdateUnitInfoEvent{"UI_UpdateUnitInfoEvent"};
inline constexpr UIEvent UI_Watch_Middle_All_Panel_Update_Agi{"UI_Watch_Middle_All_Panel_Update_Agi"};
inline constexpr UIEvent UI_Watch_Middle_All_Panel_Update_Damage{"UI_Watch_Middle_All_Panel_Update_Damage"};
inline constexpr UIEvent UI_Watch_Middle_All_Panel_Update_Int{"UI_Watch_Middle_All_Panel_Update_Int"};
inline constexpr UIEvent UI_Watch_Middle_All_Panel_Update_Str{"UI_Watch_Middle_All_Panel_Update_Str"};

} // namespace events

} // namespace zolt
