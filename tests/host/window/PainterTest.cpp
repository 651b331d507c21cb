#include "host/window/Painter.h"
#include "base/flow/Clock.h"
#include "host/Host.h"
#include "host/art/Picture.h"
#include "host/art/Solids.h"
#include "host/draw/Camera.h"
#include "host/draw/DebugLines.h"
#include "host/draw/DetailLevels.h"
#include "host/draw/FrameDraws.h"
#include "host/draw/Light.h"
#include "host/draw/MeshRenderer.h"
#include "host/draw/ParticleRenderer.h"
#include "host/draw/RenderQuality.h"
#include "host/draw/RibbonRenderer.h"
#include "host/scene/Node.h"
#include "host/store/Assets.h"
#include "host/system/Device.h"
#include "host/ui/Canvas.h"
#include "host/ui/Image.h"
#include "host/window/DriverLeaks.h"
#include "host/window/Gpu.h"
#include "host/window/ShaderPrelude.h"
#include "host/window/Window.h"
#include "tests/support/RunTest.h"

#include <gtest/gtest.h>

#include <cmath>

namespace zolt::host {
namespace {

/// Paints into memory, 100 by 100 pixels: in the ways for a graphics processor, and in those without.
class PainterTest : public RunTest, public testing::WithParamInterface<bool>
{
protected:
    PainterTest()
    {
        paintsInSoftware = GetParam();
        window.emplace(Window::Settings{.title = "", .width = 100, .height = 100, .isHidden = true});
    }
    ~PainterTest() override
    {
        Surroundings::ambientLight = ambientLight;
        renderQuality = kRenderQualities[2];
        thisDevice = {};
        paintsInSoftware.reset();
    }

    static Image& AddImage(Node& parent, Rect place, Color color)
    {
        RectTransform& rect = RectTransform::Create("image", &parent);
        rect.SetAnchorMin({0, 0});
        rect.SetAnchorMax({0, 0});
        rect.SetPivot({0, 0});
        rect.SetAnchoredPosition({place.x, place.y});
        rect.SetSizeDelta(place.Size());
        Image& image = rect.Owner().Add<Image>();
        image.SetColor(color);
        return image;
    }

    /// A box that fills the middle of the picture.
    static MeshRenderer& AddBox(const char* shader, Color color)
    {
        MeshRenderer& box = Node::Create("box").Add<MeshRenderer>();
        box.mesh = std::make_shared<Mesh>();
        AddSolid(*box.mesh, {.color = color});
        box.mesh->UpdateBounds();
        box.SetSharedMaterial(std::make_shared<Material>(shader));
        return box;
    }

    static Camera& AddCamera()
    {
        Camera& camera = Node::Create("camera").Add<Camera>();
        camera.Owner().SetPosition({0, 0, -2});
        camera.isOrthographic = true;
        camera.orthographicSize = 1;
        camera.clearColor = {0, 0, 0, 1};
        return camera;
    }

    /// Red, green and blue of a pixel, 0 to 9 each, as one number.
    int Pixel(int x, int y)
    {
        Host::Step(0.03);
        const auto picture = readScreen();
        const uint8_t* pixel = &picture->Pixels()[static_cast<size_t>(y * picture->Width() + x) * 4];
        const auto digit = [](uint8_t value) { return (value * 9 + 127) / 255; };
        return digit(pixel[0]) * 100 + digit(pixel[1]) * 10 + digit(pixel[2]);
    }

    static int CountDraws()
    {
        Host::Step(0.03);
        Painter painter;
        painter.Paint(100, 100);
        return painter.DrawCount();
    }

    const DriverLeaks ignored{};
    const Color ambientLight = Surroundings::ambientLight;
    std::optional<Window> window;
};

INSTANTIATE_TEST_SUITE_P(Ways, PainterTest, testing::Bool());

TEST_P(PainterTest, ImagesLieOverEachOtherAndEndAtMasks)
{
    Node& canvas = Node::Create("canvas").Add<Canvas>().Owner();
    Image& corner = AddImage(canvas, {80, 0, 20, 20}, {0, 0, 1, 1});
    Image& red = AddImage(canvas, {10, 10, 60, 60}, {1, 0, 0, 1});
    red.Owner().Add<Mask>();
    AddImage(red.Owner(), {20, 20, 70, 70}, {0, 1, 0, 0.667f}); // from 30 to 100, cut at 70
    EXPECT_EQ(Pixel(20, 20), 900);
    EXPECT_EQ(Pixel(40, 40), 360);
    EXPECT_EQ(Pixel(80, 80), 0);
    EXPECT_EQ(Pixel(5, 40), 0);
    EXPECT_EQ(Pixel(90, 10), 9);
    corner.SetEnabled(false);
    EXPECT_EQ(Pixel(90, 10), 0); // the next picture doesn't end at the last mask
}

TEST_P(PainterTest, AnImageWithAWildVertexIsVisibleAndLeavesWhatLiesOnIt)
{
    struct WildVertex : MeshModifier
    {
        void ModifyMesh(MeshBuilder& mesh) override { mesh.AddVertex({INFINITY, 0, 0}, {}, {}); }
    };
    Node& canvas = Node::Create("canvas").Add<Canvas>().Owner();
    const auto other = std::make_shared<Material>("UI/Default");
    AddImage(canvas, {0, 0, 10, 10}, {1, 0, 0, 1});
    AddImage(canvas, {80, 80, 10, 10}, {1, 1, 1, 1}).SetMaterial(other);
    Image& wild = AddImage(canvas, {30, 30, 40, 40}, {1, 1, 1, 1});
    wild.SetMaterial(other);
    wild.Owner().Add<WildVertex>();
    AddImage(canvas, {40, 40, 20, 20}, {1, 0, 0, 1});
    EXPECT_EQ(Pixel(35, 35), 999);
    EXPECT_EQ(Pixel(50, 50), 900);
}

TEST_P(PainterTest, AMissingShaderCantBeOverlooked)
{
    AddCamera();
    Material& material = *AddBox("No/Such", {0, 0, 0, 1}).SharedMaterial();
    EXPECT_EQ(Pixel(50, 50), 909);
    EXPECT_EQ(Pixel(10, 10), 0);
    material.SetShader("Lit");
    material.SetKeyword("1ST", true); // which the shader's language doesn't take
    EXPECT_EQ(Pixel(50, 50), 909);
}

TEST_P(PainterTest, LightsShadowsAndDepth)
{
    AddCamera().isMain = true;
    Surroundings::ambientLight = {0, 0, 0, 1};
    Light& sun = Node::Create("sun").Add<Light>(); // it shines along the view
    AddBox("Lit", {1, 1, 1, 1});
    EXPECT_EQ(Pixel(50, 50), 999);
    MeshRenderer& behind = AddBox("Lit", {1, 0, 0, 1});
    behind.Owner().SetPosition({0.5f, 0, 1});
    EXPECT_EQ(Pixel(50, 50), 999);
    EXPECT_EQ(Pixel(85, 50), 900);

    sun.Owner().SetDegrees({0, -45, 0}); // now from the right, past the first box
    sun.castsShadows = true;
    EXPECT_EQ(Pixel(85, 50), 600);
    sun.Owner().SetDegrees({0, 45, 0}); // from the left, where that stands in the way
    EXPECT_EQ(Pixel(80, 50), 0);
    behind.SharedMaterial()->SetShader("Scenery"); // lit at its vertices
    EXPECT_EQ(Pixel(80, 50), 0);
    for (int i = 0; i < 8; ++i) { // behind the camera, and far before it
        Light& other = Node::Create("other").Add<Light>();
        other.kind = Light::Kind::Point;
        other.Owner().SetPosition({0, 0, i < 4 ? -200.0f : 200.0f});
    }
    Light& lamp = Node::Create("lamp").Add<Light>();
    lamp.kind = Light::Kind::Point;
    lamp.range = 100;
    lamp.Owner().SetPosition({0.6f, 0, -1});
    EXPECT_EQ(Pixel(80, 50), 900);
    lamp.SetEnabled(false);
    renderQuality.shadowDistance = 1; // before both
    EXPECT_EQ(Pixel(80, 50), 600);
}

TEST_P(PainterTest, LightWorkedOutBeforeTakesThePlaceOfTheSun)
{
    AddCamera();
    Node::Create("sun").Add<Light>();
    MeshRenderer& box = AddBox("Lit", {0.5f, 0.5f, 0.5f, 1});
    const auto red = std::make_shared<Texture>(1, 1);
    red->Clear({0.334f, 0, 0, 1});
    Surroundings::lightMaps = {{red, {}, {}}};
    box.lightMap = 0;
    EXPECT_EQ(Pixel(50, 50), 300);
    Surroundings::lightMaps = {{}}; // switched off
    EXPECT_EQ(Pixel(50, 50), 666);
}

TEST_P(PainterTest, ACameraThatClearsNothingGoesOnWithThePictureBefore)
{
    Camera& first = AddCamera();
    AddBox("Unlit", {1, 0, 0, 1});
    Camera& second = AddCamera();
    second.clear = Camera::Clear::Nothing;
    second.depth = 1;
    second.sees = LayerMask::Of({"UI"});
    MeshRenderer& behind = AddBox("Unlit", {0, 1, 0, 1});
    behind.Owner().layer = Layers::kUi;
    behind.Owner().SetPosition({0.5f, 0, 1});
    first.sees.Remove(Layers::kUi);
    EXPECT_EQ(Pixel(50, 50), 900);
    EXPECT_EQ(Pixel(85, 50), 90);
    first.SetEnabled(false);
    EXPECT_EQ(Pixel(50, 50), 90) << "the depth of the frame before is gone";
}

TEST_P(PainterTest, AStencilKeepsPixelsForOthers)
{
    AddCamera();
    const auto use = [](MeshRenderer& box, StencilCompare compare, StencilChange change) {
        Material& material = *box.SharedMaterial();
        material.Set("_Stencil", 3);
        material.Set("_StencilComp", static_cast<int>(compare));
        material.Set("_StencilOp", static_cast<int>(change));
    };
    MeshRenderer& mark = AddBox("Unlit", {1, 0, 0, 1});
    use(mark, StencilCompare::Always, StencilChange::Replace);
    MeshRenderer& inside = AddBox("Unlit", {0, 1, 0, 1});
    use(inside, StencilCompare::Equal, StencilChange::Keep);
    inside.SharedMaterial()->renderQueue = 2100;
    inside.Owner().SetPosition({0.5f, 0, -0.5f}); // half of it before the mark
    EXPECT_EQ(Pixel(40, 50), 900);
    EXPECT_EQ(Pixel(65, 50), 90);
    EXPECT_EQ(Pixel(90, 50), 0);
}

TEST_P(PainterTest, ManyPlacesAreOneDrawAndCamerasFillTextures)
{
    struct Drawer : Component
    {
        std::shared_ptr<Mesh> mesh;
        Ref<Camera> camera;
        void OnFrame() override
        {
            if (camera) camera->Render();
            const Matrix4 places[] = {Matrix4::Place({-0.5f, 0, 0}, {}, {0.4f, 0.4f, 0.4f}),
                                      Matrix4::Place({0.5f, 0, 0}, {}, {0.4f, 0.4f, 0.4f})};
            FrameDraws::DrawInstances(mesh, 0, std::make_shared<Material>("Unlit"), places);
        }
    };
    const auto mesh = std::make_shared<Mesh>();
    AddSolid(*mesh, {.color = {0, 0, 1, 1}});
    Drawer& drawer = Node::Create("drawer").Add<Drawer>();
    drawer.mesh = mesh;
    Camera& camera = AddCamera();
    EXPECT_EQ(Pixel(25, 50), 9);
    EXPECT_EQ(Pixel(50, 50), 0);
    EXPECT_EQ(Pixel(75, 50), 9);

    camera.resolution = {0.5f, 0.5f};
    EXPECT_EQ(Pixel(25, 50), 9);

    camera.target = std::make_shared<RenderTexture>(50, 50);
    camera.SetEnabled(false);
    drawer.camera = &camera;
    EXPECT_EQ(Pixel(25, 50), 0);
    Node& canvas = Node::Create("canvas").Add<Canvas>().Owner();
    RectTransform& rect = RectTransform::Create("picture", &canvas);
    rect.Owner().Add<RawImage>().SetTexture(camera.target);
    EXPECT_EQ(Pixel(25, 50), 9);
    EXPECT_EQ(Pixel(50, 50), 0);
}

TEST_P(PainterTest, AShaderOfItsOwnGetsAValueForEachPlace)
{
    struct Drawer : Component
    {
        void OnFrame() override
        {
            const auto mesh = std::make_shared<Mesh>();
            AddSolid(*mesh, {});
            const Matrix4 places[] = {Matrix4::Place({-0.5f, 0, 0}, {}, {0.5f, 0.5f, 0.5f}),
                                      Matrix4::Place({0.5f, 0, 0}, {}, {0.5f, 0.5f, 0.5f})};
            const auto values = std::make_shared<Material>();
            values->Set("placeColor", std::vector<Vector4>{{1, 0, 0, 1}, {0, 1, 0, 1}});
            FrameDraws::DrawInstances(mesh, 0, std::make_shared<Material>("Tinted"), places, values);
        }
    };
    TestAssets assets;
    assets.files["Shaders/Tinted.shader"] =
        "_Share = Float 0.667\n---\nin vec4 tint;\nuniform float _Share;\nvoid main() { pixel = tint * "
        "_Share; }\n"
        "--- vertex\nlayout(location = 12) in vec4 placeColor;\nout vec4 tint;\n"
        "void main() { tint = placeColor; PlaceVertex(Place()); }\n";
    AddCamera();
    Node::Create("drawer").Add<Drawer>();
    EXPECT_EQ(Pixel(25, 50), 600);
    EXPECT_EQ(Pixel(75, 50), 60);
}

TEST_P(PainterTest, EffectsChangeACamerasWholePicture)
{
    Camera& camera = AddCamera();
    camera.clearColor = {0, 1, 1, 1};
    AddBox("Unlit", {1, 1, 0, 1}).Owner().SetPosition({0, 0.25f, 0});
    for (const Color color : {Color{1, 0.667f, 1, 1}, Color{0.334f, 1, 1, 1}}) {
        camera.effects.push_back(std::make_shared<Material>("Unlit"));
        camera.effects.back()->SetColor(color);
    }
    EXPECT_EQ(Pixel(50, 50), 360);
    EXPECT_EQ(Pixel(10, 10), 69);
    camera.effects.pop_back();
    EXPECT_EQ(Pixel(50, 80), 960); // one effect doesn't turn it round either
}

TEST_P(PainterTest, RenderersLieAmongTheCanvasesOfTheirCamera)
{
    Camera& camera = AddCamera();
    camera.showsUi = true;
    camera.sees = LayerMask::Of({"UI"});
    MeshRenderer& box = AddBox("Unlit", {0, 1, 0, 1});
    box.Owner().SetPosition({50, 50, 0});
    box.Owner().SetLocalScale({40, 40, 40});
    box.Owner().layer = Layers::kUi;
    Canvas& canvas = Node::Create("canvas").Add<Canvas>();
    canvas.Owner().layer = Layers::kUi;
    canvas.sortingOrder = 10;
    AddImage(canvas.Owner(), {0, 0, 60, 60}, {1, 0, 0, 1});
    EXPECT_EQ(Pixel(50, 50), 900);
    box.sortingOrder = 11;
    EXPECT_EQ(Pixel(50, 50), 90);
    EXPECT_EQ(Pixel(10, 10), 900);

    LineRenderer& line = Node::Create("line").Add<LineRenderer>();
    line.SetPositions({{10, 80, 0}, {90, 80, 0}});
    line.startWidth = line.endWidth = 20;
    line.SetSharedMaterial(std::make_shared<Material>("Unlit"));
    line.Owner().layer = Layers::kUi;
    EXPECT_EQ(Pixel(50, 85), 999) << "seen from its edge";
    canvas.Owner().layer = Layers::Find("UI_Fade");
    EXPECT_EQ(Pixel(10, 10), 0);
}

TEST_P(PainterTest, AShaderGivesItsMaterialsValuesAndMayShowBacksAlone)
{
    TestAssets assets;
    assets.files["Shaders/Inside.shader"] =
        "showsFronts = false, _Blue = Float 1\n---\nuniform float _Blue;\n"
        "void main() { pixel = vec4(gl_FrontFacing, 0, _Blue, 1); }";
    AddCamera();
    EXPECT_EQ(AddBox("Inside", {}).SharedMaterial()->Get<float>("_Blue"), 1);
    EXPECT_EQ(Pixel(50, 50), 9);
}

TEST_P(PainterTest, WhatShadersMoveGoesOnSmoothlyForMonths)
{
    TestAssets assets;
    assets.files["Shaders/Wheel.shader"] = "\n---\nvoid main() { pixel = vec4(fract(Time * 10.0)); }";
    AddCamera();
    AddBox("Wheel", {});
    for (const double start : {0.0, kShaderSeconds - 0.1, 30 * 86400.0}) {
        Clock::time = start + 0.005;
        for (int frame = 0; frame < 3; ++frame) {
            const int shown = Pixel(50, 50) / 100;
            EXPECT_NEAR(shown, std::fmod(Clock::time * 10, 1) * 9, 1) << start;
        }
    }
}

TEST_P(PainterTest, ATargetMayHaveASingleChannel)
{
    Camera& camera = AddCamera();
    camera.target = std::make_shared<RenderTexture>(50, 50, TextureFormat::Red8);
    AddBox("Unlit", {0.667f, 1, 1, 1});
    Node& canvas = Node::Create("canvas").Add<Canvas>().Owner();
    RectTransform::Create("picture", &canvas).Owner().Add<RawImage>().SetTexture(camera.target);
    EXPECT_EQ(Pixel(50, 50), 600);
}

TEST_P(PainterTest, OneLevelOfDetailIsShownByDistance)
{
    Camera& camera = AddCamera();
    camera.isMain = true;
    DetailLevels& model = Node::Create("model").Add<DetailLevels>();
    model.levels = {&AddBox("Unlit", {1, 0, 0, 1}).Owner(), &AddBox("Unlit", {0, 1, 0, 1}).Owner()};
    model.distances = {5};
    camera.Owner().RotateAround({0, 0, 5}, {0, 1, 0}, 180); // 12 behind it, and looking back
    EXPECT_EQ(Pixel(50, 50), 90);
    camera.Owner().SetPosition({3, 0, 0});
    camera.Owner().LookAt({});
    EXPECT_EQ(Pixel(50, 50), 900);
}

TEST_P(PainterTest, AValueThatNobodySetsIsNotThatOfTheDrawBefore)
{
    TestAssets assets;
    assets.files["Shaders/Red.shader"] =
        "\n---\nuniform float _Red;\nvoid main() { pixel = vec4(_Red, 1, 0, 1); }";
    AddCamera();
    MeshRenderer& box = AddBox("Red", {});
    box.SharedMaterial()->Set("_Red", 1); // a whole number is fine for a float too
    EXPECT_EQ(Pixel(50, 50), 990);
    box.SetSharedMaterial(std::make_shared<Material>("Red"));
    EXPECT_EQ(Pixel(50, 50), 90);
}

TEST_P(PainterTest, ParticlesOfOneMaterialAreOneDrawInEveryMode)
{
    using Mode = ParticleRenderer::Mode;
    AddCamera();
    const auto material = std::make_shared<Material>("Transparent");
    const auto add = [&](Mode mode, Vector3 position) -> ParticleRenderer& {
        ParticleRenderer& renderer = Node::Create("particles").Add<ParticleRenderer>();
        renderer.SetSharedMaterial(material);
        renderer.mode = mode;
        renderer.particles = {
            {.position = position, .size = 0.2f, .color = {0, 1, 0, 0.667f}, .velocity = {0, 5, 0}}};
        return renderer;
    };
    add(Mode::Facing, {-0.5f, 0, 0});
    add(Mode::Flat, {0, 0, 0});
    add(Mode::Stretched, {0.5f, 0, 0});
    EXPECT_EQ(Pixel(25, 52), 60);
    EXPECT_EQ(Pixel(25, 30), 0);
    EXPECT_EQ(Pixel(50, 52), 0); // seen from its edge
    EXPECT_EQ(Pixel(75, 30), 60);
    ParticleRenderer& bodies = add(Mode::Mesh, {0, 0.5f, 0});
    bodies.mesh = std::make_shared<Mesh>();
    AddSolid(*bodies.mesh, {.size = {4, 1, 1}});
    EXPECT_EQ(Pixel(65, 75), 80); // its front and its back
    bodies.SetEnabled(false);
    EXPECT_EQ(CountDraws(), 1);
}

TEST_P(PainterTest, AMeshCastsItsShadowOnceAndOnlyNearTheView)
{
    AddCamera().isMain = true;
    Node::Create("sun").Add<Light>().castsShadows = true;
    MeshRenderer& box = AddBox("Lit", {});
    AddSolid(*box.mesh, {.group = 1});
    box.SetMaterials({box.SharedMaterial(), std::make_shared<Material>("Unlit")});
    AddBox("Lit", {}).Owner().SetPosition({50, 0, 0});
    EXPECT_EQ(CountDraws(), 2 + 1);
}

TEST_P(PainterTest, GraphicsWithDifferentTexturesAreOneDrawAndChangedRowsArrive)
{
    Node& canvas = Node::Create("canvas").Add<Canvas>().Owner();
    AddImage(canvas, {0, 0, 100, 100}, {0, 0, 1, 1});
    std::shared_ptr<Texture> texture;
    for (const Color color : {Color{1, 0, 0, 1}, Color{0, 1, 0, 1}}) {
        texture = std::make_shared<Texture>(1, 2);
        texture->Clear(color);
        texture->isSmooth = false;
        RectTransform& rect = RectTransform::Create("picture", &canvas);
        rect.SetSizeDelta({color.r > 0 ? 60.0f : 20.0f, 60});
        rect.Owner().Add<RawImage>().SetTexture(texture);
    }
    EXPECT_EQ(Pixel(5, 50), 9);
    EXPECT_EQ(Pixel(30, 50), 900);
    EXPECT_EQ(Pixel(50, 70), 90);
    Texture white(1, 1);
    white.Clear({});
    texture->Copy(white, 0, 0, 1, 1, 0, 1);
    EXPECT_EQ(texture->RowsChangedSince(texture->Version() - 1).count, 1);
    EXPECT_EQ(Pixel(50, 70), 999);
    EXPECT_EQ(Pixel(50, 30), 90);
    EXPECT_EQ(CountDraws(), GetParam() ? 3 : 1);
}

TEST_P(PainterTest, APictureThatIsGoneIsFreed)
{
    Node& canvas = Node::Create("canvas").Add<Canvas>().Owner();
    RectTransform& rect = RectTransform::Create("picture", &canvas);
    rect.SetSizeDelta({60, 60});
    auto texture = std::make_shared<Texture>(1, 1);
    rect.Owner().Add<RawImage>().SetTexture(texture);
    Pixel(50, 50);
    rect.Owner().Destroy();
    Pixel(50, 50);
    EXPECT_EQ(texture.use_count(), 1);
}

TEST_P(PainterTest, DebugLinesAreSeenForTheirTime)
{
    Camera& camera = AddCamera();
    camera.Owner().SetPosition({0, 0, -30}); // their width goes by the distance
    AddBox("Unlit", {0, 0, 1, 1});
    DebugLines::Instance().Add({-1, 0, 1}, {1, 0, 1}, {1, 0, 0, 1}, 0, false);
    DebugLines::Instance().Add({0, -1, 1}, {0, 1, 1}, {0, 1, 0, 1}, 0.1f, true);
    EXPECT_EQ(Pixel(50, 50), 900);
    EXPECT_EQ(Pixel(50, 50), 9);
    EXPECT_EQ(Pixel(50, 90), 90);
    Host::Step(0.1);
    EXPECT_EQ(Pixel(50, 90), 0);
}

TEST_P(PainterTest, MaterialsOfFilesAreDrawnEachWithItsShader)
{
    AddCamera();
    MeshRenderer& box = AddBox("", {1, 1, 1, 1});
    box.SetSharedMaterial(Material::Read("shader = Unlit", "a"));
    EXPECT_EQ(Pixel(50, 50), 999);
    box.SetSharedMaterial(Material::Read("shader = Lit, _Paint = Color 0 0 0", "b"));
    EXPECT_EQ(Pixel(50, 50), 0);
}

} // namespace
} // namespace zolt::host
