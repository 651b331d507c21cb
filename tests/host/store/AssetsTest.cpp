#include "host/store/Assets.h"

#include "base/Error.h"
#include "base/flow/Clock.h"
#include "tests/support/TestFolder.h"

#include <gtest/gtest.h>

namespace zolt::host {
namespace {

struct Picture : Asset
{
    std::string pixels;
    std::shared_ptr<Asset> part;
};

/// "bad" fails, "part:…" holds another asset.
std::shared_ptr<Picture> ReadPicture(AssetFile file)
{
    if (file.bytes == "bad") throw Error("not a picture");
    const auto picture = std::make_shared<Picture>();
    picture->pixels = file.bytes;
    if (file.bytes.starts_with("part:")) picture->part = Assets::Load<Picture>(file.bytes.substr(5));
    return picture;
}

class AssetsTest : public testing::Test
{
protected:
    AssetsTest() { Assets::Register<Picture>({".png", ".jpg"}, ReadPicture); }

    static void Frame()
    {
        Clock::Advance(0.1);
        Assets::Update();
    }

    TestFolder folder;
    TestAssets assets;
};

TEST_F(AssetsTest, FindsByPathWithoutEndingAndByKind)
{
    assets.files = {{"UI/Icon.jpg", "icon"}, {"UI/Icon.txt", "note"}, {"UI/Bad.png", "bad"}};
    Files::Write(Files::data + "/Resources/Logic/Start.lua.txt", "\xEF\xBB\xBFprint()");

    const auto picture = Assets::Load<Picture>("UI/Icon");
    ASSERT_TRUE(picture);
    EXPECT_EQ(picture->pixels, "icon");
    EXPECT_EQ(picture->name, "Icon");
    EXPECT_EQ(Assets::Load<Picture>("UI//Icon"), picture);
    EXPECT_EQ(Assets::Load<TextAsset>("UI/Icon")->bytes, "note");
    EXPECT_EQ(Assets::Load<TextAsset>("Logic/Start.lua")->Text(), "print()");
    EXPECT_EQ(assets.read, (std::vector<std::string>{"UI/Icon.jpg", "UI/Icon.txt", "Logic/Start.lua.txt"}));

    for (const char* missing : {"UI/Bad", "Logic/Start.lua", "UI", ""})
        EXPECT_FALSE(Assets::Load<Picture>(missing)) << missing;
}

TEST_F(AssetsTest, PathsStayInTheStore)
{
    Files::Write(Files::data + "/secret.txt", "x");
    Files::Write(Files::data + "/Resources/open.txt", "x");
    EXPECT_TRUE(Assets::Load("UI/../open"));
    for (const std::string& path :
         {std::string("../secret"), std::string("UI/../../secret"), Files::data + "/secret"})
        EXPECT_FALSE(Assets::Load(path)) << path;
}

TEST_F(AssetsTest, RequestsAreDoneInALaterFrame)
{
    assets.files = {{"a.txt", "a"}, {"b.txt", "b"}};
    assets.held = {"b"};
    const auto a = Assets::LoadAsync<TextAsset>("a");
    const auto b = Assets::LoadAsync<TextAsset>("b");
    const auto none = Assets::LoadAsync<Picture>("a");
    Assets::Update(); // still the frame of the request
    EXPECT_FALSE(a->IsDone());
    EXPECT_TRUE(assets.read.empty());

    Frame();
    EXPECT_TRUE(a->IsDone() && !b->IsDone() && none->IsDone());
    EXPECT_EQ(a->Get<TextAsset>()->bytes, "a");
    EXPECT_FALSE(none->Get());

    assets.held.clear();
    Frame();
    EXPECT_EQ(b->Get<TextAsset>()->bytes, "b");
    EXPECT_EQ(assets.asked, (std::vector<std::string>{"a", "b", "a"}));
}

TEST_F(AssetsTest, UnloadsWhatOnlyTheStoreHolds)
{
    assets.files = {{"whole.png", "part:part"}, {"part.png", "x"}, {"self.png", "part:self"}};
    auto whole = Assets::Load<Picture>("whole");
    Assets::UnloadUnused();
    EXPECT_EQ(Assets::Load<Picture>("part"), whole->part);
    EXPECT_EQ(assets.read.size(), 2u);

    whole.reset();
    Assets::UnloadUnused();
    const auto part = Assets::Load<Picture>("part");
    EXPECT_EQ(assets.read.size(), 3u);
    Assets::Unload(part);
    EXPECT_NE(Assets::Load<Picture>("part"), part);

    EXPECT_FALSE(Assets::Load<Picture>("self")->part) << "an asset can't hold itself";
}

} // namespace
} // namespace zolt::host
