#include "host/store/Document.h"

#include "base/text/ParseNumber.h"
#include "host/store/WordReader.h"

#include <algorithm>
#include <cctype>

namespace zolt::host {

namespace {

Statement ReadStatement(WordReader& words, int depth)
{
    if (depth > Document::kDeepest) words.Fail(words.Line(), "blocks are nested too deeply");
    Statement statement;
    statement.line = words.Line();
    statement.name = words.TakeWord(depth > 0 ? "a name or }" : "a name");
    statement.isValue = words.IsSign('=');
    if (statement.isValue) {
        statement.words = words.TakeValue();
        return statement;
    }
    while (words.IsWord() && words.Line() == statement.line)
        statement.words.push_back(words.Take());
    if (words.IsSign('=')) words.Fail("{");
    if (words.IsSign('{')) {
        words.Take();
        while (!words.IsSign('}'))
            statement.body.push_back(ReadStatement(words, depth + 1));
        words.Take();
    }
    if (words.IsSign(',')) words.Take();
    return statement;
}

/// The items of "0..5" or "Life|Mana".
std::vector<std::string> ItemsOf(std::string_view list, Source source)
{
    constexpr int64_t kMost = 1000;
    std::vector<std::string> items;
    const size_t dots = list.find("..");
    if (dots == list.npos) {
        for (size_t start = 0; start <= list.size(); start += items.back().size() + 1)
            items.emplace_back(list.substr(start, list.find('|', start) - start));
        return items;
    }
    const std::optional<int> first = ParseNumber<int>(list.substr(0, dots));
    const std::optional<int> last = ParseNumber<int>(list.substr(dots + 2));
    if (!first || !last || *last < *first || int64_t{*last} - *first >= kMost)
        source.Fail(Format("expected up to {0} numbers, as in [1..5], found [{1}]", kMost, list));
    for (int64_t number = *first; number <= *last; ++number)
        items.push_back(std::to_string(number));
    return items;
}

std::vector<Repetition> CopiesOf(const std::string& name, Source source)
{
    const size_t open = name.find('[');
    const size_t close = name.find(']', open);
    if (open == name.npos) return {{name, "", -1}};
    if (close == name.npos) source.Fail(Format("expected ] in {0}", name));
    std::vector<Repetition> copies;
    for (const std::string& item : ItemsOf(std::string_view(name).substr(open + 1, close - open - 1), source))
        copies.push_back(
            {name.substr(0, open) + item + name.substr(close + 1), item, static_cast<int>(copies.size())});
    return copies;
}

} // namespace

Document Document::Read(std::string_view text, std::string_view file)
{
    Document document{std::string(file), {}};
    WordReader words(text, file);
    while (!words.IsEnd())
        document.statements.push_back(ReadStatement(words, 0));
    return document;
}

void Document::Fail(const Statement& statement, std::string_view message) const
{
    throw FormatError(Format("{0}:{1}: {2}", file, statement.line, message));
}

std::string Repetition::PutIn(std::string word) const
{
    constexpr std::string_view kMark = "$i";
    if (index < 0) return word;
    for (size_t at = word.find(kMark); at != word.npos; at = word.find(kMark, at)) {
        const bool isItem = !std::isalpha(static_cast<unsigned char>(word[at + kMark.size()])); // not "$ink"
        if (isItem) word.replace(at, kMark.size(), item);
        at += isItem ? item.size() : kMark.size();
    }
    return word;
}

Heading Heading::Read(Source source)
{
    const std::vector<std::string>& words = source->words;
    if (words.empty()) source.Fail(Format("expected the name of the {0}", source->name));
    if (words.size() > 1 && (words[1] != ":" || words.size() == 2))
        source.Fail(Format("expected a brace or \" : Base\" behind {0}, found {1}", words[0], words[1]));
    return {CopiesOf(words[0], source), {words.size() > 1 ? words.begin() + 2 : words.end(), words.end()}};
}

} // namespace zolt::host
