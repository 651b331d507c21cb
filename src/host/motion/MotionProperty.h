#pragma once

#include "base/Ref.h"
#include "base/math/Geometry.h"

#include <algorithm>
#include <array>
#include <bit>
#include <cstddef>
#include <span>
#include <string_view>

namespace zolt::host {

class Node;

/// A number, or up to four numbers that change together, such as a vector or a colour.
class MotionValue
{
public:
    MotionValue() = default;
    MotionValue(float number) : m_numbers{number} {}
    MotionValue(Vector2 v) : m_numbers{v.x, v.y} {}
    MotionValue(Vector3 v) : m_numbers{v.x, v.y, v.z} {}
    MotionValue(Color c) : m_numbers{c.r, c.g, c.b, c.a} {}
    MotionValue(Quaternion q) : m_numbers{q.x, q.y, q.z, q.w} {}

    template<class T>
    T As() const
    {
        std::array<float, sizeof(T) / sizeof(float)> numbers;
        std::copy_n(m_numbers.begin(), numbers.size(), numbers.begin());
        return std::bit_cast<T>(numbers);
    }
    float& operator[](size_t place) { return m_numbers[place]; }
    float operator[](size_t place) const { return m_numbers[place]; }

private:
    std::array<float, 4> m_numbers{};
};

MotionValue operator+(const MotionValue& a, const MotionValue& b);
/// Interpolates between two values. With a share below 0 or above 1 the result is beyond them.
MotionValue Between(const MotionValue& a, const MotionValue& b, float share);

/// The properties that tweens and clips change, on a node or on one of its components.
enum class MotionProperty
{
    Position, // relative to the parent, as in templates
    WorldPosition,
    Degrees,
    Scale,
    AnchoredPosition,
    Size,
    Color,
    Alpha, // of a graphic
    GroupAlpha,
    Fill,
    Rotation // a Quaternion
};
std::span<const std::string_view> NamesOf(MotionProperty);

/// The same for two values of a property; rotations take the short way.
MotionValue Between(MotionProperty property, const MotionValue& a, MotionValue b, float share);

/// How many numbers a value of the property has.
size_t CountOf(MotionProperty property);
/// The node, or the component on it, that has the property; null when there is none.
Living* FindTarget(MotionProperty property, Node& node);
MotionValue ReadFrom(const Living& target, MotionProperty property);
void WriteTo(Living& target, MotionProperty property, const MotionValue& value);

} // namespace zolt::host
