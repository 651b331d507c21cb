#pragma once

namespace zolt::host {

/// Registers the toolkit's components, and the loader of fonts.
void RegisterUiComponents();

/// Called once a frame, after all updates: updates layouts and meshes that have changed, and lists what is to
/// be drawn.
void UpdateUi();

} // namespace zolt::host
