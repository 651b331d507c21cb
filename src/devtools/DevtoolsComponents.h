#pragma once

namespace zolt {

void RegisterDevtoolsComponents();

} // namespace zolt
