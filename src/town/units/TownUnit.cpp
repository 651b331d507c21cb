#include "town/units/TownUnit.h"

#include "actors/map/FeMap.h"
#include "core/log/Q7Debug.h"
#include "feed/model/GeShareFunc.h"
#include "items/rules/ItemLookup.h"
#include "match/effects/ModelRes.h"
#include "tables/rows/ModelResTable.h"
#include "tables/rows/UnitTable.h"
#include "town/units/UnitComponent.h"

namespace zolt {

namespace {

bool IsMadeForTown(const ModelResTable& model) { return model.uiiShowType & MODELRES_ISHOWTYPE_TOWNG; }

} // namespace

TownUnit::TownUnit(uint32_t unitType, uint32_t weapon, uint32_t wingOrRider, uint32_t pet, uint32_t tps)
    : m_look{.m_iUnitTypeID = unitType,
             .m_iWeaponTypeID = weapon,
             .m_iWingOrRiderTypeID = wingOrRider,
             .m_iPetTypeID = pet,
             .m_iTpsTypeID = tps}
{
}

TownUnit::~TownUnit()
{
    if (m_driver) m_driver->Destroy();
}

// Its life

bool TownUnit::AddNewActor(uint32_t id, uint32_t unitType, uint32_t skin, float x, float y, float z,
                           float face, float scale, TownUnitType type, const Loaded& loaded)
{
    SetUnitType(type);
    m_kUnitData.fPosX = x;
    m_kUnitData.fPosY = y;
    m_kUnitData.fPosZ = z;
    m_kUnitData.fFace = face;
    SetTargetPos(x, y);
    if (type == TOWNUNIT_TOWN) {
        m_iLogicID = id;
        UpdateHeight();
    } else if (type == TOWNUNIT_NPC) {
        m_iNpcID = id;
        m_kUnitData.fScale = scale;
    }
    return CreateActor(unitType, skin, loaded);
}

bool TownUnit::CreateActor(uint32_t unitType, uint32_t skin, const Loaded& loaded)
{
    if (!m_look.Become(unitType, skin, m_iLogicID)) return false;
    DeleteActors();
    const ModelResTable* model = FindModelRes(m_look.BodyModel());
    if (!model) return false;
    MakeBody(*model, loaded);
    ChangeWeapon(m_look.m_iWeaponTypeID);
    ChangeWingOrRider(m_look.m_iWingOrRiderTypeID);
    ChangeTps(m_look.m_iTpsTypeID);
    ChangePet(m_look.m_iPetTypeID);
    FeActorManager::SetFace(GetEngineActor(), GetFace());
    return true;
}

void TownUnit::MakeBody(const ModelResTable& model, const Loaded& loaded)
{
    m_iMainActor = MakeActor(model, PlaceWithoutGround(), 1, loaded);
    if (UsesShowModel(model))
        FeActorManager::WhenLoaded(m_iMainActor, "TownUnit",
                                   [this](host::Node& body) { m_acting.TakeBody(body, m_eCurActionName); });
    m_eCurActionName = {}; // the new body plays nothing yet
    Loop(FirstAction(model));
    if (IsLocalTownPlayer()) {
        SetCameraFollow();
        AddDriver<PlayerComponent>();
    }
    if (GetUnitType() == TOWNUNIT_NPC) AddDriver<TownNpcComponent>();
    ApplyScale(m_iMainActor);
    FeActorManager::SetVisible(m_iMainActor, true);
    FeActorManager::SetPos(m_iMainActor, PlaceOnGround());
}

template<class Driver>
void TownUnit::AddDriver()
{
    FeActorManager::AddComponent<Driver>(m_iMainActor, [this](Driver& driver) {
        m_driver = &driver;
        driver.Init(*this);
    });
}

void TownUnit::AddUnitComponent() { AddDriver<UnitComponent>(); }

void TownUnit::ChangeActor(uint32_t hero, uint32_t skin, const Loaded& loaded)
{
    if (hero != 0 && (hero != m_look.m_iUnitTypeID || skin != m_look.m_iSkinID)) Rebuild(hero, skin, loaded);
}

void TownUnit::ChangeSkin(uint32_t skin, const Loaded& loaded)
{
    if (skin != 0) ChangeActor(m_look.m_iUnitTypeID, skin, loaded);
}

void TownUnit::Rebuild(uint32_t unitType, uint32_t skin, const Loaded& loaded)
{
    DeleteActors();
    CreateActor(unitType, skin, loaded);
    ReAttachAllEffects();
}

void TownUnit::Dispose(bool deletesEffects)
{
    if (deletesEffects) m_akEffects.DeleteAll();
    DeleteActors();
    LeaveTown();
}

void TownUnit::DeleteActors()
{
    m_akEffects.Detach();
    if (m_driver) m_driver->Destroy(); // the body may go back to a pool
    for (OwnedActor* actor :
         {&m_iWeaponActor, &m_iOtherWeaponActor, &m_iWingActor, &m_iMainActor, &m_iRideActor, &m_iTpsActor})
        actor->Reset();
    DropPet();
    m_acting.ForgetBody();
}

// Models

bool TownUnit::UsesShowModel(const ModelResTable& model) const
{
    return GetUnitType() == TOWNUNIT_ROOM || IsMadeForTown(model);
}

BeActionName TownUnit::FirstAction(const ModelResTable& model) const
{
    return UsesShowModel(model) && !IsMadeForTown(model) ? BAN_idle : BAN_stand;
}

const ModelResTable* TownUnit::EquipModel(uint32_t item, GeUnitDefaultEquipType slot) const
{
    const int model = m_look.GetEquipMoeleFile(item, slot);
    return model >= 1 && m_iMainActor ? FindModelRes(model) : nullptr;
}

OwnedActor TownUnit::MakeActor(const ModelResTable& model, Vector3 place, float scale,
                               const Loaded& loaded) const
{
    std::string_view path = model.kPathG;
    if (path.empty() || !UsesShowModel(model)) path = model.kPath;
    return OwnedActor(FeMap::Instance().AddActor(path, place, scale, GetFace(), loaded));
}

void TownUnit::ApplyScale(int actor) const
{
    if (m_look.m_kTableData->fModelScale > 0)
        FeActorManager::SetScale(actor, m_look.m_kTableData->fModelScale);
    if (GetUnitType() == TOWNUNIT_NPC) FeActorManager::SetScale(actor, m_kUnitData.fScale);
}

void TownUnit::SetVisible(bool isVisible) { FeActorManager::SetVisible(GetEngineActor(), isVisible); }

void TownUnit::SetScale(float scale) { FeActorManager::SetScale(GetEngineActor(), scale); }

// What it wears and rides

void TownUnit::Wear(OwnedActor& part, uint32_t item, GeUnitDefaultEquipType slot, std::string_view node,
                    const Loaded& loaded)
{
    part.Reset();
    const ModelResTable* model = EquipModel(item, slot);
    if (!model) return;
    Vector3 place;
    if (!FeActorManager::GetAttachPos(m_iMainActor, node, place)) place = PlaceWithoutGround();
    part = MakeActor(*model, place, model->fResScale, loaded);
    FeActorManager::AddAttach(m_iMainActor, part, node);
}

void TownUnit::ChangeWeapon(uint32_t item, const Loaded& loaded)
{
    if (!m_look.CanChangeWeapon()) return;
    m_look.m_iWeaponTypeID = item;
    Wear(m_iWeaponActor, item, GUDET_WEAPON_R, "Weapon_R", loaded);
    Wear(m_iOtherWeaponActor, item, GUDET_WEAPON_L, "Weapon_L", loaded);
}

void TownUnit::ChangeWingOrRider(uint32_t item, const Loaded& loaded)
{
    if (!m_look.IsRider()) return ChangeWing(item, loaded);
    m_akEffects.Detach();
    ChangeRider(item, loaded);
    ReAttachAllEffects();
}

void TownUnit::ChangeWing(uint32_t item, const Loaded& loaded)
{
    if (!m_look.CanChangeRiderOrWing()) return;
    m_look.m_iWingOrRiderTypeID = item;
    Wear(m_iWingActor, item, GUDET_WING, "Wing", loaded);
}

void TownUnit::ChangeRider(uint32_t item, const Loaded& loaded)
{
    if (!m_look.CanChangeRiderOrWing()) return;
    m_look.m_iWingOrRiderTypeID = item;
    m_iRideActor.Reset();
    if (!m_iMainActor) return;
    const uint32_t kind = m_look.m_kTableData->uiClassType;
    const ModelResTable* model = EquipModel(item, GUDET_RIDER);
    if (model && (kind == UNIT_CLASSTYPE_HERO || kind == UNIT_CLASSTYPE_BUILDING)) MakeMount(*model, loaded);
    SeatOnRoot();
}

void TownUnit::MakeMount(const ModelResTable& model, const Loaded& loaded)
{
    m_iRideActor = MakeActor(model, PlaceWithoutGround(), model.fResScale, loaded);
    ApplyScale(m_iRideActor);
    FeActorManager::AddAttach(m_iRideActor, m_iMainActor, "Ride",
                              m_look.m_kTableData->uiClassType != UNIT_CLASSTYPE_BUILDING);
    Loop(FirstAction(model));
}

void TownUnit::ChangeTps(uint32_t item, const Loaded& loaded)
{
    if (GetUnitType() != TOWNUNIT_ROOM) return;
    m_look.m_iTpsTypeID = item;
    m_iTpsActor.Reset();
    if (const ModelResTable* model = item != 0 ? FindModelRes(m_look.CarrierModel()) : nullptr)
        m_iTpsActor =
            OwnedActor(FeMap::Instance().AddActor(model->kPath, PlaceWithoutGround(), 1, GetFace(), loaded));
    else if (item != 0)
        Q7Debug::LogErrorFormat("Error TpsTypeID = {0}", item);
    SeatOnRoot();
}

/// After mount or carrier have changed: a body that has lost its seat comes down to the ground.
void TownUnit::SeatOnRoot()
{
    if (m_iTpsActor)
        FeActorManager::AddAttach(m_iTpsActor, CarriedActor(), "Origin_Ref");
    else
        FeActorManager::SetPos(CarriedActor(), PlaceOnGround());
}

// Its pet

void TownUnit::ChangePet(uint32_t pet)
{
    constexpr float kRaiseOnCarrier = 3178;
    m_look.m_iPetTypeID = pet;
    DropPet();
    if (pet == 0) return;
    const Vector3 place = PlaceOnGround();
    mUnitPet = std::make_shared<TownUnitPet>(pet, *this);
    mUnitPet->AddPetActor(pet, place.x, place.y, place.z + (m_iTpsActor ? kRaiseOnCarrier : 0), GetFace(), 1,
                          GetUnitType(), {});
}

void TownUnit::DropPet()
{
    if (const auto pet = std::exchange(mUnitPet, nullptr)) pet->Dispose(true);
}

void TownUnit::SetPetPos(float x, float y, float z)
{
    constexpr float kBeside = 70, kAboveCarrier = 20, kFace = 1.571f;
    if (!mUnitPet) return;
    mUnitPet->ChangePetPos((x != 0 ? x : GetX()) + kBeside, y != 0 ? y : GetY(),
                           (z != 0 ? z : GetZ()) + (m_iTpsActor ? kAboveCarrier : 0), kFace);
}

void TownUnit::Move(float milliseconds)
{
    UnitBase::Move(milliseconds);
    if (mUnitPet && FeActorManager::GetActor(m_iMainActor)) mUnitPet->CheckCanMove();
}

// Actions and effects

bool TownUnit::Act(BeActionName wanted, float blendTime, bool loops, bool forcesMount)
{
    const auto action = m_acting.Choose(wanted, m_eCurActionName, m_iMainActor, m_iRideActor);
    if (!action) return false;
    const auto play = [&](int actor, BeActionName played, int subIndex) {
        FeActorManager::SetBehavior(actor, GeShareFunc::GetActionName(played), subIndex, 1, blendTime, loops);
    };
    m_acting.OnAction(*action);
    play(m_iMainActor, *action, -1);
    if (forcesMount || HasAction(m_iRideActor, *action))
        play(m_iRideActor, *action, 0);
    else if (HasAction(m_iRideActor, BAN_stand))
        play(m_iRideActor, BAN_stand, 0);
    m_eCurActionName = *action;
    return true;
}

bool TownUnit::SetUnitAction(BeActionName action, float speed, float blendTime, bool loops)
{
    if (!Act(action, blendTime, loops, false)) return false;
    const bool isResting = m_eCurActionName == BAN_stand1 || m_eCurActionName == BAN_idle1;
    if (mUnitPet && m_eCurActionName != BAN_walk)
        mUnitPet->SetUnitAction(isResting ? BAN_stand1 : BAN_stand, speed, blendTime, loops);
    return true;
}

bool TownUnit::SetUnitActionForceWithRider(BeActionName action, float, float blendTime, bool loops)
{
    return Act(action, blendTime, loops, true);
}

void TownUnit::SetStatus(TownUnitStatus status, float speed, float blendTime)
{
    if (status != TOWN_UNIT_WALK && status != TOWN_UNIT_STAND) return;
    m_iStatus = status;
    SetUnitAction(IsMoving() ? BAN_walk : BAN_stand, speed, blendTime, true);
}

float TownUnit::GetActionTime(BeActionName action) const
{
    return FeActorManager::GetActionTime(m_iMainActor, GeShareFunc::GetActionName(action));
}

int TownUnit::AddEffect(int model, bool isMultiple, EffectData::EffectLifeType type, float seconds)
{
    return m_akEffects.Add(EffectParent(), GetFace(), model, isMultiple, type, seconds);
}

} // namespace zolt
