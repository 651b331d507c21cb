#include "tables/texts/TableTexts.h"

#include "base/Singleton.h"
#include "base/text/Ids.h"
#include "base/text/Utf.h"
#include "core/log/Q7Debug.h"
#include "core/settings/GameSetting.h"
#include "host/system/Device.h"
#include "tables/NamedTables.h"
#include "tables/rows/AreaconfigTable.h"
#include "tables/rows/ClientTextRaceTable.h"
#include "tables/rows/LanguageTable.h"
#include "tables/rows/VoiceTable.h"
#include "tables/texts/LocalizeManage.h"

#include <array>

namespace zolt {

namespace {

struct State : Singleton<State>
{
    SeGlobalLanguage language =
        host::thisDevice.language == host::Language::English ? SGL_ENGLISH : SGL_CHINESE_SIMPLE;
};

template<class Row>
using TextColumns = std::array<RowText Row::*, 5>; // by language

constexpr TextColumns<LanguageTable> kTexts = {&LanguageTable::kChinese, &LanguageTable::kChinese_FT,
                                               &LanguageTable::kEnglish, &LanguageTable::kJapanese,
                                               &LanguageTable::kVientnam};
constexpr TextColumns<VoiceTable> kVoices = {&VoiceTable::kContent, &VoiceTable::kContent_FT,
                                             &VoiceTable::kContent_English, &VoiceTable::kContent_Japanese,
                                             &VoiceTable::kContent_Vientnam};
/// Indexed by FangYanType.
constexpr std::array kDialects = {&VoiceTable::kContent, &VoiceTable::kContent_HN, &VoiceTable::kContent_SC,
                                  &VoiceTable::kContent_DB};

constexpr std::string_view kNoText = "-";

const LanguageTable* FindText(uint64_t key, TextSource source)
{
    TableManager<LanguageTable>* first = &LanguageTableMgr::Get();
    TableManager<LanguageTable>* second = &LanguageProgramTableMgr::Get();
    if (source == TextSource::Program) std::swap(first, second);
    const LanguageTable* row = first->GetTable(key);
    return row ? row : second->GetTable(key);
}

const RowText& VoiceText(const VoiceTable& row)
{
    if (GetLanguage() != SGL_CHINESE_SIMPLE) return row.*kVoices[GetLanguage()];
    return row.*kDialects[static_cast<size_t>(GameSetting::Instance().GetFangYanType())];
}

} // namespace

SeGlobalLanguage GetLanguage() { return State::Instance().language; }

std::string_view GetLanuageStr()
{
    constexpr std::string_view kCodes[] = {"zh-CN", "zh-TW", "en", "ja", "vi"};
    return kCodes[GetLanguage()];
}

void SetLanguage()
{
    switch (LocalizeManage::Instance().GetCountry()) {
    case AREACONFIG_COUNTRY_CN:
        State::Instance().language = SGL_CHINESE_SIMPLE;
        return;
    case AREACONFIG_COUNTRY_JP:
        State::Instance().language = SGL_JAPANESE;
        return;
    case AREACONFIG_COUNTRY_TW:
        State::Instance().language = SGL_CHINESE_FT;
        return;
    }
}

std::string GetText(uint64_t key, TextSource source)
{
    const bool isOwn = ULongId2String(key).starts_with('L');
    return isOwn ? GetTextWithLines(key, source) : GetStoredText(key, source);
}

std::string GetText(std::string_view key) { return GetText(String2ULongId(key)); }

std::string GetTextWithLines(uint64_t key, TextSource source)
{
    std::string text = WithLineFeeds(GetStoredText(key, source));
    std::erase(text, '\r');
    return text;
}

std::string GetStoredText(uint64_t key, TextSource source)
{
    if (key == 0 || key == String2ULongId(kNoText)) return {};
    const LanguageTable* row = FindText(key, source);
    if (!row) return Format("?{0}?", ULongId2String(key));
    const RowText& text = row->*kTexts[GetLanguage()];
    return text == kNoText ? std::string() : std::string(text);
}

std::string GetStoredText(std::string_view key) { return GetStoredText(String2ULongId(key)); }

std::string WithLineFeeds(std::string_view text)
{
    std::string lines(text);
    for (size_t at = 0; (at = lines.find("\\n", at)) != lines.npos;)
        lines.replace(at, 2, "\n");
    return lines;
}

std::optional<std::string_view> TryGetText(uint64_t key)
{
    const LanguageTable* row = LanguageTableMgr::Get().GetTable(key);
    if (!row) return std::nullopt;
    return (row->*kTexts[GetLanguage()]).View();
}

std::optional<std::string> FindClientText(int index)
{
    const ClientTextRaceTable* row = ClientTextRaceTableMgr::Get().GetTable(static_cast<uint32_t>(index));
    return row ? std::optional(GetText(row->iKey)) : std::nullopt;
}

std::string GetClientTableText(int index)
{
    if (std::optional<std::string> text = FindClientText(index)) return *std::move(text);
    Q7Debug::LogError(Format("ID doesn't Exist,Cannot Get TableData via ID:{0}", index));
    return {};
}

VoiceInfo GetVoiceInfo(uint32_t key)
{
    const VoiceTable* row = key == 0 ? nullptr : VoiceTableMgr::Get().GetTable(key);
    if (!row) {
        Q7Debug::LogError(Format("GetVoiceInfo failed, id : {0}", key));
        return {};
    }
    VoiceInfo info{row, VoiceText(*row), false};
    if (Utf16Length(info.text) <= 1) info.text = row->kContent;
    for (size_t dialect = 1; dialect < kDialects.size(); ++dialect)
        if (Utf16Length(row->*kDialects[dialect]) > 2) info.hasDialects = true;
    return info;
}

} // namespace zolt
