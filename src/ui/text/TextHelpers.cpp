#include "ui/text/TextHelpers.h"

#include "base/flow/Clock.h"
#include "core/log/Q7Debug.h"

#include <ctime>

namespace zolt {

namespace {

/// The first `count` lines with their line feeds, or the whole text if it has fewer.
std::string_view FirstLines(std::string_view text, size_t count)
{
    size_t length = 0;
    for (; count > 0 && length < text.size(); --count)
        length = std::min(text.find('\n', length), text.size()) + 1;
    return text.substr(0, length);
}

} // namespace

void TypewriterEffect::Describe(host::ComponentType& type)
{
    type.Add<&TypewriterEffect::charsPerSecond>("charsPerSecond");
}

void TypewriterEffect::SetTypewriterEffect(std::string_view content, Handler<> onFinish)
{
    m_words = content;
    m_onFinish = std::move(onFinish);
}

void TypewriterEffect::OnFrame()
{
    if (!m_isActive || !m_words || (m_timer += Clock::deltaSeconds) < charsPerSecond) return;
    m_timer = 0;
    const std::string_view shown = FirstLines(*m_words, ++m_shownLines);
    shown.size() < m_words->size() ? Show(shown) : Finish();
}

void TypewriterEffect::Finish()
{
    m_isActive = false;
    m_timer = 0;
    m_shownLines = 0;
    Show(m_words.value_or(""));
    m_onFinish();
}

void TypewriterEffect::Show(std::string_view text) const
{
    need(Owner().Get<host::TextGraphic>(), "text of a typewriter").SetText(text);
}

void SysTime::Describe(host::ComponentType& type)
{
    type.Add<&SysTime::mTimeText>("mTimeText").Add<&SysTime::fInterval>("fInterval");
}

void SysTime::OnCreate()
{
    if (!mTimeText) Q7Debug::LogError("没有指定时间Text");
    WriteTime();
}

void SysTime::OnFrame()
{
    if (Clock::realtime - m_lastTime > fInterval) WriteTime();
}

void SysTime::WriteTime()
{
    m_lastTime = Clock::realtime;
    if (!mTimeText) return;
    const std::time_t now = std::time(nullptr);
    std::tm local{};
    localtime_r(&now, &local);
    mTimeText->SetText(Format("{0}:{1}", local.tm_hour, local.tm_min));
}

void UIChatInputPlaceholder::OnEnable()
{
    Graphic::OnEnable();
    Callback(true);
}

void UIChatInputPlaceholder::OnDisable()
{
    Graphic::OnDisable();
    Callback(false);
}

} // namespace zolt
