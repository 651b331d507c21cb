#include "host/Field.h"

#include "host/Assets.h"
#include "host/Node.h"

#include <charconv>

namespace zolt::host {

namespace {

template<class Number>
bool Read(std::string_view word, Number& value)
{
    const char* end = word.data() + word.size();
    const auto result = std::from_chars(word.data(), end, value);
    return result.ec == std::errc() && result.ptr == end;
}

} // namespace

namespace detail {

bool ReadInteger(const FieldText& text, int64_t& value)
{
    return text.words.size() == 1 && Read(text.words[0], value);
}

bool ReadFloats(const FieldText& text, std::span<float> values)
{
    if (text.words.size() != values.size()) return false;
    for (size_t i = 0; i < values.size(); ++i)
        if (!Read(text.words[i], values[i])) return false;
    return true;
}

Node* FindNode(const FieldText& text)
{
    if (text.words.size() != 1 || !text.root) return nullptr;
    return text.words[0] == "." ? text.root : text.root->Find(text.words[0]);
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
