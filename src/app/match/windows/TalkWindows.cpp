// Chat, signals and votes, the card of a target nearby, and the area in which the screen is dragged.

#include "app/match/windows/MatchWindows.h"
#include "controls/sticks/UIDragScreen.h"
#include "hud/minimap/UIMinimap.h"
#include "panels/nearby/UINearbyTargetAttributesPanel.h"
#include "panels/talk/GuaJiPanel.h"
#include "panels/talk/UIQuickMessagePanel.h"
#include "panels/talk/UISignalPanel.h"
#include "platform/audio/GeFModAudioManager.h"
#include "platform/audio/GeSoundID.h"

namespace zolt {

namespace {

void TellAndMark(WindowMessage& message)
{
    constexpr std::string_view kMark = "UI_minimap2";
    UISignalPanel::AddSystemTip(message.iUnitID, ResolveText(message, message.iSkillID));
    const auto seconds = static_cast<float>(message.iRemoveTime / 1000);
    if (message.iValue1 != 0)
        UIMinimap::AddMiniMapEffect(static_cast<int>(message.iValue1), kMark, seconds);
    else if (message.fValue1 > 0 && message.fValue2 > 0)
        UIMinimap::AddMiniMapEffect(Vector2{message.fValue1, message.fValue2}, kMark, seconds);
    GeFModAudioManager::Instance().PlaySound(GeSoundID::EST_UIMINIMAP_SIGNAL);
}

} // namespace

void AddTalkWindows(MatchWindows& windows)
{
    windows.Add<UIQuickMessagePanel>();
    windows.Add<UISignalPanel>();
    windows.Add<GuaJiPanel>();
    windows.Add<UINearbyTargetAttributesPanel>();
    windows.Add<UIDragScreen>();

    windows.Route(BWT_SMALLMAP_MESSAGE, TellAndMark);
}

} // namespace zolt
