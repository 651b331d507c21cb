#pragma once

#include <algorithm>
#include <array>
#include <cmath>

/// Vectors, rotations, matrices and colours. The space is left-handed with y up; angles are in
/// radians unless a name says degrees.
namespace zolt {

struct Vector2
{
    float x = 0, y = 0;

    constexpr bool operator==(const Vector2&) const = default;
    constexpr Vector2 operator-() const { return {-x, -y}; }
    constexpr Vector2& operator+=(Vector2 b) { return x += b.x, y += b.y, *this; }
    constexpr Vector2& operator-=(Vector2 b) { return x -= b.x, y -= b.y, *this; }
    friend constexpr Vector2 operator+(Vector2 a, Vector2 b) { return {a.x + b.x, a.y + b.y}; }
    friend constexpr Vector2 operator-(Vector2 a, Vector2 b) { return {a.x - b.x, a.y - b.y}; }
    friend constexpr Vector2 operator*(Vector2 a, Vector2 b) { return {a.x * b.x, a.y * b.y}; }
    friend constexpr Vector2 operator*(Vector2 a, float s) { return {a.x * s, a.y * s}; }
    friend constexpr Vector2 operator/(Vector2 a, float s) { return {a.x / s, a.y / s}; }
};

struct Vector3
{
    float x = 0, y = 0, z = 0;

    constexpr bool operator==(const Vector3&) const = default;
    constexpr Vector3 operator-() const { return {-x, -y, -z}; }
    constexpr Vector3& operator+=(Vector3 b) { return x += b.x, y += b.y, z += b.z, *this; }
    constexpr Vector3& operator-=(Vector3 b) { return x -= b.x, y -= b.y, z -= b.z, *this; }
    friend constexpr Vector3 operator+(Vector3 a, Vector3 b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
    friend constexpr Vector3 operator-(Vector3 a, Vector3 b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
    friend constexpr Vector3 operator*(Vector3 a, Vector3 b) { return {a.x * b.x, a.y * b.y, a.z * b.z}; }
    friend constexpr Vector3 operator*(Vector3 a, float s) { return {a.x * s, a.y * s, a.z * s}; }
    friend constexpr Vector3 operator/(Vector3 a, float s) { return {a.x / s, a.y / s, a.z / s}; }
};

struct Vector4
{
    float x = 0, y = 0, z = 0, w = 0;

    constexpr bool operator==(const Vector4&) const = default;
};

constexpr float Dot(Vector2 a, Vector2 b) { return a.x * b.x + a.y * b.y; }
constexpr float Dot(Vector3 a, Vector3 b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
constexpr Vector3 Cross(Vector3 a, Vector3 b)
{
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}
template<class V>
float Length(V v)
{
    return std::sqrt(Dot(v, v));
}
template<class V>
float Distance(V a, V b)
{
    return Length(a - b);
}
/// The vector scaled to length 1; zero for one that is too short to have a direction.
template<class V>
V Normalized(V v)
{
    const float length = Length(v);
    return length > 1e-5f ? v / length : V();
}
template<class V>
constexpr V Lerp(V a, V b, float t)
{
    return a + (b - a) * std::clamp(t, 0.0f, 1.0f);
}

constexpr float kDegreesPerRadian = 57.29578f;

struct Quaternion
{
    float x = 0, y = 0, z = 0, w = 1;

    constexpr bool operator==(const Quaternion&) const = default;

    /// Rotates about z first, then about x, then about y.
    static Quaternion FromDegrees(Vector3 degrees);
    static Quaternion AngleAxis(float degrees, Vector3 axis);
    static Quaternion LookRotation(Vector3 forward, Vector3 up = {0, 1, 0});

    Vector3 ToDegrees() const; // each axis in [0, 360)
    constexpr Quaternion Inverse() const { return {-x, -y, -z, w}; }
    Quaternion Normalized() const;
};

Quaternion operator*(Quaternion a, Quaternion b);
Vector3 operator*(Quaternion rotation, Vector3 point);
Quaternion Slerp(Quaternion a, Quaternion b, float t);

/// Column-major: the translation is in m[12] to m[14].
struct Matrix4
{
    std::array<float, 16> m{1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1};

    constexpr bool operator==(const Matrix4&) const = default;

    static Matrix4 Place(Vector3 position, Quaternion rotation, Vector3 scale);
    static Matrix4 Perspective(float verticalDegrees, float aspect, float near, float far);
    static Matrix4 Orthographic(float left, float right, float bottom, float top, float near, float far);

    Matrix4 Inverse() const; // identity when there is none
    Vector3 Point(Vector3 point) const;
    Vector3 Direction(Vector3 direction) const;
    /// Also divides by w, as projections need it.
    Vector3 Project(Vector3 point) const;
};

Matrix4 operator*(const Matrix4& a, const Matrix4& b);

struct Color
{
    float r = 1, g = 1, b = 1, a = 1;

    constexpr bool operator==(const Color&) const = default;
    friend constexpr Color operator+(Color x, Color y)
    {
        return {x.r + y.r, x.g + y.g, x.b + y.b, x.a + y.a};
    }
    friend constexpr Color operator-(Color x, Color y)
    {
        return {x.r - y.r, x.g - y.g, x.b - y.b, x.a - y.a};
    }
    friend constexpr Color operator*(Color x, Color y)
    {
        return {x.r * y.r, x.g * y.g, x.b * y.b, x.a * y.a};
    }
    friend constexpr Color operator*(Color x, float s) { return {x.r * s, x.g * s, x.b * s, x.a * s}; }
};

/// A rectangle. x and y are its lowest corner.
struct Rect
{
    float x = 0, y = 0, width = 0, height = 0;

    constexpr bool operator==(const Rect&) const = default;
    constexpr float XMax() const { return x + width; }
    constexpr float YMax() const { return y + height; }
    constexpr Vector2 Center() const { return {x + width / 2, y + height / 2}; }
    constexpr Vector2 Size() const { return {width, height}; }
    constexpr bool Contains(Vector2 p) const
    {
        return p.x >= x && p.x <= XMax() && p.y >= y && p.y <= YMax();
    }
};

struct Bounds
{
    Vector3 center, extents;

    constexpr bool operator==(const Bounds&) const = default;
    constexpr Vector3 Min() const { return center - extents; }
    constexpr Vector3 Max() const { return center + extents; }
    void Encapsulate(Vector3 point);
};

} // namespace zolt
