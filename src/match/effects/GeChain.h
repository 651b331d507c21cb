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
    int m_iChainID = 0; // below 0 for the client's own
    int iType = 0;
    ChainEnd source{}, target{};
    std::string_view m_kSrcAttach{}; // the node at both ends
    int m_iRemoveTime = 0;
    /// From 1: the buff on the unit `m_iConnectUnitID` that it ends with. -1: that is the id of an effect.
    int m_iConnectBufferID = 0;
    int m_iConnectUnitID = 0;
    bool outlivesSource = false;
    bool m_bVisibleLock = false; // shown and hidden from outside
    bool m_bVisible = false;
    OwnedActor m_iActor{};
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
    int NextClientChainID() { return --m_iClientChainID; }
    /// It goes with the next logic frame. False when there is no such chain.
    bool DelChainEffect(int chainId);
    /// A target above 0 takes the place of the old one.
    bool UpdateChainData(int chainId, bool isVisible, bool isLocked, int targetUnit);
    const std::vector<GeChainData>& AllChains() const { return m_kAllChain; }

    /// Every display frame.
    void UpdateChain();
    void Finialize() { m_kAllChain.clear(); }

private:
    GeChainData* Find(int chainId);

    std::vector<GeChainData> m_kAllChain;
    int m_iClientChainID = 0;
};

} // namespace zolt
