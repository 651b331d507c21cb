#include "panels/kit/ValueBar.h"

#include "base/flow/Clock.h"
#include "base/math/Numbers.h"
#include "base/text/Format.h"
#include "base/text/TimerUti.h"
#include "ui/helpers/UITween.h"

namespace zolt {

namespace {

constexpr float kMoveSeconds = 0.15f;

} // namespace

void ValueBar::Init(host::Node& root, std::string format)
{
    m_view = BindView<View>(root);
    m_format = std::move(format);
    m_fullSize = m_view.bar->SizeDelta();
    m_view.bar->SetSizeDelta({0, m_fullSize.y});
}

void ValueBar::SetValue(float max, float cur)
{
    if (!(max >= 0 && cur <= max)) return;
    if (max == m_max && cur == m_cur) return;
    // Without this, the bar would never arrive while the value keeps changing, as life does in a fast replay.
    if (Clock::realtime - m_movingSince > 2 * kMoveSeconds) m_widthTween.Complete();
    if (!m_widthTween.IsPlaying()) m_movingSince = Clock::realtime;

    m_max = max;
    m_cur = cur;
    const Vector2 size{m_fullSize.x * ratio(std::max(cur, 0.0f), max), m_fullSize.y};
    m_widthTween = UITween::Play(host::SizeTo(*m_view.bar, size, kMoveSeconds, host::Ease::InCirc),
                                 {.onComplete = bind<&ValueBar::SetText>(this)});
}

void ValueBar::SetText()
{
    if (!m_format.empty()) return m_view.text->SetText(Format(m_format, m_cur, m_max));
    TimerUti::GetTime(TimerFomatType::MS, m_cur, m_text.Clear()).Append(" / ");
    m_view.text->SetText(TimerUti::GetTime(TimerFomatType::MS, m_max, m_text).ToString());
}

} // namespace zolt
