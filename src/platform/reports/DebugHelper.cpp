#include "platform/reports/DebugHelper.h"

#include "core/events/EventManager.h"
#include "core/log/Q7Debug.h"
#include "feed/model/MatchFacts.h"
#include "platform/sdk/ZQSDKHelper.h"
#include "tables/rows/AreaconfigTable.h"
#include "tables/texts/LocalizeManage.h"

namespace zolt {

void DebugHelper::ReportToPindrel(bool isLua, std::string_view text)
{
    if (LocalizeManage::Instance().GetCountry() == AREACONFIG_COUNTRY_TW) return;
    EventManager::dispatchEvent(EventType::Exception, Format("{0}{1}", isLua ? "LuaException:" : "", text));
}

void DebugHelper::ReportToSDKLog(bool isLua, std::string_view text, std::string_view eventId)
{
    try {
        const GeGlobalData& account = GlobalData();
        const TextMap entry = MakeTextMap({{"log", Format("{0}{1}", isLua ? "Lua: " : "", text)},
                                           {"log_level", "e"},
                                           {"event_id", eventId},
                                           {"sub_event_type", "0"},
                                           {"account_id", account.GetZQAccountID()},
                                           {"role_id", account.GetPlayerID()}});
        ZQSDKHelper::log(std::string(eventId), entry);
    } catch (const std::exception& error) {
        Q7Debug::LogError(error);
    }
}

} // namespace zolt
