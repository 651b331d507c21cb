// The window messages that change the scene of the match.

#include "app/match/windows/MatchWindows.h"
#include "base/math/Colors.h"
#include "core/events/Raise.h"
#include "core/log/Q7Debug.h"
#include "feed/MatchScene.h"
#include "feed/model/MatchFacts.h"
#include "match/dispatch/RecordHandlers.h"

namespace zolt {

namespace {

Color ColorIn(const WindowMessage& message)
{
    const auto share = [](auto byte) { return static_cast<float>(byte) / 255; };
    return {share(message.iUnitID), share(message.iID), share(message.iValue1), share(message.iSkillID)};
}

void ColorLight(WindowMessage& message) { Raise(events::UpdateLightColor, ColorIn(message)); }

void ChangeSky(WindowMessage& message)
{
    if (message.bRemove) return Raise(events::OnChangeScenceShaderColor, ColorIn(message));
    Raise(events::OnChangeSceneMaterial, message.iSkillID);
}

void FadeScreen(WindowMessage& message)
{
    UIManager::Instance().DoFade(UIntToColor(static_cast<uint32_t>(message.iSkillID)), message.iRemoveTime,
                                 static_cast<int>(message.iValue1), message.iResID, message.iID > 0);
}

void TakeSeat(WindowMessage& message)
{
    const auto seat = static_cast<int>(message.iValue1);
    SeatHero(seat, message.iID);
    if (const MatchUnit* hero = MatchScene::Current().GetUnitByID(message.iID))
        RaceData().SetPlayerCamp(seat, hero->GetCamp());
}

void LogComboAttack(WindowMessage&)
{
    Q7Debug::Log("===============BWT_COMBOATTACK========================================");
}

} // namespace

void AddSceneRoutes(MatchWindows& windows)
{
    windows.Route(BWT_MAPLIGHT, ColorLight);
    windows.Route(BWT_SKYBOX, ChangeSky);
    windows.Route(BWT_SCREENCOLOR, FadeScreen);
    windows.Route(BWT_HERO_SEAT, TakeSeat);
    windows.Route(BWT_COMBOATTACK, LogComboAttack);
}

} // namespace zolt
