#include "ui/widgets/UITiledTextureAnim.h"

#include "base/flow/Clock.h"

namespace zolt {

void UITiledTextureAnim::Describe(host::ComponentType& type)
{
    using Self = UITiledTextureAnim;
    type.Add<&Self::SplitX>("splitX").Add<&Self::SplitY>("splitY").Add<&Self::Fps>("fps");
    type.Add<&Self::StartFrameIdx>("startFrameIdx").Add<&Self::EndFrameIdx>("endFrameIdx");
    type.Add<&Self::OffsetX>("offsetX").Add<&Self::OffsetY>("offsetY").Add<&Self::AnimTexture>("animTexture");
}

void UITiledTextureAnim::OnStart()
{
    m_image = Owner().Get<host::RawImage>();
    m_image->SetTexture(AnimTexture);
    m_frameCount = int64_t(EndFrameIdx) - StartFrameIdx + 1;
    ShowFrame();
}

void UITiledTextureAnim::OnFrame()
{
    if (!m_image || m_frameCount < 1 || (Clock::time - m_frameTime) * Fps <= 1) return;
    m_frame = (m_frame + 1) % m_frameCount;
    ShowFrame();
}

void UITiledTextureAnim::ShowFrame()
{
    m_frameTime = Clock::time;
    const bool hasCells = SplitX > 0 && SplitY > 0 && m_frameCount > 0;
    m_image->SetEnabled(hasCells);
    if (!hasCells) return;
    const int64_t cell = StartFrameIdx + m_frame;
    const float width = 1.0f / static_cast<float>(SplitX);
    const float height = 1.0f / static_cast<float>(SplitY);
    m_image->SetUvRect({static_cast<float>(cell % SplitX) * width + OffsetX,
                        static_cast<float>(cell / SplitX) * height + OffsetY, width, height});
}

} // namespace zolt
