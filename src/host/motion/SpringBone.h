#pragma once

#include "host/scene/Node.h"

#include <vector>

namespace zolt::host {

/// Lets hair, cloth and tails swing: a chain of bones that follow the movements of their node late, each
/// on a spring. While it is off they stand still.
class SpringBone : public Component
{
public:
    static void Describe(ComponentType& type);

    /// The first bone. The others are the first child of the one before; the last one only ends the chain.
    /// Without it, the component's own node.
    Ref<Node> root;
    float stiffness = 100; // how strongly a bone is pulled to its place
    float damping = 5;     // how soon it comes to rest
    Vector3 gravity;       // metres a second, each second

    void OnEnable() override;
    void OnLateFrame() override; // after the clips
    void OnDisable() override;

private:
    struct Bone
    {
        Ref<Node> node;
        Quaternion rest;  // its local rotation without the spring
        Quaternion shown; // the one that the spring gave it last
        Vector3 end;      // where the next bone begins, in the world
        Vector3 velocity = {};
    };

    void Swing(Bone& bone, float seconds) const;

    std::vector<Bone> m_bones;
};

} // namespace zolt::host
