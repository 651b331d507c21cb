#pragma once

#include "host/art/Sprite.h"

#include <memory>
#include <string>
#include <vector>

namespace zolt {

/// One sprite of an inline text, with its frames.
struct SpriteInfoGroup
{
    std::string tag;
    std::vector<std::shared_ptr<host::Sprite>> listSpriteInfo;
    float width = 1; // against its size
    float size = 24;
};

/// The sprites that inline texts name as [ID#tag]. They all lie on one texture. Files "*.sprites":
///
///     ID = 1, static = false
///     group smile { size = 24, width = 1, frames = Emoji/smile_0 Emoji/smile_1 }
struct SpriteAsset : host::Asset
{
    static void RegisterLoader();

    /// The first group of this tag that has a frame.
    const SpriteInfoGroup* Find(std::string_view tag) const;

    int ID = 0;
    bool _IsStatic = false; // shows first frames only
    std::shared_ptr<host::Texture> texSource;
    std::vector<SpriteInfoGroup> listSpriteGroup;
};

} // namespace zolt
