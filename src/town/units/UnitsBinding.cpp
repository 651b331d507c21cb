// The units of the town for scripts, which see each as one flat class.
#include "town/TownBinding.h"

#include "actors/table/FeActorManager.h"
#include "feed/link/DllInterfaceMgr.h"
#include "host/draw/Camera.h"
#include "items/rules/ItemLookup.h"
#include "script/binding/PartBinding.h"
#include "tables/rows/UnitTable.h"
#include "town/units/TownUnit.h"
#include "ui/helpers/UIUtility.h"

namespace zolt {

namespace {

template<auto Field>
auto OfLook(const TownUnit& unit)
{
    return unit.Look().*Field;
}

template<auto Actor>
host::Node* ObjectOf(const TownUnit& unit)
{
    return FeActorManager::GetActor((unit.*Actor)());
}

UnitEffects::List effectList(UnitBase& unit) { return unit.Effects().All(); }
void ShowUnit(TownUnit& unit) { unit.SetVisible(true); }
void HideUnit(TownUnit& unit) { unit.SetVisible(false); }
TownUnitData GetUnitPos(const TownUnit& unit) { return unit.m_kUnitData; }
float GetUnitHPBarHeight(const TownUnit& unit)
{
    return need(unit.Look().m_kTableData, "row of the unit").fBarHeight;
}
float GetMapPointHeight(const TownUnit&, float x, float y)
{
    return DllInterfaceMgr::GetMapPointHeight(x * 100, y * 100);
}

std::shared_ptr<TownUnit> MakeUnit(uint32_t unitType, uint32_t weapon, uint32_t wingOrRider, uint32_t pet,
                                   uint32_t tps)
{
    return std::make_shared<TownUnit>(unitType, weapon, wingOrRider, pet, tps);
}
std::shared_ptr<TownUnitPet> MakePet(uint32_t pet, TownUnit& owner)
{
    return std::make_shared<TownUnitPet>(pet, owner);
}
std::shared_ptr<EffectData> MakeEffect(EffectData::EffectLifeType type)
{
    return std::make_shared<EffectData>(EffectData{type});
}

void AddUnitComponent(const UIUtility&, TownUnit& unit) { unit.AddUnitComponent(); }
void GetTownUnitNamePos(const UIUtility& utility, const host::Camera* camera, const UnitBase* unit,
                        float height, host::Node& plate)
{
    utility.GetTownUnitNamePos(camera, unit ? unit->GetEngineActorObj() : nullptr, height, plate);
}

void BindRecords(LuaMachine& lua)
{
    Class<TownUnitType>(lua, "TownUnitType")
        .Members<TOWNUNIT_TOWN, TOWNUNIT_ROOM, TOWNUNIT_NPC, TOWNUNIT_PlayerNpc, TOWNUNIT_ANIM>();
    Class<TownUnitStatus>(lua, "TownUnitStatus").Members<TOWN_UNIT_STAND, TOWN_UNIT_WALK>();
    Class<TownUnitFlag>(lua, "TownUnitFlag").Members<useSkill, Fly>();
    Class<CellId>(lua, "CellId").Constructors<CellId(), CellId(int, int)>().Members<&CellId::x, &CellId::y>();
    using D = TownUnitData;
    Class<D>(lua, "TownUnitData")
        .Members<&D::fPosX, &D::fPosY, &D::fPosZ, &D::fTargetX, &D::fTargetY, &D::fScale, &D::fFace,
                 &D::fTarFace, &D::fMoveSpeed, &D::kTarDirection>();
    using E = EffectData;
    Class<E>(lua, "EffectData")
        .MadeBy<&MakeEffect>()
        .Members<&E::type, &E::fLifeTime, &E::iParentActorID, &E::iModelID, &E::bMultiple>()
        .Property<&E::iActorID>();
    Class<E::EffectLifeType>(lua, "EffectData.EffectLifeType").Members<E::Always, E::CountTime>();
}

void BindUnitBase(LuaMachine& lua)
{
    using U = UnitBase;
    Class<U>(lua, "UnitBase")
        .Members<&U::MAX_DEGREE, &U::m_kUnitData, &U::m_fRotateSpeed, &U::CellID, &U::GetX, &U::GetY,
                 &U::GetZ, &U::SetUnitPos, &U::UpdateHeight, &U::SetCameraFollow, &U::GetFace,
                 &U::SetUnitFace, &U::GetTargetFace, &U::SetTarFace, &U::TurnToDirection>()
        .Members<&U::GetMoveSpeed, &U::SetMoveSpeed, &U::GetUpdateStep, &U::GetTargetX, &U::GetTargetY,
                 &U::SetTargetPos, &U::Move, &U::BeginAutoMove, &U::BeginAutoTurn, &U::IsAutoMove,
                 &U::IsAutoTurn, &U::AutoMove, &U::AutoTurn, &U::StopAutoMove, &U::StopAutoTurn>()
        .Members<&U::SetUnitAction, &U::SetUnitActionForceWithRider, &U::GetCurAction, &U::GetUnitType,
                 &U::SetUnitType, &U::GetNpcID, &U::GetLogicID, &U::GetEngineActor, &U::GetEngineActorObj,
                 &U::GetMainActorID>()
        .Properties<&U::Pos, &effectList>();

    using P = TownUnitPet;
    Class<P, U>(lua, "TownUnitPet")
        .MadeBy<&MakePet>()
        .Members<&P::AddPetActor, &P::CreatePetActor, &P::Dispose, &P::GetInitActionName, &P::CheckCanMove,
                 &P::RegisteTimer, &P::UpdatePetPos, &P::ChangePetPos>();
}

void BindTownUnit(LuaMachine& lua)
{
    using U = TownUnit;
    using Look = TownUnitLook;
    using Acting = TownUnitActing;
    Class<U, UnitBase> unit(lua, "TownUnit");
    unit.MadeBy<&MakeUnit>()
        .Members<&U::AddNewActor, &U::CreateActor, &U::ChangeActor, &U::ChangeSkin, &U::Dispose,
                 &U::ChangeWeapon, &U::ChangeWingOrRider, &U::ChangeRider, &U::ChangeWing, &U::ChangeTps,
                 &U::ChangePet, &U::SetPetPos>()
        .Members<&U::SetStatus, &U::IsMoving, &U::GetActionTime, &U::AddEffect, &U::ReAttachAllEffects,
                 &U::SetVisible, &ShowUnit, &HideUnit, &U::SetScale, &U::IsLocalTownPlayer,
                 &U::GetRiderActorID, &GetUnitPos, &GetUnitHPBarHeight, &GetMapPointHeight>()
        .Property<&U::Pet>("mUnitPet")
        .Member<&OfLook<&Look::m_iUnitTypeID>>("GetTypeID")
        .Member<&OfLook<&Look::m_kTableData>>("GetUnitTableData")
        .Member<&OfLook<&Look::m_iWeaponTypeID>>("GetWeaponTypeID")
        .Member<&OfLook<&Look::m_iWingOrRiderTypeID>>("GetWingOrRiderTypeID")
        .Member<&ObjectOf<&U::WeaponActorID>>("GetWeaponActor")
        .Member<&ObjectOf<&U::OtherWeaponActorID>>("GetOtherWeaponActor")
        .Member<&ObjectOf<&U::GetRiderActorID>>("GetRiderActor")
        .Member<&ObjectOf<&U::WingActorID>>("GetWingActor")
        .Member<&ObjectOf<&U::GetMainActorID>>("GetMainActorObj")
        .Member<&ThroughPart<U, &U::Effects, &UnitEffects::DeleteActor>::Call>("DelEffectByActorID")
        .Member<&ThroughPart<U, &U::Effects, &UnitEffects::DeleteModel>::Call>("DelEffectByModelID")
        .Member<&ThroughPart<U, &U::Effects, &UnitEffects::DeleteAll>::Call>("DeleteAllEffects")
        .Member<&ThroughPart<U, &U::Effects, &UnitEffects::Detach>::Call>("DeAttachAllEffects");
    AddPartMethods<&U::Look, &Look::GetManualTypeID, &Look::IsRider, &Look::CanChangeWeapon,
                   &Look::CanChangeRiderOrWing, &Look::GetDefaultEquip, &Look::GetEquip,
                   &Look::GetEquipMoeleFile>(unit);
    AddPartMethods<&U::Acting, &Acting::HasFlag, &Acting::AddFlag, &Acting::RemoveFlag, &Acting::ClearFlag,
                   &Acting::UpdateDynamicBones>(unit);
}

} // namespace

void BindTownUnits(LuaMachine& lua)
{
    BindRecords(lua);
    BindUnitBase(lua);
    BindTownUnit(lua);
    Class<UIUtility>(lua, "UIUtility").Members<&AddUnitComponent, &GetTownUnitNamePos>();
}

} // namespace zolt
