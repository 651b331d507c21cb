#include "base/Life.h"

#include <vector>

namespace zolt {

namespace {

struct Lives
{
    std::vector<uint32_t> rounds{1};
    std::vector<uint32_t> free;
};

// Never destroyed: static objects may still end their lives when the process exits.
Lives& AllLives()
{
    static Lives& lives = *new Lives;
    return lives;
}

} // namespace

bool LifeId::IsAlive() const { return m_slot != 0 && AllLives().rounds[m_slot] == m_round; }

LifeId LifeId::Begin()
{
    Lives& lives = AllLives();
    LifeId life;
    if (lives.free.empty()) {
        life.m_slot = static_cast<uint32_t>(lives.rounds.size());
        lives.rounds.push_back(0);
    } else {
        life.m_slot = lives.free.back();
        lives.free.pop_back();
    }
    life.m_round = lives.rounds[life.m_slot];
    return life;
}

void LifeId::End(LifeId life)
{
    if (!life.IsAlive()) return;
    Lives& lives = AllLives();
    ++lives.rounds[life.m_slot];
    lives.free.push_back(life.m_slot);
}

void Living::EndLife() { LifeId::End(m_life); }

void Living::BeginLife()
{
    EndLife();
    m_life = LifeId::Begin();
}

} // namespace zolt
