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

/// Space in a text for an emoji, sprite or picture. Positions count UTF-16 units of the output.
struct InlineQuad
{
    MatchType type = MatchType::Emoji;
    size_t unit = 0;
    Vector2 size;
    std::string name; // the name of the emoji or sprite group, or the path of the picture or template
    int index = 0;    // the index among the pictures or custom fills, or the id of a sprite's asset
};

/// A link or an underlined part.
struct TextSpan
{
    size_t first = 0;
    size_t end = 0;
    bool isUnderlined = false;
    Color color = {};
    std::optional<std::string> target = {}; // the parameter of a click
    int linkType = 0;
    std::vector<Rect> boxes = {}; // one per line, after the layout
};

/// A link that was found, and the box in which it was.
struct TextLink
{
    std::string target;
    int type;
    Rect box;
};

/// A text with its bracket tags converted into the markup of host::Text. The time for parsing is proportional
/// to the length. A tag that can't be shown stays in the text as it was written.
struct RichText
{
    std::string output;
    std::vector<InlineQuad> quads;
    std::vector<TextSpan> spans;

    void SetPlain(std::string_view text);
    /// The first link with a box under a point.
    std::optional<TextLink> FindLink(Vector2 point) const;
};

struct EmojiTagStyle
{
    int fontSize = 14;
    Color color;
    std::function<bool(std::string_view name)> isEmoji;
};

/// Parses the tags of ZQText. Sizes, colour and target may be omitted; a colour has lower-case letters:
///
///     [smile|height|width#target]         an emoji
///     [0x01##rrggbb#target=words]         a link, which needs its target
///     [0x02|height|width#target=path]     room for a picture; 0x03 for a copy of a template
///     <material=u#rrggbb>words</material> underlined
void ParseEmojiTags(std::string_view text, const EmojiTagStyle& style, RichText& parsed);

struct InlineTagStyle
{
    /// The height, and the width relative to it; nothing for a missing sprite.
    std::function<std::optional<Vector2>(int asset, std::string_view group)> spriteSize;
    std::function<std::string_view(int linkType, std::string_view payload)> linkColor;
};

/// Parses the tags of InlineText: [asset#group] is a sprite, [Link|type|payload#name] a link.
void ParseInlineTags(std::string_view text, const InlineTagStyle& style, RichText& parsed);

/// Makes a player's text safe for any rich text: one line, in which emojis work and all other tags in angle
/// or square brackets show as text.
std::string MakeHarmless(std::string_view playerText);
/// The same for a text with several lines.
std::string DisarmTags(std::string_view text);

} // namespace zolt
