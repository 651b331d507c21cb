// GeRaceData: the race link and its statistics.
#include "feed/race/GeRaceData.h"

#include "base/Log.h"
#include "base/math/Numbers.h"
#include "base/text/Format.h"
#include "feed/MatchScene.h"
#include "feed/link/DllInterfaceMgr.h"
#include "feed/link/NetMgr.h"
#include "host/store/Settings.h"
#include "script/CallLuaFunctions.h"

#include <algorithm>
#include <cmath>

namespace zolt {

namespace {

bool IsListed(const std::vector<int>& seats, int seat)
{
    return std::find(seats.begin(), seats.end(), seat) != seats.end();
}

void Mute(std::vector<int>& seats, int seat, const std::string& key)
{
    if (IsListed(seats, seat)) return;
    host::Settings::SetInt(key, 1);
    seats.push_back(seat);
}

void Unmute(std::vector<int>& seats, int seat, const std::string& key)
{
    if (!IsListed(seats, seat)) return;
    host::Settings::SetInt(key, 0);
    std::erase(seats, seat);
}

} // namespace

bool GeRaceData::IsRaceRollCamera() const
{
    return std::abs(m_cameraDegree) > 0.1f && MatchScene::Current().IsRoll();
}

std::string GeRaceData::GetPlayerPrefsKey(std::string_view baseKey, int seat) const
{
    return Format("{0}-{1}-{2}", baseKey, m_raceID, seat);
}

std::string GeRaceData::SoundSettingKey(int seat) const
{
    return GetPlayerPrefsKey(SoundSettingStringKey, seat);
}

std::string GeRaceData::ChatSettingKey(int seat) const
{
    return GetPlayerPrefsKey(ChatSettingStringKey, seat);
}

std::string GeRaceData::SwapTipSettingKey() const
{
    return GetPlayerPrefsKey(SwapTipSettingStringKey, m_localPlayerIndex);
}

void GeRaceData::ReadPlayerPrefs()
{
    m_muteRemoteAudio.clear();
    m_muteRemoteTextChat.clear();
    for (int seat = 0; seat < kSeats; ++seat) {
        if (GetPlayerIDBySeat(seat) == 0) continue;
        ReadMuteRemoteAudioPlyerPrefs(seat);
        ReadMuteRemoteTextChatPlyerPrefs(seat);
    }
}

void GeRaceData::ReadMuteRemoteAudioPlyerPrefs(int seat)
{
    host::Settings::GetInt(SoundSettingKey(seat)) == 1 ? AddMuteRemoteAudio(seat)
                                                       : RemoveMuteRemoteAudio(seat);
}

void GeRaceData::ReadMuteRemoteTextChatPlyerPrefs(int seat)
{
    host::Settings::GetInt(ChatSettingKey(seat)) == 1 ? AddMuteRemoteTextChat(seat)
                                                      : RemoveMuteRemoteTextChat(seat);
}

void GeRaceData::AddMuteRemoteAudio(int seat) { Mute(m_muteRemoteAudio, seat, SoundSettingKey(seat)); }
void GeRaceData::RemoveMuteRemoteAudio(int seat) { Unmute(m_muteRemoteAudio, seat, SoundSettingKey(seat)); }
void GeRaceData::AddMuteRemoteTextChat(int seat) { Mute(m_muteRemoteTextChat, seat, ChatSettingKey(seat)); }
void GeRaceData::RemoveMuteRemoteTextChat(int seat)
{
    Unmute(m_muteRemoteTextChat, seat, ChatSettingKey(seat));
}
bool GeRaceData::IsMuteRemoteAudio(int seat) const { return IsListed(m_muteRemoteAudio, seat); }
bool GeRaceData::IsMuteRemoteTextChat(int seat) const { return IsListed(m_muteRemoteTextChat, seat); }

void GeRaceData::SetPingValue(int ping)
{
    m_currentPing = ping;
    CallLuaFunctions::RaceSockMgr_SetPingValue(ping);
}

void GeRaceData::StopQuickReconRace() { NetMgr::Instance().StopQuickReconRace(); }

/// Each death asks this, and must go on when the library lacks the entry.
bool GeRaceData::IsReLink() const
{
    bool isReLink = false;
    guarded("IsReLink", [&] { isReLink = DllInterfaceMgr::GeServerModle_IsReLink(); });
    return isReLink;
}

void GeRaceData::ClearReconData()
{
    m_focusPlayerID = -1;
    SetCarryFlag(m_localLogicID, 0);
    for (int seat = 0; seat < kSeats; ++seat) {
        for (int slot = 0; slot < kItemsWithSkills; ++slot)
            SetItemTypeId(seat, 0, slot);
        InRange(seat)->ClearRaceRelinkData();
    }
}

bool GeRaceData::AddSwicthTimes(int route)
{
    if (route == GNET_SOCK_FIRST) ++m_switchToFirTimes;
    if (route == GNET_SOCK_SECOND) ++m_switchToSecTimes;
    return route == GNET_SOCK_FIRST || route == GNET_SOCK_SECOND;
}

int GeRaceData::GetSwitchTimes(int route) const
{
    if (route == GNET_SOCK_FIRST) return m_switchToFirTimes;
    return route == GNET_SOCK_SECOND ? m_switchToSecTimes : -1;
}

void GeRaceData::AddLinkUseTime(int route)
{
    if (route != GNET_SOCK_FIRST && route != GNET_SOCK_SECOND) return;
    const int now = MatchScene::Current().GetGameTime();
    const int used = now - m_lastSwitchTime;
    // Until the first switch the first route was in use; that time counts for both.
    if (route == GNET_SOCK_FIRST || m_lastSwitchTime == 0) m_firstLinkUseTime += used;
    if (route == GNET_SOCK_SECOND) m_secondLinkUseTime += used;
    m_lastSwitchTime = now;
}

int GeRaceData::GetLinkUseTime(int route) const
{
    if (route == GNET_SOCK_FIRST) return m_firstLinkUseTime;
    return route == GNET_SOCK_SECOND ? m_secondLinkUseTime : 0;
}

int GeRaceData::GetCurLinkUseTime(int route) const
{
    const bool isRoute = route == GNET_SOCK_FIRST || route == GNET_SOCK_SECOND;
    if (!isRoute || !NetMgr::Instance().IsCurRSLinkSock(route)) return 0;
    return MatchScene::Current().GetGameTime() - m_lastSwitchTime;
}

void GeRaceData::SetOvraButtonData(RaceButtonKey key, int count)
{
    int& sum = m_ovraButtonData[static_cast<int>(key)];
    sum = clampToInt(int64_t(sum) + count);
}

int GeRaceData::GetOvraButttonData(RaceButtonKey key) const
{
    const int* count = m_ovraButtonData.Find(static_cast<int>(key));
    return count ? *count : 0;
}

} // namespace zolt
