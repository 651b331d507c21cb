#pragma once

#include "host/ui/Image.h"
#include "ui/windows/UIBase.h"

namespace zolt {

/// The bar beside the gold, in which the scripts show what to buy next. The player can fold it.
class UIQuickBuyShopItemPanel : public UIBase
{
public:
    void ShowItems(bool isShown);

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
