#pragma once

#include "host/ui/Image.h"
#include "ui/windows/UIBase.h"

namespace zolt {

/// The strip of recommended items beside the gold, which the scripts fill. The player can fold it.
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
        Ref<host::RectTransform> items = Child("Bg");
        Ref<host::Image> fold = Child("BtnOpen");
    };

    View m_view;
    bool m_isOpen = false;
};

} // namespace zolt
