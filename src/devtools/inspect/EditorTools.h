#pragma once

#include "base/Singleton.h"
#include "host/scene/Node.h"

#include <memory>
#include <string>

/// The settings of an editor's tools, which templates may have.
namespace zolt {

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
    std::vector<uint8_t> data; // the painted cells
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

/// The settings for an editor that watches files, and stops the game when one changes.
class AutoStopPlay : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    bool usingFileSystemWatcher = true;
    std::string watchFilter = "*.dll";
    std::vector<std::string> watchDirectoryNames = {"Plugins", "Editor", "Runtime"};
    std::vector<std::shared_ptr<void>> watchers; // for use by the editor
};

} // namespace zolt
