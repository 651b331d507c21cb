#pragma once

#include "base/containers/OrderedMap.h"
#include "base/flow/Timer.h"
#include "core/events/Subscriptions.h"
#include "host/controls/Button.h"
#include "host/text/Text.h"
#include "host/ui/Image.h"
#include "ui/windows/UIView.h"

#include <memory>

namespace zolt {

struct BeShareUIWindowData;
struct UnitTable;

/// The button for an interaction with a unit, with a bar that fills during the interaction. The destructor
/// removes its node.
class UIInterfaceItem
{
public:
    struct View : UIView
    {
        Ref<host::Button> button = Own();
        Ref<host::Image> icon = Child("Mask/Icon");
        Ref<host::Image> fill = Child("Fill");
        Ref<host::Text> name = Child("Name/Text");
        Ref<host::Node> coolDownEffect = Child("CDEffect");
    };

    UIInterfaceItem(host::Node& source, const UnitTable& unit, Handler<> onClick);
    ~UIInterfaceItem();

    bool IsVisible() const { return m_view.root->IsActive(); }
    void SetVisible(bool isVisible) const { m_view.root->SetActive(isVisible); }

    bool IsCasting() const { return m_isRunning; }
    /// onTick is called with milliseconds.
    void BeginCast(float seconds, Handler<float> onTick, Handler<> onEnd);
    void AdvanceCast(float seconds);

private:
    View m_view;
    TimerSlot m_timer;
    float m_castProgress = 0, m_castTime = 0; // seconds
    bool m_isRunning = false;
};

/// Shows a button for each unit that the match has announced, such as neutral shops and boxes, while the hero
/// is near. It belongs to the hub's template.
class UIUnitInterface : public Living
{
public:
    explicit UIUnitInterface(host::Node& panel);

    void RecvShareData(const BeShareUIWindowData& message);
    void OnUpdate(float seconds);

private:
    struct View : UIView
    {
        UIInterfaceItem::View prefab = Child("SkillCastBar").Hidden();
    };
    struct InteractionData
    {
        int id = 0; // the kind of interaction
        uint32_t value1 = 0;
        float distance = 0; // metres
    };

    void Announce(const BeShareUIWindowData& message);
    void Withdraw(int unit);
    void TakeResult(const BeShareUIWindowData& message, const InteractionData& record);
    void HandleCheckItem();
    void CreatItem(int unit, const InteractionData& record);
    void Operate(int unit);
    void BeginCast(int unit, float range, float seconds);
    void OnUpdateFrame(int unit, float range, float milliseconds);
    /// Removes the unit's button. A button that the open shop hides stays.
    void RemoveItem(int unit);
    void OnRevWildShopData(int unit, bool visible);
    UIInterfaceItem* GetItemWithID(int unit);
    bool IsHeroDying() const;

    View m_view;
    OrderedMap<int, InteractionData> m_interactions; // both maps have the unit's id as key
    OrderedMap<int, std::unique_ptr<UIInterfaceItem>> m_items;
    int m_localID = -1;
    int m_trgUnitID = -1;  // the unit that began the last cast
    float m_nextCheck = 0; // seconds to the next check
    Subscriptions m_events;
};

} // namespace zolt
