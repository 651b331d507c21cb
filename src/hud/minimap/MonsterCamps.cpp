#include "hud/minimap/MonsterCamps.h"

#include "feed/model/MatchFacts.h"
#include "hud/minimap/FeMapFow.h"
#include "ui/windows/UIConfig.h"

namespace zolt {

namespace {

using Monster = MonsterCamps::Monster;

constexpr float kCampRadius = 500;
constexpr float kFlagRadius = 200;
// Milliseconds
constexpr int kMonsterRefreshTime = 60000;
constexpr int kMonsterReFirstRefreshTime = 30000;
constexpr int kLatestRefresh = 494; // milliseconds after a full period

Vector2 PlaceOf(const Monster& monster) { return {monster.fPosX, monster.fPosY}; }
Vector2 PlaceOf(const MonsterPointConfig& camp) { return {camp.x1, camp.y1}; }
const std::vector<MonsterPointConfig>& Camps() { return RaceData().FormulaInfo.GetMonsterPointConfigs(); }

bool IsAnyNear(const std::vector<Monster>& monsters, Vector2 point)
{
    return std::ranges::any_of(
        monsters, [point](const Monster& each) { return Distance(PlaceOf(each), point) <= kCampRadius; });
}

const MonsterPointConfig* GetNearMonsterPointConfig(Vector2 point)
{
    for (const MonsterPointConfig& camp : Camps())
        if (Distance(PlaceOf(camp), point) <= kFlagRadius) return &camp;
    return nullptr;
}

/// Removes the monsters that fulfil a condition, from the last to the first, and calls a function with each.
template<class Fits, class Tell>
void TakeOut(std::vector<Monster>& monsters, Fits fits, Tell tell)
{
    for (size_t i = monsters.size(); i-- > 0;) {
        const Monster monster = monsters[i];
        if (!fits(monster)) continue;
        monsters.erase(monsters.begin() + static_cast<ptrdiff_t>(i));
        tell(monster);
    }
}

} // namespace

bool MonsterCamps::AddMonster(const Monster& monster)
{
    if (GetMonsterData(monster.iID)) return false;
    m_monsters.push_back(monster);
    return true;
}

const Monster* MonsterCamps::GetMonsterData(int id) const
{
    const auto found = std::ranges::find(m_monsters, id, &Monster::iID);
    return found == m_monsters.end() ? nullptr : &*found;
}

void MonsterCamps::ForgetMonster(int id)
{
    std::erase_if(m_monsters, [id](const Monster& each) { return each.iID == id; });
}

void MonsterCamps::AddPendingDeletion(Monster monster)
{
    if (std::ranges::count(m_deletedPoints, monster.iID, &Monster::iID) == 0)
        m_deletedPoints.push_back(monster);
}

bool MonsterCamps::EndPendingDeletion(int id)
{
    return std::erase_if(m_deletedPoints, [id](const Monster& each) { return each.iID == id; }) > 0;
}

void MonsterCamps::DeleteMonster(Vector2 point, const Handler<int>& remove)
{
    TakeOut(
        m_deletedPoints,
        [point](const Monster& each) { return Distance(PlaceOf(each), point) <= kCampRadius; },
        [&remove](const Monster& gone) { remove(gone.iID); });
}

void MonsterCamps::DeleteSeenMonsters(MinimapView& view, const Handler<int>& remove)
{
    if (!m_monsterUpdateTime.bIsPassed()) return;
    m_monsterUpdateTime.Reset();
    const auto takeAway = [&](const Monster& gone) {
        remove(gone.iID);
        ForgetMonster(gone.iID); // its body may still lie there
        const MonsterPointConfig* camp = GetNearMonsterPointConfig(PlaceOf(gone));
        if (camp && RaceData().IsRaceMap() && !IsAnyNear(m_monsters, PlaceOf(*camp)))
            view.ShowMonsterFlag(*camp, false);
    };
    TakeOut(m_deletedPoints, [](const Monster& each) { return IsInOwnSight(PlaceOf(each)); }, takeAway);
}

void MonsterCamps::UpdateFlags(MinimapView& view)
{
    RefreshMonster(view);
    if (m_isFirst || !m_allRefreshTimer.bIsPassed()) return;
    m_allRefreshTimer.Reset();
    for (const MonsterPointConfig& camp : Camps())
        if (!IsPointShow(camp)) view.ShowMonsterFlag(camp, false);
}

void MonsterCamps::RefreshMonster(MinimapView& view)
{
    const int now = MatchTime();
    const int played = now - UIConfig::Instance().RaceStartCountDownTime * 1000;
    if (played < 0) return;
    if (m_lastTime == 0) m_lastTime = now;

    if (m_isFirst) {
        m_isFirst = played <= kMonsterReFirstRefreshTime;
        if (!m_isFirst) RefreashMonsterFlag(view, true);
    } else if (played >= kMonsterRefreshTime && played % kMonsterRefreshTime <= kLatestRefresh &&
               now >= m_lastTime + kMonsterRefreshTime) {
        RefreashMonsterFlag(view, false);
        m_lastTime = now - played % kMonsterRefreshTime; // the next may come earlier in its minute
    }
}

void MonsterCamps::RefreashMonsterFlag(MinimapView& view, bool first) const
{
    for (const MonsterPointConfig& camp : Camps()) {
        if (first) view.AddMonsterFlag(camp);
        if (IsPointShow(camp)) view.ShowMonsterFlag(camp, true);
    }
}

void MonsterCamps::DeleteMonsterFlag(MinimapView& view) const
{
    for (const MonsterPointConfig& camp : Camps())
        if (!IsAnyNear(m_monsters, PlaceOf(camp)) && IsInOwnSight(PlaceOf(camp)))
            view.ShowMonsterFlag(camp, false);
}

void MonsterCamps::ShowMosterPoint(MinimapView& view) const
{
    if (!RaceData().IsRaceMap()) return;
    for (const MonsterPointConfig& camp : Camps())
        view.ShowMonsterFlag(camp, IsPointShow(camp));
}

bool MonsterCamps::IsPointShow(const MonsterPointConfig& camp) const
{
    const Vector2 place = PlaceOf(camp);
    return IsAnyNear(m_monsters, place) || IsAnyNear(m_deletedPoints, place) || !IsInOwnSight(place);
}

} // namespace zolt
