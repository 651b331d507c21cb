#include "host/ui/Canvas.h"

#include "tests/host/UiScreen.h"

namespace zolt::host {
namespace {

class CanvasTest : public UiScreen
{
protected:
    static Graphic& Add(const char* name, Node& parent, Vector2 place = {})
    {
        return *AddBox(name, parent, place).Get<Graphic>();
    }

    /// What is drawn from below to the top, as "name name".
    static std::string Drawn()
    {
        Host::Step(0);
        std::string names;
        for (const Canvas* drawn : Canvas::InDrawOrder())
            for (const DrawItem& item : drawn->Items())
                names += (names.empty() ? "" : " ") + item.graphic->Owner().Name();
        return names;
    }

    static std::string HitAt(Vector2 screenPoint)
    {
        Host::Step(0);
        const Graphic* hit = Canvas::FindGraphicAt(screenPoint);
        return hit ? hit->Owner().Name() : "";
    }
};

TEST_F(CanvasTest, KeepsItsRectangleAndOutlivesWhoeverFailsBelowIt)
{
    struct Failing : UiComponent
    {
        void OnRectChanged() override { throw Error("no"); }
    };
    struct HalfFilled : Graphic
    {
        void FillMesh(MeshBuilder& mesh) override
        {
            Graphic::FillMesh(mesh);
            throw Error("no");
        }
    };
    EXPECT_THROW(canvas.GetRect()->Destroy(), InvalidOperation);
    canvas.Add<Canvas>();
    canvas.Add<Canvas>().Destroy();
    canvas.Get<Canvas>()->Destroy(); // the second one takes its place
    Add("box", canvas);
    canvas.Add<Failing>();
    const Graphic& half = RectTransform::Create("half", &canvas).Owner().Add<HalfFilled>();
    thisDevice.screenWidth = 700;
    EXPECT_EQ(Drawn(), "box half");
    EXPECT_TRUE(half.DrawnMaterial()); // which painting needs
}

TEST_F(CanvasTest, FitsTheScreen)
{
    Graphic& corner = Add("corner", canvas);
    corner.GetRect().SetFromEdge(Axis::Horizontal, true, 10, 100);
    canvas.Add<CanvasScaler>().referenceResolution = {500, 500};
    Host::Step(0);
    EXPECT_EQ(canvas.GetRect()->Size(), (Vector2{500, 250}));
    EXPECT_EQ(canvas.Get<Canvas>()->ScaleFactor(), 2);
    EXPECT_EQ(corner.GetRect().ScreenBounds(), (Rect{780, 150, 200, 200}));
    canvas.Get<CanvasScaler>()->matchHeight = 1;
    Host::Step(0);
    EXPECT_EQ(canvas.GetRect()->Size(), (Vector2{1000, 500}));
}

TEST_F(CanvasTest, DrawsByTheOrderOfCanvasesThenOfTheHierarchy)
{
    Graphic& a = Add("a", canvas);
    Add("b", a.Owner());
    Canvas& window = Add("window", canvas).Owner().Add<Canvas>();
    window.Owner().Add<Raycaster>();
    Add("inWindow", window.Owner());
    Add("c", canvas);
    EXPECT_EQ(Drawn(), "a b window inWindow c");
    EXPECT_EQ(HitAt({500, 250}), "c");

    window.overridesSorting = true; // of the same order: over the canvas that it lies in
    EXPECT_EQ(Drawn(), "a b c window inWindow");
    EXPECT_EQ(HitAt({500, 250}), "inWindow");
    window.sortingOrder = -1;
    EXPECT_EQ(Drawn(), "window inWindow a b c");
    a.Owner().SetAsLastSibling();
    EXPECT_EQ(Drawn(), "window inWindow c a b");
    EXPECT_EQ(HitAt({500, 250}), "b");
}

TEST_F(CanvasTest, ATouchNeedsAReceiverAndMeetsTheTopmostThatTakesIt)
{
    Add("below", canvas);
    Graphic& above = Add("above", canvas, {60, 0});
    RectTransform::Create("area", &canvas).SetAnchoredPosition({-60, 0});
    canvas.Find("area")->Add<TouchArea>();
    EXPECT_EQ(HitAt({490, 250}), "area"); // its edge belongs to it
    EXPECT_EQ(HitAt({520, 250}), "above");
    EXPECT_EQ(HitAt({520, 301}), "");
    EXPECT_EQ(Drawn(), "below above");
    above.touchable = false;
    EXPECT_EQ(HitAt({520, 250}), "below");
    canvas.Get<Raycaster>()->SetEnabled(false);
    EXPECT_EQ(HitAt({520, 250}), "");
}

TEST_F(CanvasTest, MasksCutWhatIsSeenAndTouched)
{
    Node& view = Add("view", canvas).Owner();
    view.Add<Mask>();
    Graphic& row = Add("row", view, {80, 0});
    EXPECT_EQ(HitAt({545, 250}), "row");
    EXPECT_EQ(HitAt({555, 250}), "");
    EXPECT_EQ(canvas.Get<Canvas>()->Items().back().clip, (Rect{450, 200, 100, 100}));
    EXPECT_TRUE(IsVisible(row.Owner()));
    row.GetRect().SetAnchoredPosition({101, 0});
    EXPECT_FALSE(IsVisible(row.Owner()));
}

TEST_F(CanvasTest, HiddenHasManyForms)
{
    Node& panel = Add("panel", canvas).Owner();
    panel.Add<CanvasGroup>();
    Canvas& window = panel.Add<Canvas>();
    Graphic& icon = Add("icon", panel);
    EXPECT_EQ(Drawn(), "panel icon");
    EXPECT_TRUE(IsVisible(icon.Owner()));

    struct Way
    {
        const char* name;
        std::function<void(bool)> hide;
        std::string drawn;
    };
    const Way ways[] = {
        {"inactive", [&](bool on) { panel.SetActive(!on); }, ""},
        {"scale 0", [&](bool on) { panel.SetLocalScale(on ? Vector3() : Vector3{1, 1, 1}); }, ""},
        {"component off", [&](bool on) { icon.SetEnabled(!on); }, "panel"},
        {"canvas off", [&](bool on) { window.SetEnabled(!on); }, ""},
        {"group faded", [&](bool on) { panel.Get<CanvasGroup>()->alpha = on ? 0.0f : 1.0f; }, ""},
    };
    for (const Way& way : ways) {
        way.hide(true);
        EXPECT_EQ(Drawn(), way.drawn) << way.name;
        EXPECT_FALSE(IsVisible(icon.Owner())) << way.name;
        way.hide(false);
        EXPECT_EQ(Drawn(), "panel icon") << way.name;
        EXPECT_TRUE(IsVisible(icon.Owner())) << way.name;
    }
    icon.SetColor({1, 1, 1, 0});
    EXPECT_FALSE(IsVisible(icon.Owner()));
    EXPECT_EQ(HitAt({500, 250}), ""); // the window's own canvas has no receiver
    icon.SetColor({});
    icon.Owner().SetPosition({10000, 10000, 10000});
    EXPECT_FALSE(IsVisible(icon.Owner()));
}

using ShapedMaskTest = UiScreen;

TEST_F(ShapedMaskTest, LeavesWhatLiesInTheShape)
{
    TestAssets store;
    store.files["UITex/Atlas/A.atlas"] = "sprite disc { disc { } }";
    Node& mask = Load("node M { Mask { shape = A/disc } node Box { size = 200 200, Graphic { } } }");
    const Graphic& box = *mask.GetInChildren<Graphic>();
    const auto seenArea = [&] {
        Host::Step(0);
        const MeshBuilder& mesh = box.DrawnMesh();
        float area = 0;
        for (size_t i = 0; i < mesh.triangles.size(); i += 3) {
            const auto corner = [&](size_t k) { return mesh.vertices[mesh.triangles[i + k]].position; };
            area += std::abs(Cross(corner(1) - corner(0), corner(2) - corner(0)).z) / 2;
        }
        return area;
    };
    EXPECT_NEAR(seenArea(), 7854, 200);
    box.GetRect().SetAnchoredPosition({100, 0});
    EXPECT_NEAR(seenArea(), 7854 / 2, 100);
    mask.Get<Mask>()->SetEnabled(false);
    EXPECT_EQ(seenArea(), 40000);
}

TEST(CanvasScaler, FitsBothAxes)
{
    CanvasScaler scaler;
    scaler.fitsBoth = true;
    EXPECT_EQ(scaler.FactorFor({2560, 1080}), 1.5f);
    EXPECT_EQ(scaler.FactorFor({640, 480}), 0.5f);
}

} // namespace
} // namespace zolt::host
