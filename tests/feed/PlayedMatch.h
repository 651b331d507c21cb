#pragma once

#include "feed/records/ShowDataReader.h"
#include "tests/feed/TestScene.h"

#include <functional>

namespace zolt {

/// Plays a match of the sample library without a scene: loads it, passes its show data to the data model, and
/// leaves at the end.
class PlayedMatch : public TestScene, private ShowDataReceiver
{
public:
    /// Starts the library and the scripts.
    PlayedMatch();
    ~PlayedMatch() override;

    /// Connects the race link; the library then sends the seats. The seed chooses the course of the match.
    void Load(int seed);
    /// Reports that all is loaded.
    void Start();
    void Begin(int seed)
    {
        Load(seed);
        Start();
    }
    /// Lets the library run so many frames, as fast as it can.
    void RunFrames(int frames);
    bool IsRunning() const;
    /// At most for forty minutes of the match.
    void RunToTheEnd();
    /// However far the match has come.
    void Leave();

    int frames = 0;
    int commands = 0;
    size_t showDataBytes = 0;
    std::function<void(int kind, std::span<const uint8_t> message)> onMessage;

private:
    void OnGameLoad(int map, std::span<const uint8_t> digest, std::span<const uint8_t> seats) override;
    void OnGameStart(int parameter) override;
    void OnRecvGameShowData(int kind, std::span<const uint8_t> message) override;
    void LogicUpdate(int) override { ++frames; }
    void ParseCmdBeforSend(int, std::span<const uint8_t>) override { ++commands; }

    void OnUnit(const BeShareUnitData& record) override;
    void OnUnitDisappear(int unit) override { units.Remove(unit); }
    void OnHero(const BeShareHeroData& record) override;
    void OnGlobal(const BeGloabalData& global) override;
    void OnReLinkBegin() override;
    void EndMatch(const BeGloabalData& global);

    ShowDataReader m_reader;
};

} // namespace zolt
