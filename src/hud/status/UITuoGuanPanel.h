#pragma once

#include "host/ui/Image.h"
#include "ui/windows/UIBase.h"

namespace zolt {

/// The switch of auto-play. It asks the simulation, and shows what that reports.
class UITuoGuanPanel : public UIBase
{
public:
    void OnInit() override;
    void OnInitAfter() override { Show(); }

private:
    struct View : UIView
    {
        Ref<host::Image> imgBtnTuoGuan = Child("BtnTuoGuan");
        Ref<host::Image> imgHint = Child("Img_Hint");
    };

    void OnControlTypeChanged(int controlType);
    void ShowState();

    View m_view;
    bool m_tuoGuanOn = false;
};

} // namespace zolt
