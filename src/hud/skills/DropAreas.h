#pragma once

#include "controls/sticks/UIJoyStick.h"
#include "host/ui/Image.h"

namespace zolt {

class ItemSlots;

/// The areas to which the player drags a button: to cancel, to cast on the hero, and to start and end the
/// swapping of items. They only set flags of the button, which then acts on them.
class DropAreas : public Living
{
public:
    struct Area
    {
        Ref<host::Image> image;

        void Show(bool isShown) const { image->Owner().SetActive(isShown); }
        void Mark(bool isIn) const { image->SetColor(isIn ? Color{1, 0, 0} : Color{}); }
        bool Contains(Vector2 point) const;
    };
    Area Cancel, Self, BeginSwap, EndSwap;

    void Init(host::Node& panel, UIJoyStick& stick, ItemSlots& slots);

    void SkillJoyStick_OnBeginDrag(const UIJoyStickArgs& args);
    void SkillJoyStick_OnDrag(const UIJoyStickArgs& args);
    void SkillJoyStick_OnEndDrag(const UIJoyStickArgs& args) { SkillJoyStick_OnHide(args); }
    void SkillJoyStick_OnHide(const UIJoyStickArgs&);
    bool GetCanCancelSkill(Vector2 point) const;

    void SetCancelButtonActive(bool isActive) { Cancel.Show(isActive); }
    void SetSpellToSelfButtonActive(bool isActive) { Self.Show(isActive); }
    void SetItemChangePositionActive(bool isActive) { BeginSwap.Show(isActive); }
    void SetItemCancelChangePositionBtnActive(bool isActive) { EndSwap.Show(isActive); }

    // These work for hidden areas too
    bool IsInCancelArea(Vector2 point) const { return Cancel.Contains(point); }
    bool IsInSpellToSelfArea(Vector2 point) const { return Self.Contains(point); }
    bool IsInItemChangePositionArea(Vector2 point) const { return BeginSwap.Contains(point); }
    bool IsInItemCancelChangePositionArea(Vector2 point) const { return EndSwap.Contains(point); }

    void SetCancelSkillImageColor(bool isIn) { Cancel.Mark(isIn); }
    void SetItemChangePositionImageColor(bool isIn) { BeginSwap.Mark(isIn); }
    void SetSpellToSelfImageColor(Color color) { Self.image->SetColor(color); }
    void SetSkillJoyStickBgState(bool cancels);
    void SetItemCancelChangePositionAreaBtnState(bool isShow, bool isIn);

    void OnUp_ItemCancelChangePositionBtn(host::PointerEvent& event);
    void CancelItemSwap();

private:
    Ref<host::Image> m_stickGround;
    Ref<ItemSlots> m_slots;
    std::shared_ptr<host::Sprite> m_plainGround, m_cancellingGround;
};

} // namespace zolt
