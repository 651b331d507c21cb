#pragma once

#include "base/Singleton.h"
#include "host/scene/Node.h"
#include "host/store/Asset.h"

#include <functional>
#include <memory>
#include <string>

/// What the client has for an editor, and for other tools from outside. It works without any of them.
namespace zolt {

/// The way to an editor's services. An editor that runs the client fills them in; without one they are null,
/// nothing is loaded and the other calls do nothing.
class EditorHelper : public Singleton<EditorHelper>
{
public:
    /// Takes a path in the project, with its ending, and the kind that is wanted.
    std::function<std::shared_ptr<host::Asset>(const std::string& path, const std::type_info& kind)>
        loadAssetAtPath;
    std::function<void()> unloadUnusedAssets;
    std::function<void(bool)> m_EditorPause;

    /// A resource by its path without ending, as the editor has it; null for one of another kind.
    template<class Kind = host::Asset>
    std::shared_ptr<Kind> Load(std::string_view path) const
    {
        return std::dynamic_pointer_cast<Kind>(Load(path, typeid(Kind)));
    }
    std::shared_ptr<host::Asset> Load(std::string_view path, const std::type_info& kind) const;
    void UnloadUnusedAssetsImmediate() const;
    void EditorPause(bool pause) const;

    /// Puts the agent for automatic tests of the UI on a node, when somebody has registered one.
    static void AddPocoManager(host::Node& node);
};

/// For a remote debugger.
struct HdgRemoteDebugerHelper
{
    /// Its library, when that is loaded.
    static void* Assembly();
    static void DoActiveHdgServer();

    static void AddDontDestroyOnLoadObject(const host::Node&) {}
    static void ActiveHdgServerWhenNotQ7PRODUCTION() {}
};

enum class Q7EditorEnum
{
    NONE,
    BLOCK,
    GLASS,
    LEVEL
};
std::span<const std::string_view> NamesOf(Q7EditorEnum);

struct ToolsParameter
{
    int iWidthSegment = 0; // cells
    int iLengthSegment = 0;
    float fMeshSize = 0;
    std::vector<Vector2> uv;
    std::vector<uint8_t> data; // what was painted
};

/// The settings of an editor's tool that paints a map's grid.
class Tools : public host::Component
{
public:
    struct Statics : Singleton<Statics>
    {
        std::string ToolObjectName = "Q7ToolsGameObject";
        std::vector<Vector2> uv;
        std::vector<uint8_t> data;
    };

    static void Describe(host::ComponentType& type);

    Q7EditorEnum _BrushType = Q7EditorEnum::NONE;
    int iWidthSegment = 0;
    int iLengthSegment = 0;
    float fMeshSize = 0;
    int BrushSize = 2;
    int iBrushValue = 0;
};

/// The settings with which an editor watches files, to stop the game when one changes.
class AutoStopPlay : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    bool usingFileSystemWatcher = true;
    std::string watchFilter = "*.dll";
    std::vector<std::string> watchDirectoryNames = {"Plugins", "Editor", "Runtime"};
    std::vector<std::shared_ptr<void>> watchers; // the editor's own
};

} // namespace zolt
