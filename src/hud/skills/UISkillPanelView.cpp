#include "hud/skills/UISkillPanelView.h"

#include "ui/helpers/RenderOrder.h"
#include "ui/windows/UIView.h"

namespace zolt {

UISkillPanelView::UISkillPanelView(host::Node& panel)
    : SkillJoyStick(&ChildOf<UIJoyStick>(panel, "skillJoy")),
      SubPanel(&ChildOf<UISkillSubPanel>(panel, "UISkillItemSubPanel")),
      BackCityCachePosRectTransform(&ChildOf<host::RectTransform>(panel, "Pos_backCity")),
      UiAddAttributeButton(&ChildOf<UIAddAttributeButton>(panel, "addHeroAttributeButton")),
      UiAddSkillPointButton(&ChildOf<UIAddSkillPointButton>(panel, "AddSkillPointButton")),
      UiAddSkillPointButtonPos(
          ChildOf<host::RectTransform>(panel, "AddSkillPointButtonPos").AnchoredPosition())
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
