#include "hud/pops/PopMessageManager.h"

#include "base/containers/CommonObjPool.h"
#include "core/log/Q7Debug.h"
#include "core/resources/GameResource.h"
#include "feed/model/MatchFacts.h"
#include "host/draw/Layers.h"
#include "host/scene/Template.h"
#include "host/ui/Canvas.h"
#include "hud/bars/OverUnits.h"
#include "match/camera/CameraManager.h"
#include "match/effects/GeEffectMgr.h"
#include "match/registry/MatchUnits.h"
#include "match/units/GeUnit.h"
#include "platform/audio/GeFModAudioManager.h"
#include "platform/audio/GeSoundID.h"
#include "tables/rows/SkillTable.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/TemplatePool.h"

namespace zolt {

namespace {

using Pooled = Ref<host::Node>;
using Pools = CommonObjPoolMgr<Pooled>;

constexpr int kSortingOrder = -2; // over the bars, below the windows
constexpr int kEffectMilliseconds = 3000;
constexpr int kCoinsModel = 5;

bool MaySee(const GeUnit& attacker, const GeUnit& defender, int type)
{
    if (type != BSDT_GOLDEN)
        return IsOwnCamp(defender) || defender.Sight.IsVisibleToCamp(attacker.GetCamp()) != kHiddenFromCamp;
    const GeUnit* hero = FindLocalHero();
    return hero && (hero == &attacker || hero->GetPlayer() == attacker.GetPlayer());
}

void ShowCriticalHit(const GeUnit& attacker, const GeUnit& defender, int seat)
{
    const Vector2 way = defender.GetPosition() - attacker.GetPosition();
    GeEffectMgr::Instance().AddClientEffect(kEffectMilliseconds, RaceData().GetCrititleEffect(seat),
                                            defender.GetID(), defender.GetX(), defender.GetY(),
                                            defender.GetCamp(), std::atan2(way.y, way.x));
}

void ShowCoins(const GeUnit& defender)
{
    const uint32_t kind = defender.Row().uiClassType;
    const MatchUnit* self = RaceData().GetSelfUnit();
    if (!self ||
        (kind != UNIT_CLASSTYPE_SOLIDER && kind != UNIT_CLASSTYPE_MACHINE && kind != UNIT_CLASSTYPE_MONST))
        return;
    GeEffectMgr::Instance().AddClientEffect(kEffectMilliseconds, kCoinsModel, 0, defender.GetX(),
                                            defender.GetY(), self->GetCamp());
    GeFModAudioManager::Instance().PlaySound(GeSoundID::ESI_GOLD, defender.GetX(), defender.GetY());
}

/// Hides a pop and returns it to its pool, or destroys it if the pool is gone.
void Recycle(HUDPopTween& pop, const std::string& style)
{
    if (!Pools::Instance().AllPool().Contains(style)) return pop.Owner().Destroy();
    pop.Show(false);
    Pools::Instance().Release(style, &pop.Owner());
}

} // namespace

template<class Pop>
void PopMessageManager::RegisterPool(std::string_view style)
{
    RegisterTemplatePool("UI/UI_3DPrefab/PopTextMesh", std::string(style),
                         [name = std::string(style)](host::Node& original) -> host::Node& {
                             PopMessageManager& manager = Instance();
                             host::Node& place = host::Node::Create(name, &manager.Owner());
                             original.Clone(&host::Node::Create("Screen", &place));
                             Pop& pop = place.Add<Pop>();
                             pop.SetComplete({&pop, [&pop, name] { Recycle(pop, name); }});
                             pop.Show(false);
                             std::erase(manager.m_pops, nullptr);
                             manager.m_pops.emplace_back(&pop);
                             return pop.Owner();
                         });
}

void PopMessageManager::RegisterPools()
{
    for (const std::string_view style : {HUDHpMessage_Attack, HUDHpMessage_AddHp, HUDHpMessage_Mofa,
                                         HUDHpMessage_Absolute, HUDHpMessage_Money, HUDHpMessage_Ordinary,
                                         HUDHpMessage_Exp, HUDHpMessage_FlyUp, HUDHpMessage_FlyUp2})
        RegisterPool<HUDPopTween>(style);
    for (const std::string_view style : {HUDHpMessage_Static, HUDCustomMessage_Text})
        RegisterPool<HUDPopCustomTween>(style);
}

void PopMessageManager::OnCreate()
{
    Owner().layer = host::Layers::kUi;
    Owner().GetOrAdd<host::RectTransform>();
    Owner().GetOrAdd<host::CanvasScaler>().fitsBoth = true;
    Owner().GetOrAdd<host::Canvas>().sortingOrder = kSortingOrder;
}

void PopMessageManager::OnLateFrame()
{
    const ScreenView view;
    for (const Ref<HUDPopTween>& pop : m_pops)
        if (pop && pop->IsPlaying()) pop->FollowCamera(view);
}

std::string_view PopMessageManager::StyleOf(int type, int subType)
{
    switch (type) {
    case BSDT_DAMAGE:
        if (subType == SKILL_ATTACKTYPE_ABSOLUTE) return HUDHpMessage_Absolute;
        for (const int plain : {SKILL_ATTACKTYPE_NORMAL, SKILL_ATTACKTYPE_PIERCE, SKILL_ATTACKTYPE_HERO,
                                SKILL_ATTACKTYPE_SKILL})
            if (subType == plain) return HUDHpMessage_Ordinary;
        return {};
    case BSDT_CRITILE:
        if (subType == SKILL_ATTACKTYPE_NORMAL) return HUDHpMessage_Attack;
        return subType == SKILL_ATTACKTYPE_MAGIC ? HUDHpMessage_Mofa : std::string_view();
    case BSDT_ADD_LIFE:
        return HUDHpMessage_AddHp;
    case BSDT_GOLDEN:
        return HUDHpMessage_Money;
    case BSDT_EXP:
        return HUDHpMessage_Exp;
    case BSDT_SHIELDDAMAGE:
    case BSDT_DENY:
    case BSDT_AVOID:
        return HUDHpMessage_Ordinary;
    default:
        return {};
    }
}

std::string PopMessageManager::GetTextMeshCritNum(std::string_view critNum, std::string_view critIcon)
{
    std::string text = GameResource::IsValidPath(critIcon) ? Format("<sprite={0}>", critIcon) : "";
    for (const char digit : critNum)
        text += Format("<sprite={0}>", digit);
    return text;
}

bool PopMessageManager::IsOutScreen(Vector3 pos)
{
    const ScreenView view;
    return !view.Shows(view.Project(pos));
}

void PopMessageManager::AddPop(GeUnit& attacker, GeUnit& defence, int type, int subType,
                               std::string_view value, int shareExp)
{
    const std::string_view style = StyleOf(type, subType);
    if (style.empty() || defence.IsOutScreen() || !MaySee(attacker, defence, type)) return;

    const Vector3 pos = defence.Body.GetAttachPosition("Origin_Ref");
    if (style == HUDHpMessage_Attack) {
        const int seat = RaceData().GetPlayerSeatByID(attacker.GetID());
        ShowMessage(style, pos, GetTextMeshCritNum(value, RaceData().GetCritileIconEffect(seat)));
        ShowCriticalHit(attacker, defence, seat);
    } else if (type == BSDT_EXP) {
        ShowMessage(style, pos, std::to_string(shareExp));
    } else if (type == BSDT_DENY) {
        ShowMessage(style, pos, GetText("LR787"));
    } else if (type == BSDT_AVOID) {
        ShowMessage(style, pos, GetText("LR802"));
        if (attacker.GetWeaponType() == 0) attacker.Voice.PlayAttackedSound();
    } else {
        ShowMessage(style, pos, value);
        if (type == BSDT_GOLDEN && !IsOutScreen(pos)) ShowCoins(defence);
    }
}

template<class Pop>
Pop* PopMessageManager::GetHudPopTweenCache(std::string_view messageType)
{
    const Pooled node = Pools::Instance().Get(std::string(messageType));
    Pop* pop = node ? node->Get<Pop>() : nullptr;
    if (pop)
        pop->Show(true);
    else
        Q7Debug::LogErrorFormat("资源不存在{0}", messageType);
    return pop;
}

void PopMessageManager::ShowMessage(std::string_view messageType, Vector3 pos, std::string_view message)
{
    if (message.empty() || !CameraManager::Instance().GetMainCamera()) return;
    HUDPopTween* pop = GetHudPopTweenCache<HUDPopTween>(messageType);
    if (!pop) return;
    pop->SetPostion(pos);
    pop->SetValue(message);
    pop->Play();
}

void PopMessageManager::ShowCustomMessage(std::string_view messageType, std::string_view message, float time,
                                          Vector3 pos, BeFontEffectSize size, int followTarget)
{
    if (message.empty() || !CameraManager::Instance().GetMainCamera() || IsOutScreen(pos)) return;
    HUDPopCustomTween* pop = GetHudPopTweenCache<HUDPopCustomTween>(messageType);
    if (!pop) return;
    pop->Init(message, time / 1000, pos, size, followTarget);
    pop->Play();
}

} // namespace zolt
