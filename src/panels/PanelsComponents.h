#pragma once

namespace zolt {

void RegisterPanelComponents();

} // namespace zolt
