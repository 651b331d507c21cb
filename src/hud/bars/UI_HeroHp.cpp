/*
 * Fills a hero's bar with mana, level, experience, name and life marks, on top of what the base
 * class sets. UpdateData sets the bar from a unit, and WorldHUDPanel calls the single setters as
 * events arrive. One name text serves two uses: UpdateDeBuff writes the effect's name over the
 * player's, and SetPlayerName has to be called to bring that back. Marks, soul flag and damage
 * texts are created on first need and then reused.
 */
#include "hud/bars/UI_HeroHp.h"

#include "base/math/Numbers.h"
#include "base/text/ZString.h"
#include "core/settings/GameConfigMgr.h"
#include "feed/model/HeroLabel.h"
#include "feed/model/MatchFacts.h"
#include "hud/bars/OverUnits.h"
#include "match/dispatch/HeroShowDpsManage.h"
#include "match/units/GeUnit.h"
#include "tables/texts/TableTexts.h"
#include "ui/text/RichText.h"

namespace zolt {

namespace {

constexpr uint32_t kDummy = String2ID("Z005");
constexpr uint32_t kRenamingSkin = String2ID("P013");
constexpr int kMostMarks = 30;

// Does nothing until CreateDamageText has made the texts, so damage may also be reported for a
// hero without them.
void ShowNumber(host::Text* text, uint64_t key, float value, std::string_view numberFormat = {})
{
    if (text) text->SetText(FormatText(key, ZString().Append(value, numberFormat).ToString()));
}

} // namespace

UI_HeroHp::UI_HeroHp(BarStyle& style, host::Node& parent)
    : UI_HPBase(BarKind::Hero, style, parent), m_mana(Part<host::Image>("n3")),
      m_experience(Part<host::Image>("n4")), m_debuffFill(Part<host::Image>("n15")),
      m_level(Part<host::Text>("n6")), m_debuffBack(Part<host::RectTransform>("n14")),
      m_shopMark(Part<host::RectTransform>("n21"))
{
    // Both calls use parts that the initialisers above look up, so they must stay in the body.
    RemoveBuff();
    SetOpenShop(false);
}

void UI_HeroHp::UpdateData(GeUnit& unit)
{
    UI_HPBase::UpdateData(unit);
    SetMp(unit.GetCurMp(), unit.GetMaxMp());
    SetLv(unit.GetLevel());
    SetExp(ExperienceShare(unit));
    SetPlayerName(unit);
    if (GameConfigMgr::Instance().HeroHpLineShow) UpdateHpLine(unit.GetMaxHp());
    if (unit.GetTypeID() == kDummy) CreateDamageText();
}

void UI_HeroHp::SetLv(int lv) { m_level->SetText(std::to_string(lv)); }

void UI_HeroHp::SetMp(float currMp, float maxMp) { m_mana->SetFillAmount(ratio(currMp, maxMp)); }

void UI_HeroHp::SetPlayerName(const GeUnit& unit)
{
    const GeRaceData& race = RaceData();
    // A negative seat skips the skin lookup and keeps the unit's own name.
    const int seat = race.GetPlayerSeatByID(unit.GetID());
    const bool isRenamed = seat >= 0 && race.GetPlayerSkin(seat) == kRenamingSkin;
    const std::string hero = isRenamed ? GetText("P0135") : unit.GetName();
    SetName(MakeHarmless(HeroLabel(race.GetPlayerName2(seat), hero)));
}

host::RectTransform& UI_HeroHp::CreateImage(std::string_view url, Vector2 size)
{
    auto& image = ChildOf<host::Image>(m_style.package.CreateObject("Image", &Root()), {});
    image.SetSprite(m_style.package.SpriteAt(url));
    image.GetRect().SetSizeDelta(size);
    return image.GetRect();
}

void UI_HeroHp::ShowSoulFlag()
{
    if (!m_soulFlagImage) {
        const Vector2 size = m_rect->Size();
        m_soulFlagImage = &CreateImage("ui://mu9v936i7r8e1b", {28, 35});
        m_soulFlagImage->SetAnchoredPosition({size.x, -size.y / 2});
    }
    m_soulFlagImage->Owner().SetActive(true);
}

void UI_HeroHp::HideSoulFlag()
{
    if (m_soulFlagImage) m_soulFlagImage->Owner().SetActive(false);
}

void UI_HeroHp::UpdateHpLine(float maxHp)
{
    // The line value stays 0 when the map gives none, and then no marks are drawn.
    if (m_style.hpLineValue <= 0 || maxHp <= 0) return;
    const int count = toInt(maxHp / m_style.hpLineValue);
    const Rect life = LifeArea();
    // With a line value of 1000, a maxHp of 4000 and a life 100 wide, count is 4 and step is 25,
    // so the last mark stands at the right end.
    const float step = m_style.hpLineValue / maxHp * life.width;
    if (count > kMostMarks || step > life.width + life.x) return;

    KeepMarks(static_cast<size_t>(count));
    for (size_t k = 1; k <= static_cast<size_t>(count); ++k) {
        const Vector2 size = k % 5 == 0 ? Vector2{3, 9} : Vector2{2, 6};
        // The size depends on k alone, so a mark that is kept needs a new position but no new
        // size.
        if (m_lines.size() < k) m_lines.emplace_back(&CreateImage("ui://mu9v936ip73z15", size));
        host::RectTransform& mark = *m_lines[k - 1];
        mark.SetFromEdge(host::Axis::Horizontal, false, life.x + step * static_cast<float>(k), size.x);
        mark.SetFromEdge(host::Axis::Vertical, true, life.y, size.y);
    }
}

void UI_HeroHp::KeepMarks(size_t count)
{
    // Removes from the end, so that mark k stays at index k - 1.
    for (; m_lines.size() > count; m_lines.pop_back())
        m_lines.back()->Owner().Destroy();
}

void UI_HeroHp::UpdateDeBuff(float startTime, float endTime, std::string_view buffName)
{
    // An older tween would go on changing the fill, and its end would hide the new timer.
    m_tween.Kill();
    SetName(buffName);
    ShowDebuffTimer(true);
    if (endTime < 0) return m_debuffFill->SetFillAmount(1); // the buff has no end

    // For a start of 1000, an end of 5000 and a match time of 4000, left is 1000: a quarter of the
    // timer remains and runs out in 1 second.
    const float left = std::max(endTime - static_cast<float>(MatchTime()), 0.0f);
    m_debuffFill->SetFillAmount(ratio(left, endTime - startTime));
    m_tween = host::Tween::Play(host::FillTo(*m_debuffFill, 0, left / 1000, host::Ease::Linear),
                                {.onComplete = bind<&UI_HeroHp::RemoveBuff>(this)});
}

void UI_HeroHp::ShowDebuffTimer(bool isShown)
{
    m_debuffBack->Owner().SetActive(isShown);
    m_debuffFill->Owner().SetActive(isShown);
}

void UI_HeroHp::CreateDamageText()
{
    // UpdateData can run again for the same dummy, and must not create the texts twice or reset
    // their numbers.
    if (m_totalText) return;
    m_totalText = &CreateTextField(80);
    m_dpsText = &CreateTextField(110);
    m_lastDamageText = &CreateTextField(140);
    SetTotalText(0);
    SetDpsText(0);
    SetLastDmgText(0);
}

void UI_HeroHp::SetTotalText(float val)
{
    ShowNumber(m_totalText.Get(), HeroShowDpsManage::kTotalLanguage, val);
}
void UI_HeroHp::SetDpsText(float val)
{
    ShowNumber(m_dpsText.Get(), HeroShowDpsManage::kDpsLanguage, val, "F2");
}
void UI_HeroHp::SetLastDmgText(float val)
{
    ShowNumber(m_lastDamageText.Get(), HeroShowDpsManage::kLastLanguage, val);
}

} // namespace zolt
