#include "host/store/Definitions.h"

#include "base/text/Format.h"
#include "host/store/Assets.h"
#include "host/system/Device.h"

#include <algorithm>
#include <cctype>

namespace zolt::host {

namespace {

bool IsConstant(std::string_view word)
{
    return word.size() > 1 && word[0] == '$' && std::isalpha(static_cast<unsigned char>(word[1]));
}

void KeepOwnLanguage(std::vector<std::string>& words)
{
    const auto bar = std::ranges::find(words, "|");
    if (bar == words.end() || words.size() == 1) return;
    if (thisDevice.language == Language::Chinese)
        words.erase(bar, words.end());
    else
        words.erase(words.begin(), bar + 1);
}

} // namespace

const Document* Definitions::Open(const std::string& path)
{
    if (const auto known = m_documents.find(path); known != m_documents.end()) return &known->second;
    const std::optional<AssetFile> file = Assets::Open(path);
    return file ? &m_documents.emplace(path, Document::Read(file->bytes, path)).first->second : nullptr;
}

template<class Fits>
Source Definitions::Find(const Document& from, Fits fits)
{
    const auto findIn = [&](const Document* document) -> Source {
        if (!document) return {};
        const auto found = std::ranges::find_if(document->statements, fits);
        return {document, found == document->statements.end() ? nullptr : &*found};
    };
    const Source own = findIn(&from);
    return own ? own : findIn(Open(std::string(kKit) + "Theme.theme"));
}

Source Definitions::FindStyle(const Document& from, std::string_view name)
{
    return Find(from, [&](const Statement& statement) {
        return statement.name == "style" && !statement.words.empty() && statement.words[0] == name;
    });
}

bool Definitions::IsDefinition(const Statement& statement)
{
    return statement.isValue ? IsConstant(statement.name) : statement.name == "style";
}

std::vector<std::string> Definitions::ValueOf(Source value, const Repetition& repetition)
{
    std::vector<std::string> words;
    Expand(value, repetition, 0, words);
    KeepOwnLanguage(words);
    return words;
}

void Definitions::Expand(Source value, const Repetition& repetition, int depth,
                         std::vector<std::string>& words)
{
    constexpr int kDeepest = 8;
    if (depth > kDeepest) value.Fail(Format("{0} is made of itself", value->name));
    for (const std::string& written : value->words) {
        std::string word = repetition.PutIn(written);
        if (!IsConstant(word)) {
            words.push_back(std::move(word));
            continue;
        }
        const Source constant = Find(*value.document, [&](const Statement& s) { return s.name == word; });
        if (!constant) value.Fail(Format("expected a constant of this file or the theme, found {0}", word));
        Expand(constant, repetition, depth + 1, words);
    }
}

} // namespace zolt::host
