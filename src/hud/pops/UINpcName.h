#pragma once

#include "base/containers/OrderedMap.h"
#include "ui/windows/UIBase.h"

namespace zolt {

class GeUnit;

/// A name plate over each shop.
class UINpcName : public UIBase
{
public:
    static constexpr float kItemOffsetX = 70;

    void OnInit() override;
    void OnInitAfter() override { Show(); }
    void OnFinialize() override;

    static bool IsUnitVisible(const GeUnit& unit);
    /// Adds a margin of kItemOffsetX pixels to the screen.
    static bool IsInScreen(Vector3 unitPos);

private:
    void OnUnitAdd(GeUnit& unit);
    void OnUnitDel(int unitId);
    void UpdateNameItemPos(float);

    Ref<host::Node> m_nameTemplate;
    OrderedMap<int, Ref<host::Node>> m_nameItemDic;
};

} // namespace zolt
