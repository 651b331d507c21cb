// Reads the text of a SpriteAtlas, draws its sprites and packs them on a texture.
#include "base/Log.h"
#include "host/art/Drawing.h"
#include "host/art/Packing.h"
#include "host/art/Sprite.h"
#include "host/store/Assets.h"
#include "host/store/Definitions.h"
#include "host/store/WordReader.h"

#include <algorithm>

namespace zolt::host {

namespace {

constexpr float kPixelsPerUnit = 2; // sharp on screens of up to twice the UI's size

struct SpritePlan
{
    Sprite sprite;
    std::vector<float> border;
    Drawing drawing;
    std::string same; // the sprite whose picture it shares
};

class AtlasReader
{
public:
    explicit AtlasReader(const AssetFile& file)
        : m_document(Document::Read(file.bytes, file.path)), m_path(file.path.substr(0, file.path.rfind('.')))
    {
    }

    std::shared_ptr<SpriteAtlas> Read()
    {
        for (const Statement& statement : m_document.statements) {
            const Source source{&m_document, &statement};
            if (Definitions::IsDefinition(statement)) continue;
            if (statement.isValue && statement.name == "include")
                Include(source);
            else if (statement.isValue)
                Set(NamedValues().Add("texture", m_texture), source, {});
            else if (statement.name == "sprite")
                AddSprites(source);
            else
                source.Fail(Format("expected sprite, found {0}", statement.name));
        }
        if (!m_pictures.empty()) PackDrawn();
        for (const auto& [copy, original] : m_copies) {
            const std::string name = copy->name;
            *copy = *original;
            copy->name = name;
        }
        return m_atlas;
    }

private:
    void Set(const NamedValues& values, Source value, const Repetition& repetition)
    {
        if (!value->isValue) value.Fail(Format("expected = behind {0}", value->name));
        if (const auto error = values.Set(value->name, m_definitions.ValueOf(value, repetition)))
            value.Fail(*error);
    }

    /// Of several sprites with one name, the atlas keeps the first. Returns false for the others.
    bool Add(std::shared_ptr<Sprite> sprite, Source source)
    {
        const std::string name = sprite->name;
        if (m_atlas->sprites.Add(name, std::move(sprite))) return true;
        Log::Error("{0}:{1}: there is a sprite {2} already", source.document->file, source->line, name);
        return false;
    }

    /// Adds the sprites of another atlas. They stay on its texture and keep it loaded.
    void Include(Source value)
    {
        std::shared_ptr<SpriteAtlas> other;
        Set(NamedValues().Add("include", other), value, {});
        for (const auto& [name, sprite] : other->sprites)
            Add({other, sprite.get()}, value);
    }

    void AddSprites(Source block)
    {
        for (const Repetition& copy : Heading::Read(block).copies) {
            SpritePlan plan;
            Apply(plan, block, copy, 0);
            const auto sprite = std::make_shared<Sprite>(plan.sprite);
            sprite->name = copy.name;
            if (!Add(sprite, block)) continue;
            if (!plan.same.empty()) {
                const auto original = m_atlas->Find(plan.same);
                if (!original)
                    block.Fail(Format("expected a sprite that stands above, found {0}", plan.same));
                m_copies.emplace_back(sprite.get(), original.get());
                continue;
            }

            const bool isDrawn = !plan.drawing.layers.empty();
            const auto side = [&](size_t i) {
                return plan.border.empty()
                           ? 0
                           : plan.border[i % plan.border.size()] * (isDrawn ? kPixelsPerUnit : 1);
            };
            sprite->border = {side(0), side(1), side(2), side(3)};
            if (isDrawn)
                Draw(*sprite, plan.drawing, block);
            else
                PutOnTexture(*sprite, block);
        }
    }

    void Apply(SpritePlan& plan, Source block, const Repetition& repetition, int depth)
    {
        if (depth > Document::kDeepest) block.Fail("nested too deeply, or made of itself");
        for (const std::string& name : Heading::Read(block).bases) {
            const Source style = m_definitions.FindStyle(*block.document, repetition.PutIn(name));
            if (!style) block.Fail(Format("expected a style, found {0}", name));
            Apply(plan, style, repetition, depth + 1);
        }
        NamedValues values;
        values.Add("size", plan.drawing.size)
            .Add("color", plan.drawing.color)
            .Add("glyph", plan.drawing.glyph);
        values.Add("border", plan.border).Add("pivot", plan.sprite.pivot).Add("rect", plan.sprite.rect);
        values.Add("texture", plan.sprite.texture)
            .Add("pixelsPerUnit", plan.sprite.pixelsPerUnit)
            .Add("same", plan.same);
        for (const Statement& statement : block->body) {
            if (statement.isValue)
                Set(values, block.Within(statement), repetition);
            else
                plan.drawing.layers.push_back(ReadLayer(block.Within(statement), repetition));
        }
    }

    Drawing::Layer ReadLayer(Source block, const Repetition& repetition)
    {
        constexpr std::string_view kShapes[] = {"box",  "disc",  "polygon", "star",
                                                "glow", "glyph", "letters", "picture"};
        const auto shape = std::ranges::find(kShapes, block->name);
        if (shape == std::end(kShapes))
            block.Fail(Format("expected box, disc, polygon, star, glow, glyph, letters or picture, found {0}",
                              block->name));
        Drawing::Layer layer;
        layer.shape = static_cast<Drawing::Shape>(shape - kShapes);
        Color color;
        NamedValues values;
        values.Add("inset", layer.inset)
            .Add("color", color)
            .Add("alpha", layer.alpha)
            .Add("shade", layer.shade);
        values.Add("fade", layer.fade).Add("degrees", layer.degrees).Add("corner", layer.corner);
        values.Add("line", layer.line)
            .Add("soft", layer.soft)
            .Add("tips", layer.tips)
            .Add("waist", layer.waist);
        values.Add("points", layer.points).Add("text", layer.text).Add("outline", layer.outline);
        values.Add("clips", layer.clips).Add("texture", layer.texture);
        for (const Statement& statement : block->body) {
            Set(values, block.Within(statement), repetition);
            if (statement.name == "color") layer.color = color;
        }
        return layer;
    }

    void PutOnTexture(Sprite& sprite, Source block)
    {
        if (!sprite.texture && !m_texture) m_texture = Assets::Load<Texture>(m_path);
        if (!sprite.texture) sprite.texture = m_texture;
        if (!sprite.texture) block.Fail("expected something to draw, or a texture");
        if (sprite.rect == Rect()) sprite.TakeWholeTexture();
    }

    void Draw(Sprite& sprite, const Drawing& drawing, Source block)
    {
        constexpr size_t kMostBytes = 4 * 4096 * 4096; // of the pixels of all pictures
        sprite.pixelsPerUnit *= kPixelsPerUnit;
        m_pictures.push_back(drawing.Draw(kPixelsPerUnit));
        m_drawn.push_back(&sprite);
        m_drawnBytes += m_pictures.back().Pixels().size();
        if (m_drawnBytes > kMostBytes)
            block.Fail(
                "the atlas is too large: move sprites and their styles to another one, and include it");
    }

    void PackDrawn()
    {
        const PackedPictures packed = Pack(m_pictures);
        for (size_t i = 0; i < m_drawn.size(); ++i) {
            m_drawn[i]->texture = packed.texture;
            m_drawn[i]->rect = packed.places[i];
        }
    }

    Document m_document;
    std::string m_path; // without ending
    Definitions m_definitions;
    std::shared_ptr<SpriteAtlas> m_atlas = std::make_shared<SpriteAtlas>();
    std::shared_ptr<Texture> m_texture; // for the sprites that aren't drawn
    std::vector<Sprite*> m_drawn;
    std::vector<Texture> m_pictures; // of m_drawn
    size_t m_drawnBytes = 0;
    std::vector<std::pair<Sprite*, const Sprite*>> m_copies;
};

} // namespace

std::shared_ptr<SpriteAtlas> SpriteAtlas::Read(const AssetFile& file) { return AtlasReader(file).Read(); }

} // namespace zolt::host
