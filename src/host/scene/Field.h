#pragma once

#include "base/Ref.h"
#include "base/math/Geometry.h"

#include <array>
#include <bit>
#include <cstdint>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>
#include <unordered_map>
#include <utility>
#include <vector>

namespace zolt::host {

class Node;
class Component;
class Asset;

/// Maps each node and component of a cloned tree to its copy. A reference to something inside the tree then
/// refers to the copy; references to other objects stay as they are.
using CopyMap = std::unordered_map<const Living*, Living*>;

/// A value as it is written in a template: the words and quoted texts behind the name of a field.
struct FieldText
{
    std::span<const std::string> words;
    Node* root = nullptr; // where paths in references start
    Node* self = nullptr; // the node that has the field: where paths with "./" or ".." start
};

/// Reads one type of value from a template and copies it into a clone. There is a specialisation for every
/// type that a component may declare as a field.
template<class T, class = void>
struct FieldValue;

/// One field of a component, declared once for templates and clones.
struct Field
{
    std::string_view name;
    const std::type_info* type;
    void* (*at)(Component& component);
    const char* expects;                              // for messages: "3 numbers"
    bool isReference;                                 // read when all nodes of the template exist
    bool (*read)(const FieldText& text, void* value); // false when the text doesn't fit
    void (*copy)(const void* from, void* to, const CopyMap& copies);

    template<auto Member>
    static Field Of(std::string_view name);
};

namespace detail {

std::optional<int64_t> ReadInteger(const FieldText& text);
bool ReadFloats(const FieldText& text, std::span<float> values);
Node* FindNode(const FieldText& text);
std::shared_ptr<Asset> LoadAsset(const std::string& path, const std::type_info& kind);

template<class T>
struct MemberOf;
template<class Owner, class Value>
struct MemberOf<Value Owner::*>
{
    using OwnerType = Owner;
    using ValueType = Value;
};

/// A value that a clone copies unchanged.
template<class T>
struct PlainValue
{
    static constexpr bool kIsReference = false;
    static constexpr size_t kWords = 1;
    static void Copy(const T& from, T& to, const CopyMap&) { to = from; }
};

template<class T, size_t Count>
struct FloatsValue : PlainValue<T>
{
    static constexpr size_t kWords = Count;
    static bool Read(const FieldText& text, T& value)
    {
        std::array<float, Count> numbers;
        if (!ReadFloats(text, numbers)) return false;
        value = std::bit_cast<T>(numbers);
        return true;
    }
};

} // namespace detail

template<>
struct FieldValue<bool> : detail::PlainValue<bool>
{
    static constexpr const char* kExpects = "true or false";
    static bool Read(const FieldText& text, bool& value);
};

template<class T>
struct FieldValue<T, std::enable_if_t<std::is_integral_v<T>>> : detail::PlainValue<T>
{
    static constexpr const char* kExpects = "a whole number that fits";
    static bool Read(const FieldText& text, T& value)
    {
        const std::optional<int64_t> number = detail::ReadInteger(text);
        if (!number || !std::in_range<T>(*number)) return false;
        value = static_cast<T>(*number);
        return true;
    }
};

/// An enumeration is written by name. `NamesOf(value)`, declared beside the enumeration, returns the names of
/// its values from 0 on.
template<class T>
struct FieldValue<T, std::enable_if_t<std::is_enum_v<T>>> : detail::PlainValue<T>
{
    static constexpr const char* kExpects = "one of the names of this field's values";
    static bool Read(const FieldText& text, T& value)
    {
        const std::span<const std::string_view> names = NamesOf(value);
        for (size_t i = 0; i < names.size(); ++i) {
            if (text.words.size() == 1 && text.words[0] == names[i]) {
                value = static_cast<T>(i);
                return true;
            }
        }
        return false;
    }
};

template<>
struct FieldValue<float> : detail::FloatsValue<float, 1>
{
    static constexpr const char* kExpects = "a number";
};
template<>
struct FieldValue<Vector2> : detail::FloatsValue<Vector2, 2>
{
    static constexpr const char* kExpects = "2 numbers";
};
template<>
struct FieldValue<Vector3> : detail::FloatsValue<Vector3, 3>
{
    static constexpr const char* kExpects = "3 numbers";
};
template<>
struct FieldValue<Vector4> : detail::FloatsValue<Vector4, 4>
{
    static constexpr const char* kExpects = "4 numbers";
};
template<>
struct FieldValue<Rect> : detail::FloatsValue<Rect, 4>
{
    static constexpr const char* kExpects = "4 numbers: x, y, width, height";
};

template<>
struct FieldValue<Color> : detail::PlainValue<Color>
{
    static constexpr const char* kExpects = "a colour: \"#RRGGBB\" in quotes or 3 numbers, and alpha";
    static bool Read(const FieldText& text, Color& value);
};

template<>
struct FieldValue<std::string> : detail::PlainValue<std::string>
{
    static constexpr const char* kExpects = "a text";
    static bool Read(const FieldText& text, std::string& value);
};

/// A path to a node, from the root of the template; "." is the root itself. "./", "./Child" and "../Sibling"
/// start at the node that has the field. A reference to a component takes the first component of that type on
/// the node. Read is defined in Node.h.
template<class T>
struct FieldValue<Ref<T>>
{
    static constexpr const char* kExpects = "the path of a node that has what the field refers to";
    static constexpr bool kIsReference = true;
    static constexpr size_t kWords = 1;
    static bool Read(const FieldText& text, Ref<T>& value);
    static void Copy(const Ref<T>& from, Ref<T>& to, const CopyMap& copies)
    {
        const auto copy = copies.find(from.Get());
        to = copy == copies.end() ? from : Ref<T>(static_cast<T*>(copy->second));
    }
};

/// An asset, written as its path in the resource store.
template<class T>
struct FieldValue<std::shared_ptr<T>, std::enable_if_t<std::is_base_of_v<Asset, T>>>
    : detail::PlainValue<std::shared_ptr<T>>
{
    static constexpr const char* kExpects = "the path of an asset of the right kind";
    static bool Read(const FieldText& text, std::shared_ptr<T>& value)
    {
        if (text.words.size() != 1) return false;
        value = std::dynamic_pointer_cast<T>(detail::LoadAsset(text.words[0], typeid(T)));
        return value != nullptr;
    }
};

/// A list. Each element takes as many words as a single value of its type.
template<class T>
struct FieldValue<std::vector<T>>
{
    using Element = FieldValue<T>;
    static constexpr const char* kExpects = Element::kExpects;
    static constexpr bool kIsReference = Element::kIsReference;
    static bool Read(const FieldText& text, std::vector<T>& values)
    {
        values.clear();
        if (text.words.size() % Element::kWords != 0) return false;
        for (size_t i = 0; i < text.words.size(); i += Element::kWords) {
            T value{};
            if (!Element::Read({text.words.subspan(i, Element::kWords), text.root, text.self}, value))
                return false;
            values.push_back(std::move(value));
        }
        return true;
    }
    static void Copy(const std::vector<T>& from, std::vector<T>& to, const CopyMap& copies)
    {
        to.resize(from.size());
        for (size_t i = 0; i < from.size(); ++i)
            Element::Copy(from[i], to[i], copies);
    }
};

template<auto Member>
Field Field::Of(std::string_view name)
{
    using Owner = typename detail::MemberOf<decltype(Member)>::OwnerType;
    using Value = typename detail::MemberOf<decltype(Member)>::ValueType;
    using Access = FieldValue<Value>;
    return {
        name,
        &typeid(Value),
        [](Component& component) -> void* { return &(static_cast<Owner&>(component).*Member); },
        Access::kExpects,
        Access::kIsReference,
        [](const FieldText& text, void* value) { return Access::Read(text, *static_cast<Value*>(value)); },
        [](const void* from, void* to, const CopyMap& copies) {
            Access::Copy(*static_cast<const Value*>(from), *static_cast<Value*>(to), copies);
        }};
}

} // namespace zolt::host
