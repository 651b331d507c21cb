#include "actors/animation/AnimationInstancing.h"

#include "actors/animation/AnimationInstancingMgr.h"
#include "base/flow/Clock.h"
#include "core/log/Q7Debug.h"
#include "host/draw/DetailLevels.h"
#include "host/motion/Animator.h"
#include "host/system/Device.h"

namespace zolt {

namespace {

std::vector<std::vector<host::Renderer*>> RenderersByLevel(const host::Node& model)
{
    const host::DetailLevels* details = model.Get<host::DetailLevels>();
    if (!details) return {model.GetAllInChildren<host::Renderer>(true)};
    std::vector<std::vector<host::Renderer*>> levels;
    for (size_t level = 0; level < details->levels.size(); ++level)
        levels.push_back(details->RenderersOf(level));
    return levels;
}

} // namespace

void AnimationInstancing::Describe(host::ComponentType& type)
{
    using Self = AnimationInstancing;
    type.Add<&Self::AS>("AS").Add<&Self::applyRootMotion>("applyRootMotion");
    type.Add<&Self::bonePerVertex>("bonePerVertex")
        .Add<&Self::lodCalculateFrequency>("lodCalculateFrequency");
}

void AnimationInstancing::OnCreate()
{
    m_manager = &AnimationInstancingMgr::Instance();
    bonePerVertex = std::min(bonePerVertex, host::thisDevice.bonesPerVertex);
    if (guarded("AnimationInstancing", [this] { InitializeAnimation(*m_manager); })) return;
    Q7Debug::Log("Initialize animation failed. Please check out the backed animation infos.");
    m_levels.clear();
    SetEnabled(false);
}

void AnimationInstancing::InitializeAnimation(AnimationInstancingMgr& manager)
{
    for (const std::vector<host::Renderer*>& renderers : RenderersByLevel(Owner())) {
        LodInfo level;
        for (host::Renderer* renderer : renderers) {
            const auto* skin = dynamic_cast<host::SkinnedMeshRenderer*>(renderer);
            if (!skin || !skin->mesh) continue;
            level.push_back(manager.AddMeshVertex(*skin, AS, bonePerVertex));
            renderer->SetEnabled(false);
        }
        if (!level.empty()) m_levels.push_back(std::move(level));
    }
    if (m_levels.empty()) return;
    if (host::Animator* animator = Owner().Get<host::Animator>()) animator->Destroy();
    PlayAnimation(0);
}

void AnimationInstancing::OnEnable()
{
    playSpeed = 1;
    visible = true;
    if (m_manager) m_manager->AddInstance(*this);
}

void AnimationInstancing::OnDisable()
{
    playSpeed = 0;
    visible = false;
    if (m_manager) m_manager->RemoveInstance(*this);
}

std::span<const instancing::AnimationInfo> AnimationInstancing::aniInfo() const
{
    if (m_levels.empty()) return {};
    return AS->ListAnimatioInfo;
}

void AnimationInstancing::PlayAnimation(std::string_view name)
{
    for (size_t i = aniInfo().size(); i-- > 0;)
        if (aniInfo()[i].animationName == name) return PlayAnimation(static_cast<int>(i));
    Q7Debug::LogErrorFormat("Animtion Name {0} don't find", name);
}

void AnimationInstancing::PlayAnimation(int index)
{
    if (index == m_aniIndex || index < 0 || index >= std::ssize(aniInfo())) return;
    Stop();
    m_aniIndex = index;
}

void AnimationInstancing::Stop()
{
    m_aniIndex = -1;
    m_curFrame = 0;
    m_eventIndex = 0;
}

const instancing::AnimationInfo* AnimationInstancing::ShownClip() const
{
    return visible && m_aniIndex >= 0 ? &aniInfo()[static_cast<size_t>(m_aniIndex)] : nullptr;
}

void AnimationInstancing::UpdateAnimation(const instancing::AnimationInfo& clip)
{
    const auto last = static_cast<float>(std::max(clip.totalFrame - 1, 0));
    m_curFrame += playSpeed * Clock::deltaSeconds * static_cast<float>(clip.fps);
    if (bLoop && m_curFrame < 0) m_curFrame += last;
    if (bLoop && m_curFrame > last) m_curFrame -= last;
    m_curFrame = std::clamp(m_curFrame, 0.0f, last);
    if (applyRootMotion && clip.rootMotion) ApplyRootMotion(clip);
    SendDueEvent(clip);
}

// Each event is sent once after the start of its clip, and the last one again in each round. Events at the
// very beginning are never sent.
void AnimationInstancing::SendDueEvent(const instancing::AnimationInfo& clip)
{
    const std::vector<host::AnimationEvent>& events = clip.eventList;
    const float place = m_curFrame / static_cast<float>(clip.totalFrame);
    while (m_eventIndex < events.size() && events[m_eventIndex].time <= 0)
        ++m_eventIndex;
    if (!events.empty() && m_eventIndex == events.size() && events.back().time > place) --m_eventIndex;
    if (m_eventIndex == events.size() || events[m_eventIndex].time > place) return;
    const host::AnimationEvent& event = events[m_eventIndex++];
    for (const Ref<host::Component> component : Owner().GetAll<host::Component>())
        if (const host::Method* method =
                component ? component->Type().FindMethod(event.functionName) : nullptr)
            guarded("event of a clip", [&] { method->call(*component, event); });
}

void AnimationInstancing::ApplyRootMotion(const instancing::AnimationInfo& clip)
{
    const auto frame = static_cast<size_t>(m_curFrame);
    if (frame + 1 >= std::min(clip.velocity.size(), clip.angularVelocity.size())) return;
    const auto stepOf = [&](const std::vector<Vector3>& speeds) {
        return Lerp(speeds[frame], speeds[frame + 1], m_curFrame - static_cast<float>(frame)) *
               Clock::deltaSeconds;
    };
    const Quaternion rotation =
        Owner().LocalRotation() * Quaternion::FromDegrees(stepOf(clip.angularVelocity));
    Owner().SetLocalPosition(Owner().LocalPosition() + rotation * stepOf(clip.velocity));
    Owner().SetLocalRotation(rotation);
}

void AnimationInstancing::UpdateLod(Vector3 camera)
{
    m_lodFrequencyCount += Clock::deltaSeconds;
    if (m_lodFrequencyCount <= lodCalculateFrequency) return;
    m_lodFrequencyCount = 0;
    const Vector3 way = camera - Owner().Position();
    const float squared = Dot(way, way);
    m_lodLevel = std::min<size_t>(squared < 50 ? 0 : squared < 500 ? 1 : 2, m_levels.size() - 1);
}

} // namespace zolt
