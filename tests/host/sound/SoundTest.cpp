#include "host/Host.h"
#include "host/draw/Camera.h"
#include "host/scene/Node.h"
#include "host/sound/Speakers.h"
#include "host/sound/Studio.h"
#include "tests/support/TestFolder.h"

#include <AL/al.h>
#include <gtest/gtest.h>

#include <cmath>
#include <utility>

namespace zolt::host {
namespace {

struct Loudness
{
    double left = 0;
    double right = 0;
    double Both() const { return left + right; }
};

struct SoundTest : testing::Test
{
    TestFolder folder;
    Studio& studio = Studio::Instance();
    Speakers speakers{Speakers::Output::Memory};

    std::shared_ptr<Bank> Load(const std::string& text)
    {
        Files::Write(folder.path + "/test.bank", text);
        return studio.LoadBankNow(folder.path + "/test.bank");
    }

    /// Four overlapping notes make a tone that hardly wavers.
    EventInstance& StartTone()
    {
        Load(R"(instrument organ { gain = 0.2, attack = 0.05, ring = 1 }
                event event:/tone { bus = bus:/a/b, loop = true, is3D = true, fadeOut = 0.5, range = 1 20
                                    beat = 0.05, organ = A4 A4 A4 A4 })");
        return Start("event:/tone");
    }

    EventInstance& Start(const char* path)
    {
        EventInstance& instance = need(studio.Start(studio.FindId(path).value()), path);
        studio.Flush();
        return instance;
    }

    /// Frames of a twentieth of a second; what is heard in the last.
    Loudness Listen(int frames = 2)
    {
        std::vector<int16_t> samples(2 * Speakers::kMemoryRate / 20);
        for (int frame = 0; frame < frames; ++frame) {
            Host::Step(0.05);
            speakers.Render(samples);
            studio.Update(0.05f);
        }
        Loudness heard;
        for (size_t i = 0; i < samples.size(); ++i)
            (i % 2 ? heard.right : heard.left) +=
                std::abs(samples[i]) * 2.0 / static_cast<double>(samples.size());
        return heard;
    }
};

constexpr double kSilent = 3; // the mixer adds a trace of noise

TEST_F(SoundTest, ComesFromWhereItStandsAndFadesWithDistance)
{
    EventInstance& tone = StartTone();
    tone.position = {-5, 0, 0};
    const Loudness left = Listen();
    EXPECT_GT(left.left, 3 * left.right);

    studio.listeners = {{-10, 0, 0}};
    const Loudness right = Listen();
    EXPECT_GT(right.right, 3 * right.left);

    Camera& camera = Node::Create("camera").Add<Camera>();
    camera.isMain = true;
    camera.Owner().SetDegrees({0, 180, 0});
    const Loudness turned = Listen();
    EXPECT_GT(turned.left, 3 * turned.right);

    tone.position = {5, 0, 0};
    EXPECT_LT(Listen().Both(), right.Both() / 2);
    tone.position = {15, 0, 0};
    EXPECT_LT(Listen().Both(), kSilent);
}

TEST_F(SoundTest, FollowsTheBusesAboveIt)
{
    const EventInstance& tone = StartTone();
    Bus& above = *studio.FindBus("bus:/a");
    const double full = Listen().Both();
    ASSERT_GT(full, 1000);

    above.volume = 0.5f;
    EXPECT_NEAR(Listen().Both(), full / 2, full / 20);
    above.isMuted = true;
    EXPECT_LT(Listen().Both(), kSilent);

    above = {.isPaused = true, .parent = above.parent};
    const double time = tone.time;
    EXPECT_LT(Listen().Both(), kSilent);
    EXPECT_EQ(tone.time, time);
    above.isPaused = false;
    EXPECT_NEAR(Listen().Both(), full, full / 10);
}

TEST_F(SoundTest, FadesOutOrStopsAtOnce)
{
    const EventId id = StartTone().id;
    const double full = Listen().Both();
    studio.Stop(id, STOP_MODE::ALLOWFADEOUT);
    EXPECT_NEAR(Listen(6).Both(), full / 2, full / 8);
    EXPECT_LT(Listen(7).Both(), kSilent);

    Start("event:/tone");
    EXPECT_GT(Listen().Both(), full / 2);
    studio.Stop(*studio.FindBus("bus:/a"), STOP_MODE::IMMEDIATE);
    EXPECT_LT(Listen().Both(), kSilent);
}

TEST_F(SoundTest, PlaysASoundFileOnceToItsEnd)
{
    // A fifth of a second of 8-bit samples at 8000 a second, with a tone on the left.
    std::string file(
        "RIFF\xa4\x0c\0\0WAVEfmt \x10\0\0\0\1\0\2\0\x40\x1f\0\0\x80\x3e\0\0\2\0\x08\0data\x80\x0c\0\0", 44);
    for (int i = 0; i < 1600; ++i)
        file.append({i / 10 % 2 ? '\x40' : '\xc0', '\x80'});
    Files::Write(folder.path + "/beep.wav", file);
    std::shared_ptr<Bank> bank = Load("event event:/beep { file = beep.wav, id = 7 }");

    const EventInstance& beep = Start("event:/beep");
    EXPECT_EQ(beep.id, EventId(7));
    EXPECT_DOUBLE_EQ(beep.event->seconds, 0.2);
    const Loudness heard = Listen(4);
    EXPECT_GT(heard.left, 10000);
    EXPECT_LT(heard.right, heard.left / 4);
    EXPECT_LT(Listen().Both(), kSilent);
    EXPECT_FALSE(beep.IsLive());

    constexpr ALuint kFirstCopy = 1;
    EXPECT_TRUE(alIsBuffer(kFirstCopy));
    studio.UnloadBank(std::exchange(bank, nullptr));
    speakers.Update();
    EXPECT_FALSE(alIsBuffer(kFirstCopy));
}

TEST_F(SoundTest, WhatTheDeviceMissesIsNotHeardLater)
{
    Load("instrument bell { ring = 0.2 }\nevent event:/bells { beat = 0.25, bell = A4 . . . . . A4 }");
    Start("event:/bells");
    SampleStream stream(8000, 1);
    for (int frame = 0; frame < 20; ++frame) { // the device takes no samples
        stream.Write(std::vector<int16_t>(400, frame >= 16 && frame < 19 ? 0 : 8000));
        Host::Step(0.05);
        studio.Update(0.05f);
    }
    for (int frame = 0; frame < 8; ++frame) { // only the stream's last samples, which it got in advance
        stream.Write(std::vector<int16_t>(400));
        EXPECT_EQ(Listen(1).Both() > 1000, frame == 3) << frame;
    }
    EXPECT_GT(Listen(4).Both(), 1000); // the second bell, in time
}

TEST_F(SoundTest, DecodesOggVorbis)
{
    // A quarter of a second at 8000 samples a second, with a tone on the left.
    const std::string file = Files::Read("tests/host/sound/LeftTone.ogg");
    Files::Write(folder.path + "/tone.ogg", file);
    Load("event event:/tone { file = tone.ogg }");

    EXPECT_DOUBLE_EQ(Start("event:/tone").event->seconds, 0.25);
    const Loudness heard = Listen();
    EXPECT_GT(heard.left, 3000);
    EXPECT_LT(heard.right, heard.left / 4);

    for (const size_t length : {size_t{4}, size_t{100}, file.size() / 2}) {
        Files::Write(folder.path + "/cut.ogg", file.substr(0, length));
        EXPECT_THROW(ReadSoundFile(folder.path + "/cut.ogg"), FormatError) << length;
    }
    Files::Write(folder.path + "/twice.ogg", file + file);
    EXPECT_NEAR(ReadSoundFile(folder.path + "/twice.ogg").Seconds(), 0.5, 0.05);
}

TEST_F(SoundTest, AStreamGoesOnAfterItRanDryAndEndsWithItsOwner)
{
    std::vector<int16_t> tenth(2 * 800); // a tone on the left
    for (size_t i = 0; i < tenth.size(); i += 2)
        tenth[i] = i / 20 % 2 ? 8000 : -8000;
    auto stream = std::make_unique<SampleStream>(8000, 2);
    for (int round = 0; round < 2; ++round) {
        stream->Write(tenth);
        const Loudness heard = Listen();
        EXPECT_GT(heard.left, 3000);
        EXPECT_LT(heard.right, heard.left / 4);
        EXPECT_LT(Listen(3).Both(), kSilent);
    }
    for (int i = 0; i < 5; ++i)
        stream->Write(tenth);
    EXPECT_GT(Listen().left, 3000);
    stream.reset();
    EXPECT_LT(Listen().Both(), kSilent);
}

TEST_F(SoundTest, ABrokenBankSaysWhereAndWhy)
{
    const std::pair<const char*, const char*> cases[] = {
        {"instrument a { }\nevent event:/x { a = C4 H4 }", "test.bank:2: expected notes"},
        {"event event:/x { }", "either a file or notes"},
        {"instrument a { }\nevent event:/x { beat = 1e9, a = C4 }", "five minutes"},
        {"event event:/x { file = test.bank }", "WAV or Ogg"},
        {"include = test.bank", "without end"},
    };
    for (const auto& [text, reason] : cases) {
        try {
            Load(text);
            ADD_FAILURE() << text;
        } catch (const Error& error) {
            EXPECT_NE(std::string(error.what()).find(reason), std::string::npos) << error.what();
        }
    }
}

} // namespace
} // namespace zolt::host
