#pragma once

#include "panels/notices/RaceInfoList.h"
#include "ui/windows/UIBase.h"

#include <deque>

namespace zolt {

struct BeShareKillHeroData;
struct BeShareUIWindowData;

/// The feed: lines about kills, pick-ups, horns and so on, each for a time. One new line appears per update.
/// The static functions do nothing in a match without this panel. The panel disables the markup in players'
/// names.
class UIRaceInfoPanel : public UIBase
{
public:
    static void AddInfo(const RaceInfoLineData& data);
    static void AddInfo(RaceInfoLineType type, std::string_view text, float duration);
    static void AddInfo(std::string_view text, bool isRecordInRaceChatUI);
    /// Adds a line that a hero says.
    static void AddInfo(int heroId, std::string_view text);
    static void AddInfo(std::string_view playerName, std::string_view unitName, std::string_view skillName,
                        float currentCdTime, bool isItem);
    static void AddPickItemRaceInfo(bool isSelfCamp, std::string_view playerName, std::string_view unitName,
                                    std::string_view itemName);
    static void AddPickItemRaceInfo_YanMoZhiYan(bool isSelfCamp, std::string_view playerName,
                                                std::string_view unitName);

    void AddRaceInfo(const RaceInfoLineData& data) { m_waitingLines.push_back(data); }
    void AddRaceInfo(RaceInfoLineType type, std::string_view text, float duration, bool isRecordInRaceChatUI);
    void AddRaceInfo(std::string_view text, bool isRecordInRaceChatUI);
    void AddRaceInfo(int playerId, std::string_view text);
    void AddRaceInfoPurpleHorn(std::string_view text);
    void SetPanelInfoPosY(float y);

    void OnInit() override;
    void OnInitAfter() override { Show(); }
    void OnUpdate(float) override;
    void OnBeginReLink() override { m_isReLinking = true; }
    void OnEndReLink() override { m_isReLinking = false; }

private:
    struct View : UIView
    {
        Ref<host::RectTransform> info = Child("Info");
    };

    static void AddPickUp(std::string_view text);
    void OnAddKillData(const BeShareKillHeroData& data);
    void AddHornMessage(std::string_view sender, std::string_view message);
    void PlayerLink(const BeShareUIWindowData& data);

    View m_view;
    RaceInfoList m_list;
    std::deque<RaceInfoLineData> m_waitingLines;
    bool m_isReLinking = false; // then the match tells again who has what
};

} // namespace zolt
