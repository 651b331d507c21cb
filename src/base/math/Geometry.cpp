#include "base/math/Geometry.h"

namespace zolt {

namespace {

float FullTurn(float degrees)
{
    degrees = std::fmod(degrees, 360.0f);
    return degrees < 0 ? degrees + 360.0f : degrees;
}

} // namespace

Quaternion Quaternion::FromDegrees(Vector3 degrees)
{
    return AngleAxis(degrees.y, {0, 1, 0}) * AngleAxis(degrees.x, {1, 0, 0}) *
           AngleAxis(degrees.z, {0, 0, 1});
}

Quaternion Quaternion::AngleAxis(float degrees, Vector3 axis)
{
    const float half = degrees / kDegreesPerRadian / 2;
    const Vector3 v = zolt::Normalized(axis) * std::sin(half);
    return {v.x, v.y, v.z, std::cos(half)};
}

Quaternion Quaternion::LookRotation(Vector3 forward, Vector3 up)
{
    const Vector3 z = zolt::Normalized(forward);
    if (z == Vector3()) return {};
    Vector3 x = zolt::Normalized(Cross(up, z));
    if (x == Vector3()) x = zolt::Normalized(Cross(Vector3{0, 0, -1}, z));
    const Vector3 y = Cross(z, x);

    const float trace = x.x + y.y + z.z;
    if (trace > 0) {
        const float s = std::sqrt(trace + 1) * 2;
        return {(y.z - z.y) / s, (z.x - x.z) / s, (x.y - y.x) / s, s / 4};
    }
    if (x.x >= y.y && x.x >= z.z) {
        const float s = std::sqrt(1 + x.x - y.y - z.z) * 2;
        return {s / 4, (x.y + y.x) / s, (x.z + z.x) / s, (y.z - z.y) / s};
    }
    if (y.y > z.z) {
        const float s = std::sqrt(1 + y.y - x.x - z.z) * 2;
        return {(x.y + y.x) / s, s / 4, (y.z + z.y) / s, (z.x - x.z) / s};
    }
    const float s = std::sqrt(1 + z.z - x.x - y.y) * 2;
    return {(x.z + z.x) / s, (y.z + z.y) / s, s / 4, (x.y - y.x) / s};
}

Vector3 Quaternion::ToDegrees() const
{
    const float sinPitch = std::clamp(2 * (w * x - y * z), -1.0f, 1.0f);
    Vector3 angles;
    angles.x = std::asin(sinPitch);
    if (std::abs(sinPitch) > 0.99999f) { // looking straight up or down: all the turn is heading
        angles.y = 2 * std::atan2(y, w);
    } else {
        angles.y = std::atan2(2 * (w * y + x * z), 1 - 2 * (x * x + y * y));
        angles.z = std::atan2(2 * (w * z + x * y), 1 - 2 * (x * x + z * z));
    }
    angles = angles * kDegreesPerRadian;
    return {FullTurn(angles.x), FullTurn(angles.y), FullTurn(angles.z)};
}

Quaternion Quaternion::Normalized() const
{
    const float length = std::sqrt(x * x + y * y + z * z + w * w);
    return length > 0 ? Quaternion{x / length, y / length, z / length, w / length} : Quaternion();
}

Quaternion operator*(Quaternion a, Quaternion b)
{
    return {a.w * b.x + a.x * b.w + a.y * b.z - a.z * b.y, a.w * b.y + a.y * b.w + a.z * b.x - a.x * b.z,
            a.w * b.z + a.z * b.w + a.x * b.y - a.y * b.x, a.w * b.w - a.x * b.x - a.y * b.y - a.z * b.z};
}

Vector3 operator*(Quaternion rotation, Vector3 point)
{
    const Vector3 axis{rotation.x, rotation.y, rotation.z};
    const Vector3 turned = Cross(axis, point) * 2;
    return point + turned * rotation.w + Cross(axis, turned);
}

Quaternion Slerp(Quaternion a, Quaternion b, float t)
{
    t = std::clamp(t, 0.0f, 1.0f);
    float cosine = a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w;
    const float sign = cosine < 0 ? -1.0f : 1.0f; // the shorter way round
    cosine *= sign;
    float partA = 1 - t;
    float partB = t;
    if (cosine < 0.9995f) {
        const float angle = std::acos(cosine);
        partA = std::sin(partA * angle) / std::sin(angle);
        partB = std::sin(partB * angle) / std::sin(angle);
    }
    partB *= sign;
    return Quaternion{a.x * partA + b.x * partB, a.y * partA + b.y * partB, a.z * partA + b.z * partB,
                      a.w * partA + b.w * partB}
        .Normalized();
}

Matrix4 Matrix4::Place(Vector3 position, Quaternion rotation, Vector3 scale)
{
    const Vector3 x = rotation * Vector3{scale.x, 0, 0};
    const Vector3 y = rotation * Vector3{0, scale.y, 0};
    const Vector3 z = rotation * Vector3{0, 0, scale.z};
    return {{x.x, x.y, x.z, 0, y.x, y.y, y.z, 0, z.x, z.y, z.z, 0, position.x, position.y, position.z, 1}};
}

Matrix4 Matrix4::Perspective(float verticalDegrees, float aspect, float near, float far)
{
    const float scale = 1 / std::tan(verticalDegrees / kDegreesPerRadian / 2);
    Matrix4 result;
    result.m = {scale / aspect,
                0,
                0,
                0,
                0,
                scale,
                0,
                0,
                0,
                0,
                (far + near) / (far - near),
                1,
                0,
                0,
                -2 * far * near / (far - near),
                0};
    return result;
}

Matrix4 Matrix4::Orthographic(float left, float right, float bottom, float top, float near, float far)
{
    Matrix4 result;
    result.m = {2 / (right - left),
                0,
                0,
                0,
                0,
                2 / (top - bottom),
                0,
                0,
                0,
                0,
                2 / (far - near),
                0,
                -(right + left) / (right - left),
                -(top + bottom) / (top - bottom),
                -(far + near) / (far - near),
                1};
    return result;
}

Matrix4 Matrix4::Inverse() const
{
    // Cofactors from the 2x2 determinants of the upper and the lower half.
    const auto at = [this](int row, int column) { return m[static_cast<size_t>(column * 4 + row)]; };
    const auto pair = [&](int row, int a, int b) {
        return at(row, a) * at(row + 1, b) - at(row, b) * at(row + 1, a);
    };
    const float s0 = pair(0, 0, 1), s1 = pair(0, 0, 2), s2 = pair(0, 0, 3);
    const float s3 = pair(0, 1, 2), s4 = pair(0, 1, 3), s5 = pair(0, 2, 3);
    const float c0 = pair(2, 0, 1), c1 = pair(2, 0, 2), c2 = pair(2, 0, 3);
    const float c3 = pair(2, 1, 2), c4 = pair(2, 1, 3), c5 = pair(2, 2, 3);
    const float determinant = s0 * c5 - s1 * c4 + s2 * c3 + s3 * c2 - s4 * c1 + s5 * c0;
    if (determinant == 0) return {};

    const float d = 1 / determinant;
    const float rows[4][4] = {
        {at(1, 1) * c5 - at(1, 2) * c4 + at(1, 3) * c3, -at(0, 1) * c5 + at(0, 2) * c4 - at(0, 3) * c3,
         at(3, 1) * s5 - at(3, 2) * s4 + at(3, 3) * s3, -at(2, 1) * s5 + at(2, 2) * s4 - at(2, 3) * s3},
        {-at(1, 0) * c5 + at(1, 2) * c2 - at(1, 3) * c1, at(0, 0) * c5 - at(0, 2) * c2 + at(0, 3) * c1,
         -at(3, 0) * s5 + at(3, 2) * s2 - at(3, 3) * s1, at(2, 0) * s5 - at(2, 2) * s2 + at(2, 3) * s1},
        {at(1, 0) * c4 - at(1, 1) * c2 + at(1, 3) * c0, -at(0, 0) * c4 + at(0, 1) * c2 - at(0, 3) * c0,
         at(3, 0) * s4 - at(3, 1) * s2 + at(3, 3) * s0, -at(2, 0) * s4 + at(2, 1) * s2 - at(2, 3) * s0},
        {-at(1, 0) * c3 + at(1, 1) * c1 - at(1, 2) * c0, at(0, 0) * c3 - at(0, 1) * c1 + at(0, 2) * c0,
         -at(3, 0) * s3 + at(3, 1) * s1 - at(3, 2) * s0, at(2, 0) * s3 - at(2, 1) * s1 + at(2, 2) * s0}};
    Matrix4 result;
    for (size_t row = 0; row < 4; ++row)
        for (size_t column = 0; column < 4; ++column)
            result.m[column * 4 + row] = rows[row][column] * d;
    return result;
}

Vector3 Matrix4::Point(Vector3 p) const { return Direction(p) + Vector3{m[12], m[13], m[14]}; }

Vector3 Matrix4::Direction(Vector3 p) const
{
    return {m[0] * p.x + m[4] * p.y + m[8] * p.z, m[1] * p.x + m[5] * p.y + m[9] * p.z,
            m[2] * p.x + m[6] * p.y + m[10] * p.z};
}

Vector3 Matrix4::Project(Vector3 p) const
{
    const float w = m[3] * p.x + m[7] * p.y + m[11] * p.z + m[15];
    return w != 0 ? Point(p) / w : Vector3();
}

Matrix4 operator*(const Matrix4& a, const Matrix4& b)
{
    Matrix4 result;
    for (size_t column = 0; column < 4; ++column)
        for (size_t row = 0; row < 4; ++row) {
            float sum = 0;
            for (size_t i = 0; i < 4; ++i)
                sum += a.m[i * 4 + row] * b.m[column * 4 + i];
            result.m[column * 4 + row] = sum;
        }
    return result;
}

void Bounds::Encapsulate(Vector3 point)
{
    const Vector3 low{std::min(Min().x, point.x), std::min(Min().y, point.y), std::min(Min().z, point.z)};
    const Vector3 high{std::max(Max().x, point.x), std::max(Max().y, point.y), std::max(Max().z, point.z)};
    center = (low + high) / 2;
    extents = (high - low) / 2;
}

} // namespace zolt
