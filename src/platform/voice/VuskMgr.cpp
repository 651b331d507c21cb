/*
 * Runs the voice chat on the host's voice service. JoinChannel starts the service if there is none
 * and asks for the room; the outcome comes through OnRoomEntered, and OnMembers reports who speaks
 * to scripts and event listeners. InitEngine sets these callbacks as its last step, and Poll
 * drives the service while m_context is set. The switches all pass through HasAudioPermission,
 * which also ensures that m_context is set.
 */
#include "platform/voice/VuskMgr.h"

#include "base/math/Numbers.h"
#include "base/text/ParseNumber.h"
#include "core/events/EventManager.h"
#include "core/events/Events.h"
#include "core/log/Q7Debug.h"
#include "core/settings/GameConfigMgr.h"
#include "feed/model/MatchFacts.h"
#include "host/Host.h"
#include "host/outside/Outside.h"
#include "host/system/Device.h"
#include "platform/sdk/ServiceSettings.h"
#include "platform/sdk/ZoltPlugin.h"
#include "script/CallLuaFunctions.h"

namespace zolt {

using host::VoiceService;

namespace {

/// The voice service doesn't run on Windows.
bool IsWindows() { return host::thisDevice.systemName.starts_with("Windows"); }

} // namespace

std::string UserConfig::GetAppID() { return ServiceSettings::Instance().voiceAppId; }

std::string UserConfig::GetAuthKey() { return ServiceSettings::Instance().voiceAuthKey; }

// A stored account wins; without one the player's id serves as text, such as 42 as "42".
std::string UserConfig::GetUserID()
{
    const std::string account = GameConfigMgr::Instance().GameConfigGetItem("acount");
    return account.empty() ? std::to_string(GlobalData().GetPlayerID()) : account;
}

// Registered once, independent of InitEngine, which is why Poll tests m_context.
VuskMgr::VuskMgr() { host::Host::OnStage(host::Host::Stage::Input, bind<&VuskMgr::Poll>(this)); }

void VuskMgr::Poll()
{
    if (m_context) m_context->Poll();
}

std::string VuskMgr::AuthBuffer(std::string_view room) const
{
    // The setting is a text, which Init takes as it is, but the auth buffer needs an int.
    // m_context must be set before this is called.
    const std::optional<int> appId = ParseNumber<int>(UserConfig::GetAppID());
    if (!appId) throw FormatError("the setting voiceAppId is no number of 32 bits");
    return m_context->MakeAuthBuffer(*appId, room, UserConfig::GetUserID(), UserConfig::GetAuthKey());
}

void VuskMgr::InitEngine()
{
    m_context = host::Outside::Instance().voice.get();
    if (const int code = m_context->Init(UserConfig::GetAppID(), UserConfig::GetUserID());
        code != VoiceService::kSuccess)
        return Q7Debug::LogError(Format("语音Init Failed {0}", code));
    m_context->SetPushToTalkAuth(AuthBuffer(""));
    if (const int code = m_context->CheckMicPermission(); code != 0)
        Q7Debug::LogError(Format("语音Check permission Code is {0}", code));

    m_context->onRoomEntered = bind<&VuskMgr::OnRoomEntered>(this);
    m_context->onRoomLeft = [] { Q7Debug::Log("语音退出语音房间"); };
    m_context->onMembers = bind<&VuskMgr::OnMembers>(this);
}

void VuskMgr::UnInit()
{
    // The pointer is cleared before the service shuts down, so a callback during UnInit finds
    // null, which OnMembers tests.
    if (m_context) std::exchange(m_context, nullptr)->UnInit();
}

void VuskMgr::JoinChannel(const std::string& roomID, Handler<> joinSuc)
{
    // On Windows joinSuc is dropped without a call.
    if (IsWindows()) return;
    if (!m_context) {
        InitEngine();
        Q7Debug::Log("语音初始化***************");
    }
    // Stored before EnterRoom, so that it is in place however soon the answer comes. A second join
    // replaces a handler still waiting.
    m_joinSuc = std::move(joinSuc);
    m_context->EnterRoom(roomID, VoiceService::RoomType::Fluency, AuthBuffer(roomID));
    Q7Debug::Log("语音加入房间***************" + roomID);
}

void VuskMgr::OnRoomEntered(int result, std::string_view error)
{
    if (result != 0)
        return Q7Debug::LogError(Format("语音进入房间失败：错误码{0}，错误信息{1}", result, error));
    // The member is emptied before the call, so the handler may itself call JoinChannel without
    // its new handler being lost.
    std::exchange(m_joinSuc, {})();
}

void VuskMgr::LeaveChannel()
{
    if (!m_context || !m_context->IsRoomEntered()) return;
    m_context->ExitRoom();
    Q7Debug::Log("语音退出房间***************");
}

void VuskMgr::OnMembers(VoiceService::MemberEvent event, std::span<const std::string> userIds)
{
    if (event == VoiceService::MemberEvent::Entered) Q7Debug::Log("语音加入房间");
    if (event != VoiceService::MemberEvent::HasAudio || !m_context) return;

    OrderedMap<std::string, bool> speaking;
    std::string list;
    for (const std::string& userId : userIds) {
        // Levels of 5, 0 and 3 for a, b and c give the list "a/c/" and a map with a and c. If
        // nobody speaks, both still go out empty, so receivers learn of the silence.
        if (m_context->ReceivedLevel(userId) <= 0) continue;
        speaking[userId] = true;
        list += userId + "/";
    }
    CallLuaFunctions::OnVolumeIndication(list);
    EventManager::DispatchEvent(events::OnVolumeIndication, speaking);
}

bool VuskMgr::HasAudioPermission() const
{
    // The plugin is asked last, so Java isn't called on Windows, without a service or with the
    // switch off. The functions below use m_context untested because true implies that it is set.
    return !IsWindows() && m_context && VoiceChatSwitch && ZoltPlugin::HasAudioPermission();
}

void VuskMgr::EnableMic(bool isOn)
{
    if (!HasAudioPermission()) return;
    m_context->Set(VoiceService::Switch::Microphone, isOn);
    Q7Debug::Log(Format("语音麦克开关***************{0}", isOn));
}

void VuskMgr::EnableSpeaker(bool isOn)
{
    // Hearing others depends on the same permission as speaking.
    if (!HasAudioPermission()) return;
    m_context->Set(VoiceService::Switch::Speaker, isOn);
    Q7Debug::Log(Format("语音声音开关***************{0}", isOn));
}

void VuskMgr::SetAudioBlackList(const std::string& openId, bool isMuted)
{
    if (!HasAudioPermission()) return;
    m_context->SetMuted(openId, isMuted);
    Q7Debug::Log((isMuted ? "语音屏蔽某人***************" : "语音取消屏蔽***************") + openId);
}

void VuskMgr::AdjustPlaybackSignalVolume(float volume)
{
    if (HasAudioPermission()) m_context->SetSpeakerVolume(toInt(volume));
}

void VuskMgr::EnableAudio(bool enable)
{
    if (!HasAudioPermission()) return;
    m_context->Set(VoiceService::Switch::Audio, enable);
    Q7Debug::Log(enable ? "开启语音***************" : "关闭语音***************");
}

} // namespace zolt
