#pragma once

#include "host/draw/Camera.h"
#include "host/draw/Renderer.h"
#include "host/scene/Node.h"

namespace zolt {

/// Draws what its camera sees into a small mask, each distortion as the number of its page. An effect of the
/// main camera bends the picture by that mask, "_DistortionMask", and by the pages' entries,
/// "_DistortionInfo".
class DistortionManage : public host::Component
{
public:
    /// That of the scene, or null.
    static DistortionManage* Instance();

    /// Gives the entry's page, from 1 on. It stays until the entry is removed.
    int AddDistortion(Vector4 entry);
    void RemoveDistortion(int page);

    void OnStart() override;
    void OnLateFrame() override;

private:
    Ref<host::Camera> m_camera;
    std::vector<Vector4> m_entries;
    std::vector<int> m_freePages;
};

/// Heat over a part of the picture.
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
    int textureId = 1;
    eDistortionType DistortionType = eDistortionType::SCREENSPACE;

    void OnFrame() override;
    void OnDisable() override;

private:
    Ref<DistortionManage> m_manager; // that has its entry
    std::optional<int> m_page;
};

std::span<const std::string_view> NamesOf(Distortion::eDistortionType);

} // namespace zolt
