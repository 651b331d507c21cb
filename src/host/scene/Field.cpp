#include "host/scene/Field.h"

#include "base/text/ParseNumber.h"
#include "host/scene/Node.h"
#include "host/store/Assets.h"
#include "host/text/Markup.h"

namespace zolt::host {

namespace detail {

std::optional<int64_t> ReadInteger(const FieldText& text)
{
    return text.words.size() == 1 ? ParseNumber<int64_t>(text.words[0]) : std::nullopt;
}

bool ReadFloats(const FieldText& text, std::span<float> values)
{
    if (text.words.size() != values.size()) return false;
    for (size_t i = 0; i < values.size(); ++i) {
        const std::optional<float> value = ParseNumber<float>(text.words[i]);
        if (!value) return false;
        values[i] = *value;
    }
    return true;
}

Node* FindNode(const FieldText& text)
{
    if (text.words.size() != 1 || !text.root) return nullptr;
    std::string_view path = text.words[0];
    if (path == ".") return text.root;
    Node* node = path.starts_with("./") || path.starts_with("..") ? text.self : text.root;
    if (path.starts_with("./")) path.remove_prefix(2);
    while (node && (path == ".." || path.starts_with("../"))) {
        node = node->Parent();
        path.remove_prefix(std::min<size_t>(path.size(), 3));
    }
    return node && !path.empty() ? node->Find(path) : node;
}

std::shared_ptr<Asset> LoadAsset(const std::string& path, const std::type_info& kind)
{
    return Assets::Load(path, kind);
}

} // namespace detail

bool FieldValue<bool>::Read(const FieldText& text, bool& value)
{
    if (text.words.size() != 1 || (text.words[0] != "true" && text.words[0] != "false")) return false;
    value = text.words[0] == "true";
    return true;
}

bool FieldValue<Color>::Read(const FieldText& text, Color& value)
{
    if (!text.words.empty() && text.words[0].starts_with('#')) {
        std::optional<Color> color = ReadColor(text.words[0]);
        if (!color || (text.words.size() > 1 && !detail::ReadFloats({text.words.subspan(1)}, {&color->a, 1})))
            return false;
        value = *color;
        return true;
    }
    std::array<float, 4> channels{1, 1, 1, 1};
    const size_t count = text.words.size() == 3 ? 3 : 4;
    if (!detail::ReadFloats(text, std::span(channels).first(count))) return false;
    value = std::bit_cast<Color>(channels);
    return true;
}

bool FieldValue<std::string>::Read(const FieldText& text, std::string& value)
{
    if (text.words.size() != 1) return false;
    value = text.words[0];
    return true;
}

} // namespace zolt::host
