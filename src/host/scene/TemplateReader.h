#pragma once

#include "host/scene/Node.h"
#include "host/store/Definitions.h"
#include "host/ui/Placement.h"

#include <map>

namespace zolt::host {

/// Builds the tree of a template. Everything is a block that is applied to a node: first those of its bases
/// (styles and other templates), then its own. So what a later block names again, it changes.
class TemplateReader
{
public:
    std::unique_ptr<Node> Read(const Document& document);

private:
    using Words = std::vector<std::string>;

    /// Where a block is applied.
    struct Scope
    {
        Node* root; // that paths in references start from
        Repetition repetition;
        int depth = 0;
    };
    /// What is known of a node while the tree is built.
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
    std::vector<Reference> m_references; // read when all nodes of their file stand
    int m_blockCount = 0;
};

} // namespace zolt::host
