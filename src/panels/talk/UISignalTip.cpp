#include "panels/talk/UISignalTip.h"

#include "core/log/Q7Debug.h"
#include "match/dispatch/TeamSignal.h"
#include "match/map/MatchSprites.h"
#include "match/registry/MatchUnits.h"
#include "platform/audio/GeFModAudioManager.h"
#include "platform/audio/GeSoundID.h"
#include "tables/texts/TableTexts.h"
#include "ui/windows/UIConfig.h"

#include <algorithm>

namespace zolt {

namespace {

using enum SignalMessageType;

constexpr std::string_view kTargetFormat = "<color=#00FF01FF>{0} </color> {1} <color=#ff00aa>{2}</color>";

struct SignalKind
{
    SignalMessageType type;
    std::string_view text;
    bool hasTarget = false;
};

constexpr SignalKind kKinds[] = {
    {Attack, "T0001"},       {Defend, "T0002"},      {Muster, "T0004"},
    {Disappear, "T0003"},    {NoticeRune, "T0101"},  {AttackTarget, "T0005", true},
    {Notice, "T0006", true}, {Guard, "T0007", true},
};

/// The voice for a target, such as "protect the tower" or "attack the hero"; 0 if there is none.
uint32_t CallAbout(const GeUnit& target, bool isFriend)
{
    using namespace GeSoundID;
    if (target.HasProperty(UNIT_PROPERTY_TOWER)) return isFriend ? ESI_PROTECT_TOWER : ESI_ATTACK_TOWER;
    if (target.HasProperty(UNIT_PROPERTY_BASEBUILDING)) return isFriend ? ESI_PROTECT_BASE : ESI_ATTACK_BASE;
    if (target.IsHero()) return isFriend ? ESI_PROTECT_HERO : ESI_ATTACK_HERO;
    return target.HasProperty(UNIT_PROPERTY_ISBOSS) ? ESI_ATTACK_BOSS : 0;
}

} // namespace

void UISignalTip::Face::Show(const GeUnit* unit) const
{
    std::shared_ptr<host::Sprite> picture;
    const bool isShown = unit && unit->TryGetUnitTableIconSprite(picture);
    if (isShown) icon->SetSprite(std::move(picture));
    root->SetActive(isShown);
}

void UISignalTip::Init(host::Node& root)
{
    m_view = BindView<View>(root);
    root.SetActive(false);
}

void UISignalTip::OnUpdate(float milliseconds)
{
    if (!m_view.root->IsActive()) return;
    m_remaining -= milliseconds;
    if (m_remaining <= 0) m_view.root->SetActive(false);
}

void UISignalTip::AddSignalTip(const EventPararmsSignalMessage& signal)
{
    const GeUnit* sender = FindUnit(signal.HeroId);
    const SignalMessageType type = signal.SignalMessageType;
    if (!sender || type == None || type == QuickMessage) return;
    const auto kind = std::ranges::find(kKinds, type, &SignalKind::type);
    if (kind == std::end(kKinds))
        return Q7Debug::LogError(Format("a signal of the kind {0} has no tip", static_cast<int>(type)));

    const std::string text = GetText(kind->text);
    const bool isAboutPoint = type == Notice && signal.TargetHeroId == 0;
    if (kind->hasTarget && !isAboutPoint) return ShowAboutTarget(*sender, text, signal.TargetHeroId);
    AddSystemMessage(signal.HeroId, text, UIConfig::Instance().SignalTipShowDuration);
}

void UISignalTip::ShowAboutTarget(const GeUnit& sender, std::string_view text, int targetId)
{
    const GeUnit* target = FindUnit(targetId);
    if (!target) return;
    const bool isFriend = target->GetCamp() == sender.GetCamp();
    if (const uint32_t call = CallAbout(*target, isFriend)) GeFModAudioManager::Instance().PlaySound(call);

    m_view.sender.Show(&sender);
    m_view.target.Show(target->IsHero() || target->IsBuilding() || CountsAsBoss(*target) ? target : nullptr);
    m_view.target.ground->SetSprite(
        MatchSprites::Instance().GetRaceAtlasSprite(isFriend ? "wofangtx" : "difangtx"));
    Show(Format(kTargetFormat, "", text, ""), UIConfig::Instance().SignalTipShowDuration);
}

void UISignalTip::AddSystemMessage(int unitId, std::string_view text, int seconds)
{
    m_view.sender.Show(FindUnit(unitId));
    m_view.target.Show(nullptr);
    if (!text.empty()) Show(text, seconds);
}

void UISignalTip::Show(std::string_view text, int seconds)
{
    m_view.text->SetText(text);
    m_view.root->SetActive(true);
    m_remaining = static_cast<float>(seconds) * 1000;
}

} // namespace zolt
