#pragma once

#include "host/draw/MeshRenderer.h"
#include "host/motion/Animation.h"

namespace zolt {

/// A part of a town model that is visible only while one of the model's clips plays.
class ActionShowData : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    std::string actionName = "stand";
    float timeToShow = 0; // seconds in which "_Alpha" fades; 0 switches the node at once

    void Show(bool isShown);
    void OnLateFrame() override;

private:
    Ref<host::SkinnedMeshRenderer> m_renderer;
    bool m_isShown = false; // counts once there is a renderer
    bool m_isFading = false;
    float m_alpha = 0;
};

/// Shows and hides the ActionShowData parts below its node, by the playing clip. Works only in the town.
class ActionShowController : public host::Component
{
public:
    void OnStart() override;
    void OnLateFrame() override;

private:
    Ref<host::Animation> m_animation;
    std::vector<Ref<ActionShowData>> m_parts;
};

} // namespace zolt
