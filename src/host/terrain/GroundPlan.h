#pragma once

#include "base/math/Geometry.h"
#include "host/store/Asset.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace zolt::host {

/// What is to be seen of a map, read from the text that its match runs on ("Ground.txt"). Places are metres
/// east and north of its south-west corner.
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

    /// Throws a FormatError that names the file and the line.
    static std::shared_ptr<GroundPlan> Read(std::string_view text, std::string_view file);

    int Columns() const { return m_columns; }
    int Rows() const { return m_rows; }
    /// Beyond the edges there is rock.
    Square At(int column, int row) const;
    Square At(Vector2 place) const;
    bool IsRock(int column, int row) const { return At(column, row) == Square::Rock; }
    /// Where units stand: it runs smoothly between the middles of the squares.
    float HeightAt(Vector2 place) const;

    std::vector<std::vector<Vector2>> lanes;
    std::vector<Site> yards; // paved, round buildings and homes
    std::vector<Site> lairs; // trodden bare, round monsters and fruit

private:
    friend class GroundReader;

    int m_columns = 0;
    int m_rows = 0;
    std::string m_squares; // by row, the southern one first
};

} // namespace zolt::host
