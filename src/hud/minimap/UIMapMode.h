#pragma once

#include <cstdint>

namespace zolt {

enum UIMapMode : uint32_t
{
    UIMM_Small,
    UIMM_Big,
    UIMM_Jump,
    UIMM_Cast // the player chooses the target of a skill on the map
};

} // namespace zolt
