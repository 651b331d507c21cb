#pragma once

namespace zolt {

void RegisterHudComponents();

} // namespace zolt
