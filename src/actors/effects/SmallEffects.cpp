#include "actors/effects/SmallEffects.h"

#include "base/flow/Clock.h"
#include "base/math/Random.h"
#include "host/draw/Camera.h"
#include "host/draw/Renderer.h"

namespace zolt {

Routine AutoDestroy::destroySelf(float seconds)
{
    co_yield Wait::Seconds(seconds);
    Owner().Destroy();
}

void Billboard::OnFrame()
{
    if (const host::Camera* camera = host::Camera::Main())
        Owner().SetRotation(camera->Owner().Rotation() * m_direction *
                            Quaternion::AngleAxis(-180, {0, 1, 0}));
}

void UVSheetAnim::Describe(host::ComponentType& type)
{
    using Self = UVSheetAnim;
    type.Add<&Self::TileX>("TileX").Add<&Self::TileY>("TileY").Add<&Self::FPS>("FPS").Add<&Self::Delay>(
        "Delay");
    type.Add<&Self::RandomFrame>("RandomFrame").Add<&Self::StartFrame>("StartFrame");
    type.Add<&Self::Cycles>("Cycles").Add<&Self::Fliped>("Fliped");
}

void UVSheetAnim::OnStart()
{
    host::Renderer* renderer = Owner().Get<host::Renderer>();
    if (!renderer || !renderer->SharedMaterial() || TileX < 1 || TileY < 1) return;
    m_material = renderer->OwnMaterial();
    m_untilNext = Delay;
    SwithFrame(m_frame = StartFrame);
}

void UVSheetAnim::OnFrame()
{
    m_untilNext -= Clock::deltaSeconds;
    if (m_untilNext > 0 || FPS <= 0) return;
    m_untilNext = std::max(m_untilNext + 1 / FPS, 0.0f);
    UpdateFrame();
}

void UVSheetAnim::UpdateFrame()
{
    if (!m_material) return;
    if (RandomFrame) return SwithFrame(Random::Range(0, TileX * TileY));
    m_frame = (m_frame + 1) % (TileX * TileY);
    if (m_frame == 0) ++m_loops;
    SwithFrame(m_frame);
}

void UVSheetAnim::SwithFrame(int frame)
{
    if (!m_material) return;
    if (Cycles >= 1 && m_loops >= Cycles) return SetEnabled(false);
    const Vector2 scale{1 / static_cast<float>(TileX), 1 / static_cast<float>(TileY)};
    const int row = frame / TileX % TileY;
    const Vector2 cell{static_cast<float>(frame % TileX), static_cast<float>(Fliped ? TileY - row - 1 : row)};
    m_material->SetTextureArea(scale, cell * scale);
}

} // namespace zolt
