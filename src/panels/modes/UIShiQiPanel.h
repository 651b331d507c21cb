#pragma once

#include "host/text/Text.h"
#include "ui/windows/UIBase.h"

namespace zolt {

/// Shows the own camp's morale as the difference from the mid value. Pressing the icon shows the bonus.
class UIShiQiPanel : public UIBase
{
public:
    void RefreshShiQiUI();
    /// The text with a line for each camp. The flag says that the own camp has the bonus.
    std::string GetShiQiDes(bool isCampShiQiAdded) const;

    void OnInit() override;
    void OnInitAfter() override { Show(); }
    void OnUpdate(float deltaTime) override;

private:
    static constexpr int kShiQiLevel1 = 27, kShiQiLevel2 = 35;

    struct View : UIView
    {
        Ref<host::Text> shiQi = SpareChild("Value");
        Ref<host::RectTransform> icon = Child("Image");
    };

    void OnInitData();
    void RegisterTouchListener();
    static void PopTip(int camp, int level);
    std::string DescribeCamp(std::string_view labelKey, int morale, bool hasBonus) const;

    View m_view;
    float m_deltaTime = 0; // seconds since the last refresh
    int m_lastShiQi = 0;
    int m_minShiQi = 20; // the mid value
    // Tenths of a percent for each point.
    int m_addDamageBuffer = 25;
    int m_decDamageBuffer = 25;
};

} // namespace zolt
