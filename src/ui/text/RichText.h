#pragma once

#include "base/math/Geometry.h"

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace zolt {

enum class MatchType
{
    None,
    Emoji,
    HyperLink,
    Texture,
    CustomFill
};

/// Room in a text for something else to be drawn on. Places count UTF-16 units of the output.
struct InlineQuad
{
    MatchType type = MatchType::Emoji;
    size_t unit = 0;
    Vector2 size;
    std::string name; // of the emoji or sprite group, or the path of what fills it
    int index = 0;    // among the pictures, among the custom fills, or the id of a sprite's asset
};

/// A link or an underlined stretch.
struct TextSpan
{
    size_t first = 0;
    size_t end = 0;
    bool isUnderlined = false;
    Color color = {};
    std::optional<std::string> target = {}; // what a click reports
    int linkType = 0;
    std::vector<Rect> boxes = {}; // one a line, once the text is laid out
};

/// A text whose bracket tags are rewritten into the markup that host::Text reads. Parsing takes time in
/// proportion to the length; a tag that can't be shown stays as it is written.
struct RichText
{
    std::string output;
    std::vector<InlineQuad> quads;
    std::vector<TextSpan> spans;

    void SetPlain(std::string_view text);
    /// The first link with a box under a point, and that box.
    std::pair<const TextSpan*, const Rect*> FindLink(Vector2 point) const;
};

struct EmojiTagStyle
{
    int fontSize = 14;
    Color color;
    std::function<bool(std::string_view name)> isEmoji;
};

/// The tags of ZQText, where sizes, colour and target may be left out:
///
///     [smile|height|width#target]         an emoji
///     [0x01##rrggbb#target=words]         a link, which needs its target
///     [0x02|height|width#target=path]     room for a picture; 0x03 for a copy of a template
///     <material=u#rrggbb>words</material> underlined
void ParseEmojiTags(std::string_view text, const EmojiTagStyle& style, RichText& parsed);

struct InlineTagStyle
{
    /// Height and width against it; null for a sprite that doesn't exist.
    std::function<std::optional<Vector2>(int asset, std::string_view group)> spriteSize;
    std::function<std::string_view(int linkType, std::string_view payload)> linkColor;
};

/// The tags of InlineText: [asset#group] is a sprite, [Link|type|payload#name] a link.
void ParseInlineTags(std::string_view text, const InlineTagStyle& style, RichText& parsed);

/// What a player wrote, safe to put into any rich text: one line, on which emojis stay, and every other tag,
/// in angle or square brackets, is shown as it was typed.
std::string MakeHarmless(std::string_view playerText);
/// The same for a text that may have several lines.
std::string DisarmTags(std::string_view text);

} // namespace zolt
