#pragma once

#include "native/text/LineReader.h"

#include "base/math/Geometry.h"

#include <cstdint>
#include <string>
#include <vector>

namespace zolt::native {

/// What hides a place from view: its height and its grass.
struct Cover
{
    static constexpr float kGrassRadius = 300, kShot = 1100;

    uint8_t layer; // 0 river, 1 plain, 2 hill, 3 rock
    bool isGrass;

    /// Whether the place is visible from another one. Grass hides it from everyone who isn't close. From
    /// below, a higher place is only visible within the range of a shot. Rock hides nothing.
    bool IsSeenFrom(Cover eyes, float squaredDistance) const
    {
        constexpr int kRock = 3;
        const bool isHigher = layer > eyes.layer && layer != kRock;
        return (!isGrass || squaredDistance <= kGrassRadius * kGrassRadius) &&
               (!isHigher || squaredDistance <= kShot * kShot);
    }
};

/// The ground of a map, drawn as text: each character is a square of plain, rock, grass, river or hill.
class Ground
{
public:
    static constexpr int kSquare = 256;     // centimetres, like all distances
    static constexpr int kVisionCell = 64;  // the cells of sight, and of the navigation grid
    static constexpr int kTerrainCell = 32; // the smallest cells that the client asks for

    Ground() = default;
    /// Reads the lines of the drawing, from north to south, up to the line "end".
    explicit Ground(LineReader& words);

    bool IsEmpty() const { return m_squares.empty(); }
    float Width() const { return static_cast<float>(m_columns * kSquare); }
    float Height() const { return static_cast<float>(m_rows * kSquare); }
    int CellsAcross() const { return m_columns * (kSquare / kVisionCell); }
    int CellsUp() const { return m_rows * (kSquare / kVisionCell); }

    bool Contains(Vector2 point) const;
    bool IsFree(Vector2 point) const;
    bool IsGrass(Vector2 point) const;
    int LayerAt(Vector2 point) const; // the layer of Cover
    Cover CoverAt(Vector2 point) const { return {static_cast<uint8_t>(LayerAt(point)), IsGrass(point)}; }
    float HeightAt(Vector2 point) const;

    /// Whether the straight line between two points is free of rock. The lines at the margin beside it must
    /// be free too.
    bool IsOpen(Vector2 from, Vector2 to, float margin = 0) const;
    /// The last point on the straight line before rock. Its distance to the rock is measured along the line.
    Vector2 Reach(Vector2 from, Vector2 to, float distance = 1) const;
    Vector2 NearestFree(Vector2 point) const;
    /// The nearest point that keeps the margin from rock. The margin must be less than half a square.
    Vector2 BesideRock(Vector2 point, float margin) const;

    /// Finds the shortest way, and returns its corners and its end. The result is empty when there is no way.
    /// Between the corners the way keeps the margin from rock.
    std::vector<Vector2> FindWay(Vector2 from, Vector2 to, float margin = 0) const;

private:
    float OpenShare(Vector2 from, Vector2 to) const;
    char At(int column, int row) const;
    char At(Vector2 point) const;
    Vector2 CenterOf(int square) const;
    int SquareOf(Vector2 point) const;
    std::vector<int> FindSquares(int from, int to) const;

    int m_columns = 0, m_rows = 0;
    std::string m_squares; // row by row, from south to north
};

} // namespace zolt::native
