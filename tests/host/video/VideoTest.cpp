#include "base/Error.h"
#include "host/store/Files.h"
#include "host/video/VideoDecoder.h"
#include "tests/support/TestFolder.h"
#include "tests/support/TestServer.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>

namespace zolt::host {
namespace {

constexpr const char* kFile = "content/Resources/Video/Sunrise.mp4";

TEST(VideoTest, AFileAndAnAddressGiveAllPicturesUprightAndTheirSound)
{
    const std::string bytes = Files::Read(kFile);
    TestServer server(
        {"HTTP/1.0 200 OK\r\nContent-Length: " + std::to_string(bytes.size()) + "\r\n\r\n" + bytes});
    for (const std::string& url : {std::string(kFile), server.url}) {
        std::vector<VideoPicture> pictures;
        std::vector<int16_t> samples;
        DecodeVideo(
            url, {}, [&](VideoPicture picture) { pictures.push_back(std::move(picture)); },
            [&](VideoSound sound) {
                samples.insert(samples.end(), sound.samples.begin(), sound.samples.end());
            });

        ASSERT_EQ(pictures.size(), 40u);
        EXPECT_NEAR(pictures.back().time, 1.95, 0.06);
        const std::vector<uint8_t>& pixels = pictures.front().pixels;
        EXPECT_GT(pixels[1], pixels[2] + 50);                                 // grass below
        EXPECT_GT(pixels[pixels.size() - 2], pixels[pixels.size() - 3] + 50); // sky above
        EXPECT_NEAR(static_cast<double>(samples.size()) / VideoSound::kChannels / VideoSound::kRate, 2, 0.1);
        EXPECT_GT(std::ranges::max(samples), 3000);
    }
}

TEST(VideoTest, APlaylistIsNoVideo)
{
    const TestFolder folder;
    const std::string file = folder.path + "/film.mp4";
    Files::Write(file, "#EXTM3U\n#EXT-X-TARGETDURATION:2\n#EXTINF:2,\n" +
                           std::filesystem::absolute(kFile).string() + "\n#EXT-X-ENDLIST\n");
    try {
        DecodeVideo(
            file, {}, [](VideoPicture) {}, [](VideoSound) {});
        ADD_FAILURE() << "it was played";
    } catch (const FormatError& error) {
        EXPECT_STREQ(error.what(), "only .mp4, .mov and .webm can be played");
    }
}

} // namespace
} // namespace zolt::host
