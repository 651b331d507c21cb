#include "host/scene/Scene.h"
#include "host/Host.h"
#include "host/scene/Template.h"
#include "tests/support/RecordingLogger.h"
#include "tests/support/RunTest.h"

#include <gtest/gtest.h>

#include <functional>
#include <map>

namespace zolt::host {
namespace {

/// Writes down what happens to it.
struct Witness : Component
{
    static inline std::string seen;

    std::string name = "w";
    Ref<Node> target;
    Ref<Witness> other;
    bool disableInCreate = false;
    std::map<std::string, std::function<void()>> when; // what else it does then

    static void Describe(ComponentType& type)
    {
        type.Add<&Witness::name>("name").Add<&Witness::target>("target").Add<&Witness::other>("other");
        type.Add<&Witness::disableInCreate>("disableInCreate");
    }

    void Note(const char* what)
    {
        seen += name + what + " ";
        if (when.contains(what)) when[what]();
    }

    void OnCreate() override
    {
        Note(".create");
        if (disableInCreate) SetEnabled(false);
    }
    void OnEnable() override { Note(".enable"); }
    void OnStart() override { Note(".start"); }
    void OnFrame() override { Note(".frame"); }
    void OnLateFrame() override { Note(".late"); }
    void OnDisable() override { Note(".disable"); }
    void OnDestroy() override { Note(".destroy"); }
    ~Witness() override { Note(".freed"); }
};

class SceneTest : public RunTest
{
protected:
    static std::string Seen() { return std::exchange(Witness::seen, {}); }

    static Witness& Add(Node& node, std::string name)
    {
        const bool active = node.IsActive();
        node.SetActive(false);
        Witness& witness = node.Add<Witness>();
        witness.name = std::move(name);
        node.SetActive(active);
        return witness;
    }

    std::string clean = Seen();
};

TEST_F(SceneTest, ComponentsAreCalledInTheOrderOfTheirLife)
{
    Node& parent = Node::Create("parent");
    Node& child = Node::Create("child", &parent);
    parent.SetActive(false);
    Add(parent, "a");
    Add(child, "b");
    EXPECT_EQ(Seen(), "");
    parent.SetActive(true);
    EXPECT_EQ(Seen(), "a.create a.enable b.create b.enable ");
    Host::Step(0.1);
    EXPECT_EQ(Seen(), "a.start b.start a.frame b.frame a.late b.late ");
    child.Get<Witness>()->SetEnabled(false);
    Host::Step(0.1);
    EXPECT_EQ(Seen(), "b.disable a.frame a.late ");
    parent.SetActive(false);
    parent.SetActive(true);
    EXPECT_EQ(Seen(), "a.disable a.enable ");
    parent.Destroy();
    EXPECT_EQ(Seen(), "a.disable a.destroy b.destroy ");
    Host::Step(0.1);
    EXPECT_EQ(Seen(), "a.freed b.freed ");
}

TEST_F(SceneTest, DisabledInItsCreationAComponentIsNeitherEnabledNorStarted)
{
    Node& node = Node::Create("node");
    node.SetActive(false);
    node.Add<Witness>().disableInCreate = true;
    node.SetActive(true);
    Host::Step(0.1);
    EXPECT_EQ(Seen(), "w.create ");
}

TEST_F(SceneTest, DestroyedIsGoneAtOnceForEveryHolderAndSearch)
{
    Node& parent = Node::Create("parent");
    const Ref<Node> child = &Node::Create("child", &parent);
    const Ref<Witness> witness = &child->Add<Witness>();
    child->Destroy();
    EXPECT_FALSE(child);
    EXPECT_FALSE(witness);
    EXPECT_EQ(parent.Find("child"), nullptr);
    EXPECT_EQ(Scenes::FindFirst<Witness>(), nullptr);
    EXPECT_THROW(child->SetActive(true), MissingObject);
}

TEST_F(SceneTest, TheEndComesOnceWhateverIsDoneInIt)
{
    using End = void (*)(Witness&);
    const End ends[] = {[](Witness& w) { w.Destroy(); }, [](Witness& w) { w.Owner().Parent()->Destroy(); },
                        [](Witness& w) { w.Owner().SetActive(true); },
                        [](Witness& w) { w.Owner().SetParent(nullptr); }};
    for (const End end : ends) {
        Node& parent = Node::Create("parent");
        Witness& first = Node::Create("first", &parent).Add<Witness>();
        Node::Create("second", &parent).Add<Witness>();
        first.when[".destroy"] = [&] { end(first); };
        Seen();
        first.Owner().Destroy();
        parent.Destroy();
        EXPECT_EQ(Seen(), "w.disable w.destroy w.disable w.destroy ");
        Host::Step(0.1);
        EXPECT_EQ(Seen(), "w.freed w.freed ");
    }
}

TEST_F(SceneTest, ANodeMayRemoveItsSceneInItsOwnEnd)
{
    Scenes::Register("last", [] { Node::Create("child", &Node::Create("parent").Add<Witness>().Owner()); });
    Scenes::Load("last");
    Node& parent = need(Scenes::FindActive("parent"), "parent");
    parent.Get<Witness>()->when[".destroy"] = [&] {
        Scenes::Unload("last");
        EXPECT_EQ(parent.Parent(), nullptr);
        EXPECT_THROW(parent.Child(0).SetParent(nullptr), MissingObject);
    };
    parent.Destroy();
    Host::Step(0.1);
}

TEST_F(SceneTest, WhoeverJoinsOrLeavesMeanwhileHearsOfTheEnd)
{
    Node& parent = Node::Create("parent");
    Witness& a = Add(Node::Create("a", &parent), "a");
    Witness& b = Add(Node::Create("b", &parent), "b");
    Witness& c = Add(Node::Create("c", &parent), "c");
    Witness& other = Add(Node::Create("other"), "o");
    b.when[".disable"] = [&] {
        a.Owner().Destroy();
        b.Owner().Destroy();
    };
    Seen();
    parent.SetActive(false);
    EXPECT_EQ(Seen(), "a.disable b.disable a.destroy b.destroy c.disable ");
    c.when[".destroy"] = [&] { other.Owner().SetParent(&parent); };
    parent.Destroy();
    EXPECT_EQ(Seen(), "c.destroy o.disable o.destroy ");
}

TEST_F(SceneTest, AComponentIsFoundByTheTypesThatItDerivesFrom)
{
    struct Expert : Witness
    {
    };
    Node& node = Node::Create("node");
    Expert& expert = node.Add<Expert>();
    EXPECT_EQ(node.Get(ComponentType::Of<Witness>()), &expert);
    EXPECT_EQ(Node::Create("other").Get(ComponentType::Of<Witness>()), nullptr);
}

TEST_F(SceneTest, ClonesFollowReferencesInsideAndKeepThoseOutside)
{
    Node& outside = Node::Create("outside");
    Node& root = Node::Create("root");
    Node& leaf = Node::Create("leaf", &root);
    root.SetLocalPosition({1, 2, 3});
    Witness& first = root.Add<Witness>();
    Witness& second = leaf.Add<Witness>();
    first.target = &leaf;
    first.other = &second;
    second.target = &outside;

    Node& copy = root.Clone();
    EXPECT_EQ(copy.Name(), "root(Clone)");
    EXPECT_EQ(copy.Position(), (Vector3{1, 2, 3}));
    EXPECT_EQ(copy.Get<Witness>()->target, copy.Find("leaf"));
    EXPECT_EQ(copy.Get<Witness>()->other, copy.Find("leaf")->Get<Witness>());
    EXPECT_EQ(copy.Find("leaf")->Get<Witness>()->target, &outside);
}

TEST_F(SceneTest, ANodeKeepsItsPlaceInTheWorldOrNotWhenItMoves)
{
    Node& parent = Node::Create("parent");
    parent.SetPosition({10, 0, 0});
    parent.SetDegrees({0, 90, 0});
    parent.SetLocalScale({0.01f, 0.01f, 0.01f}); // as of a model in centimetres
    Node& node = Node::Create("node");
    node.SetPosition({12, 0, 0});

    node.SetParent(&parent);
    EXPECT_NEAR(Distance(node.Position(), {12, 0, 0}), 0, 1e-5);
    EXPECT_NEAR(Distance(node.LocalPosition(), {0, 0, 200}), 0, 1e-3);
    EXPECT_NEAR(node.LocalScale().x, 100, 1e-3);
    node.SetParent(nullptr, false);
    EXPECT_NEAR(Distance(node.Position(), {0, 0, 200}), 0, 1e-3);
    EXPECT_THROW(parent.SetParent(&Node::Create("below", &parent)), InvalidOperation);
}

TEST_F(SceneTest, SceneLoadsDropAllButSurvivors)
{
    Scenes::Register("Next", [] { Node::Create("new"); });
    Node::Create("old");
    Node::Create("kept").SurviveSceneLoads();
    const auto load = Scenes::LoadAsync("Next");
    load->allowActivation = false;
    for (int i = 0; i < 3; ++i)
        Host::Step(0.1);
    EXPECT_FLOAT_EQ(load->Progress(), 0.9f);
    EXPECT_TRUE(Scenes::FindActive("old"));
    load->allowActivation = true;
    Host::Step(0.1);
    EXPECT_TRUE(load->IsDone());
    EXPECT_FALSE(Scenes::FindActive("old"));
    EXPECT_TRUE(Scenes::FindActive("kept"));
    EXPECT_TRUE(Scenes::Active().FindRoot("new"));
}

TEST_F(SceneTest, ASceneAlsoReplacesThoseThatAreStillLoading)
{
    Scenes::Register("Next", [] { Node::Create("new"); });
    Scenes::Register("Part", [] { Node::Create("part"); });
    const auto before = Scenes::LoadAsync("Part", true);
    Scenes::Load("Next");
    const auto after = Scenes::LoadAsync("Part", true);
    for (int i = 0; i < 3; ++i)
        Host::Step(0.1);
    EXPECT_TRUE(before->IsDone());
    EXPECT_LT(before->Progress(), 1);
    EXPECT_EQ(after->Progress(), 1);
    EXPECT_EQ(Scenes::All().size(), 2u);
}

TEST_F(SceneTest, ASceneFromATemplateIsOneWhole)
{
    ComponentType::Register<Witness>("Tests.Witness");
    Template::RegisterLoader();
    TestAssets store;
    store.files["Scenes/Town.node"] =
        "node Town { node A { Witness { other = B } }\n node B { Witness { } } }";
    Scenes::Load("Town");
    const Scene& town = Scenes::Active();
    EXPECT_EQ(town.FindRoot("A")->Get<Witness>()->other, town.FindRoot("B")->Get<Witness>());

    EXPECT_THROW(Scenes::Load("Twon"), MissingObject);
    EXPECT_TRUE(town.FindRoot("A"));
    Scenes::Load(town.Name());
    EXPECT_EQ(Scenes::All().size(), 1u);

    store.files["Scenes/Camp.node"] = "node Camp { Witness {} }"; // only nodes below the top are in a scene
    const RecordingLogger log;
    Scenes::Load("Camp");
    EXPECT_EQ(log.lines.size(), 1u);
}

TEST_F(SceneTest, ALoadInsideAnotherComesAfterIt)
{
    Scenes::Register("First", [] {
        Scenes::Load("Second");
        Node::Create("first");
    });
    Scenes::Register("Second", [] { Node::Create("second"); });
    Scenes::Load("First");
    EXPECT_TRUE(Scenes::Active().FindRoot("first"));
    Host::Step(0.1);
    Host::Step(0.1);
    EXPECT_FALSE(Scenes::FindActive("first"));
    EXPECT_TRUE(Scenes::Active().FindRoot("second"));
}

TEST_F(SceneTest, ASceneIsLoadedAgainWithoutItsSurvivors)
{
    TestAssets store;
    store.files["Scenes/Hall.node"] = "node Hall { node Lamp { } node Guest { } }";
    Scenes::Load("Hall");
    Node& lamp = *Scenes::Active().FindRoot("Lamp");
    lamp.SurviveSceneLoads();
    Scenes::Load("Hall");
    EXPECT_FALSE(Scenes::Active().FindRoot("Lamp"));
    EXPECT_TRUE(Scenes::Active().FindRoot("Guest"));
    lamp.Destroy();
    Scenes::Load("Hall");
    EXPECT_TRUE(Scenes::Active().FindRoot("Lamp"));
}

TEST_F(SceneTest, WhatIsMadeWhileAllEndsEndsToo)
{
    Node::Create("manager").SurviveSceneLoads();
    Node::Create("node").Add<Witness>().when[".destroy"] = [] { Node::Create("late").SurviveSceneLoads(); };
    Scenes::Clear();
    EXPECT_TRUE(Scenes::All().empty());
}

Routine WaitForFrameEnd(std::string& out)
{
    out += "first ";
    co_yield Wait::EndOfFrame();
    out += "end ";
    co_yield Wait::Seconds(0.25);
    out += "later ";
}

TEST_F(SceneTest, RoutinesRunWithTheirComponent)
{
    Witness& witness = Node::Create("node").Add<Witness>();
    Seen();
    witness.StartCoroutine(WaitForFrameEnd(Witness::seen));
    EXPECT_EQ(Seen(), "first ");
    Host::Step(0.1);
    EXPECT_EQ(Seen(), "w.start w.frame w.late end ");
    witness.SetEnabled(false);
    Seen();
    for (int i = 0; i < 3; ++i)
        Host::Step(0.1);
    EXPECT_EQ(Seen(), "later ");

    witness.StartCoroutine(WaitForFrameEnd(Witness::seen));
    witness.Owner().SetActive(false);
    Host::Step(0.1);
    EXPECT_EQ(Seen(), "first ");
}

Routine WaitWith(std::shared_ptr<void> held)
{
    co_yield Wait::Seconds(1);
    held.reset();
}

TEST_F(SceneTest, RoutinesEndBeforeTheMemoryOfTheirComponent)
{
    Witness& witness = Node::Create("node").Add<Witness>();
    witness.StartCoroutine(WaitWith({&witness, [](Witness* w) { w->Note(".routine"); }}));
    witness.StartCoroutine(WaitForFrameEnd(Witness::seen));
    Host::OnStage(Host::Stage::Draw, [&] {
        Seen();
        witness.Owner().Destroy();
    });
    Host::Step(0.1);
    EXPECT_EQ(Seen(), "w.disable w.routine w.destroy w.freed ");
}

TEST_F(SceneTest, TemplatesGiveWholeTrees)
{
    ComponentType::Register<Witness>("Tests.Witness");
    const auto made = Template::Read(R"(
        node Window {   # a comment
            position = 1 2.5 -3
            Witness { name = "two words", other = Body/Leaf }
            node Body {
                active = false
                node Leaf { Tests.Witness { name = leaf, target = . } }
            }
        })",
                                     "Window.node");
    EXPECT_EQ(Seen(), "");
    Node& window = made->Root().Clone();
    EXPECT_EQ(Seen(), "two words.create two words.enable ");
    Witness& leaf = *window.Find("Body/Leaf")->Get<Witness>();
    EXPECT_EQ(window.Get<Witness>()->other, &leaf);
    EXPECT_EQ(leaf.target, &window);
    EXPECT_EQ(window.Position(), (Vector3{1, 2.5f, -3}));
}

TEST_F(SceneTest, TemplatesSayWhereTheyAreWrong)
{
    ComponentType::Register<Witness>("Tests.Witness");
    const std::pair<const char*, const char*> cases[] = {
        {"", "f:1: expected node, found the end of the file"},
        {"node A {\n position = 1 2\n}", "f:2: expected 3 numbers for position, found \"1 2\""},
        {"node A {\n\n Witnes { }\n}", "f:3: expected the name of a component, found Witnes"},
        {"node A { Witness {\n nam = x } }",
         "f:2: expected a field of Witness (enabled, name, target, other, disableInCreate), found nam"},
        {"node A { Witness {\n other = B } }",
         "f:2: expected the path of a node that has what the field refers to for other, found \"B\""},
        {"node A {\n name = \"x\n", "f:2: expected the closing quote of this text"},
        {"node A {", "f:1: expected a name or }, found the end of the file"},
    };
    for (const auto& [text, message] : cases) {
        try {
            Template::Read(text, "f");
            ADD_FAILURE() << text;
        } catch (const FormatError& error) {
            EXPECT_STREQ(error.what(), message);
        }
    }
}

TEST_F(SceneTest, AWalkOverChildrenMayDestroyThem)
{
    // While "b" is visited, these go.
    for (const std::string_view doomed : {"b", "ab", "bc", "c", "abcd"}) {
        Node& parent = Node::Create("parent");
        for (const char* name : {"a", "b", "c", "d"})
            Node::Create(name, &parent);
        std::string visited;
        for (Node* child : parent.Children()) {
            visited += child->Name();
            if (child->Name() != "b") continue;
            for (const char name : doomed)
                parent.Find({&name, 1})->Destroy();
        }
        std::string expected = "abcd";
        std::erase_if(expected, [&](char name) { return name > 'b' && doomed.find(name) != doomed.npos; });
        EXPECT_EQ(visited, expected) << doomed;
    }
}

TEST_F(SceneTest, NodesAreDestroyedLater)
{
    const Ref<Node> soon = &Node::Create("soon");
    const Ref<Node> late = &Node::Create("late");
    soon->DestroyLater();
    late->DestroyLater(1);
    late->SetActive(false);
    EXPECT_TRUE(soon);
    Host::Step(0.6);
    EXPECT_TRUE(!soon && late);
    Host::Step(0.6);
    EXPECT_FALSE(late);
}

} // namespace
} // namespace zolt::host
