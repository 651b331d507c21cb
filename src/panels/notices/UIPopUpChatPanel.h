#pragma once

#include "base/flow/Timer.h"
#include "host/tween/Tween.h"
#include "host/ui/Image.h"
#include "ui/windows/UIBase.h"

namespace zolt {

/// Shows a picture in a corner of the screen for a while, and fades it out.
class UIPopUpChatPanel : public UIBase
{
public:
    enum class AnchorType
    {
        LeftBottom,
        LeftTop,
        RightBottom,
        RightTop
    };
    static constexpr float kDefaultShowDuration = 2;

    /// Does nothing when there is no such sprite.
    void AddBossTipChat(std::string_view spriteName, Vector2 offset, float showDuration,
                        AnchorType anchorType);
    void AddChat(std::shared_ptr<host::Sprite> sprite, Vector2 offset,
                 float showDuration = kDefaultShowDuration, AnchorType anchorType = AnchorType::LeftTop);
    void CancelTipChat();

    void OnInit() override { Bind(m_view); }

private:
    struct View : UIView
    {
        Ref<host::Image> image = Child("Image");
    };

    void FadeOut();

    View m_view;
    TimerSlot m_timer;
    host::TweenSlot m_fade;
};

} // namespace zolt
