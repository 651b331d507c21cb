#pragma once

#include "host/ui/LayoutGroups.h"
#include "ui/text/ZQText.h"
#include "ui/windows/UIBase.h"

namespace zolt {

/// The position of a tip's bubble on the screen, and the corner of the bubble that is there.
struct TipPlace
{
    Vector2 point;
    Vector2 pivot;
    bool operator==(const TipPlace&) const = default;
};

/// Places the bubble on that side of the trigger that is closer to the middle of the screen, and within the
/// screen's height. All values are pixels.
TipPlace PlaceTip(Vector2 trigger, float bubbleHeight, Vector2 screen);

/// The bubble beside a button that is held: it has a tip, and a line for a countdown.
class UITouchTipsPanel : public UIBase
{
public:
    using UIBase::Show;
    /// The id shows the code that opened the bubble whether it still has its tip.
    void Show(std::string_view tipString, Vector3 triggerWorldPosition, int vantorObjectInstanceID = -1);
    int VantorObjectInstanceID() const { return m_ownerId; }

    void UpdateTipString(std::string_view tipString);
    void SetText(std::string_view tipString) { UpdateTipString(tipString); }
    void SetTextTimeActive(bool isActive) { m_view.time->SetActive(isActive); }
    void UpdateTextTime(std::string_view timeString) { m_view.time->SetText(timeString); }

    void OnInit() override;
    void OnFocus(bool isFocus) override;
    void OnHide() override;
    void OnUpdate(float) override;

private:
    struct View : UIView
    {
        Ref<ZQText> tip = Child("Text_base");
        Ref<host::LayoutElement> tipLayout = Child("Text_base");
        Ref<ZQText> time = Child("Text_time");
    };

    void AskForPlace() { m_needsPlace = true; }
    float LayOutBubble();

    View m_view;
    Vector3 m_triggerPosition;
    int m_ownerId = -1;
    bool m_needsPlace = false;
};

} // namespace zolt
