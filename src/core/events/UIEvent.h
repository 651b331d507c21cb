#pragma once

#include <any>
#include <cstdint>
#include <limits>
#include <string>

namespace zolt {

/// The arguments of events that notify windows of a changed value. Each event uses only some of them.
struct UIEvent
{
    static constexpr int kNoNumber = std::numeric_limits<int>::min();

    int IntParam = kNoNumber;
    int IntParam1 = kNoNumber;
    uint32_t UintParam = 0;
    uint16_t UshortParam = 0;
    uint64_t UlongParam = 0;
    bool BoolParam = false;
    std::string StringParam = {};
    std::any ObjData = {};
};

} // namespace zolt
