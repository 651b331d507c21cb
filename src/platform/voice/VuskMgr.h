#pragma once

#include "base/Life.h"
#include "base/Singleton.h"
#include "host/outside/VoiceService.h"

#include <string>

namespace zolt {

/// The client's credentials for the voice service.
struct UserConfig
{
    static std::string GetAppID();
    /// A secret: never log it.
    static std::string GetAuthKey();
    static std::string GetUserID();
};

/// Voice chat. The scripts enter and leave rooms and operate the switches, and are called with the ids of
/// those who speak.
class VuskMgr : public Singleton<VuskMgr>, public Living
{
public:
    VuskMgr();

    void InitEngine();
    void UnInit();
    /// Enters a room, and starts the service if needed. `joinSuc` is called once, when a room has been
    /// entered.
    void JoinChannel(const std::string& roomID, Handler<> joinSuc);
    void LeaveChannel();

    bool VoiceChatSwitch = false;
    /// The functions below do nothing without this permission.
    bool HasAudioPermission() const;
    void EnableMic(bool isOn);
    void EnableSpeaker(bool isOn);
    void SetAudioBlackList(const std::string& openId, bool isMuted);
    void AdjustPlaybackSignalVolume(float volume);
    void EnableAudio(bool enable);

private:
    void Poll();
    std::string AuthBuffer(std::string_view room) const;
    void OnRoomEntered(int result, std::string_view error);
    void OnMembers(host::VoiceService::MemberEvent event, std::span<const std::string> userIds);

    host::VoiceService* m_context = nullptr; // set from InitEngine to UnInit, even if the start failed
    Handler<> m_joinSuc;
};

} // namespace zolt
