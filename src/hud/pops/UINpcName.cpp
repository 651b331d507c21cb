#include "hud/pops/UINpcName.h"

#include "core/events/Events.h"
#include "core/frame/UpdateMgr.h"
#include "host/text/Text.h"
#include "hud/bars/OverUnits.h"
#include "hud/minimap/FeMapFow.h"
#include "match/registry/MatchUnits.h"
#include "match/units/GeUnit.h"

namespace zolt {

namespace {

struct Plate : UIView
{
    Ref<host::RectTransform> rect = Own();
    Ref<host::Text> name = Child("Text");
};

} // namespace

void UINpcName::OnInit()
{
    m_nameTemplate = &ChildOf(*gameObject, "template");
    m_nameTemplate->SetActive(false);
    m_events.Add(events::AddUnit, bind<&UINpcName::OnUnitAdd>(this));
    m_events.Add(events::DelUnit, bind<&UINpcName::OnUnitDel>(this));
    UpdateMgr::Instance().Add("UINpcName.UpdateNameItemPos", bind<&UINpcName::UpdateNameItemPos>(this),
                              UpdateFramerate::Fastest);
}

void UINpcName::OnFinialize()
{
    UpdateMgr::Instance().Remove(bind<&UINpcName::UpdateNameItemPos>(this), UpdateFramerate::Fastest);
}

void UINpcName::OnUnitAdd(GeUnit& unit)
{
    constexpr float kPadding = 30;
    if (!unit.IsShop() || m_nameItemDic.Contains(unit.GetID())) return;

    const auto plate = BindView<Plate>(m_nameTemplate->Clone(gameObject.Get()));
    plate.name->SetText(unit.GetName());
    plate.rect->SetSize(host::Axis::Horizontal, plate.name->PreferredSize().x + kPadding);
    m_nameItemDic.Add(unit.GetID(), plate.root);
}

void UINpcName::OnUnitDel(int unitId)
{
    if (const Ref<host::Node>* plate = m_nameItemDic.Find(unitId)) (*plate)->Destroy();
    m_nameItemDic.Remove(unitId);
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

bool UINpcName::IsUnitVisible(const GeUnit& unit)
{
    return !unit.IsOutScreen() && !unit.IsHide() && IsInOwnSight(unit);
}

bool UINpcName::IsInScreen(Vector3 unitPos)
{
    const ScreenView view;
    return view.Shows(view.Project(unitPos), {kItemOffsetX, kItemOffsetX});
}

} // namespace zolt
