#include "devtools/inspect/EditorHelper.h"

#include "core/log/Q7Debug.h"
#include "host/store/Files.h"

#include <filesystem>
#include <set>

namespace zolt {

namespace {

namespace fs = std::filesystem;

/// The names of files in the folder that are this name with an extension.
std::set<std::string> FilesNamed(const fs::path& file)
{
    std::set<std::string> names;
    for (const fs::directory_entry& entry : fs::directory_iterator(file.parent_path()))
        if (const std::string name = entry.path().filename();
            name.starts_with(file.filename().string() + "."))
            names.insert(name);
    return names;
}

} // namespace

std::shared_ptr<host::Asset> EditorHelper::Load(std::string_view path, const std::type_info& kind) const
{
    const fs::path file = fs::path(host::Files::data) / "Resources" / path;
    if (!fs::is_directory(file.parent_path())) return nullptr;

    fs::path inProject = fs::path("Assets/Resources") / path;
    if (const std::set<std::string> names = FilesNamed(file); !names.empty()) {
        const auto name =
            std::ranges::find_if(names, [](const auto& n) { return n.find(".meta") == n.npos; });
        inProject = name == names.end() ? fs::path() : inProject.parent_path() / *name;
        if (loadAssetAtPath)
            if (auto asset = loadAssetAtPath(inProject, kind)) return asset;
    }
    Q7Debug::LogErrorFormat("can not load {0}", inProject.string());
    return nullptr;
}

void EditorHelper::UnloadUnusedAssetsImmediate() const
{
    if (unloadUnusedAssets) unloadUnusedAssets();
}

void EditorHelper::EditorPause(bool pause) const
{
    if (m_EditorPause) m_EditorPause(pause);
}

void EditorHelper::AddPocoManager(host::Node& node)
{
    if (const host::ComponentType* agent = host::ComponentType::Find("PocoManager")) node.Add(*agent);
}

} // namespace zolt
