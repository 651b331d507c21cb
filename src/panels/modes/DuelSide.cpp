#include "panels/modes/DuelSide.h"

#include "base/math/Numbers.h"
#include "base/text/Format.h"
#include "match/registry/MatchUnits.h"
#include "panels/kit/Pictures.h"

namespace zolt {

void WaitLabel::Init(host::Text& label, std::string format)
{
    m_label = &label;
    m_format = std::move(format);
    Stop();
}

void WaitLabel::Stop()
{
    m_countdown.Cancel();
    if (m_label) m_label->SetEnabled(false);
}

void WaitLabel::Start(int endTime)
{
    m_label->SetEnabled(true);
    m_countdown.Start(endTime, [this](float seconds) {
        m_label->SetText(Format(m_format, toInt(seconds)));
        if (seconds == 0) Stop();
    });
}

void DuelSide::Init(host::Node& panel, std::string side, std::string defaultIcon)
{
    m_view = View{UIView(panel), std::move(side), std::move(defaultIcon)};
    m_wait.Init(*m_view.wait, "{0}S");
}

void DuelSide::SetHero(int heroId)
{
    ShowHp(heroId >= 1);
    ShowYuanZhu(false);
    Stop();

    GeUnit* hero = heroId >= 1 ? FindUnit(heroId) : nullptr;
    m_heroId = hero ? heroId : 0;
    m_camp = hero ? std::optional(hero->GetCamp()) : std::nullopt;
    if (!hero) return;
    OnChangeHp(*hero);
    OnChangeMp(heroId, hero->GetCurMp(), hero->GetMaxMp());
    OnChangeLv(*hero);
    ShowPortrait(*m_view.icon, *hero);
}

void DuelSide::OnChangeHp(GeUnit& unit) const
{
    if (unit.GetID() == m_heroId) m_view.hp->SetFillAmount(ratio(unit.GetCurHp(), unit.GetMaxHp()));
}

void DuelSide::OnChangeMp(int unitId, float mp, float maxMp) const
{
    if (unitId == m_heroId) m_view.mp->SetFillAmount(ratio(mp, maxMp));
}

void DuelSide::OnChangeLv(const GeUnit& unit) const
{
    if (unit.GetID() == m_heroId) m_view.level->SetText(std::to_string(unit.GetLevel()));
}

void DuelSide::SetYuanZhu(const GeUnit& helper, int leavesAt, int nextAt)
{
    m_view.helperLevel->SetText(std::to_string(helper.GetLevel()));
    ShowPortrait(*m_view.helperIcon, helper);
    ShowYuanZhu(true);
    m_view.helperTime->SetFillAmount(1);

    const auto onLeave = [this, nextAt] {
        ShowYuanZhu(false);
        m_wait.Start(nextAt);
    };
    const float seconds = std::max(MatchCountdown::SecondsUntil(leavesAt), 0.0f);
    // Uses scaled time, which follows the speed of a replay.
    m_stay = host::Tween::Play(FillTo(*m_view.helperTime, 0, seconds, host::Ease::Linear),
                               {.onComplete = onLeave});
}

void DuelSide::Stop()
{
    m_stay.Kill();
    m_wait.Stop();
}

void DuelSide::ShowHp(bool isShown) const
{
    for (const auto& image : {m_view.hp, m_view.mp, m_view.icon})
        image->SetEnabled(isShown);
    m_view.level->SetEnabled(isShown);
}

void DuelSide::ShowYuanZhu(bool isShown) const
{
    m_view.helperIcon->SetEnabled(isShown);
    m_view.helperLevel->SetEnabled(isShown);
    m_view.helperTime->SetEnabled(isShown);
    m_view.defaultIcon->SetEnabled(!isShown);
}

} // namespace zolt
