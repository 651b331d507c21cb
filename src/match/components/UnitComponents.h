#pragma once

namespace zolt {

/// Makes the components on the models of units and effects known to templates.
void RegisterUnitComponents();

} // namespace zolt
