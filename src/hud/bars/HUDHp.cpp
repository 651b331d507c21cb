#include "hud/bars/HUDHp.h"

#include "base/math/Numbers.h"
#include "feed/model/MatchFacts.h"
#include "hud/bars/OverUnits.h"
#include "match/units/GeUnit.h"
#include "ui/helpers/AtlasSprites.h"
#include "ui/helpers/RectTransformEx.h"

namespace zolt {

void HUDHp::OnInit(GeUnit& unit)
{
    unit.GetID() == RaceData().GetLocalPlayerLogicID() ? Owner().SetAsLastSibling()
                                                       : Owner().SetAsFirstSibling();
    SetHpComp(unit.GetCamp());
    SetHp(unit.GetCurHp(), unit.GetMaxHp());
}

void HUDHp::SetHpComp(int comp) { comp == RaceData().GetSelfCamp() ? SetSelfType() : SetOtherType(); }

void HUDHp::SetHp(float curHp, float maxHp) { m_view.hp->SetFillAmount(ratio(curHp, maxHp)); }

void HUDHp::ShowRaceSprite(std::string_view name) { SetHpSprite(RaceSprite(name)); }

void HUDHp::UpdatePosition(Vector2 point)
{
    if (host::Change(m_position, point)) Owner().SetPosition({point.x, point.y, 0});
}

void HUDHp::Show(bool enable)
{
    RectTransformEx::UISetActive(&GetRect(), enable);
    IsShow = enable;
}

void HUDHp::ShowNode(const host::Node& node, bool enable)
{
    for (host::Graphic* graphic : node.GetAllInChildren<host::Graphic>(true))
        graphic->SetEnabled(enable);
}

void HUDHeroHp::OnAwake()
{
    HUDHp::OnAwake();
    m_hero = BindView<HeroView>(Owner());
}

void HUDHeroHp::OnInit(GeUnit& unit)
{
    HUDHp::OnInit(unit);
    SetMp(unit.GetCurMp(), unit.GetMaxMp());
    SetLv(unit.GetLevel());
    SetExp(ExperienceShare(unit));
    SetName(unit.GetName());
}

void HUDHeroHp::SetMp(float currMp, float maxMp) { m_hero.mp->SetFillAmount(ratio(currMp, maxMp)); }

} // namespace zolt
