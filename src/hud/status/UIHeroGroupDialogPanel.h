#pragma once

#include "base/flow/Timer.h"
#include "host/controls/Button.h"
#include "host/text/Text.h"
#include "host/ui/Image.h"
#include "ui/windows/UIBase.h"

namespace zolt {

struct HeroGroupDialogTable;

/// Shows a short dialogue between heroes that know each other, at the start of a match.
class UIHeroGroupDialogPanel : public UIBase
{
public:
    void OnInit() override;
    void OnShow() override;

    /// The biggest group whose heroes are all in the match, on the right sides. Null when there is none.
    static const HeroGroupDialogTable* GetHeroGroupDialogTable();

private:
    struct HeadView : UIView
    {
        Ref<host::Image> icon = Child("Icon");

        /// Hides the head if there is no face.
        void Show(std::shared_ptr<host::Sprite> face) const;
    };

    struct UIHeroGroupDialogPanelView : UIView
    {
        Ref<host::Button> close = Child("Panel/NotLayOut/CloseBtn");
        std::array<HeadView, 5> heads = SpareChildren("Panel/NotLayOut/IconList/Head_{0}", 1);
        std::array<Ref<host::Text>, 4> texts = SpareChildren("Panel/Text_{0}", 1);
    };

    void OnIntroFinished();
    void SetDialogText(const HeroGroupDialogTable& row) const;
    void SetHeroHeadIcon(const HeroGroupDialogTable& row) const;

    UIHeroGroupDialogPanelView m_view;
    TimerSlot m_autoCloseTimerId;
};

} // namespace zolt
