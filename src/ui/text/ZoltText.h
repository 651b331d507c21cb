#pragma once

#include "host/text/Text.h"

namespace zolt {

/// A label that gets its text from the language tables once, in OnCreate.
class ZoltText : public host::Text
{
public:
    static void Describe(host::ComponentType& type);

    std::string TmpText;    // shown when the key has no text; if empty, the template's text is shown
    uint64_t uiLangKey = 0; // 0 for none

    /// Sets another text. If that is done before OnCreate, the label doesn't use the key.
    void SetText(std::string_view text) override;
    /// Sets the text without updating the mesh, so it shows only after the next change.
    void RawSetText(std::string_view text) { StoreText(text); }
    /// The key's text. When there is none, or the tables aren't loaded yet, the given one.
    std::string OnLocalize(std::string_view text) const;

    void OnCreate() override;

private:
    bool m_hasSetOtherText = false;
};

} // namespace zolt
