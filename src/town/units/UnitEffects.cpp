#include "town/units/UnitEffects.h"

#include "actors/map/FeMap.h"
#include "base/Log.h"
#include "host/system/EngineLog.h"
#include "match/effects/ModelRes.h"
#include "tables/rows/ModelResTable.h"

namespace zolt {

namespace {

void Hang(EffectData& effect, int parent)
{
    effect.iParentActorID = parent;
    FeActorManager::AddAttach(parent, effect.actor, "Origin_Ref");
}

} // namespace

int UnitEffects::Add(int parent, float face, int model, bool isMultiple, EffectData::EffectLifeType type,
                     float seconds)
{
    const auto shown = std::ranges::find(m_effects, model, &EffectData::iModelID);
    if (!isMultiple && shown != m_effects.end()) {
        FeActorManager::SetVisible((*shown)->actor, false);
        FeActorManager::SetVisible((*shown)->actor, true);
        return (*shown)->actor;
    }
    const ModelResTable* row = FindModelRes(model);
    if (!row) {
        Log::Error("Cannot Find ModelResTable File,ID:{0}", model);
        return kNoActor;
    }
    if (parent == kNoActor) {
        host::EngineLog::Write(host::LogType::Log, "No Parent Actor to attach effect");
        return kNoActor;
    }

    Vector3 place;
    FeActorManager::GetAttachPos(parent, row->kAttachPos, place);
    OwnedActor actor(FeMap::Instance().AddActor(row->kPath, place, 1, face));
    if (!actor) return kNoActor;
    EffectData& effect = *m_effects.emplace_back(
        std::make_shared<EffectData>(EffectData{type, seconds, std::move(actor), parent, model, isMultiple}));
    Hang(effect, parent);
    return effect.actor;
}

template<class Test>
void UnitEffects::DeleteIf(Test isMeant)
{
    std::erase_if(m_effects, [&](const auto& effect) {
        if (!isMeant(*effect)) return false;
        effect->actor.Reset(); // a script may keep the record
        return true;
    });
}

void UnitEffects::DeleteActor(int actor)
{
    if (actor >= 0) DeleteIf([=](const EffectData& effect) { return effect.iActorID() == actor; });
}

void UnitEffects::DeleteModel(int model)
{
    if (model >= 1) DeleteIf([=](const EffectData& effect) { return effect.iModelID == model; });
}

void UnitEffects::DeleteAll()
{
    DeleteIf([](const EffectData&) { return true; });
}

void UnitEffects::CountDown(float seconds)
{
    DeleteIf([=](EffectData& effect) {
        return effect.type == EffectData::CountTime && (effect.fLifeTime -= seconds) <= 0;
    });
}

void UnitEffects::Detach()
{
    for (const auto& effect : m_effects)
        FeActorManager::DelAttach(effect->iParentActorID, effect->actor);
}

void UnitEffects::AttachTo(int parent)
{
    for (const auto& effect : m_effects)
        Hang(*effect, parent);
}

} // namespace zolt
