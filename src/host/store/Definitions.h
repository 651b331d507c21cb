#pragma once

#include "host/store/Document.h"

#include <map>

namespace zolt::host {

/// Knows what the names in a document mean. Constants ("$gold = ...") and styles ("style Title { }") are
/// looked for at the top level of the document itself, then in the theme. Lives as long as one asset is
/// being read.
class Definitions
{
public:
    /// The folder of the theme and of the parts that templates name without a path.
    static constexpr std::string_view kKit = "UI/Kit/";

    /// By its path in the resource store, with ending; null when there is none.
    const Document* Open(const std::string& path);

    Source FindStyle(const Document& from, std::string_view name);

    /// The words of a value with constants put in, "$i" replaced by the item of the repetition, and of
    /// "Chinese | English" the side of the device's language.
    std::vector<std::string> ValueOf(Source value, const Repetition& repetition);

    /// A constant or a style.
    static bool IsDefinition(const Statement& statement);

private:
    template<class Fits>
    Source Find(const Document& from, Fits fits);
    void Expand(Source value, const Repetition& repetition, int depth, std::vector<std::string>& words);

    std::map<std::string, Document> m_documents;
};

} // namespace zolt::host
