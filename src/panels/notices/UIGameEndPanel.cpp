#include "panels/notices/UIGameEndPanel.h"

#include "actors/table/FeActorManager.h"
#include "base/text/Ids.h"
#include "core/events/Raise.h"
#include "match/camera/GeRaceCamera.h"
#include "match/components/DeathRemovalEffect.h"
#include "match/effects/GeEffectMgr.h"
#include "match/registry/MatchUnits.h"
#include "platform/audio/GeFModAudioManager.h"
#include "platform/audio/GeSoundID.h"
#include "tables/rows/MapInfoTable.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/UITween.h"
#include "ui/windows/UIConfig.h"

namespace zolt {

namespace {

constexpr int kReplacedCameraPriority = 2, kEndCameraPriority = 3;

void PlaySound(uint32_t sound) { GeFModAudioManager::Instance().PlaySound(sound); }

int ExplosionOf(uint32_t building)
{
    switch (building) {
    case String2ID("B062"):
    case String2ID("B014"):
        return 21100;
    case String2ID("B006"):
    case String2ID("B106"):
        return 21101;
    case String2ID("B055"):
        return 21129;
    default:
        return 0;
    }
}

} // namespace

void UIGameEndPanel::OnInit()
{
    Bind(m_view);
    m_startPosition = m_view.taskFinish->GetRect().AnchoredPosition();
    m_events.Add(events::GameWin, [this](int, uint32_t base) { PlayGameEndAnimation(true, base); });
    m_events.Add(events::GameLose, [this](int, uint32_t base) { PlayGameEndAnimation(false, base); });
    m_events.Add(events::TaskFinish, bind<&UIGameEndPanel::OnTaskFinish>(this));
}

void UIGameEndPanel::ShowWinCondition()
{
    const MapInfoTable* map = RaceData().GetMapInfoRes();
    if (RaceData().IsNewRaceGuide5v5Map() || !map || map->iWinID == 0) return;
    Show();
    ShowWinCondition(GetText(map->iWinID));
}

void UIGameEndPanel::ShowWinCondition(std::string_view text)
{
    host::CanvasGroup& group = *m_view.condition;
    group.Owner().SetActive(true);
    group.alpha = 0;
    m_view.conditionText->SetText(text);
    m_winAnimSequence =
        UITween::PlayInTurn({host::FadeTo(group, 1, 2), host::Interval(6), host::FadeTo(group, 0, 2)},
                            {.onComplete = [] { Raise(events::UI_HeroGroupDialogPanel_Show); }});
}

void UIGameEndPanel::HideWinCondition()
{
    m_view.condition->Owner().SetActive(false);
    m_winAnimSequence.Complete();
}

void UIGameEndPanel::OnTaskFinish()
{
    Show();
    host::Image& mark = *m_view.taskFinish;
    mark.Owner().SetActive(true);
    mark.Owner().SetLocalScale({1, 1, 1});
    mark.SetColor({1, 1, 1, 1});
    mark.GetRect().SetAnchoredPosition(m_startPosition);
    m_moveTween = UITween::Play(host::AnchoredMoveTo(mark.GetRect(), m_startPosition + Vector2{0, 300}, 4));
    m_alphaTween =
        UITween::Play(host::FadeTo(mark, 0, 4), {.onComplete = [&mark] { mark.Owner().SetLocalScale({}); }});
}

void UIGameEndPanel::PlayGameEndAnimation(bool hasWon, uint32_t baseBuildingID)
{
    m_isWin = hasWon;
    m_winAnimSequence.Kill(); // its callback would open a dialog over the result
    m_view.condition->Owner().SetActive(false);
    if (baseBuildingID != 0) m_base.id = static_cast<int>(baseBuildingID);
    if (m_base.id == 0) return PlayEffect();

    if (const GeUnit* base = FindUnit(m_base.id))
        m_base = {m_base.id, base->GetTypeID(), base->GetPosition()};
    m_nextStep = Timer::Wait(0, bind<&UIGameEndPanel::PlayCamerMove>(this));
}

void UIGameEndPanel::PlayCamerMove()
{
    GeRaceCamera& camera = GeRaceCamera::Instance();
    camera.RemoveCommandByPriority(kReplacedCameraPriority);
    camera.RemoveCommandByPriority(CameraPriority::Bind); // a look at the target of a cast

    float milliseconds = 0;
    if (const GeUnit* self = ControlledUnit(); self && FindUnit(m_base.id)) {
        const Vector2 way = m_base.position - self->GetPosition();
        const float speed = UIConfig::Instance().UIGameEndCameraMoveSpeed;
        if (speed > 0) milliseconds = std::hypot(way.x, way.y) / speed;
        auto travel = std::make_shared<TweenCameraCommand>(m_base.position.x, m_base.position.y,
                                                           std::max(milliseconds, 1.0f), true);
        travel->Priority = kEndCameraPriority;
        camera.PushCommand(std::move(travel));
    }
    m_nextStep = Timer::Wait(milliseconds / 1000, bind<&UIGameEndPanel::FellBase>(this), nullptr, true);
}

void UIGameEndPanel::FellBase()
{
    if (GeUnit* base = FindUnit(m_base.id)) {
        base->Action.SetUnitAction(BAN_death, 1, 1, true);
        PlaySound(GeSoundID::ESI_BASE_BOMB);
    }
    GeEffectMgr::Instance().AddClientEffect(5000, ExplosionOf(m_base.type), 0, m_base.position.x,
                                            m_base.position.y, RaceData().GetSelfCamp());
    PlayShakeAnimation(false);
    PlayEffect();
}

void UIGameEndPanel::PlayShakeAnimation(bool shakesWindow) const
{
    const GeUnit* base = FindUnit(m_base.id);
    const host::Node* body = base ? FeActorManager::GetActor(base->Body.GetActor()) : nullptr;
    if (auto* fall = body ? body->GetInChildren<DeathRemovalEffect>() : nullptr)
        fall->PlayShakeAnimation(shakesWindow ? "shake_victory" : fall->ShakeAnimationName);
}

void UIGameEndPanel::PlayEffect()
{
    Show();
    m_nextStep = Timer::Wait(RaceData().IsRaceMap() ? 4 : 0, bind<&UIGameEndPanel::ShowResult>(this));
}

void UIGameEndPanel::ShowResult() const
{
    m_view.victory->SetActive(m_isWin);
    m_view.defeat->SetActive(!m_isWin);
    PlaySound(m_isWin ? GeSoundID::ESI_GAME_WIN : GeSoundID::ESI_GAME_LOSE);
    if (m_isWin) PlayShakeAnimation(true);
}

} // namespace zolt
