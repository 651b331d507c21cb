#include "panels/notices/UIRaceInfoPanel.h"

#include "base/text/Ids.h"
#include "core/events/Raise.h"
#include "match/registry/MatchUnits.h"
#include "panels/kit/PanelTexts.h"
#include "panels/notices/KillLines.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/UnitTable.h"
#include "tables/texts/TableTexts.h"
#include "ui/windows/UIConfig.h"
#include "ui/windows/UIManager.h"

namespace zolt {

namespace {

Fighter FighterOf(const GeUnit& unit)
{
    return {unit.GetCamp(),         unit.GetTypeID(),   unit.GetClass(),
            unit.HasBossProperty(), PlayerNameOf(unit), unit.GetUnitNameBeforeMorph()};
}

/// The killer. A summoned unit has its master's player name. If the unit doesn't exist any more, the record
/// has its camp and type.
std::optional<Fighter> AttackerOf(const BeShareKillHeroData& kill)
{
    if (const GeUnit* unit = FindUnit(kill.iAttackerID)) {
        Fighter attacker = FighterOf(*unit);
        if (unit->HasFlag(BUF_ISSUMMONPER) || unit->HasFlag(BUF_ISSUMMONTEMP))
            attacker.playerName = RaceData().GetPlayerName2(unit->GetPlayer());
        return attacker;
    }
    const UnitTable* row = GetUnitTable(static_cast<uint32_t>(kill.iAttackerTypeID));
    if (!row) return std::nullopt;
    return Fighter{
        .camp = kill.iAttackerCamp, .unitClass = row->uiClassType, .unitName = GetText(row->iUnitName)};
}

std::vector<std::string> FormatKillInfo(const BeShareKillHeroData& kill)
{
    const GeUnit* victim = FindUnit(kill.iDeathID);
    const std::optional<Fighter> attacker = AttackerOf(kill);
    if (!victim || !attacker) return {};
    const GeRaceData& race = RaceData();
    return KillLines(kill,
                     {*attacker, FighterOf(*victim), race.GetSelfCamp(),
                      static_cast<uint32_t>(race.GetRaceMapID()), race.IsYuLeMap(), race.IsGuanDuMap()});
}

} // namespace

void UIRaceInfoPanel::AddInfo(const RaceInfoLineData& data)
{
    if (auto* feed = RaceUI<UIRaceInfoPanel>()) feed->AddRaceInfo(data);
}

void UIRaceInfoPanel::AddInfo(RaceInfoLineType type, std::string_view text, float duration)
{
    AddInfo({std::string(text), duration, false, type});
}

void UIRaceInfoPanel::AddInfo(std::string_view text, bool isRecordInRaceChatUI)
{
    if (auto* feed = RaceUI<UIRaceInfoPanel>()) feed->AddRaceInfo(text, isRecordInRaceChatUI);
}

void UIRaceInfoPanel::AddInfo(int heroId, std::string_view text)
{
    if (auto* feed = RaceUI<UIRaceInfoPanel>()) feed->AddRaceInfo(heroId, text);
}

void UIRaceInfoPanel::AddInfo(std::string_view playerName, std::string_view unitName,
                              std::string_view skillName, float currentCdTime, bool isItem)
{
    AddInfo(Format(GetText("LR768"), HarmlessName(playerName), unitName, GetText(isItem ? "LR769" : "LR770"),
                   skillName, currentCdTime),
            false);
}

void UIRaceInfoPanel::AddPickItemRaceInfo(bool isSelfCamp, std::string_view playerName,
                                          std::string_view unitName, std::string_view itemName)
{
    AddPickUp(Format(GetText("LR771"), CampColor(isSelfCamp), HarmlessName(playerName), unitName, itemName));
}

void UIRaceInfoPanel::AddPickItemRaceInfo_YanMoZhiYan(bool isSelfCamp, std::string_view playerName,
                                                      std::string_view unitName)
{
    AddPickUp(Format(GetText("LR772"), CampColor(isSelfCamp), HarmlessName(playerName), unitName));
}

void UIRaceInfoPanel::AddPickUp(std::string_view text)
{
    auto* feed = RaceUI<UIRaceInfoPanel>();
    if (feed && !feed->m_isReLinking) feed->AddRaceInfo(text, true);
}

void UIRaceInfoPanel::AddRaceInfo(RaceInfoLineType type, std::string_view text, float duration,
                                  bool isRecordInRaceChatUI)
{
    if (type == RaceInfoLineType::Text || type == RaceInfoLineType::PurpleHorn)
        AddRaceInfo({std::string(text), duration, isRecordInRaceChatUI, type});
}

void UIRaceInfoPanel::AddRaceInfo(std::string_view text, bool isRecordInRaceChatUI)
{
    AddRaceInfo(RaceInfoLineType::Text, text, UIConfig::Instance().RaceInfoTexShowDuration,
                isRecordInRaceChatUI);
}

void UIRaceInfoPanel::AddRaceInfo(int playerId, std::string_view text)
{
    const GeUnit* hero = playerId >= 1 ? FindUnit(playerId) : nullptr;
    if (!hero) return;
    const bool isOwn = IsOwnCamp(hero->GetCamp());
    const std::string speaker = PlayerLabel(PlayerNameOf(*hero), hero->GetUnitNameBeforeMorph(), isOwn);
    AddRaceInfo(Format(CampFormat(isOwn), speaker) + Format(kWhiteFormat, text), false);
}

void UIRaceInfoPanel::AddRaceInfoPurpleHorn(std::string_view text)
{
    AddRaceInfo(RaceInfoLineType::PurpleHorn, text, UIConfig::Instance().RaceInfoPurpHornShowDuration, false);
}

void UIRaceInfoPanel::SetPanelInfoPosY(float y)
{
    if (m_view.info) m_view.info->SetAnchoredPosition({0, y});
}

void UIRaceInfoPanel::OnInit()
{
    Bind(m_view);
    m_list.Init(*m_view.info);
    m_events.Add(events::AddKillEffectkData, bind<&UIRaceInfoPanel::OnAddKillData>(this));
    m_events.Add(events::AddHornMessage, bind<&UIRaceInfoPanel::AddHornMessage>(this));
    m_events.Add(events::PlayerLink, bind<&UIRaceInfoPanel::PlayerLink>(this));
}

void UIRaceInfoPanel::OnUpdate(float)
{
    if (m_waitingLines.empty()) return;
    const RaceInfoLineData line = std::move(m_waitingLines.front());
    m_waitingLines.pop_front();
    if (line.IsRecordInRaceChatUI) Raise(events::UI_RaceInfoStringOutputRaceChat, line.TextString);
    m_list.Show(line);
}

void UIRaceInfoPanel::OnAddKillData(const BeShareKillHeroData& data)
{
    if (data.iAttackerID == data.iDeathID) return;
    for (const std::string& line : FormatKillInfo(data))
        AddRaceInfo({.TextString = line, .IsRecordInRaceChatUI = true});
}

void UIRaceInfoPanel::AddHornMessage(std::string_view sender, std::string_view message)
{
    AddRaceInfoPurpleHorn(HarmlessName(sender) + ":" + HarmlessMessage(message));
}

void UIRaceInfoPanel::PlayerLink(const BeShareUIWindowData& data)
{
    const GeUnit* hero = FindUnit(data.iUnitID);
    if (!hero || !IsOwnCamp(hero->GetCamp()) || data.kDebugStr.empty()) return;
    AddRaceInfo(Format(GetText(data.kDebugStr), HarmlessName(PlayerNameOf(*hero))), false);
}

} // namespace zolt
