#pragma once

#include "host/art/Texture.h"
#include "host/scene/Component.h"

#include <memory>
#include <span>
#include <vector>

namespace zolt::host {

/// Lights the scene. A directional light shines everywhere along its node's z axis, a point light from its
/// node's position. Of several directional lights only the first that was enabled shines; the others add only
/// their ambient light.
class Light : public Component
{
public:
    static void Describe(ComponentType& type);

    enum class Kind
    {
        Directional,
        Point
    };
    Kind kind = Kind::Directional;
    Color color;
    float intensity = 1;
    Color ambient{0, 0, 0, 1}; // light from all sides that belongs to it, like the sky's to the sun
    float range = 10;          // how far a point light reaches
    bool castsShadows = false;

    /// The enabled lights on active nodes.
    static std::span<Light* const> All();

    void OnEnable() override;
    void OnDisable() override;
};
std::span<const std::string_view> NamesOf(Light::Kind);

/// Light that was computed in advance, as pictures that are laid over the renderers.
struct LightMap
{
    std::shared_ptr<Texture> color;
    std::shared_ptr<Texture> direction;
    std::shared_ptr<Texture> shadowMask;
};

/// The light of the scene that comes from no Light.
struct Surroundings
{
    static constexpr Color kUsualAmbientLight{0.35f, 0.37f, 0.42f, 1};
    static inline Color ambientLight = kUsualAmbientLight;
    static inline std::vector<LightMap> lightMaps; // Renderer::lightMap is an index into it
};

} // namespace zolt::host
