#pragma once

#include "actors/table/OwnedActor.h"

#include <memory>
#include <vector>

namespace zolt {

struct EffectData
{
    enum EffectLifeType : int32_t
    {
        Always,
        CountTime
    };

    EffectLifeType type = Always;
    float fLifeTime = -1; // seconds
    OwnedActor actor = {};
    int iParentActorID = kNoActor;
    int iModelID = -1;
    bool bMultiple = false;

    int iActorID() const { return actor; }
};

/// The effects that are attached to a town unit.
class UnitEffects
{
public:
    using List = std::vector<std::shared_ptr<EffectData>>;

    /// Adds an effect and returns its actor. Unless isMultiple is set, an existing effect with the same model
    /// is restarted instead.
    int Add(int parent, float face, int model, bool isMultiple, EffectData::EffectLifeType type,
            float seconds);
    void DeleteActor(int actor);
    void DeleteModel(int model);
    void DeleteAll();
    void CountDown(float seconds);

    void Detach();
    void AttachTo(int parent);

    const List& All() const { return m_effects; }

private:
    template<class Test>
    void DeleteIf(Test isMeant);

    List m_effects;
};

} // namespace zolt
