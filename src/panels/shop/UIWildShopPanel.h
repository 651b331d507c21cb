#pragma once

#include "ui/windows/UIBase.h"

namespace zolt {

/// The window of a neutral shop, which opens after a tap on the button of its unit. The scripts fill it.
class UIWildShopPanel : public UIBase
{
public:
    /// Does nothing for units that aren't shops.
    void OpenWildShop(int unit, bool open);
    void CloseWildShop();

    void OnInit() override;
    void OnInitAfter() override;
    void OnHide() override;

private:
    int m_shopID = -1;
};

} // namespace zolt
