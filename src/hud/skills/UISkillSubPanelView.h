#pragma once

#include "base/text/Format.h"
#include "hud/buttons/UISkillButton.h"
#include "hud/skills/ItemSlots.h"
#include "ui/windows/UIView.h"

namespace zolt {

/// The nodes of the buttons for skills and items. They are cloned once, and get a new component for each
/// skill or item.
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

    // Both return null when there is no such position
    UISkillBtnContainer* GetSkillBtnContain(UiPosition position) const;
    host::Node* GetSkillBtnObj(UiPosition position) const;

    /// Adds a new button to one of the items' nodes, and removes the old one.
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
    std::array<Ref<host::Node>, MaxSkillNum> ItemButtonObjArray; // including those for skills on item slots
    ItemSlots Slots;

protected:
    template<class Slot>
    void InitSlots()
    {
        int index = 0;
        for (Ref<UIItemSlot>& slot : Slots.ItemSlotArray) {
            slot = &ChildOf<Slot>(*ItemButtonListRoot, Format("Pos_{0}", index));
            slot->Init(index++);
        }
    }

private:
    host::Node* BareItemObj(int index) const;
};

} // namespace zolt
