#pragma once

#include "base/Ref.h"
#include "base/containers/OrderedMap.h"
#include "feed/model/ClientState.h"

#include <cstdint>
#include <string>
#include <vector>

namespace zolt {

namespace host {
class RectTransform;
}
struct PrepareTable;

/// A line of the match chat.
struct ChatMessageInfo
{
    int eType = 0;   // the channel
    int dwSrcID = 0; // the sender
    int iSize = 0;
    std::string acMsg;
};

/// Values that are only stored and read: V(type, setter, getter, field, initial value)
#define GLOBAL_VALUES(V)                                                                                     \
    V(std::string, SetZQAccountID, GetZQAccountID, m_zqAccountID, "0")                                       \
    V(int, SetAreaID, GetAreaID, m_iAreaID, 1)                                                               \
    V(uint32_t, SetPetTypeID, GetPetTypeID, m_petTypeID, 0)                                                  \
    V(int, SetPlayerForage, GetPlayerForage, m_forage, 0)                                                    \
    V(bool, SetSingleGame, IsSingleGame, m_isSingleGame, false)                                              \
    V(std::string, SetRaceIP, GetRaceIP, m_raceIp, "")                                                       \
    V(std::string, SetRaceIport, GetRaceIport, m_racePort, "")                                               \
    V(std::string, SetNetSrcIP, GetNetSrcIP, m_netSrcIP, "")                                                 \
    V(std::string, SetNetPasTargetIP, GetNetPasTargetIP, m_netPasTargetIP, "255.255.255.255")                \
    V(int, SetNetPasConnectStatus, GetNetPasConnectStatus, m_netPasConnectStatus, -1)                        \
    V(int, SetNetPasTargetStatus, GetNetPasTargetStatus, m_netPasTargetStatus, 0)                            \
    V(bool, SetUseNetPas, IsUseNetPas, m_usesNetPas, false)                                                  \
    V(int, SetSettingSetCast, GetSettingSetCast, m_gameSettingCast, 0)                                       \
    V(int, SetAttackTargetSelection, GetAttackTargetSelection, m_attackTargetSelection, 0)                   \
    V(bool, SetSettingCameraShake, GetSettingCameraShake, m_cameraShake, true)                               \
    V(int, SetFreeRespawnCount, GetFreeRespawnCount, m_freeRespawnCount, 0)                                  \
    V(int, SetGameExitReOpenPanelMap, GetGameExitReOpenPanelMap, m_gameExitReOpenPanelMap, 0)

/// The data that doesn't depend on a match: the client's state, the account, the player's settings for
/// matches, and the UI nodes that the guide points at.
class GeGlobalData
{
public:
    GeGlobalData() = default;
    GeGlobalData(const GeGlobalData&) = delete;
    GeGlobalData& operator=(const GeGlobalData&) = default;

    void Initialize() {}
    /// Sets the values for a client in which nobody is logged in.
    void Reset();
    void Finialize();

    GE_CLIENT_STATE GetClientState() const { return m_clientState; }
    void SetClientState(GE_CLIENT_STATE state);

    void SetPlayerID(int64_t id);
    int64_t GetPlayerID() const { return m_playerID; }
    bool bIsLoggedIn() const { return m_playerID != 0; }
    int GetRegionID() const;
    int GetFPS() const;

#define GLOBAL_VALUE(Type, Setter, Getter, Field, Initial)                                                   \
    void Setter(Type value) { Field = std::move(value); }                                                    \
    const Type& Getter() const { return Field; }
    GLOBAL_VALUES(GLOBAL_VALUE)
#undef GLOBAL_VALUE

    /// Only the first seat that is set for a player counts.
    void SetISeatWithPlayerID(uint32_t playerId, int seat, bool reset);
    int GetISeatByPlayerID(uint32_t playerId) const;

    void SetSettingSetJoyStic(int mode);
    int GetSettingSetJoyStic() const { return m_gameSettingJoyStick; }
    void SetAttackLock(bool isLocked);
    bool GetAttackLockSet() const { return m_attackLock; }
    void SetAttackOperateType(int type);
    int GetAttackOperateType() const { return m_attackOperateType; }
    void SetSettingIsAutoAddSkillPoint(bool isAuto);
    bool GetSettingIsAutoAddSkillPoint() const { return m_addsSkillPoints; }
    void SetSettingIsAutoAddSkillPoint_GuanQia(bool isAuto);
    bool GetSettingIsAutoAddSkillPoint_GuanQia() const { return m_addsSkillPointsOnStages; }
    void SetRaceNewGuidePanelState(int state) { m_raceNewGuidePanelState = state; }
    bool CanRaceNewGuidePanelShow() const { return m_raceNewGuidePanelState < 1; }

    // Whether the attributes of nearby targets are shown at all, and for which targets
    bool IsNearbyTargetAttributesSettingSwitch = false;
    bool IsNearbyTargetAttributesSettingFriend = false;
    bool IsNearbyTargetAttributesSettingEnemy = false;
    bool IsNearbyTargetAttributesSettingBoss = false;
    bool IsNearbyTargetAttributesSettingBuilding = false;
    void SetNearbyTargetAttributes_Setting_Switch(bool isOn);
    void SetNearbyTargetAttributes_Setting_Friend(bool isOn) { IsNearbyTargetAttributesSettingFriend = isOn; }
    void SetNearbyTargetAttributes_Setting_Enemy(bool isOn) { IsNearbyTargetAttributesSettingEnemy = isOn; }
    void SetNearbyTargetAttributes_Setting_Boss(bool isOn) { IsNearbyTargetAttributesSettingBoss = isOn; }
    void SetNearbyTargetAttributes_Setting_Building(bool isOn)
    {
        IsNearbyTargetAttributesSettingBuilding = isOn;
    }

    bool GetStopAttack() const;
    /// With `isStart` the stored value is used, not the given one.
    void SetStopAttack(bool stopAttack, bool isStart);

    ChatMessageInfo GetMessageStruct() const { return {}; }
    void SetSingleMessageToList(const ChatMessageInfo& message);
    void ClearQuickMsgList() { m_quickMsgs.clear(); }
    void AddQuickMsg(int id);
    /// The chosen quick messages, or the usual ones if none were chosen.
    std::vector<const PrepareTable*> GetQuickMsgList() const;

    void AddGuideTarget(const std::string& name, host::RectTransform* target);
    void RemoveGuideTarget(const std::string& name) { m_guideTargets.Remove(name); }
    host::RectTransform* GetGuideTargetTransform(const std::string& name) const;
    bool TryGetGuideTargetTransform(const std::string& name, host::RectTransform*& target) const
    {
        return (target = GetGuideTargetTransform(name)) != nullptr;
    }

    void ShowRacePlayerInfoPanel(int seat);

private:
    void UpdateSkillPoints(bool onStages);

    GE_CLIENT_STATE m_clientState = GCS_LOGIN;
    int64_t m_playerID = 0;
#define GLOBAL_VALUE(Type, Setter, Getter, Field, Initial) Type Field = Initial;
    GLOBAL_VALUES(GLOBAL_VALUE)
#undef GLOBAL_VALUE
    int m_attackOperateType = 1;
    int m_gameSettingJoyStick = 0;
    int m_raceNewGuidePanelState = 0;
    bool m_attackLock = false;
    bool m_addsSkillPoints = false;
    bool m_addsSkillPointsOnStages = false;
    OrderedMap<uint32_t, int> m_seats; // by player id
    OrderedMap<std::string, Ref<host::RectTransform>> m_guideTargets;
    std::vector<const PrepareTable*> m_quickMsgs;
};

} // namespace zolt
