#include "tables/texts/LocalizeManage.h"

#include "core/settings/GameAppConfigs.h"
#include "tables/NamedTables.h"
#include "tables/rows/AreaconfigTable.h"
#include "tables/texts/TableTexts.h"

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
