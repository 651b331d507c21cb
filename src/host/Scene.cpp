#include "host/Scene.h"

#include "base/HandlerList.h"
#include "base/OrderedMap.h"
#include "host/Template.h"

#include <algorithm>

namespace zolt::host {

namespace {

struct SceneList
{
    std::vector<std::unique_ptr<Scene>> loaded;
    Scene* active = nullptr;
    Scene* survivors = nullptr;
    std::vector<std::shared_ptr<SceneLoad>> loads;
    HandlerList<std::string_view> onLoaded;
};

SceneList& List()
{
    static SceneList list;
    return list;
}

OrderedMap<std::string, Scenes::Builder>& Builders()
{
    static OrderedMap<std::string, Scenes::Builder> builders;
    return builders;
}

Scene& AddScene(std::string_view name)
{
    List().loaded.push_back(std::make_unique<Scene>(name));
    return *List().loaded.back();
}

void RemoveScene(Scene* scene)
{
    auto& loaded = List().loaded;
    const auto found =
        std::find_if(loaded.begin(), loaded.end(), [&](const auto& s) { return s.get() == scene; });
    if (found == loaded.end()) return;
    const std::unique_ptr<Scene> removed = std::move(*found);
    loaded.erase(found);
    if (List().active == scene) List().active = nullptr;
}

Scene* FindScene(std::string_view name)
{
    for (const auto& scene : List().loaded)
        if (scene->Name() == name) return scene.get();
    return nullptr;
}

void Fill(std::string_view name)
{
    if (const Scenes::Builder* build = Builders().Find(name)) return (*build)();
    const auto content = Assets::Load<Template>("Scenes/" + std::string(name));
    if (!content) throw MissingObject("scene " + std::string(name));
    // The template's root stands for the scene; its children are the root nodes.
    content->Root().CloneChildren();
}

Node* FindActiveBelow(const Node& node, std::string_view name, std::string_view rest)
{
    for (const auto& child : node.Children()) {
        if (!child->IsActiveInHierarchy()) continue;
        if (child->Name() == name) {
            Node* found = rest.empty() ? child.get() : child->Find(rest);
            if (found && found->IsActiveInHierarchy()) return found;
        }
        if (Node* found = FindActiveBelow(*child, name, rest)) return found;
    }
    return nullptr;
}

} // namespace

Scene::Scene(std::string_view name) : m_name(name), m_top(new Node(name))
{
    m_top->m_scene = this;
    m_top->m_running = true;
}

Scene::~Scene() { m_top->DestroyChildren(); }

Node* Scene::FindRoot(std::string_view name) const
{
    for (const auto& root : Roots())
        if (root->Name() == name) return root.get();
    return nullptr;
}

void Scenes::Register(std::string_view name, Builder build) { Builders()[name] = std::move(build); }

void Scenes::Load(std::string_view name, bool additive)
{
    if (!additive)
        for (size_t i = List().loaded.size(); i-- > 0;)
            if (List().loaded[i].get() != List().survivors) RemoveScene(List().loaded[i].get());
    Scene* before = List().active;
    List().active = &AddScene(name);
    guarded("scene load", [&] { Fill(name); });
    if (additive && before) List().active = before;
    List().onLoaded(name);
}

std::shared_ptr<SceneLoad> Scenes::LoadAsync(std::string_view name, bool additive)
{
    auto load = std::make_shared<SceneLoad>();
    load->m_name = name;
    load->m_additive = additive;
    List().loads.push_back(load);
    return load;
}

void Scenes::Update()
{
    const std::vector<std::shared_ptr<SceneLoad>> loads = List().loads;
    for (const auto& load : loads) {
        if (load->m_progress < 0.9f) {
            load->m_progress = 0.9f;
            continue;
        }
        if (!load->allowActivation) continue;
        Load(load->m_name, load->m_additive);
        load->m_progress = 1;
        load->m_done = true;
        std::erase(List().loads, load);
    }
}

void Scenes::Unload(std::string_view name) { RemoveScene(FindScene(name)); }

Scene& Scenes::Active()
{
    if (!List().active) List().active = &AddScene("");
    return *List().active;
}

bool Scenes::SetActive(std::string_view name)
{
    Scene* scene = FindScene(name);
    if (scene) List().active = scene;
    return scene != nullptr;
}

void Scenes::OnLoaded(const Handler<std::string_view>& handler) { List().onLoaded.Add(handler); }

Node* Scenes::FindActive(std::string_view path)
{
    const size_t slash = std::min(path.find('/'), path.size());
    const std::string_view rest = path.substr(std::min(slash + 1, path.size()));
    for (const auto& scene : List().loaded)
        if (Node* found = FindActiveBelow(*scene->m_top, path.substr(0, slash), rest)) return found;
    return nullptr;
}

Scene& Scenes::Survivors()
{
    if (!List().survivors) List().survivors = &AddScene("Survivors");
    return *List().survivors;
}

std::span<const std::unique_ptr<Scene>> Scenes::All() { return List().loaded; }

void Scenes::Clear()
{
    while (!List().loaded.empty())
        RemoveScene(List().loaded.back().get());
    List().loads.clear();
    List().onLoaded.Clear();
    List().survivors = nullptr;
}

} // namespace zolt::host
