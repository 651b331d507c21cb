#include "ui/panels/kit/ValueBar.h"

#include "base/text/Format.h"
#include "ui/framework/helpers/UITween.h"

namespace zolt {

void ValueBar::Init(host::Node& root, std::string format)
{
    m_view = BindView<View>(root);
    m_format = std::move(format);
    m_fullSize = m_view.bar->SizeDelta();
    m_view.bar->SetSizeDelta({0, m_fullSize.y});
}

void ValueBar::SetValue(float max, float cur)
{
    if (!(max > 0 && cur <= max)) return;
    const Vector2 size{m_fullSize.x * std::max(cur, 0.0f) / max, m_fullSize.y};
    m_widthTween =
        UITween::Play(host::SizeTo(*m_view.bar, size, 0.15f, host::Ease::InCirc),
                      {.onComplete = [this, max, cur] { m_view.text->SetText(Format(m_format, cur, max)); }});
}

} // namespace zolt
