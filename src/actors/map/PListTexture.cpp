#include "actors/map/PListTexture.h"

#include "base/text/ParseNumber.h"
#include "base/text/Texts.h"
#include "core/log/Q7Debug.h"
#include "host/store/Assets.h"
#include "host/store/TextAsset.h"

#include <pugixml.hpp>

namespace zolt {

namespace {

using Dictionary = OrderedMap<std::string, pugi::xml_node>;

bool HasValue(std::string_view kind)
{
    constexpr std::string_view kKinds[] = {"dict", "array", "string", "integer", "real",
                                           "true", "false", "date",   "data"};
    if (std::ranges::find(kKinds, kind) != std::end(kKinds)) return true;
    if (kind != "null") Q7Debug::LogErrorFormat("Plist Node `{0}' is not supported", kind);
    return false;
}

/// The entries of a dictionary; empty for a value of another type.
Dictionary ReadDictionary(const pugi::xml_node& dict)
{
    Dictionary entries;
    if (dict.name() != std::string_view("dict")) return entries;
    for (pugi::xml_node key = dict.first_child(); key; key = key.next_sibling().next_sibling()) {
        const pugi::xml_node value = key.next_sibling();
        if (!value) throw FormatError("Dictionary elements must have an even number of child nodes");
        if (key.name() != std::string_view("key")) throw FormatError("expected a key node");
        if (HasValue(value.name())) entries[key.child_value()] = value;
    }
    return entries;
}

/// The first two numbers of "{{1,2},{3,4}}".
Vector2 ReadPair(const pugi::xml_node& value)
{
    std::string text = value.child_value();
    std::erase_if(text, [](char letter) { return letter == '{' || letter == '}'; });
    const auto parts = Split(text, ',');
    const auto x = parts.size() < 2 ? std::nullopt : ParseNumber<float>(parts[0]);
    const auto y = x ? ParseNumber<float>(parts[1]) : std::nullopt;
    if (!y) throw FormatError(Format("expected two numbers in {0}", value.child_value()));
    return {*x, *y};
}

} // namespace

PListTexture::PListTexture(std::string_view file)
{
    pugi::xml_document document;
    if (const auto text = host::Assets::Load<host::TextAsset>(file))
        document.load_buffer(text->bytes.data(), text->bytes.size());
    const Dictionary root = ReadDictionary(document.document_element().first_child());
    if (!root.Contains("metadata") || !root.Contains("frames")) {
        Q7Debug::LogError("plist file error !");
        return;
    }

    const std::string_view picture = ReadDictionary(root.At("metadata"))["textureFileName"].child_value();
    const std::string path =
        Format("{0}{1}", file.substr(0, file.rfind('/') + 1), picture.substr(0, picture.find('.')));
    m_texture = host::Assets::Load<host::Texture>(path);
    if (!m_texture) {
        Q7Debug::LogError("don't load " + path);
        return;
    }
    for (const auto& [name, value] : ReadDictionary(root.At("frames"))) {
        Dictionary frame = ReadDictionary(value);
        const Vector2 corner = ReadPair(frame["textureRect"]);
        const Vector2 size = ReadPair(frame["spriteSize"]);
        m_frames.Add(name, {corner.x, corner.y, size.x, size.y});
    }
}

std::optional<PUVRect> PListTexture::GetTextureUV(std::string_view sprite) const
{
    for (const char* ending : {"", ".png", ".bmp", ".tga", ".jpg"}) {
        const Rect* frame = m_frames.Find(std::string(sprite) + ending);
        if (!frame) continue;
        const auto at = [this](float x, float y) {
            return Vector2{x / static_cast<float>(m_texture->Width()),
                           y / static_cast<float>(m_texture->Height())};
        };
        return PUVRect{at(frame->x, frame->y), at(frame->XMax(), frame->y), at(frame->x, frame->YMax()),
                       at(frame->XMax(), frame->YMax())};
    }
    return std::nullopt;
}

} // namespace zolt
