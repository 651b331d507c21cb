#include "platform/audio/RuntimeManager.h"

#include "base/flow/Clock.h"
#include "base/math/Numbers.h"
#include "core/log/Q7Debug.h"
#include "host/Host.h"
#include "host/scene/Node.h"
#include "host/sound/Studio.h"
#include "host/store/Files.h"

#include <algorithm>

namespace zolt {

using host::Bank;
using host::EventId;
using host::EventInstance;

namespace {

constexpr int kFramesBetweenMoves = 4;

struct PlayRequest
{
    EventId guid;
    Vector3 position;
    Ref<host::Node> gameObject; // used instead of the position while the node exists
    bool playOneshot;
    float volumeRatio;
};

struct LoadedBank
{
    std::shared_ptr<Bank> bank;
    int refCount = 1;
};

struct LoadingBank
{
    std::shared_ptr<Bank> bank;
    bool bloadSamples = false;
    std::vector<PlayRequest> heldPlays = {};
};

/// On a node that sounds follow. Counts how often the node was deactivated, as a pool does between two users.
struct SoundCarrier : host::Component
{
    void OnDisable() override { ++endedUses; }

    int endedUses = 0;
};

struct AttachedInstance
{
    EventInstance* instance;
    uint64_t number;
    Ref<SoundCarrier> carrier;
    int use;

    /// A sound that is ending stays behind when its node is deactivated. A loop goes on with a unit that was
    /// only hidden.
    bool IsOver() const
    {
        if (instance->number != number || !instance->IsLive() || !carrier) return true;
        const bool isEnding = !instance->event->loop || instance->state == EventInstance::State::Fading;
        return isEnding && carrier->endedUses != use;
    }
};

std::string BankPath(std::string_view name)
{
    return Format(name.ends_with(".bank") ? "{0}/{1}/{2}" : "{0}/{1}/{2}.bank", host::Files::streaming,
                  "FmodBanks", name);
}

class Runtime : public Singleton<Runtime>, public Living
{
public:
    Runtime()
    {
        attachedInstances.reserve(host::Studio::kMaxInstances);
        host::Host::OnStage(host::Host::Stage::Layout, bind<&Runtime::Update>(this));
    }

    static Runtime& Started()
    {
        Runtime& runtime = Instance();
        if (!runtime.m_isStarted) runtime.Start();
        return runtime;
    }

    void End()
    {
        m_isStarted = false;
        loadedBanks.Clear();
        loadingBanks.Clear();
        attachedInstances.clear();
        studio.Reset();
    }

    std::shared_ptr<host::SoundEvent> GetEventDescription(EventId guid) const
    {
        auto event = studio.FindEvent(guid);
        if (!event) throw EventNotFound(Format("no loaded bank has the event {0}", guid));
        return event;
    }

    host::Bus& GetBus(std::string_view path)
    {
        host::Bus* bus = studio.FindBus(path);
        if (!bus) throw BusNotFound(Format("no loaded bank has the bus {0}", path));
        return *bus;
    }

    bool Play(const PlayRequest& play, std::string_view bankName)
    {
        if (LoadingBank* loading = loadingBanks.Find(bankName)) {
            loading->heldPlays.push_back(play);
            return true;
        }
        const auto event = GetEventDescription(play.guid);
        EventInstance* instance = play.playOneshot != event->loop ? studio.Start(play.guid) : nullptr;
        if (!instance) return false;
        instance->volume = play.volumeRatio;
        if (!event->is3D) return true;
        instance->position = play.gameObject ? play.gameObject->Position() : play.position;
        if (!play.gameObject) return true;
        SoundCarrier& carrier = play.gameObject->GetOrAdd<SoundCarrier>();
        attachedInstances.push_back({instance, instance->number, &carrier, carrier.endedUses});
        return true;
    }

    bool Follows(const EventInstance& instance, const host::Node& node) const
    {
        return std::ranges::any_of(attachedInstances, [&](const AttachedInstance& attached) {
            return attached.number == instance.number && attached.carrier &&
                   &attached.carrier->Owner() == &node;
        });
    }

    host::Studio& studio = host::Studio::Instance(); // created first, so that it is destroyed last
    OrderedMap<std::string, LoadedBank> loadedBanks;
    OrderedMap<std::string, LoadingBank> loadingBanks;
    std::vector<AttachedInstance> attachedInstances;

private:
    void Start()
    {
        try {
            for (const char* name : {"Master Bank.strings", "Master Bank"})
                loadedBanks[name] = {studio.LoadBankNow(BankPath(name))};
            m_isStarted = true;
        } catch (const Error& error) {
            End();
            throw BankLoadError(error.what());
        }
    }

    void Update()
    {
        if (!m_isStarted) return;
        m_updateFrameCount = (m_updateFrameCount + 1) % kFramesBetweenMoves;
        if (m_updateFrameCount == 0) {
            MoveAttached();
            if (studio.listeners.empty() && !std::exchange(m_hasWarnedOfListener, true))
                Q7Debug::LogWarning("there is no listener: sounds are heard from the origin",
                                    DLogType::Audio);
        }
        studio.Update(Clock::realDeltaSeconds);
        FinishOneBank();
    }

    void MoveAttached()
    {
        std::erase_if(attachedInstances, std::mem_fn(&AttachedInstance::IsOver));
        for (const AttachedInstance& attached : attachedInstances)
            attached.instance->position = attached.carrier->Owner().Position();
    }

    void FinishOneBank()
    {
        const auto found = std::ranges::find_if(loadingBanks, [](const auto& entry) {
            return entry.second.bank->GetState() != Bank::State::Loading;
        });
        if (found == loadingBanks.end()) return;
        const std::string name = found->first;
        const LoadingBank done = std::move(found->second);
        loadingBanks.Remove(name);

        if (done.bank->GetState() == Bank::State::Failed) {
            studio.UnloadBank(done.bank);
            return Q7Debug::LogErrorFormat("the bank {0} can't be loaded: {1}", name, done.bank->Failure());
        }
        loadedBanks[name] = {done.bank};
        for (const PlayRequest& play : done.heldPlays) // first, so that their samples are created first
            guarded("a sound that waited for its bank", [&] { Play(play, name); });
        if (done.bloadSamples) studio.LoadSampleData(*done.bank);
    }

    int m_updateFrameCount = 0;
    bool m_isStarted = false;
    bool m_hasWarnedOfListener = false;
};

} // namespace

void RuntimeManager::Init()
{
    try {
        Runtime::Started();
    } catch (const Error&) {
        Q7Debug::LogErrorFormat("Fmod RuntimeManager Init Failed.");
        throw;
    }
}

void RuntimeManager::DeInit()
{
    if (Runtime* runtime = Runtime::GetSingle()) runtime->End();
}

void RuntimeManager::LoadBank(const std::string& bankName, bool loadSamples)
{
    Runtime& runtime = Runtime::Started();
    if (LoadedBank* loaded = runtime.loadedBanks.Find(bankName)) {
        ++loaded->refCount;
        if (loadSamples) runtime.studio.LoadSampleData(*loaded->bank);
        return;
    }
    if (!runtime.loadingBanks.Contains(bankName))
        runtime.loadingBanks.Add(bankName, {runtime.studio.LoadBank(BankPath(bankName))});
    runtime.loadingBanks[bankName].bloadSamples = loadSamples;
}

void RuntimeManager::UnloadBank(std::string_view bankName)
{
    Runtime& runtime = Runtime::Started();
    LoadedBank* loaded = runtime.loadedBanks.Find(bankName);
    if (!loaded || --loaded->refCount > 0) return;
    runtime.studio.UnloadBank(loaded->bank);
    runtime.loadedBanks.Remove(bankName);
}

void RuntimeManager::WaitForAllLoads() { Runtime::Started().studio.Flush(); }

OrderedMap<std::string, int> RuntimeManager::GetLoadedBanks()
{
    OrderedMap<std::string, int> counts;
    for (const auto& [name, loaded] : Runtime::Started().loadedBanks)
        counts[name] = loaded.refCount;
    return counts;
}

EventId RuntimeManager::PathToGUID(std::string_view path)
{
    const std::optional<EventId> id = Runtime::Started().studio.FindId(path);
    if (!id) throw EventNotFound(Format("no loaded bank knows the event {0}", path));
    return *id;
}

int RuntimeManager::GetEventLength(EventId guid, int fallback)
{
    const auto event = Runtime::Instance().studio.FindEvent(guid);
    return event && !event->loop ? toInt(std::round(event->seconds * 1000)) : fallback;
}

bool RuntimeManager::Play(EventId guid, Vector3 position, bool playOneshot, float volumeRatio,
                          std::string_view bankName)
{
    return Runtime::Started().Play({guid, position, nullptr, playOneshot, volumeRatio}, bankName);
}

bool RuntimeManager::Play(EventId guid, host::Node& go, bool playOneshot, float volumeRatio,
                          std::string_view bankName)
{
    return Runtime::Started().Play({guid, {}, &go, playOneshot, volumeRatio}, bankName);
}

bool RuntimeManager::Stop(EventId guid, STOP_MODE mode, std::string_view bankName)
{
    Runtime& runtime = Runtime::Started();
    if (LoadingBank* loading = runtime.loadingBanks.Find(bankName)) {
        std::erase_if(loading->heldPlays, [&](const PlayRequest& play) { return play.guid == guid; });
        return true;
    }
    runtime.GetEventDescription(guid);
    runtime.studio.Stop(guid, mode);
    return true;
}

bool RuntimeManager::IsPlaying(EventId guid, const host::Node* go, std::string_view bankName)
{
    Runtime& runtime = Runtime::Started();
    if (const LoadingBank* loading = runtime.loadingBanks.Find(bankName))
        return std::ranges::any_of(loading->heldPlays, [&](const PlayRequest& play) {
            return play.guid == guid && play.gameObject.Get() == go;
        });
    return std::ranges::any_of(runtime.studio.Instances(), [&](const EventInstance& instance) {
        if (instance.id != guid || instance.state != EventInstance::State::Playing) return false;
        return !go || !instance.event->is3D || runtime.Follows(instance, *go);
    });
}

void RuntimeManager::StopBus(std::string_view path, STOP_MODE mode)
{
    Runtime& runtime = Runtime::Started();
    runtime.studio.Stop(runtime.GetBus(path), mode);
}

void RuntimeManager::SetPaused(std::string_view path, bool paused)
{
    Runtime::Started().GetBus(path).isPaused = paused;
}

void RuntimeManager::SetVolume(std::string_view path, float volume)
{
    Runtime::Started().GetBus(path).volume = volume;
}

void RuntimeManager::SetMute(std::string_view path, bool mute)
{
    Runtime::Started().GetBus(path).isMuted = mute;
}

int RuntimeManager::AddCustomListener()
{
    std::vector<Vector3>& listeners = Runtime::Started().studio.listeners;
    if (listeners.size() == host::Studio::kMaxListeners) return -1;
    listeners.emplace_back();
    return static_cast<int>(listeners.size()) - 1;
}

void RuntimeManager::SetListenerLocation(int listenerIndex, Vector3 position)
{
    Runtime::Started().studio.listeners.at(static_cast<size_t>(listenerIndex)) = position;
}

} // namespace zolt
