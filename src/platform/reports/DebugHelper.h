#pragma once

#include <string_view>

namespace zolt {

class DebugHelper
{
public:
    /// Raises the message as an exception report, except in publish country 3.
    static void ReportToPindrel(bool bIsLua, std::string_view szMsg);
    /// Sends the message to the publisher's log service, with an id of LogReportEnum.
    static void ReportToSDKLog(bool bIsLua, std::string_view szMsg, std::string_view szEventID);
};

} // namespace zolt
