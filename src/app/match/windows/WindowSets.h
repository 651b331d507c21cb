#pragma once

#include "ui/windows/UISystem.h"

#include <functional>
#include <span>
#include <string_view>

namespace zolt {

/// The properties that decide which windows a match has.
struct MatchKind
{
    /// The properties of the match that is loading.
    static MatchKind Current();

    bool isSpectated = false;
    bool isBrawl = false;
    bool isDuel = false;

    bool isRace = false;
    bool isStage = false;
    bool isWorldBoss = false;
    bool isPeachForest = false;
    bool isEscort = false;
    bool isArena = false;
    bool isHeroShow = false;
    bool isGuided = false;
    bool isTest = false;

    bool showsNearbyTargets = false;
    bool hasMorale = false;
    bool recommends = false;
    bool hasAutoPlay = false;
    bool reselectsHero = false;
    bool runsInEditor = false;
    bool hasDevTools = false;
};

struct WindowRow
{
    std::string_view type;
    PanelLayer layer;
    unsigned sets;
    bool (*isWanted)(const MatchKind&) = nullptr; // null for always
};

/// All windows of all kinds of matches. Later windows are drawn on top of earlier ones.
std::span<const WindowRow> WindowRows();

/// Declares the windows of this kind of match. classOf returns the class for a name.
void DeclareWindowSet(UISystem& system, const MatchKind& kind,
                      const std::function<WindowType(std::string_view name)>& classOf);

} // namespace zolt
