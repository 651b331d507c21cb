#include "match/parts/UnitAction.h"

#include "actors/table/FeActorManager.h"
#include "base/math/Numbers.h"
#include "base/math/Random.h"
#include "feed/model/GeShareFunc.h"
#include "feed/model/MatchFacts.h"
#include "match/components/AnimationEffectComponent.h"
#include "match/effects/GeEffectMgr.h"
#include "match/units/GeUnit.h"
#include "tables/rows/HeroSkinConfigTable.h"

namespace zolt {

namespace {

constexpr int kBaseDeathTime = 5000;
constexpr int kSpellGrace = 50; // milliseconds that a spell continues when another action is requested

constexpr int kAttacks[] = {BAN_attack, BAN_attack1, BAN_attack2, BAN_attack3, BAN_attack4, BAN_attack5};
constexpr int kAttacksWithTrail[] = {BAN_attack, BAN_attack1, BAN_attack2};
constexpr int kLasting[] = {BAN_walk, BAN_death, BAN_death_1};
constexpr int kEndSpell[] = {BAN_death, BAN_spell, BAN_demorph, BAN_huiCheng, BAN_huiCheng1};

bool IsAmong(std::span<const int> actions, int action) { return std::ranges::count(actions, action) > 0; }

bool IsAction(int action) { return action >= 0 && action < BAN_ActionNum; }

void PlayClip(int actor, std::string_view clip, float speed, float blendSeconds, bool loops)
{
    FeActorManager::SetBehavior(actor, clip, 0, speed, blendSeconds, loops, true);
}

int ClipTime(int actor, std::string_view clip)
{
    return std::max(0, toInt(FeActorManager::GetActionTime(actor, clip) * 1000));
}

} // namespace

bool UnitAction::SetUnitAction(int action, float speed, float blendSeconds, bool mustChange, bool loop)
{
    if (!IsAction(action)) return false;
    if (m_unit->HasProperty(UNIT_PROPERTY_BASEBUILDING) && !mustChange) {
        m_deathActionTime = kBaseDeathTime;
        return true;
    }
    if (action == BAN_stand && m_unit->IsDead()) return true;

    const Request request{action, speed < 0 ? 1 : speed, blendSeconds, loop};
    const int now = MatchTime();
    if (!mustChange && QueueBehindCurrent(request, now)) return true;

    Begin(action, now);
    if (m_unit->IsInMorphState() && m_lastActionAllTime == 0) return false;
    const std::string& clip = GeShareFunc::GetActionName(m_curActionName);
    TellBody(clip);
    m_next.action = BAN_Null;
    Play(request, clip);
    return true;
}

/// Queues the request if a spell or the end of a morph is playing, which must not be interrupted at once.
bool UnitAction::QueueBehindCurrent(const Request& request, int now)
{
    const int end = m_lastActionSetTime + m_lastActionAllTime;
    const bool isSpell = m_curActionName == BAN_spell && !IsAmong(kEndSpell, request.action);
    if (end < now || !(isSpell || m_curActionName == BAN_demorph)) return false;

    if (!isSpell || request.action == BAN_stand)
        m_nextActionStartTime = end;
    else if (request.action != m_next.action)
        m_nextActionStartTime = std::min(now + kSpellGrace, end);
    m_next = request;
    return true;
}

void UnitAction::Begin(int action, int now)
{
    m_lastActionSetTime = now;
    Choose(action);
    const bool hasNoClip = m_lastActionAllTime == 0;
    if (action == BAN_attack) {
        const int variant = Random::Range(0, 2) == 0 ? BAN_attack : BAN_attack1;
        if (FeActorManager::HasBehavior(m_unit->Body.GetActor(), GeShareFunc::GetActionName(variant)))
            Choose(variant);
    }
    if (action == BAN_attack2 && hasNoClip) Choose(BAN_attack);
    if ((action == BAN_huiCheng || action == BAN_huiCheng1) && hasNoClip) Choose(BAN_stand);
}

void UnitAction::Choose(int action)
{
    m_curActionName = action;
    m_lastActionAllTime = GetActionTime(action);
}

void UnitAction::TellBody(const std::string& clip)
{
    AnimationEffectComponent* effects = m_unit->Body.AnimationEffects();
    if (!effects) return;
    effects->OnChangeAction(clip);
    if (m_curActionName != BAN_death || m_lastActionAllTime <= 0) return;
    DeathFade fade;
    effects->GetDeathAlphaTime(fade.start, fade.clipEnd, fade.duration);
    m_unit->Tint.SetDeathFade(fade);
}

void UnitAction::Play(const Request& request, const std::string& clip)
{
    if (IsAmong(kAttacks, m_curActionName)) return PlayAttack(request, clip);
    if (m_curActionName == BAN_death || m_curActionName == BAN_death_1) return PlayDeath(request, clip);
    if (m_curActionName == BAN_walk) return PlayWalk(request);

    const int body = m_unit->Body.GetActor(), ride = m_unit->Body.GetRideActor();
    const auto play = [&](int actor, std::string_view name, bool loops) {
        PlayClip(actor, name, request.speed, request.blendSeconds, loops);
    };
    if (m_curActionName == BAN_stand && IsCharging()) {
        play(body, "spell-2_3", true);
    } else if (m_curActionName == BAN_stand) {
        play(body, clip, true);
        play(ride, clip, true);
    } else if (m_curActionName == BAN_spell) {
        play(body, clip, false);
        play(ride, "stand", false);
    } else {
        play(body, clip, request.loop);
        const bool rideJoins = FeActorManager::HasBehavior(ride, clip);
        play(ride, rideJoins ? std::string_view(clip) : "stand", request.loop || !rideJoins);
    }
}

void UnitAction::PlayAttack(const Request& request, const std::string& clip)
{
    const float speed = AttackSpeed();
    const int ride = m_unit->Body.GetRideActor();
    PlayClip(m_unit->IsBuilding() ? ride : m_unit->Body.GetActor(), clip, speed, request.blendSeconds, false);
    if (!m_unit->IsBuilding()) PlayClip(ride, "stand", 1, request.blendSeconds, true);

    m_next = {.action = BAN_stand, .loop = true};
    m_nextActionStartTime = m_lastActionSetTime + toInt(static_cast<float>(m_lastActionAllTime) / speed);
    PlayKnifeLight();
}

void UnitAction::PlayDeath(const Request& request, const std::string& clip)
{
    const int ride = m_unit->Body.GetRideActor();
    m_unit->Marks.TouchUnSelected(UNIT_SELECTED_ALL);
    PlayClip(m_unit->Body.GetActor(), clip, request.speed, request.blendSeconds, false);
    PlayClip(ride, clip, request.speed, request.blendSeconds, false);
    m_deathActionTime = std::max(ClipTime(ride, clip), m_lastActionAllTime);
    m_unit->ClrPureFlag(GePureFlag::StartPathFinder);
}

void UnitAction::PlayWalk(const Request& request)
{
    const int body = m_unit->Body.GetActor();
    // Outside fights the walk is requested in every frame, so a clip that plays already goes on.
    const auto walk = [&](int actor, std::string_view clip, float speed) {
        FeActorManager::SetBehavior(actor, clip, 0, speed, request.blendSeconds, true, false);
    };
    if (IsCharging()) return walk(body, "spell-2_4", request.speed);

    const bool strolls = m_unit->IsLongOutOfFight(MatchTime()) && FeActorManager::HasBehavior(body, "walk-1");
    const UnitTable& row = m_unit->Row();
    float speed = row.fOrgMoveSpeed > 0 ? m_unit->GetMoveSpeed() / row.fOrgMoveSpeed : 1;
    if (row.fWalkActionSpeed > 0) speed *= row.fWalkActionSpeed;
    for (const int actor : {body, m_unit->Body.GetRideActor()})
        walk(actor, strolls ? "walk-1" : "walk", std::clamp(speed, 0.1f, 1.6f));
}

float UnitAction::AttackSpeed() const
{
    const int usual = m_unit->GetOrgAttackCD(), actual = m_unit->GetAttackCD();
    return usual > 0 && actual > 0 ? static_cast<float>(usual) / static_cast<float>(actual) : 1;
}

bool UnitAction::IsCharging() const
{
    return m_unit->IsLocalPlayer() && RaceData().GetXuLiSkillTypeID() != 0;
}

void UnitAction::Update()
{
    if (m_next.action == BAN_Null || MatchTime() < m_nextActionStartTime) return;
    const Request due = std::exchange(m_next, {}); // an attack queues the stand that follows it
    m_curActionName = BAN_Null;
    if (m_unit->IsDead() && due.action == BAN_demorph) m_unit->SetVisible(false);
    SetUnitAction(due.action, due.speed, due.blendSeconds, false, due.loop);
}

void UnitAction::PlayOnNewBody()
{
    if (IsAmong(kLasting, m_curActionName)) SetUnitAction(m_curActionName, 1, 0.2f, true);
}

int UnitAction::GetActionTime(int action)
{
    if (!IsAction(action)) return 0;
    int& time = m_actionTimeMap[static_cast<size_t>(action)];
    const int body = m_unit->Body.GetActor();
    if (time < 0 && FeActorManager::GetActor(body)) time = ClipTime(body, GeShareFunc::GetActionName(action));
    return time;
}

void UnitAction::PlayKnifeLight() const
{
    if (!IsAmong(kAttacksWithTrail, m_curActionName)) return;
    const auto index = std::ranges::find(kAttacksWithTrail, m_curActionName) - kAttacksWithTrail;
    const HeroSkinConfigTable* skin = m_unit->Body.Models.GetHeroSkinConfig();
    int model = skin ? skin->iKnifeLight.At(index) : 0;
    if (model < 1) model = m_unit->Row().iKnifeLight.At(index);
    if (model < 1) return;
    GeEffectMgr::Instance().AddClientEffect(3000, model, 0, m_unit->GetDisplayX(), m_unit->GetDisplayY(),
                                            m_unit->GetCamp(), m_unit->GetTargetFace(), false,
                                            toInt(1000 / AttackSpeed()));
}

} // namespace zolt
