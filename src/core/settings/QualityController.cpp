#include "core/settings/QualityController.h"

#include "core/CoreServices.h"
#include "core/events/EventManager.h"
#include "core/events/Events.h"
#include "core/nodes/GameObjectEx.h"
#include "core/settings/GameConfigMgr.h"
#include "host/draw/Renderer.h"

namespace zolt {

namespace {

void Show(const std::vector<Ref<host::Node>>& nodes, bool isShown)
{
    for (const auto& node : nodes)
        GameObjectEx::ExSetActive(node.Get(), isShown);
}

} // namespace

std::span<const std::string_view> NamesOf(QualityController::EffectType)
{
    static constexpr std::string_view kNames[] = {"Scene", "Character"};
    return kNames;
}

void QualityController::Describe(host::ComponentType& type)
{
    type.Add<&QualityController::Quality>("Quality").Add<&QualityController::m_EffectType>("m_EffectType");
    type.Add<&QualityController::HighNodes>("HighNodes")
        .Add<&QualityController::veryLowNodes>("veryLowNodes");
    type.Add<&QualityController::equipmentParticle>("equipmentParticle");
    type.Add<&QualityController::mMaterials>("mMaterials");
    type.Add<&QualityController::mLightObjects>("mLightObjects");
}

void QualityController::OnCreate()
{
    EventManager::AddListener(events::UpdateQualityLevel, bind<&QualityController::FollowQuality>(this));
    EventManager::AddListener(events::UpdateQualityLight, bind<&QualityController::UpdateQualityLight>(this));
    FollowQuality();
    UpdateQualityLight(GameConfigMgr::Instance().RealShadow);
}

void QualityController::OnEnable()
{
    if (QualityControllerMgr::GetGameQuality() < Quality) Owner().SetActive(false);
}

void QualityController::FollowQuality()
{
    const EGameQuality quality = QualityControllerMgr::GetGameQuality();
    if (quality < Quality) return Owner().SetActive(false);

    const bool isHigh = quality == EGameQuality::High;
    const bool isVeryLow = quality == EGameQuality::VeryLow;
    Show(HighNodes, isHigh || (quality == EGameQuality::Medium && m_EffectType == EffectType::Scene));
    Show(veryLowNodes, !isVeryLow);
    if (CoreServices::Instance().isInRace()) Show(equipmentParticle, !isVeryLow);

    host::Renderer* renderer = Owner().Get<host::Renderer>();
    if (!renderer || mMaterials.empty()) return;
    const bool usesFirst = isHigh || mMaterials.size() == 1;
    renderer->SetSharedMaterial(mMaterials[usesFirst ? 0 : 1]);
}

void QualityController::UpdateQualityLight(bool realShadows)
{
    if (mLightObjects.size() != 2) return;
    GameObjectEx::ExSetActive(mLightObjects[0].Get(), realShadows);
    GameObjectEx::ExSetActive(mLightObjects[1].Get(), !realShadows);
}

void QualityControllerAnimation::OnCreate()
{
    for (host::Animation* animation : GameObjectEx::FindCompontsInChild<host::Animation>(Owner()))
        m_animations.emplace_back(animation);
    EventManager::AddListener(events::UpdateQualityLevel,
                              bind<&QualityControllerAnimation::FollowQuality>(this));
    FollowQuality();
}

void QualityControllerAnimation::FollowQuality()
{
    const bool isPlaying = QualityControllerMgr::GetGameQuality() == EGameQuality::High;
    for (const auto& animation : m_animations) {
        if (!animation) continue;
        animation->SetEnabled(isPlaying);
        animation->Owner().isStatic = !isPlaying;
    }
}

} // namespace zolt
