#pragma once

#include "base/OrderedMap.h"
#include "host/draw/Texture.h"

#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace zolt::host {

/// A way to draw surfaces. The painter has one program for each name it knows and shows others in a
/// colour that can't be overlooked.
struct Shader : Asset
{
};

using MaterialValue = std::variant<float, int, Color, Vector4, std::shared_ptr<Texture>, std::vector<float>,
                                   std::vector<Vector4>, std::vector<Matrix4>>;

/// A shader with its values by name. Whoever shares a material sees its changes; a renderer that wants
/// its own takes a copy.
class Material : public Asset
{
public:
    Material() = default;
    explicit Material(std::string_view shaderName) { SetShader(shaderName); }

    const std::string& ShaderName() const { return m_shader; }
    void SetShader(std::string_view shaderName);

    void Set(std::string_view property, MaterialValue value);
    bool HasProperty(std::string_view property) const { return m_values.Contains(property); }

    /// The value of a property, or the given one when there is none of that type.
    template<class T>
    T Get(std::string_view property, T missing = {}) const
    {
        const MaterialValue* value = m_values.Find(property);
        const T* fitting = value ? std::get_if<T>(value) : nullptr;
        return fitting ? *fitting : missing;
    }
    const OrderedMap<std::string, MaterialValue>& Values() const { return m_values; }

    void SetKeyword(std::string_view keyword, bool isOn);
    bool HasKeyword(std::string_view keyword) const { return m_keywords.contains(keyword); }

    int renderQueue = 2000; // drawn from low to high; from 2500 on things are transparent

    /// Changes with every real change of the material.
    uint32_t Version() const { return m_version; }

    /// Values that all shaders see, where a material has none of its own.
    static Material& Globals();

private:
    std::string m_shader;
    OrderedMap<std::string, MaterialValue> m_values;
    std::set<std::string, std::less<>> m_keywords;
    uint32_t m_version = 1;
};

} // namespace zolt::host
