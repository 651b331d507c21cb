#pragma once

#include "native/Client.h"
#include "native/map/Battlefield.h"

#include <ClientDLL.h>

#include <memory>
#include <vector>

namespace zolt::native {

/// The client's current map. It answers the client's questions about the ground.
class Map
{
public:
    void Load(const Client& client, const std::string& path);
    std::shared_ptr<const Battlefield> Field() const { return m_field; }
    const Ground& GetGround() const;
    /// For the next match on this map.
    void SetFog(bool hasFog)
    {
        if (m_field) m_field->hasFog = hasFog;
    }

    float Number(int key) const; // for the keys UDK_GEMAPDATA_...

    /// Makes the next FindPath search only along the straight line, and along the rock at its end.
    void LookStraight() { m_isStraight = true; }
    FindResult FindPath(Vector2 from, Vector2 to, float distance, std::vector<BePos2>& points);

    /// A byte for each of the smallest cells: 2 for rock, else 0.
    const std::vector<uint8_t>& Terrain() const { return m_terrain; }

private:
    std::shared_ptr<Battlefield> m_field;
    std::vector<uint8_t> m_terrain;
    bool m_isStraight = false;
};

} // namespace zolt::native
