#include "host/scene/Template.h"

#include "base/text/Format.h"
#include "host/draw/Layers.h"
#include "host/store/WordReader.h"

#include <vector>

namespace zolt::host {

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
                SetProperty(*node, word, m_words.TakeValue(), line);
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

    void SetProperty(Node& node, const std::string& name, const std::vector<std::string>& words, int line)
    {
        const FieldText text{words};
        Vector3 degrees;
        if (name == "position")
            m_words.Read(text, node.m_position, line);
        else if (name == "scale")
            m_words.Read(text, node.m_scale, line);
        else if (name == "active")
            m_words.Read(text, node.m_active, line);
        else if (name == "static")
            m_words.Read(text, node.isStatic, line);
        else if (name == "hidden")
            m_words.Read(text, node.isHidden, line);
        else if (name == "tag")
            m_words.Read(text, node.tag, line);
        else if (name == "layer")
            node.layer = ReadLayer(text, line);
        else if (name == "degrees") {
            m_words.Read(text, degrees, line);
            node.m_rotation = Quaternion::FromDegrees(degrees);
        } else
            m_words.Fail(
                line,
                Format("expected position, degrees, scale, active, static, hidden, tag or layer, found {0}",
                       name));
    }

    /// By its name or its number.
    int ReadLayer(const FieldText& text, int line) const
    {
        int layer = text.words.size() == 1 ? Layers::Find(text.words[0]) : -1;
        if (layer < 0) m_words.Read(text, layer, line);
        return layer;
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
            const std::vector<std::string> words = m_words.TakeValue();
            if (fieldName == "enabled") {
                m_words.Read({words}, component.m_enabled, fieldLine);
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

    WordReader m_words;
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
