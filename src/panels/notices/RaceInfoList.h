#pragma once

#include "base/flow/Timer.h"
#include "host/text/Text.h"
#include "ui/windows/UIView.h"

#include <array>
#include <vector>

namespace zolt {

enum class RaceInfoLineType : int32_t
{
    Text,
    PurpleHorn
};

struct RaceInfoLineData
{
    static constexpr bool kIsValue = true;

    std::string TextString;
    float Duration = 5; // seconds
    bool IsRecordInRaceChatUI = false;
    RaceInfoLineType LineType = RaceInfoLineType::Text;
};

/// The visible lines of the feed: horns above texts, and older lines above newer ones.
class RaceInfoList
{
public:
    void Init(host::RectTransform& list);
    /// Adds a line. When the list is full or too high, the oldest text is removed, or the oldest horn if
    /// there is no text.
    void Show(const RaceInfoLineData& data);

private:
    static constexpr size_t kMostLines = 5;

    struct Line
    {
        RaceInfoLineType type{};
        Ref<host::Node> node;
        Ref<host::Text> text;
        TimerSlot timer;
    };

    void MakeLines(size_t first, RaceInfoLineType type, std::string_view model, std::string_view label);
    void Remove(Line& line);
    void RemoveOldest();
    float Height() const;

    Ref<host::RectTransform> m_list;
    std::array<Line, 2 * kMostLines> m_lines;
    std::vector<Line*> m_shown; // from the top
};

} // namespace zolt
