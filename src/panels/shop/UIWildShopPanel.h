#pragma once

#include "ui/windows/UIBase.h"

namespace zolt {

/// The window of a neutral shop, which a tap on its unit's button opens. The scripts fill it.
class UIWildShopPanel : public UIBase
{
public:
    /// Ignores units that are no shops.
    void OpenWildShop(int unit, bool open);
    void CloseWildShop();

    void OnInit() override;
    void OnInitAfter() override;
    void OnHide() override;

private:
    int m_shopID = -1;
};

} // namespace zolt
