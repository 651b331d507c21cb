#include "hud/skills/UISkillSubPanelView.h"

#include "core/nodes/Common.h"

namespace zolt {

namespace {

host::Node* At(const std::array<Ref<host::Node>, MaxSkillNum>& nodes, int index)
{
    return index >= 0 && index < MaxSkillNum ? nodes[static_cast<size_t>(index)].Get() : nullptr;
}

} // namespace

UISkillSubPanelView::UISkillSubPanelView(host::Node& root)
    : OrgSkillButton(&ChildOf(root, "baseButtonSkill")), OrgItemButton(&ChildOf(root, "baseButtonItem")),
      SkillButtonListRoot(&ChildOf(root, "skillButtonList")),
      ItemButtonListRoot(&ChildOf(root, "itemButtonList"))
{
    OrgSkillButton->SetActive(false);
    OrgItemButton->SetActive(false);
}

void UISkillSubPanelView::Init()
{
    InitUISkillBtnContainerArray();
    InitItemButtonObjArray();
    InitItemButtonCachePosArray();
    InitSkillButtonObjArray();
}

void UISkillSubPanelView::InitUISkillBtnContainerArray()
{
    for (int index = 0; index < MaxSkillNum; ++index) {
        host::Node* place = Common::FindChild(SkillButtonListRoot.Get(), Format("Pos_{0}", index));
        if (!place) continue;
        UISkillBtnContainer& container = place->GetOrAdd<UISkillBtnContainer>();
        container.Init(index);
        UISkillBtnContainerArray[static_cast<size_t>(index)] = &container;
    }
}

void UISkillSubPanelView::InitItemButtonObjArray()
{
    for (Ref<host::Node>& node : ItemButtonObjArray)
        node = &CloneItemObj();
}

host::Node& UISkillSubPanelView::CloneItemObj() const
{
    host::Node& node = OrgItemButton->Clone(ItemButtonListRoot.Get());
    node.SetName("itemButton");
    node.SetLocalPosition({});
    return node;
}

void UISkillSubPanelView::InitSkillButtonObjArray()
{
    for (int index = 0; index < MaxSkillNum; ++index) {
        const UiPosition position{index};
        UISkillBtnContainer* container = GetSkillBtnContain(position);
        if (!container) continue;
        host::Node& node =
            (LooksLikeAnItem(position) ? OrgItemButton : OrgSkillButton)->Clone(&container->Owner());
        container->AddContainer(node, position);
        SkillButtonObjArray[static_cast<size_t>(index)] = &node;
    }
}

UISkillBtnContainer* UISkillSubPanelView::GetSkillBtnContain(UiPosition position) const
{
    for (const Ref<UISkillBtnContainer>& container : UISkillBtnContainerArray)
        if (container && container->IsContainIndex(position)) return container.Get();
    return nullptr;
}

host::Node* UISkillSubPanelView::GetSkillBtnObj(UiPosition position) const
{
    return At(SkillButtonObjArray, position);
}

host::Node* UISkillSubPanelView::BareItemObj(int index) const
{
    host::Node* node = At(ItemButtonObjArray, index);
    if (auto* former = node ? node->Get<UISkillButtonBase>() : nullptr) former->Destroy();
    return node;
}

} // namespace zolt
