#include "ui/windows/UISystem.h"

#include "core/events/Raise.h"
#include "host/store/Assets.h"
#include "host/text/Text.h"
#include "tests/host/UiScreen.h"

namespace zolt {
namespace {

struct Probe : UIBase
{
    struct View : UIView
    {
        Ref<host::Canvas> inner = Child("Inner");
        Ref<host::Node> hint = OptionalChild("Hint");
    };

    void OnInit() override
    {
        Bind(view);
        m_events.Add(events::StopMoveJoy, [this] { ++heard; });
    }
    void OnShow() override { onShow(); }
    void OnHide() override { onHide(); }
    void OnUpdate(float) override { onUpdate(); }

    View view;
    Handler<> onShow, onHide, onUpdate;
    int heard = 0;
};
struct Shop : Probe
{
};
struct Score : Probe
{
};
struct Detail : Probe
{
};
struct Broken : Probe
{
};
struct Missing : Probe
{
};

class UISystemTest : public host::UiScreen
{
protected:
    UISystemTest()
    {
        for (const char* name : {"Shop", "Score", "Detail"})
            assets.files[Format("W/{0}.node", name)] = "node W { RectTransform {} Canvas {} node Deep { node "
                                                       "Inner { active = false, Canvas {} } } }";
        assets.files["W/Broken.node"] = "node Broken { RectTransform {} }";
        system->Init(AddBox("UIRoot", canvas), "W");
        system->goLayerRootTemplate = &Load("node Layer { active = false, Canvas {} Raycaster {} }");
    }

    void MakeAll()
    {
        system->AddPanels(PanelLayer::First, std::array{WindowType::Of<Shop>(), WindowType::Of<Score>()});
        system->AddPanels(PanelLayer::Second, std::array{WindowType::Of<Detail>()});
        system->InitAllUI();
        shop = system->GetUI<Shop>();
        score = system->GetUI<Score>();
        detail = system->GetUI<Detail>();
    }
    std::string Visible() const
    {
        std::string names;
        for (const PanelInfo& panel : system->Panels())
            if (panel.PanelObject->IsVisible() && panel.PanelObject->gameObject->IsActive())
                names += panel.PanelClass.name;
        return names;
    }

    host::TestAssets assets;
    std::unique_ptr<UISystem> system = std::make_unique<UISystem>();
    Ref<Probe> shop, score, detail;
};

TEST_F(UISystemTest, WindowsAreMadeOneAStepAndFailuresAreLeftOut)
{
    system->AddPanels(PanelLayer::Hud, std::array{WindowType::Of<Missing>(), WindowType::Of<Shop>(),
                                                  WindowType{"NoClass"}, WindowType::Of<Broken>()});
    system->AddPanels(PanelLayer::Tips, std::array{WindowType::Of<Score>()});
    std::vector<float> progress;
    Routine routine = system->InitAllUIAsync([&](float share) { progress.push_back(share); });
    Wait wait;
    ASSERT_TRUE(routine.Step(wait));
    EXPECT_TRUE(system->GetUI<Shop>()); // the missing template cost no step
    EXPECT_FALSE(system->GetUI<Score>());
    while (routine.Step(wait)) {
    }

    EXPECT_EQ(progress, (std::vector{0.25f, 0.5f}));
    EXPECT_FALSE(system->GetUI<Broken>());
    EXPECT_EQ(canvas.Find("UIRoot/Hud")->ChildCount(), 1u);
    const Score& last = *system->GetUI<Score>();
    EXPECT_FALSE(last.IsVisible());
    EXPECT_EQ(last.gameObject->Get<host::Canvas>()->sortingOrder, 50);
    EXPECT_EQ(last.view.inner->sortingOrder, 51);
    EXPECT_EQ(UISystem::MaxDepth(), 60);
    EXPECT_FALSE(canvas.Find("UIRoot/Hud")->Get<host::Raycaster>()->IsEnabled());
    EXPECT_TRUE(canvas.Find("UIRoot/Tips")->Get<host::Raycaster>()->IsEnabled());
    EXPECT_THROW(system->AddPanels(PanelLayer::Tips, std::array{WindowType::Of<Shop>()}), InvalidArgument);
}

TEST_F(UISystemTest, AMissingChildNamesItselfAndItsTemplate)
{
    try {
        BindView<Probe::View>(Load("node Shop { }"));
        FAIL();
    } catch (const MissingObject& error) {
        EXPECT_NE(std::string(error.what()).find("\"Inner\" of canvas/Shop"), std::string::npos)
            << error.what();
    }
}

TEST_F(UISystemTest, AnInvisibleNodeStandsInForASpareChild)
{
    struct Row : UIView
    {
        Ref<host::Text> name = Child("Name");
    };
    struct View : UIView
    {
        Ref<host::Node> hint = SpareChild("Hint");
        std::array<Row, 2> rows = SpareChildren("Rows/Row{0}");
    };
    host::Node& shop = Load("node Shop { RectTransform {} }");
    const auto view = BindView<View>(shop);
    view.hint->SetActive(true);
    view.rows[1].root->SetActive(true);
    view.rows[1].name->SetText("sword");

    EXPECT_FALSE(view.rows[1].name->IsActiveAndEnabled());
    EXPECT_EQ(shop.ChildCount(), 0u) << "layouts and scripts see no more than the template has";
    EXPECT_EQ(BindView<View>(shop).rows[1].name->GetText(), "sword") << "a second look finds the same node";
    shop.Destroy();
    host::Host::Step(0);
    EXPECT_FALSE(view.hint);
}

TEST_F(UISystemTest, FirstAndSecondWindowsCloseTheirRivalsWhateverScriptsListenTo)
{
    MakeAll();
    score->onVisibleChange = [](UIBase&, bool) { throw Error("in a script"); };
    shop->Show();
    score->Show();
    EXPECT_EQ(Visible(), "Score");
    detail->Show();
    EXPECT_EQ(Visible(), "ScoreDetail");
    shop->Show();
    EXPECT_EQ(Visible(), "Shop");

    detail->onVisibleChange = [](UIBase& window, bool) { window.Hide(); };
    detail->onShow = [] { ADD_FAILURE() << "the listener has hidden it"; };
    detail->Show();
}

TEST_F(UISystemTest, WhatAHideHookShowsIsHiddenTooEvenWhenHooksNeverRest)
{
    MakeAll();
    score->onHide = [&] { detail->Show(); };
    detail->onHide = [&] { score->Show(); };
    score->Show();
    shop->Show();
    EXPECT_EQ(Visible(), "Shop");
    detail->Show();
    system->HideAll();
    EXPECT_EQ(Visible(), "");
}

TEST_F(UISystemTest, AWindowMayEndTheWholeSetWhileItRuns)
{
    MakeAll();
    Probe* const running = shop.Get();
    shop->onUpdate = [&] {
        system->Finialize();
        host::Host::Bury(std::move(system));
        Raise(events::StopMoveJoy);
        EXPECT_EQ(running->heard, 0);
    };
    shop->Show();
    system->Update(66);
    EXPECT_FALSE(system || shop || score);
    EXPECT_EQ(canvas.Find("UIRoot")->ChildCount(), 0u);
    EXPECT_EQ(UISystem::MaxDepth(), 10);
}

} // namespace
} // namespace zolt
