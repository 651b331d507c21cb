#pragma once

#include "base/flow/GameTimer.h"
#include "base/text/ZString.h"
#include "feed/records/ShowRecords.h"
#include "host/motion/Animation.h"
#include "host/scene/Template.h"
#include "host/text/Text.h"
#include "host/tween/Tween.h"
#include "host/ui/Image.h"
#include "ui/windows/UIView.h"

namespace zolt {

/// The progress bar of a stage, with an icon, a time and two texts, and the markers that run along it.
class GuanQiaProgress : public host::Component
{
public:
    static constexpr size_t kCacheNum = 6;

    void Init();
    /// Sets up, changes or hides the bar, depending on the message.
    void UpdateGuanQiaProgress(const BeShareUIWindowData& data);
    void Show() { Owner().SetActive(true); }
    void Hide() { Owner().SetActive(false); }

    /// Starts a marker, with a sprite of the match's atlas or, without a name, the one that it already has.
    void PlayAni(std::string_view icon);
    /// Hides the markers that have reached the end.
    void OnUpdate();

    void SetProgressValue(float value);
    /// Empties the bar in so many seconds.
    void SetProgressValueTime(float seconds);
    /// The time is in milliseconds.
    void SetTime(float t);

private:
    struct View : UIView
    {
        Ref<host::Image> iconGround = Child("GuanQiaJinDuBar/IconBg");
        Ref<host::Image> progress = Child("GuanQiaJinDuBar/Progress");
        Ref<host::Image> icon = Child("GuanQiaJinDuBar/Icon");
        Ref<host::Text> content = Child("GuanQiaJinDuBar/Content");
        Ref<host::Text> time = Child("GuanQiaJinDuBar/Time");
        Ref<host::Text> value = Child("GuanQiaJinDuBar/ValueText");
    };

    /// A marker. Its node is active while it runs.
    struct GuanQiaLineAni : UIView
    {
        Ref<host::Animation> animation = Own();
        Ref<host::Image> icon = Child("point/Image");
    };

    void SetUp(const BeShareUIWindowData& data);
    void Change(const BeShareUIWindowData& data);
    void ShowRemainingTime(const BeShareUIWindowData& data);
    void ShowIconOf(uint32_t unitType) const;
    const GuanQiaLineAni& AddMarker();

    View m_view;
    BeShareUIWindowData m_initData;
    ZString m_timeStr{10};
    host::TweenSlot m_drain;
    std::shared_ptr<host::Template> m_aniPrefab;
    std::vector<GuanQiaLineAni> m_markers;
    GameTimer m_time{0.2f};
};

} // namespace zolt
