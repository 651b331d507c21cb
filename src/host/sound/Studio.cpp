#include "host/sound/Studio.h"

#include <algorithm>

namespace zolt::host {

namespace {

constexpr std::string_view kMasterBus = "bus:/";

void StopInstance(EventInstance& instance, STOP_MODE mode)
{
    if (!instance.IsLive()) return;
    const bool fades = mode == STOP_MODE::ALLOWFADEOUT && instance.event->fadeOut > 0;
    instance.state = fades ? EventInstance::State::Fading : EventInstance::State::Stopped;
}

void Advance(EventInstance& instance, float seconds)
{
    using enum EventInstance::State;
    const bool isHeld = instance.bus->IsHeld();
    if (!isHeld) instance.time += seconds;
    if (instance.state == Fading)
        instance.fade = isHeld ? 0 : instance.fade - seconds / instance.event->fadeOut;

    if (instance.fade <= 0)
        instance.state = Stopped;
    else if (!instance.event->loop && instance.time >= instance.event->seconds)
        instance.state = Finished;
}

} // namespace

void Bank::Read(const std::string& path)
{
    try {
        m_content = BankContent::Read(path);
        m_state = State::Loaded;
    } catch (const std::exception& error) {
        m_failure = error.what();
        m_state = State::Failed;
    }
}

Studio::Studio() { MakeBus(kMasterBus); }

std::shared_ptr<Bank> Studio::LoadBank(const std::string& path)
{
    const auto bank = m_banks.emplace_back(std::make_shared<Bank>());
    m_loader.Post([bank, path] { bank->Read(path); });
    return bank;
}

std::shared_ptr<Bank> Studio::LoadBankNow(const std::string& path)
{
    const auto bank = std::make_shared<Bank>();
    bank->Read(path);
    if (bank->GetState() == Bank::State::Failed) throw Error(bank->Failure());
    return m_banks.emplace_back(bank);
}

void Studio::UnloadBank(const std::shared_ptr<Bank>& bank)
{
    std::erase(m_banks, bank);
    if (bank->GetState() != Bank::State::Loaded) return;
    for (EventInstance& instance : m_instances) {
        const auto* event = bank->m_content.events.Find(instance.id);
        if (event && *event == instance.event) StopInstance(instance, STOP_MODE::ALLOWFADEOUT);
    }
}

void Studio::LoadSampleData(const Bank& bank)
{
    if (bank.GetState() != Bank::State::Loaded) return;
    for (const auto& [id, event] : bank.m_content.events)
        RequestSamples(event);
}

void Studio::RequestSamples(const std::shared_ptr<SoundEvent>& event)
{
    if (!isHeard || event->Samples()) return;
    m_loader.Post([wanted = std::weak_ptr(event)] {
        if (const auto stillWanted = wanted.lock()) stillWanted->MakeSamples();
    });
}

void Studio::Reset()
{
    m_instances.fill({});
    m_banks.clear();
    m_buses.clear();
    listeners.clear();
    MakeBus(kMasterBus);
}

std::optional<EventId> Studio::FindId(std::string_view path) const
{
    for (const auto& bank : m_banks)
        if (bank->GetState() == Bank::State::Loaded)
            if (const EventId* id = bank->m_content.ids.Find(path)) return *id;
    return std::nullopt;
}

std::shared_ptr<SoundEvent> Studio::FindEvent(EventId id) const
{
    for (const auto& bank : m_banks)
        if (bank->GetState() == Bank::State::Loaded)
            if (const auto* event = bank->m_content.events.Find(id)) return *event;
    return nullptr;
}

Bus* Studio::FindBus(std::string_view path)
{
    if (const auto found = m_buses.find(path); found != m_buses.end()) return &found->second;
    for (const auto& bank : m_banks)
        if (bank->GetState() == Bank::State::Loaded && std::ranges::count(bank->m_content.buses, path))
            return &MakeBus(path);
    return nullptr;
}

Bus& Studio::MakeBus(std::string_view path)
{
    if (const auto found = m_buses.find(path); found != m_buses.end()) return found->second;
    Bus& bus = m_buses[std::string(path)];
    if (path == kMasterBus) return bus;
    const size_t slash = path.rfind('/');
    bus.parent =
        &MakeBus(slash != path.npos && slash >= kMasterBus.size() ? path.substr(0, slash) : kMasterBus);
    return bus;
}

/// Takes the instances in turn, so that a sound that has just ended can fade away in the speakers.
EventInstance* Studio::FindFreeInstance()
{
    for (size_t tries = 0; tries < kMaxInstances; ++tries) {
        EventInstance& instance = m_instances[++m_startedCount % kMaxInstances];
        if (!instance.IsLive()) return &instance;
    }
    return nullptr;
}

EventInstance* Studio::Start(EventId id)
{
    const std::shared_ptr<SoundEvent> event = FindEvent(id);
    EventInstance* instance = event ? FindFreeInstance() : nullptr;
    if (!instance) return nullptr;
    *instance = {m_startedCount, EventInstance::State::Playing, id, event, &MakeBus(event->bus), {}};
    RequestSamples(event);
    return instance;
}

void Studio::Stop(EventId id, STOP_MODE mode)
{
    for (EventInstance& instance : m_instances)
        if (instance.id == id) StopInstance(instance, mode);
}

void Studio::Stop(const Bus& bus, STOP_MODE mode)
{
    for (EventInstance& instance : m_instances)
        if (instance.IsLive() && instance.bus->IsWithin(bus)) StopInstance(instance, mode);
}

void Studio::Update(float seconds)
{
    for (EventInstance& instance : m_instances) {
        // While there are Speakers, a sound begins when its samples are ready, unless it is stopped before.
        const bool waits =
            instance.state == EventInstance::State::Playing && isHeard && !instance.event->Samples();
        if (instance.IsLive() && !waits) Advance(instance, seconds);
        if (!instance.IsLive()) instance.event.reset();
    }
}

} // namespace zolt::host
