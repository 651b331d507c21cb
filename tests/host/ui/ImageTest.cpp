#include "host/ui/Image.h"

#include "host/Host.h"
#include "host/ui/Shadow.h"
#include "tests/support/RunTest.h"

#include <gtest/gtest.h>

#include <cmath>

namespace zolt::host {
namespace {

/// A sprite of 40 by 20 pixels on a texture of 80 by 40, with borders of 10 and 5.
std::shared_ptr<Sprite> MakeSprite()
{
    auto sprite = std::make_shared<Sprite>();
    sprite->name = "frame";
    sprite->texture = std::make_shared<Texture>(80, 40);
    sprite->rect = {40, 20, 40, 20};
    sprite->border = {10, 5, 10, 5};
    return sprite;
}

class ImageTest : public RunTest
{
protected:
    ImageTest()
    {
        image.SetSprite(MakeSprite());
        image.GetRect().SetSizeDelta({100, 40});
    }

    const MeshBuilder& Mesh()
    {
        Host::Step(0);
        return image.DrawnMesh();
    }

    /// What the triangles cover, in units of the rectangle.
    float Area()
    {
        const MeshBuilder& mesh = Mesh();
        float area = 0;
        for (size_t i = 0; i < mesh.triangles.size(); i += 3) {
            const auto corner = [&](size_t k) { return mesh.vertices[mesh.triangles[i + k]].position; };
            area += std::abs(Cross(corner(1) - corner(0), corner(2) - corner(0)).z) / 2;
        }
        return area;
    }

    Image& image = RectTransform::Create("image", nullptr).Owner().Add<Image>();
};

TEST_F(ImageTest, ShowsItsSpriteOnTheWholeRectangle)
{
    ASSERT_EQ(Mesh().vertices.size(), 4u);
    EXPECT_EQ(Mesh().vertices[0].position, (Vector3{-50, -20, 0}));
    EXPECT_EQ(Mesh().vertices[0].uv, (Vector2{0.5f, 0.5f}));
    EXPECT_EQ(Mesh().vertices[2].uv, (Vector2{1, 1}));
    EXPECT_EQ(image.DrawnTexture(), image.GetSprite()->texture);
    EXPECT_EQ(image.SpriteName(), "frame");
    image.SetNativeSize();
    EXPECT_EQ(image.GetRect().Size(), (Vector2{40, 20}));
}

TEST_F(ImageTest, SlicedKeepsTheBordersAndShrinksThemWhenTheyDontFit)
{
    image.SetStyle(Image::Style::Sliced);
    ASSERT_EQ(Mesh().vertices.size(), 36u);
    EXPECT_EQ(Mesh().vertices[2].position, (Vector3{-40, -15, 0})); // the lower left corner's inner end
    EXPECT_EQ(Mesh().vertices[2].uv, (Vector2{0.625f, 0.625f}));
    EXPECT_FLOAT_EQ(Area(), 100 * 40);
    image.GetRect().SetSizeDelta({10, 40}); // too narrow for a middle
    EXPECT_EQ(Mesh().vertices.size(), 24u);
    EXPECT_EQ(Mesh().vertices[2].position, (Vector3{0, -15, 0}));
}

TEST_F(ImageTest, TiledRepeatsTheSprite)
{
    image.SetStyle(Image::Style::Tiled);
    EXPECT_EQ(Mesh().vertices.size(), 4u * 3 * 2);
    EXPECT_EQ(Mesh().vertices[10].uv, (Vector2{0.75f, 1})); // half a tile is left for the third
    EXPECT_FLOAT_EQ(Area(), 100 * 40);
    image.GetSprite()->rect = {};
    image.VerticesChanged();
    EXPECT_LE(Mesh().vertices.size(), 4u * 100 * 100);
}

TEST_F(ImageTest, ASlicedBarKeepsItsEnds)
{
    image.SetStyle(Image::Style::Sliced);
    image.SetFillAmount(0.5f);
    EXPECT_NEAR(Area(), 50 * 40, 0.1);
    EXPECT_EQ(
        std::ranges::max(Mesh().vertices, {}, [](const UiVertex& vertex) { return vertex.position.x; }).uv.x,
        1);
    image.SetFillAmount(0);
    EXPECT_EQ(Area(), 0);
}

TEST_F(ImageTest, FilledShowsItsShare)
{
    image.SetStyle(Image::Style::Filled);
    for (const auto from :
         {Image::FillFrom::Left, Image::FillFrom::Right, Image::FillFrom::Bottom, Image::FillFrom::Top,
          Image::FillFrom::Clockwise, Image::FillFrom::CounterClockwise}) {
        image.SetFillFrom(from);
        for (const float amount : {0.0f, 0.25f, 0.5f, 1.0f}) {
            image.SetFillAmount(amount);
            EXPECT_NEAR(Area(), 100 * 40 * amount, 0.1) << static_cast<int>(from);
        }
    }
    image.SetFillFrom(Image::FillFrom::Right);
    image.SetFillAmount(0.25f);
    EXPECT_EQ(Mesh().vertices[0].position, (Vector3{25, -20, 0}));
    EXPECT_EQ(Mesh().vertices[0].uv, (Vector2{0.875f, 0.5f}));

    image.SetFillAmount(7);
    EXPECT_EQ(image.FillAmount(), 1);
    image.SetFillAmount(NAN);
    EXPECT_EQ(image.FillAmount(), 0);
}

/// Pushes every vertex to the right.
struct Push : MeshModifier
{
    int calls = 0;
    void ModifyMesh(MeshBuilder& mesh) override
    {
        ++calls;
        for (UiVertex& vertex : mesh.vertices)
            vertex.position.x += 1000;
    }
};

TEST_F(ImageTest, ModifiersChangeTheMeshOnceAFrameAfterAllChanges)
{
    Push& push = image.Owner().Add<Push>();
    EXPECT_EQ(Mesh().vertices[0].position.x, 950);
    image.SetColor({1, 0, 0, 1});
    image.GetRect().SetSizeDelta({10, 10});
    EXPECT_EQ(Mesh().vertices[0].position.x, 995);
    EXPECT_EQ(push.calls, 2);
    image.SetMaterial(std::make_shared<Material>("UI/Cycle"));
    EXPECT_EQ(Mesh().vertices[0].color, (Color{1, 0, 0, 1}));
    EXPECT_EQ(image.DrawnMaterial()->ShaderName(), "UI/Cycle");
    EXPECT_EQ(push.calls, 2);
    push.SetEnabled(false);
    EXPECT_EQ(Mesh().vertices[0].position.x, -5);
}

TEST_F(ImageTest, AnOutlineIsDrawnBelowTheImage)
{
    image.SetColor({1, 1, 1, 0.5f});
    Outline& outline = image.Owner().Add<Outline>();
    outline.SetColor({1, 0, 0, 1});
    outline.SetDistance({3, -2});
    const MeshBuilder& mesh = Mesh();
    ASSERT_EQ(mesh.triangles.size(), 5u * 6);
    const UiVertex& first = mesh.vertices[mesh.triangles.front()];
    EXPECT_EQ(first.position, (Vector3{-47, -22, 0}));
    EXPECT_EQ(first.color, (Color{1, 0, 0, 0.5f}));
    EXPECT_EQ(mesh.triangles[4 * 6], 0u); // the image itself comes last
    EXPECT_EQ(mesh.vertices[0].position, (Vector3{-50, -20, 0}));
}

} // namespace
} // namespace zolt::host
