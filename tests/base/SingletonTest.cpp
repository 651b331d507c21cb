#include "base/Singleton.h"

#include <gtest/gtest.h>

#include <string>

namespace zolt {
namespace {

std::string s_ended;

struct First : Singleton<First>
{
    ~First() { s_ended += '1'; }
    void Restart()
    {
        Clear();
        number = Instance().number + 1;
    }
    int number = 1;
};

struct Second : Singleton<Second>
{
    ~Second() { s_ended += '2'; }
    int number = First::Instance().number;
};

struct Failing : Singleton<Failing>
{
    Failing()
    {
        if (++s_tries == 1) throw Error("not yet");
        EXPECT_THROW(Instance(), InvalidOperation);
    }
    static inline int s_tries = 0;
};

TEST(Singleton, IsMadeOnceAndEndsInReverseOrder)
{
    s_ended.clear();
    EXPECT_EQ(First::GetSingle(), nullptr);
    Second::CreateInstance();
    EXPECT_EQ(&First::Instance(), First::GetSingle());
    Singletons::EndAll();
    EXPECT_EQ(s_ended, "21");
    EXPECT_EQ(First::GetSingle(), nullptr);
}

TEST(Singleton, MayForgetItselfWhileItRuns)
{
    s_ended.clear();
    First& forgotten = First::Instance();
    forgotten.Restart();
    EXPECT_NE(&First::Instance(), &forgotten);
    EXPECT_EQ(forgotten.number, 2);
    EXPECT_EQ(s_ended, "");
    Singletons::EndAll();
    EXPECT_EQ(s_ended, "11");
}

TEST(Singleton, TriesAgainAfterAFailure)
{
    Failing::s_tries = 0;
    EXPECT_THROW(Failing::Instance(), Error);
    Failing::CreateInstance();
    EXPECT_NE(Failing::GetSingle(), nullptr);
    Singletons::EndAll();
}

} // namespace
} // namespace zolt
