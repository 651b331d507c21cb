#pragma once

#include <cstdint>

namespace zolt {

enum class STOP_MODE : int32_t
{
    ALLOWFADEOUT,
    IMMEDIATE
};

} // namespace zolt
