#include "host/art/Solids.h"

#include "host/store/WordReader.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <vector>

namespace zolt::host {

namespace {

constexpr int kSides = 16; // of round bodies
constexpr float kPi = 3.14159265f;

/// Adds bodies' vertices to a mesh, each put where its body stands.
class SolidBuilder
{
public:
    SolidBuilder(Mesh& mesh, const Solid& solid)
        : m_mesh(mesh), m_solid(solid), m_rotation(Quaternion::FromDegrees(solid.degrees))
    {
        mesh.groups.resize(std::max(mesh.groups.size(), static_cast<size_t>(solid.group) + 1));
    }

    void AddBox()
    {
        constexpr Vector3 kNormals[] = {{1, 0, 0}, {-1, 0, 0}, {0, 1, 0}, {0, -1, 0}, {0, 0, 1}, {0, 0, -1}};
        for (const Vector3 normal : kNormals) {
            const Vector3 up = normal.y != 0 ? Vector3{0, 0, 1} : Vector3{0, 1, 0};
            const Vector3 right = Cross(normal, up);
            const auto corner = [&](float x, float y) {
                AddVertex((normal + right * x + up * y) / 2, normal, {(x + 1) / 2, (y + 1) / 2});
            };
            const uint32_t first = Count();
            corner(-1, -1), corner(-1, 1), corner(1, 1), corner(1, -1);
            AddTriangle(first, first + 1, first + 2);
            AddTriangle(first + 2, first + 3, first);
        }
    }

    /// Turns a line round the upright axis: points as distance from it and height, from the bottom up.
    void AddTurned(Vector2 low, Vector2 high, Vector2 lowNormal, Vector2 highNormal)
    {
        const uint32_t first = Count();
        for (int i = 0; i <= kSides; ++i) {
            const float share = static_cast<float>(i) / kSides;
            const float angle = 2 * kPi * share;
            const auto add = [&](Vector2 point, Vector2 normal) {
                AddVertex({point.x * std::cos(angle), point.y, point.x * std::sin(angle)},
                          {normal.x * std::cos(angle), normal.y, normal.x * std::sin(angle)},
                          {share, point.y + 0.5f});
            };
            add(low, lowNormal);
            add(high, highNormal);
        }
        for (uint32_t i = first; i < first + 2 * kSides; i += 2) {
            if (high.x > 0) AddTriangle(i, i + 1, i + 3);
            if (low.x > 0) AddTriangle(i, i + 3, i + 2);
        }
    }

private:
    uint32_t Count() const { return static_cast<uint32_t>(m_mesh.vertices.size()); }

    void AddVertex(Vector3 position, Vector3 normal, Vector2 uv)
    {
        const Vector3 size = m_solid.size;
        MeshVertex vertex;
        vertex.position = m_solid.position + m_rotation * (position * size);
        vertex.normal =
            Normalized(m_rotation * Vector3{normal.x * size.y * size.z, normal.y * size.x * size.z,
                                            normal.z * size.x * size.y});
        vertex.uv = uv;
        vertex.color = m_solid.color;
        if (m_solid.bone >= 0) {
            vertex.bones[0] = static_cast<uint8_t>(m_solid.bone);
            vertex.weights[0] = 1;
        }
        m_mesh.vertices.push_back(vertex);
    }

    void AddTriangle(uint32_t a, uint32_t b, uint32_t c)
    {
        std::vector<uint32_t>& triangles = m_mesh.groups[static_cast<size_t>(m_solid.group)];
        triangles.insert(triangles.end(), {a, b, c});
    }

    Mesh& m_mesh;
    const Solid& m_solid;
    Quaternion m_rotation;
};

void AddSphere(SolidBuilder& builder)
{
    constexpr int kRings = kSides / 2;
    const auto point = [](int ring) {
        const float angle = kPi * (static_cast<float>(ring) / kRings - 0.5f);
        return ring == 0 || ring == kRings ? Vector2{0, std::sin(angle)}
                                           : Vector2{std::cos(angle), std::sin(angle)};
    };
    for (int ring = 0; ring < kRings; ++ring)
        builder.AddTurned(point(ring) / 2, point(ring + 1) / 2, point(ring), point(ring + 1));
}

/// The bones so far, in the form in which texts name them.
int FindBone(const WordReader& words, const Mesh& mesh, const std::string& name, int line)
{
    if (name.empty()) return -1;
    const auto found = std::find_if(mesh.bones.begin(), mesh.bones.end(),
                                    [&](const Bone& bone) { return bone.name == name; });
    if (found == mesh.bones.end()) words.Fail(line, "expected a bone from above, found " + name);
    return static_cast<int>(found - mesh.bones.begin());
}

void ReadBone(WordReader& words, Mesh& mesh)
{
    constexpr size_t kMostBones = 256; // their numbers are bytes in the vertices
    const int line = words.Line();
    Bone bone;
    bone.name = words.TakeWord("the name of the bone");
    std::string parent;
    Vector3 position;
    NamedValues().Add("parent", parent).Add("position", position).ReadBlock(words);
    if (mesh.bones.size() == kMostBones) words.Fail(line, "expected no more than 256 bones");
    bone.parent = FindBone(words, mesh, parent, line);
    bone.meshToBone = Matrix4::Place(-position, {}, {1, 1, 1});
    mesh.bones.push_back(std::move(bone));
}

void ReadSolid(WordReader& words, Mesh& mesh, const std::string& kind, int line)
{
    constexpr int kMostGroups = 64;
    Solid solid;
    if (!FieldValue<Solid::Kind>::Read({{&kind, 1}}, solid.kind))
        words.Fail(line, "expected bone, Box, Cylinder, Cone or Sphere, found " + kind);
    std::string bone;
    NamedValues()
        .Add("size", solid.size)
        .Add("degrees", solid.degrees)
        .Add("position", solid.position)
        .Add("color", solid.color)
        .Add("group", solid.group)
        .Add("bone", bone)
        .ReadBlock(words);
    if (solid.group < 0 || solid.group >= kMostGroups) words.Fail(line, "expected a group from 0 to 63");
    solid.bone = FindBone(words, mesh, bone, line);
    AddSolid(mesh, solid);
}

} // namespace

std::span<const std::string_view> NamesOf(Solid::Kind)
{
    static constexpr std::array<std::string_view, 4> kNames{"Box", "Cylinder", "Cone", "Sphere"};
    return kNames;
}

void AddSolid(Mesh& mesh, const Solid& solid)
{
    constexpr Vector2 kDown{0, -1}, kUp{0, 1}, kOut{1, 0}, kSlope{0.894f, 0.447f};
    SolidBuilder builder(mesh, solid);
    switch (solid.kind) {
    case Solid::Kind::Box:
        return builder.AddBox();
    case Solid::Kind::Cylinder:
        builder.AddTurned({0, -0.5f}, {0.5f, -0.5f}, kDown, kDown);
        builder.AddTurned({0.5f, -0.5f}, {0.5f, 0.5f}, kOut, kOut);
        return builder.AddTurned({0.5f, 0.5f}, {0, 0.5f}, kUp, kUp);
    case Solid::Kind::Cone:
        builder.AddTurned({0, -0.5f}, {0.5f, -0.5f}, kDown, kDown);
        return builder.AddTurned({0.5f, -0.5f}, {0, 0.5f}, kSlope, kSlope);
    case Solid::Kind::Sphere:
        return AddSphere(builder);
    }
}

std::shared_ptr<Mesh> ReadSolids(std::string_view text, std::string_view file)
{
    const auto mesh = std::make_shared<Mesh>();
    WordReader words(text, file);
    while (!words.IsEnd()) {
        const int line = words.Line();
        const std::string word = words.TakeWord("bone or the kind of a body");
        if (word == "bone")
            ReadBone(words, *mesh);
        else
            ReadSolid(words, *mesh, word, line);
    }
    mesh->UpdateBounds();
    return mesh;
}

} // namespace zolt::host
