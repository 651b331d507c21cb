#pragma once

#include "base/Singleton.h"
#include "base/text/TypeName.h"
#include "host/scene/Scene.h"

#include <string>
#include <string_view>
#include <typeinfo>

namespace zolt {

/// The component of a type that exists once: the first one that is active in the loaded scenes, or a new one
/// on a node of its own that survives scene loads.
template<class T>
struct OnlyComponent : Singleton<OnlyComponent<T>>
{
    /// `nodeName` is called when the component has to be made.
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

/// Base of a manager that exists once as a component: class PopMessageManager : public
/// SingletonMono<PopMessageManager>. Whoever starts it calls OnInit.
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
    /// Ends it with its node. The next who asks gets a new one.
    virtual void Release() { Owner().Destroy(); }
};

namespace engine {

/// The same for the managers of the rendering, which others may still ask for while a scene is taken down.
template<class T>
class Singleton : public host::Component
{
public:
    static T& Instance()
    {
        return OnlyComponent<T>::FindOrCreate([] { return "(singleton) " + ReadableName(typeid(T).name()); });
    }

    /// True once there was one that has gone.
    static bool IsDestroy() { return OnlyComponent<T>::Instance().wasDestroyed; }
    void OnDestroy() override { OnlyComponent<T>::Instance().wasDestroyed = true; }
};

} // namespace engine
} // namespace zolt
