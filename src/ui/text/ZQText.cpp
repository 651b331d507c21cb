#include "ui/text/ZQText.h"

#include "base/Singleton.h"
#include "base/math/Numbers.h"
#include "base/text/ParseNumber.h"
#include "base/text/Texts.h"
#include "core/log/Q7Debug.h"
#include "core/nodes/Common.h"
#include "host/store/TextAsset.h"
#include "ui/helpers/RectTransformEx.h"
#include "ui/text/SpanBoxes.h"

namespace zolt {

namespace {

constexpr const char* kResource = "ZQText";
/// Cell and number of frames of an emoji are multiplied by this and added to the texture coordinates. The
/// shader separates them again.
constexpr float kEmojiUvStep = 10;

struct Emojis : Singleton<Emojis>
{
    struct SpriteInfo
    {
        int frame; // the number of frames
        int index; // the index of the first frame
    };

    /// The file has a header, and then a line for each emoji: name, frames and index, separated by tabs.
    /// Other lines are skipped.
    Emojis()
    {
        const auto file = host::Assets::Load<host::TextAsset>(kResource);
        if (!file) return;
        const std::vector<std::string_view> lines = Split(file->bytes, '\n');
        for (size_t i = 1; i < lines.size(); ++i) {
            const std::vector<std::string_view> columns =
                Split(lines[i].substr(0, lines[i].find('\r')), '\t');
            if (columns.size() < 3) continue;
            const auto frame = ParseNumber<int>(columns[1]), index = ParseNumber<int>(columns[2]);
            if (frame && index && !table.Contains(columns[0])) table[columns[0]] = {*frame, *index};
        }
    }

    OrderedMap<std::string, SpriteInfo> table;
    std::shared_ptr<host::Material> material;
};

/// Loads the material, and sets the positions of the emojis' frames in the atlas for its shader.
std::shared_ptr<host::Material> LoadMaterial()
{
    const auto material = host::Assets::Load<host::Material>(kResource);
    const auto atlas = host::Assets::Load<host::SpriteAtlas>("UITex/Atlas/Emoji");
    if (!material || !atlas) return material;
    std::vector<Vector4> cells;
    for (const auto& [name, sprite] : atlas->sprites) {
        const Rect uv = sprite->UvRect();
        cells.push_back({uv.x, uv.y, uv.width, uv.height});
        material->Set("_EmojiTex", sprite->texture);
    }
    material->Set("_EmojiCells", cells);
    return material;
}

} // namespace

void ZQText::OnCreate()
{
    Text::OnCreate();
    std::shared_ptr<host::Material>& material = Emojis::Instance().material;
    if (!material) material = LoadMaterial();
    if (!material) Q7Debug::LogError("Resource文件夹下没有ZQText.mat材质球，去Tools/ZQText build");
    SetMaterial(material);
}

const RichText& ZQText::Parsed() const
{
    if (!std::exchange(m_parsedIsOld, false)) return m_parsed;
    const auto isEmoji = [](std::string_view name) { return Emojis::Instance().table.Contains(name); };
    ParseEmojiTags(GetText(), {toInt(FontSize()), GetColor(), isEmoji}, m_parsed);
    return m_parsed;
}

void ZQText::VerticesChanged()
{
    m_parsedIsOld = true;
    Text::VerticesChanged();
}

void ZQText::FillMesh(host::MeshBuilder& mesh)
{
    ClearImages();
    Text::FillMesh(mesh);
    if (mesh.vertices.empty()) return;
    MarkQuads(mesh);
    MeasureSpans(GetLayout(), m_parsed.spans);
    AddUnderlines(mesh);
    OnOnPopulateMeshActionCallback();
}

void ZQText::MarkQuads(host::MeshBuilder& mesh) const
{
    constexpr Vector2 kCorners[] = {{0, 1}, {1, 1}, {1, 0}, {0, 0}};
    for (const InlineQuad& quad : m_parsed.quads) {
        if (4 * quad.unit >= mesh.vertices.size()) return; // the text is cut off before the quad
        const std::span corners(&mesh.vertices[4 * quad.unit], 4);
        const auto* emoji =
            quad.type == MatchType::Emoji ? Emojis::Instance().table.Find(quad.name) : nullptr;
        for (size_t i = 0; i < corners.size(); ++i) {
            if (!emoji) {
                corners[i].position = corners[0].position;
                continue;
            }
            const Vector2 cell{static_cast<float>(emoji->index), static_cast<float>(emoji->frame)};
            corners[i].position.y -= kBelowBaseLine * FontSize();
            corners[i].uv = kCorners[i] + cell * kEmojiUvStep;
            corners[i].color = {1, 1, 1, corners[i].color.a};
        }
    }
}

void ZQText::AddUnderlines(host::MeshBuilder& mesh) const
{
    for (const TextSpan& span : m_parsed.spans) {
        if (!span.isUnderlined) continue;
        // Uses the middle column of the glyph, because its ends are faded.
        const host::Glyph line = GetFont()->Draw('_', FontSize() * PixelsPerUnit());
        const Rect uv{line.uv.Center().x, line.uv.y, 0, line.uv.height};
        const float thickness = line.box.height * FontSize();
        Color color = span.color;
        color.a = GetColor().a;
        for (const Rect& box : span.boxes)
            mesh.AddRect({box.x, box.y - thickness / 2, box.width, thickness}, color, uv);
    }
}

void ZQText::OnPointerClick(host::PointerEvent& event)
{
    const std::optional<Vector2> point = GetRect().ScreenToLocal(event.position);
    if (!point) return;
    if (const std::optional<TextLink> link = m_parsed.FindLink(*point)) hrefClick(link->target);
}

void ZQText::ClearImages()
{
    for (const auto* children : {&m_pictures, &m_customFills})
        for (const Ref<host::RectTransform>& child : *children)
            RectTransformEx::Hide(child.Get());
}

Routine ZQText::ShowImages()
{
    co_yield Wait::NextFrame();
    const Ref<ZQText> self = this; // a handler may destroy it
    Rebuild();
    for (size_t i = 0; self && i < Parsed().quads.size(); ++i) {
        const InlineQuad quad = Parsed().quads[i];
        if (quad.unit >= GetLayout().VisibleCount()) break;
        if (quad.type == MatchType::Texture) ShowPicture(quad);
        if (quad.type == MatchType::CustomFill) ShowCustomFill(quad);
    }
}

host::RectTransform& ZQText::PlaceChild(const InlineQuad& quad)
{
    const bool isPicture = quad.type == MatchType::Texture;
    auto& children = isPicture ? m_pictures : m_customFills;
    const auto index = static_cast<size_t>(quad.index);
    children.resize(std::max(children.size(), index + 1));
    if (!children[index])
        children[index] =
            &host::RectTransform::Create(Format(isPicture ? "emoji_{0}" : "custom_{0}", index), &Owner());

    host::RectTransform& child = *children[index];
    const Vector2 place = GetLayout().Units().at(quad.unit).place;
    RectTransformEx::Show(&child);
    child.SetPivot({0, 0});
    child.SetSizeDelta(quad.size);
    child.Owner().SetLocalPosition({place.x, place.y - kBelowBaseLine * FontSize(), 0});
    return child;
}

void ZQText::ShowPicture(const InlineQuad& quad)
{
    auto& image = PlaceChild(quad).Owner().GetOrAdd<host::Image>();
    image.touchable = false;
    Q7Debug::Log("测试数据，正式由下方EmojiFillHandler完成");
    image.SetSprite(host::Sprite::Find(quad.name));
    EmojiFillHandler(image, quad.name);
}

void ZQText::ShowCustomFill(const InlineQuad& quad)
{
    host::RectTransform& room = PlaceChild(quad);
    Q7Debug::Log("测试数据，正式由下方CustomFillHandler完成");
    room.Owner().DestroyChildren(); // the children of the previous text
    if (host::Node* fill = Common::CloneTemplate(quad.name, &room.Owner())) {
        fill->SetLocalScale({1, 1, 1});
        fill->GetOrAdd<host::RectTransform>().SetAnchoredPosition({});
    }
    CustomFillHandler(room, quad.name);
}

} // namespace zolt
