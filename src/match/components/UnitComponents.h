#pragma once

namespace zolt {

/// Registers the components of the models of units and effects for templates.
void RegisterUnitComponents();

} // namespace zolt
