#pragma once

#include "base/containers/OrderedMap.h"
#include "core/events/Subscriptions.h"
#include "host/ui/Image.h"
#include "hud/minimap/MinimapGeometry.h"
#include "ui/windows/UIView.h"

namespace zolt {

class GeEffect;

/// The temporary pictures on the minimap: signals, long-range skills, the line of a long aim, and the mark of
/// a task. Points on the ground are logic centimetres, times seconds.
class MinimapEffects : public Living
{
public:
    explicit MinimapEffects(const MinimapGeometry& geometry) : m_geometry(geometry) {}
    void Init(host::Node& window);

    void ShowOnUnit(int unitTargetId, std::string_view effectName, float durationTime);
    void ShowAtPoint(Vector2 point, std::string_view effectName, float durationTime);
    void ShowMiniMapEffectByMapPosition(Vector2 mapPoint, std::string_view effectName, float durationTime);
    void ShowSignalEffect(int unitTargetId);

    /// Updates the positions of the lasting effects, after the map has changed to another part of the ground.
    void PlaceAnew();

    void MiniMapIndicator(float angle, int slot);
    void CancelMiniMapIndicator() { m_view.mapIndicator->SetEnabled(false); }
    void OnShowTaskFindFlag(bool show, int x, int y);

private:
    struct View : UIView
    {
        Ref<host::Node> dynamicParent = Child("DynamicNode");
        Ref<host::Image> mapIndicator = Child("MapIndicator");
        Ref<host::RectTransform> taskMark = Child("DynamicNode/TaskImg");
    };

    struct ShownEffect
    {
        std::string name;
        Ref<host::Node> node;
    };

    Vector2 ToMap(Vector2 point) const { return WithCurrentCamera(m_geometry).ToMap(point / 100); }
    void Adopt(host::Node& effect) const;
    void OnAddMapShowEffect(GeEffect& effect);
    void UpdateMapPos(GeEffect& effect);
    void OnDelMapShowEffect(int id);

    const MinimapGeometry& m_geometry;
    View m_view;
    OrderedMap<std::string, Ref<host::Node>> m_cacheRect;
    OrderedMap<int, ShownEffect> m_shownEffects;
    Vector2 m_taskPoint;
    Subscriptions m_events;
};

} // namespace zolt
