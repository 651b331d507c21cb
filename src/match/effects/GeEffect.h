#pragma once

#include "actors/table/OwnedActor.h"
#include "base/Life.h"
#include "match/effects/GroundNotices.h"
#include "match/motion/Trajectories.h"

#include <string>
#include <string_view>

namespace zolt {

class GeUnit;
struct ModelResTable;

/// The values that are reset when a GeEffect is used for another effect.
struct EffectValues
{
    static constexpr std::string_view kChest = "Chest_Ref";
    static constexpr float kEffectUpdateStep = 200; // milliseconds between two visibility checks

    Flight m_flight;
    OwnedActor m_engineEffect;
    const ModelResTable* m_modelRes = nullptr;
    ActorDeleteType m_deleteType = E_DEL_EFFECT_DELETE;
    // Not views: scripts may change the row that names them.
    std::string m_attachNode{kChest};    // on its owner
    std::string m_tarAttachNode{kChest}; // on its target
    int m_removeTime = -1;
    int m_loopingSound = 0;
    bool m_looksEveryFrame = true; // checks every frame; for effects of heroes and without an owner
    float m_lastUpdateTime = kEffectUpdateStep;
    bool m_inScreen = false;
    bool m_attachScale = false; // its scale is set when the models are loaded
    bool m_uvScaleEffectSet = false;
    RespawnRing m_ring;
};

/// The view of one effect of the match. The objects are reused for later effects.
class GeEffect : public Living, private EffectValues
{
public:
    float m_eddy = 0; // its angle in an orbit; 0 until it is placed

    /// Returns false when the effect isn't shown to the local player.
    bool AddNewEffect(const BeShareEffectData& record);
    void UpdateEffectData(const BeShareEffectData& record, bool isNew);
    /// Called every display frame.
    void SMUpdate(float milliseconds);
    void Dispose();
    /// Ends the effect after so many milliseconds; 0 and less change nothing.
    void SetRemoveTime(int milliseconds);

    const BeShareEffectData& GetShareData() const { return m_flight.data; }
    int GetID() const { return GetShareData().iEffectLogicID; }
    int GetEngineID() const { return m_engineEffect; }
    float GetPosX() const { return GetShareData().fPosX; }
    float GetPosY() const { return GetShareData().fPosY; }
    Vector3 GetEffectPos() const { return {GetPosX(), GetPosY(), GetShareData().fPosZ}; }
    float GetFace() const { return GetShareData().fFace; }
    int GetRaceType() const { return GetShareData().eRace; }
    int GetSrcID() const { return GetShareData().iOwnUnitID; }
    int GetTargetID() const { return GetShareData().iTarUnitID; }
    bool NeedDelete() const { return m_flight.isOver; }
    bool IsInScreen() const { return m_inScreen; }
    bool IsAlphaToCamp(int camp) const { return GetShareData().iAlphaToCamp >> (camp & 31) & 1; }
    bool HasFlag(uint32_t bits) const { return (GetShareData().iFlag & bits) == bits; }
    void SetProperty(uint32_t bits) { m_flight.data.iProperty |= bits; }
    bool OnCycleRound() const { return GetShareData().iProperty & BEP_ONCYCLEROUND; }

    // Properties of the model; 0 or empty without one
    uint32_t GetEffectLevel() const;
    std::string_view GetEffectName() const;
    /// Its picture on the minimap.
    std::string_view GetModelResHigh() const;

private:
    friend class EffectRecord;

    bool IsAttached() const { return GetRaceType() == BET_ATTACH || GetRaceType() == BET_NOTICE_ATTACH; }
    /// Creates the actor of the current model, and replaces the old actor.
    void MakeActor(Vector3 place, float scale, float face);
    bool IsForOwnCamp() const;
    void UpdateVisible() const;
    void UpdateTargetPos();
    void DoAttachEffect(const GeUnit* unit) const;
    void UpdateEffectPos(float milliseconds);
    FlightPose Fly(const FlightStep& step);
    FlightPose StayOnTarget();
    bool IsOnOwnMinimap() const;
    bool HasMinimapPicture() const;
    void ShowOnMinimap();
    void PlaySound(host::Node* on);
    void StopSound();
};

} // namespace zolt
