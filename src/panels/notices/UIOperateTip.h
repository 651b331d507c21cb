#pragma once

#include "host/text/Text.h"
#include "host/tween/Tween.h"
#include "ui/windows/UIView.h"

namespace zolt {

/// A bubble that pops up with a text, and disappears after its time.
class UIOprateTip
{
public:
    enum class BgColor
    {
        White,
        Yellow
    };

    void Init(host::Node& node);
    /// Shows the text for so many seconds, or for one if the number isn't above 0.
    void Show(std::string_view text, float seconds, BgColor color);
    /// Repeats the animation, with a new time.
    void Renew(float seconds);
    void Hide();
    void OnUpdate(float deltaTime);

    bool Active() const { return m_view.root->IsActive(); }
    const std::string& Text() const { return m_view.text->GetText(); }
    void SetPosition(Vector2 position) { m_view.rect->SetAnchoredPosition(position); }

private:
    struct View : UIView
    {
        Ref<host::RectTransform> rect = Own();
        Ref<host::Text> text = Child("text");
        Ref<host::Node> whiteBg = Child("WhiteBg");
        Ref<host::Node> yellowBg = Child("YellowBg");
    };

    View m_view;
    float m_millisecondsLeft = 0;
    host::TweenSlot m_pop;
};

} // namespace zolt
