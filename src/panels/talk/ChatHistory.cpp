#include "panels/talk/ChatHistory.h"

#include "base/text/Texts.h"
#include "base/text/Utf.h"
#include "host/text/Text.h"
#include "match/registry/MatchUnits.h"
#include "panels/kit/PanelTexts.h"
#include "tables/texts/TableTexts.h"
#include "ui/windows/UIView.h"

namespace zolt {

namespace {

constexpr size_t kIconIdLength = 4;

std::string_view SenderColor(int seat)
{
    if (!IsOwnCamp(RaceData().GetPlayerCamp(seat))) return "FD0D0DFF";
    return seat == RaceData().GetLocalPlayerIndex() ? "FFEB04FF" : "00DF00FF";
}

std::string GetTypeStringAndPlayerName(int type, int sourceId)
{
    const GeRaceData& race = RaceData();
    int seat = 0;
    if (!race.TryGetPlayerSeatByPlayerId(sourceId, seat)) return {};
    return GetText(type == 0 ? "LR760" : "LR761") +
           Format("<color=#{0}>{1}[{2}]: </color>", SenderColor(seat), HarmlessName(race.GetPlayerName(seat)),
                  race.GetPlayerCurrentControlHeroName(seat));
}

} // namespace

std::string IconIdPrefix(std::string_view iconId)
{
    std::string prefix(Utf16Start(iconId, kIconIdLength));
    return prefix.append(kIconIdLength - Utf16Length(prefix), ' ');
}

std::string GetRaceInfoChatString(const ChatMessageInfo& messageInfo)
{
    std::string_view text = messageInfo.acMsg;
    text.remove_prefix(Utf16Start(text, kIconIdLength).size());
    if (text.empty()) return {};
    return GetTypeStringAndPlayerName(messageInfo.eType, messageInfo.dwSrcID) +
           Format(kPlainFormat, HarmlessMessage(text));
}

void ChatHistory::Init(DynamicLoopVerticalScrollRect& list)
{
    m_list = &list;
    list.fill = bind<&ChatHistory::Fill>(this);
}

void ChatHistory::Add(std::string_view line)
{
    if (line.empty()) return;
    m_lines.push_back(NonBreakingSpaceReplace(line));
    m_list->RealTotalCount = static_cast<int>(m_lines.size());
}

void ChatHistory::Fill(host::Node& row, int index) const
{
    ChildOf<host::Text>(row, "Text").SetText(m_lines.at(static_cast<size_t>(index)));
}

} // namespace zolt
