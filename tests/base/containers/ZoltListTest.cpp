#include "base/containers/ZoltList.h"

#include <gtest/gtest.h>

#include <string>

namespace zolt {
namespace {

using Ints = std::vector<int>;

ZoltList<int> List(const Ints& items) { return ZoltList<int>(items); }

TEST(ZoltList, KeepsWhatStandsBehindItsEndUntilItIsCleared)
{
    ZoltList<int> list = List({7, 8, 9});
    list.ClearValueTypeList();
    EXPECT_FALSE(list.Contains(7));
    list.SetSize(1);
    EXPECT_EQ(list[0], 7);
    list.SetSize(4); // grows: the slots go along
    EXPECT_EQ(list.ToArray(), Ints({7, 8, 9, 0}));
    list.RemoveLastWithoutClear();
    list.RemoveAt(2);
    list.SetSize(4);
    EXPECT_EQ(list.ToArray(), Ints({7, 8, 0, 0}));
    list.Clear();
    list.SetSize(2);
    EXPECT_EQ(list.ToArray(), Ints({0, 0}));
}

TEST(ZoltList, GrowsToDoubleAndAtLeastToFour)
{
    ZoltList<int> list;
    Ints capacities;
    for (int i = 0; i < 9; ++i) {
        list.Add(i);
        if (capacities.empty() || capacities.back() != list.Capacity()) capacities.push_back(list.Capacity());
    }
    EXPECT_EQ(capacities, Ints({4, 8, 16}));
    EXPECT_THROW(list.SetCapacity(8), OutOfRange);
    list.TrimExcess();
    EXPECT_EQ(list.Capacity(), 9);
}

TEST(ZoltList, TakesItsOwnElements)
{
    ZoltList<std::string> texts;
    for (const char* text : {"a text too long for its own little buffer", "b", "c", "d"})
        texts.Add(text);
    texts.Add(texts[0]);
    EXPECT_EQ(texts[4], texts[0]);

    ZoltList<int> list = List({1, 2, 3});
    list.InsertRange(1, list);
    EXPECT_EQ(list.ToArray(), Ints({1, 1, 2, 3, 2, 3}));
}

TEST(ZoltList, InsertsRemovesAndOrders)
{
    ZoltList<int> list = List({5, 3, 1});
    list.Insert(3, 4);
    list.Insert(0, 6);
    list.AddRange(Ints{2, 3});
    EXPECT_EQ(list.ToArray(), Ints({6, 5, 3, 1, 4, 2, 3}));
    EXPECT_TRUE(list.Remove(3));
    EXPECT_FALSE(list.Remove(9));
    list.Sort();
    EXPECT_EQ(list.ToArray(), Ints({1, 2, 3, 4, 5, 6}));
    EXPECT_EQ(list.BinarySearch(4), 3);
    EXPECT_EQ(list.BinarySearch(9), ~6);
    EXPECT_EQ(list.RemoveAll([](int i) { return i % 2 == 0; }), 3);
    EXPECT_EQ(list.BinarySearch(1, 2, 4), ~2);
    list.Reverse(1, 2);
    EXPECT_EQ(list.ToArray(), Ints({1, 5, 3}));
    list.RemoveRange(0, 2);
    EXPECT_EQ(list.ToArray(), Ints({3}));
}

TEST(ZoltList, SearchesFromBothEnds)
{
    const ZoltList<char> list(std::string_view("aba"));
    EXPECT_EQ(list.IndexOf('a'), 0);
    EXPECT_EQ(list.IndexOf('a', 1), 2);
    EXPECT_EQ(list.IndexOf('a', 1, 1), -1);
    EXPECT_EQ(list.IndexOf('a', 3), -1);
    EXPECT_EQ(list.LastIndexOf('a'), 2);
    EXPECT_EQ(list.LastIndexOf('a', 1), 0);
    EXPECT_EQ(list.LastIndexOf('a', 1, 1), -1);
    EXPECT_EQ(ZoltList<char>().LastIndexOf('a'), -1);
    EXPECT_EQ(list.Find([](char c) { return c > 'b'; }), '\0');
    EXPECT_EQ(list.FindAll([](char c) { return c == 'a'; }).Count(), 2);
}

TEST(ZoltList, AWalkNoticesChangesButNotStores)
{
    using Change = void (*)(ZoltList<int>&);
    const Change changes[] = {[](auto& list) { list.Add(1); },
                              [](auto& list) { list.RemoveAt(0); },
                              [](auto& list) { list.SetSize(3); },
                              [](auto& list) { list.Sort(); },
                              [](auto& list) { list = ZoltList<int>(); },
                              [](auto& list) { list.Clear(); }};
    for (const Change change : changes) {
        ZoltList<int> list = List({3, 2, 1});
        const auto walk = [&] {
            for (const int item : list)
                if (item == 1) change(list);
        };
        EXPECT_THROW(walk(), InvalidOperation);
    }

    ZoltList<bool> flags(3);
    flags.SetSize(3);
    for (bool& flag : flags) {
        flags[2] = true;
        flags.TrimExcess();
        flag = !flag;
    }
    EXPECT_EQ(flags.ToArray(), std::vector<bool>({true, true, false}));
}

TEST(ZoltList, ForEachFollowsChanges)
{
    ZoltList<int> list = List({1, 2, 3});
    Ints seen;
    list.ForEach([&](int item) {
        seen.push_back(item);
        list.Remove(item);
    });
    EXPECT_EQ(seen, Ints({1, 3}));
}

TEST(ZoltList, RefusesWhatLiesOutside)
{
    using Misuse = void (*)(ZoltList<int>&);
    const Misuse misuses[] = {[](auto& list) { list[3] = 1; },
                              [](auto& list) { list[-1] = 1; },
                              [](auto& list) { list.Insert(4, 1); },
                              [](auto& list) { list.RemoveAt(3); },
                              [](auto& list) { list.RemoveRange(1, 3); },
                              [](auto& list) { list.GetRange(0, -1); },
                              [](auto& list) { list.SetSize(-1); },
                              [](auto& list) { list.LastIndexOf(1, 3); },
                              [](auto& list) { list.CopyTo(std::span<int>()); },
                              [](auto&) { ZoltList<int>(-1); }};
    ZoltList<int> list = List({1, 2, 3});
    for (const Misuse misuse : misuses)
        EXPECT_THROW(misuse(list), Error);
    EXPECT_EQ(list.ToArray(), Ints({1, 2, 3}));
}

TEST(ZoltList, InsertingNothingKeepsWhatStandsBehind)
{
    ZoltList<std::string> list;
    list.Add("a text that is too long to lie inside the string");
    list.InsertRange(0, {});
    EXPECT_FALSE(list[0].empty());
}

} // namespace
} // namespace zolt
