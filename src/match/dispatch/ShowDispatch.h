#pragma once

#include "feed/records/ShowDataReader.h"
#include "match/dispatch/WindowMessages.h"

#include <unordered_map>

namespace zolt {

/// Passes each record of the show data to the part of the scene that handles it. An exception ends the
/// message.
class ShowDispatch
{
public:
    void Dispatch(int kind, std::span<const uint8_t> message);

    WindowMessages& Windows() { return m_windows; }

private:
    std::string_view ProfilerTitle(int kind);

    ShowDataReader m_reader;
    WindowMessages m_windows;
    std::unordered_map<int, std::string> m_profilerTitles;
};

} // namespace zolt
