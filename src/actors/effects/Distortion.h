#pragma once

#include "host/draw/Camera.h"
#include "host/draw/Renderer.h"
#include "host/scene/Node.h"

namespace zolt {

/// Draws the distortions that its camera sees into a small mask, each with the number of its page. An effect
/// of the main camera distorts the picture with this mask, "_DistortionMask", and with the pages' entries,
/// "_DistortionInfo".
class DistortionManage : public host::Component
{
public:
    /// The scene's DistortionManage, or null.
    static DistortionManage* Instance();

    /// Returns the entry's page, from 1 on. The number stays valid until the entry is removed.
    int AddDistor(Vector4 entry);
    void RemoveDistor(int page);

    void OnStart() override;
    void OnLateFrame() override;

private:
    Ref<host::Camera> m_camera;
    std::vector<Vector4> m_entries;
    std::vector<int> m_freePages;
};

/// Distorts a part of the picture, like hot air.
class Distortion : public host::Component
{
public:
    enum class eDistortionType
    {
        SCREENSPACE,  // through the scene's DistortionManage
        OPAQUETEXTURE // by its own shader
    };

    static void Describe(host::ComponentType& type);

    float DistorForce = 0;
    float DistorSpeed = 0;
    int DistorTextureID = 1;
    eDistortionType DistortionType = eDistortionType::SCREENSPACE;

    void OnFrame() override;
    void OnDisable() override;

private:
    Ref<DistortionManage> m_manager; // the manager that has this distortion's entry
    std::optional<int> m_page;
};

std::span<const std::string_view> NamesOf(Distortion::eDistortionType);

} // namespace zolt
