#pragma once

#include "base/Handler.h"
#include "base/flow/Routine.h"
#include "host/scene/Node.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace zolt::host {

/// A set of root nodes that are loaded and destroyed together.
class Scene
{
public:
    explicit Scene(std::string_view name);
    ~Scene();

    const std::string& Name() const { return m_name; }
    /// Adds copies of a node's children as root nodes. Their components are enabled when all copies exist.
    void Fill(const Node& content);
    std::span<const std::unique_ptr<Node>> Roots() const { return m_top->m_children; }
    /// Finds a root node by its exact name, also an inactive one.
    Node* FindRoot(std::string_view name) const;

private:
    friend class Node;
    friend class Scenes;

    std::string m_name;
    std::unique_ptr<Node> m_top; // the parent of the root nodes, hidden from all other code
};

/// A scene load that takes several frames.
class SceneLoad : public Awaiter
{
public:
    /// 0 to 0.9 while the scene is loading, 1 when it is ready. It stays below 1 if a scene that was loaded
    /// later has replaced all before it.
    float Progress() const { return m_progress; }
    bool IsDone() const override { return m_done; }
    /// While this is false, the load stops at 0.9.
    bool allowActivation = true;

private:
    friend class Scenes;

    std::string m_name;
    std::function<void()> m_fill;
    bool m_additive = false;
    bool m_done = false;
    float m_progress = 0;
};

/// The loaded scenes. A scene is a template "Scenes/<name>" of the resource store, or a function that builds
/// it, which must be registered at start-up.
class Scenes
{
public:
    using Builder = std::function<void()>; // creates nodes in the active scene

    static void Register(std::string_view name, Builder build);

    /// Loads a scene. Without `additive` all other scenes are destroyed first, except nodes that called
    /// SurviveSceneLoads. Root nodes that have survived an earlier load of the same scene aren't made again.
    /// A load that is started during another load is carried out in the next frames. Throws, and changes
    /// nothing, when there is no such scene.
    static void Load(std::string_view name, bool additive = false);
    static std::shared_ptr<SceneLoad> LoadAsync(std::string_view name, bool additive = false);
    static void Unload(std::string_view name);
    /// Whether a load is running; loads whose allowActivation is false don't count.
    static bool IsLoading();

    static Scene& Active();
    static bool SetActive(std::string_view name);
    /// The handler is called after each load with the scene's name.
    static void OnLoaded(const Handler<std::string_view>& handler);

    /// Finds an active node in all scenes, by its name or by a path "a/b" that starts at any node.
    static Node* FindActive(std::string_view path);

    /// The active nodes of all loaded scenes that have a tag.
    static std::vector<Node*> FindTagged(std::string_view tag);

    /// The components of a type on active nodes of all loaded scenes.
    template<class T>
    static std::vector<T*> FindAll()
    {
        std::vector<T*> found;
        for (const auto& scene : All())
            for (const auto& root : scene->Roots())
                for (T* component : root->template GetAllInChildren<T>())
                    found.push_back(component);
        return found;
    }
    template<class T>
    static T* FindFirst()
    {
        for (const auto& scene : All())
            for (const auto& root : scene->Roots())
                if (T* component = root->template GetInChildren<T>()) return component;
        return nullptr;
    }

    /// The scene of the nodes that survive scene loads.
    static Scene& Survivors();
    static std::span<const std::unique_ptr<Scene>> All();

    /// Continues the running loads; called once a frame.
    static void Update();
    /// Destroys all scenes, at the end of a run.
    static void Clear();

private:
    friend class Node;
    friend class Scene;

    static void Finish(SceneLoad& load);
    static void NoteSurvivor(Node& root);
    static bool HasSurvivor(std::string_view scene, std::string_view root);
};

} // namespace zolt::host
