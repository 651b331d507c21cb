#pragma once

namespace zolt::host {

/// Registers what draws the scene: the components (renderers, cameras, lights) and the assets (textures,
/// sprites, atlases, materials, shaders, meshes). A picture "*.tile.png" repeats beyond its edges.
void RegisterDrawing();

/// Called once a frame, after all updates: prepares the renderers and finds those that each camera sees.
void UpdateView();

} // namespace zolt::host
