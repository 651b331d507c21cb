#pragma once

#include "base/Singleton.h"
#include "core/log/Q7Debug.h"
#include "host/art/Texture.h"
#include "host/system/Device.h"

#include <memory>

namespace zolt {

/// A picture with fewer pixels than the screen, into which a camera can draw.
struct MultipleResolutionRender : Singleton<MultipleResolutionRender>
{
    static constexpr float Ratio = 0.7f;
    std::shared_ptr<host::RenderTexture> RT;

    void Init()
    {
        const auto part = [](int pixels) { return static_cast<int>(static_cast<float>(pixels) * Ratio); };
        const int width = part(host::thisDevice.screenWidth);
        const int height = part(host::thisDevice.screenHeight);
        RT = width > 0 && height > 0 ? std::make_shared<host::RenderTexture>(width, height) : nullptr;
        if (!RT) Q7Debug::LogErrorFormat("-----------MultipleResolutionRender::Init   error------------");
    }
};

} // namespace zolt
