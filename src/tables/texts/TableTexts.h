#pragma once

#include "base/text/Format.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

/// The client's texts, by key, in the player's language.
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
/// The language's code, which is also the folder of its assets: "zh-CN".
std::string_view GetLanuageStr();
/// Follows the publish country. A country without a language of its own changes nothing.
void SetLanguage();

/// Which of the two text tables is asked first. The other one answers for keys that it lacks.
enum class TextSource : bool
{
    Content,
    Program
};

/// Empty for a text that isn't translated; the key between question marks when nobody knows it.
std::string GetText(uint64_t key, TextSource source = TextSource::Content);
std::string GetText(std::string_view key);
/// With the two characters "\n" as line feeds and without carriage returns.
std::string GetTextWithLines(uint64_t key, TextSource source = TextSource::Content);
std::string GetTextWithLines(std::string_view key);
/// Tables write line feeds as the two characters "\n".
std::string WithLineFeeds(std::string_view text);
/// A content text as it is stored; nothing for a key that the content lacks.
std::optional<std::string_view> TryGetText(uint64_t key);

/// The key is a number or written out.
template<class Key, class... Args>
std::string FormatText(const Key& key, const Args&... args)
{
    return FormatEx(GetText(key), args...);
}

/// An in-match text by its index.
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
