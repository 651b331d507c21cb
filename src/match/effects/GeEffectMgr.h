#pragma once

#include "base/Singleton.h"
#include "match/effects/EffectBudget.h"
#include "match/effects/GeEffect.h"
#include "match/registry/DenseRegistry.h"

namespace zolt {

/// An add or a delete that waits for its turn.
struct EffectOp
{
    bool isAdd = false;
    BeShareEffectData data{}; // a delete has only the id
    int frame = 0;            // in which it was queued
};

/// The effects of the match: those that the simulation reports, with ids up to 65,535, and the client's own
/// above. Cheap ones are made over several frames.
class GeEffectMgr : public Singleton<GeEffectMgr>
{
public:
    static constexpr int kInvalidLogicId = 0;
    static constexpr int kBaseEffectId = 65536;
    static constexpr int kMaxClientEffectCount = 1000;
    static constexpr int kMaxEffectCount = kBaseEffectId + kMaxClientEffectCount;
    static bool IsClientEffect(int id) { return id >= kBaseEffectId; }

    /// Changes the effect of the record's id, or adds it.
    void UpdateEffectData(const BeShareEffectData& record);
    void AddEffect(const BeShareEffectData& record);
    void DelEffectByID(int id);
    // The same at once
    GeEffect* DoAddEffect(BeShareEffectData record);
    void DoDelEffectByID(int id);

    /// An effect that ends after so many milliseconds, on a unit or, without one, at a point. Gives its id,
    /// or 0 when all are in use.
    int AddClientEffect(int iRemoveTime, int iModel, int iAttachUnitID, float fPosX, float fPosY, int iCamp,
                        float fFace = 0, bool bShowInWarfog = false, int iActionTime = 1000);
    int GetNextClientEffectID();

    GeEffect* GetEffectByID(int id) const;
    const std::vector<GeEffect*>& GetAllEffect() const { return m_effects.All(); }
    const std::vector<EffectOp>& aEffectOp() const { return m_aEffectOp; }

    /// Every display frame.
    void UpdateEffectShow(float milliseconds);
    /// The effects of the local hero's skills are never left out.
    void SaveLocalPlayerEffect() { m_budget.SaveLocalPlayerEffect(); }
    void ClearData();

private:
    bool HasToWait(int id) const;
    void RunOperations();
    void Run(const EffectOp& operation);
    void StepEffects(float milliseconds);
    void Retire(GeEffect& effect);

    DenseRegistry<GeEffect> m_effects{kMaxEffectCount, 100};
    std::vector<EffectOp> m_aEffectOp;
    size_t m_firstOp = 0; // those before it have run
    EffectBudget m_budget;
    int m_clientEffectID = kBaseEffectId;
};

} // namespace zolt
