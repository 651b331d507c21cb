#pragma once

#include <cstddef>
#include <iterator>
#include <memory>
#include <vector>

namespace zolt::host {

class Node;

/// The children of a node, for a loop that may destroy or move them. The loop continues with the child that
/// came next, and visits at most as many children as there were at its start.
class ChildRange
{
public:
    using List = std::vector<std::unique_ptr<Node>>;

    class Iterator
    {
    public:
        using value_type = Node*;
        using difference_type = std::ptrdiff_t;

        Iterator() = default;
        explicit Iterator(const List& list) : m_list(&list), m_stepsLeft(list.size()) { GoTo(0); }

        Node* operator*() const { return m_child; }
        bool operator==(const Iterator& other) const { return m_child == other.m_child; }
        Iterator& operator++()
        {
            GoTo(--m_stepsLeft > 0 ? NextIndex() : m_list->size());
            return *this;
        }
        Iterator operator++(int)
        {
            const Iterator before = *this;
            ++*this;
            return before;
        }

    private:
        Node* At(size_t index) const { return index < m_list->size() ? (*m_list)[index].get() : nullptr; }
        void GoTo(size_t index)
        {
            m_index = index;
            m_child = At(index);
            m_next = At(index + 1);
        }
        size_t NextIndex() const
        {
            if (At(m_index + 1) == m_next) return m_index + 1;
            size_t index = m_index; // if both of them are gone
            for (size_t i = 0; i < m_list->size(); ++i) {
                if (At(i) == m_next) return i;
                if (At(i) == m_child) index = i + 1;
            }
            return index;
        }

        const List* m_list = nullptr;
        size_t m_stepsLeft = 0;
        size_t m_index = 0;
        Node* m_child = nullptr;
        Node* m_next = nullptr;
    };

    explicit ChildRange(const List& list) : m_list(&list) {}

    Iterator begin() const { return Iterator(*m_list); }
    Iterator end() const { return {}; }
    size_t size() const { return m_list->size(); }
    bool empty() const { return m_list->empty(); }
    Node* operator[](size_t index) const { return (*m_list)[index].get(); }

private:
    const List* m_list;
};

} // namespace zolt::host
