// Reads the XML form of a table.
#include "tables/format/TableFile.h"

#include "base/text/Format.h"
#include "base/text/ParseNumber.h"

#include <algorithm>
#include <array>
#include <pugixml.hpp>
#include <strings.h>

namespace zolt {

namespace {

/// Makes rows from the attributes of XML elements.
class RowFiller
{
public:
    RowFiller(const RowLayout& layout, std::string_view path, RowStorage& storage)
        : m_layout(layout), m_path(path), m_storage(storage)
    {
    }

    void* Make(pugi::xml_node element)
    {
        void* row = m_storage.AddRow(m_layout);
        Fill(row, element);
        return row;
    }

    void Fill(void* row, pugi::xml_node element)
    {
        m_element = element;
        m_next = element.first_attribute();
        try {
            for (const Column& column : m_layout.columns)
                VisitValue(row, column, [&](auto& value) { Fill(column, value); });
        } catch (const std::exception& error) {
            throw FormatError(Format("{0} FillData failed, typeID : {1} \n {2}: {3} ", m_layout.name,
                                     m_layout.KeyOf(row), m_path, error.what()));
        }
    }

private:
    template<class T>
    void Fill(const Column& column, T& value)
    {
        const char* name = column.Attribute().data();
        value = Parse<T>(name, Attribute(name));
    }

    template<class T>
    void Fill(const Column& column, RowArray<T>& array)
    {
        const std::vector<T> elements = column.IsList() ? ParseList<T>(column) : ParseArray<T>(column);
        array = m_storage.AddArray(std::span(elements));
    }

    /// Reads one attribute per element, whose name ends with the index of the element.
    template<class T>
    std::vector<T> ParseArray(const Column& column)
    {
        std::vector<T> elements;
        for (int i = 0; i < column.length; ++i) {
            const std::string name = Format("{0}{1}", column.Attribute(), i);
            elements.push_back(Parse<T>(name, Attribute(name.c_str())));
        }
        return elements;
    }

    /// Reads one attribute with a line such as "1#20" per element. The element stands behind the "#".
    template<class T>
    std::vector<T> ParseList(const Column& column)
    {
        const char* name = column.Attribute().data();
        std::vector<T> elements;
        std::string_view text = Attribute(name);
        while (!text.empty()) {
            const std::string_view line = text.substr(0, text.find('\n'));
            text.remove_prefix(std::min(line.size() + 1, text.size()));
            const size_t mark = line.find('#');
            if (mark != line.npos && mark == line.rfind('#'))
                elements.push_back(Parse<T>(name, line.substr(mark + 1)));
        }
        return elements;
    }

    /// A missing attribute reads as empty.
    std::string_view Attribute(const char* name) { return m_element.attribute(name, m_next).value(); }

    template<class T>
    T Parse(std::string_view name, std::string_view text)
    {
        if constexpr (std::is_same_v<T, RowText>) {
            return m_storage.AddText(text);
        } else {
            const std::optional<T> value = ParseNumber<T>(text);
            if (!value) throw FormatError(Format("{0} is not a number that fits: \"{1}\"", name, text));
            return *value;
        }
    }

    const RowLayout& m_layout;
    const std::string_view m_path; // of the file
    RowStorage& m_storage;
    pugi::xml_node m_element;
    pugi::xml_attribute m_next; // where the next column's attribute most likely stands
};

/// Finds the elements of rows at any depth below the root, and makes the rows.
class RowWalker : public pugi::xml_tree_walker
{
public:
    RowWalker(const RowLayout& layout, std::string_view path, RowStorage& storage,
              const std::function<void(void* row)>& add)
        : m_filler(layout, path, storage), m_add(add)
    {
    }

    bool for_each(pugi::xml_node& node) override
    {
        if (node.name() == std::string_view("content")) m_add(m_filler.Make(node));
        return true;
    }

private:
    RowFiller m_filler;
    const std::function<void(void* row)>& m_add;
};

/// Finds repeated attributes, which aren't well-formed, but which the parser accepts.
class RepeatFinder : public pugi::xml_tree_walker
{
public:
    bool for_each(pugi::xml_node& node) override
    {
        m_names.clear();
        for (const pugi::xml_attribute attribute : node.attributes())
            m_names.push_back(attribute.name());
        std::ranges::sort(m_names);
        return std::ranges::adjacent_find(m_names) == m_names.end();
    }

private:
    std::vector<std::string_view> m_names;
};

/// Returns false when the parser has read another encoding as UTF-8. It converts only UTF-16, UTF-32 and
/// Latin-1.
bool IsEncodingKnown(const pugi::xml_document& document, pugi::xml_encoding found)
{
    const pugi::xml_node first = document.first_child();
    const char* declared = first.type() == pugi::node_declaration ? first.attribute("encoding").value() : "";
    const auto isDeclared = [declared](const char* name) { return strcasecmp(declared, name) == 0; };
    return found != pugi::encoding_utf8 ||
           std::ranges::any_of(std::array{"", "utf-8", "utf8", "us-ascii"}, isDeclared);
}

/// The number of the line in which a byte stands. The first line is 1.
auto LineOf(std::string_view text, ptrdiff_t byte)
{
    return 1 + std::ranges::count(text.substr(0, static_cast<size_t>(byte)), '\n');
}

/// The document has a copy of the text, because the parser writes into it.
void Parse(pugi::xml_document& document, const TableFile& file)
{
    const auto fail = [&file](std::string_view what) {
        throw FormatError(Format("{0}: {1}", file.path, what));
    };
    const pugi::xml_parse_result result = document.load_buffer(file.bytes.data(), file.bytes.size(),
                                                               pugi::parse_default | pugi::parse_declaration);
    if (!result) fail(Format("{0} in line {1}", result.description(), LineOf(file.bytes, result.offset)));
    if (!IsEncodingKnown(document, result.encoding))
        fail("an encoding that isn't supported; save it as UTF-8");
    if (document.document_element().next_sibling()) fail("more than one root element");
    if (RepeatFinder finder; !document.traverse(finder)) fail("an attribute that is repeated");
}

} // namespace

void ReadXmlRow(const RowLayout& layout, std::string element, RowStorage& storage, void* row)
{
    TableFile file{std::string(layout.name), std::move(element)};
    pugi::xml_document document;
    Parse(document, file);
    RowFiller(layout, file.path, storage).Fill(row, document.document_element());
}

void ReadXmlTable(const RowLayout& layout, const TableFile& file, RowStorage& storage,
                  const std::function<void(void* row)>& add)
{
    pugi::xml_document document;
    Parse(document, file);
    RowWalker walker(layout, file.path, storage, add);
    document.document_element().traverse(walker);
}

} // namespace zolt
