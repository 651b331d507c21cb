#pragma once

#include "host/scene/Field.h"

#include <cstdint>
#include <initializer_list>
#include <string_view>

namespace zolt::host {

/// The layers that nodes stand on, 0 to 31. Cameras choose by them what they show.
struct Layers
{
    static constexpr int kDefault = 0;
    static constexpr int kUi = 5;

    /// The number of a layer, or -1 for an unknown name.
    static int Find(std::string_view name);
};

/// A set of layers. Templates write their names, or "All".
struct LayerMask
{
    uint32_t bits = ~0u;

    static LayerMask Of(std::initializer_list<std::string_view> names);

    constexpr bool Has(int layer) const { return bits >> (layer & 31) & 1; }
    constexpr void Add(int layer) { bits |= 1u << (layer & 31); }
    constexpr void Remove(int layer) { bits &= ~(1u << (layer & 31)); }
    constexpr bool operator==(const LayerMask&) const = default;
};

template<>
struct FieldValue<LayerMask> : detail::PlainValue<LayerMask>
{
    static constexpr const char* kExpects = "names of layers, or All";
    static bool Read(const FieldText& text, LayerMask& value);
};

} // namespace zolt::host
