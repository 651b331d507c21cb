#include "match/effects/GeChain.h"

#include "actors/map/FeMap.h"
#include "core/nodes/Common.h"
#include "feed/model/GeShareFunc.h"
#include "feed/model/MatchFacts.h"
#include "match/MatchServices.h"
#include "match/effects/GeEffectMgr.h"
#include "match/motion/Ground.h"
#include "match/registry/MatchUnits.h"
#include "tables/rows/ModelResTable.h"

namespace zolt {

namespace {

constexpr int kConnectedToEffect = -1;

ChainEnd EndOf(int type, int id, Vector3 point) { return {type, id, type == BCTF_POS ? point : Vector3()}; }

const GeUnit* UnitAt(const ChainEnd& end) { return end.type == BCTF_UNIT ? FindUnit(end.id) : nullptr; }

/// Moves the end to its unit or effect. Returns false when that doesn't exist any more.
bool Follow(ChainEnd& end, std::string_view node)
{
    if (end.type == BCTF_EFFECT) {
        const GeEffect* effect = GeEffectMgr::Instance().GetEffectByID(end.id);
        if (effect) end.point = effect->GetEffectPos();
        return effect;
    }
    const GeUnit* unit = UnitAt(end);
    if (unit) end.point = unit->Body.GetChainAttach(node);
    return unit || end.type != BCTF_UNIT;
}

bool HasLostConnection(const GeChainData& chain)
{
    if (chain.connectBufferID == kConnectedToEffect)
        return chain.connectUnitID != 0 && !GeEffectMgr::Instance().GetEffectByID(chain.connectUnitID);
    const GeUnit* unit = FindUnit(chain.connectUnitID);
    return chain.connectBufferID >= 1 && unit && !unit->Buffs.GetUnitBuffById(chain.connectBufferID).bValid;
}

bool HasLostSource(const GeChainData& chain)
{
    const GeUnit* unit = UnitAt(chain.source);
    return unit && unit->IsDeath() && !chain.outlivesSource;
}

void Show(GeChainData& chain, bool isVisible)
{
    chain.visible = isVisible;
    FeActorManager::SetVisible(chain.actor, isVisible);
}

void Draw(GeChainData& chain)
{
    const bool hasSource = Follow(chain.source, chain.srcAttach);
    const bool hasTarget = Follow(chain.target, chain.srcAttach);
    const auto isSeen = [](const ChainEnd& end) {
        return IsPointInSight(RaceData().GetSelfCamp(), OnGround(end.point));
    };
    if (!chain.visibleLock)
        Show(chain, hasSource && hasTarget && (isSeen(chain.source) || isSeen(chain.target)));
    FeActorManager::ChainLineTo(chain.actor, Common::ParseLogic2VantorCoordinate(chain.source.point),
                                Common::ParseLogic2VantorCoordinate(chain.target.point), chain.type);
}

} // namespace

bool GeChain::AddNewChainEffect(const BeShareChainEffectData& record)
{
    if (MatchServices::Instance().cheats.CloseEffect) return false;
    const ModelResTable* model = FindModelRes(ModelInSkin(record.iEffectID, record.iSkinID));
    const bool hasOwnNode = model && model->kAttachPos.View().size() >= 2;
    GeChainData chain{
        .chainID = record.iChainID,
        .type = record.iType,
        .source = EndOf(record.eSrcType, record.iSrcUnitID, {record.fSrcX, record.fSrcY, record.fSrcZ}),
        .target = EndOf(record.eTarType, record.iTarUnitID, {record.fDstX, record.fDstY, record.fDstZ}),
        .srcAttach = std::string(hasOwnNode ? model->kAttachPos.View()
                                            : GeShareFunc::GetAttachName(record.eSrcAttach)),
        .removeTime = record.iType == BCET_ATTACK_LINE ? std::numeric_limits<int>::max() : record.iRemoveTime,
        .connectBufferID = record.iConnectBufferID,
        .connectUnitID = record.iConnectUnitID,
        .outlivesSource = (record.iChangeFlag & BSCEDCF_CLIENT_DEATH_NO_REMOVE) != 0};
    Follow(chain.source, chain.srcAttach);
    Follow(chain.target, chain.srcAttach);
    if (model) chain.actor = OwnedActor(FeMap::Instance().AddActor(model->kPath, chain.source.point));
    Show(chain, false);
    m_allChain.push_back(std::move(chain));
    return true;
}

int GeChain::AddClientChainEffect(GeChainEffectType type, int model, int sourceUnit, int targetUnit,
                                  int lifeTime, uint32_t changeFlag)
{
    const BeShareChainEffectData record{.iChangeFlag = changeFlag,
                                        .iChainID = NextClientChainID(),
                                        .iType = type,
                                        .iSrcUnitID = sourceUnit,
                                        .eSrcAttach = BAP_ChestRef,
                                        .iTarUnitID = targetUnit,
                                        .iEffectID = model,
                                        .iRemoveTime = MatchTime() + lifeTime};
    return AddNewChainEffect(record) ? record.iChainID : 0;
}

GeChainData* GeChain::Find(int chainId)
{
    const auto found = std::ranges::find(m_allChain, chainId, &GeChainData::chainID);
    return found == m_allChain.end() ? nullptr : &*found;
}

bool GeChain::DelChainEffect(int chainId)
{
    GeChainData* chain = Find(chainId);
    if (chain) chain->removeTime = MatchTime();
    return chain;
}

bool GeChain::UpdateChainData(int chainId, bool isVisible, bool isLocked, int targetUnit)
{
    GeChainData* chain = Find(chainId);
    if (!chain) return false;
    if (isLocked && !isVisible) FeActorManager::ChainLineTo(chain->actor, {}, {}, chain->type);
    if (targetUnit > 0) chain->target.id = targetUnit;
    chain->visibleLock = isLocked;
    Show(*chain, isVisible);
    return true;
}

void GeChain::UpdateChain()
{
    const int now = MatchTime();
    for (auto chain = m_allChain.begin(); chain != m_allChain.end(); ++chain) {
        if (chain->removeTime < now) {
            m_allChain.erase(chain);
            return; // removes at most one chain a frame
        }
        const bool isPutAway = chain->visibleLock && !chain->visible;
        if (HasLostConnection(*chain) || (!isPutAway && HasLostSource(*chain)))
            chain->removeTime = now;
        else if (!isPutAway)
            Draw(*chain);
    }
}

} // namespace zolt
