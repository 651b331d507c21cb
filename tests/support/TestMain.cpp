// The main function of every test program: each test is a run of its own.
#include "base/Singleton.h"

#include <gtest/gtest.h>

namespace {

class RunEnder : public testing::EmptyTestEventListener
{
    void OnTestEnd(const testing::TestInfo&) override {}
};

} // namespace

int main(int count, char** arguments)
{
    testing::InitGoogleTest(&count, arguments);
    testing::UnitTest::GetInstance()->listeners().Append(new RunEnder);
    return RUN_ALL_TESTS();
}
