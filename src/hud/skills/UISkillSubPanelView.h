#pragma once

#include "hud/buttons/UISkillButton.h"
#include "hud/skills/ItemSlots.h"

namespace zolt {

/// The nodes of the skills' and items' buttons, which are cloned once and get a component for each skill or
/// item.
class UISkillSubPanelView : public Living
{
public:
    explicit UISkillSubPanelView(host::Node& root);
    virtual ~UISkillSubPanelView() = default;

    void Init();
    virtual void InitUISkillBtnContainerArray();
    virtual void InitItemButtonCachePosArray() { InitSlots<UIItemSlot>(); }
    void InitItemButtonObjArray();
    void InitSkillButtonObjArray();
    host::Node& CloneItemObj() const;

    // Null where there is none
    UISkillBtnContainer* GetSkillBtnContain(UiPosition position) const;
    host::Node* GetSkillBtnObj(UiPosition position) const;

    /// A new button of a class on one of the items' nodes, in place of what that had.
    template<class Button>
    Button* GetItem(int index) const
    {
        host::Node* node = BareItemObj(index);
        return node ? &node->Add<Button>() : nullptr;
    }

    Ref<host::Node> OrgSkillButton, OrgItemButton;
    Ref<host::Node> SkillButtonListRoot, ItemButtonListRoot;
    std::array<Ref<UISkillBtnContainer>, MaxSkillNum> UISkillBtnContainerArray;
    std::array<Ref<host::Node>, MaxSkillNum> SkillButtonObjArray;
    std::array<Ref<host::Node>, MaxSkillNum> ItemButtonObjArray; // the skills among the items have theirs too
    ItemSlots Slots;

protected:
    template<class Slot>
    void InitSlots()
    {
        int index = 0;
        for (Ref<UIItemSlot>& slot : Slots.ItemSlotArray) {
            slot = &need(Place(*ItemButtonListRoot, index), "item slot").template GetOrAdd<Slot>();
            slot->Init(index++);
        }
    }

private:
    static host::Node* Place(const host::Node& list, int index);
    host::Node* BareItemObj(int index) const;
};

} // namespace zolt
