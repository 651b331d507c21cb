#pragma once

#include "host/ui/Image.h"
#include "panels/kit/ValueBar.h"
#include "panels/spectator/ReplaySpeed.h"

namespace zolt {

/// The buttons that change the speed of a replay, and its progress. The window has two sets of them.
class UIWatchMiddleSimpleView
{
public:
    void Init(host::Node& root, const ReplaySpeed& speed);
    void DeInit();

private:
    struct View : UIView
    {
        Ref<host::Node> play = Child("Play"), slow = Child("Slow"), fast = Child("Fast");
        Ref<host::Image> playIcon = Child("Play/Icon"), stop = Child("Play/Stop");
        Ref<host::Image> slowIcon = Child("Slow/Icon"), fastIcon = Child("Fast/Icon");
        Ref<host::Text> speed = Child("Speed/Text");
        Ref<host::Node> progress = Child("TimeProgress");
    };

    void OnSpeedChanged(float speed) const;
    void ShowProgress();

    View m_view;
    std::shared_ptr<host::Sprite> m_playSprite;
    ValueBar m_progress;
    TimerSlot m_timer;
    Subscriptions m_events;
};

} // namespace zolt
