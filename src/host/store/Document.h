#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace zolt::host {

/// "name = words", or "name words { statements }", where words and braces may be left out.
struct Statement
{
    std::string name;
    std::vector<std::string> words;
    std::vector<Statement> body;
    bool isValue = false;
    int line = 0;
};

/// A text that is split into statements, but not interpreted yet. Templates, atlases and the theme are
/// documents.
struct Document
{
    std::string file;
    std::vector<Statement> statements;

    /// The greatest depth of nested blocks, and of everything that is made from them.
    static constexpr int kDeepest = 100;

    static Document Read(std::string_view text, std::string_view file);
    /// Throws a FormatError with the file and the statement's line.
    [[noreturn]] void Fail(const Statement& statement, std::string_view message) const;
};

/// A statement with the document that contains it.
struct Source
{
    const Document* document = nullptr;
    const Statement* statement = nullptr;

    explicit operator bool() const { return statement != nullptr; }
    const Statement* operator->() const { return statement; }
    Source Within(const Statement& inner) const { return {document, &inner}; }
    [[noreturn]] void Fail(std::string_view message) const { document->Fail(*statement, message); }
};

/// One of the copies that a name with brackets stands for: "Item_[0..5]", "Txt_[Life|Mana]".
struct Repetition
{
    std::string name; // "Item_3"
    std::string item; // "3"
    int index = -1;   // from 0; -1 for a name without brackets

    /// Replaces each "$i" in a word by the item.
    std::string PutIn(std::string word) const;
};

/// The words before the braces in "node Item_[0..5] : Slot Hidden { }".
struct Heading
{
    std::vector<Repetition> copies;
    std::vector<std::string> bases;

    static Heading Read(Source source);
};

} // namespace zolt::host
