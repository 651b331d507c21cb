#pragma once

#include "host/store/Document.h"

#include <map>

namespace zolt::host {

/// Finds what the names in a document stand for. Constants ("$gold = ...") and styles ("style Title { }") are
/// searched at the top level of the document itself, then in the theme. Each asset is read with a new object
/// of this class.
class Definitions
{
public:
    /// The folder of the theme and of the parts that templates name without a path.
    static constexpr std::string_view kKit = "UI/Kit/";

    /// Reads a document by its path in the resource store, with ending; null when there is none.
    const Document* Open(const std::string& path);

    Source FindStyle(const Document& from, std::string_view name);

    /// The words of a value. Constants are replaced by their values, and "$i" by the item of the repetition.
    /// Of "Chinese | English" only the part in the device's language is returned.
    std::vector<std::string> ValueOf(Source value, const Repetition& repetition);

    /// Whether a statement defines a constant or a style.
    static bool IsDefinition(const Statement& statement);

private:
    template<class Fits>
    Source Find(const Document& from, Fits fits);
    void Expand(Source value, const Repetition& repetition, int depth, std::vector<std::string>& words);

    std::map<std::string, Document> m_documents;
};

} // namespace zolt::host
