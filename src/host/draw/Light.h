#pragma once

#include "host/art/Texture.h"
#include "host/draw/Layers.h"
#include "host/scene/Component.h"

#include <memory>
#include <span>
#include <vector>

namespace zolt::host {

/// Lights the scene: from everywhere in the direction of its node, or from the node's place.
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
    Color ambient{0, 0, 0, 1}; // what it adds from all sides, as the sky does beside the sun
    float range = 10;          // how far a point light reaches
    bool castsShadows = false;

    /// The enabled ones on active nodes.
    static std::span<Light* const> All();

    void OnEnable() override;
    void OnDisable() override;
};
std::span<const std::string_view> NamesOf(Light::Kind);

/// Light of the scene that was worked out before, as pictures that lie over the renderers.
struct LightMap
{
    std::shared_ptr<Texture> color;
    std::shared_ptr<Texture> direction;
    std::shared_ptr<Texture> shadowMask;
};

/// What lights the scene besides its lights.
struct Surroundings
{
    static constexpr Color kUsualAmbientLight{0.35f, 0.37f, 0.42f, 1};
    static inline Color ambientLight = kUsualAmbientLight;
    static inline std::vector<LightMap> lightMaps; // renderers name theirs by its place in the list
};

} // namespace zolt::host
