#pragma once

#include "base/Life.h"
#include "base/text/ZString.h"
#include "host/text/Text.h"
#include "host/tween/Tween.h"
#include "ui/windows/UIView.h"

namespace zolt {

/// A value against its maximum: a bar that moves to its width, and a text that follows when it is there.
class ValueBar : public Living
{
public:
    /// The format gets the value as {0} and the maximum as {1}. The template has the bar at its full width.
    void Init(host::Node& root, std::string format = "{0} / {1}");
    /// For seconds: "01 : 05 / 10 : 00".
    void InitAsClock(host::Node& root) { Init(root, {}); }
    /// Ignored unless the value is within the maximum.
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
