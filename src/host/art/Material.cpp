#include "host/art/Material.h"

#include "base/Singleton.h"
#include "host/art/Shader.h"
#include "host/store/WordReader.h"

namespace zolt::host {

namespace {

template<class T>
bool ReadAs(const FieldText& text, MaterialValue& value)
{
    T read{};
    if (!FieldValue<T>::Read(text, read)) return false;
    value = std::move(read);
    return true;
}

/// "Color 1 0.5 0"
bool ReadValue(std::span<const std::string> words, MaterialValue& value)
{
    if (words.empty()) return false;
    const FieldText text{words.subspan(1)};
    if (words[0] == "Color") return ReadAs<Color>(text, value);
    if (words[0] == "Float") return ReadAs<float>(text, value);
    if (words[0] == "Int") return ReadAs<int>(text, value);
    if (words[0] == "Vector") return ReadAs<Vector4>(text, value);
    if (words[0] == "Texture") return ReadAs<std::shared_ptr<Texture>>(text, value);
    return false;
}

} // namespace

void Material::SetShader(std::string_view shaderName)
{
    if (m_shader == shaderName) return;
    m_shader = shaderName;
    m_shaderKey = KeyOfName(shaderName);
    m_foundShader = nullptr;
}

const std::shared_ptr<const Shader>& Material::GetShader() const
{
    if (!m_foundShader && !m_shader.empty()) m_foundShader = Shader::Find(m_shader);
    return m_foundShader;
}

const MaterialValue* Material::Find(std::string_view property) const
{
    if (const MaterialValue* own = m_values.Find(property)) return own;
    return GetShader() ? m_foundShader->values.Find(property) : nullptr;
}

const MaterialValue* Material::FindOwn(uint64_t key) const
{
    for (size_t i = 0; i < m_keys.size(); ++i)
        if (m_keys[i] == key) return &m_values.EntryAt(i).second;
    return nullptr;
}

MaterialValue& Material::ValueOf(std::string_view property)
{
    MaterialValue& value = m_values[property];
    if (m_keys.size() < m_values.Count()) m_keys.push_back(KeyOfName(property));
    return value;
}

void Material::Set(std::string_view property, MaterialValue value) { ValueOf(property) = std::move(value); }

void Material::SetTextureArea(Vector2 scale, Vector2 offset)
{
    Set("_MainTex_ST", Vector4{scale.x, scale.y, offset.x, offset.y});
}

void Material::SetKeyword(std::string_view keyword, bool isOn)
{
    if (HasKeyword(keyword) == isOn) return;
    if (isOn)
        m_keywords.emplace(keyword);
    else
        m_keywords.erase(m_keywords.find(keyword));
    m_keywordsKey ^= KeyOfName(keyword);
}

std::shared_ptr<Material> Material::Read(std::string_view text, std::string_view file)
{
    const auto material = std::make_shared<Material>();
    std::string shader;
    std::vector<std::string> keywords;
    NamedValues values;
    values.Add("shader", shader).Add("queue", material->renderQueue).Add("keywords", keywords);
    WordReader words(text, file);
    while (!words.IsEnd()) {
        if (words.Word().starts_with('_'))
            material->ReadProperty(words);
        else
            values.ReadNext(words);
    }
    material->SetShader(shader);
    for (const std::string& keyword : keywords)
        material->SetKeyword(keyword, true);
    return material;
}

void Material::ReadProperty(WordReader& words)
{
    const int line = words.Line();
    const std::string property = words.Take();
    if (!ReadValue(words.TakeValue(), ValueOf(property)))
        words.Fail(line, "expected Color, Float, Int, Vector or Texture and a value for " + property);
}

Material& Material::Globals()
{
    struct Shared : Singleton<Shared>
    {
        Material globals;
    };
    return Shared::Instance().globals;
}

} // namespace zolt::host
