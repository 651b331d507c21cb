#include "host/motion/SpringBone.h"

#include "base/flow/Clock.h"

#include <algorithm>
#include <cmath>

namespace zolt::host {

namespace {

/// The shortest rotation between two directions of the same length.
Quaternion TurnBetween(Vector3 from, Vector3 to)
{
    const Vector3 axis = Cross(from, to);
    return Quaternion{axis.x, axis.y, axis.z, Dot(from, from) + Dot(from, to)}.Normalized();
}

} // namespace

void SpringBone::Describe(ComponentType& type)
{
    type.Add<&SpringBone::root>("root")
        .Add<&SpringBone::stiffness>("stiffness")
        .Add<&SpringBone::damping>("damping")
        .Add<&SpringBone::gravity>("gravity");
}

void SpringBone::OnEnable()
{
    m_bones.clear();
    for (Node* node = root ? root.Get() : &Owner(); node->ChildCount() > 0; node = &node->Child(0))
        m_bones.push_back({node, node->LocalRotation(), node->LocalRotation(), node->Child(0).Position()});
}

void SpringBone::OnLateFrame()
{
    constexpr float kLongestStep = 0.05f; // a longer one would throw the bones about
    const float seconds = std::min(Clock::deltaSeconds, kLongestStep);
    for (Bone& bone : m_bones)
        if (bone.node && bone.node->ChildCount() > 0) Swing(bone, seconds);
}

void SpringBone::Swing(Bone& bone, float seconds) const
{
    Node& node = *bone.node;
    const bool hasClipMovedIt = node.LocalRotation() != bone.shown;
    if (hasClipMovedIt) bone.rest = node.LocalRotation();
    node.SetLocalRotation(bone.rest);

    const Vector3 start = node.Position();
    const Vector3 place = node.Child(0).Position();
    bone.velocity += ((place - bone.end) * stiffness + gravity) * seconds;
    bone.velocity = bone.velocity * std::exp(-damping * seconds);
    const Vector3 direction = Normalized(bone.end + bone.velocity * seconds - start);
    const Vector3 end = start + direction * Distance(start, place);
    if (seconds > 0) bone.velocity = (end - bone.end) / seconds;
    bone.end = end;

    node.SetRotation(TurnBetween(place - start, end - start) * node.Rotation());
    bone.shown = node.LocalRotation();
}

void SpringBone::OnDisable()
{
    for (const Bone& bone : m_bones)
        if (bone.node) bone.node->SetLocalRotation(bone.rest);
}

} // namespace zolt::host
