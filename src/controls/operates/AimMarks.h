#pragma once

#include "match/effects/IndicatorMgr.h"

#include <initializer_list>

/// The marks on the ground that operates use for aiming, and their colours.
namespace zolt {

constexpr std::string_view kTargetSelfColor = "#12f5f480";
constexpr std::string_view kTargetNothingColor = "#2cf3ff80";
constexpr std::string_view kTargetInvalidColor = "#dd111180";
constexpr std::string_view kAttackValidColor = "#0041ff69";
constexpr std::string_view kAttackInvalidColor = "#7e0000ff";

inline IndicatorObject& Mark(IndicatorType type) { return IndicatorMgr::Instance().Get(type); }

/// A circle's size is its diameter, a fan's its radius.
inline void ShowMark(IndicatorType type, float size)
{
    Mark(type).SetScale({size, size, size});
    Mark(type).Show();
}

inline void PlaceMark(IndicatorType type, Vector3 position, float face)
{
    Mark(type).SetPosition(position);
    Mark(type).SetFace(face);
}

inline void ColorMarks(std::initializer_list<IndicatorType> types, std::string_view color)
{
    for (const IndicatorType type : types)
        Mark(type).SetColor(color);
}

inline void HideMarks(std::initializer_list<IndicatorType> types)
{
    for (const IndicatorType type : types)
        Mark(type).Hide();
}

} // namespace zolt
