#pragma once

#include "host/text/Text.h"

namespace zolt::host {

/// Draws the sprites in the text of the parent node. They must all be on one texture.
class TextSprites : public Graphic
{
public:
    void FillMesh(MeshBuilder& mesh) override;
    std::shared_ptr<Texture> GetTexture() const override;

private:
    Text* FindText() const;
};

} // namespace zolt::host
