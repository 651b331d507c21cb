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

/// A set of root nodes that is loaded and dropped together.
class Scene
{
public:
    explicit Scene(std::string_view name);
    ~Scene();

    const std::string& Name() const { return m_name; }
    /// Adds copies of a node's children as root nodes. They come to life when all of them stand.
    void Fill(const Node& content);
    std::span<const std::unique_ptr<Node>> Roots() const { return m_top->m_children; }
    /// A root node by its exact name, inactive ones included.
    Node* FindRoot(std::string_view name) const;

private:
    friend class Node;
    friend class Scenes;

    std::string m_name;
    std::unique_ptr<Node> m_top; // carries the root nodes; nobody else sees it
};

/// A scene load that goes on over several frames.
class SceneLoad : public Awaiter
{
public:
    /// 0 to 0.9 while the scene is read, 1 once it is there.
    float Progress() const { return m_progress; }
    bool IsDone() const override { return m_done; }
    /// While false the load waits at 0.9.
    bool allowActivation = true;

private:
    friend class Scenes;

    std::string m_name;
    std::function<void()> m_fill;
    bool m_additive = false;
    bool m_done = false;
    float m_progress = 0;
};

/// The loaded scenes. A scene is a template "Scenes/<name>" of the resource store, or a function
/// that builds it; the ones that the client makes in code are named here at start-up.
class Scenes
{
public:
    using Builder = std::function<void()>; // creates nodes in the active scene

    static void Register(std::string_view name, Builder build);

    /// Without `additive` everything that isn't marked to survive is dropped first. One that is asked
    /// for inside another load is carried out in the next frames. Throws, with nothing changed, when
    /// there is no such scene.
    static void Load(std::string_view name, bool additive = false);
    static std::shared_ptr<SceneLoad> LoadAsync(std::string_view name, bool additive = false);
    static void Unload(std::string_view name);
    /// Whether a load takes its steps; one that waits to be let in doesn't.
    static bool IsLoading();

    static Scene& Active();
    static bool SetActive(std::string_view name);
    /// Called after each load with the scene's name.
    static void OnLoaded(const Handler<std::string_view>& handler);

    /// An active node anywhere, by its name or by its path "a/b" from a root node or any other.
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

    /// The scene of what survives scene loads.
    static Scene& Survivors();
    static std::span<const std::unique_ptr<Scene>> All();

    /// One frame of the loads that go on.
    static void Update();
    /// Drops everything, as at the end of the program or between tests.
    static void Clear();

private:
    static void Finish(SceneLoad& load);
};

} // namespace zolt::host
