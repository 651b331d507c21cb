#include "actors/animation/ActionShow.h"

#include "base/flow/Clock.h"
#include "feed/model/MatchFacts.h"
#include "host/scene/Node.h"

namespace zolt {

void ActionShowData::Describe(host::ComponentType& type)
{
    type.Add<&ActionShowData::actionName>("actionName").Add<&ActionShowData::timeToShow>("timeToShow");
}

void ActionShowData::Show(bool isShown)
{
    if (m_renderer && m_isShown == isShown) return;
    if (!m_renderer) m_renderer = Owner().Get<host::SkinnedMeshRenderer>();
    if (!m_renderer) return;
    m_isShown = isShown;
    m_isFading = timeToShow > 0;
    m_renderer->SetEnabled(true);
    if (!m_isFading) Owner().SetActive(isShown);
}

void ActionShowData::OnLateFrame()
{
    if (!m_isFading || !m_renderer) return;
    const float step = Clock::deltaSeconds / timeToShow;
    m_alpha = std::clamp(m_alpha + (m_isShown ? step : -step), 0.0f, 1.0f);
    for (const auto& material : m_renderer->Materials())
        if (material) material->Set("_Alpha", m_alpha);
    m_isFading = m_alpha != (m_isShown ? 1 : 0);
    if (!m_isFading) m_renderer->SetEnabled(m_isShown);
}

void ActionShowController::OnStart()
{
    const bool isInTown = GlobalData().GetClientState() == GCS_TOWN;
    m_animation = Owner().Get<host::Animation>();
    for (ActionShowData* part : Owner().GetAllInChildren<ActionShowData>(true)) {
        m_parts.emplace_back(part);
        if (!isInTown) part->SetEnabled(false);
    }
    SetEnabled(isInTown);
}

void ActionShowController::OnLateFrame()
{
    if (!m_animation) return;
    for (const Ref<ActionShowData>& part : m_parts)
        if (part) part->Show(m_animation->IsPlaying(part->actionName));
}

} // namespace zolt
