#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace zolt {

struct SkillTable;

/// A template text, ready to be filled again and again.
struct ParserResult
{
    std::string FormatString;              // with "{0}", "{1}", … in place of the names
    std::vector<std::string> ValueTypeDic; // the names by index
};

/// Texts of the current language, templates whose placeholders the caller fills, and the numbers of
/// skills as their descriptions show them. Main thread only.
class LanguageString
{
public:
    /// Answers the name in a placeholder, as "{CoolDown}", with the text for its place, if there is one.
    using ValueOf = std::function<std::optional<std::string>(const std::string& name)>;

    /// The id of a text has up to five characters, or is the number that these are packed into.
    static std::string GetString(std::string_view id);
    static std::string GetString(uint64_t id);
    static std::string GetString(std::string_view id, const ValueOf& valueOf);
    static std::string GetString(uint64_t id, const ValueOf& valueOf);
    static std::string GetStringFromLanguageTableString(std::string_view templateText,
                                                        const ValueOf& valueOf);

    static ParserResult ParseString(std::string_view templateText);
    /// A template with an odd brace is logged and throws a FormatError.
    static std::string GetString(const ParserResult& parsed, const ValueOf& valueOf);

    /// What "item:I501", "item:I501.BuyGold" and "skill:H101" stand for; empty for anything else.
    static std::string GetValue(std::string_view name);

    /// One number of a skill, named by its column without the prefix, at a level counted from 0. A
    /// level that the skill doesn't have gives nothing.
    static std::string GetSkillTableValueString(std::string_view valueType, int level,
                                                const SkillTable& skill, float magicNum, uint32_t mapType);
    static float GetSkillTableValue(std::string_view valueType, int level, const SkillTable& skill,
                                    float magicNum, uint32_t mapType);
    /// A value as its kind is written, one of E_SKILLTABLE_DATACONTENTA.
    static std::string GetSkillTableValueByDataType(uint32_t kind, float value);

    /// A value that grows with the hero's magic, where it has a growth factor.
    static float GetAdj(float magicNum, float value, float growth);
    /// To one decimal, below 1 to two; halves go down. A negative number only loses its fraction.
    static float MathRound(float value);
    static std::string MathRoundToString(float value);
};

} // namespace zolt
