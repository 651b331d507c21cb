#pragma once

#include "host/ui/Graphic.h"
#include "host/ui/Layout.h"

#include <string>
#include <string_view>

namespace zolt::host {

/// Base of the graphics that show a text, as controls use them.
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

    /// Turn this off for text that players type.
    virtual void SetReadsMarkup(bool) {}

    /// The caret in front of the character that starts at this byte of the text: a rectangle without width,
    /// in the space of this one.
    virtual Rect CaretAt(size_t place) const = 0;

protected:
    /// Stores a text that is shown only with the next change of the graphic.
    void StoreText(std::string_view text) { m_text = text; }

private:
    std::string m_text;
};

} // namespace zolt::host
