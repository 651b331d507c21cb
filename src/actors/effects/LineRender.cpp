#include "actors/effects/LineRender.h"

#include "actors/effects/AnimateTiledTexture.h"
#include "core/pools/ObjectPoolManager.h"

namespace zolt {

void ChainLine::LineTo(Vector3 begin, Vector3 target)
{
    const auto isNear = [](Vector3 a, Vector3 b) { return Dot(a - b, a - b) < kDistanceChangeThreshold; };
    if (!m_points.empty() && isNear(m_points.front(), begin) && isNear(m_points.back(), target)) return;
    m_points.assign({begin});
    for (const SegmentInfo& bend : Bends())
        m_points.push_back(Lerp(begin, target, bend.EqualPoints) + bend.VertexOffset);
    m_points.push_back(target);
    m_hasChanged = true;
}

void ChainLine::OnLateFrame()
{
    if (m_renderer && std::exchange(m_hasChanged, false)) m_renderer->SetPositions(m_points);
}

void ChainLine::OnDisable()
{
    if (m_renderer) m_renderer->SetPositions({});
    m_hasChanged = true;
}

host::LineRenderer& ChainLine::UseRendererOf(host::Node& node)
{
    host::LineRenderer& renderer = node.GetOrAdd<host::LineRenderer>();
    renderer.receivesShadows = renderer.castsShadows = false;
    renderer.usesWorldSpace = true;
    m_renderer = &renderer;
    return renderer;
}

void LineRender::Describe(host::ComponentType& type)
{
    using Self = LineRender;
    type.Add<&Self::material>("material").Add<&Self::Segments>("Segments");
    type.Add<&Self::StartWidth>("StartWidth").Add<&Self::EndWidth>("EndWidth");
    type.Add<&Self::WidthAnimationCurve>("WidthAnimationCurve");
    type.Add<&Self::StartColor>("StartColor").Add<&Self::EndColor>("EndColor");
    type.Add<&Self::FramesPerSecond>("FramesPerSecond").Add<&Self::Row>("Row").Add<&Self::Col>("Col");
    type.Add<&Self::Scalex>("Scalex").Add<&Self::Scaley>("Scaley");
    type.Add<&Self::IsRandom>("IsRandom").Add<&Self::IsBlend>("IsBlend");
}

void LineRender::OnCreate()
{
    host::LineRenderer& renderer = UseRendererOf(Owner());
    renderer.startWidth = StartWidth;
    renderer.endWidth = EndWidth;
    renderer.innerWidths = WidthAnimationCurve;
    renderer.startColor = StartColor;
    renderer.endColor = EndColor;
    if (!material) return;
    renderer.SetSharedMaterial(material);
    renderer.OwnMaterial()->Set("_isBending", IsBlend ? 1.0f : 0.0f);

    AnimateTiledTexture& sheet = Owner().GetOrAdd<AnimateTiledTexture>();
    sheet._framesPerSecond = FramesPerSecond;
    sheet._columns = Col;
    sheet._rows = Row;
    sheet._scale = {Scalex, Scaley};
    sheet.IsRandom = IsRandom;
    sheet.ChangeMaterial(renderer.OwnMaterial());
    sheet.SetEnabled(true);
    sheet.Play();
}

void LineRender1::OnCreate()
{
    if (host::Node* link = Owner().Find("link"))
        UseRendererOf(*link);
    else
        SetEnabled(false);
}

LineRenderManege::LineRenderManege()
{
    host::Node& line = host::Node::Create("Draw3DLine");
    line.SurviveSceneLoads();
    line.Add<LineRender>();
    ObjectPoolManager::Instance().CreatePool(line.Name(), kCount, kMaxCount, line);
}

} // namespace zolt
