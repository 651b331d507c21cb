#include "panels/notices/RaceInfoList.h"

#include "base/text/Texts.h"
#include "host/ui/Layout.h"

#include <algorithm>

namespace zolt {

namespace {

constexpr float kGreatestHeight = 353;

} // namespace

void RaceInfoList::Init(host::RectTransform& list)
{
    m_list = &list;
    MakeLines(0, RaceInfoLineType::Text, "Text_base", "");
    MakeLines(kMostLines, RaceInfoLineType::PurpleHorn, "PurpleHorn_base", "Text1");
}

void RaceInfoList::MakeLines(size_t first, RaceInfoLineType type, std::string_view model,
                             std::string_view label)
{
    host::Node& original = ChildOf(m_list->Owner(), model);
    original.SetActive(false);
    for (size_t i = 0; i < kMostLines; ++i) {
        Line& line = m_lines[first + i];
        line.type = type;
        line.node = i == 0 ? &original : &original.Clone(&m_list->Owner());
        line.text = &ChildOf<host::Text>(*line.node, label);
    }
}

void RaceInfoList::Show(const RaceInfoLineData& data)
{
    if (data.LineType != RaceInfoLineType::Text && data.LineType != RaceInfoLineType::PurpleHorn) return;
    if (m_shown.size() == kMostLines) RemoveOldest();

    Line& line = *std::ranges::find_if(
        m_lines, [&](const Line& each) { return each.type == data.LineType && !each.node->IsActive(); });
    line.text->SetText(NonBreakingSpaceReplace(data.TextString));
    line.node->SetActive(true);
    line.timer = Timer::CountDown(data.Duration, [this, &line] { Remove(line); }, {});

    m_shown.insert(std::ranges::find_if(m_shown, [&](Line* each) { return each->type < line.type; }), &line);
    for (size_t place = 0; place < m_shown.size(); ++place)
        m_shown[place]->node->SetSiblingIndex(place);
    while (!m_shown.empty() && Height() > kGreatestHeight)
        RemoveOldest();
}

void RaceInfoList::Remove(Line& line)
{
    std::erase(m_shown, &line);
    line.timer.Cancel();
    line.node->SetActive(false);
}

void RaceInfoList::RemoveOldest()
{
    const auto text = std::ranges::find(m_shown, RaceInfoLineType::Text, &Line::type);
    Remove(text != m_shown.end() ? **text : *m_shown.front());
}

float RaceInfoList::Height() const
{
    host::RebuildLayout(*m_list);
    return host::WantedSizeOf(m_list->Owner(), host::Axis::Vertical).preferred;
}

} // namespace zolt
