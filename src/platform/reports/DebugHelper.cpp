#include "platform/reports/DebugHelper.h"

#include "core/events/EventManager.h"
#include "core/log/Q7Debug.h"
#include "feed/model/MatchFacts.h"
#include "platform/sdk/ZQSDKHelper.h"
#include "tables/rows/AreaconfigTable.h"
#include "tables/texts/LocalizeManage.h"

namespace zolt {

void DebugHelper::ReportToPindrel(bool bIsLua, std::string_view szMsg)
{
    if (LocalizeManage::Instance().GetCountry() == AREACONFIG_COUNTRY_TW) return;
    EventManager::dispatchEvent(EventType::Exception, Format("{0}{1}", bIsLua ? "LuaException:" : "", szMsg));
}

void DebugHelper::ReportToSDKLog(bool bIsLua, std::string_view szMsg, std::string_view szEventID)
{
    try {
        const GeGlobalData& account = GlobalData();
        const TextMap entry = MakeTextMap({{"log", Format("{0}{1}", bIsLua ? "Lua: " : "", szMsg)},
                                           {"log_level", "e"},
                                           {"event_id", szEventID},
                                           {"sub_event_type", "0"},
                                           {"account_id", account.GetZQAccountID()},
                                           {"role_id", account.GetPlayerID()}});
        ZQSDKHelper::log(std::string(szEventID), entry);
    } catch (const std::exception& error) {
        Q7Debug::LogError(error);
    }
}

} // namespace zolt
