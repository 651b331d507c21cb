#include "host/art/Sprite.h"

#include "base/math/Numbers.h"
#include "host/store/Assets.h"
#include "host/store/WordReader.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace zolt::host {

namespace {

/// The outer corners of the first and last opaque pixel of each row, as shares of the sprite's rectangle.
std::vector<Vector2> RowEnds(const Sprite& sprite)
{
    const Texture* texture = sprite.texture.get();
    if (!texture || texture->Format() != TextureFormat::Rgba8) return {{0, 0}, {1, 0}, {0, 1}, {1, 1}};
    const Rect& rect = sprite.rect;
    std::vector<Vector2> ends;
    for (int y = std::max(toInt(rect.y), 0); y < std::min(toInt(rect.YMax()), texture->Height()); ++y) {
        const uint8_t* row = texture->Pixels().data() + 4 * y * texture->Width();
        int left = std::max(toInt(rect.x), 0);
        int right = std::min(toInt(rect.XMax()), texture->Width());
        while (left < right && row[4 * left + 3] < 128)
            ++left;
        while (left < right && row[4 * right - 1] < 128)
            --right;
        if (left >= right) continue;
        for (const int x : {left, right})
            for (const int edge : {y, y + 1})
                ends.push_back({(static_cast<float>(x) - rect.x) / rect.width,
                                (static_cast<float>(edge) - rect.y) / rect.height});
    }
    return ends;
}

} // namespace

std::span<const Vector3> Sprite::Outline() const
{
    constexpr int kLines = 48;
    if (!m_outline.empty()) return m_outline;
    const std::vector<Vector2> ends = RowEnds(*this);
    for (int i = 0; i < kLines; ++i) {
        const float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(i) / kLines;
        const Vector2 outwards{std::cos(angle), std::sin(angle)};
        float reach = -2;
        for (const Vector2 end : ends)
            reach = std::max(reach, Dot(end, outwards));
        m_outline.push_back({outwards.x, outwards.y, reach});
    }
    return m_outline;
}

void Sprite::TakeWholeTexture()
{
    rect = {0, 0, static_cast<float>(texture->Width()), static_cast<float>(texture->Height())};
}

std::shared_ptr<Sprite> Sprite::Read(const AssetFile& file)
{
    const auto sprite = std::make_shared<Sprite>();
    sprite->texture = Assets::Load<Texture>(file.path.substr(0, file.path.rfind('.')));
    const std::string_view text = file.path.ends_with(".sprite") ? std::string_view(file.bytes) : "";
    WordReader words(text, file.path);
    NamedValues()
        .Add("texture", sprite->texture)
        .Add("rect", sprite->rect)
        .Add("pivot", sprite->pivot)
        .Add("border", sprite->border)
        .Add("pixelsPerUnit", sprite->pixelsPerUnit)
        .Read(words);
    if (!sprite->texture) words.Fail("a texture");
    if (sprite->rect == Rect()) sprite->TakeWholeTexture();
    return sprite;
}

std::shared_ptr<Sprite> Sprite::FindInAtlas(const std::string& path)
{
    const size_t slash = path.rfind('/');
    if (slash == path.npos) return nullptr;
    const auto atlas = Assets::Load<SpriteAtlas>(path.substr(0, slash));
    const auto sprite = atlas ? atlas->Find(std::string_view(path).substr(slash + 1)) : nullptr;
    return sprite ? std::shared_ptr<Sprite>(atlas, sprite.get()) : nullptr; // keeps the whole atlas loaded
}

std::shared_ptr<Sprite> Sprite::Find(const std::string& path)
{
    const auto sprite = Assets::Load<Sprite>(path);
    return sprite ? sprite : FindInAtlas("UITex/Atlas/" + path);
}

} // namespace zolt::host
