#include "feed/records/ShowDataReader.h"
#include "host/system/EngineLog.h"
#include "tests/feed/records/SampleMessages.h"
#include "tests/support/AllocationCount.h"

#include <gtest/gtest.h>

#include <random>

namespace zolt {
namespace {

/// Counts the records of a message.
struct Counter : ShowDataReceiver
{
    int records = 0;

    void OnSurrender(int, int) override { ++records; }
    void OnMapMessage(const GeRaceCmd&, ByteReader&) override { ++records; }
    void OnUnit(const BeShareUnitData&) override { ++records; }
    void OnUnitDisappear(int) override { ++records; }
    void OnHero(const BeShareHeroData&) override { ++records; }
    void OnBuff(int, const BeShareBufferData&) override { ++records; }
    void OnAttach(int, const BeShareAttachData&) override { ++records; }
    void OnUserData(int, const BeUserDataOperate&) override { ++records; }
    void OnEffect(const BeShareEffectData&) override { ++records; }
    void OnEffectDelete(int) override { ++records; }
    void OnChain(const BeShareChainEffectData&) override { ++records; }
    void OnKill(const BeShareKillHeroData&) override { ++records; }
    void OnDamage(const BeShareDamageData&) override { ++records; }
    void OnMapItem(const BeShareMapItemData&) override { ++records; }
    void OnMapPoint(const BeShareMapPointData&) override { ++records; }
    void OnWindow(const BeShareUIWindowData&) override { ++records; }
    void OnGlobal(const BeGloabalData&) override { ++records; }
};

class ShowDataRobustness : public testing::Test
{
protected:
    ShowDataRobustness()
    {
        host::EngineLog::SetStackTrace(host::LogType::Error, host::StackTraceMode::None); // they take long
    }
    ~ShowDataRobustness() override
    {
        host::EngineLog::SetStackTrace(host::LogType::Error, host::StackTraceMode::OwnCode);
    }

    int Read(int kind, std::span<const uint8_t> message)
    {
        // A block of the exact size, so that the sanitizer sees every byte read too many.
        const std::vector<uint8_t> exact(message.begin(), message.end());
        Counter counter;
        m_reader.Read(kind, exact, counter);
        return counter.records;
    }

private:
    ShowDataReader m_reader;
};

TEST_F(ShowDataRobustness, AMessageCutAnywhereGivesOneLineAndLeavesTheNextOneWhole)
{
    for (const auto& [kind, message] : sample::Messages()) {
        const std::span<const uint8_t> whole = message.Bytes();
        const int records = Read(kind, whole);
        EXPECT_GT(records, 0) << kind;
        for (size_t length = 0; length < whole.size(); ++length) {
            if (kind == SRC_PLAYER_MAP_MESSAGE && length >= sizeof(uint32_t)) continue; // read by receivers
            if (kind == SPRCT_HERODATA && length == whole.size() - 1) continue;         // may be missing
            host::EngineLog::Clear();
            EXPECT_LT(Read(kind, whole.first(length)), records) << kind << " cut at " << length;
            EXPECT_EQ(host::EngineLog::Entries().size(), 1u) << kind << " cut at " << length;
        }
        EXPECT_EQ(Read(kind, whole), records) << kind;
    }
}

TEST_F(ShowDataRobustness, BytesBehindTheLastRecordAreReportedOnce)
{
    const std::vector<uint8_t> message{0, 0x55}; // no record
    EXPECT_EQ(Read(SPRCT_UNITSHOWDATA, message), 0);
    EXPECT_EQ(Read(SPRCT_UNITSHOWDATA, message), 0);
    EXPECT_EQ(host::EngineLog::Entries().size(), 1u);
}

TEST_F(ShowDataRobustness, AnyBytesAreRead)
{
    std::mt19937 random(1);
    for (const auto& [kind, message] : sample::Messages()) {
        for (int round = 0; round < 1000; ++round) {
            std::vector<uint8_t> bytes = message.Bytes();
            for (int change = 0; change < 4; ++change)
                bytes[random() % bytes.size()] = static_cast<uint8_t>(random());
            Read(kind, bytes);

            bytes.resize(random() % 400);
            for (uint8_t& byte : bytes)
                byte = static_cast<uint8_t>(random());
            Read(kind, bytes);
        }
        EXPECT_GT(Read(kind, message.Bytes()), 0) << kind;
    }
}

TEST(ShowDataAllocations, ReadingAllocatesNothingOnceTheRecordsHaveGrown)
{
    const auto messages = sample::Messages();
    ShowDataReader reader;
    Counter counter;
    size_t before = 0;
    for (int round = 0; round < 3; ++round) {
        before = AllocationCount();
        for (const auto& [kind, message] : messages)
            reader.Read(kind, message.Bytes(), counter);
    }
    EXPECT_EQ(AllocationCount(), before);
}

} // namespace
} // namespace zolt
