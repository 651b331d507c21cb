#pragma once

#include "controls/operates/OperateTipConditionType.h"

#include <string>
#include <string_view>

namespace zolt {

struct BeShareUIWindowData;

/// Functions that show tips. They do nothing for an empty text, and in a match without the tip panel. Times
/// are seconds.
struct UIPopTipUtility
{
    static void AddTip(std::string_view text, float duration);
    static void AddTip(const BeShareUIWindowData& data);
    static void AddShopTip(std::string_view content, float duration);
    static void AddOperateTip(OperateTipConditionType condition, float duration);
    static std::string GetTipString(OperateTipConditionType condition);
    static void AddGuanqiaTip(std::string_view text) { AddTip(text, 4); }
    static void DebugTip(std::string_view msg) { AddTip(msg, 2); }
};

} // namespace zolt
