#include "host/outside/DesktopVoice.h"

#include "base/Log.h"

namespace zolt::host {

int DesktopVoice::Init(std::string_view appId, std::string_view userId)
{
    told.Add(Format("init {0} {1}", appId, userId));
    m_userId = userId;
    return kSuccess;
}

void DesktopVoice::UnInit()
{
    told.Add("end");
    m_isInRoom = false;
    m_untold.clear();
}

void DesktopVoice::Poll()
{
    for (const auto& tell : std::exchange(m_untold, {}))
        guarded("voice", tell);
}

std::string DesktopVoice::MakeAuthBuffer(int appId, std::string_view room, std::string_view userId,
                                         std::string_view)
{
    return Format("{0}/{1}/{2}", appId, room, userId);
}

void DesktopVoice::EnterRoom(std::string_view room, RoomType type, const std::string& authBuffer)
{
    told.Add(Format("enter {0} {1} {2}", room, type, authBuffer));
    m_untold.push_back([this, result = enterResult] {
        m_isInRoom = result == kSuccess;
        onRoomEntered(result, m_isInRoom ? "" : "refused");
        if (m_isInRoom) onMembers(MemberEvent::Entered, std::span(&m_userId, 1));
    });
}

void DesktopVoice::ExitRoom()
{
    told.Add("exit");
    m_isInRoom = false;
    m_untold.push_back([this] { onRoomLeft(); });
}

void DesktopVoice::Set(Switch which, bool isOn)
{
    constexpr const char* kNames[] = {"microphone", "speaker", "audio"};
    told.Add(Format("{0} {1}", kNames[static_cast<size_t>(which)], isOn));
}

void DesktopVoice::SetMuted(std::string_view userId, bool isMuted)
{
    told.Add(Format("mute {0} {1}", userId, isMuted));
}

void DesktopVoice::SetSpeakerVolume(int volume) { told.Add(Format("volume {0}", volume)); }

int DesktopVoice::ReceivedLevel(std::string_view userId) const
{
    const auto found = levels.find(userId);
    return found == levels.end() ? 0 : found->second;
}

} // namespace zolt::host
