#pragma once

#include <ShowData.h>

#include <array>
#include <string>

namespace zolt {

class GeUnit;

/// The animation of a unit: one action plays, and at most one waits behind it. Actions are BeActionName.
class UnitAction
{
public:
    explicit UnitAction(GeUnit& unit) : m_unit(&unit) { ForgetClips(); }

    /// False when nothing plays: for an unknown action, and one that a morphed unit has no clip for.
    bool SetUnitAction(int action, float speed = 1, float blendSeconds = 0.2f, bool mustChange = false,
                       bool loop = false);
    /// Starts the waiting action when its time has come.
    void Update();
    int GetCurAction() const { return m_curActionName; }
    /// The milliseconds of an action's clip; -1 while the body is loading.
    int GetActionTime(int action);
    /// The milliseconds of its death animation.
    int GetDeathTime() const { return m_deathActionTime; }
    /// The trail of the current attack.
    void PlayKnifeLight() const;
    /// The body is another one.
    void ForgetClips() { m_actionTimeMap.fill(-1); }

private:
    struct Request
    {
        int action = BAN_Null;
        float speed = 1;
        float blendSeconds = 0.2f;
        bool loop = false;
    };

    bool QueueBehindCurrent(const Request& request, int now);
    void Begin(int action, int now);
    void Choose(int action);
    void TellBody(const std::string& clip);
    void Play(const Request& request, const std::string& clip);
    void PlayAttack(const Request& request, const std::string& clip);
    void PlayDeath(const Request& request, const std::string& clip);
    void PlayWalk(const Request& request);
    float AttackSpeed() const;
    bool IsCharging() const;

    GeUnit* m_unit;
    int m_curActionName = BAN_stand;
    int m_lastActionAllTime = 0;
    int m_lastActionSetTime = 0;
    Request m_next;
    int m_nextActionStartTime = 0;
    int m_deathActionTime = 0;
    std::array<int, BAN_ActionNum> m_actionTimeMap;
};

} // namespace zolt
