#pragma once

namespace zolt {

void RegisterTownComponents();

} // namespace zolt
