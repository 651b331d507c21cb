#pragma once

#include "base/text/Format.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

/// Finds the client's texts by their keys, in the player's language.
namespace zolt {

struct LanguageTable;
struct VoiceTable;

enum SeGlobalLanguage : uint8_t
{
    SGL_CHINESE_SIMPLE,
    SGL_CHINESE_FT,
    SGL_ENGLISH,
    SGL_JAPANESE,
    SGL_VIETNAM
};

SeGlobalLanguage GetLanguage();
/// The code of the language, such as "zh-CN", which is also the folder of its assets.
std::string_view GetLanuageStr();
/// Sets the language of the country where the game is published. Some countries have no language here;
/// for these it doesn't change.
void SetLanguage();

/// The table in which a text is looked up first. The other table has the keys that this one lacks.
enum class TextSource : bool
{
    Content,
    Program
};

/// Returns an empty text when there is no translation, and the key between question marks when it is unknown.
/// The client's own texts, whose keys begin with L, have line feeds in place of the two characters "\n".
std::string GetText(uint64_t key, TextSource source = TextSource::Content);
std::string GetText(std::string_view key);
/// The same, but the texts of all keys have line feeds, and no carriage returns.
std::string GetTextWithLines(uint64_t key, TextSource source = TextSource::Content);
/// Returns the text as the table has it: the two characters "\n" stay.
std::string GetStoredText(uint64_t key, TextSource source = TextSource::Content);
std::string GetStoredText(std::string_view key);
/// Tables write a line feed as the two characters "\n"; this puts real ones in.
std::string WithLineFeeds(std::string_view text);
/// A text of the content table as it is stored, or nothing when the table lacks the key.
std::optional<std::string_view> TryGetText(uint64_t key);

/// Fills the arguments into a text. The key is a number or a name.
template<class Key, class... Args>
std::string FormatText(const Key& key, const Args&... args)
{
    return FormatEx(GetText(key), args...);
}

/// A text for matches, by its index.
std::string GetClientTableText(int index);
std::optional<std::string> FindClientText(int index);

struct VoiceInfo
{
    const VoiceTable* row = nullptr; // null for an unknown key
    std::string_view text;           // a sound record in the language and dialect of the player
    bool hasDialects = false;
};
VoiceInfo GetVoiceInfo(uint32_t key);

} // namespace zolt
