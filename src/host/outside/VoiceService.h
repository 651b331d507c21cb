#pragma once

#include "base/Handler.h"

#include <span>
#include <string>
#include <string_view>

namespace zolt::host {

/// Lets the players in a room talk to each other. Main thread only. The result codes are the service's own.
class VoiceService
{
public:
    static constexpr int kSuccess = 0;
    enum class RoomType
    {
        Fluency = 1
    };
    enum class MemberEvent
    {
        Entered = 1,
        HasAudio = 5
    };
    enum class Switch
    {
        Microphone,
        Speaker,
        Audio // all of it
    };

    virtual ~VoiceService() = default;

    virtual int Init(std::string_view appId, std::string_view userId) = 0;
    virtual void UnInit() = 0;
    /// Called once a frame. It calls the handlers below.
    virtual void Poll() = 0;

    /// `room` may be an empty text.
    virtual std::string MakeAuthBuffer(int appId, std::string_view room, std::string_view userId,
                                       std::string_view key) = 0;
    virtual void SetPushToTalkAuth(const std::string& authBuffer) = 0;
    virtual int CheckMicPermission() = 0;

    virtual void EnterRoom(std::string_view room, RoomType type, const std::string& authBuffer) = 0;
    virtual void ExitRoom() = 0;
    virtual bool IsRoomEntered() const = 0;

    virtual void Set(Switch which, bool isOn) = 0;
    virtual void SetMuted(std::string_view userId, bool isMuted) = 0;
    virtual void SetSpeakerVolume(int volume) = 0;
    virtual int ReceivedLevel(std::string_view userId) const = 0;

    Handler<int, std::string_view> onRoomEntered; // the result code, and a message when it failed
    Handler<> onRoomLeft;
    Handler<MemberEvent, std::span<const std::string>> onMembers;
};

} // namespace zolt::host
