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

/// A number over a unit. Its node has a place in the scene. The first child is moved to the matching point on
/// the screen, and has the copy of the template, a text with tweens. So one canvas draws all numbers at once.
class HUDPopTween : public host::Component
{
public:
    void OnCreate() override;
    void Play();
    /// Shows the number at the place where its node was created, or hides it. A hidden node stays active, but
    /// is moved far away.
    void Show(bool isShown);

    /// The callback runs at the end of the tween that moves the number, or else of the first tween.
    void SetComplete(Handler<> callback) { m_onComplete = std::move(callback); }
    void SetValue(std::string_view str) { m_text->SetText(str); }
    void SetPostion(Vector3 v) { Owner().SetPosition(v); }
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

/// A text of the simulation, which also sets how long it shows.
class HUDPopCustomTween : public HUDPopTween
{
public:
    /// The time is in seconds.
    void Init(std::string_view text, float time, Vector3 pos, BeFontEffectSize fontSize, int followTarget);
};

} // namespace zolt
