#pragma once

#include "base/containers/OrderedMap.h"
#include "panels/offers/UIRecommendButton.h"
#include "ui/windows/UIBase.h"

namespace zolt {

struct RacehelpTable;
struct UIEvent;

struct UIRecommendPanelView : UIView
{
    static constexpr size_t kUIPromiseButtonArrLength = 5;

    std::array<Ref<UIRecommendButton>, kUIPromiseButtonArrLength> ButtonArr =
        OptionalChildren("Panel/Btn_{0}");
    Ref<host::RectTransform> SelectorRectTransform = Child("Selector"); // the mark on the recommended button
    Ref<host::Text> CdText = Child("Panel/CD");
};

/// Offers five wish skills once, in the first minute of a match, and announces the wishes of the own camp.
class UIRecommendPanel : public UIBase
{
public:
    UIRecommendPanelView view;
    bool IsShowOnce = false;                       // the panel has been closed and won't open again
    OrderedMap<int, bool> RecordHasPlayDictionary; // the seats whose wishes were announced

    void InitUI();
    void DeInitUI();

    /// Opens the panel, except on the map of the guide, whose scripts open it.
    void OnOpenUIRecommendPanel();
    void OpenUIRecommendPanel();
    bool IsHaveTalentSKillId() const;
    void SetUIRecommendButtonArrData(const RacehelpTable& row);
    void SetSelectPosition(const RacehelpTable& row) const;

    void OnButtonClickCallback(UIRecommendButton& button);
    void OnTimerUpdatePerSecond(float seconds) const;
    void OnCountDownComplete() { SelectOverCallback(); }
    void SelectOverCallback();

    /// The button of the recommended skill, or null.
    UIRecommendButton* Lua_GetDefaultSelectedBtn() const;
    void Lua_OnButtonClickCallback();

    void UpdateRecommentEvent(const UIEvent& event);

    void OnInit() override { InitUI(); }
    void OnShow() override;
    void OnHide() override;
    void OnUpdate(float) override;
    void OnFinialize() override { DeInitUI(); }

private:
    UIRecommendButton* RecommendedIn(const RacehelpTable& row) const;

    const RacehelpTable* m_raceHelpTable = nullptr;
    bool m_isCountDownRun = false;
    int m_lastCountDownTime = 0;
    Subscriptions m_opening;
};

} // namespace zolt
