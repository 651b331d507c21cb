#pragma once

#include "ui/windows/UISystem.h"

#include <functional>
#include <span>
#include <string_view>

namespace zolt {

/// All that decides which windows a match has.
struct MatchKind
{
    /// Of the match that is being loaded.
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

/// Every window of every kind of match. What comes later is drawn on top.
std::span<const WindowRow> WindowRows();

/// Declares the windows of this kind of match, each with the class that is known under its name.
void DeclareWindowSet(UISystem& system, const MatchKind& kind,
                      const std::function<WindowType(std::string_view name)>& classOf);

} // namespace zolt
