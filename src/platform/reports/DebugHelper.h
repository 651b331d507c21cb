#pragma once

#include <string_view>

namespace zolt {

class DebugHelper
{
public:
    /// Raises the message as an exception report, except in publish country 3.
    static void ReportToPindrel(bool isLua, std::string_view text);
    /// Sends the message to the publisher's log service, with an id of LogReportEnum.
    static void ReportToSDKLog(bool isLua, std::string_view text, std::string_view eventId);
};

} // namespace zolt
