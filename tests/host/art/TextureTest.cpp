#include "host/art/Texture.h"

#include <gtest/gtest.h>

namespace zolt::host {
namespace {

TEST(Texture, CopiesOnlyWhatLiesInsideOfBoth)
{
    Texture source(4, 4, TextureFormat::Alpha8);
    Texture target(3, 3, TextureFormat::Alpha8);
    source.Clear({0, 0, 0, 1});
    target.Copy(source, 2, 2, 9, 9, -1, 1);
    const std::vector<uint8_t> pixels(target.Pixels().begin(), target.Pixels().end());
    EXPECT_EQ(pixels, (std::vector<uint8_t>{0, 0, 0, 255, 0, 0, 255, 0, 0}));
    EXPECT_THROW(target.Copy(Texture(1, 1), 0, 0, 1, 1, 0, 0), std::exception);
}

TEST(Texture, HalfFloatColours)
{
    Texture texture(1, 1, TextureFormat::RgbaHalf);
    texture.Clear({1, 0.5f, 0, 0.25f});
    const std::vector<uint8_t> pixel(texture.Pixels().begin(), texture.Pixels().end());
    EXPECT_EQ(pixel, (std::vector<uint8_t>{0x00, 0x3C, 0x00, 0x38, 0, 0, 0x00, 0x34}));
}

} // namespace
} // namespace zolt::host
