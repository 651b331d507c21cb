#pragma once

#include "base/containers/OrderedMap.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

namespace zolt {

struct SkillTable;

/// A parsed template text, which can be filled many times.
struct ParserResult
{
    std::string FormatString;                  // with "{0}", "{1}", … in place of the names
    OrderedMap<int, std::string> ValueTypeDic; // the names by index
};

/// Returns texts in the current language, fills templates with the caller's values, and formats the numbers
/// in the descriptions of skills. Main thread only.
class LanguageString
{
public:
    /// Returns the text for a placeholder such as "{CoolDown}" by its name, or nothing.
    using ValueOf = std::function<std::optional<std::string>(const std::string& name)>;

    /// The text with this key, filled with values.
    static std::string GetString(std::string_view id, const ValueOf& valueOf);
    static std::string GetString(uint64_t id, const ValueOf& valueOf);
    static std::string GetStringFromLanguageTableString(std::string_view templateText,
                                                        const ValueOf& valueOf);

    static ParserResult ParseString(std::string_view templateText);
    /// Fills a parsed template. When its braces don't match, logs the template and throws a FormatError.
    static std::string GetString(const ParserResult& parsed, const ValueOf& valueOf);

    /// Returns the name for "item:I501" and "skill:H101", and the price for "item:I501.BuyGold". An unknown
    /// skill gives its id, anything else an empty text.
    static std::string GetValue(std::string_view name);

    /// Returns a number of a skill at a level, which counts from 0. `valueType` is the name of the column
    /// without its prefix. For a level that the skill doesn't have, the result is empty or 0.
    static std::string GetSkillTableValueString(std::string_view valueType, int level,
                                                const SkillTable& skill, float magicNum, uint32_t mapType);
    static float GetSkillTableValue(std::string_view valueType, int level, const SkillTable& skill,
                                    float magicNum, uint32_t mapType);
    /// Formats a value according to its kind, an E_SKILLTABLE_DATACONTENTA, for example as a percentage.
    static std::string GetSkillTableValueByDataType(uint32_t kind, float value);

    /// Returns a value after the increase by the hero's magic. Without a growth factor it doesn't change.
    static float GetAdj(float magicNum, float value, float growth);
    /// Rounds to one decimal, below 1 to two decimals; halves are rounded down. Negative values lose their
    /// fraction.
    static float MathRound(float value);
    static std::string MathRoundToString(float value);
};

} // namespace zolt
