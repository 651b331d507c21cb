#include "base/containers/ShareData.h"
#include "base/Error.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

TEST(ShareData, MakesADefaultOnceForEachDictionary)
{
    const ShareDataProperty<std::vector<int>> numbers("numbers", [] { return std::vector<int>{1}; });
    const ShareDataProperty<std::vector<int>> sameName("numbers");
    const ShareDataProperty<int> nameless;
    ShareDataDictionary first, second;
    first.Get(numbers).push_back(2);
    first.Set(nameless, 5);
    EXPECT_EQ(first.Get(sameName).size(), 2u);
    EXPECT_EQ(second.Get(numbers).size(), 1u);
    EXPECT_EQ(first.Get(nameless), 5);
    EXPECT_EQ(first.Get(ShareDataProperty<int>()), 0);
    EXPECT_THROW(first.Get(ShareDataProperty<int>("numbers")), std::bad_any_cast);
}

TEST(ShareData, ListenersHearOfAWriteBeforeAndAfterItAndMayRefuseIt)
{
    ShareDataProperty<int> number;
    ShareDataDictionary data;
    std::vector<int> heard;
    const auto listen = [&](const ShareDataProperty<int>& property) { heard.push_back(data.Get(property)); };
    number.BeforeSetPropertyEvent.emplace_back(listen);
    number.AfterSetPropertyEvent.emplace_back(listen);
    data.Set(number, 3);
    data.Set(number, 3);
    EXPECT_EQ(heard, std::vector<int>({0, 3, 3, 3}));

    number.BeforeSetPropertyEvent.emplace_back([](const auto&) { throw Error("no"); });
    EXPECT_THROW(data.Set(number, 4), Error);
    EXPECT_EQ(data.Get(number), 3);
}

} // namespace
} // namespace zolt
