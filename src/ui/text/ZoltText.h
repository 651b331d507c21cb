#pragma once

#include "host/text/Text.h"

namespace zolt {

/// A label that takes its text from the language tables, once, when it is created.
class ZoltText : public host::Text
{
public:
    static void Describe(host::ComponentType& type);

    std::string TmpText;    // shown when the key gives no text; without it, the template's text is
    uint64_t uiLangKey = 0; // 0 for none

    /// A text that is set before the creation stays.
    void SetText(std::string_view text) override;
    /// To be seen with the next change only.
    void RawSetText(std::string_view text) { StoreText(text); }
    /// The key's text, or else the given one.
    std::string OnLocalize(std::string_view text) const;

    void OnCreate() override;

private:
    bool m_hasSetOtherText = false;
};

} // namespace zolt
