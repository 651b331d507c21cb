#pragma once

#include "base/math/Geometry.h"
#include "host/store/Asset.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace zolt::host {

/// The visible parts of a map, read from the text on which the match library plays its match ("Ground.txt").
/// Places are in metres east and north of the map's south-west corner.
class GroundPlan : public Asset
{
public:
    enum class Square : char
    {
        Rock = '#',
        Plain = '.',
        Hill = '^',
        River = '~',
        Grass = '"'
    };
    static constexpr float kSquare = 2.56f;
    static constexpr float kStep = 0.6f; // from the river up to the plain, and from there to a hill

    struct Site
    {
        Vector2 place;
        float radius = 0;
        int camp = 0; // 0 for none
    };

    /// Throws a FormatError with the file and the line.
    static std::shared_ptr<GroundPlan> Read(std::string_view text, std::string_view file);

    int Columns() const { return m_columns; }
    int Rows() const { return m_rows; }
    /// Squares beyond the edges are rock.
    Square At(int column, int row) const;
    Square At(Vector2 place) const;
    bool IsRock(int column, int row) const { return At(column, row) == Square::Rock; }
    /// The height on which units stand.
    float HeightAt(Vector2 place) const;
    /// A value of the squares, which changes smoothly between their middles.
    float Blend(Vector2 place, float (*valueOf)(Square)) const;

    std::vector<std::vector<Vector2>> lanes;
    std::vector<Site> yards; // paved areas round buildings and homes
    std::vector<Site> lairs; // bare areas round monsters and fruit

private:
    friend class GroundReader;

    int m_columns = 0;
    int m_rows = 0;
    std::string m_squares; // by row, the southernmost first
};

} // namespace zolt::host
