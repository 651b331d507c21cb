#include "host/window/GpuProgram.h"

#include "base/Error.h"
#include "base/math/Numbers.h"
#include "host/window/ShaderPrelude.h"

#include <algorithm>
#include <array>
#include <cstring>

namespace zolt::host {

namespace {

/// A compiled vertex or pixel shader.
class Stage
{
public:
    Stage(GLenum kind, const std::string& code) : m_name(glCreateShader(kind))
    {
        const char* text = code.c_str();
        glShaderSource(m_name, 1, &text, nullptr);
        glCompileShader(m_name);
        GLint isGood = 0;
        glGetShaderiv(m_name, GL_COMPILE_STATUS, &isGood);
        if (isGood) return;
        std::array<char, 2000> words{};
        glGetShaderInfoLog(m_name, words.size(), nullptr, words.data());
        glDeleteShader(m_name);
        throw FormatError(words.data());
    }
    ~Stage() { glDeleteShader(m_name); }
    Stage(const Stage&) = delete;

    GLuint Name() const { return m_name; }

private:
    GLuint m_name;
};

std::string CodeOf(const char* stage, const std::string& defines, const std::string& code)
{
    return std::string("#version 300 es\n#define ") + stage + "\n" + defines + kShaderPrelude +
           "\n#line 1\n" + code;
}

const MaterialValue* Find(std::span<const Material* const> materials, uint64_t key)
{
    for (const Material* material : materials)
        if (const MaterialValue* value = material ? material->FindOwn(key) : nullptr) return value;
    return nullptr;
}

/// Returns 0 unless the value is one to four numbers.
Vector4 NumbersOf(const MaterialValue* value)
{
    if (const auto* number = std::get_if<float>(value)) return {*number};
    if (const auto* whole = std::get_if<int>(value)) return {static_cast<float>(*whole)};
    if (const auto* color = std::get_if<Color>(value)) return {color->r, color->g, color->b, color->a};
    if (const auto* vector = std::get_if<Vector4>(value)) return *vector;
    return {};
}

/// Returns null unless the value is a list of this type that isn't empty.
template<class T>
const std::vector<T>* ListOf(const MaterialValue* value)
{
    const auto* list = std::get_if<std::vector<T>>(value);
    return list && !list->empty() ? list : nullptr;
}

} // namespace

GpuProgram::GpuProgram(const std::string& defines, const std::string& vertexCode,
                       const std::string& pixelCode)
{
    const Stage vertex(GL_VERTEX_SHADER, CodeOf("VERTEX", defines, vertexCode));
    const Stage pixel(GL_FRAGMENT_SHADER, CodeOf("PIXEL", defines, pixelCode));
    m_program = glCreateProgram();
    glAttachShader(m_program, vertex.Name());
    glAttachShader(m_program, pixel.Name());
    glLinkProgram(m_program);
    GLint isGood = 0;
    glGetProgramiv(m_program, GL_LINK_STATUS, &isGood);
    if (!isGood) {
        std::array<char, 2000> words{};
        glGetProgramInfoLog(m_program, words.size(), nullptr, words.data());
        glDeleteProgram(m_program);
        throw FormatError(words.data());
    }
    FindUniforms();
    FindInputs();
    BindBlock("Skeleton", kSkeletonBlock);
    BindBlock("View", kViewBlock);
}

GpuProgram::~GpuProgram() { glDeleteProgram(m_program); }

void GpuProgram::BindBlock(const char* name, GLuint binding) const
{
    const GLuint block = glGetUniformBlockIndex(m_program, name);
    if (block != GL_INVALID_INDEX) glUniformBlockBinding(m_program, block, binding);
}

void GpuProgram::FindUniforms()
{
    GLint before = 0;
    glGetIntegerv(GL_CURRENT_PROGRAM, &before);
    Use();
    GLint count = 0;
    glGetProgramiv(m_program, GL_ACTIVE_UNIFORMS, &count);
    for (GLint i = 0; i < count; ++i) {
        std::array<char, 200> letters{};
        GLint size = 0;
        GLenum type = 0;
        glGetActiveUniform(m_program, static_cast<GLuint>(i), letters.size(), nullptr, &size, &type,
                           letters.data());
        const GLint place = glGetUniformLocation(m_program, letters.data());
        if (place < 0) continue; // it belongs to a block
        const std::string name(letters.data(), std::strcspn(letters.data(), "["));
        if (type == GL_SAMPLER_2D_SHADOW)
            glUniform1i(place, kShadowUnit);
        else if (name == "CameraDepth")
            glUniform1i(place, kDepthUnit);
        else if (type == GL_SAMPLER_2D)
            AddSampler(name, place);
        else
            m_uniforms.push_back({KeyOfName(name), place, size, type});
    }
    glUseProgram(static_cast<GLuint>(before));
}

void GpuProgram::AddSampler(const std::string& name, GLint place)
{
    constexpr std::array<std::string_view, 4> kMain{"_MainTex", "_MainTex1", "_MainTex2", "_MainTex3"};
    const auto main = std::ranges::find(kMain, name);
    glUniform1i(place, static_cast<GLint>(m_samplers.size()));
    m_samplers.push_back(
        {KeyOfName(name), main == kMain.end() ? SIZE_MAX : static_cast<size_t>(main - kMain.begin())});
}

void GpuProgram::FindInputs()
{
    constexpr GLint kFirstOfPlaces = 12; // after those of the prelude
    GLint count = 0;
    glGetProgramiv(m_program, GL_ACTIVE_ATTRIBUTES, &count);
    for (GLint i = 0; i < count; ++i) {
        std::array<char, 200> name{};
        GLint size = 0;
        GLenum type = 0;
        glGetActiveAttrib(m_program, static_cast<GLuint>(i), name.size(), nullptr, &size, &type, name.data());
        const GLint place = glGetAttribLocation(m_program, name.data());
        if (place >= kFirstOfPlaces)
            m_placeInputs.push_back({KeyOfName(name.data()), static_cast<GLuint>(place)});
    }
}

void GpuProgram::SetValues(const DrawValues& values, GpuTextures& textures,
                           const std::shared_ptr<const Texture>& white)
{
    for (Uniform& uniform : m_uniforms)
        uniform.Set(Find(values.materials, uniform.key));
    for (size_t unit = 0; unit < m_samplers.size(); ++unit) {
        const Sampler& sampler = m_samplers[unit];
        std::shared_ptr<const Texture> texture;
        if (sampler.mainTexture < values.mainTextures.size())
            texture = values.mainTextures[sampler.mainTexture];
        if (!texture)
            if (const auto* own = std::get_if<std::shared_ptr<Texture>>(Find(values.materials, sampler.key)))
                texture = *own;
        glActiveTexture(GL_TEXTURE0 + static_cast<GLenum>(unit));
        glBindTexture(GL_TEXTURE_2D, textures.Of(texture ? texture : white).Name());
    }
}

void GpuProgram::Uniform::Set(const MaterialValue* value)
{
    if (const auto* floats = ListOf<float>(value); floats && type == GL_FLOAT)
        return SetList(floats->data(), floats->size());
    if (const auto* vectors = ListOf<Vector4>(value); vectors && type == GL_FLOAT_VEC4)
        return SetList(&vectors->front().x, vectors->size());
    if (const auto* matrices = ListOf<Matrix4>(value); matrices && type == GL_FLOAT_MAT4)
        return SetList(matrices->front().m.data(), matrices->size());
    if (holdsList) {
        const std::vector<float> zeros(static_cast<size_t>(count) * Matrix4().m.size());
        SetList(zeros.data(), static_cast<size_t>(count));
        holdsList = false;
        numbers = {};
    }
    SetNumbers(NumbersOf(value));
}

void GpuProgram::Uniform::SetNumbers(Vector4 wanted)
{
    if (wanted == numbers) return;
    numbers = wanted;
    if (type == GL_FLOAT) glUniform1f(place, wanted.x);
    if (type == GL_FLOAT_VEC2) glUniform2f(place, wanted.x, wanted.y);
    if (type == GL_FLOAT_VEC3) glUniform3f(place, wanted.x, wanted.y, wanted.z);
    if (type == GL_FLOAT_VEC4) glUniform4f(place, wanted.x, wanted.y, wanted.z, wanted.w);
    if (type == GL_INT || type == GL_BOOL) glUniform1i(place, toInt(wanted.x));
}

void GpuProgram::Uniform::SetList(const float* list, size_t length)
{
    const auto fitting = static_cast<GLsizei>(std::min(length, static_cast<size_t>(count)));
    holdsList = true;
    if (type == GL_FLOAT) glUniform1fv(place, fitting, list);
    if (type == GL_FLOAT_VEC4) glUniform4fv(place, fitting, list);
    if (type == GL_FLOAT_MAT4) glUniformMatrix4fv(place, fitting, GL_FALSE, list);
}

} // namespace zolt::host
