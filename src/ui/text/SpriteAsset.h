#pragma once

#include "host/art/Sprite.h"

#include <memory>
#include <string>
#include <vector>

namespace zolt {

/// A sprite for inline texts, with its frames.
struct SpriteInforGroup
{
    std::string tag;
    std::vector<std::shared_ptr<host::Sprite>> listSpriteInfor;
    float width = 1; // relative to the size
    float size = 24;
};

/// Sprites for inline texts, in which [ID#tag] names them. All are on the same texture. A file "*.sprites"
/// lists them:
///
///     ID = 1, static = false
///     group smile { size = 24, width = 1, frames = Emoji/smile_0 Emoji/smile_1 }
struct SpriteAsset : host::Asset
{
    static void RegisterLoader();

    /// The first group with this tag that has a frame, or null.
    const SpriteInforGroup* Find(std::string_view tag) const;

    int ID = 0;
    bool _IsStatic = false; // shows only the first frame of each sprite
    std::shared_ptr<host::Texture> texSource;
    std::vector<SpriteInforGroup> listSpriteGroup;
};

} // namespace zolt
