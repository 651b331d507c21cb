#include "host/terrain/GroundPicture.h"

#include "base/math/Numbers.h"
#include "host/store/WordReader.h"
#include "host/terrain/GroundLook.h"

#include <algorithm>
#include <vector>

namespace zolt::host::ground {

namespace {

constexpr int kPixelsPerSquare = 4;
constexpr float kPixel = GroundPlan::kSquare / kPixelsPerSquare;

/// The share of rock in a pixel; a half on the edge, which has no steps where it is slanting.
float RockShareAt(const GroundPlan& plan, Vector2 place)
{
    using Square = GroundPlan::Square;
    const float share = plan.Blend(place, [](Square square) { return square == Square::Rock ? 1.0f : 0.0f; });
    return std::clamp((share - 0.5f) * kPixelsPerSquare + 0.5f, 0.0f, 1.0f);
}

Color ColorAt(const GroundPlan& plan, Vector2 place)
{
    const Color wood = kWoodland * (0.5f + Noise(place, 3) * 0.12f);
    const float rock = RockShareAt(plan, place);
    if (rock == 1) return wood;
    const Cover cover = CoverAt(plan, place);
    Color color = plan.At(place) == GroundPlan::Square::Grass ? kTallGrass : kMeadow * 0.85f;
    color = Lerp(color, kLane, cover.lane / kPixel + 0.5f);
    color = Lerp(color, Lerp(kPaving, cover.camp > 0 ? kBlueCamp : kRedCamp, 0.4f), cover.paving / kPixel);
    color = Lerp(color, kWater, (kWaterLine - plan.HeightAt(place)) * 8 + 0.5f);
    return Lerp(color * 0.8f, wood, rock);
}

uint8_t ByteOf(float share) { return toInt<uint8_t>(share * 255); }

} // namespace

std::shared_ptr<Texture> PaintFromAbove(const GroundPlan& plan)
{
    const int side = std::max(plan.Columns(), plan.Rows()) * kPixelsPerSquare;
    const int left = (plan.Columns() * kPixelsPerSquare - side) / 2;
    const int bottom = (plan.Rows() * kPixelsPerSquare - side) / 2;
    const auto picture = std::make_shared<Texture>(side, side);
    std::vector<uint8_t> pixels;
    for (int y = bottom; y < bottom + side; ++y)
        for (int x = left; x < left + side; ++x) {
            const Color color =
                ColorAt(plan, Vector2{static_cast<float>(x) + 0.5f, static_cast<float>(y) + 0.5f} * kPixel);
            pixels.insert(pixels.end(), {ByteOf(color.r), ByteOf(color.g), ByteOf(color.b), 255});
        }
    picture->SetPixels(pixels);
    return picture;
}

std::shared_ptr<Texture> ReadMinimap(std::string_view text, std::string_view file)
{
    std::shared_ptr<GroundPlan> plan;
    WordReader words(text, file);
    NamedValues().Add("plan", plan).Read(words);
    if (!plan) words.Fail("a plan");
    return PaintFromAbove(*plan);
}

} // namespace zolt::host::ground
