#include "panels/spectator/UIWatchMiddleAllPanel.h"

#include "core/events/Events.h"
#include "match/registry/MatchUnits.h"
#include "panels/kit/HeroValues.h"
#include "panels/kit/Pictures.h"
#include "panels/spectator/UIWatchSkillItemSubPanel.h"
#include "tables/rows/UnitTable.h"
#include "tables/texts/LanguageString.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/AtlasSprites.h"
#include "ui/touch/EventTriggerListener.h"

namespace zolt {

namespace {

constexpr float kPrimaryAboveLine = 11;

int WatchedHeroSeat() { return RaceData().GetPlayerSeatByID(RaceData().GetCurrentControlID()); }

void ShowWhileAlive(ValueBar& bar, int cur, int max)
{
    const GeUnit* hero = FindHero(RaceData().GetLocalPlayerIndex());
    bar.SetValue(static_cast<float>(max), hero && !hero->IsDead() ? static_cast<float>(cur) : 0);
}

} // namespace

void UIWatchMiddleAllPanel::Init(host::Node& root, Handler<int> onClickHead)
{
    m_view = BindView<View>(root);
    hpBar.Init(*m_view.life);
    mpBar.Init(*m_view.mana);
    levelBar.Init(*m_view.level, GetText("LR789"));
    m_view.face->touchable = true;
    OnClick(m_view.face->Owner(), [onClickHead] { onClickHead(WatchedHeroSeat()); });
    m_view.respawn->InitUI();
    m_view.respawn->InitState();
    m_skills = &m_view.skills->GetOrAdd<UIWatchSkillItemSubPanel>();
    m_skills->Init();
    SetLinkState(true);
    AddEvents();
}

void UIWatchMiddleAllPanel::AddEvents()
{
    using namespace events;
    m_events.Add(UpdateHpEvent, [this](int cur, int max) {
        ShowWhileAlive(hpBar, cur, max);
        const int seat = RaceData().GetLocalPlayerIndex(); // its hero may return to life with the same mana
        ShowWhileAlive(mpBar, RaceData().GetPlayerCurrentMp(seat), RaceData().GetPlayerMaxMp(seat));
    });
    m_events.Add(UI_Update_MP, [this](int cur, int max) { ShowWhileAlive(mpBar, cur, max); });
    for (const auto& event :
         {UI_Watch_Middle_All_Panel_Update_Armor, UI_Watch_Middle_All_Panel_Update_MoveSpeed,
          UI_Watch_Middle_All_Panel_Update_AttackSpeed})
        m_events.Add(event, [this](int seat) { ShowCombatValues(seat); });
    m_events.Add(UI_Watch_Middle_All_Panel_Update_Damage,
                 [this](const UIEvent& event) { ShowCombatValues(event.IntParam); });
    for (const auto& event : {UI_Watch_Middle_All_Panel_Update_Str, UI_Watch_Middle_All_Panel_Update_Agi,
                              UI_Watch_Middle_All_Panel_Update_Int})
        m_events.Add(event, [this](const UIEvent& told) { ShowAttributes(told.IntParam); });
}

void UIWatchMiddleAllPanel::DeInit()
{
    m_events.Clear();
    if (m_skills) m_skills->DeInit();
}

void UIWatchMiddleAllPanel::OnUpdate(float deltaTime) const
{
    m_view.respawn->OnUpdate(deltaTime);
    m_skills->OnUpdate(deltaTime);
}

UIWatchSkillItemSubPanel& UIWatchMiddleAllPanel::Skills() const { return *m_skills; }

void UIWatchMiddleAllPanel::ShowHero(const GeUnit& hero)
{
    m_view.heroName->SetText(GetText(RowBeforeMorph(hero).iUnitName));
    ShowPortrait(*m_view.face, hero);
    SetLevel(hero.GetLevel());
    ShowCombatValues(SeatOf(hero));
    ShowAttributes(SeatOf(hero));
}

void UIWatchMiddleAllPanel::SetLevel(int level) { ShowLevel(levelBar, level); }

void UIWatchMiddleAllPanel::ShowCombatValues(int seat) const
{
    const GeUnit* hero = FindHero(seat);
    if (!hero) return;
    const auto show = [](host::Text& line, std::string_view titleKey, const std::string& value) {
        line.SetText(GetText(titleKey) + " " + value);
    };
    show(*m_view.damage, "T0078", DamageText(*hero));
    show(*m_view.armor, "T0077", LanguageString::MathRoundToString(RaceData().GetPlayerArmor(seat)));
    show(*m_view.attackSpeed, "T0075", LanguageString::MathRoundToString(RaceData().GetAttackSpeed(seat)));
    show(*m_view.moveSpeed, "T0076", LanguageString::MathRoundToString(hero->GetMoveSpeed()));
}

void UIWatchMiddleAllPanel::ShowAttributes(int seat) const
{
    const GeUnit* hero = FindHero(seat);
    if (!hero) return;
    host::RectTransform& mark = m_view.primary->GetRect();
    std::shared_ptr<host::Sprite> sprite;
    for (const HeroAttribute& each : AttributesOf(*hero, seat, hero->Row())) {
        host::Text& line = *m_view.attributes[each.primary - 1];
        line.SetText(each.title + " " + each.value);
        if (each.primary == RowBeforeMorph(*hero).uiPrimary) sprite = RaceSprite(each.sprite);
        if (each.primary == hero->GetHeroPrimary())
            mark.SetAnchoredPosition(
                {mark.AnchoredPosition().x, line.GetRect().AnchoredPosition().y + kPrimaryAboveLine});
    }
    m_view.primary->SetSprite(sprite);
    mark.Owner().SetActive(sprite != nullptr);
}

} // namespace zolt
