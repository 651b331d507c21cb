// What scripts see of sound.
#include "host/scene/Node.h"
#include "host/store/TextAsset.h"
#include "platform/PlatformBinding.h"
#include "platform/audio/GeFModAudioManager.h"
#include "platform/audio/GeSoundID.h"
#include "platform/audio/SoundTriggers.h"
#include "script/binding/Class.h"

namespace zolt {

namespace {

using Audio = GeFModAudioManager;

void StopMusic(Audio& audio, std::optional<uint32_t> index, std::optional<STOP_MODE> mode)
{
    audio.StopMusic(index.value_or(audio.CurrentMusic()), mode.value_or(STOP_MODE::ALLOWFADEOUT));
}

/// By the id of a sound, or by an asset of the bank's name.
int LoadBank(lua_State* lua)
{
    Audio& audio = ScriptObject::Get<Audio>(lua, 1);
    const bool loadSamples = ScriptValue<bool>::Get(lua, 3);
    const std::string_view state = ScriptValue<std::optional<std::string_view>>::Get(lua, 4).value_or("");
    if (lua_isnumber(lua, 2))
        audio.LoadBank(ScriptValue<uint32_t>::Get(lua, 2), loadSamples, state);
    else
        audio.LoadBank(ScriptValue<host::TextAsset>::Get(lua, 2), loadSamples, state);
    return 0;
}

bool TryGetBanks(const BankLoadRecord& record, std::string_view state,
                 std::optional<BankLoadRecord::Banks>& banks)
{
    if (const BankLoadRecord::Banks* found = record.TryGetBanks(state)) banks = *found;
    return banks.has_value();
}

PlaySoundData Empty() { return {}; }

OrderedMap<int, uint32_t> SignalSounds()
{
    OrderedMap<int, uint32_t> sounds;
    for (const auto& [signal, sound] : GeSoundID::ESI_SIGNAL)
        sounds[signal] = sound;
    return sounds;
}

void BindSoundIds(LuaMachine& lua)
{
    struct Ids
    {
    };
    Class<Ids> ids(lua, "GeSoundID");
    ids.Members<&GeSoundID::ESI_QUICKMESSAGE_SOUNDIDLIST, &GeSoundID::TryGetQuickMessageSoundId>()
        .Property<&SignalSounds>("ESI_SIGNAL");
#define SOUND_ID(Name, id) ids.Member<&GeSoundID::Name>();
    SOUND_IDS(SOUND_ID)
#undef SOUND_ID
}

} // namespace

void BindAudio(LuaMachine& lua)
{
    Class<STOP_MODE>(lua, "STOP_MODE").Members<STOP_MODE::ALLOWFADEOUT, STOP_MODE::IMMEDIATE>();
    Class<Audio>(lua, "GeFModAudioManager")
        .Properties<&Audio::Initialized, &Audio::BankLoadRecords>()
        .Members<&Audio::musicBusPath, &Audio::soundBusPath, &Audio::heroVoiceBusPath,
                 &Audio::heroSkillBusPath, &Audio::Init, &Audio::DeInit, &Audio::Update, &Audio::OnFocus,
                 &Audio::OnPause, &Audio::PlayMusic, &StopMusic, &Audio::PlayMusicNext,
                 &Audio::GetRaceMapMusic, &Audio::OnUpdateRaceMapMusic, &LoadBank, &Audio::WaitForAllLoads,
                 &Audio::SetMuteMusic, &Audio::SetMuteSound, &Audio::SetMuteHeroVoice, &Audio::SetPauseMusic,
                 &Audio::SetPauseSound, &Audio::SetVolumeMusic, &Audio::SetVolumeSound>()
        .Member<&Audio::PlaySound>("PlaySound", 0.f, 0.f, -1, true, static_cast<host::Node*>(nullptr), false,
                                   Audio::kChosenDialect)
        .Member<&Audio::StopSound>("StopSound", STOP_MODE::ALLOWFADEOUT, Audio::kChosenDialect)
        .Member<&Audio::UnloadBank>("UnloadBank", std::string());

    using Data = PlaySoundData;
    Class<Data>(lua, "GeFModAudioManager.PlaySoundData")
        .Constructors<Data()>()
        .Properties<&Empty>()
        .Members<&Data::kEventName, &Data::kBankName, &Data::kParamName, &Data::fParamValue, &Data::bValid,
                 &Data::bAttach, &Data::guid, &Data::iFangYanType, &Data::bHavaFangYan>();
    using Record = BankLoadRecord;
    Class<Record>(lua, "GeFModAudioManager.BankLoadRecord")
        .Constructors<Record()>()
        .Properties<&Record::StateSounds>()
        .Members<&Record::Init, &Record::DeInit, &Record::Contains, &Record::Add, &Record::Remove,
                 &Record::Clear, &TryGetBanks>();
    BindSoundIds(lua);
    using Clicks = SoundClickEventListener;
    Class<Clicks, host::Component>(lua, "SoundClickEventListener")
        .Members<&Clicks::Get, &Clicks::onDown, &Clicks::onUp>();
}

} // namespace zolt
