#include "host/art/Sprite.h"

#include "host/store/Assets.h"
#include "host/store/WordReader.h"

namespace zolt::host {

namespace {

std::string WithoutEnding(const std::string& path) { return path.substr(0, path.rfind('.')); }

void ReadValues(WordReader& words, Sprite& sprite)
{
    NamedValues()
        .Add("texture", sprite.texture)
        .Add("rect", sprite.rect)
        .Add("pivot", sprite.pivot)
        .Add("border", sprite.border)
        .Add("pixelsPerUnit", sprite.pixelsPerUnit)
        .Read(words);
    if (sprite.rect == Rect() && sprite.texture)
        sprite.rect = {0, 0, static_cast<float>(sprite.texture->Width()),
                       static_cast<float>(sprite.texture->Height())};
}

} // namespace

std::shared_ptr<Sprite> Sprite::Read(const AssetFile& file)
{
    const auto sprite = std::make_shared<Sprite>();
    sprite->texture = Assets::Load<Texture>(WithoutEnding(file.path));
    WordReader words(file.path.ends_with(".sprite") ? file.bytes : "", file.path);
    ReadValues(words, *sprite);
    if (!sprite->texture) words.Fail("a texture");
    return sprite;
}

std::shared_ptr<Sprite> Sprite::Find(const std::string& path)
{
    if (auto sprite = Assets::Load<Sprite>(path)) return sprite;
    const size_t slash = path.rfind('/');
    if (slash == path.npos) return nullptr;
    const auto atlas = Assets::Load<SpriteAtlas>(path.substr(0, slash));
    return atlas ? atlas->Find(std::string_view(path).substr(slash + 1)) : nullptr;
}

std::shared_ptr<SpriteAtlas> SpriteAtlas::Read(const AssetFile& file)
{
    const auto atlas = std::make_shared<SpriteAtlas>();
    std::shared_ptr<Texture> texture = Assets::Load<Texture>(WithoutEnding(file.path));
    WordReader words(file.bytes, file.path);
    while (!words.IsEnd()) {
        if (words.Word() != "sprite") {
            NamedValues().Add("texture", texture).ReadNext(words);
            continue;
        }
        words.Take();
        const auto sprite = std::make_shared<Sprite>();
        sprite->name = words.TakeWord("the name of the sprite");
        sprite->texture = texture;
        words.TakeSign('{');
        ReadValues(words, *sprite);
        words.TakeSign('}');
        atlas->sprites.Add(sprite->name, sprite);
    }
    if (!texture) words.Fail("a texture");
    return atlas;
}

} // namespace zolt::host
