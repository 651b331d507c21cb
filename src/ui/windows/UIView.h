#pragma once

#include "host/scene/Node.h"

#include <array>
#include <concepts>
#include <string>
#include <string_view>
#include <typeinfo>

namespace zolt {

class UIView;
template<std::derived_from<UIView> View>
View BindView(host::Node& root);

/// The children of a template that a window, or one of its parts, uses. Each is named once:
///
///     struct View : UIView
///     {
///         Ref<host::Text> title = Child("Title");
///         Ref<host::Node> hint = OptionalChild("Footer/Hint");
///         Ref<ZQText> story = ChildWithAdded("Story");                // gets the component if it lacks it
///         RowView total = Child("Total");                             // another view, below that child
///         std::array<RowView, 5> rows = Children("Row{0}", 1);        // Row1 to Row5
///     };
///
///     m_view = BindView<View>(node);
///
/// A name is a path from the root or from any node below it; inactive nodes count. For a missing child,
/// BindView throws an error with the template and the path. Until it is bound, a view's members are null.
class UIView
{
public:
    UIView() = default;
    explicit UIView(host::Node& node) : root(&node) {}

    Ref<host::Node> root;

protected:
    /// Converts to the type of the member that it initialises.
    class Found
    {
    public:
        enum class Rule
        {
            Needed,
            Optional,
            AddsComponent
        };

        Found(host::Node* root, std::string_view path, Rule rule);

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
            T* component = m_node->Get<T>();
            if (component || m_rule == Rule::Optional) return component;
            if constexpr (std::is_default_constructible_v<T>)
                if (m_rule == Rule::AddsComponent) return &m_node->Add<T>();
            ThrowMissingComponent(typeid(T));
        }
        [[noreturn]] void ThrowMissingComponent(const std::type_info& type) const;

        host::Node* m_node;
        Rule m_rule;
    };

    class FoundSeries
    {
    public:
        FoundSeries(host::Node* root, std::string_view pattern, int first)
            : m_root(root), m_pattern(pattern), m_first(first)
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
    };

    Found Child(std::string_view path) const { return {root.Get(), path, Found::Rule::Needed}; }
    Found OptionalChild(std::string_view path) const { return {root.Get(), path, Found::Rule::Optional}; }
    Found ChildWithAdded(std::string_view path) const
    {
        return {root.Get(), path, Found::Rule::AddsComponent};
    }
    /// A component of the root itself.
    Found Own() const { return Child({}); }
    /// Numbered children: the pattern has "{0}" in place of the number.
    FoundSeries Children(std::string_view pattern, int first = 0) const
    {
        return {root.Get(), pattern, first};
    }
};

template<std::derived_from<UIView> View>
View BindView(host::Node& root)
{
    return View{UIView(root)};
}

} // namespace zolt
