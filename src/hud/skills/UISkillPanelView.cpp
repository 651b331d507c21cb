#include "hud/skills/UISkillPanelView.h"

#include "core/nodes/Common.h"
#include "ui/helpers/RenderOrder.h"

namespace zolt {

namespace {

template<class Part>
Part* PartOf(host::Node& panel, const char* name)
{
    return &need(Common::FindChildGetComponentAnyway<Part>(&panel, name), name);
}

} // namespace

UISkillPanelView::UISkillPanelView(host::Node& panel)
    : SkillJoyStick(PartOf<UIJoyStick>(panel, "skillJoy")),
      SubPanel(PartOf<UISkillSubPanel>(panel, "UISkillItemSubPanel")),
      BackCityCachePosRectTransform(PartOf<host::RectTransform>(panel, "Pos_backCity")),
      UiAddAttributeButton(PartOf<UIAddAttributeButton>(panel, "addHeroAttributeButton")),
      UiAddSkillPointButton(PartOf<UIAddSkillPointButton>(panel, "AddSkillPointButton")),
      UiAddSkillPointButtonPos(
          PartOf<host::RectTransform>(panel, "AddSkillPointButtonPos")->AnchoredPosition())
{
    SkillJoyStick->InitUI();
    SkillJoyStick->InitState();
    UiAddAttributeButton->Init();
    UiAddAttributeButton->InitState();
    UiAddSkillPointButton->Init();
    UiAddSkillPointButton->InitState();
    SubPanel->Init();
    Attacks.Init(panel, *SkillJoyStick);
    Areas.Init(panel, *SkillJoyStick, SubPanel->Slots());

    SubPanel->OnIsInCancelChangePositionArea = [areas = Ref(&Areas)](Vector2 point) {
        return areas && areas->IsInItemCancelChangePositionArea(point);
    };
    SubPanel->SetItemCancelChangePositionAreaBtnState =
        bind<&DropAreas::SetItemCancelChangePositionAreaBtnState>(&Areas);
}

void UISkillPanelView::UpdateSort(int sort)
{
    UiAddSkillPointButton->UpdateSort(sort);
    SubPanel->UpdateSort(sort);
    Attacks.UpdateSort(EffectOrder(sort));
}

} // namespace zolt
