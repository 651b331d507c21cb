#include "host/draw/Layers.h"

#include <algorithm>
#include <array>

namespace zolt::host {

namespace {

constexpr std::array<std::string_view, 32> kNames{
    "Default", "", "", "", "", "UI", "", "", "UI_Model", "UI_Fade", "UI_SystemTip"};

} // namespace

int Layers::Find(std::string_view name)
{
    const auto found = std::find(kNames.begin(), kNames.end(), name);
    return name.empty() || found == kNames.end() ? -1 : static_cast<int>(found - kNames.begin());
}

LayerMask LayerMask::Of(std::initializer_list<std::string_view> names)
{
    LayerMask mask{0};
    for (const std::string_view name : names)
        if (const int layer = Layers::Find(name); layer >= 0) mask.Add(layer);
    return mask;
}

bool FieldValue<LayerMask>::Read(const FieldText& text, LayerMask& value)
{
    value = {text.words.size() == 1 && text.words[0] == "All" ? ~0u : 0};
    if (value.bits != 0) return true;
    for (const std::string& name : text.words) {
        const int layer = Layers::Find(name);
        if (layer < 0) return false;
        value.Add(layer);
    }
    return !text.words.empty();
}

} // namespace zolt::host
