#pragma once

namespace zolt::host {

/// Makes the components and assets of the scene's drawing known: renderers, cameras and lights; textures,
/// sprites, atlases, materials, shaders and meshes. A picture "*.tile.png" repeats beyond its edges.
void RegisterDrawing();

/// Once a frame, after all updates: brings the renderers up to date and finds what each camera sees.
void UpdateView();

} // namespace zolt::host
