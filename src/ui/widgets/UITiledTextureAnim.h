#pragma once

#include "host/ui/Image.h"

namespace zolt {

/// Shows the cells of a sprite sheet one after the other on the raw image of its node, from left to right and
/// from the lowest row upwards, in game time. After the start, changes of AnimTexture and EndFrameIdx have no
/// effect. Without cells it shows nothing.
class UITiledTextureAnim : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    int SplitX = 0; // columns
    int SplitY = 0; // rows
    int StartFrameIdx = 0;
    int EndFrameIdx = 0; // the last frame that is shown
    float OffsetX = 0, OffsetY = 0;
    int Fps = 5;
    std::shared_ptr<host::Texture> AnimTexture;

    void OnStart() override;
    void OnFrame() override;

private:
    void ShowFrame();

    Ref<host::RawImage> m_image;
    int64_t m_frameCount = 0;
    int64_t m_frame = 0;
    double m_frameTime = 0;
};

} // namespace zolt
