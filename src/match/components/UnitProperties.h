#pragma once

#include "host/scene/Component.h"

#include <string>

/// Components on a unit's model that show developers the unit's values.
namespace zolt {

class GeUnit;

enum TowerNameType : int32_t
{
    TOWER_NONE = -1,
    TOWER_TOP1,
    TOWER_TOP2,
    TOWER_TOP3,
    TOWER_MID1,
    TOWER_MID2,
    TOWER_MID3,
    TOWER_BOT1,
    TOWER_BOT2,
    TOWER_BOT3,
    TOWER_BASE1,
    TOWER_BASE2,
    TOWER_COUNT
};

/// The values of any unit. The simulation sends some of them on request.
struct UnitPropertyValues
{
    int iCamp = 0;
    float MaxHp = 0, CurHp = 0, RegenHP = 0;
    float MaxMp = 0, CurMp = 0, RegenMP = 0;
    float MinDamage = 0, MaxDamage = 0, AddDamage = 0;
    float MoveSpeed = 0, AttackCD = 0, AttackRange = 0;
    float Armor = 0, MagicArmor = 0;
};

class UIUnitProperty : public host::Component, public UnitPropertyValues
{
public:
    static void Describe(host::ComponentType& type);

    int UnitActorID = 0;
    int UnitLogicID = 0;
    uint32_t UnitTypeID = 0;
    std::string szUnitTypeID;
    float SkillDamagePer = 0;
    zolt::TowerNameType TowerNameType = TOWER_NONE;
    Ref<GeUnit> m_Unit;

    void SetUnitLogicID(int id);
    void OnSetLogicID() { SetUnitLogicID(UnitLogicID); }
    /// Finds the unit whose body has this component.
    void ReSetUnit();
    void QueryUnitAttr();
};

class UIHeroProperty : public host::Component, public UnitPropertyValues
{
public:
    static void Describe(host::ComponentType& type);

    int Seat = -1;
    int UnitActorID = -1;
    int UnitLogicID = -1;
    Ref<GeUnit> m_Unit;
    bool m_bShowFlag = false;
    std::string unitFlag, unitCarryFlag; // "BUF_DEAD|BUF_RELIVE|"

    int PlayerID = -1, FocusPlayerID = -1;
    std::string UnitTypeID;
    int Exp = 0, Money = 0;
    float Shield = 0, MagicShield = 0, MagicNum = 0, MissRate = 0;
    float BaseStr = 0, BaseAgi = 0, BaseInt = 0;
    float AddStr = 0, AddAgi = 0, AddInt = 0;
    std::string sTeamAgent, sHeroAgent;

    void SetUnitLogicID(int id);
    void SwitchShowFlag() { m_bShowFlag = !m_bShowFlag; }
    /// Writes the names of the unit's flags into the fields, while m_bShowFlag is set.
    void FindPro();
};

} // namespace zolt
