#include "match/parts/UnitBody.h"

#include "actors/map/FeMap.h"
#include "core/nodes/Common.h"
#include "feed/model/MatchFacts.h"
#include "items/rules/ItemLookup.h"
#include "match/components/AnimationEffectComponent.h"
#include "match/components/DeathRemovalEffect.h"
#include "match/components/UnitProperties.h"
#include "match/motion/Ground.h"
#include "match/units/GeUnit.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/ModelResTable.h"

namespace zolt {

namespace {

Vector3 PlaceOf(const GeUnit& unit) { return AtHeight(unit.GetPosition(), unit.GetZ()); }

void Stand(int actor) { FeActorManager::SetBehavior(actor, "stand", 0, 1, 0.2f, true, true); }

void ScaleLike(const GeUnit& unit, int actor)
{
    if (unit.Row().fModelScale > 0) FeActorManager::SetScale(actor, unit.Row().fModelScale);
}

OwnedActor AddModel(int model, Vector3 place, float face)
{
    const ModelResTable* row = model > 0 ? FindModelRes(model) : nullptr;
    return row ? OwnedActor(FeMap::Instance().AddActor(row->kPath, place, row->fResScale, face))
               : OwnedActor();
}

} // namespace

bool UnitBody::CreateActor(uint32_t type)
{
    GeUnit& unit = *m_unit;
    unit.m_kTableData = GetUnitTable(type);
    if (!unit.m_kTableData) return false;
    unit.m_uiClass = unit.Row().uiClassType;

    const ModelResTable* model = ExpectModelRes(Models.ChooseBody(type));
    m_mainActor = OwnedActor(
        FeMap::Instance().AddActor(model ? model->kPath.View() : "", PlaceOf(unit), 1, unit.GetFace()));
    BindAnimationEffects();
    unit.Action.ForgetClips();
    Stand(m_mainActor);
    ScaleLike(unit, m_mainActor);

    m_weaponActor = AddPart(GUDET_WEAPON_R, "Weapon_R");
    m_otherWeaponActor = AddPart(GUDET_WEAPON_L, "Weapon_L");
    if (unit.IsHero() || unit.IsBuilding() || unit.IsBoss() || unit.IsShop()) Mount();
    m_wingActor = AddPart(GUDET_WING, "Wing");
    Stand(m_wingActor);

    FeActorManager::SetFace(GetOrgActor(), unit.GetFace());
    unit.Data.fAttackRange = unit.Row().fAttackRange;
    unit.SetPureFlag(GePureFlag::YinShen);
    unit.SetVisible(false);
    return true;
}

void UnitBody::BindAnimationEffects()
{
    const GeUnit& unit = *m_unit;
    const bool isTrueHero = unit.IsHero() && unit.IsPlayer() && !unit.IsGhost() && !unit.IsDividMan();
    const bool tellsActions = isTrueHero || (unit.IsBoss() && unit.HasBossProperty());
    FeActorManager::WhenLoaded(m_mainActor, "AnimationEffects", [this, tellsActions](host::Node& body) {
        auto* effects = body.Get<AnimationEffectComponent>();
        if (effects) effects->BeginAnew(); // the body may have had another unit
        if (tellsActions) m_animEffectComp = effects;
    });
}

OwnedActor UnitBody::AddPart(GeUnitDefaultEquipType slot, std::string_view node) const
{
    const int model = Models.ChooseEquip(slot);
    if (model <= 0) return {};
    Vector3 place;
    if (!FeActorManager::GetAttachPos(m_mainActor, node, place)) place = PlaceOf(*m_unit);
    OwnedActor part = AddModel(model, place, m_unit->GetFace());
    if (part) FeActorManager::AddAttach(m_mainActor, part, node);
    return part;
}

void UnitBody::Mount()
{
    m_rideActor = AddModel(Models.ChooseEquip(GUDET_RIDER), PlaceOf(*m_unit), m_unit->GetFace());
    if (!m_rideActor) return;
    ScaleLike(*m_unit, m_rideActor);
    FeActorManager::AddAttach(m_rideActor, m_mainActor, "Ride", !m_unit->IsBuilding());
    FeActorManager::SetPos(m_rideActor, PlaceOf(*m_unit));
    Stand(m_rideActor);
}

void UnitBody::DelActor()
{
    // Resets the models before they go back to their pools.
    if (m_unit->HasUnitCarryFlag(BUCF_ISTETANIC)) Pause(false);
    m_unit->Tint.SetColor(COLOR_DEFAULT);
    for (OwnedActor* actor : {&m_weaponActor, &m_otherWeaponActor, &m_wingActor, &m_mainActor, &m_rideActor})
        actor->Reset();
    m_animEffectComp = nullptr;
}

void UnitBody::Pause(bool isPaused) const
{
    FeActorManager::WhenLoaded(GetOrgActor(), "Pause", [actor = GetOrgActor(), isPaused](host::Node&) {
        FeActorManager::PauseBehavior(actor, isPaused);
    });
}

void UnitBody::PutOutEffects() const
{
    for (const int actor : {GetRideActor(), GetActor()})
        FeActorManager::WhenLoaded(actor, "PutOutEffects", [](host::Node& model) {
            if (auto* effects = model.GetInChildren<DeathRemovalEffect>()) effects->OnDisable();
        });
}

std::array<int, 5> UnitBody::Actors() const
{
    return {m_otherWeaponActor, m_weaponActor, m_wingActor, m_mainActor, m_rideActor};
}

AnimationEffectComponent* UnitBody::AnimationEffects() const { return m_animEffectComp.Get(); }

Vector3 UnitBody::GetAttachPos(std::string_view node) const
{
    Vector3 place;
    FeActorManager::GetAttachPos(GetOrgActor(), node, place);
    // A model that is still loading has no position yet.
    return FeActorManager::GetActor(GetOrgActor()) ? place : m_unit->GetDisplayPosition();
}

Vector3 UnitBody::GetAttachPosition(std::string_view node) const
{
    return Common::ParseLogic2VantorCoordinate(GetAttachPos(node));
}

host::Node* UnitBody::GetAttachTransform(std::string_view node) const
{
    host::Node* model = FeActorManager::GetActor(GetOrgActor());
    return node.empty() || !model ? model : Common::FindChild(model, node);
}

Vector3 UnitBody::GetChainAttach(std::string_view node) const
{
    Vector3 place;
    const bool isFound = FeActorManager::GetAttachPos(GetOrgActor(), node, place) ||
                         FeActorManager::GetAttachPos(GetOrgActor(), "Chest_Ref", place);
    return isFound ? place : m_unit->GetDisplayPosition();
}

void UnitBody::OnUnitLoadListener() const
{
    host::Node* model = FeActorManager::GetActor(m_mainActor);
    if (!model) return;
    const auto bindTo = [this](auto& property) {
        property.UnitActorID = m_mainActor;
        property.SetUnitLogicID(m_unit->GetID());
    };
    const int seat = RaceData().GetPlayerSeatByID(m_unit->GetID());
    if (seat == -1 || !m_unit->IsHero()) return bindTo(model->GetOrAdd<UIUnitProperty>());
    UIHeroProperty& property = model->GetOrAdd<UIHeroProperty>();
    bindTo(property);
    property.Seat = seat;
}

} // namespace zolt
