#pragma once

#include "base/Handler.h"
#include "base/text/UniqueName.h"

#include <any>
#include <functional>
#include <string>
#include <unordered_map>
#include <vector>

namespace zolt {

/// The typed key of a value in a ShareDataDictionary. Properties with the same name share the value.
template<class T>
class ShareDataProperty
{
public:
    using Listeners = std::vector<Handler<const ShareDataProperty&>>;

    explicit ShareDataProperty(
        std::string name = NewUniqueName(), std::function<T()> createDefaultValue = [] { return T(); })
        : m_name(std::move(name)), m_createDefaultValue(std::move(createDefaultValue))
    {
    }

    const std::string& Name() const { return m_name; }
    T GetDefault() const { return m_createDefaultValue(); }

    /// Called before and after each write, in order. An exception in one of them ends the write at that
    /// point.
    Listeners BeforeSetPropertyEvent;
    Listeners AfterSetPropertyEvent;

private:
    std::string m_name;
    std::function<T()> m_createDefaultValue;
};

/// Named values of any type.
class ShareDataDictionary
{
public:
    /// Returns the value; before the first write it is the default. Throws when another type is stored.
    template<class T>
    T& Get(const ShareDataProperty<T>& property)
    {
        std::any& value = m_dic[property.Name()];
        if (!value.has_value()) value = property.GetDefault();
        return std::any_cast<T&>(value);
    }

    template<class T>
    void Set(const ShareDataProperty<T>& property, T value)
    {
        Call(property.BeforeSetPropertyEvent, property);
        m_dic[property.Name()] = std::move(value);
        Call(property.AfterSetPropertyEvent, property);
    }

private:
    template<class T>
    static void Call(typename ShareDataProperty<T>::Listeners listeners, const ShareDataProperty<T>& property)
    {
        for (const auto& listener : listeners) // a copy, since listeners may change the list
            listener(property);
    }

    std::unordered_map<std::string, std::any> m_dic;
};

} // namespace zolt
