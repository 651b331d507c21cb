// The main function of every test program: each test is a run of its own.
#include "host/Host.h"

#include <gtest/gtest.h>

#include <stdlib.h>

namespace {

class RunForEachTest : public testing::EmptyTestEventListener
{
    void OnTestStart(const testing::TestInfo&) override { zolt::host::Host::Start(); }
    void OnTestEnd(const testing::TestInfo&) override { zolt::host::Host::End(); }
};

} // namespace

int main(int count, char** arguments)
{
    setenv("no_proxy", "*", 1); // a proxy doesn't reach the tests' own servers
    testing::InitGoogleTest(&count, arguments);
    testing::UnitTest::GetInstance()->listeners().Append(new RunForEachTest);
    return RUN_ALL_TESTS();
}
