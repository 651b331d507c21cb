// The window messages that change units and effects.

#include "actors/table/FeActorManager.h"
#include "app/match/windows/MatchWindows.h"
#include "base/math/Numbers.h"
#include "core/events/Raise.h"
#include "match/components/UnitProperties.h"
#include "match/effects/GeEffectMgr.h"
#include "match/registry/GeUnitMgr.h"
#include "match/registry/MatchUnits.h"
#include "match/units/GeUnit.h"
#include "panels/nearby/UINearbyTargetAttributesPanel.h"

namespace zolt {

namespace {

GeUnit* UnitOf(const WindowMessage& message) { return FindUnit(message.iUnitID); }

void MarkTaskState(WindowMessage& message)
{
    constexpr int kFirstMarkModel = 30000;
    const int state = message.iID;
    state < 1 ? Raise(events::ClearTaskState, message.iUnitID)
              : Raise(events::UpdateTaskState, message.iUnitID, state);

    GeUnit* npc = UnitOf(message);
    if (!npc) return;
    GeEffectMgr& effects = GeEffectMgr::Instance();
    effects.DelEffectByID(npc->UserData.PopUD_Int(UDK_Npc_StateEffectID));
    if (state < 1 || state > 3) return;
    const int mark = effects.AddClientEffect(-1, kFirstMarkModel + state - 1, message.iUnitID, 0, 0, 0);
    npc->UserData.SetUD_Int(UDK_Npc_StateEffectID, mark);
}

void AttachToOrbit(WindowMessage& message)
{
    if (Remaining(message) < 1) return;
    if (message.bRemove)
        return GeUnitMgr::Instance().DelUnitAttacthToEddyData(static_cast<int>(message.ullResID));
    std::vector<int32_t>& ids = message.aiDatas;
    if (ids.size() < 2) return;

    const int centre = ids[0], faceLock = ids[1];
    ids.erase(ids.begin(), ids.begin() + 2);
    GeUnitMgr::Instance().AddUnitAttacthToEddyData({
        .iInstaneID = message.iID,
        .bUnit = message.kDebugStr != "Effect",
        .iTargetFaceLock = faceLock,
        .iRemoveTime = message.iRemoveTime,
        .fBaseSpeed = static_cast<float>(message.ullResID),
        .fMaxSpeed = static_cast<float>(message.iResID),
        .iSpeedTime = message.iSkillID,
        .fBaseDis = static_cast<float>(message.iUnitID),
        .fMaxDis = static_cast<float>(toInt(message.fValue1)),
        .iDisTime = toInt(message.fValue2),
        .fBasePosZ = message.fValue3,
        .fMaxPosZ = message.fValue4,
        .iPosZTime = static_cast<int>(message.iValue1),
        .fOffRadius = message.fHeight,
        .iUnitID = centre,
        .kVecObjIDs = ids,
    });
}

void Tint(WindowMessage& message)
{
    const auto timeLeft = [](int end) { return end >= 1 ? std::max(TimeUntil(end), 0) : 0; };
    const int fadeTime = timeLeft(message.iResID), time = timeLeft(message.iRemoveTime);
    GeUnit* unit = UnitOf(message);
    if (!unit || (fadeTime < 1 && time < 1)) return;
    if (message.iSkillID < 1) return unit->Tint.SetUnitColor(message.iValue1, fadeTime, time, 1);
    unit->Tint.SetUnitColorBetween(static_cast<uint32_t>(message.iSkillID), message.iValue1, time, 1);
}

void AnnounceBoss(WindowMessage& message)
{
    constexpr int kModel = 41054;
    if (Remaining(message) < 1) return;
    GeEffectMgr::Instance().AddClientEffect(Remaining(message), kModel, 0, message.fValue1, message.fValue2,
                                            0, 0, true);
}

void TakeDefences(WindowMessage& message)
{
    const GeUnit* unit = message.aiDatas.size() == 5 ? UnitOf(message) : nullptr;
    if (!unit) return;
    const auto value = [&](size_t index) { return static_cast<float>(message.aiDatas[index]) / 100; };
    if (auto* card = RaceUI<UINearbyTargetAttributesPanel>()) {
        if (CountsAsBoss(*unit)) card->SetBossArmorValueByQuery(message.iUnitID, value(0));
        if (unit->IsBuilding()) card->SetBuildingAromrValueByQuery(message.iUnitID, value(0));
    }
    host::Node* actor = FeActorManager::GetActor(unit->Body.GetActor());
    if (!actor) return;
    auto& property = actor->GetOrAdd<UIUnitProperty>();
    property.Armor = value(0);
    property.MagicArmor = value(1);
    property.AttackCD = value(2);
    property.RegenHP = value(3);
    property.RegenMP = value(4);
}

} // namespace

void AddUnitRoutes(MatchWindows& windows)
{
    windows.Route(BWT_RACEMISSIONNPCFLAG, MarkTaskState);
    windows.Route(BWT_ATTACTHTOEDDY, AttachToOrbit);
    windows.Route(BWT_UNITCOLOR, Tint);
    windows.Route(BWT_BOSS_FRESHTIME, AnnounceBoss);
    windows.Route(BWT_QUERY_UNIT_ATTR, TakeDefences);
}

} // namespace zolt
