#include "devtools/trials/GameJoyUITest.h"

#include "controls/operates/GeUtility.h"
#include "feed/model/MatchFacts.h"
#include "match/registry/GeUnitMgr.h"

#include <cmath>

namespace zolt {

namespace {

constexpr int kSlot = 0;
constexpr int kTimeBetweenTries = 501;

const GeUnit* OwnUnit() { return static_cast<const GeUnit*>(RaceData().GetSelfUnit()); }

float RangeOf(int slot) { return static_cast<float>(RaceData().GetSpellDistance(slot, -1)); }

} // namespace

void GameJoyUITest::OnInit()
{
    GameJoyUI::OnInit();
    m_timer = Timer::RunFrame(bind<&GameJoyUITest::CastWhenDue>(this));
}

void GameJoyUITest::CastWhenDue(float)
{
    const GeUnit* hero = OwnUnit();
    if (!hero || hero->IsMoving() || MatchTime() - m_sendStep < kTimeBetweenTries) return;
    m_sendStep = MatchTime();
    if (GetAreaUnits(kSlot).empty()) return;

    const GeUnit* nearest =
        std::ranges::min(m_units, {}, [&](const GeUnit* unit) { return unit->SquaredDistanceTo(*hero); });
    const float angle = std::atan2(nearest->GetDisplayY() - hero->GetDisplayY(),
                                   nearest->GetDisplayX() - hero->GetDisplayX());
    const Vector2 point = hero->GetPosition() + Vector2{std::cos(angle), std::sin(angle)} * RangeOf(kSlot);
    GeUtility::SendUnitSpell(kSlot, 0, true, point, 0, TargetType::Range, AttackFromType::Skill);
}

const std::vector<GeUnit*>& GameJoyUITest::GetAreaUnits(int slot, int x, int y, float radius)
{
    m_units.clear();
    const GeUnit* caster = OwnUnit();
    if (!caster) return m_units;
    GeUnitMgr::Instance().GetAreaUnitGroup(m_units, x == kAtCaster ? caster->GetX() : static_cast<float>(x),
                                           y == kAtCaster ? caster->GetY() : static_cast<float>(y),
                                           radius == kCastRange ? RangeOf(slot) : radius, caster,
                                           RaceData().GetSkillIDAt(slot, -1), false);
    std::erase_if(m_units, std::mem_fn(&GeUnit::IsClientHide));
    return m_units;
}

} // namespace zolt
