#include "host/art/Shader.h"

#include "host/store/Assets.h"
#include "host/store/WordReader.h"

#include <array>
#include <map>

namespace zolt::host {

namespace {

constexpr std::string_view kFolder = "Shaders/";

std::map<std::string, std::shared_ptr<Shader>, std::less<>> s_byName;

/// "UI/Gray" for "Shaders/UI/Gray.shader".
std::string_view NameOf(std::string_view file)
{
    const std::string_view name = file.substr(0, file.rfind('.'));
    return name.starts_with(kFolder) ? name.substr(kFolder.size()) : name;
}

/// The text behind a line with the mark, up to the next such line; without what was taken.
std::string TakeCode(std::string_view& text, std::string_view mark)
{
    const size_t start = text.find(mark);
    if (start == text.npos) return {};
    const size_t code = std::min(text.find('\n', start + 1), text.size());
    const std::string result(text.substr(code));
    text = text.substr(0, start);
    return result;
}

} // namespace

std::span<const std::string_view> NamesOf(Shader::Blend)
{
    static constexpr std::array<std::string_view, 4> kNames{"None", "Alpha", "Add", "Multiply"};
    return kNames;
}

std::shared_ptr<Shader> Shader::Find(std::string_view shaderName)
{
    const auto known = s_byName.find(shaderName);
    if (known != s_byName.end()) return known->second;
    return Assets::Load<Shader>(std::string(kFolder).append(shaderName));
}

std::shared_ptr<Shader> Shader::Read(std::string_view text, std::string_view file)
{
    const auto shader = std::make_shared<Shader>();
    shader->name = NameOf(file);
    shader->vertexCode = TakeCode(text, "\n--- vertex");
    shader->pixelCode = TakeCode(text, "\n---");
    WordReader words(text, file);
    NamedValues settings;
    settings.Add("name", shader->name)
        .Add("blend", shader->blend)
        .Add("queue", shader->renderQueue)
        .Add("writesDepth", shader->writesDepth)
        .Add("testsDepth", shader->testsDepth)
        .Add("mixesTextures", shader->mixesTextures)
        .Add("showsFronts", shader->showsFronts)
        .Add("showsBacks", shader->showsBacks);
    while (!words.IsEnd()) {
        if (words.Word().starts_with('_'))
            shader->values.ReadProperty(words);
        else
            settings.ReadNext(words);
    }
    if (shader->pixelCode.empty()) words.Fail("--- and the code");
    const bool isBlended = shader->blend != Blend::None;
    if (isBlended) shader->writesDepth = false;
    if (shader->renderQueue == 0) shader->renderQueue = isBlended ? 3000 : 2000;
    s_byName[shader->name] = shader;
    return shader;
}

} // namespace zolt::host
