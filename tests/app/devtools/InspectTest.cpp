#include "devtools/inspect/HeapDumper.h"
#include "devtools/inspect/UIDebug.h"
#include "host/ui/Image.h"
#include "tests/app/devtools/DevMatch.h"

namespace zolt {
namespace {

using InspectTest = DevMatch;

TEST_F(InspectTest, TheSecondHeapDumpListsWhatIsNew)
{
    Launch::Instance().wishes.hasDevTools = true;
    ASSERT_TRUE(Start()) << Errors();
    const auto addImage = [](std::string_view name) -> host::Image& {
        return host::RectTransform::Create(name, nullptr).Owner().Add<host::Image>();
    };
    host::Image& old = addImage("Old");
    auto material = std::make_shared<host::Material>();
    material->name = "Paint";
    old.SetMaterial(material);

    RunScript("MainApp.SaveHeapDump()");
    const std::string dump = TakeFile("_Dump.txt");
    EXPECT_TRUE(Has(dump, "\nGameManage\tGameManage.s_instance[GameManage]\n"));
    EXPECT_TRUE(Has(dump, "\tTableMgr.s_instance.tables.Iter0.UnitTableMgr.Iter0.UnitTable[UnitTable]\n"));
    EXPECT_TRUE(Has(dump, "\nPaint (Material)\tVantor:Old.material[Paint]\n"));
    EXPECT_EQ(dump.find("Old (Node)"), dump.rfind("Old (Node)")) << "two components lead to it";
    EXPECT_EQ(TakeFile("_diff.txt"), "");
    old.SetMaterial(nullptr);
    EXPECT_EQ(material.use_count(), 1) << "a dump keeps nothing alive";

    addImage("Leak").Owner().SetActive(false);
    RunScript("GameCheat.OnCheat('heap')");
    EXPECT_EQ(TakeFile("_diff.txt"), "Leak (RectTransform)\tVantor:Leak[Leak]\n"
                                     "Leak (Node)\tVantor:Leak.gameObject[Leak]\n"
                                     "Leak (Image)\tVantor:Leak[Leak]\n");
    EXPECT_TRUE(WasLogged("the scripts hold"));
    EXPECT_NE(TakeFile("_Dump.txt"), "");

    for (const bool dumps : {true, false, false}) {
        HeapDumper::Dump();
        EXPECT_EQ(!TakeFile("_Dump.txt").empty(), dumps);
    }
    EXPECT_EQ(Errors(), "");
}

TEST_F(InspectTest, TheHierarchyFoldsAndSwitchesNodes)
{
    ASSERT_TRUE(Begin({.match = "Practice", .hasDevTools = true})) << Errors();
    OpenTool("Hierarchy");
    EXPECT_TRUE(Has(TextsAt("TreeView_AllRootGO"), "AllRootGameObject|UIBase|"));
    Tap("TreeView_AllRootGO/TreeViewButton#1");
    EXPECT_EQ(TextsAt("TreeView_AllGO"), "");
    Tap("TreeView_AllRootGO/TreeViewButton#2");
    const std::string whole = TextsAt("TreeView_AllGO");
    EXPECT_TRUE(Has(whole, "UIBase|UICamera|Canvas|UIRoot|Hud|Back|")) << "four levels: " << whole;

    const auto size = [] { return sight::Find("TreeView_AllGO/Content")->GetRect()->Size(); };
    Tap("TreeView_AllGO/ContextButton#3");
    const std::string withoutLayers = TextsAt("TreeView_AllGO");
    EXPECT_FALSE(Has(withoutLayers, "Hud|"));
    Tap("TreeView_AllGO/ContextButton#2");
    EXPECT_EQ(size(), Vector2(230 + 25, 3 * 37));
    Tap("TreeView_AllGO/ContextButton#2");
    EXPECT_EQ(TextsAt("TreeView_AllGO"), withoutLayers) << "what was folded stays so";

    const host::Node& windows = *host::Scenes::FindActive("UIRoot");
    Tap("TreeView_AllGO/TreeViewToggle#4");
    EXPECT_FALSE(windows.IsActive());

    // The list finds its node again after it has switched it off.
    const host::Node& ui = *host::Scenes::FindActive("UIBase");
    Tap("Toggle_GameObjectsShowHide");
    Tap("GO_MainGameObjects/EnabledTemplate");
    EXPECT_FALSE(ui.IsActive());
    Tap("Toggle_GameObjectsShowHide");
    Tap("Toggle_GameObjectsShowHide");
    EXPECT_EQ(TextsAt("GO_MainGameObjects"), "UI|");
    Tap("GO_MainGameObjects/EnabledTemplate");
    EXPECT_TRUE(ui.IsActive());

    Tap("UIDebug/Btn_Close");
    OpenTool("Hierarchy");
    EXPECT_EQ(TextsAt("TreeView_AllGO"), "");
    EXPECT_EQ(Errors(), "");
}

} // namespace
} // namespace zolt
