#pragma once

#include "base/math/Geometry.h"
#include "host/scene/ChildRange.h"
#include "host/scene/Component.h"

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace zolt::host {

class RectTransform;
class Scene;

/// An object in a scene: it has a name, a position, an order among its siblings, and components that give it
/// looks and behaviour. Parents own their children and nodes own their components; everybody else holds a
/// Ref. When a node is destroyed, all Refs to it become null and no search finds it. Its memory is freed at
/// the end of the frame, so that functions that are still running on it can return.
class Node : public Living
{
public:
    /// Creates a node under a parent, or as a root node of the active scene.
    static Node& Create(std::string_view name, Node* parent = nullptr);
    ~Node();

    const std::string& Name() const { return m_name; }
    void SetName(std::string_view name) { m_name = name; }
    /// Unique in a run.
    int Id() const { return m_id; }

    /// The node's own flag; its parents may still be inactive.
    bool IsActive() const { return m_active; }
    bool IsActiveInHierarchy() const { return m_running; }
    void SetActive(bool active);

    int layer = 0;
    std::string tag; // a kind of node, for FindTagged
    bool isStatic = false;
    bool isHidden = false; // left out of the developers' lists

    // The tree. Root nodes have no parent.

    Node* Parent() const;
    Node& Root();
    Scene& OwnScene() const;
    /// Makes this node the last child of another, or a root node. Either its place in the world stays, or its
    /// place relative to the parent. Setting the present parent has no effect.
    void SetParent(Node* parent, bool keepWorldPlace = true);
    bool IsChildOf(const Node& other) const;

    ChildRange Children() const { return ChildRange(m_children); }
    size_t ChildCount() const { return m_children.size(); }
    Node& Child(size_t index) const;
    size_t SiblingIndex() const;
    void SetSiblingIndex(size_t index);
    void SetAsFirstSibling() { SetSiblingIndex(0); }
    void SetAsLastSibling() { SetSiblingIndex(SIZE_MAX); }

    /// Finds a descendant by its path "a/b" from this node, also an inactive one.
    Node* Find(std::string_view path) const;

    /// Copies the node with all children and components, and adds "(Clone)" to its name. The copy has the
    /// same local place under the given parent; without a parent it becomes a root node of the active scene.
    Node& Clone(Node* parent = nullptr) const;
    Node& Clone(Vector3 position, Quaternion rotation, Node* parent = nullptr) const;

    void Destroy(); // throws for the root of a template
    /// Destroys the node at the end of this frame, or after some seconds of scaled time, even if it is
    /// inactive.
    void DestroyLater(float seconds = 0);
    void DestroyChildren();
    /// Keeps the node's whole tree when other scenes are loaded.
    void SurviveSceneLoads();

    // Components. T may be a component class, or any base class or interface of one.

    template<class T>
    T& Add()
    {
        return static_cast<T&>(Add(ComponentType::Of<T>()));
    }
    Component& Add(const ComponentType& type);

    template<class T>
    T* Get() const
    {
        for (const auto& component : m_components)
            if (T* found = dynamic_cast<T*>(component.get())) return found;
        return nullptr;
    }
    Component* Get(const ComponentType& type) const;

    template<class T>
    T& GetOrAdd()
    {
        T* found = Get<T>();
        return found ? *found : Add<T>();
    }

    template<class T>
    std::vector<T*> GetAll() const
    {
        std::vector<T*> found;
        Collect(found);
        return found;
    }

    /// Finds the component on this node or on the nearest parent that has one.
    template<class T>
    T* GetInParents() const
    {
        for (const Node* node = this; node; node = node->Parent())
            if (T* found = node->Get<T>()) return found;
        return nullptr;
    }

    /// Finds the components of this node and of all nodes below it, depth first.
    template<class T>
    std::vector<T*> GetAllInChildren(bool includeInactive = false) const
    {
        std::vector<T*> found;
        CollectInChildren(found, includeInactive);
        return found;
    }

    template<class T>
    T* GetInChildren(bool includeInactive = false) const
    {
        if (!includeInactive && !m_running) return nullptr;
        if (T* found = Get<T>()) return found;
        for (const auto& child : m_children)
            if (T* found = child->GetInChildren<T>(includeInactive)) return found;
        return nullptr;
    }

    std::span<const std::unique_ptr<Component>> Components() const { return m_components; }

    /// The rectangle of a UI node, which determines the node's position. Null for other nodes.
    RectTransform* GetRect() const { return m_rect; }

    // The place. Setting the present value has no effect.

    Vector3 LocalPosition() const { return m_position; }
    Quaternion LocalRotation() const { return m_rotation; }
    Vector3 LocalDegrees() const { return m_rotation.ToDegrees(); }
    Vector3 LocalScale() const { return m_scale; }
    void SetLocalPosition(Vector3 position);
    void SetLocalRotation(Quaternion rotation);
    void SetLocalDegrees(Vector3 degrees) { SetLocalRotation(Quaternion::FromDegrees(degrees)); }
    void SetLocalScale(Vector3 scale);

    Vector3 Position() const;
    Quaternion Rotation() const;
    Vector3 Degrees() const { return Rotation().ToDegrees(); }
    Vector3 WorldScale() const;
    void SetPosition(Vector3 position);
    void SetRotation(Quaternion rotation);
    void SetDegrees(Vector3 degrees) { SetRotation(Quaternion::FromDegrees(degrees)); }
    Vector3 Forward() const { return Rotation() * Vector3{0, 0, 1}; }
    Vector3 Right() const { return Rotation() * Vector3{1, 0, 0}; }
    Vector3 Up() const { return Rotation() * Vector3{0, 1, 0}; }
    /// Turns the node so that its forward direction points at a place in the world.
    void LookAt(Vector3 target, Vector3 up = {0, 1, 0});
    /// Moves and turns the node about an axis through a point, both in the world.
    void RotateAround(Vector3 point, Vector3 axis, float degrees);

    const Matrix4& LocalToWorld() const;
    Matrix4 WorldToLocal() const { return LocalToWorld().Inverse(); }
    /// Changes when the node or one of its parents moves, if LocalToWorld was called since the last change.
    uint32_t PlaceVersion() const { return m_placeVersion; }

private:
    friend class Component;
    friend class RectTransform;
    friend class Scene;
    friend class TemplateReader;

    explicit Node(std::string_view name);

    template<class T>
    void Collect(std::vector<T*>& found) const
    {
        for (const auto& component : m_components)
            if (T* fitting = dynamic_cast<T*>(component.get())) found.push_back(fitting);
    }

    template<class T>
    void CollectInChildren(std::vector<T*>& found, bool includeInactive) const
    {
        if (!includeInactive && !m_running) return;
        Collect(found);
        for (const auto& child : m_children)
            child->CollectInChildren(found, includeInactive);
    }

    Component& Attach(const ComponentType& type);
    void Adopt(std::unique_ptr<Node> child);
    std::unique_ptr<Node> Release();
    void MoveTo(Node& parent);
    void ApplyActive(bool parentRuns);
    void SetRunning(bool running);
    void TellActive();
    void TellChildrenChanged();
    void PutAt(Vector3 position);
    void PlaceChanged();

    template<class Place>
    Node& CloneInto(Node& parent, Place place) const;
    /// Copies the node with all children and components. OnCreate and OnEnable aren't called yet.
    std::unique_ptr<Node> Copy() const;
    std::unique_ptr<Node> CopyTree(CopyMap& copies) const;
    void CopyFields(const CopyMap& copies) const;

    void NotifyEnd();
    void EndLives();

    std::string m_name;
    int m_id;
    bool m_active = true;
    bool m_running = false; // active with all parents; set for a whole tree before components are called
    bool m_ending = false;
    Node* m_parent = nullptr; // the scene's own node for a root node
    Scene* m_scene = nullptr; // set on the scene's own node
    std::vector<std::unique_ptr<Node>> m_children;
    std::vector<std::unique_ptr<Component>> m_components;
    RectTransform* m_rect = nullptr; // one of the components

    Vector3 m_position;
    Quaternion m_rotation;
    Vector3 m_scale{1, 1, 1};
    uint32_t m_placeVersion = 0;
    mutable bool m_matrixIsOld = true;
    mutable Matrix4 m_localToWorld;
};

template<class T>
bool FieldValue<Ref<T>>::Read(const FieldText& text, Ref<T>& value)
{
    Node* node = detail::FindNode(text);
    if constexpr (std::is_same_v<T, Node>)
        value = node;
    else
        value = node ? node->Get<T>() : nullptr;
    return static_cast<bool>(value);
}

} // namespace zolt::host
