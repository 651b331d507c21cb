#pragma once

#include "base/containers/OrderedMap.h"
#include "host/art/Texture.h"

#include <memory>
#include <set>
#include <span>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace zolt::host {

class WordReader;
struct Shader;

using MaterialValue = std::variant<float, int, Color, Vector4, std::shared_ptr<Texture>, std::vector<float>,
                                   std::vector<Vector4>, std::vector<Matrix4>>;

/// The hash of a name, for code that looks it up in every frame.
constexpr uint64_t KeyOfName(std::string_view name)
{
    uint64_t key = 0xCBF29CE484222325;
    for (const char letter : name)
        key = (key ^ static_cast<uint8_t>(letter)) * 0x100000001B3;
    return key;
}

/// The values of the property "_StencilComp": how "_Stencil" must compare with the stencil buffer for a pixel
/// to be drawn.
enum class StencilCompare
{
    Off,
    Never,
    Less,
    Equal,
    LessOrEqual,
    Greater,
    NotEqual,
    GreaterOrEqual,
    Always
};
/// The values of the property "_StencilOp": how a drawn pixel changes the stencil buffer.
enum class StencilChange
{
    Keep,
    Zero,
    Replace, // with "_Stencil"
    Raise,
    Lower,
    Invert,
    RaiseRound, // from the highest value to 0
    LowerRound
};

/// The name of a shader, and values for its properties. A change is seen on everything that uses the
/// material; Renderer::OwnMaterial makes a copy for one renderer.
///
/// The text form, files "*.material":
///
///     shader = "Lit"
///     _Color = Color 1 0.5 0
///     _MainTex = Texture "Textures/Stone"      # also Float, Int and Vector
class Material : public Asset
{
public:
    Material() = default;
    explicit Material(std::string_view shaderName) { SetShader(shaderName); }

    const std::string& ShaderName() const { return m_shader; }
    void SetShader(std::string_view shaderName);
    /// Null when there is no shader with this name.
    const std::shared_ptr<const Shader>& GetShader() const;

    void Set(std::string_view property, MaterialValue value);
    /// Sets a list of values, and uses the previous list's memory again.
    template<class T>
    void SetList(std::string_view property, std::span<const T> values);
    /// Returns the material's own value, otherwise the one that its shader declares, otherwise null.
    const MaterialValue* Find(std::string_view property) const;
    bool HasProperty(std::string_view property) const { return Find(property) != nullptr; }

    /// The value of a property, or the given one when there is none of that type.
    template<class T>
    T Get(std::string_view property, T missing = {}) const
    {
        const MaterialValue* value = Find(property);
        const T* fitting = value ? std::get_if<T>(value) : nullptr;
        return fitting ? *fitting : missing;
    }
    /// The material's own values, without those of the shader.
    const OrderedMap<std::string, MaterialValue>& Values() const { return m_values; }
    /// Finds an own value by the KeyOfName of its property; null when there is none.
    const MaterialValue* FindOwn(uint64_t key) const;

    // The properties that most shaders have.

    Color GetColor() const { return Get<Color>("_Color"); }
    void SetColor(Color color) { Set("_Color", color); }
    std::shared_ptr<Texture> GetMainTexture() const { return Get<std::shared_ptr<Texture>>("_MainTex"); }
    void SetMainTexture(std::shared_ptr<Texture> texture) { Set("_MainTex", std::move(texture)); }
    /// How often the main texture is repeated, and where it begins.
    Vector2 TextureScale() const { return {TextureArea().x, TextureArea().y}; }
    Vector2 TextureOffset() const { return {TextureArea().z, TextureArea().w}; }
    void SetTextureArea(Vector2 scale, Vector2 offset);

    /// Switches parts of the shader on and off.
    void SetKeyword(std::string_view keyword, bool isOn);
    bool HasKeyword(std::string_view keyword) const { return m_keywords.contains(keyword); }
    const std::set<std::string, std::less<>>& Keywords() const { return m_keywords; }

    /// Hashes of the shader's name and of the keywords, by which the painter finds the program.
    uint64_t ShaderKey() const { return m_shaderKey; }
    uint64_t KeywordsKey() const { return m_keywordsKey; }

    /// Materials are drawn in this order, the lowest first; from 2500 on they are transparent. 0 takes the
    /// shader's.
    int renderQueue = 0;

    /// Values for all shaders, used where a material has none of its own.
    static Material& Globals();

    static std::shared_ptr<Material> Read(std::string_view text, std::string_view file);
    /// Reads one property of the text form.
    void ReadProperty(WordReader& words);

private:
    /// Returns an own value, and adds it when it is missing.
    MaterialValue& ValueOf(std::string_view property);
    Vector4 TextureArea() const { return Get("_MainTex_ST", Vector4{1, 1, 0, 0}); }

    std::string m_shader;
    mutable std::shared_ptr<const Shader> m_foundShader;
    OrderedMap<std::string, MaterialValue> m_values;
    std::vector<uint64_t> m_keys; // KeyOfName of each value, in the same order
    std::set<std::string, std::less<>> m_keywords;
    uint64_t m_shaderKey = 0;
    uint64_t m_keywordsKey = 0;
};

template<class T>
void Material::SetList(std::string_view property, std::span<const T> values)
{
    MaterialValue& value = ValueOf(property);
    if (!std::holds_alternative<std::vector<T>>(value)) value = std::vector<T>();
    std::get<std::vector<T>>(value).assign(values.begin(), values.end());
}

} // namespace zolt::host
