#pragma once

#include "base/Singleton.h"
#include "base/text/TypeName.h"
#include "host/scene/Scene.h"

#include <string>
#include <typeinfo>

namespace zolt {

/// Finds the only component of a type: the first one that is active in the loaded scenes, or a new one on a
/// node of its own that survives scene loads.
template<class T>
struct OnlyComponent : Singleton<OnlyComponent<T>>
{
    /// `nodeName` is called when the component must be created.
    static T& FindOrCreate(std::string (*nodeName)())
    {
        Ref<T>& known = OnlyComponent::Instance().component;
        if (!known) known = host::Scenes::FindFirst<T>();
        if (known) return *known;
        host::Node& node = host::Node::Create(nodeName());
        node.SurviveSceneLoads();
        known = &node.Add<T>();
        return *known;
    }

    Ref<T> component;
    bool wasDestroyed = false;
};

/// Base of a manager that is a component and exists once: class PopMessageManager : public
/// SingletonMono<PopMessageManager>. The code that starts it calls OnInit.
template<class T>
class SingletonMono : public host::Component
{
public:
    static T& Instance()
    {
        return OnlyComponent<T>::FindOrCreate([] {
            const std::string name = ReadableName(typeid(T).name());
            return "(MonoSingleton) " + name.substr(name.rfind(':') + 1);
        });
    }

    virtual void OnInit() {}
    /// Destroys the manager with its node. The next call of Instance creates a new one.
    virtual void Release() { Owner().Destroy(); }
};

namespace engine {

/// The same without OnInit and Release. Code that runs while a scene is destroyed can ask IsDestroy first.
template<class T>
class Singleton : public host::Component
{
public:
    static T& Instance()
    {
        return OnlyComponent<T>::FindOrCreate([] { return "(singleton) " + ReadableName(typeid(T).name()); });
    }

    /// True when an instance existed and was destroyed.
    static bool IsDestroy() { return OnlyComponent<T>::Instance().wasDestroyed; }
    void OnDestroy() override { OnlyComponent<T>::Instance().wasDestroyed = true; }
};

} // namespace engine
} // namespace zolt
