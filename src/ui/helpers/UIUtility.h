#pragma once

#include "base/Singleton.h"
#include "host/art/Sprite.h"
#include "host/ui/UiComponent.h"

#include <optional>
#include <string>
#include <string_view>

namespace zolt {

namespace host {
class AnimationState;
class Animation;
class Camera;
} // namespace host
struct ItemTable;
struct SePureUnitItemInfo;

/// The times of a cooldown mask in milliseconds.
struct Cooldown
{
    int elapsed = 0;
    int total = 0;
    bool operator==(const Cooldown&) const = default;
};

/// Small helpers for panels and scripts.
class UIUtility : public Singleton<UIUtility>
{
public:
    static constexpr int TimeIntervalOneSecond = 1000;
    static constexpr int TimeIntervalCdMaskUpdateLessOneSecond = 100;
    static constexpr int SignalPanelSignalButtonCd = 3000;
    static constexpr int UIQuickMessageRaceChatItemShowDuration = 5;
    static constexpr int UIRecommendPanelCoolDownTime = 60;

    /// Milliseconds since 1970.
    static int64_t GetTimeStamp();
    static int Bool2Int(bool isTrue) { return isTrue; }
    static bool Int2bool(int isOne) { return isOne == 1; }
    static bool SetColor(Color& currentValue, Color newValue) { return host::Change(currentValue, newValue); }
    static host::AnimationState* GetAnimationState(host::Animation& animation, std::string_view stateName);

    /// Green for the own camp, red for the others.
    static Color GetCampScoreColor(int camp);
    static std::string GetLimitString(std::string_view str, int limitLen);
    /// Adds a line break before each parenthesis, or after 8 characters if the first parenthesis comes later.
    static std::string RebuildItemName(std::string_view itemName);
    static std::string GetUnitCountryName(int nationType);
    static std::string GetUnitCountryName_GuanDu(int nationType);
    static std::shared_ptr<host::Sprite> LoadUITexSprite(std::string_view path, std::string_view spriteName);

    /// The last of an item's skills that can be cast. Returns false when there is none; spectators get a
    /// substitute then.
    static bool TryGetItemLastZhuDongSkillId(const ItemTable& itemTable, int& itemLastSkillId);
    /// The longer one of an item's cooldown and its waiting time in the bag, at a match time. Nothing when
    /// the item is ready.
    static std::optional<Cooldown> ItemCooldown(const SePureUnitItemInfo& item, int now);
    /// Starts or stops a cooldown mask, as the item in a slot needs.
    template<class Mask>
    static void SetItemCD(int seat, int itemIndex, Mask* itemCdMask)
    {
        if (!itemCdMask) return;
        if (const std::optional<Cooldown> cooldown = CooldownInSlot(seat, itemIndex))
            itemCdMask->StartCD(cooldown->elapsed, cooldown->total);
        else if (itemCdMask->IsCdRun())
            itemCdMask->StopCD();
    }
    /// Requests an item from the server. All panels use this. The meaning of value and index depends on the
    /// item.
    static void RequestItem(uint32_t item, int value, int index);
    static void SendBuyLevelRespawn(uint32_t townItemId, int targetUnitId);

    /// Loads the text at an address, and passes it to the scripts as the named event. Errors are only logged.
    static void GetHttpData(std::string url, std::string eventName);

    /// Moves a name plate over the model of a town unit, or hides it when it is far outside the screen.
    void GetTownUnitNamePos(const host::Camera* currentCamera, const host::Node* actor, float nameHeight,
                            host::Node& unitTitleObj) const;
    float nameRange = 100; // pixels beyond the screen's edges
    Vector3 hidePos{0, 1000, 0};

private:
    static std::optional<Cooldown> CooldownInSlot(int seat, int itemIndex);
};

} // namespace zolt
