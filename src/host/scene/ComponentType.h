#pragma once

#include "base/text/TypeName.h"
#include "host/scene/Field.h"
#include "host/scene/Method.h"

#include <memory>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

namespace zolt::host {

class Component;

/// Describes a class of components: its names, how to create one, its fields and named methods, and which of
/// the calls of a frame it overrides.
class ComponentType
{
public:
    template<class T>
    static const ComponentType& Of()
    {
        return Mutable<T>();
    }

    /// Gives a component type a name for templates and scripts. The full name may have a path with dots; the
    /// short name is its last part. Each floor does this for its components, usually in `…Components.cpp`.
    template<class T>
    static void Register(std::string_view fullName)
    {
        Register(Mutable<T>(), fullName);
    }

    /// Finds a type by its short or full name; null for an unknown name.
    static const ComponentType* Find(std::string_view name);
    /// Finds a type by its short or full name, and throws for an unknown name.
    static const ComponentType& Get(std::string_view name);

    const std::string& Name() const { return m_name; }
    const std::vector<Field>& Fields() const { return m_fields; }
    const Field* FindField(std::string_view name) const;
    const Method* FindMethod(std::string_view name) const;
    std::unique_ptr<Component> Make() const;
    /// Whether the component is of this type or of a derived one.
    bool Fits(const Component& component) const { return m_fits(component); }

    bool WantsStart() const { return m_wantsStart; }
    bool WantsFrame() const { return m_wantsFrame; }
    bool WantsAnimate() const { return m_wantsAnimate; }
    bool WantsLateFrame() const { return m_wantsLateFrame; }

    /// Declares a field, for `Describe`: type.Add<&HpBar::m_fill>("fill").
    template<auto Member>
    ComponentType& Add(std::string_view name)
    {
        m_fields.push_back(Field::Of<Member>(name));
        return *this;
    }
    /// Declares a method that animation clips can call: type.AddMethod<&HpBar::Flash>("Flash").
    template<auto Function>
    ComponentType& AddMethod(std::string_view name)
    {
        m_methods.push_back(Method::Of<Function>(name));
        return *this;
    }

private:
    template<class T>
    static ComponentType& Mutable()
    {
        static ComponentType type = Build<T>();
        return type;
    }

    template<class T>
    static ComponentType Build()
    {
        ComponentType type;
        type.m_name = ReadableName(typeid(T).name());
        type.m_make = [] { return std::unique_ptr<Component>(std::make_unique<T>()); };
        type.m_fits = [](const Component& component) {
            return dynamic_cast<const T*>(&component) != nullptr;
        };
        type.m_wantsStart = !std::is_same_v<decltype(&T::OnStart), void (Component::*)()>;
        type.m_wantsFrame = !std::is_same_v<decltype(&T::OnFrame), void (Component::*)()>;
        type.m_wantsAnimate = !std::is_same_v<decltype(&T::OnAnimate), void (Component::*)()>;
        type.m_wantsLateFrame = !std::is_same_v<decltype(&T::OnLateFrame), void (Component::*)()>;
        if constexpr (requires(ComponentType& t) { T::Describe(t); }) T::Describe(type);
        return type;
    }

    static void Register(ComponentType& type, std::string_view fullName);

    std::string m_name;
    std::vector<Field> m_fields;
    std::vector<Method> m_methods;
    std::unique_ptr<Component> (*m_make)() = nullptr;
    bool (*m_fits)(const Component&) = nullptr;
    bool m_wantsStart = false;
    bool m_wantsFrame = false;
    bool m_wantsAnimate = false;
    bool m_wantsLateFrame = false;
};

} // namespace zolt::host
