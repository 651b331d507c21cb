#pragma once

#include "base/Life.h"
#include "base/Singleton.h"
#include "core/events/Subscriptions.h"
#include "host/sound/EventId.h"
#include "host/sound/StopMode.h"
#include "platform/audio/BankLoadRecord.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <unordered_map>

namespace zolt {

namespace host {
class Node;
struct TextAsset;
} // namespace host

/// The event and settings of a sound id.
struct PlaySoundData
{
    std::string kEventName;
    std::string kBankName;
    std::string kParamName;
    float fParamValue = 0;
    bool bValid = false;
    bool bAttach = false; // the sound follows the node that the caller gives
    host::EventId guid = {};
    int iFangYanType = -1; // the dialect for which the sound was looked up
    bool bHavaFangYan = false;
};

/// Plays all sounds and music: the rows of the table Voice, by their ids. Also loads the banks that the scene
/// needs, and moves the listener with the camera. Failures are logged, never thrown.
class GeFModAudioManager : public Singleton<GeFModAudioManager>, public Living
{
public:
    static constexpr std::string_view musicBusPath = "bus:/music";
    static constexpr std::string_view soundBusPath = "bus:/sound";
    static constexpr std::string_view heroVoiceBusPath = "bus:/sound/hero-voice";
    static constexpr std::string_view heroSkillBusPath = "bus:/sound/hero-skill";
    static constexpr int kChosenDialect = -1; // the dialect of the player's settings

    /// Music and sounds are muted at first; the scripts switch them on.
    void Init();
    void DeInit();
    bool Initialized() const { return m_isInitialized; }
    /// Called 5 times a second.
    void Update(float milliseconds);
    void OnFocus(bool) {}
    void OnPause(bool) {}

    /// Plays a sound at a logic point, or on a node if the sound follows nodes. `id` is the unit that makes
    /// the sound: the player's own is louder. With `isInView`, a sound far from the camera's focus isn't
    /// played.
    void PlaySound(uint32_t index, float posX = 0, float posY = 0, int id = -1, bool isOneShot = true,
                   host::Node* go = nullptr, bool isInView = false, int fangYanType = kChosenDialect);
    /// Stops the sound at all places.
    void StopSound(uint32_t index, STOP_MODE mode = STOP_MODE::ALLOWFADEOUT,
                   int fangYanType = kChosenDialect);
    /// Whether the sound plays on the node, or will when its bank has loaded. One that follows no node counts
    /// wherever it plays.
    bool IsPlaying(uint32_t index, const host::Node* go);
    /// Milliseconds; 0 for a sound that is missing, endless or in a bank that isn't loaded.
    int GetSoundLength(uint32_t index);
    const PlaySoundData& GetPlaySoundData(uint32_t index, int fangYanType = kChosenDialect);

    void PlayMusic(uint32_t index);
    /// Music always fades out, whatever the mode.
    void StopMusic(uint32_t index, STOP_MODE mode = STOP_MODE::ALLOWFADEOUT);
    void StopMusic() { StopMusic(m_eventMusic); }
    /// Plays the music for the current scene. Does nothing in the town, whose music follows its state.
    void PlayMusicNext();
    /// The map's music; 0 when it has none.
    uint32_t GetRaceMapMusic() const;
    void OnUpdateRaceMapMusic(bool isNight);
    /// The current music; 0 when none plays.
    uint32_t CurrentMusic() const { return m_eventMusic; }

    // Without a name, the group is the one of the scene: "Login", "Empty", "Town" or "Race".

    void LoadBank(uint32_t index, bool loadSamples = false, std::string_view state = {});
    void LoadBank(const host::TextAsset& asset, bool loadSamples = false, std::string_view state = {});
    void UnloadBank(uint32_t index, std::string_view state = {});
    void WaitForAllLoads();
    BankLoadRecord& BankLoadRecords() { return m_bankLoadRecord; }

    void SetMuteMusic(bool mute);
    void SetMuteSound(bool mute);
    void SetMuteHeroVoice(bool mute);
    void SetPauseMusic(bool paused);
    void SetPauseSound(bool paused);
    void SetVolumeMusic(float volume);
    void SetVolumeSound(float volume);

    /// The developers' switch: while it is on, PlaySound plays nothing.
    bool CloseSound = false;

private:
    void Subscribe();
    void OnMapLoadSuccess(const EventData& event);
    void EndMusic(uint32_t index, uint32_t next);
    std::string_view GroupOf(std::string_view state) const { return state.empty() ? m_curState : state; }

    float m_listenerX = 0;
    float m_listenerY = 0;
    float m_listenerZ = 0;
    int m_listenerNum = -1;
    std::string m_lastState = "Login";
    std::string m_curState = "Login";
    uint32_t m_eventMusic = 0;
    std::unordered_map<uint32_t, PlaySoundData> m_indexToData;
    BankLoadRecord m_bankLoadRecord;
    bool m_isInitialized = false;
    Subscriptions m_events;
};

} // namespace zolt
