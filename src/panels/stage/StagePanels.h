#pragma once

#include "host/text/Text.h"
#include "ui/windows/UIBase.h"

namespace zolt {

/// The countdown to the start, and the title of a notice, on all maps except race maps.
class UIGuanQiaEditPanel : public UIBase
{
public:
    void OnInit() override;
    void OnInitAfter() override { Show(); }

private:
    struct UIGuanQiaTextTitle : UIView
    {
        Ref<host::Text> text = Child("ShowText");
    };

    void PlayTimeDown(int t) const;
    void GuanQiaShowNoticTitle(bool show, std::string_view str) const;

    Ref<host::Node> m_frameAnim;
    UIGuanQiaTextTitle m_guanQiaTextTitle;
};

/// The statistics of a stage, instead of the scoreboard. The scripts fill, show and hide it.
class UIGuanQiaFightPanel : public UIBase
{
public:
    /// Passes the window's node to the scripts: at the creation, and whenever the player opens the
    /// statistics.
    void InitUIGuanQiaFightPanel() const;

    void OnInit() override { InitUIGuanQiaFightPanel(); }
    void OnFinialize() override;
};

} // namespace zolt
