#pragma once

#include "native/Client.h"
#include "native/map/Battlefield.h"

#include <ClientDLL.h>

#include <memory>
#include <vector>

namespace zolt::native {

/// The map that the client has chosen, and the answers to its questions about the ground.
class Map
{
public:
    void Load(const Client& client, const std::string& path);
    std::shared_ptr<const Battlefield> Field() const { return m_field; }
    const Ground& GetGround() const;

    float Number(int key) const; // by the keys UDK_GEMAPDATA_...

    enum FindResult
    {
        BFR_NONE,
        BFR_NOT_ARRIVE,
        BFR_DIRECT,
        BFR_ARRIVE,
        BFR_ARRIVED
    };
    /// The next search only looks along the straight line.
    void LookStraight() { m_isStraight = true; }
    FindResult FindPath(Vector2 from, Vector2 to, float distance, std::vector<BePos2>& points);

    /// A byte for each of the finest cells: 2 where nobody can walk.
    const std::vector<uint8_t>& Terrain() const { return m_terrain; }

private:
    std::shared_ptr<const Battlefield> m_field;
    std::vector<uint8_t> m_terrain;
    bool m_isStraight = false;
};

} // namespace zolt::native
