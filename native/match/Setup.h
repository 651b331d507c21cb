#pragma once

#include "base/math/Geometry.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace zolt::native {

/// Who plays where: what a race server tells of a match before it begins.
struct Setup
{
    struct Seat
    {
        int camp;
        uint32_t hero;
        std::string name;
        std::optional<Vector2> post = {}; // where its hero begins, and waits for orders
    };

    explicit Setup(std::string_view text);
    std::string Text() const;

    uint32_t map = 0;
    uint32_t seed = 1;
    int localSeat = 0;
    int experience = 0; // with which every hero begins
    std::vector<Seat> seats;
    bool isAutomatic = false;  // the player's own hero begins by playing by itself
    std::string recordingFile; // none when empty; not a part of the text
};

} // namespace zolt::native
