#pragma once

#include "panels/talk/ScrollRects.h"

#include <string>
#include <vector>

namespace zolt {

struct ChatMessageInfo;

/// A received message as it is shown: its channel, its sender in the colour of the camp, and its text made
/// harmless. Empty for a message without a text behind the sender's icon id.
std::string GetRaceInfoChatString(const ChatMessageInfo& messageInfo);

/// All lines of one tab of the chat, the oldest first.
class ChatHistory : public Living
{
public:
    void Init(DynamicLoopVerticalScrollRect& list);
    /// An empty line is dropped.
    void Add(std::string_view line);

private:
    void Fill(host::Node& row, int index) const;

    Ref<DynamicLoopVerticalScrollRect> m_list;
    std::vector<std::string> m_lines;
};

} // namespace zolt
