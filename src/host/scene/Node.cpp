#include "host/scene/Node.h"

#include "host/Host.h"
#include "host/scene/Scene.h"
#include "host/ui/RectTransform.h"

#include <algorithm>

namespace zolt::host {

namespace {

int s_lastId = 0;

/// Calls a function for each item of a list that the call may change. After a change the loop starts again,
/// so that no item is left out; a second call for the same item must do nothing.
template<class T, class Call>
void ForEachWhileChanging(const std::vector<std::unique_ptr<T>>& list, Call call)
{
    for (size_t i = 0; i < list.size();) {
        const T* item = list[i].get();
        call(*list[i]);
        i = i < list.size() && list[i].get() == item ? i + 1 : 0;
    }
}

Routine DestroyAfter(Ref<Node> node, Wait wait)
{
    co_yield wait;
    if (node) node->Destroy();
}

float Divided(float value, float by) { return by != 0 ? value / by : value; }

} // namespace

Node::Node(std::string_view name) : m_name(name), m_id(++s_lastId) {}

Node::~Node() = default;

Node& Node::Create(std::string_view name, Node* parent)
{
    std::unique_ptr<Node> made(new Node(name));
    Node& node = *made;
    (parent ? *parent : *Scenes::Active().m_top).Adopt(std::move(made));
    return node;
}

void Node::SetActive(bool active)
{
    if (active == m_active || m_ending) return;
    m_active = active;
    ApplyActive(m_parent && m_parent->m_running);
}

void Node::ApplyActive(bool parentRuns)
{
    SetRunning(parentRuns && m_active);
    TellActive();
}

void Node::SetRunning(bool running)
{
    if (running == m_running) return;
    m_running = running;
    for (const auto& child : m_children)
        child->SetRunning(running && child->m_active);
}

void Node::TellActive()
{
    ForEachWhileChanging(m_components, [this](Component& component) {
        if (m_running) return component.Activate();
        component.Deactivate();
        component.StopAllCoroutines();
    });
    ForEachWhileChanging(m_children, [](Node& child) {
        if (child.m_active) child.TellActive();
    });
}

Node* Node::Parent() const { return m_parent && !m_parent->m_scene ? m_parent : nullptr; }

Node& Node::Root()
{
    Node* node = this;
    while (Node* parent = node->Parent())
        node = parent;
    return *node;
}

Scene& Node::OwnScene() const
{
    const Node* node = this;
    while (node->m_parent)
        node = node->m_parent;
    return need(node->m_scene, "scene of a node");
}

bool Node::IsChildOf(const Node& other) const
{
    for (const Node* node = this; node; node = node->m_parent)
        if (node == &other) return true;
    return false;
}

Node& Node::Child(size_t index) const
{
    if (index >= m_children.size()) throw OutOfRange("index", "no such child");
    return *m_children[index];
}

size_t Node::SiblingIndex() const
{
    if (!m_parent) return 0;
    const auto& siblings = m_parent->m_children;
    const auto own =
        std::find_if(siblings.begin(), siblings.end(), [&](const auto& n) { return n.get() == this; });
    return static_cast<size_t>(own - siblings.begin());
}

void Node::SetSiblingIndex(size_t index)
{
    if (!m_parent) return;
    auto& siblings = m_parent->m_children;
    const auto from = siblings.begin() + static_cast<std::ptrdiff_t>(SiblingIndex());
    const auto to = siblings.begin() + static_cast<std::ptrdiff_t>(std::min(index, siblings.size() - 1));
    if (from == to) return;
    if (from < to)
        std::rotate(from, from + 1, to + 1);
    else
        std::rotate(to, from, from + 1);
    m_parent->TellChildrenChanged();
}

void Node::SetParent(Node* parent, bool keepWorldPlace)
{
    if (parent == Parent()) return;
    if (parent && parent->IsChildOf(*this))
        throw InvalidOperation("a node can't stand below itself: " + m_name);
    const Vector3 position = Position();
    const Quaternion rotation = Rotation();
    const Vector3 scale = WorldScale();
    MoveTo(parent ? *parent : *OwnScene().m_top);
    if (!keepWorldPlace) return;
    const Vector3 parentScale = parent ? parent->WorldScale() : Vector3{1, 1, 1};
    SetPosition(position);
    SetRotation(rotation);
    SetLocalScale(
        {Divided(scale.x, parentScale.x), Divided(scale.y, parentScale.y), Divided(scale.z, parentScale.z)});
}

void Node::SurviveSceneLoads()
{
    Scenes::NoteSurvivor(Root());
    Root().MoveTo(*Scenes::Survivors().m_top);
}

void Node::MoveTo(Node& parent)
{
    if (m_parent == &parent || m_ending) return;
    Node* before = m_parent;
    parent.Adopt(Release());
    before->TellChildrenChanged();
}

void Node::Adopt(std::unique_ptr<Node> made)
{
    Node& child = *made;
    m_children.push_back(std::move(made));
    child.m_parent = this;
    child.PlaceChanged();
    RectTransform::FitBelow(child);
    TellChildrenChanged();
    child.ApplyActive(m_running);
    if (m_ending) child.Destroy();
}

std::unique_ptr<Node> Node::Release()
{
    Node& parent = need(m_parent, "parent of a node");
    const auto own = parent.m_children.begin() + static_cast<std::ptrdiff_t>(SiblingIndex());
    std::unique_ptr<Node> self = std::move(*own);
    parent.m_children.erase(own);
    m_parent = nullptr;
    return self;
}

void Node::TellChildrenChanged()
{
    ForEachWhileChanging(m_components, [](Component& component) {
        if (!component.m_ending) component.OnChildrenChanged();
    });
}

Node* Node::Find(std::string_view path) const
{
    const size_t slash = path.find('/');
    const std::string_view first = path.substr(0, slash);
    for (const auto& child : m_children) {
        if (child->m_name != first) continue;
        Node* found = slash == std::string_view::npos ? child.get() : child->Find(path.substr(slash + 1));
        if (found) return found;
    }
    return nullptr;
}

Node& Node::Clone(Node* parent) const
{
    return CloneInto(parent ? *parent : *Scenes::Active().m_top, [&](Node& made) {
        if (parent || !m_parent) return;
        made.m_position = Position();
        made.m_rotation = Rotation();
        made.m_scale = WorldScale();
    });
}

Node& Node::Clone(Vector3 position, Quaternion rotation, Node* parent) const
{
    const Vector3 local = parent ? parent->WorldToLocal().Point(position) : position;
    Node& copy = CloneInto(parent ? *parent : *Scenes::Active().m_top, [&](Node& made) {
        made.m_position = local;
        made.m_rotation = parent ? parent->Rotation().Inverse() * rotation : rotation;
    });
    copy.SetLocalPosition(local); // the anchors of a rectangle have moved it
    return copy;
}

template<class Place>
Node& Node::CloneInto(Node& parent, Place place) const
{
    std::unique_ptr<Node> made = Copy();
    made->m_name += "(Clone)";
    place(*made);
    Node& copy = *made;
    parent.Adopt(std::move(made)); // here the components are created and enabled, with all fields set
    return copy;
}

std::unique_ptr<Node> Node::Copy() const
{
    CopyMap copies;
    std::unique_ptr<Node> made = CopyTree(copies);
    CopyFields(copies);
    return made;
}

std::unique_ptr<Node> Node::CopyTree(CopyMap& copies) const
{
    std::unique_ptr<Node> copy(new Node(m_name));
    copies.emplace(this, copy.get());
    copy->m_active = m_active;
    copy->layer = layer;
    copy->tag = tag;
    copy->isStatic = isStatic;
    copy->isHidden = isHidden;
    copy->m_position = m_position;
    copy->m_rotation = m_rotation;
    copy->m_scale = m_scale;
    for (const auto& component : m_components) {
        Component& made = copy->Attach(component->Type());
        made.m_enabled = component->m_enabled;
        copies.emplace(component.get(), &made);
    }
    for (const auto& child : m_children) {
        copy->m_children.push_back(child->CopyTree(copies));
        copy->m_children.back()->m_parent = copy.get();
    }
    return copy;
}

void Node::CopyFields(const CopyMap& copies) const
{
    for (const auto& component : m_components) {
        Component& copy = static_cast<Component&>(*copies.at(component.get()));
        for (const Field& field : component->Type().Fields())
            field.copy(field.at(*component), field.at(copy), copies);
    }
    for (const auto& child : m_children)
        child->CopyFields(copies);
}

void Node::Destroy()
{
    if (!Life().IsAlive() || m_ending || m_scene) return;
    if (!m_parent) throw InvalidOperation("the root of a template can't be destroyed: " + m_name);
    NotifyEnd();
    EndLives();
    if (!m_parent) return; // its scene was removed meanwhile
    Node& parent = *m_parent;
    Host::Keep(Release());
    parent.TellChildrenChanged();
}

void Node::DestroyLater(float seconds)
{
    Host::Routines().StartCoroutine(
        DestroyAfter(this, seconds > 0 ? Wait::Seconds(seconds) : Wait::EndOfFrame()));
}

void Node::DestroyChildren()
{
    ForEachWhileChanging(m_children, [](Node& child) { child.Destroy(); });
}

void Node::NotifyEnd()
{
    if (std::exchange(m_ending, true)) return;
    m_active = false;
    ApplyActive(false);
    ForEachWhileChanging(m_components, [](Component& component) { component.End(); });
    ForEachWhileChanging(m_children, [](Node& child) { child.NotifyEnd(); });
}

void Node::EndLives()
{
    EndLife();
    for (const auto& child : m_children)
        child->EndLives();
}

Component& Node::Add(const ComponentType& type)
{
    if (m_rect && &type == &m_rect->Type()) return *m_rect; // a node has only one
    Component& component = Attach(type);
    if (m_rect == &component) m_rect->Fit();
    if (m_running) component.Activate();
    return component;
}

Component& Node::Attach(const ComponentType& type)
{
    m_components.push_back(type.Make());
    Component& component = *m_components.back();
    component.m_node = this;
    component.m_type = &type;
    if (&type == &ComponentType::Of<RectTransform>()) m_rect = static_cast<RectTransform*>(&component);
    return component;
}

Component* Node::Get(const ComponentType& type) const
{
    const auto found = std::find_if(m_components.begin(), m_components.end(),
                                    [&](const auto& component) { return type.Fits(*component); });
    return found == m_components.end() ? nullptr : found->get();
}

void Node::SetLocalPosition(Vector3 position)
{
    if (position == m_position) return;
    PutAt(position);
    if (m_rect) m_rect->NodeWasMoved();
}

void Node::PutAt(Vector3 position)
{
    if (position == m_position) return;
    m_position = position;
    PlaceChanged();
}

void Node::SetLocalRotation(Quaternion rotation)
{
    if (rotation == m_rotation) return;
    m_rotation = rotation;
    PlaceChanged();
}

void Node::SetLocalScale(Vector3 scale)
{
    if (scale == m_scale) return;
    m_scale = scale;
    PlaceChanged();
}

Vector3 Node::Position() const { return m_parent ? m_parent->LocalToWorld().Point(m_position) : m_position; }

Quaternion Node::Rotation() const { return m_parent ? m_parent->Rotation() * m_rotation : m_rotation; }

Vector3 Node::WorldScale() const { return m_parent ? m_parent->WorldScale() * m_scale : m_scale; }

void Node::SetPosition(Vector3 position)
{
    SetLocalPosition(Parent() ? m_parent->WorldToLocal().Point(position) : position);
}

void Node::SetRotation(Quaternion rotation)
{
    SetLocalRotation(Parent() ? m_parent->Rotation().Inverse() * rotation : rotation);
}

void Node::LookAt(Vector3 target, Vector3 up)
{
    if (target != Position()) SetRotation(Quaternion::LookRotation(target - Position(), up));
}

void Node::RotateAround(Vector3 point, Vector3 axis, float degrees)
{
    const Quaternion turn = Quaternion::AngleAxis(degrees, axis);
    SetPosition(point + turn * (Position() - point));
    SetRotation((turn * Rotation()).Normalized());
}

void Node::PlaceChanged()
{
    if (m_matrixIsOld) // the children's matrices are old too
        return;
    m_matrixIsOld = true;
    ++m_placeVersion;
    for (const auto& child : m_children)
        child->PlaceChanged();
}

const Matrix4& Node::LocalToWorld() const
{
    if (m_matrixIsOld) {
        const Matrix4 local = Matrix4::Place(m_position, m_rotation, m_scale);
        m_localToWorld = m_parent ? m_parent->LocalToWorld() * local : local;
        m_matrixIsOld = false;
    }
    return m_localToWorld;
}

} // namespace zolt::host
