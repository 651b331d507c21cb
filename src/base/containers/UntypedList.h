#pragma once

#include "base/containers/ZoltList.h"

#include <any>
#include <functional>

namespace zolt {

/// A list for code that doesn't know its element type. Elements go in and out as copies in boxes.
class UntypedList
{
public:
    virtual ~UntypedList() = default;

    virtual int Count() const = 0;
    virtual std::any Get(int index) const = 0;
    /// Fails when the list changes meanwhile.
    virtual void ForEach(const std::function<void(const std::any& item)>& action) const = 0;
    /// Something of another type is nowhere in the list.
    virtual int IndexOf(const std::any& item) const = 0;
    bool Contains(const std::any& item) const { return IndexOf(item) >= 0; }

    virtual bool IsReadOnly() const = 0;
    // These throw on a read-only list, and for a value of another type.
    virtual void Set(int index, const std::any& value) = 0;
    virtual void Insert(int index, const std::any& item) = 0;
    int Add(const std::any& item)
    {
        Insert(Count(), item);
        return Count() - 1;
    }
    virtual void RemoveAt(int index) = 0;
    void Remove(const std::any& item)
    {
        const int index = IndexOf(item);
        if (index >= 0) RemoveAt(index);
    }
    virtual void Clear() = 0;
};

/// Shows a ZoltList as an untyped one, a constant list as a read-only one. The list must outlive it.
template<class T>
class UntypedListView : public UntypedList
{
public:
    explicit UntypedListView(ZoltList<T>& list) : m_list(list), m_changeable(&list) {}
    explicit UntypedListView(const ZoltList<T>& list) : m_list(list) {}

    int Count() const override { return m_list.Count(); }
    std::any Get(int index) const override { return m_list[index]; }
    void ForEach(const std::function<void(const std::any&)>& action) const override
    {
        for (const T& item : m_list)
            action(item);
    }
    int IndexOf(const std::any& item) const override
    {
        const T* element = std::any_cast<T>(&item);
        return element ? m_list.IndexOf(*element) : -1;
    }

    bool IsReadOnly() const override { return !m_changeable; }
    void Set(int index, const std::any& value) override { Changeable()[index] = Unboxed(value, "value"); }
    void Insert(int index, const std::any& item) override
    {
        Changeable().Insert(index, Unboxed(item, "item"));
    }
    void RemoveAt(int index) override { Changeable().RemoveAt(index); }
    void Clear() override { Changeable().Clear(); }

private:
    static const T& Unboxed(const std::any& value, const char* parameter)
    {
        const T* element = std::any_cast<T>(&value);
        if (!element) throw InvalidArgument(parameter);
        return *element;
    }
    ZoltList<T>& Changeable() const
    {
        if (!m_changeable) throw InvalidOperation("the list is read-only");
        return *m_changeable;
    }

    const ZoltList<T>& m_list;
    ZoltList<T>* m_changeable = nullptr;
};

} // namespace zolt
