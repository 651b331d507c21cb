#pragma once

#include "base/Singleton.h"
#include "match/effects/EffectBudget.h"
#include "match/effects/GeEffect.h"
#include "match/registry/DenseRegistry.h"

namespace zolt {

/// A queued addition or deletion.
struct EffectOp
{
    bool isAdd = false;
    BeShareEffectData data{}; // a deletion uses only the id
    int frame = 0;            // the frame in which it was queued
};

/// The effects of the match: those that the simulation sends, with ids up to 65,535, and those of the client
/// itself, with higher ids. When many cheap effects arrive at once, their creation is spread over several
/// frames.
class GeEffectMgr : public Singleton<GeEffectMgr>
{
public:
    static constexpr int kInvalidLogicId = 0;
    static constexpr int kBaseEffectId = 65536;
    static constexpr int kMaxClientEffectCount = 1000;
    static constexpr int kMaxEffectCount = kBaseEffectId + kMaxClientEffectCount;
    static bool IsClientEffect(int id) { return id >= kBaseEffectId; }

    /// Changes the effect with the record's id, or adds it.
    void UpdateEffectData(const BeShareEffectData& record);
    void AddEffect(const BeShareEffectData& record);
    void DelEffectByID(int id);
    // The same without the queue
    GeEffect* DoAddEffect(BeShareEffectData record);
    void DoDelEffectByID(int id);

    /// Adds an effect that ends after so many milliseconds, on a unit or, without one, at a point. Returns
    /// its id, or 0 when all ids are in use.
    int AddClientEffect(int removeTime, int model, int attachUnitId, float x, float y, int camp,
                        float face = 0, bool isShownInFog = false, int actionTime = 1000);
    int GetNextClientEffectID();

    GeEffect* GetEffectByID(int id) const;
    const std::vector<GeEffect*>& GetAllEffect() const { return m_effects.All(); }
    const std::vector<EffectOp>& aEffectOp() const { return m_effectOps; }

    /// Called every display frame.
    void UpdateEffectShow(float milliseconds);
    /// Exempts the effects of the local hero's skills from the EffectBudget.
    void SaveLocalPlayerEffect() { m_budget.SaveLocalPlayerEffect(); }
    void ClearData();

private:
    bool HasToWait(int id) const;
    void RunOperations();
    void Run(const EffectOp& operation);
    void StepEffects(float milliseconds);
    void Retire(GeEffect& effect);

    DenseRegistry<GeEffect> m_effects{kMaxEffectCount, 100};
    std::vector<EffectOp> m_effectOps;
    size_t m_firstOp = 0; // the operations before it have run
    EffectBudget m_budget;
    int m_clientEffectID = kBaseEffectId;
};

} // namespace zolt
