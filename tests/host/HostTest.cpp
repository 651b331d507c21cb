#include "host/Host.h"
#include "host/scene/Component.h"
#include "host/scene/Node.h"

#include <gtest/gtest.h>

#include <memory>

namespace zolt::host {
namespace {

TEST(Host, FreesWhatHasEndedAfterTheFrameAndOnRequestWhatIsBuriedBefore)
{
    struct Button : Component
    {
        std::shared_ptr<int> value;
    };
    auto window = std::make_shared<int>(), model = std::make_shared<int>();
    const std::weak_ptr<int> ofWindow = window, ofButton = model;
    Button& button = Node::Create("button").Add<Button>();
    button.value = std::move(model);

    Host::Bury(std::move(window));
    button.Owner().Destroy();
    EXPECT_FALSE(ofWindow.expired() || ofButton.expired());
    Host::FreeBuried();
    EXPECT_TRUE(ofWindow.expired());
    EXPECT_FALSE(ofButton.expired()) << "its own click may have destroyed it";

    Host::Bury(window = std::make_shared<int>());
    Host::Step(0.1);
    EXPECT_TRUE(ofButton.expired());
    EXPECT_EQ(window.use_count(), 1);
}

} // namespace
} // namespace zolt::host
