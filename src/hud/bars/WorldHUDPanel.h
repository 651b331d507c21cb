#pragma once

#include "base/containers/OrderedMap.h"
#include "core/events/Subscriptions.h"
#include "core/nodes/SingletonMono.h"
#include "hud/bars/UI_HeroHp.h"

#include <deque>
#include <memory>

namespace zolt {

class ScreenView;
struct BeShareUIWindowData;
struct HeroDpsData;

/// The bars over the units of a match: creates the right kind of bar for each unit, updates it on events, and
/// keeps it over the unit's head.
class WorldHUDPanel : public SingletonMono<WorldHUDPanel>
{
public:
    static constexpr size_t kCacheNum = 60;
    static constexpr int kDeleteNumFrame = 8;

    void OnInit() override;
    /// Moves the bars, after the camera has moved.
    void OnLateFrame() override;
    void OnDestroy() override;
    void SetVisible(bool isVisible);

    /// Adds the unit's bar, and replaces an older bar for the same id.
    void AddHudItem(GeUnit& unit);
    /// Removes the bar in one of the next frames.
    void Remove(int id) { m_hudItemsToRemove.push_back(id); }
    /// The unit's bar, or null.
    UI_HPBase* GetHudHp(int id) const;

private:
    struct HudItem
    {
        std::unique_ptr<UI_HPBase> GComp;
        bool returnsToCache = false;
    };

    void AddEvent();
    std::unique_ptr<UI_HPBase> CreateItem(BarKind kind);
    void Drop(int id);
    void OnRemoveItems();
    void UpdateHpPos(const UI_HPBase& bar, const GeUnit& unit, const ScreenView& view) const;
    UI_HeroHp* HeroBar(int id) const { return dynamic_cast<UI_HeroHp*>(GetHudHp(id)); }

    void OnChangeHp(GeUnit& unit);
    void OnChangeShield(GeUnit& unit);
    void OnChangeMp(int id, float mp, float maxMp);
    void OnChangeExp(int id, int exp, int maxExp);
    void OnChangeLv(GeUnit& unit);
    void OnChangeMaxHp(GeUnit& unit);
    void OnChangeCamp(GeUnit& unit);
    void OnChangeName(int id, std::string_view name);
    void OnUpdateBuffer(GeUnit& unit);
    void OnSetAttackingUnitID(int id);
    void UpdateLocalPlayer();
    void SetHeroHpLine();
    void ShowHeroDamage(const HeroDpsData& data);
    void UpdateBackTypeID(GeUnit& unit);
    void OnShowSoulBuff(int unitId, int buffID, bool isShown);
    void OpenShop(int unitID, bool isShown);
    void PlayerLink(const BeShareUIWindowData& message);

    std::unique_ptr<BarStyle> m_style;
    Ref<host::Node> m_imageTextPanel;
    Vector3 m_mapOffset;
    OrderedMap<int, HudItem> m_hudItems;
    std::vector<int> m_hudItemsToRemove;
    std::deque<std::unique_ptr<UI_HPBase>> m_hudCache; // soldiers' bars, hidden
    Subscriptions m_events;
};

} // namespace zolt
