#pragma once

#include "host/text/Text.h"
#include "ui/widgets/Sliders.h"
#include "ui/windows/ButtonView.h"
#include "ui/windows/UIBase.h"

namespace zolt {

class GeUnit;

/// The window of a peach-forest player who can't respawn: teammates to watch, and the exit.
class UITaoLinWatch : public UIBase
{
public:
    void OnInit() override;

private:
    struct Slot : UIView
    {
        Ref<host::Image> bg = Own();
        Ref<host::Image> head = Child("Icon");
        Ref<UISilder> slider = Child("BloodBG");
        Ref<host::Text> name = Child("Name");
        int heroId = 0; // 0 while the slot is empty
        bool isOut = false;

        void SetOut(bool cannotRelive);
    };
    struct View : UIView
    {
        std::array<Slot, 2> heroWatchItems = Children("Hero_{0}");
        ButtonView exit = Child("BtnExit");
        Ref<host::Node> selection = Child("mSelectImg");
    };

    Slot* SlotOf(int heroId);
    void AddUnit(GeUnit& unit);
    void OnChangeHp(GeUnit& unit);
    void OnUnitRelive(int seat, bool cannotRelive);
    void SelectNext();
    void SelectPlayer(const Slot& slot);
    void OnClickExit() const;

    View m_view;
    std::span<Slot> m_slots; // the slots that a camp needs
    const Slot* m_selected = nullptr;
    bool m_isWatching = false;
};

} // namespace zolt
