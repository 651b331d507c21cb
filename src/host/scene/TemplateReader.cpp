#include "host/scene/TemplateReader.h"

#include "base/Error.h"
#include "base/text/Format.h"
#include "host/draw/Layers.h"
#include "host/ui/UiComponent.h"

#include <algorithm>

namespace zolt::host {

namespace {

/// The single node of a template file.
Source RootOf(const Document& document)
{
    Source root;
    for (const Statement& statement : document.statements) {
        if (Definitions::IsDefinition(statement)) continue;
        if (root || statement.name != "node" || statement.isValue)
            document.Fail(statement,
                          Format("expected constants, styles and one node, found {0}", statement.name));
        root = {&document, &statement};
    }
    if (!root) throw FormatError(document.file + ":1: expected node, found the end of the file");
    return root;
}

[[noreturn]] void Refuse(Source value, std::span<const std::string> words, std::string_view expected)
{
    std::string found;
    for (const std::string& word : words)
        found.append(found.empty() ? "" : " ").append(word);
    value.Fail(Format("expected {0} for {1}, found \"{2}\"", expected, value->name, found));
}

template<class T>
T ReadAs(Source value, std::span<const std::string> words)
{
    T result{};
    if (!FieldValue<T>::Read({words}, result)) Refuse(value, words, FieldValue<T>::kExpects);
    return result;
}

/// Reads a layer, written by name or number.
int ReadLayer(Source value, std::span<const std::string> words)
{
    const int layer = words.size() == 1 ? Layers::Find(words[0]) : -1;
    return layer >= 0 ? layer : ReadAs<int>(value, words);
}

void ReadField(Component& component, const Field& field, const FieldText& text, Source value)
{
    if (!field.read(text, field.at(component))) Refuse(value, text.words, field.expects);
}

std::string FieldNames(const ComponentType& type)
{
    std::string names = "a field of " + type.Name() + " (enabled";
    for (const Field& field : type.Fields())
        names.append(", ").append(field.name);
    return names + ")";
}

} // namespace

std::unique_ptr<Node> TemplateReader::Read(const Document& document)
{
    const Source source = RootOf(document);
    const Heading heading = Heading::Read(source);
    if (heading.copies.size() != 1) source.Fail("expected one node at the root");
    std::unique_ptr<Node> root(new Node(heading.copies[0].name));
    ApplyFile(*root, document, {});
    return root;
}

void TemplateReader::ApplyFile(Node& node, const Document& document, Scope scope)
{
    std::vector<Reference> outer = std::exchange(m_references, {});
    scope.root = &node;
    ApplyBlock(node, RootOf(document), scope);
    for (const Reference& reference : std::exchange(m_references, std::move(outer))) {
        if (Component* component = reference.component.Get())
            ReadField(*component, *reference.field,
                      {reference.words, reference.root.Get(), &component->Owner()}, reference.source);
    }
}

void TemplateReader::ApplyBlock(Node& node, Source block, Scope scope)
{
    constexpr int kMostBlocks = 100'000;
    if (++scope.depth > Document::kDeepest) block.Fail("nested too deeply, or made of itself");
    if (++m_blockCount > kMostBlocks) block.Fail("too many nodes");
    for (const std::string& base : Heading::Read(block).bases)
        ApplyBase(node, scope.repetition.PutIn(base), block, scope);

    std::map<std::string_view, size_t> mentions; // the second of a type in one block is another component
    for (const Statement& statement : block->body) {
        const Source source = block.Within(statement);
        if (statement.isValue)
            SetValue(node, source, m_definitions.ValueOf(source, scope.repetition), scope);
        else if (statement.name == "node")
            ApplyChildren(node, source, scope);
        else
            ApplyComponent(node, source, mentions[statement.name]++, scope);
    }
}

void TemplateReader::ApplyBase(Node& node, const std::string& name, Source user, Scope scope)
{
    if (const Source style = m_definitions.FindStyle(*user.document, name)) {
        scope.root = &node;
        return ApplyBlock(node, style, scope);
    }
    const std::string folder(name.find('/') == name.npos ? Definitions::kKit : "");
    const Document* document = m_definitions.Open(folder + name + ".node");
    if (!document) user.Fail(Format("expected a style, a part of the kit or a template, found {0}", name));
    ApplyFile(node, *document, scope);
}

void TemplateReader::ApplyChildren(Node& parent, Source block, const Scope& scope)
{
    for (const Repetition& copy : Heading::Read(block).copies)
        ApplyBlock(FindOrMake(parent, scope.repetition.PutIn(copy.name), block), block,
                   {scope.root, copy.index < 0 ? scope.repetition : copy, scope.depth});
}

void TemplateReader::ApplyComponent(Node& node, Source block, size_t which, const Scope& scope)
{
    const ComponentType* type = ComponentType::Find(block->name);
    if (!type) block.Fail(Format("expected the name of a component, found {0}", block->name));
    if (!block->words.empty()) block.Fail(Format("expected a brace or a comma, found {0}", block->words[0]));
    Component& component = FindOrAttach(node, *type, which);
    for (const Statement& statement : block->body) {
        const Source value = block.Within(statement);
        if (!statement.isValue) value.Fail(Format("expected = behind {0}", statement.name));
        SetField(component, value, m_definitions.ValueOf(value, scope.repetition), scope);
    }
}

/// Sets a value that is written on the node itself: a property, a placement, or a field of a component.
void TemplateReader::SetValue(Node& node, Source value, const Words& words, const Scope& scope)
{
    if (SetProperty(node, value, words) || SetPlacement(node, value, words, scope)) return;
    if (Node* target = m_drafts[node.Id()].forwards[value->name].Get())
        return SetValue(*target, value, words, scope);
    for (const auto& component : node.Components())
        if (component->Type().FindField(value->name)) return SetField(*component, value, words, scope);
    value.Fail(Format("expected a property of nodes or a field of a component that {0} has, found {1}",
                      node.Name(), value->name));
}

bool TemplateReader::SetProperty(Node& node, Source value, const Words& words)
{
    const std::string& name = value->name;
    if (name == "position")
        node.SetLocalPosition(ReadAs<Vector3>(value, words));
    else if (name == "degrees")
        node.SetLocalDegrees(ReadAs<Vector3>(value, words));
    else if (name == "scale")
        node.SetLocalScale(ReadAs<Vector3>(value, words));
    else if (name == "active")
        node.m_active = ReadAs<bool>(value, words);
    else if (name == "static")
        node.isStatic = ReadAs<bool>(value, words);
    else if (name == "hidden")
        node.isHidden = ReadAs<bool>(value, words);
    else if (name == "layer")
        node.layer = ReadLayer(value, words);
    else if (name == "tag")
        node.tag = ReadAs<std::string>(value, words);
    else if (name == "name")
        node.SetName(ReadAs<std::string>(value, words));
    else if (name == "forward")
        Forward(node, value, words);
    else if (name == "remove")
        Remove(node, value, words);
    else
        return false;
    return true;
}

bool TemplateReader::SetPlacement(Node& node, Source value, const Words& words, const Scope& scope)
{
    const std::string& name = value->name;
    Placement& placement = m_drafts[node.Id()].placement;
    const auto expect = [&](bool fits, std::string_view what) {
        if (!fits) Refuse(value, words, what);
    };
    if (name == "at")
        expect(placement.ReadAt(words), "a corner (TopLeft, Top, Left, Center, ...), x y, width height");
    else if (name == "size")
        expect(placement.ReadSize(words), "width and height");
    else if (name == "fill")
        expect(placement.ReadFill(words), "1, 2 or 4 margins");
    else if (name == "pivot")
        expect(placement.ReadPivot(words), "2 numbers");
    else if (name == "step")
        expect(placement.ReadStep(words, std::max(scope.repetition.index, 0)), "2 numbers");
    else
        return false;
    placement.ApplyTo(RectOf(node));
    return true;
}

void TemplateReader::SetField(Component& component, Source value, const Words& words, const Scope& scope)
{
    if (value->name == "enabled") {
        component.m_enabled = ReadAs<bool>(value, words);
        return;
    }
    const Field* field = component.Type().FindField(value->name);
    if (!field) value.Fail(Format("expected {0}, found {1}", FieldNames(component.Type()), value->name));
    if (!field->isReference) return ReadField(component, *field, {words}, value);
    m_references.push_back({&component, field, words, scope.root, value});
}

/// Reads "forward = Label text color": these values, when written on the node, are set on its child Label.
void TemplateReader::Forward(Node& node, Source value, const Words& words)
{
    Node* target = words.size() > 1 ? node.Find(words[0]) : nullptr;
    if (!target) Refuse(value, words, "the path of a node below and the names of values");
    for (const std::string& name : std::span(words).subspan(1))
        m_drafts[node.Id()].forwards[name] = target;
}

/// Removes nodes below this one, given by path, and components, given by type.
void TemplateReader::Remove(Node& node, Source value, const Words& words)
{
    for (const std::string& word : words) {
        if (Node* below = node.Find(word)) {
            below->Release();
            continue;
        }
        const ComponentType* type = ComponentType::Find(word);
        const Component* component = type ? node.Get(*type) : nullptr;
        if (!component || component == node.GetRect())
            value.Fail(Format("expected a node or a component to remove, found {0}", word));
        std::erase_if(node.m_components, [&](const auto& own) { return own.get() == component; });
    }
}

/// Finds the node with this path or creates it. Missing nodes on the way become groups that fill their
/// parent.
Node& TemplateReader::FindOrMake(Node& parent, std::string_view path, Source source)
{
    Node* node = &parent;
    for (size_t slash = path.find('/'); slash != path.npos; slash = path.find('/')) {
        const std::string_view name = path.substr(0, slash);
        path.remove_prefix(slash + 1);
        if (Node* child = node->Find(name)) {
            node = child;
            continue;
        }
        node = &MakeChild(*node, name, source);
        if (!node->Parent()->GetRect()) continue;
        Placement& placement = m_drafts[node->Id()].placement;
        placement.ReadFill(Words{"0"});
        placement.ApplyTo(RectOf(*node));
    }
    Node* child = node->Find(path);
    return child ? *child : MakeChild(*node, path, source);
}

Node& TemplateReader::MakeChild(Node& parent, std::string_view name, Source source)
{
    int depth = 0;
    for (const Node* above = &parent; above; above = above->m_parent)
        ++depth;
    if (depth > Document::kDeepest) source.Fail("nested too deeply");
    Node& child = *parent.m_children.emplace_back(new Node(name));
    child.m_parent = &parent;
    return child;
}

/// Finds or adds the component with this index among those of exactly this type.
Component& TemplateReader::FindOrAttach(Node& node, const ComponentType& type, size_t which)
{
    if (node.GetRect() && &type == &node.GetRect()->Type()) return *node.GetRect();
    for (const auto& component : node.Components())
        if (&component->Type() == &type && which-- == 0) return *component;
    Component& component = node.Attach(type);
    if (dynamic_cast<UiComponent*>(&component)) RectOf(node);
    return component;
}

RectTransform& TemplateReader::RectOf(Node& node)
{
    return static_cast<RectTransform&>(FindOrAttach(node, ComponentType::Of<RectTransform>()));
}

} // namespace zolt::host
