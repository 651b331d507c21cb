#include "tables/LocalizeManage.h"

#include "engine/core/GameAppConfigs.h"
#include "tables/TableManagers.h"
#include "tables/TableTexts.h"
#include "tables/rows/AreaconfigTable.h"

namespace zolt {

void LocalizeManage::Init()
{
    m_country = AREACONFIG_COUNTRY_CN;
    const int64_t region = GameAppRegion::Instance().Login_Region;
    for (const AreaconfigTable* area : AreaconfigTableMgr::Get().GetTableVec())
        if (area->uiRegion == region) m_country = area->uiCountry; // the last area decides
    SetLanguage();
}

} // namespace zolt
