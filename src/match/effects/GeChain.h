#pragma once

#include "actors/table/OwnedActor.h"
#include "base/Singleton.h"
#include "base/math/Geometry.h"

#include <ShowData.h>

#include <string>
#include <vector>

namespace zolt {

struct BeShareChainEffectData;

struct ChainEnd
{
    int type = 0; // BeChainSrcType
    int id = 0;   // the unit's or effect's id
    Vector3 point{};
};

struct GeChainData
{
    int chainID = 0; // below 0 for chains that the client has added itself
    int type = 0;
    ChainEnd source{}, target{};
    std::string srcAttach{}; // the node of the models at which both ends are attached
    int removeTime = 0;
    /// From 1: the chain ends with this buff of the unit `connectUnitID`. -1: `connectUnitID` is the id of an
    /// effect, and the chain ends with that.
    int connectBufferID = 0;
    int connectUnitID = 0;
    bool outlivesSource = false;
    bool visibleLock = false; // only UpdateChainData shows and hides it
    bool visible = false;
    OwnedActor actor{};
};

/// The beams of the match, each between two units, effects or points.
class GeChain : public Singleton<GeChain>
{
public:
    /// False while effects are switched off.
    bool AddNewChainEffect(const BeShareChainEffectData& record);
    /// Adds a chain between two units that lasts so many milliseconds. Returns its id, or 0.
    int AddClientChainEffect(GeChainEffectType type, int model, int sourceUnit, int targetUnit, int lifeTime,
                             uint32_t changeFlag);
    int NextClientChainID() { return --m_clientChainID; }
    /// Removes the chain at the next logic frame. Returns false when there is no such chain.
    bool DelChainEffect(int chainId);
    /// Shows or hides a chain. A target above 0 replaces the old one.
    bool UpdateChainData(int chainId, bool isVisible, bool isLocked, int targetUnit);
    const std::vector<GeChainData>& AllChains() const { return m_allChain; }

    /// Called every display frame.
    void UpdateChain();
    void Finialize() { m_allChain.clear(); }

private:
    GeChainData* Find(int chainId);

    std::vector<GeChainData> m_allChain;
    int m_clientChainID = 0;
};

} // namespace zolt
