#include "hud/pops/UINpcName.h"

#include "core/events/Events.h"
#include "core/frame/UpdateMgr.h"
#include "host/text/Text.h"
#include "hud/bars/OverUnits.h"
#include "hud/minimap/FeMapFow.h"
#include "match/registry/MatchUnits.h"
#include "match/units/GeUnit.h"

namespace zolt {

void UINpcName::OnInit()
{
    m_nameTemplate = &need(FindChild("template"), "the template of name plates");
    m_events.Add(events::AddUnit, bind<&UINpcName::OnUnitAdd>(this));
    m_events.Add(events::DelUnit, bind<&UINpcName::OnUnitDel>(this));
    UpdateMgr::Instance().Add("UINpcName.UpdateNameItemPos", bind<&UINpcName::UpdateNameItemPos>(this),
                              UpdateFramerate::Fastest);
}

void UINpcName::OnFinialize()
{
    UpdateMgr::Instance().Remove(bind<&UINpcName::UpdateNameItemPos>(this), UpdateFramerate::Fastest);
}

void UINpcName::OnUnitAdd(GeUnit& pkUnit)
{
    constexpr float kPadding = 30;
    if (!pkUnit.IsShop() || m_nameItemDic.Contains(pkUnit.GetID())) return;

    host::Node& plate = m_nameTemplate->Clone(gameObject.Get());
    host::Text& name =
        need(Common::FindChildComponent<host::Text>(&plate, "Text"), "the text of a name plate");
    name.SetText(pkUnit.GetName());
    plate.GetRect()->SetSize(host::Axis::Horizontal, name.PreferredSize().x + kPadding);
    m_nameItemDic.Add(pkUnit.GetID(), &plate);
}

void UINpcName::OnUnitDel(int iUnitID)
{
    if (const Ref<host::Node>* plate = m_nameItemDic.Find(iUnitID)) (*plate)->Destroy();
    m_nameItemDic.Remove(iUnitID);
}

void UINpcName::UpdateNameItemPos(float)
{
    if (m_nameItemDic.IsEmpty()) return;
    const ScreenView view;
    for (const auto& [id, plate] : m_nameItemDic) {
        const GeUnit* unit = FindUnit(id);
        if (!unit) continue;
        plate->SetActive(IsUnitVisible(*unit));
        if (plate->IsActive()) plate->SetPosition(view.Project(PointOver(*unit, unit->GetUnitHPBarHeight())));
    }
}

bool UINpcName::IsUnitVisible(const GeUnit& pkUnit)
{
    return !pkUnit.IsOutScreen() && !pkUnit.IsHide() && IsInOwnSight(pkUnit);
}

bool UINpcName::IsInScreen(Vector3 unitPos)
{
    const ScreenView view;
    return view.Shows(view.Project(unitPos), {kItemOffsetX, kItemOffsetX});
}

} // namespace zolt
