#include "hud/bars/UI_HPBase.h"

#include "base/math/Numbers.h"
#include "feed/model/MatchFacts.h"
#include "hud/bars/OverUnits.h"
#include "match/registry/MatchUnits.h"
#include "match/units/GeUnit.h"
#include "tables/texts/TableTexts.h"

namespace zolt {

namespace {

/// A child whose sprite differs between friends and enemies.
struct RelationSprite
{
    const char* child = nullptr;
    std::string_view own = {}, other = {};
};

/// The component for a kind of bar, and the names of its children; null for missing ones.
struct BarParts
{
    const char* resName;
    const char* fill;
    const char* name = nullptr;
    const char *shield = nullptr, *magicShield = nullptr;
    const char *liveBar = nullptr, *liveFill = nullptr;
    std::array<RelationSprite, 3> relations = {};
};

constexpr BarParts kParts[] = {
    {"HeroHp", "n8", "n5", "n10", "n12"},
    {"SoldierHp", "n23", nullptr, "n25", "n26", "n30", "n30/n28"},
    {.resName = "BossHp",
     .fill = "n22",
     .name = "n20",
     .relations = {{{"n22", "ui://mu9v936igksei", "ui://mu9v936igksej"},
                    {"n21", "ui://mu9v936igkses", "ui://mu9v936igkset"},
                    {"n23", "ui://mu9v936igksew", "ui://mu9v936igksev"}}}},
    {.resName = "JianTa",
     .fill = "n25",
     .relations = {{{"n25", "ui://mu9v936igksea", "ui://mu9v936igkseb"}}}},
};

const BarParts& PartsOf(BarKind kind) { return kParts[static_cast<size_t>(kind)]; }

} // namespace

ShieldSegments PlaceShields(float hp, float maxHp, float shield, float magicShield)
{
    const auto share = [maxHp](float part) { return std::clamp(ratio(part, maxHp), 0.0f, 1.0f); };
    const float width = share(shield), magicWidth = share(magicShield);
    const float start = hp + magicShield + shield < maxHp ? share(hp) : 1 - magicWidth - width;
    return {start, width, start + width, magicWidth};
}

UI_HPBase::UI_HPBase(BarKind kind, BarStyle& style, host::Node& parent)
    : m_style(style), m_kind(kind), m_root(&style.package.CreateObject(PartsOf(kind).resName, &parent))
{
    const BarParts& parts = PartsOf(kind);
    m_rect = &ChildOf<host::RectTransform>(*m_root, {});
    m_fill = Part<host::Image>(parts.fill);
    m_name = Part<host::Text>(parts.name);
    m_shield = Part<host::RectTransform>(parts.shield);
    m_magicShield = Part<host::RectTransform>(parts.magicShield);
    m_liveBar = Part<host::RectTransform>(parts.liveBar);
    m_liveFill = Part<host::Image>(parts.liveFill);
    if (m_name) m_name->SetReadsMarkup(false); // players choose their names, so markup must not work
    ShowLive(false);
}

UI_HPBase::~UI_HPBase()
{
    if (m_root) m_root->Destroy();
}

void UI_HPBase::UpdateData(GeUnit& unit)
{
    UpdateCamp(unit);
    SetHp(unit.GetCurHp(), unit.GetMaxHp());
    SetShild(unit);
    if (m_kind == BarKind::Boss) SetName(unit.GetName());
    if (m_liveBar) StartLiveTime(unit);
}

void UI_HPBase::UpdateCamp(const GeUnit& unit)
{
    const bool isOwn = IsOwnCamp(unit);
    if (m_kind == BarKind::Hero || m_kind == BarKind::Soldier)
        m_fill->SetSprite(m_style.package.SpriteAt(FillSpriteOf(unit)));
    for (const RelationSprite& relation : PartsOf(m_kind).relations)
        if (auto* image = Part<host::Image>(relation.child))
            image->SetSprite(m_style.package.SpriteAt(isOwn ? relation.own : relation.other));
    if (m_kind == BarKind::Boss) m_name->SetColor(isOwn ? kOwnCampText : kOtherCampText);
}

std::string_view UI_HPBase::FillSpriteOf(const GeUnit& unit) const
{
    constexpr std::string_view kSelf = "ui://mu9v936igkse8";
    constexpr std::string_view kFriend = BarStyle::kHeroIconChange[0], kFoe = BarStyle::kHeroIconChange[1];
    if (m_kind == BarKind::Soldier)
        return SpriteOfCamp(m_style.mSoldierIcon, unit.GetCamp(), BarStyle::kSoldierIconChange[1]);
    if (unit.GetID() == RaceData().GetLocalPlayerLogicID()) return kSelf;
    if (RaceData().IsPeachForrestMap()) return IsOwnCamp(unit) ? kFriend : kFoe;
    return SpriteOfCamp(m_style.mHeroIcon, unit.GetCamp(), kFoe);
}

void UI_HPBase::SetHp(float curHp, float maxHp) { m_fill->SetFillAmount(ratio(curHp, maxHp)); }

void UI_HPBase::SetName(std::string_view str)
{
    if (m_name) m_name->SetText(str);
}

void UI_HPBase::SetShild(GeUnit& unit)
{
    if (!m_shield) return;
    const ShieldSegments at =
        PlaceShields(unit.GetCurHp(), unit.GetMaxHp(), unit.GetShield(), unit.GetMagicShield());
    PlaceSegment(*m_shield, at.shieldStart, at.shieldWidth);
    PlaceSegment(*m_magicShield, at.magicStart, at.magicWidth);
}

void UI_HPBase::PlaceSegment(host::RectTransform& segment, float start, float width) const
{
    segment.Owner().SetActive(width > 0);
    if (width <= 0) return;
    const Rect life = LifeArea();
    segment.SetFromEdge(host::Axis::Horizontal, false, life.x + life.width * start, life.width * width);
}

Rect UI_HPBase::LifeArea() const
{
    const host::RectTransform& life = m_fill->GetRect();
    const Vector3 pivot = life.Owner().LocalPosition();
    const Rect& bar = m_rect->LocalRect();
    return {pivot.x + life.LocalRect().x - bar.x, bar.YMax() - pivot.y - life.LocalRect().YMax(),
            life.Size().x, life.Size().y};
}

void UI_HPBase::ShowLive(bool isShown)
{
    if (m_liveBar) m_liveBar->Owner().SetActive(isShown);
}

void UI_HPBase::StartLiveTime(const GeUnit& unit)
{
    CancelTime();
    ShowLive(unit.IsCreateLiveBar());
    if (!unit.IsCreateLiveBar()) return;

    const auto show = [this, id = unit.GetID()](float) {
        const GeUnit* guard = FindUnit(id);
        if (!guard) return CancelTime();
        ShowLiveTime(guard->GetUnitCreateTime(), guard->GetUnitCreateTime() + guard->GetAllLiveTime());
    };
    m_timeID = Timer::Run(show, this);
    show(0);
}

void UI_HPBase::ShowLiveTime(int startTime, int endTime)
{
    if (!m_liveFill || !m_liveFill->Owner().IsActive()) return;
    const int left = TimeUntil(endTime);
    if (left < 0) CancelTime();
    m_liveFill->SetFillAmount(ratio(static_cast<float>(left), static_cast<float>(endTime - startTime)));
}

host::Text& UI_HPBase::CreateTextField(float y)
{
    auto& field = ChildOf<host::Text>(m_style.package.CreateObject("TextField", m_root.Get()), {});
    field.GetRect().SetAnchoredPosition({0, -y});
    return field;
}

void UI_HPBase::UpdateShowProperty(GeUnit* unit)
{
    constexpr size_t kRows = 23, kTeamAgentRow = 21, kHeroAgentRow = 22; // the row before them is empty
    constexpr float kFirstY = -200, kRowHeight = 30;
    constexpr int kFirstKey = 803;
    while (m_properties.size() < kRows)
        m_properties.emplace_back(
            &CreateTextField(kFirstY + kRowHeight * static_cast<float>(m_properties.size())));
    if (!unit) return;

    const GeRaceData& race = RaceData();
    const FormatArg values[] = {unit->GetMaxHp(),
                                unit->GetCurHp(),
                                unit->GetRegenHp(),
                                unit->GetMaxMp(),
                                unit->GetCurMp(),
                                unit->GetRegenMp(),
                                unit->GetMinDamage(),
                                unit->GetMaxDamage(),
                                unit->GetExp(),
                                unit->GetAddDamage(),
                                unit->GetMoveSpeed(),
                                unit->GetAttackCD(),
                                race.GetPlayerArmor(iSeat),
                                race.GetPlayerMagicArmor(iSeat),
                                race.GetPlayerBaseStr(iSeat),
                                race.GetPlayerBaseAgi(iSeat),
                                race.GetPlayerBaseInt(iSeat),
                                race.GetPlayerAddStr(iSeat),
                                race.GetPlayerAddAgi(iSeat),
                                race.GetPlayerAddInt(iSeat)};
    for (size_t row = 0; row < std::size(values); ++row)
        m_properties[row]->SetText(FormatText(Format("LR{0}", kFirstKey + row), values[row]));
    m_properties[kTeamAgentRow]->SetText(race.GetTeamAgentState(race.GetPlayerCamp(iSeat)));
    m_properties[kHeroAgentRow]->SetText(race.GetHeroAgentState(iSeat));
}

} // namespace zolt
