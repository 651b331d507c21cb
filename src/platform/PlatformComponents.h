#pragma once

namespace zolt {

void RegisterPlatformComponents();

} // namespace zolt
