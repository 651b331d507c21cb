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
constexpr int mMonsterRefreshTime = 60000;
constexpr int mMonsterReFirstRefreshTime = 30000;
constexpr int kLatestRefresh = 494; // after a full period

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

/// Takes those out that fit, the last first, and tells of each.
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
    kMosterDatas.push_back(monster);
    return true;
}

const Monster* MonsterCamps::GetMonsterData(int id) const
{
    const auto found = std::ranges::find(kMosterDatas, id, &Monster::iID);
    return found == kMosterDatas.end() ? nullptr : &*found;
}

void MonsterCamps::ForgetMonster(int id)
{
    std::erase_if(kMosterDatas, [id](const Monster& each) { return each.iID == id; });
}

void MonsterCamps::AddPendingDeletion(Monster monster)
{
    if (std::ranges::count(kMapPointDeleteDatas, monster.iID, &Monster::iID) == 0)
        kMapPointDeleteDatas.push_back(monster);
}

void MonsterCamps::DeleteMonster(MinimapView& view, int id)
{
    std::erase_if(kMapPointDeleteDatas, [id](const Monster& each) { return each.iID == id; });
    view.DelObservationTarget(id);
}

void MonsterCamps::DeleteMonster(MinimapView& view, Vector2 point)
{
    TakeOut(
        kMapPointDeleteDatas,
        [point](const Monster& each) { return Distance(PlaceOf(each), point) <= kCampRadius; },
        [&view](const Monster& gone) { view.DelObservationTarget(gone.iID); });
}

void MonsterCamps::DeleteSeenMonsters(MinimapView& view)
{
    if (!m_kMonsterUpdateTime.bIsPassed()) return;
    m_kMonsterUpdateTime.Reset();
    const auto takeAway = [&view](const Monster& gone) {
        view.DelObservationTarget(gone.iID);
        const MonsterPointConfig* camp = GetNearMonsterPointConfig(PlaceOf(gone));
        if (camp && RaceData().IsRaceMap()) view.ShowMonsterFlag(*camp, false);
    };
    TakeOut(
        kMapPointDeleteDatas, [](const Monster& each) { return IsInOwnSight(PlaceOf(each)); }, takeAway);
}

void MonsterCamps::UpdateFlags(MinimapView& view)
{
    RefreshMonster(view);
    if (mFirst || !mAllRefreshTimer.bIsPassed()) return;
    mAllRefreshTimer.Reset();
    for (const MonsterPointConfig& camp : Camps())
        if (!IsPointShow(camp)) view.ShowMonsterFlag(camp, false);
}

void MonsterCamps::RefreshMonster(MinimapView& view)
{
    const int now = MatchTime();
    const int played = now - UIConfig::Instance().RaceStartCountDownTime * 1000;
    if (played < 0) return;
    if (iLastTime == 0) iLastTime = now;

    if (mFirst) {
        mFirst = played <= mMonsterReFirstRefreshTime;
        if (!mFirst) RefreashMonsterFlag(view, true);
    } else if (played >= mMonsterRefreshTime && played % mMonsterRefreshTime <= kLatestRefresh &&
               now >= iLastTime + mMonsterRefreshTime) {
        RefreashMonsterFlag(view, false);
        iLastTime = now;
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
        if (!IsAnyNear(kMosterDatas, PlaceOf(camp))) view.ShowMonsterFlag(camp, false);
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
    return IsAnyNear(kMosterDatas, place) || IsAnyNear(kMapPointDeleteDatas, place) || !IsInOwnSight(place);
}

} // namespace zolt
