#pragma once

#include "base/HandlerList.h"
#include "host/text/Text.h"
#include "host/ui/Image.h"
#include "host/ui/PointerEvent.h"
#include "ui/text/RichText.h"

namespace zolt {

/// A text with animated emojis, links, underlines and space for pictures: see ParseEmojiTags. The text
/// resource "ZQText" lists the emojis, and the material "ZQText" draws them. Call MakeHarmless for texts of
/// players.
class ZQText : public host::Text, public host::PointerClickHandler
{
public:
    ZQText() { touchable = true; } // because of its links

    HandlerList<std::string_view> hrefClick;  // called with the link's target
    Handler<> OnOnPopulateMeshActionCallback; // called after each new mesh that isn't empty
    // ShowImages calls these with each child and the path in its tag.
    Handler<host::Image&, std::string_view> EmojiFillHandler;
    Handler<host::RectTransform&, std::string_view> CustomFillHandler;

    bool Active() const { return Owner().IsActive(); }
    void SetActive(bool isActive) { Owner().SetActive(isActive); }
    const RichText& Parsed() const;

    /// Shows the children for picture and template tags, one frame later. Each new mesh hides them.
    Routine ShowImages();
    void ClearImages();

    void OnCreate() override;
    void VerticesChanged() override;
    void FillMesh(host::MeshBuilder& mesh) override;
    void OnPointerClick(host::PointerEvent& event) override;

protected:
    std::string_view LaidOutText() const override { return Parsed().output; }

private:
    void MarkQuads(host::MeshBuilder& mesh) const;
    void AddUnderlines(host::MeshBuilder& mesh) const;
    host::RectTransform& PlaceChild(const InlineQuad& quad);
    void ShowPicture(const InlineQuad& quad);
    void ShowCustomFill(const InlineQuad& quad);

    mutable RichText m_parsed;
    mutable bool m_parsedIsOld = true;
    std::vector<Ref<host::RectTransform>> m_pictures, m_customFills; // by the index of their quads
};

} // namespace zolt
