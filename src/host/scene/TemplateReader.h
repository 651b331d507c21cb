#pragma once

#include "host/scene/Node.h"
#include "host/store/Definitions.h"
#include "host/ui/Placement.h"

#include <map>

namespace zolt::host {

/// Builds the node tree of a template. The template is a series of blocks, which are applied to a node one
/// after the other: first those of its bases (styles and other templates), then its own. A later block
/// overrides the values of earlier ones.
class TemplateReader
{
public:
    std::unique_ptr<Node> Read(const Document& document);

private:
    using Words = std::vector<std::string>;

    /// The surroundings in which a block is applied.
    struct Scope
    {
        Node* root; // where paths in references start
        Repetition repetition;
        int depth = 0;
    };
    /// Data about a node that is needed only while the tree is built.
    struct Draft
    {
        Placement placement;
        std::map<std::string, Ref<Node>> forwards; // by the name of the value
    };
    struct Reference
    {
        Ref<Component> component;
        const Field* field;
        Words words;
        Ref<Node> root;
        Source source;
    };

    void ApplyFile(Node& node, const Document& document, Scope scope);
    void ApplyBlock(Node& node, Source block, Scope scope);
    void ApplyBase(Node& node, const std::string& name, Source user, Scope scope);
    void ApplyChildren(Node& parent, Source block, const Scope& scope);
    void ApplyComponent(Node& node, Source block, size_t which, const Scope& scope);

    void SetValue(Node& node, Source value, const Words& words, const Scope& scope);
    bool SetProperty(Node& node, Source value, const Words& words);
    bool SetPlacement(Node& node, Source value, const Words& words, const Scope& scope);
    void SetField(Component& component, Source value, const Words& words, const Scope& scope);
    void Forward(Node& node, Source value, const Words& words);
    void Remove(Node& node, Source value, const Words& words);

    Node& FindOrMake(Node& parent, std::string_view path, Source source);
    Node& MakeChild(Node& parent, std::string_view name, Source source);
    Component& FindOrAttach(Node& node, const ComponentType& type, size_t which = 0);
    RectTransform& RectOf(Node& node);

    Definitions m_definitions;
    std::map<int, Draft> m_drafts;       // by the node's id
    std::vector<Reference> m_references; // read when all nodes of their file exist
    int m_blockCount = 0;
};

} // namespace zolt::host
