#pragma once

#include "base/containers/OrderedMap.h"
#include "core/events/UIEvent.h"
#include "hud/buttons/UIBuffButton.h"
#include "ui/windows/UIBase.h"

#include <deque>
#include <memory>

namespace zolt {

struct BufferTable;
struct GeUnitBuffer;

/// The buffs on the player's hero, with one icon for each type, those with the longest time first. Beside
/// them are the recommended talent and, if a hero of the match depends on it, a sign for day or night.
class UIBuffPanel : public UIBase
{
public:
    static constexpr size_t kIcons = 11;

    OrderedMap<std::string, std::shared_ptr<host::Sprite>> buffIconDictionary;

    void OnInit() override;
    void OnInitAfter() override { Show(); }
    void OnUpdate(float deltaTime) override;

    void AddEvent();
    void RemoveEvent() { m_events.Clear(); }
    void AddBuff(const UIEvent& event);
    void RemoveBuff(const UIEvent& event);
    void ShowRecommendBtn(const UIEvent& event);

    /// The icon of a type, or null when it isn't shown.
    UIBuffButton* GeBuffItemInUsed(int bufferTypeId) const;
    int GetSameBuffCountByTypeId(int buffTypeId) const;

private:
    struct View : UIView
    {
        Ref<host::Node> original = Child("buffBtn").Hidden();
        std::array<Ref<host::RectTransform>, kIcons> places = Children("Pos_{0}");
        Ref<host::Node> recommended = Child("RecomendBtn");
        Ref<host::Node> dayNight = SpareChild("DayNightBuffIcon").Hidden();
        Ref<host::Image> dayNightIcon = SpareChild("DayNightBuffIcon/Icon");
    };

    void ShowBuff(const GeUnitBuffer& buff, const BufferTable& row, int duration);
    std::shared_ptr<host::Sprite> IconOf(const BufferTable& row);
    /// The icon of this type, or a free one. Null when all are taken.
    UIBuffButton* TakeIcon(int bufferTypeId);
    void BackItem(UIBuffButton& icon);
    void FollowHero();
    void BackAll();
    void UpdateLocalPosition();
    void InitDayNightBuffIcon();
    void RefreshDayNightIcon(bool isNight);

    View m_view;
    std::deque<UIBuffButton> m_icons;
    std::vector<UIBuffButton*> m_used, m_unused;
    std::unique_ptr<UIBuffButton> m_recommended;
    int m_hero = 0; // the hero whose buffs are shown
    Subscriptions m_dayNight;
};

} // namespace zolt
