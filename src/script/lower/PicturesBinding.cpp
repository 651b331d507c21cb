// Pictures, shaders and fonts for scripts.
#include "host/art/Picture.h"
#include "host/art/Shader.h"
#include "host/text/Font.h"
#include "script/binding/Class.h"
#include "script/binding/ScriptBytes.h"
#include "script/lower/LowerFloors.h"

namespace zolt {

using namespace host;

namespace {

template<class Picture>
std::shared_ptr<Picture> Make(int width, int height)
{
    return std::make_shared<Picture>(width, height);
}

void SetPixels(Texture& texture, const ScriptBytes& bytes) { texture.SetPixels(bytes); }
std::shared_ptr<Texture> ReadFrom(const ScriptBytes& file) { return ReadPicture(file.bytes); }

} // namespace

void BindPictures(LuaMachine& lua)
{
    using enum TextureFormat;
    Class<TextureFormat>(lua, "TextureFormat").Members<Rgba8, Rgb8, Alpha8, RgbaHalf, Red8>();
    Class<Texture>(lua, "Texture")
        .MadeBy<&Make<Texture>>()
        .Members<&Texture::Format, &Texture::Clear, &Texture::Copy, &Texture::isSmooth, &Texture::repeats,
                 &Texture::hasMipmaps, &SetPixels, &WritePng>()
        .Member<&WriteJpeg>("WriteJpeg", 75)
        .Member<&ReadFrom>("ReadPicture")
        .Members<&WriteScreen>();
    Class<RenderTexture>(lua, "RenderTexture").MadeBy<&Make<RenderTexture>>();

    Class<Shader, Asset>(lua, "Shader").Members<&Shader::Find, &Shader::renderQueue, &Shader::values>();
    using enum Font::Kind;
    Class<Font::Kind>(lua, "Font.Kind").Members<Plain, DistanceField>();
    Class<Font, Asset>(lua, "Font")
        .Members<&Font::Default, &Font::GetKind, &Font::Ascent, &Font::LineHeight, &Font::DrawAhead,
                 &Font::GetTexture>();
}

} // namespace zolt
