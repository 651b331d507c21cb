#include "town/units/TownUnitActing.h"

#include "actors/table/FeActorManager.h"
#include "feed/model/GeShareFunc.h"
#include "host/motion/SpringBone.h"
#include "match/components/AnimationEffectComponent.h"

namespace zolt {

bool HasAction(int actor, BeActionName action)
{
    return FeActorManager::HasBehavior(actor, GeShareFunc::GetActionName(action));
}

std::optional<BeActionName> TownUnitActing::Choose(BeActionName wanted, BeActionName current, int body,
                                                   int mount) const
{
    if (wanted == BAN_walk && HasFlag(Fly) && (HasAction(mount, BAN_fly) || HasAction(body, BAN_fly)))
        wanted = BAN_fly;
    const bool isCasting = current >= BAN_spell && current <= BAN_spell5;
    const bool isBodyNew = current == BAN_Null;
    if (wanted == current || (HasFlag(useSkill) && !isCasting && !isBodyNew)) return std::nullopt;
    return wanted == BAN_spell4 && !HasAction(body, BAN_spell4) ? BAN_attack1 : wanted;
}

void TownUnitActing::TakeBody(host::Node& body, BeActionName current)
{
    const auto bones = body.GetAllInChildren<host::SpringBone>();
    m_dynamicBones.assign(bones.begin(), bones.end());
    UpdateDynamicBones(current == BAN_idle);
    auto* effects = body.GetInChildren<AnimationEffectComponent>(true);
    m_effectComp = effects && effects->IsEnabled() ? effects : nullptr;
}

void TownUnitActing::ForgetBody()
{
    m_effectComp = nullptr;
    m_dynamicBones.clear();
}

void TownUnitActing::TellEffects(BeActionName action)
{
    if (m_effectComp) m_effectComp->OnChangeAction(GeShareFunc::GetActionName(action));
}

void TownUnitActing::UpdateDynamicBones(bool areEnabled)
{
    for (const Ref<host::SpringBone>& bone : m_dynamicBones)
        if (bone) bone->SetEnabled(areEnabled);
}

} // namespace zolt
