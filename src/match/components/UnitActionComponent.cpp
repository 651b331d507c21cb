#include "match/components/UnitActionComponent.h"

#include "base/flow/Clock.h"
#include "base/math/Random.h"
#include "feed/model/GeShareFunc.h"
#include "host/scene/Node.h"

#include <ShowData.h>

namespace zolt {

void UnitActionComponent::Describe(host::ComponentType& type)
{
    type.Add<&UnitActionComponent::TriggerTime>("TriggerTime")
        .Add<&UnitActionComponent::m_AnimationList>("m_AnimationList");
}

void UnitActionComponent::OnCreate()
{
    m_triggerStep = TriggerTime;
    m_animation = Owner().Get<host::Animation>();
}

void UnitActionComponent::OnFrame()
{
    m_triggerStep -= Clock::deltaSeconds;
    if (m_triggerStep > 0) return;
    DoPlayAnim();
    m_triggerStep = TriggerTime;
}

void UnitActionComponent::DoPlayAnim()
{
    if (m_AnimationList.empty() || !m_animation) return;
    const int chosen = Random::Range(0, static_cast<int>(m_AnimationList.size()));
    m_animation->Play(m_AnimationList[static_cast<size_t>(chosen)]);
    m_animation->PlayQueued(GeShareFunc::GetActionName(BAN_stand));
}

void UnitActionComponent::InitAnimation()
{
    m_AnimationList.clear();
    if (!m_animation) return;
    for (const host::AnimationState& state : m_animation->States())
        m_AnimationList.push_back(state.Name());
}

} // namespace zolt
