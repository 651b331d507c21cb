#pragma once

#include "controls/operates/MiaoBianBaseOperate.h"
#include "controls/operates/OperateTipConditionType.h"
#include "core/events/Subscriptions.h"

#include <optional>

namespace zolt {

struct UIEvent;

/// Casts at a point that the player chooses on the minimap. Releasing the button opens the map; the target is
/// the camera's focus, which the minimap moves, and a tap on the map casts. Releasing the button again sends
/// a teleport home.
class MapCastOperate : public MiaoBianBaseOperate
{
public:
    void OnTouchEnd() override;
    void Update() override;
    void Reset() override;

protected:
    virtual void UpdateEffect(GeUnit& self, bool isFirstTime);
    /// Called after a tap on the map. Returns the reason when nothing is cast; the map stays open then.
    virtual std::optional<OperateTipConditionType> CastOnMap();
    virtual bool TakesMapTap() const { return m_logicIndex > 0; }

    bool IsFocusInReach(const GeUnit& self) const;
    void SetSpellValid(bool isValid);
    void CancelMapOperate();

    bool m_mapSpellValid = false;
    /// Whether leaving the map counts as a cancel for the button that defends a tower.
    bool m_cancelTowerDefense = true;

private:
    void OnMapTouchEnd(const UIEvent& event);
    bool Recall(const GeUnit& self) const;

    Subscriptions m_events;
};

/// Casts at the unit nearest to the camera's focus or, after a drag, at the one in the stick's direction.
class MapCastPToPOperate : public MapCastOperate
{
public:
    void OnTouchEnd() override;
    void Reset() override;

private:
    void UpdateEffect(GeUnit& self, bool isFirstTime) override;
    std::optional<OperateTipConditionType> CastOnMap() override;
    bool TakesMapTap() const override { return MapCastOperate::TakesMapTap() && m_isValid; }
    void AimWithStick(const GeUnit& self, float radius);
    bool CastAt(const GeUnit& target) const;

    int m_unitID = 0;
};

} // namespace zolt
