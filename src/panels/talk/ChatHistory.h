#pragma once

#include "panels/talk/ScrollRects.h"

#include <string>
#include <vector>

namespace zolt {

struct ChatMessageInfo;

/// The start of a message that is sent: the four characters of the sender's icon id. Other ids are cut off or
/// filled up.
std::string IconIdPrefix(std::string_view iconId);

/// The text that the chat shows for a message: the channel, the sender in the colour of the camp, and the
/// message with its markup disabled. Empty if there is no text behind the sender's icon id.
std::string GetRaceInfoChatString(const ChatMessageInfo& messageInfo);

/// All lines of one tab of the chat, the oldest first.
class ChatHistory : public Living
{
public:
    void Init(DynamicLoopVerticalScrollRect& list);
    /// Adds a line, unless it is empty.
    void Add(std::string_view line);

private:
    void Fill(host::Node& row, int index) const;

    Ref<DynamicLoopVerticalScrollRect> m_list;
    std::vector<std::string> m_lines;
};

} // namespace zolt
