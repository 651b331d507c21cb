// Chat, signals and votes, the card of a target nearby, and the area in which the screen is dragged.

#include "app/match/windows/MatchWindows.h"
#include "hud/minimap/UIMinimap.h"
#include "match/registry/MatchUnits.h"
#include "panels/talk/GuaJiPanel.h"
#include "panels/talk/UIDragScreen.h"
#include "panels/talk/UINearbyTargetAttributesPanel.h"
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

void ShowArmor(UINearbyTargetAttributesPanel& panel, const WindowMessage& message)
{
    const GeUnit* unit = message.aiDatas.size() == 5 ? FindUnit(message.iUnitID) : nullptr;
    if (!unit) return;
    const float armor = static_cast<float>(message.aiDatas[0]) / 100;
    if (CountsAsBoss(*unit)) panel.SetBossArmorValueByQuery(message.iUnitID, armor);
    if (unit->IsBuilding()) panel.SetBuildingAromrValueByQuery(message.iUnitID, armor);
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
    windows.Route<UINearbyTargetAttributesPanel>(BWT_QUERY_UNIT_ATTR, ShowArmor);
}

} // namespace zolt
