#include "hud/skills/DropAreas.h"

#include "feed/model/MatchFacts.h"
#include "host/ui/EventSystem.h"
#include "hud/skills/ItemSlots.h"
#include "tables/rows/SkillTable.h"
#include "ui/helpers/AtlasSprites.h"
#include "ui/helpers/RectTransformEx.h"
#include "ui/touch/EventTriggerListener.h"
#include "ui/windows/UIView.h"

namespace zolt {

namespace {

bool CanBeCastOnSelf(int dataIndex)
{
    const SkillTable* row = dataIndex >= 0 ? RaceData().GetSkillTable(dataIndex) : nullptr;
    return row && row->uiTargetType & SKILL_TARGETTYPE_SELF && row->uiOperateType == SKILL_OPERATETYPE_DANTI;
}

} // namespace

bool DropAreas::Area::Contains(Vector2 point) const
{
    return RectTransformEx::IsPointHit(image->GetRect(), point);
}

void DropAreas::Init(host::Node& panel, UIJoyStick& stick, ItemSlots& slots)
{
    const auto find = [&panel](const char* name) {
        const Area area{&ChildOf<host::Image>(panel, name)};
        area.Show(false);
        return area;
    };
    Cancel = find("cancelSkillButton");
    Self = find("skillJoy/spellToSelfButton");
    BeginSwap = find("itemChangePositionBtn");
    EndSwap = find("itemCancelChangePositionBtn");
    m_plainGround = RaceSprite("skill_range");
    m_cancellingGround = RaceSprite("skill_range02");
    m_stickGround = stick.Owner().Get<host::Image>();
    m_slots = &slots;

    using A = DropAreas;
    OnClick(Cancel.image->Owner(),
            {this, [&stick] {
                 if (const IJoyStickOperate* button = stick.Operate())
                     host::EventSystem::CancelPresses(button->GetRectTransform()->Owner());
             }});
    EventTriggerListener::Get(EndSwap.image->Owner()).onUp = bind<&A::OnUp_ItemCancelChangePositionBtn>(this);
    slots.CancelItemSwapCallback = {this, [this] { EndSwap.Show(false); }};
    stick.RigisterJoyStickHandler(
        bind<&A::SkillJoyStick_OnBeginDrag>(this), bind<&A::SkillJoyStick_OnDrag>(this),
        bind<&A::SkillJoyStick_OnEndDrag>(this), bind<&A::SkillJoyStick_OnHide>(this));
}

void DropAreas::SkillJoyStick_OnBeginDrag(const UIJoyStickArgs& args)
{
    const IJoyStickOperate* button = args.Operate;
    if (!button) return;
    if (button->CanTriggerCancelOperate()) Cancel.Show(true);
    if (button->CanTriggerItemChangePositionOperate()) {
        BeginSwap.Show(true);
        EndSwap.Show(false);
    } else if (IsSwapItemState()) {
        CancelItemSwap();
    }
    if (CanBeCastOnSelf(button->GetDataArrayIndex())) Self.Show(true);
}

void DropAreas::SkillJoyStick_OnDrag(const UIJoyStickArgs& args)
{
    IJoyStickOperate* button = args.Operate;
    if (!button || !args.PointerEventData) return;
    const Vector2 point = args.PointerEventData->position;

    if (button->CanTriggerCancelOperate()) {
        Cancel.Show(true); // an item may have become ready since the drag began
        const bool cancels = GetCanCancelSkill(point);
        button->SetCancelOperate(cancels);
        if (RaceData().GetFixedCancelSkill()) {
            SetSkillJoyStickBgState(cancels);
            Cancel.Mark(cancels);
        }
    }
    if (button->CanTriggerItemChangePositionOperate()) {
        const bool moves = BeginSwap.Contains(point);
        BeginSwap.Mark(moves);
        SetSkillJoyStickBgState(moves);
        button->SetItemChangePositionOperate(moves);
    }
    const bool isOnSelf = Self.Contains(point);
    button->SetSpellToSelf(isOnSelf);
    Self.Mark(isOnSelf);
}

void DropAreas::SkillJoyStick_OnHide(const UIJoyStickArgs&)
{
    for (const Area* area : {&Cancel, &Self, &BeginSwap})
        area->Show(false);
}

bool DropAreas::GetCanCancelSkill(Vector2 point) const
{
    return RaceData().GetFixedCancelSkill() && Cancel.Contains(point);
}

void DropAreas::SetSkillJoyStickBgState(bool cancels)
{
    m_stickGround->SetSprite(cancels ? m_cancellingGround : m_plainGround);
}

void DropAreas::SetItemCancelChangePositionAreaBtnState(bool isShow, bool isIn)
{
    EndSwap.Show(isShow);
    EndSwap.Mark(isIn);
}

void DropAreas::OnUp_ItemCancelChangePositionBtn(host::PointerEvent& event)
{
    if (IsPrimary(event)) CancelItemSwap();
}

void DropAreas::CancelItemSwap()
{
    if (m_slots) m_slots->CancelItemSwapFromTrigger();
}

} // namespace zolt
