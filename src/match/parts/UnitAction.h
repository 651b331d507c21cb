#pragma once

#include <ShowData.h>

#include <array>
#include <string>

namespace zolt {

class GeUnit;

/// Plays the animations of a unit: one action at a time, and at most one more waits for its end. Actions are
/// values of BeActionName.
class UnitAction
{
public:
    explicit UnitAction(GeUnit& unit) : m_unit(&unit) { ForgetClips(); }

    /// Returns false when nothing plays: for an unknown action, and for one without a clip while the unit is
    /// morphed.
    bool SetUnitAction(int action, float speed = 1, float blendSeconds = 0.2f, bool mustChange = false,
                       bool loop = false);
    /// Starts the waiting action when it is due.
    void Update();
    int GetCurAction() const { return m_curActionName; }
    /// The length of an action's clip in milliseconds; -1 while the body is loading.
    int GetActionTime(int action);
    /// The length of the death animation in milliseconds.
    int GetDeathTime() const { return m_deathActionTime; }
    /// Shows the trail of the current attack.
    void PlayKnifeLight() const;
    /// Called when the unit gets another body.
    void ForgetClips() { m_actionTimeMap.fill(-1); }
    /// Lets a body that was made during an action play it, if it is one that lasts.
    void PlayOnNewBody();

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
