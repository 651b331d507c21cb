#include "hud/status/UITipSelectTargetInfoPanel.h"

#include "base/math/Numbers.h"
#include "core/events/Events.h"
#include "core/nodes/GameObjectEx.h"
#include "feed/model/MatchFacts.h"
#include "hud/bars/OverUnits.h"
#include "hud/minimap/FeMapFow.h"
#include "match/registry/MatchUnits.h"
#include "match/units/GeUnit.h"
#include "ui/helpers/AtlasSprites.h"

namespace zolt {

namespace {

constexpr float kDistanceLimit = 12.5f; // metres

bool IsWorthShowing(const GeUnit& unit)
{
    const GeUnit* self = ControlledUnit();
    return self && !unit.IsDead() && IsInOwnSight(unit) &&
           Distance(unit.GetPosition(), self->GetPosition()) / 100 <= kDistanceLimit;
}

} // namespace

void UITipSelectTargetInfoPanel::OnStart()
{
    m_view = BindView<View>(Owner());
    m_events.Add(events::OnSetAttackingUnitID, bind<&UITipSelectTargetInfoPanel::OnSetAttackingUnitID>(this));
    Close();
}

void UITipSelectTargetInfoPanel::OnSetAttackingUnitID(int unitId)
{
    GameObjectEx::SetVisibleWithScale(&Owner(), true);
    m_newTargetUnitID = unitId;
}

void UITipSelectTargetInfoPanel::OnFrame()
{
    if (m_newTargetUnitID == 0) return;
    GeUnit* unit = FindUnit(m_newTargetUnitID);
    if (!unit || !IsWorthShowing(*unit)) return Close();
    if (host::Change(m_oldTargetUnitID, m_newTargetUnitID)) ShowIcon(*unit);
    ShowValues(*unit);
}

void UITipSelectTargetInfoPanel::ShowIcon(const GeUnit& unit) const
{
    m_view.iconGround->SetSprite(RaceSprite(IsOwnCamp(unit) ? "target_wofang" : "target_difang"));
    if (std::shared_ptr<host::Sprite> icon; unit.TryGetUnitTableIconSprite(icon))
        m_view.icon->SetSprite(icon);
}

void UITipSelectTargetInfoPanel::ShowValues(GeUnit& unit)
{
    m_view.life->SetFillAmount(ratio(unit.GetCurHp(), unit.GetMaxHp()));
    m_view.mana->SetFillAmount(ratio(unit.GetCurMp(), unit.GetMaxMp()));
    m_view.lifeText->SetText(
        m_text.Clear().Append(unit.GetCurHp()).Append('/').Append(unit.GetMaxHp()).ToString());
    ShowNumber(*m_view.attack, unit.GetMaxDamage());
    ShowNumber(*m_view.speed, std::max(unit.GetMoveSpeed(), 0.0f));

    const int seat = unit.IsHero() ? RaceData().GetPlayerSeatByID(unit.GetID()) : -1;
    ShowNumber(*m_view.defend, seat >= 0 ? RaceData().GetPlayerArmor(seat) : 0);
    ShowNumber(*m_view.magicDefend, seat >= 0 ? RaceData().GetPlayerMagicArmor(seat) : 0);
}

void UITipSelectTargetInfoPanel::Close()
{
    m_oldTargetUnitID = m_newTargetUnitID = 0;
    GameObjectEx::SetVisibleWithScale(&Owner(), false);
}

} // namespace zolt
