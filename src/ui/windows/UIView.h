#pragma once

#include "host/scene/Node.h"

#include <array>
#include <concepts>
#include <string>
#include <string_view>
#include <type_traits>

namespace zolt::host {
class Graphic;
}

namespace zolt {

class UIView;
template<std::derived_from<UIView> View>
View BindView(host::Node& root);
template<class T = host::Node>
T& ChildOf(host::Node& root, std::string_view path);
template<class T = host::Node>
T& SpareChildOf(host::Node& root, std::string_view path);

/// The children of a template that a window, or one of its parts, uses. Each is named once:
///
///     struct View : UIView
///     {
///         Ref<host::Text> title = Child("Title");
///         Ref<host::Text> hint = SpareChild("Footer/Hint");           // a template may lack it
///         Ref<host::Node> extra = OptionalChild("Extra");             // null when there is no such node
///         Ref<host::Node> model = Child("Line").Hidden();             // for copies
///         RowView total = Child("Total");                             // another view, below that child
///         std::array<RowView, 5> rows = Children("Row{0}", 1);        // Row1 to Row5
///     };
///
///     m_view = BindView<View>(node);
///
/// A name is a path from the root or from any node below it; inactive nodes count. Other nodes may lie
/// between those of the path. A child that lacks the component gets it; only one that has several kinds, such
/// as a Graphic, is null then. Until it is bound, a view's members are null.
///
/// For a missing child, BindView throws an error with the template and the path. An invisible node stands in
/// for a missing SpareChild and for all below it, so the code can use it like any other. A missing
/// OptionalChild is null, for code that must know: it copies the node, gives it to scripts, or uses another.
class UIView
{
public:
    UIView() = default;
    explicit UIView(host::Node& node) : root(&node) {}

    Ref<host::Node> root;

protected:
    template<class T>
    friend T& ChildOf(host::Node& root, std::string_view path);
    template<class T>
    friend T& SpareChildOf(host::Node& root, std::string_view path);

    enum class IfMissing
    {
        Throw,
        StandIn,
        Null
    };

    /// Converts to the type of the member that it initialises.
    class Found
    {
    public:
        Found(host::Node* root, std::string_view path, IfMissing ifMissing);

        /// Hides the child, which is there to be copied, or is shown later.
        const Found& Hidden() const;

        template<class T>
        operator Ref<T>() const
        {
            if constexpr (std::is_same_v<T, host::Node>)
                return m_node;
            else
                return m_node ? FindComponent<T>() : nullptr;
        }
        template<std::derived_from<UIView> View>
        operator View() const
        {
            return m_node ? BindView<View>(*m_node) : View();
        }

    private:
        template<class T>
        T* FindComponent() const
        {
            constexpr bool kHasKinds = std::is_abstract_v<T> || std::is_same_v<T, host::Graphic>;
            T* component = m_node->Get<T>();
            if constexpr (!kHasKinds)
                if (!component) return static_cast<T*>(&AddMissing(host::ComponentType::Of<T>()));
            return component;
        }
        host::Component& AddMissing(const host::ComponentType& type) const;

        host::Node* m_node;
    };

    class FoundSeries
    {
    public:
        FoundSeries(host::Node* root, std::string_view pattern, int first, IfMissing ifMissing)
            : m_root(root), m_pattern(pattern), m_first(first), m_ifMissing(ifMissing)
        {
        }

        template<class Element, size_t Count>
        operator std::array<Element, Count>() const
        {
            std::array<Element, Count> elements;
            for (size_t i = 0; i < Count; ++i)
                elements[i] = At(i).operator Element();
            return elements;
        }

    private:
        Found At(size_t index) const;

        host::Node* m_root;
        std::string_view m_pattern;
        int m_first;
        IfMissing m_ifMissing;
    };

    Found Child(std::string_view path) const { return {root.Get(), path, IfMissing::Throw}; }
    Found SpareChild(std::string_view path) const { return {root.Get(), path, IfMissing::StandIn}; }
    Found OptionalChild(std::string_view path) const { return {root.Get(), path, IfMissing::Null}; }
    /// A component of the root itself.
    Found Own() const { return Child({}); }
    /// Numbered children: the pattern has "{0}" in place of the number.
    FoundSeries Children(std::string_view pattern, int first = 0) const
    {
        return {root.Get(), pattern, first, IfMissing::Throw};
    }
    FoundSeries SpareChildren(std::string_view pattern, int first = 0) const
    {
        return {root.Get(), pattern, first, IfMissing::StandIn};
    }
    FoundSeries OptionalChildren(std::string_view pattern, int first = 0) const
    {
        return {root.Get(), pattern, first, IfMissing::Null};
    }
};

template<std::derived_from<UIView> View>
View BindView(host::Node& root)
{
    return View{UIView(root)};
}

/// A single child, found and completed like those of a view.
template<class T>
T& ChildOf(host::Node& root, std::string_view path)
{
    return *UIView(root).Child(path).operator Ref<T>();
}
template<class T>
T& SpareChildOf(host::Node& root, std::string_view path)
{
    return *UIView(root).SpareChild(path).operator Ref<T>();
}

} // namespace zolt
