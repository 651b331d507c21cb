#pragma once

#include "host/scene/Node.h"

#include <vector>

namespace zolt::host {

/// Lets hair, cloth and tails swing: the bones of a chain follow the movements of its node with a delay, each
/// on a spring. A disabled component doesn't move them.
class SpringBone : public Component
{
public:
    static void Describe(ComponentType& type);

    /// The first bone; this component's own node when null. Each further bone is the first child of the one
    /// before it. The last one only marks the end of the chain.
    Ref<Node> root;
    float stiffness = 100; // how strongly a bone is pulled to its place
    float damping = 5;     // how soon it comes to rest
    Vector3 gravity;       // metres a second, added each second

    void OnEnable() override;
    void OnLateFrame() override; // after the animations
    void OnDisable() override;

private:
    struct Bone
    {
        Ref<Node> node;
        Quaternion rest;  // its local rotation without the spring
        Quaternion shown; // the one that the spring set last
        Vector3 end;      // where the next bone begins, in the world
        Vector3 velocity = {};
    };

    void Swing(Bone& bone, float seconds) const;

    std::vector<Bone> m_bones;
};

} // namespace zolt::host
