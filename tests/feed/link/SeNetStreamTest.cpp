#include "feed/link/SeNetStream.h"

#include "feed/link/RaceCommand.h"
#include "host/system/EngineLog.h"
#include "tests/feed/records/ByteWriter.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

TEST(SeNetStream, ReadsWhatItWrote)
{
    SeNetStream written;
    EXPECT_FALSE(written.WriteByte(1)) << "not started yet";
    written.InitData();
    EXPECT_TRUE(written.WriteByte(254) && written.WriteBool(true) && written.WriteShort(-2));
    EXPECT_TRUE(written.WriteUShort(65534) && written.WriteInt(-3) && written.WriteDword(4000000000));
    EXPECT_TRUE(written.WriteDword64(1ull << 63) && written.WriteFloat(1.5f) && written.WriteChar(u'x'));
    EXPECT_TRUE(written.WriteString("") && written.WriteString("abc"));

    SeNetStream read;
    read.Attach(written.GetData());
    EXPECT_EQ(read.ReadByte(), 254);
    EXPECT_TRUE(read.ReadBool());
    EXPECT_EQ(read.ReadShort(), -2);
    EXPECT_EQ(read.ReadUShort(), 65534);
    EXPECT_EQ(read.ReadInt(), -3);
    EXPECT_EQ(read.ReadDword(), 4000000000u);
    EXPECT_EQ(read.ReadDword64(), 1ull << 63);
    EXPECT_EQ(read.ReadFloat(), 1.5f);
    EXPECT_EQ(read.ReadChar(), u'x');
    EXPECT_EQ(read.ReadByte(), 0) << "a character is written as two bytes and read as one";
    EXPECT_EQ(read.ReadString(), "");
    EXPECT_EQ(read.ReadString(), "abc");
    EXPECT_TRUE(read.IsEnd(1));
    EXPECT_FALSE(read.IsEnd(0));
}

TEST(SeNetStream, WhatIsMissingIsLoggedAndReadsAsNothing)
{
    host::EngineLog::Clear();
    const ByteWriter message = ByteWriter().I16(5).Add("abc");
    SeNetStream stream;
    stream.Attach(message.Bytes());
    EXPECT_EQ(stream.ReadString(), "") << "cut off";
    EXPECT_EQ(stream.ReadInt(), 0);
    EXPECT_EQ(stream.GetCurPos(), 2);
    ASSERT_EQ(host::EngineLog::Entries().size(), 1u);
    EXPECT_NE(host::EngineLog::Entries()[0].text.find("ReadInt failed"), std::string::npos);

    const ByteWriter tooLong = ByteWriter().I16(8192).Add(std::string(8192, 'x'));
    stream.Attach(tooLong.Bytes());
    EXPECT_EQ(stream.ReadString(), std::string(1, '\0'));
    EXPECT_EQ(stream.ReadByte(), 'x');
    stream.SetCurPos(8195);
    stream.SetCurPos(-1);
    EXPECT_EQ(stream.GetCurPos(), 3);
}

TEST(SeNetStream, ATextIsWrittenWholeOrNotAtAll)
{
    SeNetStream stream;
    stream.InitData();
    EXPECT_FALSE(stream.WriteString(std::string(SeNetStream::DATA_MAX_LEN - 1, 'x')));
    EXPECT_EQ(stream.GetCurPos(), 0);
    EXPECT_TRUE(stream.WriteString(std::string(SeNetStream::DATA_MAX_LEN - 2, 'x')));
    EXPECT_FALSE(stream.WriteByte(1));
}

TEST(RaceCommand, PacksItsHead)
{
    const GeRaceCmd command{1000, 3, 1, 33};
    EXPECT_EQ(command.Pack(), 0x431803E8u);
    EXPECT_EQ(GeRaceCmd::Unpack(0x431803E8), command);
    EXPECT_EQ((GeRaceCmd{0, 32, 0, 15}.Pack()), 0x1E000000u) << "nothing spills into the next field";
}

} // namespace
} // namespace zolt
