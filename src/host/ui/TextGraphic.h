#pragma once

#include "host/ui/Graphic.h"
#include "host/ui/Layout.h"

#include <string>
#include <string_view>

namespace zolt::host {

/// A graphic that shows a text: what controls know of texts.
class TextGraphic : public Graphic
{
public:
    static void Describe(ComponentType& type)
    {
        Graphic::Describe(type);
        type.Add<&TextGraphic::m_text>("text");
    }

    const std::string& GetText() const { return m_text; }
    virtual void SetText(std::string_view text)
    {
        if (text == m_text) return;
        m_text = text;
        VerticesChanged();
        LayoutChanged(GetRect());
    }

    /// Off for what players type.
    virtual void SetReadsMarkup(bool) {}

    /// The line in front of the character that starts at this byte of the text, in the rectangle's space;
    /// it has no width.
    virtual Rect CaretAt(size_t place) const = 0;

protected:
    /// For a text that is to be seen with the next change only.
    void StoreText(std::string_view text) { m_text = text; }

private:
    std::string m_text;
};

} // namespace zolt::host
