#include "host/art/MeshText.h"

#include "base/containers/OrderedMap.h"
#include "host/art/Solids.h"
#include "host/store/Assets.h"
#include "host/store/WordReader.h"

#include <algorithm>

namespace zolt::host {

namespace {

constexpr size_t kMostBones = 256; // vertices store a bone's index in a byte
constexpr int kMostGroups = 64;
constexpr int kMostSides = 64;
constexpr int kDeepestUse = 8;

struct MeshPart : Asset
{
    AssetFile file;
};

/// A body as it is written in the text.
struct Body
{
    Solid solid;
    std::string bone;
    std::vector<std::string> color; // a name, or numbers
    bool isMirrored = false;

    void ReadBlock(WordReader& words)
    {
        NamedValues values;
        values.Add("size", solid.size).Add("degrees", solid.degrees).Add("position", solid.position);
        values.Add("sides", solid.sides).Add("taper", solid.taper).Add("mirror", isMirrored);
        values.Add("color", color).Add("group", solid.group).Add("bone", bone);
        values.ReadBlock(words);
    }
};

std::string OtherSideOf(std::string bone)
{
    constexpr std::string_view kLeft = "Left";
    const size_t side = bone.find(kLeft);
    return side == bone.npos ? bone : bone.replace(side, kLeft.size(), "Right");
}

class MeshReader
{
public:
    explicit MeshReader(Mesh& mesh) : m_mesh(mesh) {}

    void Read(std::string_view text, std::string_view file, int depth = 0)
    {
        WordReader words(text, file);
        Body usual;
        while (!words.IsEnd()) {
            const int line = words.Line();
            const std::string word = words.TakeWord("color, scale, use, bone, with or the kind of a body");
            if (word == "color")
                ReadColor(words, line);
            else if (word == "scale")
                words.Read({words.TakeValue()}, m_scale, line);
            else if (word == "use")
                ReadPart(words, line, depth);
            else if (word == "bone")
                ReadBone(words, line);
            else if (word == "with")
                (usual = {}).ReadBlock(words);
            else
                ReadBody(words, line, word, usual);
        }
    }

private:
    void ReadColor(WordReader& words, int line)
    {
        const std::string name = words.TakeWord("the name of the colour");
        m_colors.Add(name, ColorOf(words, line, words.TakeValue()));
    }

    void ReadPart(WordReader& words, int line, int depth)
    {
        const std::string path = words.TakeWord("the path of a part");
        const auto part = Assets::Load<MeshPart>(path);
        if (!part) words.Fail(line, "there is no part " + path);
        if (depth == kDeepestUse) words.Fail(line, "parts use each other in a circle");
        Read(part->file.bytes, part->file.path, depth + 1);
    }

    void ReadBone(WordReader& words, int line)
    {
        Bone bone;
        bone.name = words.TakeWord("the name of the bone");
        std::string parent;
        Vector3 position;
        NamedValues().Add("parent", parent).Add("position", position).ReadBlock(words);
        if (m_mesh.bones.size() == kMostBones) words.Fail(line, "expected no more than 256 bones");
        bone.parent = FindBone(words, line, parent);
        bone.meshToBone = Matrix4::Place(position * -m_scale, {}, {1, 1, 1});
        m_mesh.bones.push_back(std::move(bone));
    }

    void ReadBody(WordReader& words, int line, const std::string& kind, Body body)
    {
        Solid& solid = body.solid;
        if (!FieldValue<Solid::Kind>::Read({{&kind, 1}}, solid.kind))
            words.Fail(line, "expected color, scale, use, bone, with, Box, Cylinder, Cone or Sphere, found " +
                                 kind);
        body.ReadBlock(words);
        if (solid.group < 0 || solid.group >= kMostGroups) words.Fail(line, "expected a group from 0 to 63");
        if (solid.sides < 3 || solid.sides > kMostSides) words.Fail(line, "expected 3 to 64 sides");
        solid.size = solid.size * m_scale;
        solid.position = solid.position * m_scale;
        solid.color = ColorOf(words, line, body.color);
        solid.bone = FindBone(words, line, body.bone);
        AddSolid(m_mesh, solid);
        if (!body.isMirrored) return;
        solid.bone = FindBone(words, line, OtherSideOf(body.bone));
        AddSolid(m_mesh, solid.Mirrored());
    }

    Color ColorOf(const WordReader& words, int line, const std::vector<std::string>& value) const
    {
        Color color;
        if (value.empty()) return color;
        if (const Color* named = m_colors.Find(value.front())) return *named;
        words.Read({value}, color, line);
        return color;
    }

    int FindBone(const WordReader& words, int line, const std::string& name) const
    {
        if (name.empty()) return -1;
        const auto found = std::ranges::find(m_mesh.bones, name, &Bone::name);
        if (found == m_mesh.bones.end()) words.Fail(line, "expected a bone from above, found " + name);
        return static_cast<int>(found - m_mesh.bones.begin());
    }

    Mesh& m_mesh;
    OrderedMap<std::string, Color> m_colors;
    float m_scale = 1;
};

} // namespace

std::shared_ptr<Mesh> ReadSolids(std::string_view text, std::string_view file)
{
    const auto mesh = std::make_shared<Mesh>();
    MeshReader(*mesh).Read(text, file);
    mesh->UpdateBounds();
    return mesh;
}

void RegisterMeshText()
{
    Assets::Register<Mesh>({".mesh"}, [](AssetFile file) { return ReadSolids(file.bytes, file.path); });
    Assets::Register<MeshPart>({".solids"}, [](AssetFile file) {
        const auto part = std::make_shared<MeshPart>();
        part->file = std::move(file);
        return part;
    });
}

} // namespace zolt::host
