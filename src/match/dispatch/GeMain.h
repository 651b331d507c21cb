#pragma once

#include "base/Singleton.h"
#include "feed/MatchScene.h"

#include <ClientDLL.h>

#include <limits>
#include <memory>
#include <optional>
#include <span>

namespace zolt {

class ShowDispatch;

/// The centre of the match scene: starts and ends a match, keeps the match clock, and updates units, camera
/// and effects. The feed and the map's loader call it.
class GeMain : public Singleton<GeMain>, public MatchScene
{
public:
    GeMain();
    ~GeMain() override;

    // The life of a match

    /// Clears the clocks for a new match.
    bool Initialize();
    void OnGameLoad(int map, std::span<const uint8_t> raceId, std::span<const uint8_t> seats) override;
    void OnLoadingEvent(float percent);
    /// Called when the map's scene and all preloaded resources are loaded.
    void OnRaceLoadFinished();
    void OnGameStart(int parameter) override;
    /// The match ends in the next EndDueMatch, because the caller may still be working on it.
    void OnGameOver(int map, bool showsStatistics);
    void FinializeRace();
    /// Called when the application ends.
    void Finialize();

    /// Between these two calls the library sends the whole state of the match again.
    void LogicReLinkBegin();
    void LogicReLinkEnd();

    // Updaters, with the milliseconds since their last call

    void EndDueMatch();
    void UpdateLogicTime(float milliseconds);
    void UpdateFast(float milliseconds);
    void Update(float milliseconds);

    // The match clock, in milliseconds. While records are handled, it still has the time of the last frame.

    int GetGameTime() override { return m_logicTimeMS; }
    int GetGameTimeSecond() const { return m_logicTimeMS / 1000; }
    /// The match time at which the replay ends.
    int GetViewReplayLastGameTime() const { return m_lastLogicTimeMS; }
    void BegineGameTime() { m_canAddGameTime = true; }
    void StopGameTime() { m_canAddGameTime = false; }
    /// The time since the match began, in milliseconds of the client's own clock.
    float PlayTime() const { return m_gameTime; }

    // Attacks

    AttackOperateType GetAttackOperateType() const { return m_attackOperateType; }
    /// Whether the controlled unit has a target for the kind of attack that was chosen.
    bool HasAttackTargetNearby() const;
    void SetAttackOperateType(AttackOperateType type);
    /// Set when the type has changed: the next attack is sent even if the hero attacks that target already.
    bool ForceSendAttackOperate = false;
    /// The match time at which a move-attack was sent with no target in range.
    int GetAttackStartTime() const { return m_attackRangeStartTime; }
    void SetAttackStartTime(int time) { m_attackRangeStartTime = time; }

    // Replays

    void PlayRaceRecord(const std::string& name);
    void SpeedPlayRaceRecord(int addSpeed);
    void SwitchPlayRaceRecordPlayer(int addSeats);
    bool IsWatchGameByCommand = false;
    float fViewSpeed = 1;

    /// For developers: zooms with the mouse wheel.
    void UpdateGameInteractiveOpr();

    // Calls of the feed

    MatchUnit* GetUnitByID(int id) override;
    void OnRecvGameShowData(int kind, std::span<const uint8_t> message) override;
    void LogicUpdate(int milliseconds) override;
    void LogicUpdate_UpdateOnce(int milliseconds) override;
    void AdjustPosition(int frames) override;
    void UpdateVisionCallBack(int unit, void* vision) override;
    void ParseCmdBeforSend(int link, std::span<const uint8_t> message) override;
    void FollowUnit(int unit) override;
    void SetRollDegree(float radians) override;
    bool IsRoll() override;

    ShowDispatch& Dispatch() { return *m_dispatch; }

private:
    static constexpr int kNever = -1;

    struct End
    {
        int map;
        bool showsStatistics;
    };

    void EndMatch(End end);
    void SetViewSpeed(float speed);

    const std::unique_ptr<ShowDispatch> m_dispatch;

    int m_logicTimeMS = 0;
    int m_lastLogicTimeMS = 0;
    float m_gameTime = 0;
    bool m_canAddGameTime = false;
    int m_watchRelinkBeginTime = kNever;
    std::optional<End> m_dueEnd;

    AttackOperateType m_attackOperateType = E_AT_DEFAULT_ATTACK;
    int m_attackRangeStartTime = std::numeric_limits<int>::max();
};

} // namespace zolt
