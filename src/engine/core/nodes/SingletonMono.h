#pragma once

#include "base/text/TypeName.h"
#include "host/scene/Scene.h"

#include <string>
#include <string_view>
#include <typeinfo>

namespace zolt {

/// The component of a type that exists once: the first one that is active in the loaded scenes, or a new one
/// on a node of its own that survives scene loads.
template<class T>
Ref<T> FindOrCreateComponent(std::string_view prefix, std::string_view name)
{
    if (T* found = host::Scenes::FindFirst<T>()) return found;
    host::Node& node = host::Node::Create(std::string(prefix) + std::string(name));
    node.SurviveSceneLoads();
    return &node.Add<T>();
}

/// Base of a manager that exists once as a component: class PopMessageManager : public
/// SingletonMono<PopMessageManager>. Whoever starts it calls OnInit.
template<class T>
class SingletonMono : public host::Component
{
public:
    static T& Instance()
    {
        if (!s_instance) {
            const std::string name = ReadableName(typeid(T).name());
            s_instance = FindOrCreateComponent<T>("(MonoSingleton) ", name.substr(name.rfind(':') + 1));
        }
        return *s_instance;
    }

    virtual void OnInit() {}
    /// Ends it with its node. The next who asks gets a new one.
    virtual void Release() { Owner().Destroy(); }

private:
    static inline Ref<T> s_instance;
};

namespace engine {

/// The same for the managers of the rendering, which others may still ask for while a scene is taken down.
template<class T>
class Singleton : public host::Component
{
public:
    static T& Instance()
    {
        if (!s_instance)
            s_instance = FindOrCreateComponent<T>("(singleton) ", ReadableName(typeid(T).name()));
        return *s_instance;
    }

    /// True once there was one that has gone.
    static bool IsDestroy() { return s_wasDestroyed; }
    void OnDestroy() override { s_wasDestroyed = true; }

private:
    static inline Ref<T> s_instance;
    static inline bool s_wasDestroyed = false;
};

} // namespace engine
} // namespace zolt
