#include "match/sounds/SoundQueue.h"

#include "base/flow/Clock.h"
#include "core/frame/CoroutineScheduler.h"
#include "feed/MatchScene.h"
#include "platform/audio/GeFModAudioManager.h"

namespace zolt {

void SoundQueue::Add(uint32_t sound, int priority)
{
    m_entries.push_back({sound, priority, MatchScene::Current().GetGameTime()});
    if (!m_player || m_player->HasEnded())
        m_player = engine::CoroutineScheduler::GetInstance().StartCoroutine(PlayAll());
}

void SoundQueue::DropWaiting()
{
    if (m_entries.size() > 1) m_entries.resize(1);
}

void SoundQueue::Clear()
{
    m_entries.clear();
    if (m_player && !m_player->HasEnded())
        engine::CoroutineScheduler::GetInstance().RemoveCoroutine(m_player);
    m_player = nullptr;
}

Routine SoundQueue::PlayAll()
{
    GeFModAudioManager& audio = GeFModAudioManager::Instance();
    while (true) {
        const Entry entry = m_entries.front();
        if (MatchScene::Current().GetGameTime() - entry.time < m_longestWait) {
            audio.PlaySound(entry.soundID);
            const float seconds =
                Clock::timeScale * static_cast<float>(audio.GetSoundLength(entry.soundID)) / 1000;
            if (seconds > 0) co_yield Wait::Seconds(seconds);
        }
        m_entries.erase(m_entries.begin());
        if (m_entries.empty()) co_return;
        co_yield Wait::NextFrame();
    }
}

} // namespace zolt
