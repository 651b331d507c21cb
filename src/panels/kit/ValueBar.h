#pragma once

#include "base/Life.h"
#include "base/text/ZString.h"
#include "host/text/Text.h"
#include "host/tween/Tween.h"
#include "ui/windows/UIView.h"

namespace zolt {

/// Shows a value and its maximum: as a bar with an animated width, and as a text that changes when the bar
/// has arrived.
class ValueBar : public Living
{
public:
    /// The format gets the value as {0} and the maximum as {1}. The template has the bar at its full width.
    void Init(host::Node& root, std::string format = "{0} / {1}");
    /// For seconds: "01 : 05 / 10 : 00".
    void InitAsClock(host::Node& root) { Init(root, {}); }
    /// Does nothing if the value exceeds the maximum.
    void SetValue(float max, float cur);

private:
    struct View : UIView
    {
        Ref<host::RectTransform> bar = Child("Bar");
        Ref<host::Text> text = Child("Text");
    };

    void SetText();

    View m_view;
    std::string m_format; // empty for a clock
    ZString m_text{40};
    Vector2 m_fullSize;
    float m_max = -1, m_cur = 0; // no maximum yet
    double m_movingSince = 0;    // real seconds
    host::TweenSlot m_widthTween;
};

} // namespace zolt
