#pragma once

#include "native/text/LineReader.h"

#include "base/math/Geometry.h"

#include <string>
#include <vector>

namespace zolt::native {

/// The ground of a map: squares of rock, grass and height, drawn as text, one character a square.
class Ground
{
public:
    static constexpr int kSquare = 256;     // centimetres, as everywhere in a match
    static constexpr int kVisionCell = 64;  // also the cells of the navigation grid
    static constexpr int kTerrainCell = 32; // the finest grid that the client asks for

    Ground() = default;
    /// Reads the lines of the drawing, north first, up to the line "end".
    explicit Ground(LineReader& words);

    bool IsEmpty() const { return m_squares.empty(); }
    float Width() const { return static_cast<float>(m_columns * kSquare); }
    float Height() const { return static_cast<float>(m_rows * kSquare); }
    int CellsAcross() const { return m_columns * (kSquare / kVisionCell); }
    int CellsUp() const { return m_rows * (kSquare / kVisionCell); }

    bool Contains(Vector2 point) const;
    bool IsFree(Vector2 point) const;
    bool IsGrass(Vector2 point) const;
    int LayerAt(Vector2 point) const; // 0 river, 1 plain, 2 hill, 3 rock
    float HeightAt(Vector2 point) const;

    /// Whether nothing stands between two points.
    bool IsOpen(Vector2 from, Vector2 to) const;
    /// The last free point on the straight line.
    Vector2 Reach(Vector2 from, Vector2 to) const;
    Vector2 NearestFree(Vector2 point) const;

    /// The corners of the shortest way with its end, without its start; empty when there is no way.
    std::vector<Vector2> FindWay(Vector2 from, Vector2 to) const;

private:
    float OpenShare(Vector2 from, Vector2 to) const;
    char At(int column, int row) const;
    char At(Vector2 point) const;
    Vector2 CenterOf(int square) const;
    int SquareOf(Vector2 point) const;
    std::vector<int> FindSquares(int from, int to) const;

    int m_columns = 0, m_rows = 0;
    std::string m_squares; // by row, the southern one first
};

} // namespace zolt::native
