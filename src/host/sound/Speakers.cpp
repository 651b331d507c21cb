#include "host/sound/Speakers.h"

#include "base/flow/Clock.h"
#include "host/Host.h"
#include "host/draw/Camera.h"
#include "host/scene/Node.h"
#include "host/sound/Studio.h"
#include "host/store/Files.h"
#include "host/system/EngineLog.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <limits>
#include <list>

#include <fcntl.h>
#include <unistd.h>

namespace zolt::host {

namespace {

constexpr float kLoudest = 4;
constexpr double kLongestPause = 0.5; // seconds; a device that takes no samples for longer stands still

/// The scene's z points away from the viewer, OpenAL's towards.
std::array<float, 3> PlaceOf(Vector3 position) { return {position.x, position.y, -position.z}; }

/// Turns the listener, who stands upright, so that what is seen on the right is heard on the right.
void TurnWith(const Node& camera)
{
    const Vector3 right = camera.Right();
    const ALfloat aheadAndUp[] = {-right.z, 0, -right.x, 0, 1, 0};
    alListenerfv(AL_ORIENTATION, aheadAndUp);
}

ALint ValueOf(ALuint source, ALenum name)
{
    ALint value = 0;
    alGetSourcei(source, name, &value);
    return value;
}

ALuint MakeBuffer(std::span<const int16_t> samples, int channels, int rate)
{
    ALuint buffer = 0;
    alGenBuffers(1, &buffer);
    alBufferData(buffer, channels == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, samples.data(),
                 static_cast<ALsizei>(samples.size_bytes()), rate);
    return buffer;
}

/// A source of OpenAL, which is deleted with this object.
struct Source
{
    Source()
    {
        alGenSources(1, &name);
        alSourcef(name, AL_MAX_GAIN, kLoudest);
        alSourcei(name, AL_SOURCE_RELATIVE, AL_TRUE);
    }
    ~Source() { alDeleteSources(1, &name); }
    Source(const Source&) = delete;

    ALuint name = 0;
};

/// OpenAL's copies of the samples of events. A copy is deleted when its event is gone and no source plays it.
class Buffers
{
public:
    ~Buffers()
    {
        for (const Entry& entry : m_entries)
            alDeleteBuffers(1, &entry.buffer);
    }

    ALuint Of(const std::shared_ptr<SoundEvent>& event)
    {
        for (const Entry& entry : m_entries)
            if (entry.address == event.get() && !entry.event.expired()) return entry.buffer;
        const Waveform& wave = *event->Samples();
        return m_entries
            .emplace_back(Entry{event.get(), event, MakeBuffer(wave.samples, wave.channels, wave.rate)})
            .buffer;
    }

    template<class IsPlayed>
    void DropUnused(IsPlayed isPlayed)
    {
        std::erase_if(m_entries, [&](const Entry& entry) {
            if (!entry.event.expired() || isPlayed(entry.buffer)) return false;
            alDeleteBuffers(1, &entry.buffer);
            return true;
        });
    }

private:
    struct Entry
    {
        const SoundEvent* address;
        std::weak_ptr<SoundEvent> event;
        ALuint buffer;
    };
    std::vector<Entry> m_entries;
};

/// Plays the instance at one index of Studio::Instances, whichever sound that is.
class Voice
{
public:
    void Follow(const EventInstance& instance, Buffers& buffers)
    {
        if (m_buffer && (m_number != instance.number || IsOver(instance))) Silence();
        if (!instance.IsLive() || !instance.event->Samples()) return;

        alSourcef(m_source.name, AL_GAIN, std::clamp(instance.Gain(), 0.f, kLoudest));
        alSourcefv(m_source.name, AL_POSITION,
                   PlaceOf(instance.event->is3D ? instance.position : Vector3()).data());
        if (!m_buffer) Take(instance, buffers.Of(instance.event));
        if (instance.bus->IsHeld() == m_isPaused) return;
        m_isPaused = !m_isPaused;
        if (m_isPaused)
            alSourcePause(m_source.name);
        else if (std::exchange(m_isNew, false) || ValueOf(m_source.name, AL_SOURCE_STATE) == AL_PAUSED)
            alSourcePlay(m_source.name);
    }

    /// The sound goes on without being heard. If it is followed again, it is heard from where it is then.
    void Miss(const EventInstance& instance)
    {
        if (m_buffer) Silence();
        m_number = instance.number;
    }

    bool Plays(ALuint buffer) const { return m_buffer == buffer; }

private:
    /// The device plays a little later than the frames, so a finished sound is left to end by itself.
    bool IsOver(const EventInstance& instance) const
    {
        if (instance.state != EventInstance::State::Finished) return !instance.IsLive();
        return ValueOf(m_source.name, AL_SOURCE_STATE) != AL_PLAYING;
    }

    void Take(const EventInstance& instance, ALuint buffer)
    {
        const SoundEvent& event = *instance.event;
        const bool wasMissed = std::exchange(m_number, instance.number) == instance.number;
        m_buffer = buffer;
        m_isNew = m_isPaused = true;
        alSourcei(m_source.name, AL_BUFFER, static_cast<ALint>(buffer));
        if (wasMissed)
            alSourcef(m_source.name, AL_SEC_OFFSET,
                      static_cast<float>(std::fmod(instance.time, event.seconds)));
        alSourcei(m_source.name, AL_LOOPING, event.loop);
        alSourcei(m_source.name, AL_SOURCE_RELATIVE, !event.is3D);
        alSourcef(m_source.name, AL_REFERENCE_DISTANCE, event.range.x);
        alSourcef(m_source.name, AL_MAX_DISTANCE, event.range.y);
        // A near sound is heard on both sides, instead of jumping from one to the other.
        alSourcef(m_source.name, AL_SOURCE_RADIUS, event.is3D ? event.range.x : 0);
    }

    void Silence()
    {
        alSourceStop(m_source.name);
        alSourcei(m_source.name, AL_BUFFER, 0);
        m_buffer = 0;
    }

    Source m_source;
    uint64_t m_number = 0;
    ALuint m_buffer = 0;
    bool m_isNew = false;
    bool m_isPaused = false;
};

/// Plays one SampleStream.
class StreamVoice
{
public:
    explicit StreamVoice(const Ref<SampleStream>& played) : stream(played) {}
    ~StreamVoice()
    {
        alSourceStop(m_source.name);
        DropPlayed();
    }

    /// Plays the samples and removes them from the list. A sample that lacks its second channel stays.
    void Feed(std::vector<int16_t>& samples)
    {
        DropPlayed();
        const size_t count = samples.size() - samples.size() % static_cast<size_t>(stream->channels);
        if (count > 0) {
            const ALuint buffer = MakeBuffer(std::span(samples).first(count), stream->channels, stream->rate);
            alSourceQueueBuffers(m_source.name, 1, &buffer);
            samples.erase(samples.begin(), samples.begin() + static_cast<std::ptrdiff_t>(count));
        }
        const bool plays = ValueOf(m_source.name, AL_SOURCE_STATE) == AL_PLAYING;
        if (!plays && ValueOf(m_source.name, AL_BUFFERS_QUEUED) > 0) alSourcePlay(m_source.name);
    }

    const Ref<SampleStream> stream;

private:
    void DropPlayed()
    {
        // A stopped source counts all buffers that it gets later as played, until it is rewound.
        const bool hasRunDry = ValueOf(m_source.name, AL_SOURCE_STATE) == AL_STOPPED;
        for (ALint left = ValueOf(m_source.name, AL_BUFFERS_PROCESSED); left > 0; --left) {
            ALuint buffer = 0;
            alSourceUnqueueBuffers(m_source.name, 1, &buffer);
            alDeleteBuffers(1, &buffer);
        }
        if (hasRunDry) alSourceRewind(m_source.name);
    }

    Source m_source;
};

/// Discards the program's error output while it exists: the system's sound libraries complain there at
/// length.
class Hush
{
public:
    Hush()
    {
        const int nowhere = open("/dev/null", O_WRONLY | O_CLOEXEC);
        if (m_terminal >= 0 && nowhere >= 0) dup2(nowhere, STDERR_FILENO);
        if (nowhere >= 0) close(nowhere);
    }
    ~Hush()
    {
        if (m_terminal < 0) return;
        dup2(m_terminal, STDERR_FILENO);
        close(m_terminal);
    }
    Hush(const Hush&) = delete;

private:
    int m_terminal = fcntl(STDERR_FILENO, F_DUPFD_CLOEXEC, 0);
};

/// An open device with its context, which becomes OpenAL's current one.
class Context
{
public:
    explicit Context(Speakers::Output output)
    {
        constexpr ALCint kMemoryFormat[] = {ALC_FORMAT_CHANNELS_SOFT,
                                            ALC_STEREO_SOFT,
                                            ALC_FORMAT_TYPE_SOFT,
                                            ALC_SHORT_SOFT,
                                            ALC_FREQUENCY,
                                            Speakers::kMemoryRate,
                                            0};
        const Hush hush;
        const bool isMemory = output == Speakers::Output::Memory;
        device.reset(isMemory ? alcLoopbackOpenDeviceSOFT(nullptr) : alcOpenDevice(nullptr));
        if (device) m_context = alcCreateContext(device.get(), isMemory ? kMemoryFormat : nullptr);
        if (!m_context) throw Error("there is no sound device: the client is silent until there is one");
        alcMakeContextCurrent(m_context);
        alDistanceModel(AL_LINEAR_DISTANCE_CLAMPED);
    }
    ~Context()
    {
        alcMakeContextCurrent(nullptr);
        alcDestroyContext(m_context);
    }

    /// False when the device has disappeared.
    bool IsConnected() const
    {
        ALCint isConnected = ALC_TRUE;
        alcGetIntegerv(device.get(), ALC_CONNECTED, 1, &isConnected);
        return isConnected;
    }

    /// To be called once a frame.
    bool StandsStill()
    {
        ALCint64SOFT clock = 0;
        alcGetInteger64vSOFT(device.get(), ALC_DEVICE_CLOCK_SOFT, 1, &clock);
        const bool hasMoved = clock != std::exchange(m_clock, clock);
        m_stillSince = hasMoved ? kNever : std::min(m_stillSince, Clock::realtime);
        return Clock::realtime > m_stillSince + kLongestPause;
    }

    std::unique_ptr<ALCdevice, decltype(&alcCloseDevice)> device{nullptr, &alcCloseDevice};

private:
    static constexpr double kNever = std::numeric_limits<double>::infinity();

    ALCcontext* m_context = nullptr;
    ALCint64SOFT m_clock = 0; // counts the samples that the device has taken, in nanoseconds
    double m_stillSince = kNever;
};

} // namespace

class Speakers::Mixer
{
public:
    explicit Mixer(Output output) : context(output) {}

    void PlayInstances(const Studio& studio)
    {
        alListenerfv(AL_POSITION, PlaceOf(studio.listeners.empty() ? Vector3() : studio.listeners[0]).data());
        if (const Camera* camera = Camera::Main()) TurnWith(camera->Owner());
        for (size_t i = 0; i < m_voices.size(); ++i)
            m_voices[i].Follow(studio.Instances()[i], m_buffers);
        m_buffers.DropUnused([this](ALuint buffer) {
            return std::ranges::any_of(m_voices, [&](const Voice& voice) { return voice.Plays(buffer); });
        });
    }

    /// Stops all that sounds. Otherwise what the device misses would be heard at once when it goes on.
    void Miss(const Studio& studio)
    {
        for (size_t i = 0; i < m_voices.size(); ++i)
            m_voices[i].Miss(studio.Instances()[i]);
        m_streams.clear();
    }

    StreamVoice& VoiceOf(const Ref<SampleStream>& stream)
    {
        const auto found = std::ranges::find(m_streams, stream, &StreamVoice::stream);
        return found != m_streams.end() ? *found : m_streams.emplace_back(stream);
    }

    void DropEndedStreams()
    {
        m_streams.remove_if([](const StreamVoice& voice) { return !voice.stream; });
    }

    Context context;

private:
    Buffers m_buffers;
    std::array<Voice, Studio::kMaxInstances> m_voices;
    std::list<StreamVoice> m_streams;
};

Speakers::Speakers(Output output) : m_output(output)
{
    setenv("ALSOFT_CONF", (Files::streaming + "/openal.conf").c_str(), false); // unless the player has one
    setenv("ALSOFT_LOGLEVEL", "0", false); // the client logs a lost device itself
    Studio::Instance().isHeard = true;
    Open();
    Host::OnStage(Host::Stage::Draw, bind<&Speakers::Update>(this));
}

Speakers::~Speakers()
{
    if (Studio* studio = Studio::GetSingle()) studio->isHeard = false;
}

/// Opens the device. A missing device is logged once, and not again at each further try.
void Speakers::Open()
{
    constexpr double kSecondsBetweenTries = 3;
    m_nextTry = Clock::realtime + kSecondsBetweenTries;
    try {
        m_mixer = std::make_unique<Mixer>(m_output);
        m_isMissed = false;
    } catch (const Error& error) {
        if (!std::exchange(m_isMissed, true)) EngineLog::Write(LogType::Error, error.what());
    }
}

void Speakers::Update()
{
    const Studio& studio = Studio::Instance();
    if (m_mixer && !m_mixer->context.IsConnected()) m_mixer.reset();
    if (!m_mixer && Clock::realtime >= m_nextTry) Open();
    const bool standsStill = m_mixer && m_mixer->context.StandsStill();
    if (standsStill) m_mixer->Miss(studio);
    if (!m_mixer || standsStill) {
        for (const Ref<SampleStream>& stream : studio.streams)
            if (stream) stream->Miss();
        return;
    }
    m_mixer->PlayInstances(studio);
    m_mixer->DropEndedStreams();
    for (const Ref<SampleStream>& stream : studio.streams)
        if (stream) m_mixer->VoiceOf(stream).Feed(stream->m_unsent);
}

void Speakers::Render(std::span<int16_t> samples)
{
    alcRenderSamplesSOFT(need(m_mixer.get(), "a sound device").context.device.get(), samples.data(),
                         static_cast<ALCsizei>(samples.size() / 2));
}

} // namespace zolt::host
