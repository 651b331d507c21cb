#include "ui/text/InlineText.h"

#include "base/flow/Clock.h"
#include "base/text/ParseNumber.h"
#include "script/CallLuaFunctions.h"
#include "tables/NamedTables.h"
#include "tables/rows/TownItemTable.h"
#include "ui/text/SpanBoxes.h"

#include <algorithm>

namespace zolt {

namespace {

constexpr int kPlainLink = 0;
constexpr int kItemLink = 1;
constexpr std::string_view kPlainLinkColor = "#00da2e";
constexpr std::string_view kLevelColors[] = {"#FFFFFFFF", "#00FF00FF", "#00B4FFFF", "#FF00FFFF", "#FF6400FF",
                                             "#FFC800FF", "#FFFFFFFF", "#00FF00FF", "#00B4FFFF", "#FF00FFFF",
                                             "#FF6400FF", "#FFC800FF", "#FF9600FF"};

/// The colour of a link. The payload begins with a level, or with the id of an item, which has a level.
std::string_view LinkColor(int linkType, std::string_view payload)
{
    std::optional<uint32_t> level = ParseNumber<uint32_t>(payload.substr(0, payload.find('-')));
    if (level && linkType == kItemLink) {
        const TownItemTable* item = TownItemTableMgr::Get().GetTable(*level);
        level = item ? std::optional<uint32_t>(item->uiLevel) : std::nullopt;
    }
    const bool hasLevel = linkType != kPlainLink && level && *level < std::size(kLevelColors);
    return hasLevel ? kLevelColors[*level] : kPlainLinkColor;
}

} // namespace

void SpriteGraphic::Describe(host::ComponentType& type)
{
    Graphic::Describe(type);
    type.Add<&SpriteGraphic::m_spriteAsset>("spriteAsset");
}

std::shared_ptr<host::Texture> SpriteGraphic::GetTexture() const
{
    return m_spriteAsset ? m_spriteAsset->texSource : nullptr;
}

void SpriteGraphic::FillMesh(host::MeshBuilder& mesh)
{
    const auto* manager = Owner().GetInParents<InlineManager>();
    if (!manager || !m_spriteAsset || manager->GraphicOf(m_spriteAsset->ID) != this) return;
    const size_t frame = m_spriteAsset->_IsStatic ? 0 : manager->m_animationIndex;
    for (const InlineManager::ShownText& shown : manager->m_texts)
        if (shown.text && shown.text->IsActiveAndEnabled()) AddSprites(*shown.text, frame, mesh);
}

void SpriteGraphic::AddSprites(const InlineText& text, size_t frame, host::MeshBuilder& mesh) const
{
    const host::TextLayout& layout = text.GetLayout();
    const Matrix4 toOwnSpace = Owner().WorldToLocal() * text.Owner().LocalToWorld();
    const size_t first = mesh.vertices.size();
    for (const InlineQuad& quad : text.Parsed().quads) {
        const SpriteInforGroup* group =
            quad.index == m_spriteAsset->ID ? m_spriteAsset->Find(quad.name) : nullptr;
        if (!group || quad.unit >= layout.VisibleCount()) continue;
        const Vector2 place = layout.Units()[quad.unit].place;
        const auto& frames = group->listSpriteInfor;
        mesh.AddRect({place.x, place.y - kBelowBaseLine * text.FontSize(), quad.size.x, quad.size.y},
                     GetColor(), frames[frame % frames.size()]->UvRect());
    }
    for (host::UiVertex& vertex : std::span(mesh.vertices).subspan(first))
        vertex.position = toOwnSpace.Point(vertex.position);
}

void InlineManager::Describe(host::ComponentType& type)
{
    type.Add<&InlineManager::_IsStatic>("isStatic").Add<&InlineManager::_AnimationSpeed>("animationSpeed");
}

void InlineManager::OnEnable()
{
    for (SpriteGraphic* graphic : Owner().GetAllInChildren<SpriteGraphic>())
        if (graphic->m_spriteAsset && !GraphicOf(graphic->m_spriteAsset->ID)) m_graphics.push_back(graphic);
}

SpriteGraphic* InlineManager::GraphicOf(int asset) const
{
    for (const Ref<SpriteGraphic>& graphic : m_graphics)
        if (graphic && graphic->m_spriteAsset && graphic->m_spriteAsset->ID == asset) return graphic.Get();
    return nullptr;
}

const SpriteInforGroup* InlineManager::FindGroup(int asset, std::string_view tag) const
{
    const SpriteGraphic* graphic = GraphicOf(asset);
    return graphic ? graphic->m_spriteAsset->Find(tag) : nullptr;
}

void InlineManager::UpdateTextInfo(InlineText& text)
{
    if (std::ranges::count(m_texts, Ref(&text), &ShownText::text) == 0) m_texts.push_back({&text});
    DrawSprites();
}

void InlineManager::OnLateFrame()
{
    if (HaveTextsMoved()) DrawSprites();
    if (!_IsStatic) Animate();
}

bool InlineManager::HaveTextsMoved()
{
    bool haveMoved = std::erase_if(m_texts, [](const ShownText& shown) { return !shown.text; }) > 0;
    for (ShownText& shown : m_texts) {
        haveMoved |= host::Change(shown.placeVersion, shown.text->Owner().PlaceVersion());
        haveMoved |= host::Change(shown.isSeen, shown.text->IsActiveAndEnabled());
    }
    return haveMoved;
}

void InlineManager::Animate()
{
    if ((m_animationTime += Clock::deltaSeconds * _AnimationSpeed) < 1) return;
    m_animationTime = 0;
    ++m_animationIndex;
    for (const Ref<SpriteGraphic>& graphic : m_graphics)
        if (graphic && graphic->m_spriteAsset && !graphic->m_spriteAsset->_IsStatic)
            graphic->VerticesChanged();
}

void InlineManager::DrawSprites()
{
    for (const Ref<SpriteGraphic>& graphic : m_graphics)
        if (graphic) graphic->VerticesChanged();
}

void InlineText::OnEnable()
{
    ZoltText::OnEnable();
    ActiveText();
}

void InlineText::ActiveText()
{
    if (!m_manager) m_manager = Owner().GetInParents<InlineManager>();
    SetReadsMarkup(true);
    VerticesChanged();
    host::LayoutChanged(GetRect());
}

void InlineText::VerticesChanged()
{
    m_parsedIsOld = true;
    ZoltText::VerticesChanged();
    if (m_manager) m_manager->UpdateTextInfo(*this);
}

const RichText& InlineText::Parsed() const
{
    if (!std::exchange(m_parsedIsOld, false)) return m_parsed;
    const auto spriteSize = [this](int asset, std::string_view tag) {
        const SpriteInforGroup* group = m_manager->FindGroup(asset, tag);
        return group ? std::optional(Vector2{group->size, group->width}) : std::nullopt;
    };
    if (m_manager)
        ParseInlineTags(GetText(), {spriteSize, LinkColor}, m_parsed);
    else
        m_parsed.SetPlain(GetText());
    return m_parsed;
}

void InlineText::FillMesh(host::MeshBuilder& mesh)
{
    ZoltText::FillMesh(mesh);
    MeasureSpans(GetLayout(), m_parsed.spans);
}

void InlineText::OnPointerClick(host::PointerEvent& event)
{
    const std::optional<Vector2> point = GetRect().ScreenToLocal(event.position);
    if (!point) return;
    const std::optional<TextLink> link = m_parsed.FindLink(*point);
    if (!link) return;
    const Vector3 corner = Owner().LocalToWorld().Point({link->box.x, link->box.y, 0});
    CallLuaFunctions::OnLinkClick(link->type, link->target, {corner.x, corner.y});
}

} // namespace zolt
