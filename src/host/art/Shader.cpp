#include "host/art/Shader.h"

#include "base/Singleton.h"
#include "host/store/Assets.h"
#include "host/store/WordReader.h"

#include <algorithm>
#include <array>
#include <map>

namespace zolt::host {

namespace {

constexpr std::string_view kFolder = "Shaders/";

struct KnownShaders : Singleton<KnownShaders>
{
    std::map<std::string, std::shared_ptr<Shader>, std::less<>> byName;
};

/// "UI/Gray" for "Shaders/UI/Gray.shader".
std::string_view NameOf(std::string_view file)
{
    const std::string_view name = file.substr(0, file.rfind('.'));
    return name.starts_with(kFolder) ? name.substr(kFolder.size()) : name;
}

/// Removes the line with the mark and all text behind it, and returns that text: on the same lines as in the
/// file, because the errors of the driver name lines.
std::string TakeCode(std::string_view& text, std::string_view mark)
{
    const size_t start = text.find(mark);
    if (start == text.npos) return {};
    const size_t code = std::min(text.find('\n', start + 1), text.size());
    std::string result(std::ranges::count(text.substr(0, code), '\n'), '\n');
    result += text.substr(code);
    text = text.substr(0, start);
    return result;
}

/// The shader whose settings a new one starts with: the one named with "like", or an empty one.
Shader ReadBase(WordReader& words)
{
    if (words.Word() != "like") return {};
    words.Take();
    const std::vector<std::string> path = words.TakeValue();
    const auto base = path.size() == 1 ? Assets::Load<Shader>(path[0]) : nullptr;
    if (!base) words.Fail("the path of a shader");
    Shader shader = *base;
    shader.renderQueue = 0;
    return shader;
}

} // namespace

std::span<const std::string_view> NamesOf(Shader::Blend)
{
    static constexpr std::array<std::string_view, 4> kNames{"None", "Alpha", "Add", "Multiply"};
    return kNames;
}

std::shared_ptr<Shader> Shader::Find(std::string_view shaderName)
{
    const auto known = KnownShaders::Instance().byName.find(shaderName);
    if (known != KnownShaders::Instance().byName.end()) return known->second;
    return Assets::Load<Shader>(std::string(kFolder).append(shaderName));
}

std::shared_ptr<Shader> Shader::Read(std::string_view text, std::string_view file)
{
    const std::string vertexCode = TakeCode(text, "\n--- vertex");
    const std::string pixelCode = TakeCode(text, "\n---");
    WordReader words(text, file);
    const auto shader = std::make_shared<Shader>(ReadBase(words));
    shader->name = NameOf(file);
    if (!vertexCode.empty()) shader->vertexCode = vertexCode;
    if (!pixelCode.empty()) shader->pixelCode = pixelCode;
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
    KnownShaders::Instance().byName[shader->name] = shader;
    return shader;
}

} // namespace zolt::host
