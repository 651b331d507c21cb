#include "script/binding/Class.h"
#include "host/system/EngineLog.h"
#include "script/binding/LuaCallCSharpConfigAutoGen.h"
#include "script/lower/LowerFloors.h"

#include <gtest/gtest.h>

#include <numeric>

namespace zolt {
namespace {

enum class Camp : uint8_t
{
    Red = 1,
    Blue
};

struct Point
{
    static constexpr bool kIsValue = true;

    float x = 0, y = 0;

    bool operator==(const Point&) const = default;
};
Point Plus(const Point& a, const Point& b) { return {a.x + b.x, a.y + b.y}; }

struct Item
{
    int price = 0;
};

class Unit : public Living
{
public:
    virtual ~Unit() = default;

    static constexpr int kMaxLevel = 25;
    static inline int s_made = 0;
    static std::string Greet(const std::string& name) { return "hello " + name; }

    const std::string& Name() const { return m_name; }
    void SetName(const std::string& name) { m_name = name; }

    int Hit(int damage, float factor)
    {
        if (damage < 0) throw InvalidArgument("no negative damage");
        return hp -= static_cast<int>(static_cast<float>(damage) * factor);
    }
    std::string Say(int) { return "int"; }
    std::string Say(const std::string&) const { return "text"; }
    static std::string Say(const Unit&, const Unit&, Camp) { return "unit"; }
    bool FindPlace(int key, Point& into, int& slot, std::string& where) const
    {
        into.x = 5;
        slot = key + 1;
        where = "here";
        return key > 0;
    }
    const ZoltList<int>& Skills() const { return skills; }
    std::vector<Item>& Bag(const std::string& name) { return bags[name]; }
    Item& Weapon() { return weapon; }
    void Put(const std::string& name, const Item& first)
    {
        for (int i = 0; i < 100; ++i)
            bags[std::to_string(i)]; // moves the others
        bags[name] = {first};
    }
    static bool Count(std::string_view text, int& sum, std::vector<int>& lengths)
    {
        sum += static_cast<int>(text.size());
        lengths.push_back(static_cast<int>(text.size()));
        return !text.empty();
    }
    static bool IsThere(const Unit* unit) { return unit; }

    int hp = 100;
    const int id = 7;
    Camp camp = Camp::Blue;
    Point place{1, 2};
    ZoltList<int> skills;
    OrderedMap<std::string, Point> marks;
    std::shared_ptr<Item> item = std::make_shared<Item>();
    Item weapon;
    OrderedMap<std::string, std::vector<Item>> bags;
    Ref<Unit> target;
    int slots[3] = {4, 5, 6};

private:
    std::string m_name = "Xu";
};

class Hero : public Unit
{
public:
    int level = 3;
};

struct School
{
};

struct Arena : Singleton<Arena>
{
    int round = 1;
    std::vector<int> scores;

    int NextRound() { return ++round; }
};

struct World
{
    World()
    {
        Class<Camp>(lua, "Unit.Camp").Members<Camp::Red, Camp::Blue>();
        Class<Point>(lua, "Point")
            .Constructors<Point(), Point(float, float)>()
            .Members<&Point::x, &Point::y>()
            .Member<&Plus>("__add");
        Class<Item>(lua, "Item").Constructors<Item(int)>().Members<&Item::price>();
        Class<Unit>(lua, "Unit")
            .Members<&Unit::hp, &Unit::id, &Unit::camp, &Unit::place, &Unit::skills, &Unit::marks,
                     &Unit::item, &Unit::target, &Unit::slots, &Unit::kMaxLevel, &Unit::s_made, &Unit::Greet,
                     &Unit::FindPlace, &Unit::Skills, &Unit::weapon, &Unit::bags, &Unit::Bag, &Unit::Weapon,
                     &Unit::Put, &Unit::IsThere>()
            .MemberWith<&Unit::Count, OrEmpty<std::string_view>, InOut<int>, Out<std::vector<int>>>()
            .Member<&Unit::Hit>("Hit", 1.0f)
            .Overloads<overload<int>(&Unit::Say), overload<const std::string&>(&Unit::Say),
                       overload<const Unit&, const Unit&, Camp>(&Unit::Say)>()
            .Property<&Unit::Name, &Unit::SetName>();
        Class<Hero, Unit>(lua, "Hero").Members<&Hero::level>();

        hero.skills.Add(10);
        hero.skills.Add(20);
        hero.marks["home"] = {1, 1};
        lua.Set("unit", hero);
        lua.Set("hero", static_cast<Unit*>(&hero));
    }

    /// The values of an expression, or the first line of its error.
    std::string Evaluate(const std::string& expression)
    {
        lua.Run(R"(
            function Show(...)
                local texts = table.pack(...)
                for i = 1, texts.n do texts[i] = tostring(texts[i]):gsub(': 0x.*', '') end
                return table.concat(texts, ' ')
            end
            function Walk(container)
                local texts = {}
                for key, value in pairs(container) do table.insert(texts, key .. '=' .. Show(value)) end
                return table.concat(texts, ' ')
            end
            function Each(container, work)
                for key in pairs(container) do work(container, key) end
            end
            function First(container)
                local each = container:GetEnumerator()
                return each:MoveNext() and each.Current
            end
            function Set(object, key, value) object[key] = value end
        )");
        try {
            lua.Run("result = Show(" + expression + ")");
        } catch (const ScriptError& error) {
            const std::string text = error.what();
            const size_t begin = text.find(": ") + 2; // behind the place in the script
            return text.substr(begin, text.find('\n') - begin);
        }
        return lua.Get<std::string>("result");
    }

    Hero hero;
    LuaMachine lua;
};

TEST(Class, ScriptsReachItsMembers)
{
    const std::pair<const char*, const char*> cases[] = {
        {"unit.hp, hero.level", "100 3"},
        {"unit == hero, rawequal(unit, hero)", "true true"},
        {"unit:Hit(30, 0.5), unit:Hit(5)", "85 80"},
        {"Unit.Greet('Li')", "hello Li"},
        {"Unit.kMaxLevel, Unit.s_made, Unit.Camp.Blue, unit.camp", "25 0 2 2"},
        {"unit:Say(1), unit:Say('a'), unit:Say(unit, Unit.Camp.Red)", "int text unit"},
        {"unit:FindPlace(3)", "true Point 4 here"},
        {"(Unit.Count(nil, 2))", "false"},
        {"select(3, Unit.Count('abc', 2))[0], (select(2, Unit.Count('abc', 2)))", "3 5"},
        {"Set(unit.weapon, 'price', 3), Set(unit:Weapon(), 'price', unit.weapon.price + 1), "
         "unit.weapon.price",
         "nil nil 4"},
        {"(Point(1, 2) + unit.place).y", "4.0"},
        {"Point(1, 2) == unit.place, Point() == unit.place, unit.place == unit", "true false false"},
        {"unit.target, unit.missing", "nil nil"},
        // Lists and maps are live.
        {"unit.skills.Count, #unit.skills, unit.skills[1], unit.slots[2]", "2 2 20 6"},
        {"unit.skills:Add(30), unit:Skills()[2], unit.skills:IndexOf(30)", "nil 30 2"},
        {"unit.marks['home'].x, unit.marks.away, unit.marks:TryGetValue('away')", "1.0 nil false"},
        {"Set(unit.marks, 'home', Point(5, 6)), unit.marks.home.x", "nil 5.0"},
        {"Walk(unit.skills), Walk(unit.marks)", "0=10 1=20 home=Point"},
        {"Walk(unit.marks.Keys), unit.marks.Values[0].x, First(unit.marks).Key", "0=home 1.0 home"},
        {"Each(unit.skills, function(list, i) list[i] = 1 end), Walk(unit.skills)", "nil 0=1 1=1"},
        {"Each(unit.skills, function(list, i) list:RemoveAt(i) end)",
         "Collection was modified; enumeration operation may not execute."},
        {"Each(unit.marks, function(map, key) map:Remove(key); map.away = Point() end)",
         "Collection was modified; enumeration operation may not execute."},
        // What doesn't fit is an error of the script.
        {"unit:Hit()", "bad argument #1 to 'Hit' (integer that fits expected, got nil)"},
        {"unit:Hit(-1)", "no negative damage"},
        {"unit.Hit(Point(), 1)", "bad argument #1 to 'Hit' (Unit expected, got Point)"},
        {"Point(1)", "no function of this name takes these arguments, only () or (number, number)"},
        {"unit:Say({})",
         "no function of this name takes these arguments, only (integer) string or (string) string or "
         "(Unit, Unit.Camp) string"},
        {"unit.Say(1)", "bad argument #1 to 'Say' (Unit expected, got number)"},
        {"unit.skills[9]", "out of range (parameter index)"},
        {"Set(unit, 'hp', 'x')", "hp: integer that fits expected, got string"},
        {"Set(unit, 'Name', {})", "Name: string expected, got table"},
        {"Set(unit, 'Name', nil), #unit.Name", "nil 0"},
        {"Set(unit, 'id', 8)", "id: can only be read"},
        {"Set(unit, 'hpp', 8)", "hpp: no such member"},
        {"Set(unit:Skills(), 0, 8)", "list can only be read"},
    };
    for (const auto& [expression, expected] : cases)
        EXPECT_EQ(World().Evaluate(expression), expected) << expression;
}

/// Adds the sum.
void Total(std::vector<int>& numbers)
{
    numbers.push_back(std::accumulate(numbers.begin(), numbers.end(), 0));
}
void Enroll(OrderedMap<std::string, int>* pupils)
{
    if (pupils) (*pupils)["Xu"] = 7;
}
/// Gives the list that it was passed, after some work on it.
constexpr const char* kDo =
    "function Do(list, work, ...) local result = work(list, ...) return result or list end ";

TEST(ScriptList, ScriptsMakeContainersAndPassThemForAllKinds)
{
    const std::pair<const char*, const char*> cases[] = {
        // What the client fills.
        {"table.unpack(Do({1, 2}, School.Total))", "1 2 3"},
        {"Walk(Do(List({1, 2}), School.Total)), Walk(Do(unit.skills, School.Total))",
         "0=1 1=2 2=3 0=10 1=20 2=30"},
        {"Do({Li = 1}, School.Enroll).Xu, Walk(Do(Dictionary({Li = 1}), School.Enroll))", "7 Li=1 Xu=7"},
        {"School.Enroll(nil), School.Enroll({a = 'x'})",
         "bad argument #1 to 'Enroll' (integer that fits expected, got string)"},
        {"School.Total(nil)", "bad argument #1 to 'Total' (list expected, got nil)"},
        {"School.Enroll(List())", "bad argument #1 to 'Enroll' (map expected, got List)"},
        // What all lists can do.
        {"Walk(Do(List({3, 1, 2}), List.Sort)), Walk(Do(unit.slots, List.Sort, function(a, b) return b - a "
         "end))",
         "0=1 1=2 2=3 0=6 1=5 2=4"},
        {"Do(unit.bags.left, List.Sort, function(a, b) return a.price - b.price end)[0].price", "1"},
        {"Do(List({string.byte(('ab'):rep(50), 1, -1)}), List.Sort)[49]", "97"},
        {"(pcall(List.Sort, List({1, 'a'})))", "false"},
        {"Do(List({2, 1}), function(list) list:Sort(function() list:Clear() return 0 end) end)",
         "the list was changed while it was sorted"},
        {"Do(List({1, 2, 3, 4}), function(list) for _ = 1, 999 do list:Sort(function() return "
         "math.random(-1, 1) end) end end).Count",
         "4"},
        {"Walk(Do(unit.skills, List.AddRange, unit.skills)), Do(unit.skills:ToArray(), List.Clear).Count, "
         "unit.skills.Count",
         "0=10 1=20 2=10 3=20 0 4"},
        {"unit.bags.left:RemoveAt(2)", "out of range (parameter index)"},
        {"Dictionary({[3] = 'c'})[3], Dictionary():ContainsKey('x'), List({unit})[0] == unit",
         "c false true"},
    };
    for (const auto& [expression, expected] : cases) {
        World world;
        BindContainers(world.lua);
        Class<School>(world.lua, "School").Members<&Total, &Enroll>();
        world.hero.bags["left"] = {{3}, {1}};
        world.lua.Run(kDo);
        EXPECT_EQ(world.Evaluate(expression), expected) << expression;
    }
}

TEST(ScriptObject, WhatScriptsHoldNeverDangles)
{
    World world;
    auto unit = std::make_unique<Hero>();
    unit->skills.Add(1);
    const std::shared_ptr<Item> item = unit->item;
    world.lua.Set("unit", *unit);
    world.lua.Run("skills, item, place = unit.skills, unit.item, unit.place; item.price = 9; place.x = 9");
    EXPECT_EQ(item->price, 9);
    EXPECT_EQ(unit->place.x, 1);
    EXPECT_EQ(world.Evaluate("IsAlive(unit), rawequal(skills, unit.skills)"), "true true");

    unit = nullptr;
    EXPECT_EQ(item.use_count(), 2);
    EXPECT_EQ(world.Evaluate("IsAlive(unit), item.price, Unit.IsThere(unit)"), "false 9 false");
    EXPECT_EQ(world.Evaluate("unit.hp"), "missing: Unit that is gone");
    EXPECT_EQ(world.Evaluate("skills[0]"), "missing: list that is gone");

    world.lua.Run("item = nil");
    world.lua.CollectGarbage();
    EXPECT_EQ(item.use_count(), 1);
}

TEST(ScriptObject, WhatLiesInAContainerMovesAndGoesWithIt)
{
    World world;
    world.hero.bags["left"] = {{1}, {2}};
    world.lua.Run("bag = unit.bags.left; second = bag[1]; copy = unit:Bag('left')");
    for (int i = 0; i < 100; ++i) {
        world.hero.bags[std::to_string(i)];
        world.hero.bags["left"].push_back({i});
    }
    world.lua.Run("second.price = 20");
    EXPECT_EQ(world.hero.bags["left"][1].price, 20);

    world.lua.Run("unit:Put('right', second)");
    EXPECT_EQ(world.hero.bags["right"][0].price, 20);

    world.hero.bags["left"].resize(1);
    EXPECT_EQ(world.Evaluate("IsAlive(bag), IsAlive(second)"), "true false");
    world.hero.bags.Clear();
    EXPECT_EQ(world.Evaluate("IsAlive(bag), copy[1].price"), "false 2");
    EXPECT_EQ(world.Evaluate("Set(copy[1], 'price', 3)"), "Item can only be read");
}

TEST(Class, StaticsAreThoseOfTheCurrentInstance)
{
    LuaMachine lua;
    Class<Arena>(lua, "Arena").Statics<&Arena::round, &Arena::NextRound>().Static<&Arena::scores>("all");
    lua.Run("Arena.round = 5; Arena.all:Add(Arena.NextRound())");
    EXPECT_EQ(Arena::Instance().scores, std::vector{6});
    Arena::Instance().Clear();
    lua.Run("assert(Arena.round == 1 and #Arena.all == 0 and Arena.GetSingle() == Arena.Instance)");
    lua.Run("Arena.Instance:Clear(); assert(not Arena.GetSingle()); Arena.CreateInstance(); "
            "assert(Arena.GetSingle())");
}

struct Unlisted
{
    int number = 0;
};

TEST(LuaCallCSharpConfigAutoGen, NamesTheTypesThatScriptsReachUnlisted)
{
    auto& types = LuaCallCSharpConfigAutoGen::Instance();
    LuaMachine lua;
    lua.Set("known", Item());
    lua.Set("unlisted", Unlisted());
    lua.Run("assert(unlisted.number == nil and unlisted.text == nil and known.number == nil)");
    Class<Item>(lua, "Item");
    types.Output();
    EXPECT_EQ(host::EngineLog::Entries().back().text, "[Log] typeof(zolt.(anonymous namespace).Unlisted),\n");
}

} // namespace
} // namespace zolt
