#pragma once

#include <cstdint>

namespace zolt {

enum UIMapMode : uint32_t
{
    UIMM_Small,
    UIMM_Big,
    UIMM_Jump,
    UIMM_Cast // the player picks the place of a skill
};

} // namespace zolt
