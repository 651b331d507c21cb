#include "base/text/ZString.h"

#include <benchmark/benchmark.h>

#include <charconv>

namespace zolt {
namespace {

// A number into a text that is kept, beside the same with the standard library's conversion.

template<class T>
constexpr T kNumbers[] = {T(7), T(59.5), T(-12), T(1234.25), T(98765432), T(0.1f), T(640), T(1e9f)};

template<class T>
void StandardConversion(benchmark::State& state)
{
    std::string text;
    size_t i = 0;
    for (auto _ : state) {
        char digits[40];
        text.assign(digits, std::to_chars(digits, digits + sizeof digits, kNumbers<T>[i++ % 8]).ptr);
        benchmark::DoNotOptimize(text.data());
    }
}
BENCHMARK(StandardConversion<int>);
BENCHMARK(StandardConversion<float>);

template<class T>
void ReusedText(benchmark::State& state)
{
    ZString text(40);
    size_t i = 0;
    for (auto _ : state) {
        text.Clear().Append(kNumbers<T>[i++ % 8]);
        benchmark::DoNotOptimize(text.ToString().data());
    }
}
BENCHMARK(ReusedText<int>);
BENCHMARK(ReusedText<float>);

} // namespace
} // namespace zolt
