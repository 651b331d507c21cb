#pragma once

#include "base/flow/Timer.h"
#include "host/text/Text.h"
#include "host/tween/TweenAnimation.h"

namespace zolt {

class ScreenView;

enum BeFontEffectSize : int
{
    BFES_SMALL,
    BFES_BIG,
    BFES_CHARACTER,
    BFES_BIG_NEW
};

/// A number over a unit. Its node stands in the scene; its first child is kept where the camera sees that,
/// and holds the text with the template's tweens. So all numbers are drawn at once, by one canvas.
class HUDPopTween : public host::Component
{
public:
    void OnCreate() override;
    void Play();
    /// Shown, it stands where it stood when it was made. Hidden, it stays active and is parked far away.
    void Show(bool isShown);

    /// Called when the tween that moves it has ended, or else the first.
    void SetComplete(Handler<> callback) { m_onComplete = std::move(callback); }
    void SetValue(std::string_view str) { m_text->SetText(str); }
    void SetPosition(Vector3 v) { Owner().SetPosition(v); }
    bool IsPlaying() const { return m_isPlaying; }
    void FollowCamera(const ScreenView& view) const;

protected:
    Ref<host::Text> m_text;
    std::vector<Ref<host::TweenAnimation>> m_animations;
    float m_secondsWithoutTween = 1;

private:
    void Finish();

    Vector3 m_place;
    Ref<host::Node> m_onScreen;
    Handler<> m_onComplete;
    TimerSlot m_withoutTween;
    bool m_isPlaying = false;
};

/// A text that the simulation asks for, for as long as it says.
class HUDPopCustomTween : public HUDPopTween
{
public:
    /// The time is in seconds.
    void Init(std::string_view kText, float fTime, Vector3 pos, BeFontEffectSize eFontSize,
              int iFollowTarget);
};

} // namespace zolt
