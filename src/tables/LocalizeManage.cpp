#include "tables/LocalizeManage.h"

#include "tables/TableManagers.h"
#include "tables/TableServices.h"
#include "tables/TableTexts.h"
#include "tables/rows/AreaconfigTable.h"

namespace zolt {

void LocalizeManage::Init()
{
    m_country = AREACONFIG_COUNTRY_CN;
    const int64_t region = TableServices::Current().loginRegion();
    for (const AreaconfigTable* area : AreaconfigTableMgr::Get().GetTableVec())
        if (area->uiRegion == region) m_country = area->uiCountry; // the last area decides
    SetLanguage();
}

} // namespace zolt
