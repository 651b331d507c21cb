#include "hud/bars/OverUnits.h"

#include "feed/model/MatchFacts.h"
#include "host/draw/Camera.h"
#include "match/camera/CameraManager.h"
#include "match/units/GeUnit.h"
#include "tables/rows/MapInfoTable.h"
#include "ui/windows/UIManager.h"

namespace zolt {

Vector3 PointOver(const GeUnit& unit, float height)
{
    return {unit.GetDisplayX() / 100, unit.GetZ() / 100 + height, unit.GetDisplayY() / 100};
}

Vector3 BarOffsetOfMap()
{
    const MapInfoTable* map = RaceData().GetMapInfoRes();
    const auto offset = [map](int index) {
        const float metres = map ? map->fHpOffSet.At(index) : 0;
        return metres == -1 ? 0 : metres;
    };
    return {offset(1), offset(0), 0};
}

ScreenView::ScreenView()
    : m_size{static_cast<float>(UIManager::Instance().ScreenWidth()),
             static_cast<float>(UIManager::Instance().ScreenHeight())}
{
    if (const host::Camera* camera = CameraManager::Instance().GetMainCamera())
        m_worldToClip = camera->WorldToClip();
}

Vector3 ScreenView::Project(Vector3 scenePoint) const
{
    const Vector3 clip = m_worldToClip.Project(scenePoint);
    return {(clip.x + 1) / 2 * m_size.x, (clip.y + 1) / 2 * m_size.y, 0};
}

bool ScreenView::Shows(Vector3 screenPoint, Vector2 margin) const
{
    return screenPoint.x >= -margin.x && screenPoint.x <= m_size.x + margin.x && screenPoint.y >= -margin.y &&
           screenPoint.y <= m_size.y + margin.y;
}

float ExperienceShare(const GeUnit& hero)
{
    const GeFormulaInfo& formula = RaceData().FormulaInfo;
    const int start = formula.GetLevelUpExp(hero.GetLevel(), 0);
    const int span = formula.GetLevelUpExp(hero.GetLevel() + 1, 0) - start;
    return span > 0 ? static_cast<float>(hero.GetExp() - start) / static_cast<float>(span) : 1;
}

} // namespace zolt
