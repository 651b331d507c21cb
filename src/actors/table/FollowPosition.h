#pragma once

#include "host/scene/Node.h"

namespace zolt {

/// Keeps its node at the position of another, but ignores the other's rotation and scale.
class FollowPosition : public host::Component
{
public:
    host::Node* ParentTransform() const { return m_target.Get(); }
    void SetParent(host::Node* target)
    {
        m_target = target;
        SetEnabled(target != nullptr);
    }

    void OnLateFrame() override
    {
        if (const host::Node* target = m_target.Get()) Owner().SetPosition(target->Position());
    }

private:
    Ref<host::Node> m_target;
};

} // namespace zolt
