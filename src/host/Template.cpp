#include "host/Template.h"

#include "base/Format.h"

#include <vector>

namespace zolt::host {

namespace {

/// Splits the text into words, quoted texts and the signs { } = and the comma.
class Words
{
public:
    Words(std::string_view text, std::string_view file) : m_text(text), m_file(file) { Advance(); }

    const std::string& Word() const { return m_word; }
    bool IsSign(char sign) const { return m_kind == Kind::Sign && m_word[0] == sign; }
    bool IsWord() const { return m_kind == Kind::Word; }
    bool IsEnd() const { return m_kind == Kind::End; }
    int Line() const { return m_line; }

    std::string Take()
    {
        std::string word = std::move(m_word);
        Advance();
        return word;
    }

    std::string TakeWord(std::string_view what)
    {
        if (!IsWord()) Fail(what);
        return Take();
    }

    void TakeSign(char sign)
    {
        if (!IsSign(sign)) Fail(std::string_view(&sign, 1));
        Advance();
    }

    [[noreturn]] void Fail(std::string_view expected) const
    {
        Fail(m_line, Format("expected {0}, found {1}", expected, IsEnd() ? "the end of the file" : m_word));
    }

    [[noreturn]] void Fail(int line, std::string_view message) const
    {
        throw FormatError(Format("{0}:{1}: {2}", m_file, line, message));
    }

private:
    enum class Kind
    {
        Word,
        Sign,
        End
    };
    static constexpr std::string_view kSigns = "{}=,";
    static constexpr std::string_view kWordEnds = " \t\r\n{}=,#\"";

    void Advance()
    {
        SkipBlanks();
        m_word.clear();
        if (m_at >= m_text.size()) {
            m_kind = Kind::End;
            return;
        }
        const char c = m_text[m_at];
        m_kind = kSigns.find(c) != kSigns.npos ? Kind::Sign : Kind::Word;
        if (m_kind == Kind::Sign)
            m_word = m_text[m_at++];
        else if (c == '"')
            ReadQuoted();
        else
            while (m_at < m_text.size() && kWordEnds.find(m_text[m_at]) == kWordEnds.npos)
                m_word += m_text[m_at++];
    }

    void SkipBlanks()
    {
        for (; m_at < m_text.size(); ++m_at) {
            const char c = m_text[m_at];
            if (c == '#')
                m_at = std::min(m_text.find('\n', m_at), m_text.size());
            else if (c != ' ' && c != '\t' && c != '\r' && c != '\n')
                return;
            if (m_at < m_text.size() && m_text[m_at] == '\n') ++m_line;
        }
    }

    void ReadQuoted()
    {
        const int start = m_line;
        for (++m_at; m_at < m_text.size() && m_text[m_at] != '"'; ++m_at) {
            char c = m_text[m_at];
            if (c == '\\' && m_at + 1 < m_text.size()) {
                c = m_text[++m_at];
                c = c == 'n' ? '\n' : c;
            } else if (c == '\n') {
                ++m_line;
            }
            m_word += c;
        }
        if (m_at >= m_text.size()) Fail(start, "expected the closing quote of this text");
        ++m_at;
    }

    std::string_view m_text;
    std::string_view m_file;
    size_t m_at = 0;
    int m_line = 1;
    Kind m_kind = Kind::End;
    std::string m_word;
};

} // namespace

/// Builds the tree of a template. References are read last, when all nodes stand.
class TemplateReader
{
public:
    TemplateReader(std::string_view text, std::string_view file) : m_words(text, file) {}

    std::unique_ptr<Node> Read()
    {
        if (m_words.Word() != "node") m_words.Fail("node");
        m_words.Take();
        std::unique_ptr<Node> root = ReadNode();
        if (!m_words.IsEnd()) m_words.Fail("the end of the file");
        for (const Reference& reference : m_references)
            ReadField(*reference.component, *reference.field, {reference.words, root.get()}, reference.line);
        return root;
    }

private:
    struct Reference
    {
        Component* component;
        const Field* field;
        std::vector<std::string> words;
        int line;
    };

    std::unique_ptr<Node> ReadNode()
    {
        std::unique_ptr<Node> node(new Node(m_words.TakeWord("the name of the node")));
        m_words.TakeSign('{');
        while (!m_words.IsSign('}')) {
            const int line = m_words.Line();
            const std::string word = m_words.TakeWord("a property, a component, node or }");
            if (m_words.IsSign('='))
                SetProperty(*node, word, ReadValue(), line);
            else if (word == "node")
                AddChild(*node, ReadNode());
            else
                ReadComponent(*node, word, line);
        }
        m_words.Take();
        return node;
    }

    static void AddChild(Node& parent, std::unique_ptr<Node> child)
    {
        child->m_parent = &parent;
        parent.m_children.push_back(std::move(child));
    }

    /// The words behind "=", up to a comma or the end of the line.
    std::vector<std::string> ReadValue()
    {
        const int line = m_words.Line();
        m_words.TakeSign('=');
        std::vector<std::string> words;
        while (m_words.IsWord() && m_words.Line() == line)
            words.push_back(m_words.Take());
        if (m_words.IsSign(',')) m_words.Take();
        return words;
    }

    void SetProperty(Node& node, const std::string& name, const std::vector<std::string>& words, int line)
    {
        const FieldText text{words};
        Vector3 degrees;
        if (name == "position")
            Set(text, node.m_position, line);
        else if (name == "scale")
            Set(text, node.m_scale, line);
        else if (name == "active")
            Set(text, node.m_active, line);
        else if (name == "static")
            Set(text, node.isStatic, line);
        else if (name == "hidden")
            Set(text, node.isHidden, line);
        else if (name == "layer")
            Set(text, node.layer, line);
        else if (name == "degrees") {
            Set(text, degrees, line);
            node.m_rotation = Quaternion::FromDegrees(degrees);
        } else
            m_words.Fail(
                line, Format("expected position, degrees, scale, active, static, hidden or layer, found {0}",
                             name));
    }

    template<class T>
    void Set(const FieldText& text, T& value, int line)
    {
        if (!FieldValue<T>::Read(text, value))
            m_words.Fail(line, Format("expected {0}", FieldValue<T>::kExpects));
    }

    void ReadComponent(Node& node, const std::string& name, int line)
    {
        const ComponentType* type = ComponentType::Find(name);
        if (!type) m_words.Fail(line, Format("expected the name of a component, found {0}", name));
        Component& component = node.Attach(*type);
        m_words.TakeSign('{');
        while (!m_words.IsSign('}')) {
            const int fieldLine = m_words.Line();
            const std::string fieldName = m_words.TakeWord("a field or }");
            const std::vector<std::string> words = ReadValue();
            if (fieldName == "enabled") {
                Set({words}, component.m_enabled, fieldLine);
                continue;
            }
            const Field* field = type->FindField(fieldName);
            if (!field)
                m_words.Fail(fieldLine, Format("expected {0}, found {1}", FieldNames(*type), fieldName));
            if (field->isReference)
                m_references.push_back({&component, field, words, fieldLine});
            else
                ReadField(component, *field, {words}, fieldLine);
        }
        m_words.Take();
    }

    void ReadField(Component& component, const Field& field, const FieldText& text, int line)
    {
        if (!field.read(text, field.at(component)))
            m_words.Fail(line, Format("expected {0} for {1}", field.expects, field.name));
    }

    static std::string FieldNames(const ComponentType& type)
    {
        std::string names = "a field of " + type.Name() + " (enabled";
        for (const Field& field : type.Fields())
            names.append(", ").append(field.name);
        return names + ")";
    }

    Words m_words;
    std::vector<Reference> m_references;
};

std::shared_ptr<Template> Template::Read(std::string_view text, std::string_view file)
{
    auto result = std::make_shared<Template>();
    result->m_root = TemplateReader(text, file).Read();
    return result;
}

void Template::RegisterLoader()
{
    Assets::Register<Template>({".node"}, [](AssetFile file) { return Read(file.bytes, file.path); });
}

} // namespace zolt::host
