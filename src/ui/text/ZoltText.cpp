#include "ui/text/ZoltText.h"

#include "base/text/Ids.h"
#include "tables/NamedTables.h"
#include "tables/texts/Localization.h"
#include "tables/texts/TableTexts.h"

namespace zolt {

void ZoltText::Describe(host::ComponentType& type)
{
    Text::Describe(type);
    type.Add<&ZoltText::TmpText>("TmpText").Add<&ZoltText::uiLangKey>("uiLangKey");
}

void ZoltText::SetText(std::string_view text)
{
    m_hasSetOtherText = true;
    Text::SetText(text);
}

std::string ZoltText::OnLocalize(std::string_view text) const
{
    const bool hasKey = uiLangKey != 0 && uiLangKey != UINT64_MAX;
    if (!hasKey || !LanguageProgramTableMgr::Get().IsLoaded()) return std::string(text);
    const std::string found = GetTextWithLines(uiLangKey, TextSource::Program);
    const bool isMissing = found.empty() || found == "?" + ULongId2String(uiLangKey) + "?";
    return isMissing ? std::string(text) : found;
}

void ZoltText::OnCreate()
{
    Text::OnCreate();
    if (!m_hasSetOtherText) Text::SetText(OnLocalize(TmpText.empty() ? GetText() : TmpText));
    if (const auto& font = Localization::Instance().kCurrFont) SetFont(font);
}

} // namespace zolt
