#pragma once

#include "actors/table/OwnedActor.h"
#include "base/Singleton.h"
#include "base/math/Geometry.h"

#include <string_view>
#include <vector>

namespace zolt {

struct BeShareChainEffectData;

enum GeChainEffectType : int32_t
{
    BCET_LIGHTNING,
    BCET_LIGHTNING_RED,
    BCET_LIGHTNING_FORKED,
    BCET_DRAIN_LIFE,
    BCET_DRAIN_MANA,
    BCET_BURN_MANA,
    BCET_LINK_SPIRIT,
    BCET_LARIAT_CAUGHT,
    BCET_HEAL_BEAM,
    BCET_LASER_LIGHT,
    BCET_FLY_HOOK,
    BCET_FLY_HOOK2,
    BCET_FLY_HOOK3,
    BCET_FLY_HOOK4,
    BCET_ATTACK_LINE // lasts until it is deleted
};

struct ChainEnd
{
    int type = 0; // BeChainSrcType
    int id = 0;   // of its unit or effect
    Vector3 point{};
};

struct GeChainData
{
    int chainID = 0; // below 0 for the client's own
    int type = 0;
    ChainEnd source{}, target{};
    std::string_view srcAttach{}; // the node at both ends
    int removeTime = 0;
    /// From 1: the buff on the unit `connectUnitID` that it ends with. -1: that is the id of an effect.
    int connectBufferID = 0;
    int connectUnitID = 0;
    bool outlivesSource = false;
    bool visibleLock = false; // shown and hidden from outside
    bool visible = false;
    OwnedActor actor{};
};

/// The beams of the match, each between two units, effects or points.
class GeChain : public Singleton<GeChain>
{
public:
    /// False while effects are switched off.
    bool AddNewChainEffect(const BeShareChainEffectData& record);
    /// Between two units, for so many milliseconds. Gives its id, or 0.
    int AddClientChainEffect(GeChainEffectType type, int model, int sourceUnit, int targetUnit, int lifeTime,
                             uint32_t changeFlag);
    int NextClientChainID() { return --m_clientChainID; }
    /// It goes with the next logic frame. False when there is no such chain.
    bool DelChainEffect(int chainId);
    /// A target above 0 takes the place of the old one.
    bool UpdateChainData(int chainId, bool isVisible, bool isLocked, int targetUnit);
    const std::vector<GeChainData>& AllChains() const { return m_allChain; }

    /// Every display frame.
    void UpdateChain();
    void Finialize() { m_allChain.clear(); }

private:
    GeChainData* Find(int chainId);

    std::vector<GeChainData> m_allChain;
    int m_clientChainID = 0;
};

} // namespace zolt
