#include "match/parts/UnitAttachments.h"

#include "actors/map/FeMap.h"
#include "feed/model/MatchFacts.h"
#include "match/MatchServices.h"
#include "match/units/GeUnit.h"
#include "match/units/UnitTargets.h"
#include "platform/audio/GeFModAudioManager.h"
#include "tables/rows/ModelResTable.h"

namespace zolt {

namespace {

constexpr int kNever = -1;

bool LookAlike(const ModelResTable& a, const ModelResTable& b)
{
    return a.kPath.View() == b.kPath.View() && a.kAttachPos.View() == b.kAttachPos.View();
}

void Show(GeUnitAttach& attachment, bool isVisible)
{
    if (std::exchange(attachment.bVisible, isVisible) != isVisible)
        FeActorManager::SetVisible(attachment.iEngineActor, isVisible);
}

} // namespace

void UnitAttachments::AddAttachData(const BeShareAttachData& record)
{
    AddAttachEffectConst({.uiModleFile = record.iModleName,
                          .iRemoveTime = record.iRemoveTime,
                          .bXuanZhuan = record.bChangeFace,
                          .bAdd = true});
}

int UnitAttachments::AddAttachEffectConst(const GeAttachParam& request)
{
    if (MatchServices::Instance().cheats.CloseEffect) return 0;
    const ModelResTable* model = FindModelRes(request.uiModleFile);
    if (!model || !AcceptEffect(*m_unit, *model)) return 0;
    if (const GeUnitAttach* extended = request.bAdd ? nullptr : Extend(request, *model))
        return extended->iEngineActor;

    const bool turns = request.bXuanZhuan || model->uiiShowType & MODELRES_ISHOWTYPE_CHANGEFACEWITHUNIT;
    const Vector3 place = m_unit->Body.GetAttachPos(model->kAttachPos);
    const std::optional<int> shared = request.iBufID != 0 ? Share(*model) : std::nullopt;
    const int actor = shared ? *shared : MakeActor(request, *model, place, turns);
    const bool isVisible = m_unit->Sight.IsInSightOf(RaceData().GetSelfCamp());
    m_unitAttach.push_back({request.iBufID, actor, request.iRemoveTime, model, isVisible, turns});

    if (model->iVoice > 0)
        GeFModAudioManager::Instance().PlaySound(static_cast<uint32_t>(model->iVoice), place.x, place.y);
    FeActorManager::SetScale(actor, request.fScale);
    FeActorManager::SetVisible(actor, isVisible);
    return actor;
}

const GeUnitAttach* UnitAttachments::Extend(const GeAttachParam& request, const ModelResTable& model)
{
    for (GeUnitAttach& attachment : m_unitAttach) {
        if (attachment.iBufID != request.iBufID || !LookAlike(*attachment.model, model)) continue;
        attachment.iRemoveTime = std::max(attachment.iRemoveTime, request.iRemoveTime);
        return &attachment;
    }
    return nullptr;
}

std::optional<int> UnitAttachments::Share(const ModelResTable& model)
{
    for (const GeUnitAttach& attachment : m_unitAttach) {
        if (attachment.iBufID == 0 || !LookAlike(*attachment.model, model)) continue;
        ++RefOf(attachment)->count;
        return attachment.iEngineActor;
    }
    return std::nullopt;
}

int UnitAttachments::MakeActor(const GeAttachParam& request, const ModelResTable& model, Vector3 place,
                               bool turns)
{
    const int actor = FeMap::Instance().AddActor(model.kPath, place, request.fScale, 0, {},
                                                 DeleteTypeOf(model, E_DEL_EFFECT_DELETE));
    m_actors.push_back({OwnedActor(actor), actor, 1});
    if (request.bAttachUnit)
        FeActorManager::AddAttach(m_unit->Body.GetOrgActor(), actor, model.kAttachPos, turns);
    if (request.bRandFace || model.uiiShowType & MODELRES_ISHOWTYPE_RANDFACE)
        FeActorManager::SetFace(actor, RandomFace());
    return actor;
}

std::vector<UnitAttachments::GeAttachRef>::iterator UnitAttachments::RefOf(const GeUnitAttach& attachment)
{
    return std::ranges::find(m_actors, attachment.iEngineActor, &GeAttachRef::actorID);
}

template<class Condition>
void UnitAttachments::RemoveIf(Condition condition)
{
    for (auto attachment = m_unitAttach.end(); attachment != m_unitAttach.begin();) {
        if (!condition(*--attachment)) continue;
        if (const auto shared = RefOf(*attachment); --shared->count == 0) m_actors.erase(shared);
        attachment = m_unitAttach.erase(attachment);
    }
}

void UnitAttachments::UpdateUnitAttach()
{
    if (m_unitAttach.empty()) return;
    SetVisible(m_unit->IsShow(false) && !m_unit->HasClientFlag(BUCF_HIDE_EFFECT));

    // If there is only one, it stays after the unit's death.
    const bool dropsPlainOnes = m_unit->IsDead() && m_unitAttach.size() > 1;
    RemoveIf([dropsPlainOnes, now = MatchTime()](const GeUnitAttach& attachment) {
        if (dropsPlainOnes && attachment.iBufID == 0) return true;
        return attachment.iRemoveTime != kNever && attachment.iRemoveTime < now;
    });
}

void UnitAttachments::SetVisible(bool isVisible)
{
    for (GeUnitAttach& attachment : m_unitAttach)
        Show(attachment, isVisible);
}

void UnitAttachments::RemoveOfBuff(int bufferId)
{
    RemoveIf([bufferId](const GeUnitAttach& attachment) { return attachment.iBufID == bufferId; });
}

void UnitAttachments::Clear()
{
    m_unitAttach.clear();
    m_actors.clear();
}

void UnitAttachments::TakeOff() const
{
    for (const GeUnitAttach& attachment : m_unitAttach)
        FeActorManager::DelAttach(m_unit->Body.GetOrgActor(), attachment.iEngineActor);
}

void UnitAttachments::PutOn() const
{
    for (const GeUnitAttach& attachment : m_unitAttach)
        FeActorManager::AddAttach(m_unit->Body.GetOrgActor(), attachment.iEngineActor,
                                  attachment.model->kAttachPos, attachment.bXuanZhuan);
}

} // namespace zolt
