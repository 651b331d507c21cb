#pragma once

#include "native/text/LineReader.h"

#include "base/math/Geometry.h"

#include <cstdint>
#include <string>
#include <vector>

namespace zolt::native {

/// How a place looks to those who stand elsewhere.
struct Cover
{
    static constexpr float kGrassRadius = 300, kShot = 1100;

    uint8_t layer; // 0 river, 1 plain, 2 hill, 3 rock
    bool isGrass;

    /// From another place, so far away. Grass hides from all who aren't close, a height from those below who
    /// are out of a shot's reach, and rock hides nothing.
    bool IsSeenFrom(Cover eyes, float squaredDistance) const
    {
        constexpr int kRock = 3;
        const bool isHigher = layer > eyes.layer && layer != kRock;
        return (!isGrass || squaredDistance <= kGrassRadius * kGrassRadius) &&
               (!isHigher || squaredDistance <= kShot * kShot);
    }
};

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
    int LayerAt(Vector2 point) const; // of its cover
    Cover CoverAt(Vector2 point) const { return {static_cast<uint8_t>(LayerAt(point)), IsGrass(point)}; }
    float HeightAt(Vector2 point) const;

    /// Whether nothing stands between two points, nor nearer than the margin to either side.
    bool IsOpen(Vector2 from, Vector2 to, float margin = 0) const;
    /// The last free point on the straight line.
    Vector2 Reach(Vector2 from, Vector2 to) const;
    Vector2 NearestFree(Vector2 point) const;
    /// The nearest place that keeps a distance from rock, which is less than half a square.
    Vector2 BesideRock(Vector2 point, float margin) const;

    /// The corners of the shortest way with its end, without its start; empty when there is no way. Between
    /// the corners it keeps a distance from rock.
    std::vector<Vector2> FindWay(Vector2 from, Vector2 to, float margin = 0) const;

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
