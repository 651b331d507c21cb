#pragma once

#include "ui/windows/ButtonView.h"
#include "ui/windows/UIBase.h"

namespace zolt {

/// The switch for auto-play. A click sends a request to the simulation, and the button shows the state that
/// the simulation reports.
class UITuoGuanPanel : public UIBase
{
public:
    void OnInit() override;
    void OnInitAfter() override { Show(); }

private:
    struct View : UIView
    {
        ButtonView button = Child("BtnTuoGuan");
        Ref<host::Image> hint = Child("Img_Hint");
    };

    void OnControlTypeChanged(int controlType);
    void ShowState();

    View m_view;
    bool m_tuoGuanOn = false;
};

} // namespace zolt
