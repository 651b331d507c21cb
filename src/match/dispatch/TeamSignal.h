#pragma once

#include <cstdint>

namespace zolt {

class ByteReader;

enum class SignalMessageType : uint8_t
{
    None,
    Attack,
    Defend,
    Muster,
    Disappear,
    AttackTarget,
    Notice,
    Guard,
    QuickMessage,
    SkillOperatorCd,
    OpenShop,
    NoticeRune
};

/// How a signal is shown.
enum GE_PLAYER_MEESAGE_TYPE : uint8_t
{
    GPMT_SMALL_MAP,
    GPMT_UNIT_TARGET,
    GPMT_SCENCE,
    GPMT_SMALL_MAP_NO_EFFECT
};

/// A signal from a player to the team.
struct EventPararmsSignalMessage
{
    int HeroId = 0; // the sender's
    zolt::SignalMessageType SignalMessageType = zolt::SignalMessageType::None;
    int TargetHeroId = 0; // a unit, a prepared message, or whether the shop opens
    // A point of the map, or a skill's slot and the seconds until it is ready
    int16_t MapPositionX = 0;
    int16_t MapPositionY = 0;
};

/// Reads a signal and plays its sound. If the data ends too early, the reader's IsOk is false and no sound
/// plays.
EventPararmsSignalMessage GetEventPararmsSignalMessage(ByteReader& in, int heroId);
/// Shows a signal if it comes from the own camp. The reader must be behind the command's header.
void LogicProcPlayerMapMessage(ByteReader& in);

} // namespace zolt
