#pragma once

#include "host/scene/Component.h"

namespace zolt {

/// The dimensions of a level's ground, as its designers have set them.
class LevelTool : public host::Component
{
public:
    static void Describe(host::ComponentType& type)
    {
        type.Add<&LevelTool::iWidthSegment>("iWidthSegment")
            .Add<&LevelTool::iLengthSegment>("iLengthSegment")
            .Add<&LevelTool::fMeshSize>("fMeshSize");
    }

    int iWidthSegment = 0;
    int iLengthSegment = 0;
    float fMeshSize = 0;
};

} // namespace zolt
