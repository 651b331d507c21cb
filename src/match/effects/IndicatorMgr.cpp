#include "match/effects/IndicatorMgr.h"

#include "actors/map/FeMap.h"
#include "host/draw/Renderer.h"
#include "host/text/Markup.h"

namespace zolt {

namespace {

constexpr std::pair<IndicatorType, std::string_view> kResources[] = {
    {E_CIRCLE, kAttackCirclePath},
    {E_CIRCLE_RANGE, "Effect/Other/RangeCircle"},
    {E_RECT, "Effect/Other/SprintRect"},
    {E_FAN_SECTOR, "Effect/Other/FanSector"},
    {E_FAN_SECTOR120, "Effect/Other/FanSector120"},
    {E_FAN_LOCK, "Effect/Other/LockFan"},
    {E_SELECTE, "Effect/Effect_UI/UI_indicate"},
    {E_CIRCLE_LOCK, "Effect/Other/LockCircle"},
    {E_FORCE_LOCK, "Effect/Effect_UI/UI_suoding"}};

constexpr float kLift = 30;

} // namespace

IndicatorObject::IndicatorObject(std::string_view path) : m_actor(FeMap::Instance().AddActor(path, {}))
{
    FeActorManager::SetShowFlag(m_actor, ASF_SHOWINWAR);
}

bool IndicatorObject::visible() const { return FeActorManager::IsVisible(m_actor); }

host::Node* IndicatorObject::go() const { return FeActorManager::GetActor(m_actor); }

void IndicatorObject::SetVisible(bool isVisible) const
{
    if (visible() != isVisible) FeActorManager::SetVisible(m_actor, isVisible);
}

void IndicatorObject::SetFace(float radians) const { FeActorManager::SetFace(m_actor, radians); }

void IndicatorObject::SetPosition(Vector3 position) const
{
    FeActorManager::SetPos(m_actor, position + Vector3{0, 0, kLift});
}

Vector3 IndicatorObject::GetPosition() const { return FeActorManager::GetPos(m_actor); }

void IndicatorObject::SetScale(Vector3 size) const
{
    FeActorManager::SetScale(m_actor, {size.x / 100, 1, size.z / 100});
}

void IndicatorObject::Attach(int parentActor) const
{
    FeActorManager::AddAttach(parentActor, m_actor, "", false);
}

void IndicatorObject::DelAttach(int parentActor) const { FeActorManager::DelAttach(parentActor, m_actor); }

void IndicatorObject::SetColor(std::string_view htmlColor)
{
    if (htmlColor == m_color || !go()) return;
    const std::optional<Color> tint = host::ReadColor(htmlColor);
    host::Renderer* renderer = go()->GetInChildren<host::Renderer>(true);
    if (!tint || !renderer || !renderer->SharedMaterial()) return;
    renderer->OwnMaterial()->Set("_TintColor", *tint);
    m_color = htmlColor;
}

void IndicatorMgr::LoadIndicators()
{
    if (std::exchange(m_hasLoadedIndicators, true)) return;
    for (const auto& [type, path] : kResources) {
        Get(type) = IndicatorObject(path);
        Hide(type);
    }
}

void IndicatorMgr::DeInit()
{
    m_hasLoadedIndicators = false;
    m_indicators = {};
}

IndicatorObject& IndicatorMgr::Get(IndicatorType type)
{
    const size_t place = static_cast<size_t>(type);
    return place < m_indicators.size() ? m_indicators[place] : m_empty;
}

} // namespace zolt
