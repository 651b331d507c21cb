#pragma once

/// Whether points of the match's ground lie in an area.
namespace zolt {

/// The rectangle begins at a place in the middle of its back edge and reaches forward along its
/// facing; a point counts when it is closer to it than its collision radius.
bool IsInRect(float pointX, float pointY, float posX, float posY, float width, float height, float face,
              float collision);

/// The corners stand in order, all turns to the same side.
bool IsInQuadrangle(int x0, int y0, int x1, int y1, int x2, int y2, int x3, int y3, int x, int y);

/// Points on the border are inside.
bool IsInTriangle(int x0, int y0, int x1, int y1, int x2, int y2, int x, int y);

} // namespace zolt
