#pragma once

#include "host/outside/Journal.h"
#include "host/outside/VoiceService.h"

#include <functional>
#include <map>
#include <vector>

namespace zolt::host {

/// The desktop's replacement for the voice service: every room can be entered, nobody else is in it, and no
/// sound is transmitted.
class DesktopVoice : public VoiceService
{
public:
    int Init(std::string_view appId, std::string_view userId) override;
    void UnInit() override;
    void Poll() override;

    std::string MakeAuthBuffer(int appId, std::string_view room, std::string_view userId,
                               std::string_view key) override;
    void SetPushToTalkAuth(const std::string& authBuffer) override { told.Add("push to talk " + authBuffer); }
    int CheckMicPermission() override { return kSuccess; }

    void EnterRoom(std::string_view room, RoomType type, const std::string& authBuffer) override;
    void ExitRoom() override;
    bool IsRoomEntered() const override { return m_isInRoom; }

    void Set(Switch which, bool isOn) override;
    void SetMuted(std::string_view userId, bool isMuted) override;
    void SetSpeakerVolume(int volume) override;
    int ReceivedLevel(std::string_view userId) const override;

    Journal<std::string> told;
    int enterResult = kSuccess; // given to onRoomEntered
    std::map<std::string, int, std::less<>> levels;

private:
    std::string m_userId;
    bool m_isInRoom = false;
    std::vector<std::function<void()>> m_untold;
};

} // namespace zolt::host
