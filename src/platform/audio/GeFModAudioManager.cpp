#include "platform/audio/GeFModAudioManager.h"

#include "base/text/ParseNumber.h"
#include "core/events/Events.h"
#include "core/log/Q7Debug.h"
#include "core/resources/GameResource.h"
#include "core/settings/GameSetting.h"
#include "feed/model/MatchFacts.h"
#include "feed/model/TownState.h"
#include "host/scene/Node.h"
#include "host/store/TextAsset.h"
#include "platform/PlatformServices.h"
#include "platform/audio/GeSoundID.h"
#include "platform/audio/RuntimeManager.h"
#include "tables/lookup/TableCells.h"
#include "tables/rows/MapInfoTable.h"
#include "tables/rows/VoiceTable.h"
#include "tables/texts/TableTexts.h"

#include <cmath>

namespace zolt {

namespace {

constexpr float kCentimetresPerMetre = 100;
constexpr float kFarthestInView = 2000;
constexpr float kListenerStep = 10;
constexpr float kOwnUnitVolume = 1.6f;
constexpr std::string_view kMusicGroup = "Music";

/// Runs some work and logs its exceptions. The format gets the subject and the reason.
template<class Work>
void WarnOnFailure(std::string_view format, const FormatArg& subject, Work work)
{
    try {
        work();
    } catch (const std::exception& error) {
        Q7Debug::LogWarningFormat(format, subject, error.what());
    }
}

/// Reads the text of a row: "bank|event", or "bank|event|parameter|value".
void ReadVoiceRow(uint32_t index, PlaySoundData& data)
{
    const VoiceInfo voice = GetVoiceInfo(index);
    data.bHavaFangYan = voice.hasDialects;
    const std::vector<std::string_view> fields = SplitTableStr(voice.text, "|");
    if (fields.size() < 2) return;
    data.kBankName = fields[0];
    data.kEventName = fields[1];
    data.guid = RuntimeManager::PathToGUID(data.kEventName);
    if (fields.size() >= 4) {
        const std::optional<float> value = ParseNumber<float>(fields[3]);
        if (!value) throw FormatError(Format("\"{0}\" is no number", fields[3]));
        data.kParamName = fields[2];
        data.fParamValue = *value;
    }
    data.bAttach = (voice.row->uiVoiceFlag & VOICE_VOICEFLAG_ATTACH) != 0;
    data.bValid = true;
}

void AddBank(BankLoadRecord& banks, std::string_view group, uint32_t index, const PlaySoundData& sound,
             bool loadSamples)
{
    if (banks.Contains(group, sound.kBankName)) return;
    banks.Add(group, sound.kBankName, loadSamples);
    PlatformServices::Instance().onBankLoaded(index, group, sound.kEventName);
}

bool IsOwnUnit(int id) { return id != -1 && id == RaceData().GetCurrentControlID(); }

bool IsInView(float x, float y)
{
    const Vector3 focus = PlatformServices::Instance().cameraFocus();
    const Vector2 way = {x - focus.x, y - focus.y};
    return Dot(way, way) <= kFarthestInView * kFarthestInView;
}

} // namespace

void GeFModAudioManager::Init()
{
    try {
        RuntimeManager::Init();
        Subscribe();
        if (m_listenerNum < 0) m_listenerNum = RuntimeManager::AddCustomListener();
        m_bankLoadRecord.Init();
        m_isInitialized = true;
        SetMuteMusic(true);
        SetMuteSound(true);
        PlayMusic(GeSoundID::ESI_BGM_LOGIN);
    } catch (const std::exception& error) {
        m_isInitialized = false;
        Q7Debug::LogErrorFormat("GeFModAudioManager Init failed .\n{0}", error.what());
    }
}

void GeFModAudioManager::DeInit()
{
    try {
        m_isInitialized = false;
        m_listenerNum = -1;
        m_eventMusic = 0;
        m_bankLoadRecord.DeInit();
        RuntimeManager::DeInit();
        m_events.Clear();
    } catch (const std::exception& error) {
        Q7Debug::LogErrorFormat("GeFModAudioManager DeInit failed .\n{0}", error.what());
    }
}

void GeFModAudioManager::Subscribe()
{
    m_events.Clear();
    m_events.Add(EventType::SceneLoadEnd, bind<&GeFModAudioManager::OnMapLoadSuccess>(this));
    m_events.Add(events::SetClientState, [this](GE_CLIENT_STATE, GE_CLIENT_STATE state) {
        if (state == GCS_LOGIN) PlayMusic(GeSoundID::ESI_BGM_LOGIN);
        if (state == GCS_SELECTHERO) PlayMusic(GeSoundID::ESI_BGM_SELECT);
    });
    m_events.Add(events::SetTownState, [this](GE_TOWN_STATE, GE_TOWN_STATE state) {
        if (state == GTS_TOWN) PlayMusic(GeSoundID::ESI_BGM_TOWN);
        if (state == GTS_ROOM) PlayMusic(GeSoundID::ESI_BGM_TOWN_ROOM);
    });
    m_events.Add(events::SetIsNight, bind<&GeFModAudioManager::OnUpdateRaceMapMusic>(this));
}

void GeFModAudioManager::Update(float)
{
    if (m_listenerNum < 0 || (m_curState != "Race" && m_curState != "Town")) return;
    const Vector3 focus = PlatformServices::Instance().cameraFocus();
    if (std::abs(focus.x - m_listenerX) <= kListenerStep && std::abs(focus.y - m_listenerY) <= kListenerStep)
        return;
    m_listenerX = focus.x;
    m_listenerY = focus.y;
    m_listenerZ = focus.z;
    RuntimeManager::SetListenerLocation(m_listenerNum, Vector3{m_listenerX, m_listenerZ, m_listenerY} /
                                                           kCentimetresPerMetre);
}

const PlaySoundData& GeFModAudioManager::GetPlaySoundData(uint32_t index, int fangYanType)
{
    if (fangYanType == kChosenDialect)
        fangYanType = static_cast<int>(GameSetting::Instance().GetFangYanType());
    const auto [entry, isNew] = m_indexToData.try_emplace(index);
    PlaySoundData& data = entry->second;
    if (!isNew && (!data.bHavaFangYan || data.iFangYanType == fangYanType)) return data;

    data = {};
    data.iFangYanType = fangYanType;
    WarnOnFailure("GetPlaySoundData failed, ID:{0}\n{1}", index, [&] { ReadVoiceRow(index, data); });
    return data;
}

void GeFModAudioManager::PlaySound(uint32_t index, float posX, float posY, int id, bool isOneShot,
                                   host::Node* go, bool isInView, int fangYanType)
{
    if (CloseSound || !m_isInitialized || (isInView && !IsInView(posX, posY))) return;
    const PlaySoundData& sound = GetPlaySoundData(index, fangYanType);
    if (!sound.bValid) return;
    WarnOnFailure("PlaySound failed, ID:{0}\n{1}", index, [&] {
        AddBank(m_bankLoadRecord, m_curState, index, sound, true);
        const float volume = IsOwnUnit(id) ? kOwnUnitVolume : 1;
        if (sound.bAttach && Ref(go))
            RuntimeManager::Play(sound.guid, *go, isOneShot, volume, sound.kBankName);
        else
            RuntimeManager::Play(sound.guid, Vector3{posX, 0, posY} / kCentimetresPerMetre, isOneShot, volume,
                                 sound.kBankName);
    });
}

void GeFModAudioManager::StopSound(uint32_t index, STOP_MODE mode, int fangYanType)
{
    if (!m_isInitialized) return;
    const PlaySoundData& sound = GetPlaySoundData(index, fangYanType);
    if (!sound.bValid) return;
    WarnOnFailure("StopSound failed, ID:{0}\n{1}", index,
                  [&] { RuntimeManager::Stop(sound.guid, mode, sound.kBankName); });
}

bool GeFModAudioManager::IsPlaying(uint32_t index, const host::Node* go)
{
    if (!m_isInitialized) return false;
    const PlaySoundData& sound = GetPlaySoundData(index);
    return sound.bValid &&
           RuntimeManager::IsPlaying(sound.guid, sound.bAttach ? go : nullptr, sound.kBankName);
}

int GeFModAudioManager::GetSoundLength(uint32_t index)
{
    if (!m_isInitialized) return 0;
    const PlaySoundData& sound = GetPlaySoundData(index);
    return sound.bValid ? RuntimeManager::GetEventLength(sound.guid, 0) : 0;
}

void GeFModAudioManager::PlayMusic(uint32_t index)
{
    if (!m_isInitialized) return;
    if (const PlaySoundData& music = GetPlaySoundData(index); music.bValid) {
        WarnOnFailure("PlayMusic failed, ID:{0}\n{1}", index, [&] {
            LoadBank(index, true, kMusicGroup);
            if (m_eventMusic == index) return;
            if (m_eventMusic != 0) EndMusic(m_eventMusic, index);
            if (RuntimeManager::Play(music.guid, Vector3(), false, 1, music.kBankName)) m_eventMusic = index;
        });
    }
    if (m_eventMusic == 0) Q7Debug::LogErrorFormat("PlayMusic failed, ID:{0}", index);
}

void GeFModAudioManager::StopMusic(uint32_t index, STOP_MODE)
{
    if (m_isInitialized && index != 0) EndMusic(index, m_eventMusic == index ? 0 : m_eventMusic);
}

/// Ends the music. Its bank stays loaded if the next music needs it.
void GeFModAudioManager::EndMusic(uint32_t index, uint32_t next)
{
    StopSound(index);
    const bool isBankNeeded =
        next != 0 && GetPlaySoundData(next).kBankName == GetPlaySoundData(index).kBankName;
    if (!isBankNeeded) UnloadBank(index, kMusicGroup);
    if (m_eventMusic == index) m_eventMusic = 0;
}

void GeFModAudioManager::PlayMusicNext()
{
    if (m_curState == "Town") return;
    PlayMusic(m_curState == "Empty" || m_curState == "Login" ? GeSoundID::ESI_BGM_LOGIN : GetRaceMapMusic());
}

uint32_t GeFModAudioManager::GetRaceMapMusic() const
{
    const GeRaceData& race = RaceData();
    const MapInfoTable* map = race.GetMapInfoRes();
    if (!map) return 0;
    return static_cast<uint32_t>(std::max(0, race.IsNight() ? map->iNightBGM : map->iDayBGM));
}

void GeFModAudioManager::OnUpdateRaceMapMusic(bool)
{
    if (const uint32_t music = GetRaceMapMusic()) PlayMusic(music);
}

void GeFModAudioManager::LoadBank(uint32_t index, bool loadSamples, std::string_view state)
{
    const PlaySoundData& sound = GetPlaySoundData(index);
    if (!sound.bValid) return;
    WarnOnFailure("LoadBank failed, bank name:{0}\n{1}", sound.kBankName,
                  [&] { AddBank(m_bankLoadRecord, GroupOf(state), index, sound, loadSamples); });
}

void GeFModAudioManager::LoadBank(const host::TextAsset& asset, bool loadSamples, std::string_view state)
{
    WarnOnFailure("LoadBank failed, bank asset name:{0}\n{1}", asset.name,
                  [&] { m_bankLoadRecord.Add(GroupOf(state), asset.name, loadSamples); });
}

void GeFModAudioManager::UnloadBank(uint32_t index, std::string_view state)
{
    const PlaySoundData& sound = GetPlaySoundData(index);
    if (!sound.bValid) return;
    if (!m_bankLoadRecord.Contains(GroupOf(state), sound.kBankName))
        return Q7Debug::LogErrorFormat("UnloadBank failed, try to unload diff state bank :{0}({1})",
                                       sound.kBankName, index);
    WarnOnFailure("UnloadBank failed, bank name:{0}\n{1}", sound.kBankName, [&] {
        RuntimeManager::UnloadBank(sound.kBankName);
        m_bankLoadRecord.Remove(GroupOf(state), sound.kBankName);
    });
}

void GeFModAudioManager::WaitForAllLoads()
{
    try {
        RuntimeManager::WaitForAllLoads();
    } catch (const std::exception& error) {
        Q7Debug::LogWarningFormat("WaitForAllLoads failed.\n{0}", error.what());
    }
}

void GeFModAudioManager::OnMapLoadSuccess(const EventData& event)
{
    const auto* scene = event.Get<SceneLoadEventData>();
    if (!scene) return Q7Debug::LogError("Error,The SceneLoadEventData is null");
    const MapInfoTable* map = PlatformServices::Instance().mapRow();
    const std::string name = map && map->uiType == 0 ? "Town" : scene->MapName;
    if (name == m_curState || name == "IntermediateScene") return;

    const bool isMatch = name != "Empty" && name != "Login" && name != "Town";
    m_lastState = std::exchange(m_curState, isMatch ? "Race" : name);
    m_bankLoadRecord.Clear(m_lastState);
}

void GeFModAudioManager::SetMuteMusic(bool mute)
{
    WarnOnFailure("SetMuteMusic failed, musicBusPath:{0}\n{1}", musicBusPath,
                  [&] { RuntimeManager::SetMute(musicBusPath, mute); });
}

void GeFModAudioManager::SetMuteSound(bool mute)
{
    WarnOnFailure("SetMuteSound failed, soundBusPath:{0}\n{1}", soundBusPath,
                  [&] { RuntimeManager::SetMute(soundBusPath, mute); });
}

void GeFModAudioManager::SetMuteHeroVoice(bool mute)
{
    WarnOnFailure("SetMuteHeroVoice failed, heroVoiceBusPath:{0}\n{1}", heroVoiceBusPath,
                  [&] { RuntimeManager::SetMute(heroVoiceBusPath, mute); });
}

void GeFModAudioManager::SetPauseMusic(bool paused)
{
    WarnOnFailure("SetPauseMusic failed, musicBusPath:{0}\n{1}", musicBusPath,
                  [&] { RuntimeManager::SetPaused(musicBusPath, paused); });
}

void GeFModAudioManager::SetPauseSound(bool paused)
{
    WarnOnFailure("SetPauseSound failed, soundBusPath:{0}\n{1}", soundBusPath,
                  [&] { RuntimeManager::SetPaused(soundBusPath, paused); });
}

void GeFModAudioManager::SetVolumeMusic(float volume)
{
    WarnOnFailure("SetVolumeMusic failed, musicBusPath:{0}\n{1}", musicBusPath,
                  [&] { RuntimeManager::SetVolume(musicBusPath, volume); });
}

void GeFModAudioManager::SetVolumeSound(float volume)
{
    WarnOnFailure("SetVolumeSound failed, soundBusPath:{0}\n{1}", soundBusPath,
                  [&] { RuntimeManager::SetVolume(soundBusPath, volume); });
}

} // namespace zolt
