#include "host/art/Packing.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <numeric>

namespace zolt::host {

namespace {

constexpr int kCell = 1 << Texture::kMipmaps; // the smallest mipmap has one pixel for so many by so many
constexpr int kMargin = kCell / 2;

int RoomFor(int length) { return (length + 2 * kMargin + kCell - 1) / kCell * kCell; }

/// Gives transparent pixels the colour of the nearest visible one. It sweeps twice, once from each end, and a
/// pixel takes the colour of a neighbour that is nearer to a visible pixel.
Texture Bleed(Texture picture)
{
    const int width = picture.Width();
    const int count = width * picture.Height();
    std::vector<uint8_t> bytes(picture.Pixels().begin(), picture.Pixels().end());
    std::vector<int> distances(static_cast<size_t>(count));
    uint8_t* pixels = bytes.data();
    int* distance = distances.data();
    for (int i = 0; i < count; ++i)
        distance[i] = pixels[4 * i + 3] > 0 ? 0 : count;

    const auto take = [&](int to, int from) {
        if (distance[from] + 1 >= distance[to]) return;
        distance[to] = distance[from] + 1;
        std::memcpy(pixels + 4 * to, pixels + 4 * from, 3);
    };
    for (int i = 0; i < count; ++i) {
        if (distance[i] == 0) continue;
        if (i % width > 0) take(i, i - 1);
        if (i >= width) take(i, i - width);
    }
    for (int i = count - 1; i >= 0; --i) {
        if (distance[i] == 0) continue;
        if (i % width < width - 1) take(i, i + 1);
        if (i < count - width) take(i, i + width);
    }
    picture.SetPixels(bytes);
    return picture;
}

/// Copies a picture to the sheet, and repeats its edges in the margin around it. The margin's lower left
/// corner is given.
void Put(Texture& sheet, const Texture& picture, int left, int bottom)
{
    const int width = picture.Width();
    const int height = picture.Height();
    sheet.Copy(picture, 0, 0, width, height, left + kMargin, bottom + kMargin);
    for (int x = 0; x < RoomFor(width); ++x)
        if (const int from = std::clamp(x - kMargin, 0, width - 1); from != x - kMargin)
            sheet.Copy(picture, from, 0, 1, height, left + x, bottom + kMargin);
    for (int y = 0; y < RoomFor(height); ++y)
        if (const int from = std::clamp(y, kMargin, kMargin + height - 1); from != y)
            sheet.Copy(sheet, left, bottom + from, RoomFor(width), 1, left, bottom + y);
}

/// The width of a sheet that is about square.
int WidthFor(std::span<const Texture> pictures)
{
    double area = 0;
    int widest = kCell;
    for (const Texture& picture : pictures) {
        area += RoomFor(picture.Width()) * RoomFor(picture.Height());
        widest = std::max(widest, RoomFor(picture.Width()));
    }
    return std::max(widest, RoomFor(static_cast<int>(std::sqrt(area))));
}

} // namespace

PackedPictures Pack(std::span<const Texture> pictures)
{
    std::vector<size_t> tallestFirst(pictures.size());
    std::iota(tallestFirst.begin(), tallestFirst.end(), 0);
    std::ranges::stable_sort(tallestFirst, std::greater(), [&](size_t i) { return pictures[i].Height(); });

    const int width = WidthFor(pictures);
    std::vector<std::pair<int, int>> corners(pictures.size());
    int left = 0;
    int bottom = 0;
    int top = kCell;
    for (const size_t i : tallestFirst) {
        if (left + RoomFor(pictures[i].Width()) > width) {
            left = 0;
            bottom = top;
        }
        corners[i] = {left, bottom};
        left += RoomFor(pictures[i].Width());
        top = std::max(top, bottom + RoomFor(pictures[i].Height()));
    }

    PackedPictures packed{std::make_shared<Texture>(width, top), {}};
    packed.texture->hasMipmaps = true;
    for (size_t i = 0; i < pictures.size(); ++i) {
        const auto [x, y] = corners[i];
        Put(*packed.texture, Bleed(pictures[i]), x, y);
        packed.places.push_back({static_cast<float>(x + kMargin), static_cast<float>(y + kMargin),
                                 static_cast<float>(pictures[i].Width()),
                                 static_cast<float>(pictures[i].Height())});
    }
    return packed;
}

} // namespace zolt::host
