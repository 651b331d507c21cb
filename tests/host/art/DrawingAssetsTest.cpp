#include "host/art/Material.h"
#include "host/art/Mesh.h"
#include "host/art/Picture.h"
#include "host/art/Shader.h"
#include "host/art/Sprite.h"
#include "host/store/Assets.h"
#include "tests/support/RecordingLogger.h"

#include <gtest/gtest.h>

namespace zolt::host {
namespace {

struct DrawingAssetsTest : testing::Test
{
    DrawingAssetsTest()
    {
        Texture picture(4, 2);
        picture.Clear({1, 0, 0, 1});
        picture.Copy(Texture(4, 1), 0, 0, 4, 1, 0, 0); // the lower row is empty
        assets.files["UITex/Frame.png"] = WritePng(picture);
    }

    TestAssets assets;
};

TEST_F(DrawingAssetsTest, PicturesAreTexturesAndSprites)
{
    const auto texture = Assets::Load<Texture>("UITex/Frame");
    ASSERT_NE(texture, nullptr);
    EXPECT_EQ(texture->Width(), 4);
    EXPECT_EQ(texture->Pixels()[0], 0);
    EXPECT_EQ(texture->Pixels()[4 * 4], 255);

    const auto sprite = Assets::Load<Sprite>("UITex/Frame");
    ASSERT_NE(sprite, nullptr);
    EXPECT_EQ(sprite->texture, texture);
    EXPECT_EQ(sprite->name, "Frame");
    EXPECT_EQ(sprite->rect, (Rect{0, 0, 4, 2}));
}

TEST_F(DrawingAssetsTest, AFileBesideThePictureSetsTheSpritesBorder)
{
    assets.files["UITex/Frame.sprite"] = "border = 1 0 1 0\npivot = 0 0\npixelsPerUnit = 50\n";
    const auto sprite = Assets::Load<Sprite>("UITex/Frame");
    ASSERT_NE(sprite, nullptr);
    EXPECT_EQ(sprite->border, (Vector4{1, 0, 1, 0}));
    EXPECT_EQ(sprite->pixelsPerUnit, 50);
    EXPECT_EQ(sprite->rect, (Rect{0, 0, 4, 2}));
}

TEST_F(DrawingAssetsTest, SpritesOfAnAtlas)
{
    RecordingLogger log;
    assets.files["UITex/Atlas/Common.atlas"] = "texture = UITex/Frame\n"
                                               "sprite left { rect = 0 0 2 2, border = 1 0 1 0 }\n"
                                               "sprite right { rect = 2 0 2 2, pivot = 0 0 }\n"
                                               "sprite left { rect = 1 0 2 2 }\n";
    const auto atlas = Assets::Load<SpriteAtlas>("UITex/Atlas/Common");
    ASSERT_NE(atlas, nullptr);
    EXPECT_EQ(atlas->Find("right")->rect.x, 2);
    EXPECT_EQ(atlas->Find("left")->border, (Vector4{1, 0, 1, 0}));
    EXPECT_EQ(atlas->Find("middle"), nullptr);
    EXPECT_NE(log.lines.at(0).find("4: there is a sprite left already"), std::string::npos);
}

TEST_F(DrawingAssetsTest, MaterialsAndShaders)
{
    assets.files["Hero.material"] =
        "shader = \"Custom/Glow\", keywords = RIM\n"
        "_Color = Color 1 0.5 0\n_Power = Float 2\n_MainTex = Texture UITex/Frame\n";
    const auto material = Assets::Load<Material>("Hero");
    ASSERT_NE(material, nullptr);
    EXPECT_EQ(material->GetColor(), (Color{1, 0.5f, 0, 1}));
    EXPECT_EQ(material->Get<float>("_Power"), 2);
    EXPECT_EQ(material->GetMainTexture(), Assets::Load<Texture>("UITex/Frame"));
    EXPECT_TRUE(material->HasKeyword("RIM"));

    assets.files["Shaders/Custom/Glow.shader"] = "blend = Add\n---\nvoid main() {}\n--- vertex\nint a;\n";
    const auto shader = Shader::Find(material->ShaderName());
    ASSERT_NE(shader, nullptr);
    EXPECT_EQ(shader->renderQueue, 3000);
    EXPECT_FALSE(shader->writesDepth);
    EXPECT_EQ(shader->pixelCode, "\n\nvoid main() {}"); // on the same lines as in the file
    EXPECT_EQ(shader->vertexCode, "\n\n\n\nint a;\n");
}

TEST_F(DrawingAssetsTest, BodiesOfAMeshLookOutwards)
{
    for (const char* kind : {"Box", "Cylinder", "Cone", "Sphere"}) {
        assets.files["Body.mesh"] =
            std::string(kind) + " { size = 1 3 2, position = 0 5 0, degrees = 0 0 90, sides = 32 }";
        const auto mesh = Assets::Load<Mesh>("Body");
        ASSERT_NE(mesh, nullptr);
        EXPECT_LT(Distance(mesh->bounds.extents, {1.5f, 0.5f, 1}), 0.01f) << kind;
        const std::vector<uint32_t>& triangles = mesh->groups.at(0);
        for (size_t i = 0; i < triangles.size(); i += 3) {
            const MeshVertex& a = mesh->vertices[triangles[i]];
            const MeshVertex& b = mesh->vertices[triangles[i + 1]];
            const MeshVertex& c = mesh->vertices[triangles[i + 2]];
            const Vector3 front = Normalized(Cross(b.position - a.position, c.position - a.position));
            EXPECT_GT(Dot(front, a.position - mesh->bounds.center), 0) << kind << i;
            EXPECT_GT(Dot(front, a.normal), 0.8f) << kind << i;
        }
        Assets::UnloadAll();
    }
}

TEST_F(DrawingAssetsTest, BodiesHangOnBones)
{
    assets.files["Man.mesh"] =
        "bone Body { position = 0 1 0 }\nbone Hand { parent = Body, position = 1 1 0 }\n"
        "Box { bone = Hand, group = 1 }";
    const auto mesh = Assets::Load<Mesh>("Man");
    ASSERT_NE(mesh, nullptr);
    EXPECT_EQ(mesh->bones[1].parent, 0);
    EXPECT_EQ(mesh->bones[1].meshToBone.Point({1, 1, 0}), Vector3());
    EXPECT_EQ(mesh->groups.size(), 2u);
    EXPECT_EQ(mesh->vertices[0].bones[0], 1);
    EXPECT_EQ(mesh->vertices[0].weights[0], 1);
}

TEST_F(DrawingAssetsTest, MistakesAreNamed)
{
    RecordingLogger log;
    assets.files["Circle.solids"] = "use Circle";
    const std::pair<const char*, const char*> cases[] = {
        {"Box { bone = Hand }", "1: expected a bone from above, found Hand"},
        {"\nBall { }",
         "2: expected color, scale, use, bone, with, Box, Cylinder, Cone or Sphere, found Ball"},
        {"Box {\n edges = 3 }", "2: expected one of size,"},
        {"Cone { sides = 2 }", "1: expected 3 to 64 sides"},
        {"use Circle", "parts use each other in a circle"},
        {"Box { group = -1 }", "1: expected a group from 0 to 63"}};
    for (const auto& [text, message] : cases) {
        assets.files["Bad.mesh"] = text;
        EXPECT_EQ(Assets::Load<Mesh>("Bad"), nullptr);
        ASSERT_FALSE(log.lines.empty());
        EXPECT_NE(log.lines.back().find(message), std::string::npos) << log.lines.back();
    }
}

TEST_F(DrawingAssetsTest, APartIsDyedByItsUserAndMirroredOntoTheOtherSide)
{
    assets.files["Arms.solids"] = "color cloth = 1 1 1\nbone Arm_Left {} bone Arm_Right {}\n"
                                  "with { bone = Arm_Left, color = cloth, mirror = true }\n"
                                  "Cylinder { sides = 4, position = -2 0 0, taper = 0.5 }";
    assets.files["Man.mesh"] = "color cloth = 1 0 0\nuse Arms";
    const auto mesh = Assets::Load<Mesh>("Man");
    ASSERT_NE(mesh, nullptr);
    EXPECT_EQ(mesh->groups.at(0).size(), 2u * 12 * 3);
    for (const MeshVertex& vertex : mesh->vertices) {
        EXPECT_EQ(vertex.color, (Color{1, 0, 0, 1}));
        EXPECT_EQ(vertex.bones[0], vertex.position.x > 0);
        EXPECT_NEAR(std::abs(vertex.position.z), vertex.position.y > 0 ? 0.177f : 0.354f, 0.001f);
    }
}

TEST_F(DrawingAssetsTest, AnAtlasWithWildNumbersIsRefused)
{
    for (const char* sprites :
         {"sprite a { star { tips = -2147483648 } }", "sprite a { size = 1e9 1, box {} }"}) {
        assets.files["Wild.atlas"] = sprites;
        EXPECT_EQ(Assets::Load<SpriteAtlas>("Wild"), nullptr) << sprites;
    }
}

TEST_F(DrawingAssetsTest, AnIconNeedsAGlyphOrAPicture)
{
    assets.files["Fonts/Icons.font"] = "families = \"Noto Color Emoji\"";
    assets.files["Own.atlas"] = "sprite own { glyph {}, picture { texture = UITex/Frame } }";
    assets.files["Blank.atlas"] = "sprite blank { glyph {} }";
    const RecordingLogger log;
    Assets::Load<SpriteAtlas>("Own");
    EXPECT_EQ(log.lines.size(), 0u);
    Assets::Load<SpriteAtlas>("Blank");
    EXPECT_EQ(log.lines.size(), 1u);
}

TEST_F(DrawingAssetsTest, AtlasesAreDrawnAndPackedWithoutFringes)
{
    assets.files["Fonts/Icons.font"] = "families = \"Noto Color Emoji\"";
    assets.files["UITex/Atlas/A.atlas"] = R"(style Dot { size = 10 10, border = 3, disc { inset = 2 } }
        sprite red : Dot { color = "#FF0000" }
        sprite blue_[1..9] : Dot { color = "#0000FF" }
        sprite other { same = red }
        sprite leaf { size = 16 16, glyph { text = 🍀 } })";
    assets.files["UITex/B.atlas"] = "include = UITex/Atlas/A";
    const auto red = Assets::Load<Sprite>("UITex/B/other");
    ASSERT_TRUE(red);
    EXPECT_EQ(red->rect, Sprite::Find("A/red")->rect);
    EXPECT_EQ(red->border, (Vector4{6, 6, 6, 6}));
    const auto pixel = [](const Sprite& sprite, int x, int y) {
        const int row = static_cast<int>(sprite.rect.y) + y;
        const uint8_t* at =
            &sprite.texture
                 ->Pixels()[4 * (row * sprite.texture->Width() + static_cast<int>(sprite.rect.x) + x)];
        return std::array<int, 4>{at[0], at[1], at[2], at[3]};
    };
    EXPECT_EQ(pixel(*red, 10, 10), (std::array{255, 0, 0, 255}));
    for (const int edge : {-4, 0, 23})
        EXPECT_EQ(pixel(*red, edge, edge), (std::array{255, 0, 0, 0})) << edge;
    const auto green = pixel(*Sprite::Find("A/leaf"), 11, 22);
    EXPECT_GT(green[1], std::max(green[0], green[2]));

    Assets::UnloadUnused();
    EXPECT_EQ(Sprite::Find("A/blue_9")->texture, red->texture);
}

} // namespace
} // namespace zolt::host
