#include "host/text/TextSprites.h"

#include "host/scene/Node.h"

namespace zolt::host {

Text* TextSprites::FindText() const { return Owner().Parent() ? Owner().Parent()->Get<Text>() : nullptr; }

void TextSprites::FillMesh(MeshBuilder& mesh)
{
    Text* text = FindText();
    if (!text) return;
    text->Rebuild();
    for (const TextSprite& shown : text->GetLayout().Sprites()) {
        const Rect uv = shown.sprite->UvRect();
        const UiVertex* room = &text->DrawnMesh().vertices.at(4 * shown.unit);
        std::array<UiVertex, 4> corners{room[0], room[1], room[2], room[3]};
        corners[0].uv = {uv.x, uv.YMax()};
        corners[1].uv = {uv.XMax(), uv.YMax()};
        corners[2].uv = {uv.XMax(), uv.y};
        corners[3].uv = {uv.x, uv.y};
        for (UiVertex& corner : corners) {
            corner.position -= Owner().LocalPosition();
            corner.color = GetColor() * Color{1, 1, 1, corner.color.a};
        }
        mesh.AddQuad(corners);
    }
}

std::shared_ptr<Texture> TextSprites::GetTexture() const
{
    const Text* text = FindText();
    return text && !text->GetLayout().Sprites().empty() ? text->GetLayout().Sprites()[0].sprite->texture
                                                        : nullptr;
}

} // namespace zolt::host
