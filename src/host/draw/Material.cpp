#include "host/draw/Material.h"

namespace zolt::host {

void Material::SetShader(std::string_view shaderName)
{
    if (m_shader == shaderName) return;
    m_shader = shaderName;
    ++m_version;
}

void Material::Set(std::string_view property, MaterialValue value)
{
    MaterialValue* current = m_values.Find(property);
    if (current && *current == value) return;
    if (current)
        *current = std::move(value);
    else
        m_values.Add(property, std::move(value));
    ++m_version;
}

void Material::SetKeyword(std::string_view keyword, bool isOn)
{
    if (HasKeyword(keyword) == isOn) return;
    if (isOn)
        m_keywords.emplace(keyword);
    else
        m_keywords.erase(m_keywords.find(keyword));
    ++m_version;
}

Material& Material::Globals()
{
    static Material globals;
    return globals;
}

} // namespace zolt::host
