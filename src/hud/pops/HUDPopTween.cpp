#include "hud/pops/HUDPopTween.h"

#include "core/nodes/GameObjectEx.h"
#include "hud/bars/OverUnits.h"
#include "match/camera/FollowTarget.h"
#include "ui/windows/UIView.h"

namespace zolt {

void HUDPopTween::OnCreate()
{
    m_place = Owner().LocalPosition();
    m_onScreen = &Owner().Child(0);
    host::Text* text = Owner().GetInChildren<host::Text>(true);
    m_text = text ? text : &ChildOf<host::Text>(m_onScreen->Child(0), {});
    for (host::TweenAnimation* tween : Owner().GetAllInChildren<host::TweenAnimation>(true))
        m_animations.emplace_back(tween);
    GameObjectEx::SetVisibleWithScale(m_onScreen.Get(), false);
    if (m_animations.empty()) return;

    const auto way =
        std::ranges::find_if(m_animations, [](const auto& tween) { return !tween->path.empty(); });
    (way != m_animations.end() ? *way : m_animations.front())
        ->onComplete.Add(bind<&HUDPopTween::Finish>(this));
}

void HUDPopTween::Play()
{
    m_isPlaying = true;
    FollowCamera(ScreenView()); // the manager may be new, and only follow from the next frame on
    GameObjectEx::SetVisibleWithScale(m_onScreen.Get(), true);
    for (const auto& tween : m_animations)
        tween->Play();
    if (m_animations.empty())
        m_withoutTween = Timer::Wait(m_secondsWithoutTween, bind<&HUDPopTween::Finish>(this), this, true);
}

void HUDPopTween::Show(bool isShown)
{
    if (isShown) Owner().SetLocalPosition(m_place);
    GameObjectEx::FastSetActive(&Owner(), isShown);
}

void HUDPopTween::Finish()
{
    m_isPlaying = false;
    GameObjectEx::SetVisibleWithScale(m_onScreen.Get(), false);
    for (const auto& tween : m_animations)
        tween->Rewind();
    m_onComplete();
}

void HUDPopTween::FollowCamera(const ScreenView& view) const
{
    m_onScreen->SetPosition(view.Project(Owner().Position()));
}

void HUDPopCustomTween::Init(std::string_view text, float time, Vector3 pos, BeFontEffectSize fontSize,
                             int followTarget)
{
    const bool isBig = fontSize == BFES_BIG || fontSize == BFES_CHARACTER || fontSize == BFES_BIG_NEW;
    SetValue(text);
    SetPostion(pos);
    Owner().GetOrAdd<FollowTarget>().SetTarget(followTarget, pos.y);
    m_text->SetFontSize(isBig ? 4.5f : 3.5f); // the template scales it up
    m_secondsWithoutTween = time;
    for (const auto& tween : m_animations) {
        tween->duration = time;
        tween->delay = 0;
    }
}

} // namespace zolt
