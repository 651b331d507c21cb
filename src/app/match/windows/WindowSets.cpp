#include "app/match/windows/WindowSets.h"

#include "devtools/menu/DevMenu.h"
#include "feed/model/MatchFacts.h"
#include "host/system/Device.h"
#include "match/dispatch/GeMain.h"

namespace zolt {

namespace {

using enum PanelLayer;

constexpr unsigned kNormal = 1, kSpectated = 2, kBrawl = 4, kDuel = 8;
constexpr unsigned kPlayed = kNormal | kBrawl | kDuel;
constexpr unsigned kAll = kPlayed | kSpectated;

unsigned SetOf(const MatchKind& kind)
{
    if (kind.isSpectated) return kSpectated;
    if (kind.isBrawl) return kBrawl;
    return kind.isDuel ? kDuel : kNormal;
}

template<bool MatchKind::* Fact>
bool If(const MatchKind& kind)
{
    return kind.*Fact;
}
template<bool MatchKind::* Fact>
bool Unless(const MatchKind& kind)
{
    return !(kind.*Fact);
}
bool IsPlainStage(const MatchKind& kind) { return kind.isStage && !kind.isDuel && !kind.isBrawl; }
bool ShowsDeath(const MatchKind& kind) { return kind.isHeroShow || !(kind.isStage || kind.isArena); }
bool HasShop(const MatchKind& kind) { return !kind.isEscort && !kind.isArena; }
bool HasCheats(const MatchKind& kind) { return kind.hasDevTools || (kind.isSpectated && kind.runsInEditor); }

// A window has several rows if its position differs between the sets.
constexpr WindowRow kRows[] = {
    {"HUDPanel", Hud, kNormal | kSpectated | kBrawl},
    {"UINpcName", Hud, kNormal | kBrawl},
    {"UINpcBubble", Hud, kNormal | kBrawl},
    {"UIItemEffectPanel", Hud, kNormal | kBrawl},

    {"UIDragScreen", Back, kAll},
    {"HUDPanel", Back, kDuel},
    {"UINpcBubble", Back, kDuel},
    {"UIItemEffectPanel", Back, kDuel},
    {"UIHeroGroupDialogPanel", Back, kNormal},
    {"UIWatchZhuJiuPanel", Back, kSpectated, If<&MatchKind::isDuel>},
    {"UIBigFightingScorePanel", Back, kSpectated | kBrawl, If<&MatchKind::isBrawl>},
    {"UIWatchGuanQiaWidgetPanel", Back, kSpectated, IsPlainStage},
    {"UIBuffPanel", Back, kNormal | kBrawl},
    {"UIRaceWorldBoss", Back, kNormal, If<&MatchKind::isWorldBoss>},
    {"UIRaceInfoPanel", Back, kAll},
    {"UIBuffPanel", Back, kDuel},
    {"UISignalPanel", Back, kBrawl | kDuel},
    {"UIWidgetPanel", Back, kPlayed},
    {"GameJoyUITest", Back, kNormal, If<&MatchKind::isTest>},
    {"GameJoyUI", Back, kPlayed, Unless<&MatchKind::isTest>},
    {"UIMinimap", Back, kSpectated | kBrawl | kDuel},
    {"UIWatchRacePanel", Back, kSpectated},
    {"UIQuickBuyShopItemPanel", Back, kNormal},
    {"UINearbyTargetAttributesPanel", Back, kNormal, If<&MatchKind::showsNearbyTargets>},
    {"UISkillPanel", Back, kPlayed, Unless<&MatchKind::isTest>},
    {"UINpcTalk", Back, kPlayed},
    {"UIDrawCardPanel", Back, kNormal | kBrawl},
    {"UIRacePopPanel", Back, kNormal | kSpectated, Unless<&MatchKind::isStage>},
    {"UITaoLinTips", Back, kNormal, If<&MatchKind::isPeachForest>},
    {"UITaoLinWatch", Back, kNormal, If<&MatchKind::isPeachForest>},
    {"UITaoLinRecord", Back, kNormal, If<&MatchKind::isPeachForest>},
    {"GuaJiPanel", Back, kPlayed},
    {"UIHeroDeadPanel", Back, kNormal, ShowsDeath},
    {"UIHeroDeadPanel", Back, kBrawl | kDuel},
    {"UIRacePopPanel", Back, kBrawl, Unless<&MatchKind::isStage>},
    {"UITuoGuanPanel", Back, kNormal, If<&MatchKind::hasAutoPlay>},
    {"UIShiQiPanel", Back, kNormal, If<&MatchKind::hasMorale>},
    {"UIMinimap", Back, kNormal},
    {"UISignalPanel", Back, kNormal},
    {"UIRaceSelectHero", Back, kNormal, If<&MatchKind::reselectsHero>},

    {"UIQuickMessagePanel", First, kDuel},
    {"UIShopPanel", First, kDuel},
    {"UIGuanQiaFightPanel", First, kNormal | kSpectated, If<&MatchKind::isStage>},
    {"UIRaceHeroPropertyPanel", First, kNormal | kSpectated, Unless<&MatchKind::isStage>},
    {"UIRaceHeroPropertyPanel", First, kBrawl | kDuel},
    {"UIRacePlayerInfoPanel", First, kAll},
    {"UIWildShopPanel", First, kNormal, Unless<&MatchKind::isRace>},
    {"UIQuickMessagePanel", First, kNormal | kBrawl},
    {"UIShopPanel", First, kNormal | kBrawl, HasShop},
    {"UIRandSkillPanel", First, kNormal},
    {"UISkillMorphSelectPanel", First, kNormal},

    {"UIRaceHeroShow", Tips, kNormal, If<&MatchKind::isHeroShow>},
    {"UIZhuJiuPanel", Tips, kDuel},
    {"UIRecommendPanel", Tips, kNormal, If<&MatchKind::recommends>},
    {"UIRecommendPanel", Tips, kBrawl | kDuel},
    {"UITouchTipsPanel", Tips, kAll},
    {"UIPopUpPanel", Tips, kNormal | kBrawl},
    {"UIPopUpChatPanel", Tips, kNormal},
    {"UIGameEndPanel", Tips, kAll},
    {"UISelectRelivePoint", Tips, kNormal, If<&MatchKind::isPeachForest>},
    {"UICheat", Tips, kAll, HasCheats},

    {"UINewPlayerGuide5v5MapPanel", Guide, kNormal, If<&MatchKind::isGuided>},
    {"UIGuanQiaEditPanel", Tips, kAll, Unless<&MatchKind::isRace>},
};

} // namespace

MatchKind MatchKind::Current()
{
    const GeRaceData& race = RaceData();
    return {
        .isSpectated = race.IsWatching() && !GeMain::Instance().IsWatchGameByCommand,
        .isBrawl = race.IsDaLuanDouMap(),
        .isDuel = race.IsPKMap(),
        .isRace = race.IsRaceMap(),
        .isStage = race.IsGuanQiaMap(),
        .isWorldBoss = race.IsWorldBossMap(),
        .isPeachForest = race.IsPeachForrestMap(),
        .isEscort = race.IsYaBiaoMap(),
        .isArena = race.IsLeiTaiMap(),
        .isHeroShow = race.IsShowHeroMap(),
        .isGuided = race.IsNewRaceGuide5v5Map() || race.IsNewPlayerMap(),
        .isTest = race.IsTestMap(),
        .showsNearbyTargets = race.CanShowUINearTargetAttributesPanel(),
        .hasMorale = race.IsGuanDuMap(),
        .recommends = race.IsMapInfoConfigCanShowRecommon(),
        .hasAutoPlay = race.IsCanTuoGuanMap(),
        .reselectsHero = race.IsReSelectModeMap(),
        .runsInEditor = host::thisDevice.platform == host::Platform::Editor,
        .hasDevTools = DevMenu::Instance().IsOn(),
    };
}

std::span<const WindowRow> WindowRows() { return kRows; }

void DeclareWindowSet(UISystem& system, const MatchKind& kind,
                      const std::function<WindowType(std::string_view name)>& classOf)
{
    for (const WindowRow& row : kRows) {
        if (!(row.sets & SetOf(kind))) continue;
        const WindowType type = classOf(row.type);
        const bool isWanted = !row.isWanted || row.isWanted(kind);
        system.AddPanels(row.layer, std::span(&type, isWanted ? 1 : 0)); // the layer is always created
    }
}

} // namespace zolt
