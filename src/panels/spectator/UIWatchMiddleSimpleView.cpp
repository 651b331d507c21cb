#include "panels/spectator/UIWatchMiddleSimpleView.h"

#include "base/text/Format.h"
#include "core/events/Events.h"
#include "match/dispatch/GeMain.h"
#include "ui/touch/EventTriggerListener.h"
#include "ui/windows/ButtonView.h"

namespace zolt {

void UIWatchMiddleSimpleView::Init(host::Node& root, const ReplaySpeed& speed)
{
    m_view = BindView<View>(root);
    m_playSprite = m_view.playIcon->GetSprite();
    m_view.stop->Owner().SetActive(false);
    m_progress.InitAsClock(*m_view.progress);

    OnClick(*m_view.play, {&speed, [&speed] { speed.PlayOrPause(); }});
    OnClick(*m_view.slow, {&speed, [&speed] { speed.Slower(); }});
    OnClick(*m_view.fast, {&speed, [&speed] { speed.Faster(); }});
    m_events.Add(events::UIWatchMiddleSimpleView_OnSpeedChanged, [this](float now) { OnSpeedChanged(now); });
    OnSpeedChanged(speed.CurrentSpeed());
    m_timer = Timer::Run([this](float) { ShowProgress(); });
}

void UIWatchMiddleSimpleView::DeInit()
{
    m_events.Clear();
    m_timer.Cancel();
}

void UIWatchMiddleSimpleView::OnSpeedChanged(float speed) const
{
    const bool isHalf = speed == ReplaySpeed::kHalf;
    m_view.speed->SetText(Format("x {0}", isHalf ? "1/2" : std::to_string(std::lround(speed))));
    SetGrey(*m_view.slowIcon, isHalf);
    SetGrey(*m_view.fastIcon, speed == ReplaySpeed::kMaxSpeed);
    m_view.playIcon->SetSprite(speed == 0 ? m_playSprite : m_view.stop->GetSprite());
}

void UIWatchMiddleSimpleView::ShowProgress()
{
    GeMain& match = GeMain::Instance();
    m_progress.SetValue(static_cast<float>(match.GetViewReplayLastGameTime()) / 1000,
                        static_cast<float>(match.GetGameTime()) / 1000);
}

} // namespace zolt
