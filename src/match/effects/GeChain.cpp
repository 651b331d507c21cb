#include "match/effects/GeChain.h"

#include "actors/map/FeMap.h"
#include "core/nodes/Common.h"
#include "feed/model/GeShareFunc.h"
#include "feed/model/MatchFacts.h"
#include "match/SceneServices.h"
#include "match/effects/GeEffectMgr.h"
#include "match/motion/Ground.h"
#include "match/registry/MatchUnits.h"
#include "tables/rows/ModelResTable.h"

namespace zolt {

namespace {

constexpr int kConnectedToEffect = -1;

ChainEnd EndOf(int type, int id, Vector3 point) { return {type, id, type == BCTF_POS ? point : Vector3()}; }

const GeUnit* UnitAt(const ChainEnd& end) { return end.type == BCTF_UNIT ? FindUnit(end.id) : nullptr; }

/// False when its unit or effect is gone.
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
    if (chain.m_iConnectBufferID == kConnectedToEffect)
        return chain.m_iConnectUnitID != 0 && !GeEffectMgr::Instance().GetEffectByID(chain.m_iConnectUnitID);
    const GeUnit* unit = FindUnit(chain.m_iConnectUnitID);
    return chain.m_iConnectBufferID >= 1 && unit &&
           !unit->Buffs.GetUnitBuffById(chain.m_iConnectBufferID).bValid;
}

bool HasLostSource(const GeChainData& chain)
{
    const GeUnit* unit = UnitAt(chain.source);
    return unit && unit->IsDeath() && !chain.outlivesSource;
}

void Show(GeChainData& chain, bool isVisible)
{
    chain.m_bVisible = isVisible;
    FeActorManager::SetVisible(chain.m_iActor, isVisible);
}

void Draw(GeChainData& chain)
{
    const bool hasSource = Follow(chain.source, chain.m_kSrcAttach);
    const bool hasTarget = Follow(chain.target, chain.m_kSrcAttach);
    const auto isSeen = [](const ChainEnd& end) {
        return IsPointInSight(RaceData().GetSelfCamp(), OnGround(end.point));
    };
    if (!chain.m_bVisibleLock)
        Show(chain, hasSource && hasTarget && (isSeen(chain.source) || isSeen(chain.target)));
    FeActorManager::ChainLineTo(chain.m_iActor, Common::ParseLogic2VantorCoordinate(chain.source.point),
                                Common::ParseLogic2VantorCoordinate(chain.target.point), chain.iType);
}

} // namespace

bool GeChain::AddNewChainEffect(const BeShareChainEffectData& record)
{
    if (SceneServices::Instance().cheats.CloseEffect) return false;
    const ModelResTable* model = FindModelRes(ModelInSkin(record.iEffectID, record.iSkinID));
    const bool hasOwnNode = model && model->kAttachPos.View().size() >= 2;
    GeChainData chain{
        .m_iChainID = record.iChainID,
        .iType = record.iType,
        .source = EndOf(record.eSrcType, record.iSrcUnitID, {record.fSrcX, record.fSrcY, record.fSrcZ}),
        .target = EndOf(record.eTarType, record.iTarUnitID, {record.fDstX, record.fDstY, record.fDstZ}),
        .m_kSrcAttach = hasOwnNode ? model->kAttachPos.View()
                                   : std::string_view(GeShareFunc::GetAttachName(record.eSrcAttach)),
        .m_iRemoveTime =
            record.iType == BCET_ATTACK_LINE ? std::numeric_limits<int>::max() : record.iRemoveTime,
        .m_iConnectBufferID = record.iConnectBufferID,
        .m_iConnectUnitID = record.iConnectUnitID,
        .outlivesSource = (record.iChangeFlag & BSCEDCF_CLIENT_DEATH_NO_REMOVE) != 0};
    Follow(chain.source, chain.m_kSrcAttach);
    Follow(chain.target, chain.m_kSrcAttach);
    if (model) chain.m_iActor = OwnedActor(FeMap::Instance().AddActor(model->kPath, chain.source.point));
    Show(chain, false);
    m_kAllChain.push_back(std::move(chain));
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
    const auto found = std::ranges::find(m_kAllChain, chainId, &GeChainData::m_iChainID);
    return found == m_kAllChain.end() ? nullptr : &*found;
}

bool GeChain::DelChainEffect(int chainId)
{
    GeChainData* chain = Find(chainId);
    if (chain) chain->m_iRemoveTime = MatchTime();
    return chain;
}

bool GeChain::UpdateChainData(int chainId, bool isVisible, bool isLocked, int targetUnit)
{
    GeChainData* chain = Find(chainId);
    if (!chain) return false;
    if (isLocked && !isVisible) FeActorManager::ChainLineTo(chain->m_iActor, {}, {}, chain->iType);
    if (targetUnit > 0) chain->target.id = targetUnit;
    chain->m_bVisibleLock = isLocked;
    Show(*chain, isVisible);
    return true;
}

void GeChain::UpdateChain()
{
    const int now = MatchTime();
    for (auto chain = m_kAllChain.begin(); chain != m_kAllChain.end(); ++chain) {
        if (chain->m_iRemoveTime < now) {
            m_kAllChain.erase(chain);
            return; // one a frame
        }
        const bool isPutAway = chain->m_bVisibleLock && !chain->m_bVisible;
        if (HasLostConnection(*chain) || (!isPutAway && HasLostSource(*chain)))
            chain->m_iRemoveTime = now;
        else if (!isPutAway)
            Draw(*chain);
    }
}

} // namespace zolt
