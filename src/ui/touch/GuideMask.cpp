#include "ui/touch/GuideMask.h"

#include "feed/model/MatchFacts.h"
#include "host/system/EngineLog.h"
#include "ui/helpers/RectTransformEx.h"
#include "ui/helpers/UITween.h"
#include "ui/windows/UIView.h"

namespace zolt {

using host::Ease;

namespace {

constexpr float kFadeSeconds = 0.3f;
constexpr float kSpotlightStartScale = 8;
constexpr float kPulseScale = 1.2f;
constexpr float kPulseSeconds = 0.5f;
constexpr int kPulseLegs = 20;
constexpr Vector3 kFullSize{1, 1, 1};

std::array<Vector2, 4> CornersOf(const Rect& rect)
{
    return {{{rect.x, rect.y}, {rect.XMax(), rect.y}, {rect.XMax(), rect.YMax()}, {rect.x, rect.YMax()}}};
}

} // namespace

void GraphicWithHole::PutHoleOver(const host::RectTransform* target)
{
    Rect hole;
    if (target && target->Owner().IsActive()) {
        const Bounds bounds = GetRect().BoundsOf(*target);
        const Vector3 min = bounds.Min(), max = bounds.Max();
        hole = {min.x, min.y, max.x - min.x, max.y - min.y};
    }
    if (host::Change(m_hole, hole)) VerticesChanged();
}

void GraphicWithHole::FillMesh(host::MeshBuilder& mesh)
{
    const Rect& whole = GetRect().LocalRect();
    for (const Vector2 corner : CornersOf(whole))
        mesh.AddVertex({corner.x, corner.y, 0}, GetColor(), {});
    // Limits the hole to the rectangle. Otherwise the triangles would overlap.
    for (const Vector2 corner : CornersOf(m_hole))
        mesh.AddVertex({std::max(whole.x, std::min(corner.x, whole.XMax())),
                        std::max(whole.y, std::min(corner.y, whole.YMax())), 0},
                       GetColor(), {});
    for (uint32_t outer = 0; outer < 4; ++outer) {
        const uint32_t next = (outer + 1) % 4;
        mesh.AddTriangle(outer, outer + 4, next + 4);
        mesh.AddTriangle(next + 4, next, outer);
    }
}

void GuideMask::Describe(host::ComponentType& type)
{
    Graphic::Describe(type);
    type.Add<&GuideMask::m_target>("target").Add<&GuideMask::IsRaycast>("IsRaycast");
}

void GuideMask::SetTarget(host::RectTransform* target)
{
    m_target = target;
    RefreshVertex();
}

template<class Kind>
bool GuideMask::PassOn(host::PointerEvent& event)
{
    if (!IsRaycast || !m_target || &m_target->Owner() == &Owner()) return false;
    if (!m_target->Owner().IsActive() || !m_target->ContainsScreenPoint(event.position)) return false;
    host::Send<Kind>(m_target->Owner(), event);
    return true;
}

void GuideMask::OnPointerDown(host::PointerEvent& event)
{
    const Ref<host::RectTransform> control = m_target; // its handler may set another
    m_pressed[event.id] = PassOn<PointerDownHandler>(event) ? control : nullptr;
}

void GuideMask::OnPointerUp(host::PointerEvent& event)
{
    if (const Ref<host::RectTransform> control = m_pressed[event.id])
        host::Send<PointerUpHandler>(control->Owner(), event);
    else
        PassOn<PointerUpHandler>(event);
}

void GuideMask::OnPointerClick(host::PointerEvent& event)
{
    const Ref<host::RectTransform> control = std::exchange(m_pressed[event.id], nullptr);
    const bool pressedAnother = control && control != m_target;
    if (!pressedAnother && PassOn<PointerClickHandler>(event)) onTargetTouch();
}

void GuideMaskButton::Describe(host::ComponentType& type)
{
    type.Add<&GuideMaskButton::Target>("Target");
    type.Add<&GuideMaskButton::CanDrag>("CanDrag").Add<&GuideMaskButton::CanDown>("CanDown");
}

void GuideMaskButton::OnPointerUp(Event& event)
{
    if (!CanDown) return;
    PassOn<PointerUpHandler>(event);
    if (!event.isCancelled) OnUpCallback();
}

void GuideMaskButton::OnPointerClick(Event& event)
{
    PassOn<PointerClickHandler>(event);
    OnClickCallback();
}

void GuideArrow::Describe(host::ComponentType& type)
{
    type.Add<&GuideArrow::target>("target").Add<&GuideArrow::offset>("offset");
    type.Add<&GuideArrow::easeType>("easeType").Add<&GuideArrow::loopType>("loopType");
    type.Add<&GuideArrow::arrowScale>("arrowScale").Add<&GuideArrow::duration>("duration");
}

void GuideArrow::RestartTween()
{
    if (!target) return host::EngineLog::Write(host::LogType::Error, "Error,Target is null");
    Owner().SetLocalScale(kFullSize);
    const Vector2 start = RectTransformEx::SwitchToRectTransform(*target, GetRect());
    GetRect().SetAnchoredPosition(start);
    m_tween = UITween::Play(AnchoredMoveTo(GetRect(), start + offset, duration, easeType),
                            {.loops = -1, .loop = loopType});
    Owner().SetLocalScale(arrowScale);
}

void UIGuideMask::Init()
{
    m_area = &ChildOf<host::Image>(Owner(), "area");
    m_areaColor = m_area->GetColor();
    m_maskColor = GetColor();
    SetActive(false);
}

void UIGuideMask::Play(const std::string& name, float duration, int loops)
{
    if (!name.empty() && name == m_playingName && m_scaleTween.IsPlaying()) return;
    host::RectTransform* target = nullptr;
    if (!GlobalData().TryGetGuideTargetTransform(name, target)) return;
    m_playingName = name;
    Play(*target, duration, loops);
}

void UIGuideMask::Play(const host::RectTransform& target, float duration, int loops)
{
    SetActive(true);
    const Vector3 place = target.Owner().Position();
    const std::optional<Vector2> local = GetRect().ScreenToLocal({place.x, place.y});
    if (!local) return SetActive(false);

    host::RectTransform& area = m_area->GetRect();
    area.SetPivot(target.Pivot());
    area.SetSize(host::Axis::Horizontal, target.Size().x);
    area.SetSize(host::Axis::Vertical, target.Size().y);
    area.Owner().SetLocalPosition({local->x, local->y, 0});
    area.Owner().SetLocalScale(kFullSize * kSpotlightStartScale);
    area.Owner().SetActive(true);
    m_area->SetColor(m_areaColor);
    m_fadeTween.Kill();
    SetColor(m_maskColor);
    PutHoleOver(&area);

    const float seconds = std::max(duration - kFadeSeconds, 0.0f);
    m_scaleTween = UITween::Play(ScaleTo(area.Owner(), kFullSize, seconds, Ease::OutCubic),
                                 {.loops = loops, .onComplete = bind<&UIGuideMask::Pulse>(this)});
}

void UIGuideMask::Pulse()
{
    m_fadeTween = UITween::Play(FadeTo(*this, 0, kFadeSeconds, Ease::OutQuad));
    m_area->Owner().SetLocalScale(kFullSize);
    m_scaleTween =
        UITween::Play(ScaleTo(m_area->Owner(), kFullSize * kPulseScale, kPulseSeconds, Ease::InOutSine),
                      {.loops = kPulseLegs,
                       .loop = host::TweenPlan::Loop::ThereAndBack,
                       .onComplete = bind<&UIGuideMask::End>(this)});
}

void UIGuideMask::End()
{
    m_area->Owner().SetLocalScale(kFullSize);
    m_area->Owner().SetActive(false);
    SetActive(false);
}

void UIGuideMask::Stop(const std::string& tname)
{
    if (!tname.empty() && tname == m_playingName) Stop();
}

void UIGuideMask::Stop()
{
    m_scaleTween.Kill();
    m_fadeTween.Kill();
    m_playingName.clear();
    SetActive(false);
}

void UIGuideMask::OnLateFrame() { PutHoleOver(m_area ? &m_area->GetRect() : nullptr); }

} // namespace zolt
