#include "devtools/inspect/EditorHelper.h"

#include "core/log/Q7Debug.h"
#include "core/nodes/Common.h"
#include "host/store/Files.h"

#include <dlfcn.h>
#include <filesystem>
#include <set>

namespace zolt {

namespace {

namespace fs = std::filesystem;

/// The names in a folder that are this one with an ending.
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

void* HdgRemoteDebugerHelper::Assembly()
{
    struct Found : Singleton<Found>
    {
        void* m_Assembly = nullptr;
    };
    void*& library = Found::Instance().m_Assembly;
    if (!library) library = dlopen("libHdgRemoteDebugRuntime.so", RTLD_LAZY | RTLD_NOLOAD);
    return library;
}

void HdgRemoteDebugerHelper::DoActiveHdgServer()
{
    need(Common::CloneTemplate("RemoteDebugServer"), "template of the remote debugger");
}

std::span<const std::string_view> NamesOf(Q7EditorEnum)
{
    static constexpr std::string_view kNames[] = {"NONE", "BLOCK", "GLASS", "LEVEL"};
    return kNames;
}

void Tools::Describe(host::ComponentType& type)
{
    type.Add<&Tools::_BrushType>("_BrushType").Add<&Tools::fMeshSize>("fMeshSize");
    type.Add<&Tools::iWidthSegment>("iWidthSegment").Add<&Tools::iLengthSegment>("iLengthSegment");
    type.Add<&Tools::BrushSize>("BrushSize").Add<&Tools::iBrushValue>("iBrushValue");
}

void AutoStopPlay::Describe(host::ComponentType& type)
{
    type.Add<&AutoStopPlay::usingFileSystemWatcher>("usingFileSystemWatcher");
    type.Add<&AutoStopPlay::watchFilter>("watchFilter");
    type.Add<&AutoStopPlay::watchDirectoryNames>("watchDirectoryNames");
}

} // namespace zolt
