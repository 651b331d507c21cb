#include "host/window/GpuProgram.h"

#include "base/Error.h"
#include "base/Log.h"
#include "host/window/ShaderPrelude.h"

#include <algorithm>
#include <array>

namespace zolt::host {

namespace {

/// A compiled half of a program.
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

const MaterialValue* Find(std::span<const Material* const> materials, const std::string& name)
{
    for (const Material* material : materials)
        if (const MaterialValue* value = material ? material->Values().Find(name) : nullptr) return value;
    return nullptr;
}

template<class T>
GLsizei CountOf(const std::vector<T>& list, GLint most)
{
    return static_cast<GLsizei>(std::min(list.size(), static_cast<size_t>(most)));
}

/// Four numbers for a uniform that takes two to four of them.
void SetNumbers(GLint place, GLenum type, const float* numbers)
{
    if (type == GL_FLOAT) glUniform1fv(place, 1, numbers);
    if (type == GL_FLOAT_VEC2) glUniform2fv(place, 1, numbers);
    if (type == GL_FLOAT_VEC3) glUniform3fv(place, 1, numbers);
    if (type == GL_FLOAT_VEC4) glUniform4fv(place, 1, numbers);
}

void SetUniform(GLint place, GLenum type, GLint count, const MaterialValue& value)
{
    if (const auto* number = std::get_if<float>(&value)) {
        if (type == GL_FLOAT) glUniform1f(place, *number);
    } else if (const auto* whole = std::get_if<int>(&value)) {
        if (type == GL_FLOAT)
            glUniform1f(place, static_cast<float>(*whole));
        else
            glUniform1i(place, *whole);
    } else if (const auto* color = std::get_if<Color>(&value)) {
        SetNumbers(place, type, &color->r);
    } else if (const auto* vector = std::get_if<Vector4>(&value)) {
        SetNumbers(place, type, &vector->x);
    } else if (const auto* numbers = std::get_if<std::vector<float>>(&value)) {
        if (type == GL_FLOAT) glUniform1fv(place, CountOf(*numbers, count), numbers->data());
    } else if (const auto* vectors = std::get_if<std::vector<Vector4>>(&value)) {
        if (type == GL_FLOAT_VEC4 && !vectors->empty())
            glUniform4fv(place, CountOf(*vectors, count), &vectors->front().x);
    } else if (const auto* matrices = std::get_if<std::vector<Matrix4>>(&value)) {
        if (type == GL_FLOAT_MAT4 && !matrices->empty())
            glUniformMatrix4fv(place, CountOf(*matrices, count), GL_FALSE, matrices->front().m.data());
    }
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
    const GLuint skeleton = glGetUniformBlockIndex(m_program, "Skeleton");
    if (skeleton != GL_INVALID_INDEX) glUniformBlockBinding(m_program, skeleton, kSkeleton);
}

GpuProgram::~GpuProgram() { glDeleteProgram(m_program); }

void GpuProgram::FindUniforms()
{
    GLint count = 0;
    glGetProgramiv(m_program, GL_ACTIVE_UNIFORMS, &count);
    for (GLint i = 0; i < count; ++i) {
        std::array<char, 200> name{};
        Uniform uniform{};
        glGetActiveUniform(m_program, static_cast<GLuint>(i), name.size(), nullptr, &uniform.count,
                           &uniform.type, name.data());
        uniform.name = name.data();
        uniform.place = glGetUniformLocation(m_program, name.data());
        uniform.name = uniform.name.substr(0, uniform.name.find('['));
        if (uniform.place >= 0) m_uniforms.push_back(std::move(uniform));
    }
}

void GpuProgram::FindInputs()
{
    constexpr GLint kFirstOfPlaces = 12; // behind those of the prelude
    GLint count = 0;
    glGetProgramiv(m_program, GL_ACTIVE_ATTRIBUTES, &count);
    for (GLint i = 0; i < count; ++i) {
        std::array<char, 200> name{};
        GLint size = 0;
        GLenum type = 0;
        glGetActiveAttrib(m_program, static_cast<GLuint>(i), name.size(), nullptr, &size, &type, name.data());
        const GLint place = glGetAttribLocation(m_program, name.data());
        if (place >= kFirstOfPlaces) m_placeInputs.push_back({name.data(), static_cast<GLuint>(place)});
    }
}

void GpuProgram::SetValues(std::span<const Material* const> materials,
                           const std::shared_ptr<const Texture>& mainTexture, GpuTextures& textures) const
{
    GLint unit = 0;
    for (const Uniform& uniform : m_uniforms) {
        if (uniform.type == GL_SAMPLER_2D_SHADOW) {
            glUniform1i(uniform.place, kShadowUnit);
            continue;
        }
        if (uniform.name == "CameraDepth") {
            glUniform1i(uniform.place, kDepthUnit);
            continue;
        }
        const MaterialValue* value = Find(materials, uniform.name);
        if (uniform.type != GL_SAMPLER_2D) {
            if (value) SetUniform(uniform.place, uniform.type, uniform.count, *value);
            continue;
        }
        const auto* own = value ? std::get_if<std::shared_ptr<Texture>>(value) : nullptr;
        std::shared_ptr<const Texture> texture = own ? *own : nullptr;
        if (mainTexture && uniform.name == "_MainTex") texture = mainTexture;
        static const auto kWhite = [] {
            const auto white = std::make_shared<Texture>(1, 1);
            white->Clear({});
            return white;
        }();
        glActiveTexture(GL_TEXTURE0 + static_cast<GLenum>(unit));
        glBindTexture(GL_TEXTURE_2D, textures.Of(texture ? texture : kWhite).Name());
        glUniform1i(uniform.place, unit++);
    }
}

const GpuPrograms::Entry& GpuPrograms::Of(const std::string& shaderName, const Material& material,
                                          const ShaderUse& use)
{
    m_key.clear();
    if (use.isSkinned) m_key += "#define SKINNED\n";
    if (use.facesCamera) m_key += "#define FACING\n";
    if (use.hasLightMap) m_key += "#define LIGHTMAP\n";
    if (use.isDepthOnly) m_key += "#define DEPTH_ONLY\n";
    for (const std::string& keyword : material.Keywords())
        m_key.append("#define ").append(keyword).append("\n");
    const size_t definesEnd = m_key.size();
    m_key += shaderName;
    const auto known = m_programs.find(m_key);
    if (known != m_programs.end()) return known->second;
    return m_programs.emplace(m_key, Make(shaderName, m_key.substr(0, definesEnd), use.isDepthOnly))
        .first->second;
}

const std::shared_ptr<const Shader>& GpuPrograms::ShaderOf(const std::string& name)
{
    const auto known = m_shaders.find(name);
    if (known != m_shaders.end()) return known->second;
    std::shared_ptr<const Shader> shader = Shader::Find(name);
    if (!shader) {
        Log::Error("no shader \"{0}\"", name);
        shader = std::make_shared<Shader>();
    }
    return m_shaders[name] = shader;
}

GpuPrograms::Entry GpuPrograms::Make(const std::string& shaderName, const std::string& defines,
                                     bool isDepthOnly)
{
    Entry entry{nullptr, ShaderOf(shaderName)};
    const std::string usual = kUsualVertexCode;
    const std::string& vertexCode = entry.shader->vertexCode.empty() ? usual : entry.shader->vertexCode;
    const std::string missing = kMissingPixelCode;
    const std::string& pixelCode = entry.shader->pixelCode.empty() ? missing : entry.shader->pixelCode;
    try {
        entry.program =
            std::make_unique<GpuProgram>(defines, vertexCode, isDepthOnly ? "void main() {}" : pixelCode);
    } catch (const FormatError& error) {
        Log::Error("shader {0}: {1}", shaderName, error.what());
        entry.program = std::make_unique<GpuProgram>(defines, usual, missing);
    }
    return entry;
}

} // namespace zolt::host
