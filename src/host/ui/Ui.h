#pragma once

namespace zolt::host {

/// Makes the toolkit's components known to templates, and fonts to the resource store.
void RegisterUiComponents();

/// Once a frame, after all updates: lays out what has changed, makes new meshes and lists what there is
/// to draw.
void UpdateUi();

} // namespace zolt::host
