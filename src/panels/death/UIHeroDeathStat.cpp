#include "panels/death/UIHeroDeathStat.h"

#include "core/events/Events.h"
#include "core/resources/GameResource.h"
#include "host/scene/Template.h"
#include "match/registry/MatchUnits.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/UnitTable.h"
#include "ui/helpers/AtlasSprites.h"

#include <algorithm>

namespace zolt {

namespace {

constexpr size_t kTeammates = 4;
constexpr int kUltimate = 3; // the skill's slot
constexpr float kVoiceSeconds = 1.5f;

int UltimateReadyTime(int seat)
{
    return clampToInt(int64_t{RaceData().GetSkillEnterCDTime(kUltimate, seat)} +
                      RaceData().GetSkillAllCDTime(kUltimate, seat));
}

} // namespace

void HeroState::Init(host::Node& root)
{
    m_view = BindView<View>(root);
    SetAlive();
    SetChatShow(false);
    Show(false);
}

void HeroState::Take(const GeUnit& hero, int seat)
{
    m_seat = seat;
    if (const UnitTable* row = FindRowBeforeMorph(hero)) m_view.icon->SetSprite(RaceSprite(row->kIcon));
}

void HeroState::ShowLast() const
{
    Show(true);
    m_view.root->SetAsLastSibling();
}

void HeroState::SetDeathTime(int endTime)
{
    m_death.Start(endTime, [this](float seconds) {
        SetDeathStat(seconds > 0);
        m_view.seconds->SetText(std::to_string(toInt(seconds)));
    });
}

void HeroState::SetAlive()
{
    m_death.Cancel();
    SetDeathStat(false);
}

void HeroState::SetDeathStat(bool isDead) const
{
    m_view.icon->SetColor(isDead ? Color{0.5f, 0.5f, 0.5f, 1} : Color{1, 1, 1, 1});
    m_view.seconds->SetEnabled(isDead);
}

void HeroState::SetSkillTime()
{
    m_ultimate.Cancel();
    if (RaceData().GetSkillAllCDTime(kUltimate, m_seat) < 1) return SetSkillShow(false);
    m_ultimate.Start(UltimateReadyTime(m_seat), [this](float seconds) { SetSkillShow(seconds <= 0); });
}

void HeroState::SetSkillReady()
{
    m_ultimate.Cancel();
    SetSkillShow(true);
}

void HeroState::SetChatShow(bool isShown)
{
    m_view.voice->SetActive(isShown);
    if (isShown) m_silence = Timer::Wait(kVoiceSeconds, [this] { SetChatShow(false); });
}

UIHeroDeathStat::UIHeroDeathStat(host::Node& parent)
    : m_root(&need(GameResource::Load<host::Template>("UI/UICommon", "HeroDeath").get(), "HeroDeath")
                  .Root()
                  .Clone(&parent))
{
    m_root->SetName("HeroDeath");
    const host::Node& own = ChildOf(*m_root, "OwnCamp");
    const host::Node& enemies = ChildOf(*m_root, "EnemyCamp");
    for (size_t i = 0; i < m_heroStates.size(); ++i)
        m_heroStates[i].Init(i < kTeammates ? own.Child(i) : enemies.Child(i - kTeammates));

    using Self = UIHeroDeathStat;
    m_events.Add(events::AddUnit, bind<&Self::OnAddUnit>(this));
    m_events.Add(events::OnChangeHp, bind<&Self::OnChangeHp>(this));
    m_events.Add(events::SetDeathCDTime, bind<&Self::SetHeroDeathCDTime>(this));
    m_events.Add(events::OnUnitRespawn, bind<&Self::OnUnitRespawn>(this));
    m_events.Add(events::HeroBigSkillAllTimeEnter, bind<&Self::HeroBigSkillAllTimeEnter>(this));
    m_events.Add(events::HeroBigSkillAllTimeUpdate, bind<&Self::HeroBigSkillAllTimeUpdate>(this));
    m_events.Add(events::OnVolumeIndication, bind<&Self::OnVolumeIndication>(this));
    if (RaceData().IsPeachForrestMap()) m_events.Add(events::CannotRelive, bind<&Self::OnUnitRelive>(this));
}

UIHeroDeathStat::~UIHeroDeathStat()
{
    if (m_root) m_root->Destroy();
}

HeroState* UIHeroDeathStat::RowOfSeat(int seat)
{
    const auto row = std::ranges::find(m_heroStates, seat, &HeroState::Seat);
    return seat >= 0 && row != m_heroStates.end() ? &*row : nullptr;
}

HeroState* UIHeroDeathStat::RowOf(const GeUnit& unit)
{
    return unit.IsHero() ? RowOfSeat(SeatOf(unit)) : nullptr;
}

void UIHeroDeathStat::OnAddUnit(GeUnit& unit)
{
    const int seat = unit.IsHero() && unit.GetID() != 0 ? SeatOf(unit) : -1;
    if (seat < 0 || seat == RaceData().GetLocalPlayerIndex()) return;

    const bool isTeammate = IsOwnCamp(unit.GetCamp());
    const std::span<HeroState> rows = m_heroStates;
    const std::span side = isTeammate ? rows.first(kTeammates) : rows.subspan(kTeammates);
    const auto row =
        std::ranges::find_if(side, [&](auto& each) { return each.Seat() == seat || each.IsFree(); });
    if (row == side.end()) return;

    row->Take(unit, seat);
    if (!isTeammate) return;
    row->Show(true);
    OnChangeHp(unit);
    row->SetSkillTime();
}

void UIHeroDeathStat::OnChangeHp(GeUnit& unit)
{
    if (HeroState* row = RowOf(unit)) row->SetHp(ratio(unit.GetCurHp(), unit.GetMaxHp()));
}

void UIHeroDeathStat::SetHeroDeathCDTime(GeUnit& unit)
{
    HeroState* row = RowOf(unit);
    if (!row || unit.GetDeathEndTime() <= MatchTime()) return;
    if (!IsOwnCamp(unit.GetCamp()) && !RaceData().IsPeachForrestMap()) row->ShowLast();
    row->SetDeathTime(unit.GetDeathEndTime());
}

void UIHeroDeathStat::OnUnitRespawn(GeUnit& unit)
{
    HeroState* row = RowOf(unit);
    if (!row) return;
    row->SetAlive();
    if (!IsOwnCamp(unit.GetCamp())) row->Show(false);
}

void UIHeroDeathStat::HeroBigSkillAllTimeEnter(int seat)
{
    if (HeroState* row = RowOfSeat(seat)) row->SetSkillTime();
}

void UIHeroDeathStat::HeroBigSkillAllTimeUpdate(int seat)
{
    HeroState* row = RowOfSeat(seat);
    if (!row) return;
    const bool isLearned = RaceData().GetSkillAllCDTime(kUltimate, seat) >= 1;
    const bool wasNeverUsed = RaceData().GetSkillEnterCDTime(kUltimate, seat) <= 0;
    const bool isReady = isLearned && (wasNeverUsed || UltimateReadyTime(seat) <= MatchTime());
    isReady ? row->SetSkillReady() : row->SetSkillTime();
}

void UIHeroDeathStat::OnVolumeIndication(const OrderedMap<std::string, bool>& speakerDic)
{
    for (HeroState& row : std::span(m_heroStates).first(kTeammates)) {
        if (row.IsFree()) continue;
        const auto player = static_cast<uint32_t>(RaceData().GetPlayerIDBySeat(row.Seat()));
        if (const bool* isSpeaking = speakerDic.Find(std::to_string(player))) row.SetChatShow(*isSpeaking);
    }
}

void UIHeroDeathStat::OnUnitRelive(int seat, bool cannotRelive)
{
    const GeUnit* hero = FindHero(seat);
    if (HeroState* row = hero && IsOwnCamp(hero->GetCamp()) ? RowOfSeat(seat) : nullptr)
        row->Show(!cannotRelive);
}

} // namespace zolt
