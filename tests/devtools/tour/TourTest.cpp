#include "devtools/tour/Tour.h"

#include "base/Error.h"
#include "host/store/Files.h"
#include "tests/host/UiScreen.h"
#include "tests/support/TestFolder.h"

namespace zolt {
namespace {

using TourTest = host::UiScreen;

TEST_F(TourTest, MissesOnlyWhatThereHasBeen)
{
    const host::TestFolder folder;
    host::Node& screen = host::Node::Create("screen").Add<host::Canvas>().Owner();
    const Ref<host::Node> notice = &AddBox("Notice", screen);
    AddBox("Hidden", screen).SetActive(false);
    int frames = 0;
    Tour tour(folder.path, 1, [&](double) {
        host::Host::Step(0.5);
        if (++frames == 3) notice->Destroy();
        return true;
    });
    host::Files::Write(host::Files::data + "/Tour/Good.txt", "\xEF\xBB\xBF" // some editors begin so
                                                             "see Notice\nmiss Notice\nmiss Hidden");
    host::Files::Write(host::Files::data + "/Tour/Bad.txt", "miss Notise");
    tour.Walk("Good");
    try {
        tour.Walk("Bad");
        FAIL() << "it isn't there, but there is no such name either";
    } catch (const Error& error) {
        EXPECT_STREQ(error.what(), "Bad.txt:1: miss Notise\nthere has never been a Notise")
            << "nor is there a picture of it yet";
    }
}

} // namespace
} // namespace zolt
