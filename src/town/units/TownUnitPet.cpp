#include "town/units/TownUnitPet.h"

#include "actors/map/FeMap.h"
#include "feed/model/GeShareFunc.h"
#include "match/effects/ModelRes.h"
#include "tables/NamedTables.h"
#include "tables/rows/ModelResTable.h"
#include "tables/rows/PetTable.h"
#include "town/units/TownSurroundings.h"

namespace zolt {

namespace {

constexpr float kSpeed = 500;
constexpr float kLeash = 250;
constexpr float kFirstBeside = 100, kBeside = 150;

} // namespace

bool TownUnitPet::AddPetActor(uint32_t pet, float x, float y, float z, float face, float scale,
                              TownUnitType type, const Loaded& loaded)
{
    SetUnitType(type);
    m_kUnitData.fPosX = x + kFirstBeside;
    m_kUnitData.fPosY = y;
    m_kUnitData.fPosZ = z;
    m_kUnitData.fFace = face;
    SetTargetPos(x, y);
    SetMoveSpeed(kSpeed);
    const bool isMade = CreatePetActor(pet, loaded);
    if (scale > 0) FeActorManager::SetScale(m_mainActor, scale);
    return isMade;
}

bool TownUnitPet::CreatePetActor(uint32_t pet, const Loaded& loaded)
{
    m_mainActor.Reset();
    m_petTypeID = pet;
    const PetTable* row = pet != 0 ? PetTableMgr::Get().GetTable(pet) : nullptr;
    const ModelResTable* model = row ? FindModelRes(static_cast<int>(row->uiAttachModel)) : nullptr;
    if (!model) return false;

    m_mainActor =
        OwnedActor(FeMap::Instance().AddActor(model->kPath, PlaceWithoutGround(), 1, GetFace(), loaded));
    EnterTown();
    m_curActionName = {};
    Loop(GetInitActionName());
    FeActorManager::SetVisible(m_mainActor, true);
    FeActorManager::SetPos(m_mainActor, PlaceOnGround());
    FeActorManager::SetFace(m_mainActor, GetFace());
    return true;
}

void TownUnitPet::Dispose(bool)
{
    m_mainActor.Reset();
    m_timer.Cancel();
    LeaveTown();
}

bool TownUnitPet::SetUnitAction(BeActionName action, float, float blendTime, bool loops)
{
    if (std::exchange(m_curActionName, action) == action) return false;
    FeActorManager::SetBehavior(m_mainActor, GeShareFunc::GetActionName(action), -1, 1, blendTime, loops);
    return true;
}

void TownUnitPet::CheckCanMove()
{
    if (!m_targetUnit || Distance(m_targetUnit->Place(), Place()) <= kLeash) return;
    Loop(BAN_walk);
    TownSurroundings::Instance().navigate(*this, m_targetUnit->Place() + Vector2{kBeside, 0});
}

void TownUnitPet::RegisteTimer()
{
    m_timer = Timer::RunByTime(3, bind<&TownUnitPet::UpdatePetPos>(this), true);
}

void TownUnitPet::UpdatePetPos()
{
    if (m_mainActor) CheckCanMove();
}

void TownUnitPet::ChangePetPos(float x, float y, float z, float face)
{
    FeActorManager::SetPos(m_mainActor, {x, y, z});
    if (host::Node* object = GetEngineActorObj()) return object->SetLocalDegrees({0, 180, 0});
    FeActorManager::SetFace(m_mainActor, -face);
    m_kUnitData.fFace = -face;
}

} // namespace zolt
