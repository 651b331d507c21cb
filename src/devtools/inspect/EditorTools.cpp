#include "devtools/inspect/EditorTools.h"

namespace zolt {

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
