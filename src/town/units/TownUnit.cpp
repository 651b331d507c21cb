#include "town/units/TownUnit.h"

#include "actors/map/FeMap.h"
#include "core/log/Q7Debug.h"
#include "core/resources/GameResource.h"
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

// Creation and removal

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
        m_logicID = id;
        UpdateHeight();
    } else if (type == TOWNUNIT_NPC) {
        m_npcID = id;
        m_kUnitData.fScale = scale;
    }
    return CreateActor(unitType, skin, loaded);
}

bool TownUnit::CreateActor(uint32_t unitType, uint32_t skin, const Loaded& loaded)
{
    if (!m_look.Become(unitType, skin, m_logicID)) return false;
    DeleteActors();
    const ModelResTable* model = FindModelRes(m_look.BodyModel());
    if (!model) return false;
    EnterTown();
    MakeBody(*model, loaded);
    WearWeapons({});
    m_look.IsRider() ? TakeMount({}) : WearWing({});
    ChangeTps(m_look.m_iTpsTypeID);
    ChangePet(m_look.m_iPetTypeID);
    FeActorManager::SetFace(GetEngineActor(), GetFace());
    return true;
}

void TownUnit::MakeBody(const ModelResTable& model, const Loaded& loaded)
{
    m_mainActor = MakeActor(model, PlaceWithoutGround(), 1, loaded);
    if (UsesShowModel(model))
        FeActorManager::WhenLoaded(m_mainActor, "TownUnit",
                                   [this](host::Node& body) { m_acting.TakeBody(body, m_curActionName); });
    m_curActionName = {}; // the new body plays nothing yet
    Loop(FirstAction(model));
    if (IsLocalTownPlayer()) {
        SetCameraFollow();
        AddDriver<PlayerComponent>();
    }
    if (GetUnitType() == TOWNUNIT_NPC) AddDriver<TownNpcComponent>();
    ApplyScale(m_mainActor);
    SetVisible(true);
    FeActorManager::SetPos(m_mainActor, PlaceOnGround());
}

template<class Driver>
void TownUnit::AddDriver()
{
    FeActorManager::AddComponent<Driver>(m_mainActor, [this](Driver& driver) {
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
    if (deletesEffects) m_effects.DeleteAll();
    DeleteActors();
    LeaveTown();
}

void TownUnit::DeleteActors()
{
    m_effects.Detach();
    if (m_driver) m_driver->Destroy(); // the body may go back to a pool
    for (OwnedActor* actor :
         {&m_weaponActor, &m_otherWeaponActor, &m_wingActor, &m_mainActor, &m_rideActor, &m_tpsActor})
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
    return model >= 1 && m_mainActor ? FindModelRes(model) : nullptr;
}

OwnedActor TownUnit::MakeActor(const ModelResTable& model, Vector3 place, float scale,
                               const Loaded& loaded) const
{
    std::string_view path = model.kPathG;
    if (!GameResource::IsValidPath(path) || !UsesShowModel(model)) path = model.kPath;
    return OwnedActor(FeMap::Instance().AddActor(path, place, scale, GetFace(), loaded));
}

void TownUnit::ApplyScale(int actor) const
{
    if (m_look.m_kTableData->fModelScale > 0)
        FeActorManager::SetScale(actor, m_look.m_kTableData->fModelScale);
    if (GetUnitType() == TOWNUNIT_NPC) FeActorManager::SetScale(actor, m_kUnitData.fScale);
}

void TownUnit::SetVisible(bool isVisible)
{
    m_isVisible = isVisible;
    for (const int actor : {m_mainActor.Handle(), m_rideActor.Handle(), m_tpsActor.Handle()})
        FeActorManager::SetVisible(actor, isVisible);
}

void TownUnit::SetScale(float scale) { FeActorManager::SetScale(GetEngineActor(), scale); }

// Equipment and mounts

void TownUnit::Wear(OwnedActor& part, uint32_t item, GeUnitDefaultEquipType slot, std::string_view node,
                    const Loaded& loaded)
{
    part.Reset();
    const ModelResTable* model = EquipModel(item, slot);
    if (!model) return;
    Vector3 place;
    if (!FeActorManager::GetAttachPos(m_mainActor, node, place)) place = PlaceWithoutGround();
    part = MakeActor(*model, place, model->fResScale, loaded);
    FeActorManager::AddAttach(m_mainActor, part, node);
}

void TownUnit::ChangeWeapon(uint32_t item, const Loaded& loaded)
{
    if (!m_look.CanChangeWeapon()) return;
    m_look.m_iWeaponTypeID = item;
    WearWeapons(loaded);
}

void TownUnit::WearWeapons(const Loaded& loaded)
{
    const uint32_t item = m_look.WornWeapon();
    Wear(m_weaponActor, item, GUDET_WEAPON_R, "Weapon_R", loaded);
    Wear(m_otherWeaponActor, item, GUDET_WEAPON_L, "Weapon_L", loaded);
}

void TownUnit::ChangeWingOrRider(uint32_t item, const Loaded& loaded)
{
    m_look.IsRider() ? ChangeRider(item, loaded) : ChangeWing(item, loaded);
}

void TownUnit::ChangeWing(uint32_t item, const Loaded& loaded)
{
    if (!m_look.CanChangeRiderOrWing()) return;
    m_look.m_iWingOrRiderTypeID = item;
    WearWing(loaded);
}

void TownUnit::WearWing(const Loaded& loaded)
{
    Wear(m_wingActor, m_look.WornWingOrRider(), GUDET_WING, "Wing", loaded);
}

void TownUnit::ChangeRider(uint32_t item, const Loaded& loaded)
{
    if (!m_look.CanChangeRiderOrWing()) return;
    m_look.m_iWingOrRiderTypeID = item;
    TakeMount(loaded);
}

void TownUnit::TakeMount(const Loaded& loaded)
{
    m_effects.Detach();
    m_rideActor.Reset();
    if (!m_mainActor) return;
    const uint32_t kind = m_look.m_kTableData->uiClassType;
    const ModelResTable* model = EquipModel(m_look.WornWingOrRider(), GUDET_RIDER);
    if (model && (kind == UNIT_CLASSTYPE_HERO || kind == UNIT_CLASSTYPE_BUILDING)) MakeMount(*model, loaded);
    SeatOnRoot();
    ReAttachAllEffects();
}

void TownUnit::MakeMount(const ModelResTable& model, const Loaded& loaded)
{
    m_rideActor = MakeActor(model, PlaceWithoutGround(), model.fResScale, loaded);
    ApplyScale(m_rideActor);
    FeActorManager::AddAttach(m_rideActor, m_mainActor, "Ride",
                              m_look.m_kTableData->uiClassType != UNIT_CLASSTYPE_BUILDING);
    Loop(FirstAction(model));
}

void TownUnit::ChangeTps(uint32_t item, const Loaded& loaded)
{
    if (GetUnitType() != TOWNUNIT_ROOM) return;
    m_look.m_iTpsTypeID = item;
    m_tpsActor.Reset();
    if (const ModelResTable* model = item != 0 ? FindModelRes(m_look.CarrierModel()) : nullptr)
        m_tpsActor =
            OwnedActor(FeMap::Instance().AddActor(model->kPath, PlaceWithoutGround(), 1, GetFace(), loaded));
    else if (item != 0)
        Q7Debug::LogErrorFormat("Error TpsTypeID = {0}", item);
    SeatOnRoot();
}

/// Called after a change of mount or carrier. A body without them is put on the ground.
void TownUnit::SeatOnRoot()
{
    if (m_tpsActor) {
        FeActorManager::AddAttach(m_tpsActor, CarriedActor(), "Origin_Ref");
    } else {
        host::Node* root = GetEngineActorObj();
        if (root && !root->Parent()) root->SetLocalRotation({}); // its saddle may have tilted it
        FeActorManager::SetFace(GetEngineActor(), GetFace());
        FeActorManager::SetPos(GetEngineActor(), PlaceOnGround());
    }
    SetVisible(m_isVisible);
}

// The pet

void TownUnit::ChangePet(uint32_t pet)
{
    constexpr float kRaiseOnCarrier = 3178;
    m_look.m_iPetTypeID = pet;
    DropPet();
    if (pet == 0) return;
    const Vector3 place = PlaceOnGround();
    m_unitPet = std::make_shared<TownUnitPet>(pet, *this);
    m_unitPet->AddPetActor(pet, place.x, place.y, place.z + (m_tpsActor ? kRaiseOnCarrier : 0), GetFace(), 1,
                           GetUnitType(), {});
}

void TownUnit::DropPet()
{
    if (const auto pet = std::exchange(m_unitPet, nullptr)) pet->Dispose(true);
}

void TownUnit::SetPetPos(float x, float y, float z)
{
    constexpr float kBeside = 70, kAboveCarrier = 20, kFace = 1.571f;
    if (!m_unitPet) return;
    m_unitPet->ChangePetPos((x != 0 ? x : GetX()) + kBeside, y != 0 ? y : GetY(),
                            (z != 0 ? z : GetZ()) + (m_tpsActor ? kAboveCarrier : 0), kFace);
}

void TownUnit::Move(float milliseconds)
{
    UnitBase::Move(milliseconds);
    if (m_unitPet && FeActorManager::GetActor(m_mainActor)) m_unitPet->CheckCanMove();
}

// Actions and effects

bool TownUnit::Act(BeActionName wanted, float blendTime, bool loops, bool forcesMount)
{
    const auto action = m_acting.Choose(wanted, m_curActionName, m_mainActor, m_rideActor);
    if (!action) return false;
    const auto play = [&](int actor, BeActionName played, int subIndex) {
        FeActorManager::SetBehavior(actor, GeShareFunc::GetActionName(played), subIndex, 1, blendTime, loops);
    };
    m_acting.UpdateDynamicBones(*action == BAN_idle);
    // The effects begin with the clip, which waits for the body.
    FeActorManager::WhenLoaded(m_mainActor, "TownUnitAction",
                               [this, action](host::Node&) { m_acting.TellEffects(*action); });
    play(m_mainActor, *action, -1);
    if (forcesMount || HasAction(m_rideActor, *action))
        play(m_rideActor, *action, 0);
    else if (HasAction(m_rideActor, BAN_stand))
        play(m_rideActor, BAN_stand, 0);
    m_curActionName = *action;
    return true;
}

bool TownUnit::SetUnitAction(BeActionName action, float speed, float blendTime, bool loops)
{
    if (!Act(action, blendTime, loops, false)) return false;
    const bool isResting = m_curActionName == BAN_stand1 || m_curActionName == BAN_idle1;
    if (m_unitPet && m_curActionName != BAN_walk)
        m_unitPet->SetUnitAction(isResting ? BAN_stand1 : BAN_stand, speed, blendTime, loops);
    return true;
}

bool TownUnit::SetUnitActionForceWithRider(BeActionName action, float, float blendTime, bool loops)
{
    return Act(action, blendTime, loops, true);
}

void TownUnit::SetStatus(TownUnitStatus status, float speed, float blendTime)
{
    if (status != TOWN_UNIT_WALK && status != TOWN_UNIT_STAND) return;
    m_status = status;
    SetUnitAction(IsMoving() ? BAN_walk : BAN_stand, speed, blendTime, true);
}

float TownUnit::GetActionTime(BeActionName action) const
{
    return FeActorManager::GetActionTime(m_mainActor, GeShareFunc::GetActionName(action));
}

int TownUnit::AddEffect(int model, bool isMultiple, EffectData::EffectLifeType type, float seconds)
{
    return m_effects.Add(EffectParent(), GetFace(), model, isMultiple, type, seconds);
}

} // namespace zolt
