/*
 * Checks that random draws keep to a range without its upper end, repeat after the same seed, and
 * can be drawn without duplicates.
 */
#include "base/math/Random.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

TEST(Random, DrawsEachNumberOnceAndNoMoreThanThereAre)
{
    Random::Seed(1);
    EXPECT_TRUE(GetUniqueRandomArray(3, 6, 0).empty());
    // From 3 up to 6 there are only three numbers, so asking for five returns those three.
    for (const int count : {3, 5}) {
        std::vector<int> numbers = GetUniqueRandomArray(3, 6, count);
        std::ranges::sort(numbers);
        EXPECT_EQ(numbers, (std::vector{3, 4, 5}));
    }
}

TEST(Random, RepeatsItselfAfterASeedAndKeepsToItsRange)
{
    std::vector<int> draws[2];
    for (std::vector<int>& numbers : draws) {
        Random::Seed(7);
        for (int i = 0; i < 100; ++i)
            numbers.push_back(Random::Range(-2, 3));
    }
    EXPECT_EQ(draws[0], draws[1]);
    const auto [least, greatest] = std::ranges::minmax(draws[0]);
    EXPECT_EQ(least, -2);
    EXPECT_EQ(greatest, 2);
    // An empty range gives its lower end.
    EXPECT_EQ(Random::Range(5, 5), 5);
}

} // namespace
} // namespace zolt
