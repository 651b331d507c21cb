#include "base/math/Random.h"

#include <numeric>
#include <random>

namespace zolt {

namespace {

std::mt19937& Source()
{
    static std::mt19937 source(std::random_device{}());
    return source;
}

} // namespace

void Random::Seed(uint32_t seed) { Source().seed(seed); }

int Random::Range(int min, int end)
{
    return end > min ? std::uniform_int_distribution(min, end - 1)(Source()) : min;
}

float Random::Value() { return static_cast<float>(Source()()) / static_cast<float>(std::mt19937::max()); }

Vector3 Random::InsideUnitSphere()
{
    Vector3 point;
    do {
        point = {Range(-1.0f, 1.0f), Range(-1.0f, 1.0f), Range(-1.0f, 1.0f)};
    } while (Dot(point, point) > 1);
    return point;
}

std::vector<int> GetUniqueRandomArray(int min, int end, int count)
{
    std::vector<int> numbers(end > min ? static_cast<size_t>(int64_t{end} - min) : 0);
    std::iota(numbers.begin(), numbers.end(), min);
    const size_t wanted = std::min(numbers.size(), static_cast<size_t>(std::max(count, 0)));
    for (size_t i = 0; i < wanted; ++i)
        std::swap(numbers[i],
                  numbers[i + static_cast<size_t>(Random::Range(0, static_cast<int>(numbers.size() - i)))]);
    numbers.resize(wanted);
    return numbers;
}

} // namespace zolt
