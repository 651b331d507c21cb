#pragma once

#include "host/Host.h"

#include <gtest/gtest.h>

namespace zolt {

/// The run of a test ends after its fixture is gone. With this base it ends before, for a fixture whose
/// members the run's end still needs: a folder, a window, what listeners write into.
class RunTest : public testing::Test
{
protected:
    void TearDown() override { host::Host::End(); }
};

} // namespace zolt
