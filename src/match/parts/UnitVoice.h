#pragma once

namespace zolt {

class GeUnit;

/// The sounds of a unit. The sounds of its skin replace those of its row; 0 is none.
class UnitVoice
{
public:
    explicit UnitVoice(GeUnit& unit, int firstIdleGap = 0) : m_unit(&unit), m_randStandSoundTime(firstIdleGap)
    {
    }

    int GetAttackSound() const;
    int GetAttackVoice() const;
    int GetAttackVoicePer() const;
    int GetAttackedSound() const;
    int GetDeathSound() const;
    int GetStandSound() const;

    // A sound below 1 stands for the unit's own.
    void PlayAttackSound(int sound = -1) const;
    void PlayAttackedSound(int sound = -1) const;
    void PlayDeathSound(int sound = -1) const;
    void PlayStandSound() const;
    /// Plays by chance and with random pauses, and only for the controlled unit.
    void PlayAttackVoice();

    bool IsValid2PlaySound() const;
    /// Returns whether the unit has been silent for longer than the gap in milliseconds; -1 takes a random
    /// gap. If so, it counts as speaking now.
    bool IsUnitCanPlayWordsSound(int now, int gap = -1);
    int GetLastStandSoundTime() const { return m_lastStandSound; }
    void SetLastStandSoundTime(int time) { m_lastStandSound = time; }

private:
    void PlayIfAudible(int sound, bool onlyInView) const;
    void Play(int sound, bool onlyInView) const;

    GeUnit* m_unit;
    int m_randStandSoundTime;
    int m_lastStandSound = 0;
    int m_playAttackSoundTime = 0;
};

} // namespace zolt
