#pragma once

#include "core/settings/QualityControllerMgr.h"
#include "host/art/Material.h"
#include "host/motion/Animation.h"
#include "host/scene/Component.h"
#include "host/scene/Node.h"

#include <memory>
#include <span>
#include <string_view>
#include <vector>

namespace zolt {

/// Shows parts of an object depending on the quality that the player has chosen.
class QualityController : public host::Component
{
public:
    enum class EffectType
    {
        Scene,
        Character
    };

    static void Describe(host::ComponentType& type);
    void OnCreate() override;
    void OnEnable() override; // also when a pool hands the node out again

    /// Below this quality, compared by its number, the whole node is deactivated. It stays inactive when the
    /// quality rises.
    EGameQuality Quality = EGameQuality::Low;
    EffectType m_EffectType = EffectType::Character;

    std::vector<Ref<host::Node>> HighNodes;                  // shown for High, in the scene also for Medium
    std::vector<Ref<host::Node>> veryLowNodes;               // shown for all but VeryLow
    std::vector<Ref<host::Node>> equipmentParticle;          // the same, changed during a match only
    std::vector<std::shared_ptr<host::Material>> mMaterials; // for High, and for all other qualities
    std::vector<Ref<host::Node>> mLightObjects;              // with real shadows, and without them

    void UpdateQualityLight(bool realShadows);

private:
    void FollowQuality();
};

std::span<const std::string_view> NamesOf(QualityController::EffectType);

/// Plays the animations below its node at the highest quality only.
class QualityControllerAnimation : public host::Component
{
public:
    void OnCreate() override;

private:
    void FollowQuality();

    std::vector<Ref<host::Animation>> m_animations;
};

} // namespace zolt
