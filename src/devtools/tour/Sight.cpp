#include "devtools/tour/Sight.h"

#include "base/text/Format.h"
#include "base/text/ParseNumber.h"
#include "base/text/Texts.h"
#include "host/scene/Scene.h"
#include "host/text/Text.h"
#include "host/ui/Canvas.h"
#include "host/ui/RectTransform.h"
#include "ui/touch/GuideMask.h"

#include <algorithm>
#include <vector>

namespace zolt::sight {

namespace {

using Nodes = std::vector<const host::Node*>;

std::string_view PlainName(const host::Node& node)
{
    return std::string_view(node.Name()).substr(0, node.Name().find("(Clone)"));
}

/// Whether a node or something below it is visible.
bool IsSeen(const host::Node& node)
{
    if (!node.IsActiveInHierarchy()) return false;
    if (host::IsVisible(node)) return true;
    for (const auto& child : node.Children())
        if (IsSeen(*child)) return true;
    return false;
}

void CollectNamed(const host::Node& node, std::string_view name, Nodes& found)
{
    if (!node.IsActiveInHierarchy()) return;
    if (PlainName(node) == name && IsSeen(node)) found.push_back(&node);
    for (const auto& child : node.Children())
        CollectNamed(*child, name, found);
}

Nodes Roots()
{
    Nodes roots;
    for (const auto& scene : host::Scenes::All())
        for (const auto& root : scene->Roots())
            roots.push_back(root.get());
    return roots;
}

Nodes ChildrenOf(const Nodes& nodes)
{
    Nodes children;
    for (const host::Node* node : nodes)
        for (const auto& child : node->Children())
            children.push_back(&*child);
    return children;
}

/// The nodes that match a level, among the candidates and below them.
Nodes Fitting(const Nodes& candidates, std::string_view level)
{
    const size_t mark = level.find('#');
    Nodes found;
    for (const host::Node* candidate : candidates)
        CollectNamed(*candidate, level.substr(0, mark), found);
    if (mark == level.npos) return found;
    const size_t index = NumberIn<size_t>(level.substr(mark + 1)) - 1;
    return index < found.size() ? Nodes{found[index]} : Nodes{};
}

bool IsTouched(const host::Graphic& graphic)
{
    return graphic.touchable && host::Canvas::FindGraphicAt(MiddleOf(graphic.Owner())) == &graphic;
}

std::string PathOf(const host::Node& node)
{
    const std::string name(PlainName(node));
    return node.Parent() ? PathOf(*node.Parent()) + "/" + name : name;
}

} // namespace

const host::Node* Find(std::string_view path)
{
    Nodes found, candidates = Roots();
    for (const std::string_view level : Split(path, '/')) {
        found = Fitting(candidates, level);
        candidates = ChildrenOf(found);
    }
    return found.empty() ? nullptr : found.front();
}

void CollectNames(Names& names)
{
    Nodes nodes = Roots();
    for (size_t i = 0; i < nodes.size(); ++i) {
        if (const std::string_view name = PlainName(*nodes[i]); !names.contains(name)) names.emplace(name);
        for (const auto& child : nodes[i]->Children())
            nodes.push_back(&*child);
    }
}

std::string Texts(const host::Node& node)
{
    constexpr std::string_view kFixedSpace = "\u00A0";
    std::string texts;
    for (const host::Text* text : node.GetAllInChildren<host::Text>())
        if (host::IsVisible(text->Owner())) texts += text->GetText() + "|";
    for (size_t at; (at = texts.find(kFixedSpace)) != texts.npos;)
        texts.replace(at, kFixedSpace.size(), " ");
    return texts;
}

Vector2 MiddleOf(const host::Node& node) { return node.GetRect()->ScreenBounds().Center(); }

std::optional<Vector2> TouchPoint(const host::Node& node)
{
    if (!node.GetRect()) return std::nullopt;
    const Vector2 middle = MiddleOf(node);
    const host::Graphic* met = host::Canvas::FindGraphicAt(middle);
    if (!met || !(met->Owner().IsChildOf(node) || node.IsChildOf(met->Owner()))) return std::nullopt;
    return middle;
}

std::optional<Vector2> TouchPoint(std::string_view path)
{
    const host::Node* node = Find(path);
    return node ? TouchPoint(*node) : std::nullopt;
}

std::vector<Vector2> TouchPoints()
{
    std::vector<Vector2> points;
    for (const host::Graphic* graphic : host::Scenes::FindAll<host::Graphic>()) {
        if (!IsTouched(*graphic)) continue;
        const auto* mask = dynamic_cast<const GuideMask*>(graphic);
        const host::RectTransform* hole = mask ? mask->Target() : nullptr;
        points.push_back(MiddleOf(hole ? hole->Owner() : graphic->Owner()));
    }
    return points;
}

std::string Describe()
{
    std::string lines;
    for (const host::Graphic* graphic : host::Scenes::FindAll<host::Graphic>()) {
        const host::Node& node = graphic->Owner();
        const Vector2 middle = MiddleOf(node);
        const auto* text = dynamic_cast<const host::Text*>(graphic);
        const bool isTouched = IsTouched(*graphic);
        if (!isTouched && !(text && host::IsVisible(node))) continue;
        lines += Format("{0} ({1:0}, {2:0}){3} {4}\n", PathOf(node), middle.x, middle.y,
                        isTouched ? " takes touches" : "", text ? text->GetText() : "");
    }
    return lines;
}

} // namespace zolt::sight
