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

std::string ErrorOf(const std::string& url)
{
    try {
        DecodeVideo(url, {}, [](VideoPicture) {}, [](VideoSound) {});
        return "it was played";
    } catch (const FormatError& error) {
        return error.what();
    }
}

TEST(VideoTest, APlaylistIsNoVideo)
{
    const TestFolder folder;
    const std::string file = folder.path + "/film.mp4";
    Files::Write(file, "#EXTM3U\n#EXT-X-TARGETDURATION:2\n#EXTINF:2,\n" +
                           std::filesystem::absolute(kFile).string() + "\n#EXT-X-ENDLIST\n");
    EXPECT_EQ(ErrorOf(file), "only whole .mp4, .mov and .webm files can be played");
}

/// A part of a .webm file.
std::string Element(std::string_view id, const std::string& content)
{
    std::string element(id);
    element += '\x01'; // 7 bytes of size follow
    for (int shift = 48; shift >= 0; shift -= 8)
        element += static_cast<char>(content.size() >> shift);
    return element + content;
}

/// The decoder keeps all tags in memory.
TEST(VideoTest, AVideoThatBeginsWithEndlessTagsIsGivenUp)
{
    const TestFolder folder;
    const std::string text = Element("\x44\x87", std::string(1 << 20, 'x'));
    const std::string tag = Element("\x73\x73", Element("\x67\xC8", Element("\x45\xA3", "NAME") + text));
    std::string tags;
    for (int i = 0; i < 20; ++i)
        tags += Element("\x12\x54\xC3\x67", tag);
    Files::Write(folder.path + "/film.webm", Element("\x1A\x45\xDF\xA3", Element("\x42\x82", "webm")) +
                                                 Element("\x18\x53\x80\x67", tags));
    EXPECT_EQ(ErrorOf(folder.path + "/film.webm"), "Immediate exit requested");
}

} // namespace
} // namespace zolt::host
