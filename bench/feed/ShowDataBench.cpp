#include "feed/records/ShowDataReader.h"
#include "tables/NamedTables.h"
#include "tests/feed/PlayedMatch.h"
#include "tests/support/AllocationCount.h"

#include <benchmark/benchmark.h>

#include <cstring>

namespace zolt {
namespace {

struct Message
{
    int kind;
    std::vector<uint8_t> bytes;
};

std::vector<Message> RecordMatch()
{
    for (const LoadStage stage : {LoadStage::StartOver, LoadStage::StartUp})
        for (TableManagerBase* table : TablesOf(stage))
            table->ReLoad();
    std::vector<Message> messages;
    PlayedMatch match;
    match.onMessage = [&](int kind, std::span<const uint8_t> bytes) {
        messages.push_back({kind, {bytes.begin(), bytes.end()}});
    };
    match.Begin(1);
    match.RunToTheEnd();
    return messages;
}

/// Does the same with each message of a whole match, again and again.
template<class Use>
void UseMatch(benchmark::State& state, Use use)
{
    static const std::vector<Message> match = RecordMatch();
    int64_t bytes = 0;
    for (const Message& message : match) {
        bytes += static_cast<int64_t>(message.bytes.size());
        use(message);
    }
    const size_t before = AllocationCount();
    for (auto _ : state)
        for (const Message& message : match)
            use(message);
    if (AllocationCount() != before) state.SkipWithError("show data must not allocate");
    state.SetBytesProcessed(state.iterations() * bytes);
}

void DecodeMatch(benchmark::State& state)
{
    ShowDataReader reader;
    ShowDataReceiver receiver;
    UseMatch(state, [&](const Message& message) { reader.Read(message.kind, message.bytes, receiver); });
}
BENCHMARK(DecodeMatch)->Unit(benchmark::kMillisecond);

void CopyMatch(benchmark::State& state)
{
    std::vector<uint8_t> copy(1 << 16);
    UseMatch(state, [&](const Message& message) {
        std::memcpy(copy.data(), message.bytes.data(), message.bytes.size());
        benchmark::DoNotOptimize(copy.data());
        benchmark::ClobberMemory();
    });
}
BENCHMARK(CopyMatch)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace zolt
