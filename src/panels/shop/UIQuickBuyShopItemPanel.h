#pragma once

#include "host/ui/Image.h"
#include "ui/windows/UIBase.h"

namespace zolt {

/// The strip beside the gold, which the scripts fill with what to buy next. It can be folded away.
class UIQuickBuyShopItemPanel : public UIBase
{
public:
    void ShowItems(bool bShow);

    void OnInit() override;
    void OnInitAfter() override;
    void OnFinialize() override;

private:
    struct View : UIView
    {
        Ref<host::RectTransform> transItems = Child("Bg");
        Ref<host::Image> btnOpen = Child("BtnOpen");
    };

    View m_view;
    bool m_isOpen = false;
};

} // namespace zolt
