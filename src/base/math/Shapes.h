#pragma once

/// Whether points on the match's ground are in an area.
namespace zolt {

/// The middle of the rectangle's back edge is at pos, and it extends forward along its facing. Points that
/// are closer to it than the collision radius count as inside.
bool IsInRect(float pointX, float pointY, float posX, float posY, float width, float height, float face,
              float collision);

/// The corners are given in order round a convex quadrangle.
bool IsInQuadrangle(int x0, int y0, int x1, int y1, int x2, int y2, int x3, int y3, int x, int y);

/// Points on the border are inside.
bool IsInTriangle(int x0, int y0, int x1, int y1, int x2, int y2, int x, int y);

} // namespace zolt
