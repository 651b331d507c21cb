#include "host/scene/Scene.h"

#include "base/HandlerList.h"
#include "base/Log.h"
#include "base/containers/OrderedMap.h"
#include "host/Host.h"
#include "host/scene/Template.h"

#include <algorithm>

namespace zolt::host {

namespace {

/// A root node that outlives its scene, and what it was called there.
struct Survivor
{
    Ref<Node> node;
    std::string scene, name;
};

struct SceneList
{
    std::vector<std::unique_ptr<Scene>> loaded;
    Scene* active = nullptr;
    Scene* survivors = nullptr;
    std::vector<Survivor> outlived;
    std::vector<std::shared_ptr<SceneLoad>> loads;
    bool isLoading = false;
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

void RemoveScene(const Scene* scene)
{
    auto& loaded = List().loaded;
    const auto found = std::ranges::find(loaded, scene, &std::unique_ptr<Scene>::get);
    if (found == loaded.end()) return;
    const std::unique_ptr<Scene> removed = std::move(*found);
    loaded.erase(found);
    if (List().active == scene) List().active = nullptr;
    if (List().survivors == scene) List().survivors = nullptr;
}

template<class Test>
Scene* FindScene(Test test)
{
    for (const auto& scene : List().loaded)
        if (test(*scene)) return scene.get();
    return nullptr;
}

Scene* FindScene(std::string_view name)
{
    return FindScene([name](const Scene& scene) { return scene.Name() == name; });
}

/// Includes scenes that nodes create while they are destroyed.
void DropAllButSurvivors()
{
    while (Scene* scene = FindScene([](const Scene& any) { return &any != List().survivors; }))
        RemoveScene(scene);
}

/// Returns the function that fills a scene.
Scenes::Builder ContentOf(const std::string& name)
{
    if (const Scenes::Builder* build = Builders().Find(name)) return *build;
    const auto content = Assets::Load<Template>("Scenes/" + name);
    if (!content) throw MissingObject("scene " + name);
    return [content] { Scenes::Active().Fill(content->Root()); };
}

Node* FindActiveBelow(const Node& node, std::string_view name, std::string_view rest)
{
    for (const auto& child : node.Children()) {
        if (!child->IsActiveInHierarchy()) continue;
        if (child->Name() == name) {
            Node* found = rest.empty() ? child : child->Find(rest);
            if (found && found->IsActiveInHierarchy()) return found;
        }
        if (Node* found = FindActiveBelow(*child, name, rest)) return found;
    }
    return nullptr;
}

void CollectTagged(Node& node, std::string_view tag, std::vector<Node*>& found)
{
    if (!node.IsActive()) return;
    if (node.tag == tag) found.push_back(&node);
    for (Node* child : node.Children())
        CollectTagged(*child, tag, found);
}

} // namespace

Scene::Scene(std::string_view name) : m_name(name), m_top(new Node(name))
{
    m_top->m_scene = this;
    m_top->m_running = true;
}

Scene::~Scene()
{
    m_top->DestroyChildren();
    while (!m_top->m_children.empty()) // a node whose own end removes the scene
        Host::Keep(m_top->m_children.front()->Release());
    Host::Keep(std::move(m_top));
}

void Scene::Fill(const Node& content)
{
    if (!content.Components().empty())
        Log::Error("{0}: a scene ignores the components of its top node", m_name);
    const std::unique_ptr<Node> copy = content.Copy();
    m_top->m_running = false;
    for (std::unique_ptr<Node>& root : copy->m_children)
        if (!Scenes::HasSurvivor(m_name, root->Name())) m_top->Adopt(std::move(root));
    m_top->ApplyActive(true);
}

Node* Scene::FindRoot(std::string_view name) const
{
    for (const auto& root : Roots())
        if (root->Name() == name) return root.get();
    return nullptr;
}

void Scenes::Register(std::string_view name, Builder build) { Builders()[name] = std::move(build); }

void Scenes::Load(std::string_view name, bool additive)
{
    const std::shared_ptr<SceneLoad> load = LoadAsync(name, additive);
    if (!List().isLoading) Finish(*load);
}

std::shared_ptr<SceneLoad> Scenes::LoadAsync(std::string_view name, bool additive)
{
    auto load = std::make_shared<SceneLoad>();
    load->m_name = name;
    load->m_fill = ContentOf(load->m_name);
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
        if (load->allowActivation && !load->m_done) Finish(*load);
    }
}

void Scenes::Finish(SceneLoad& load)
{
    auto& loads = List().loads;
    const auto own = std::ranges::find(loads, &load, &std::shared_ptr<SceneLoad>::get);
    const auto first = load.m_additive ? own : loads.begin();
    for (auto replaced = first; replaced != own; ++replaced)
        (*replaced)->m_done = true;
    loads.erase(first, own + 1);

    List().isLoading = true;
    if (!load.m_additive) DropAllButSurvivors();
    const Scene* before = List().active;
    List().active = &AddScene(load.m_name);
    guarded("scene load", load.m_fill);
    List().isLoading = false;
    if (load.m_additive)
        if (Scene* kept = FindScene([before](const Scene& scene) { return &scene == before; }))
            List().active = kept;
    load.m_progress = 1;
    load.m_done = true;
    List().onLoaded(load.m_name);
}

bool Scenes::IsLoading() { return std::ranges::any_of(List().loads, &SceneLoad::allowActivation); }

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

std::vector<Node*> Scenes::FindTagged(std::string_view tag)
{
    std::vector<Node*> found;
    for (const auto& scene : All())
        for (const auto& root : scene->Roots())
            CollectTagged(*root, tag, found);
    return found;
}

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

void Scenes::NoteSurvivor(Node& root)
{
    if (&root.OwnScene() == &Survivors()) return;
    std::erase_if(List().outlived, [](const Survivor& survivor) { return !survivor.node; });
    List().outlived.push_back({&root, root.OwnScene().Name(), root.Name()});
}

bool Scenes::HasSurvivor(std::string_view scene, std::string_view root)
{
    return std::ranges::any_of(List().outlived, [=](const Survivor& survivor) {
        return survivor.node && survivor.scene == scene && survivor.name == root;
    });
}

std::span<const std::unique_ptr<Scene>> Scenes::All() { return List().loaded; }

void Scenes::Clear()
{
    while (!List().loaded.empty()) {
        DropAllButSurvivors();
        RemoveScene(List().survivors);
    }
    List().outlived.clear();
    List().loads.clear();
    List().onLoaded.Clear();
}

} // namespace zolt::host
