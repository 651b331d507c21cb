#pragma once

#include "actors/animation/AnimationInstancing.h"
#include "actors/animation/GPUSkinning.h"

namespace zolt {

/// Bakes the clips of a skinned model for GPUSkinning and AnimationInstancing. A file "*.skin" lists the
/// meshes and clips. They are baked each time the file is loaded, so the result always matches the model:
///
///     meshes = Models/Man Models/Sword     # the first has the whole skeleton; later ones hang on its bones
///     clips = Animations/Man/stand Animations/Man/walk
///     fps = 30
struct SkinBaker
{
    std::vector<std::shared_ptr<host::Mesh>> meshes;
    std::vector<std::shared_ptr<host::AnimationClip>> clips;
    int fps = 30;
    int textureSize = 512; // the maximum width and height of a bone texture

    /// Throws a FormatError with the file and the line.
    static SkinBaker Read(std::string_view text, std::string_view file);
    static void RegisterLoaders();

    /// The matrices are relative to the parent bones, until the result is optimized.
    std::shared_ptr<AnimationSerialize> BakeMatrices() const;
    std::shared_ptr<instancing::AnimationSerialize> BakeTextures() const;
};

} // namespace zolt
