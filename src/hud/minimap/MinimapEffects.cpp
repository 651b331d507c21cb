#include "hud/minimap/MinimapEffects.h"

#include "core/events/Events.h"
#include "core/log/Q7Debug.h"
#include "feed/model/MatchFacts.h"
#include "host/ui/Canvas.h"
#include "hud/minimap/MinimapIcons.h"
#include "match/effects/GeEffectMgr.h"
#include "match/registry/MatchUnits.h"
#include "match/units/GeUnit.h"
#include "platform/audio/GeFModAudioManager.h"
#include "platform/audio/GeSoundID.h"
#include "ui/helpers/RectTransformEx.h"
#include "ui/helpers/RenderOrder.h"
#include "ui/helpers/UIEffect.h"

namespace zolt {

namespace {

constexpr std::string_view kSignal = "UI_minimap";
constexpr std::string_view kCachedEffects[] = {"UI_minimap_S032", "UI_minimap_S058", kSignal, "UI_minimap2",
                                               "UI_xiaodituTAFANG"};
constexpr float kSignalSeconds = 2;
constexpr int kShortestAim = 2000;
constexpr float kArrowHead = 20;

/// Draws the effect's particles and meshes over the window.
void SortOverWindow(host::Node& effect)
{
    const host::Canvas* window = effect.GetInParents<host::Canvas>();
    effect.GetOrAdd<UIEffectSort>().SetSort(window ? EffectOrder(window->sortingOrder) : 0);
}

} // namespace

void MinimapEffects::Init(host::Node& window)
{
    using E = MinimapEffects;
    m_view = BindView<View>(window);
    LetTouchesThrough(m_view.mapIndicator->Owner());
    LetTouchesThrough(m_view.taskMark->Owner());
    RectTransformEx::Hide(m_view.taskMark.Get());
    CancelMiniMapIndicator();
    for (const std::string_view name : kCachedEffects) {
        host::Node* effect = UIEffect::Load(name);
        if (!effect) continue;
        effect->SetActive(false);
        Adopt(*effect);
        m_cacheRect[name] = effect;
    }

    m_events.Add(events::MiniMapIndicator, bind<&E::MiniMapIndicator>(this));
    m_events.Add(events::CancelMiniMapIndicator, bind<&E::CancelMiniMapIndicator>(this));
    m_events.Add(events::AddMapShowEffect, bind<&E::OnAddMapShowEffect>(this));
    m_events.Add(events::DelMapShowEffect, bind<&E::OnDelMapShowEffect>(this));
    m_events.Add(events::UpDateMapPos, bind<&E::UpdateMapPos>(this));
    m_events.Add(events::ShowTaskFindFlag, bind<&E::OnShowTaskFindFlag>(this));
}

void MinimapEffects::Adopt(host::Node& effect) const { effect.SetParent(m_view.dynamicParent.Get(), false); }

void MinimapEffects::ShowOnUnit(int unitTargetId, std::string_view effectName, float durationTime)
{
    if (const GeUnit* unit = FindUnit(unitTargetId))
        ShowAtPoint({unit->GetDisplayX(), unit->GetDisplayY()}, effectName, durationTime);
}

void MinimapEffects::ShowAtPoint(Vector2 point, std::string_view effectName, float durationTime)
{
    ShowMiniMapEffectByMapPosition(ToMap(point), effectName, durationTime);
}

void MinimapEffects::ShowMiniMapEffectByMapPosition(Vector2 mapPoint, std::string_view effectName,
                                                    float durationTime)
{
    const Ref<host::Node>* cached = m_cacheRect.Find(effectName);
    if (!cached)
        return Q7Debug::LogErrorFormat("ShowMiniMapEffectByMapPosition failed, kEffectName:{0} not in cache",
                                       effectName);
    host::Node& effect = (*cached)->Clone(m_view.dynamicParent.Get());
    PutOnMap(effect, mapPoint);
    effect.SetActive(true);
    SortOverWindow(effect);
    effect.DestroyLater(durationTime);
}

void MinimapEffects::ShowSignalEffect(int unitTargetId)
{
    if (unitTargetId < 1) return;
    GeFModAudioManager::Instance().PlaySound(GeSoundID::EST_UIMINIMAP_SIGNAL);
    ShowOnUnit(unitTargetId, kSignal, kSignalSeconds);
}

void MinimapEffects::OnAddMapShowEffect(GeEffect& effect)
{
    if (m_shownEffects.Contains(effect.GetID())) return;
    const std::string name(effect.GetModelResHigh());
    host::Node* node = UIEffect::CommomLoadGameObject(name);
    if (!node) return Q7Debug::LogErrorFormat("AddMapShowEffect failed, kEffectPath:{0}", name);

    Adopt(*node);
    SortOverWindow(*node);
    node->SetLocalDegrees({0, 0, WithCurrentCamera(m_geometry).DegreesOf(effect.GetFace())});
    m_shownEffects.Add(effect.GetID(), {name, node});
    UpdateMapPos(effect);
}

void MinimapEffects::UpdateMapPos(GeEffect& effect)
{
    if (const ShownEffect* shown = m_shownEffects.Find(effect.GetID()))
        PutOnMap(*shown->node, ToMap({effect.GetPosX(), effect.GetPosY()}));
}

void MinimapEffects::OnDelMapShowEffect(int id)
{
    if (!m_shownEffects.Contains(id)) return;
    const ShownEffect shown = m_shownEffects.At(id);
    m_shownEffects.Remove(id);
    if (shown.node) UIEffect::CommonReleaseGameObject(shown.name, *shown.node); // else the match is over
}

void MinimapEffects::PlaceAnew()
{
    for (const auto& [id, shown] : m_shownEffects)
        if (GeEffect* effect = GeEffectMgr::Instance().GetEffectByID(id)) UpdateMapPos(*effect);
    PutOnMap(m_view.taskMark->Owner(), ToMap(m_taskPoint));
}

void MinimapEffects::MiniMapIndicator(float angle, int slot)
{
    const MatchUnit* self = RaceData().GetSelfUnit();
    const int distance = RaceData().GetSpellDistance(slot, -1);
    if (!self || distance < kShortestAim) return;

    host::RectTransform& arrow = m_view.mapIndicator->GetRect();
    m_view.mapIndicator->SetEnabled(true);
    arrow.Owner().SetLocalDegrees({0, 0, WithCurrentCamera(m_geometry).DegreesOf(angle)});
    arrow.SetSizeDelta(
        {arrow.SizeDelta().x, static_cast<float>(distance) / 100 * m_geometry.scale.x + kArrowHead});
    PutOnMap(arrow.Owner(), ToMap({self->GetX(), self->GetY()}));
}

void MinimapEffects::OnShowTaskFindFlag(bool show, int x, int y)
{
    RectTransformEx::UISetActive(m_view.taskMark.Get(), show);
    m_taskPoint = {static_cast<float>(x), static_cast<float>(y)};
    PutOnMap(m_view.taskMark->Owner(), ToMap(m_taskPoint));
}

} // namespace zolt
