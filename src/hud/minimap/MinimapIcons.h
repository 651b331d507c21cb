#pragma once

#include "base/Handler.h"
#include "base/containers/OrderedMap.h"
#include "feed/model/GeFormulaInfo.h"
#include "host/ui/Image.h"
#include "hud/minimap/MinimapGeometry.h"
#include "hud/minimap/MinimapView.h"
#include "ui/windows/UIView.h"

namespace zolt {

struct UnitTable;

/// Leaves the touches on an icon or mark to the map below, whatever its template says.
void LetTouchesThrough(const host::Node& mark);

/// The icons and flags on the minimap, with their pools.
class MinimapIcons final : public MinimapView
{
public:
    explicit MinimapIcons(const MinimapGeometry& geometry) : m_geometry(geometry) {}
    void Init(host::Node& window);

    /// Called with the node of the clicked icon. The node's name is the unit's id.
    Handler<host::Node&> onClick;
    /// Called with the id of a boss that has got its icon.
    Handler<int> onBossAdded;
    /// Makes the icons of heroes, buildings and bosses clickable.
    void EnableCilckIcon(bool isEnabled);
    /// Updates the positions of all icons, after the map has changed to another part of the ground.
    void PlaceAnew();
    /// The node of a unit's icon, or null.
    host::Node* FindIcon(int id) const;

    void AddObservationTarget(int objectId, uint32_t classType, int camp, Vector3 worldPos,
                              std::string_view sprite) override;
    void DelObservationTarget(int objectId) override;
    void SetObservationTargetActive(int objectId, bool isActive) override;
    void UpdateObservationTargetPos(int objectId, float face, Vector3 worldPos, uint32_t typeID) override;
    void UpdateTypeID(const BeShareMapPointData& point) override;
    void UpdateCamp(const BeShareMapPointData& point) override;
    void UpdateCamp(const GeUnit& unit) override;
    void AddMonsterFlag(const MonsterPointConfig& config) override;
    void AddMonsterFlag(int objectId, uint32_t typeId, float fx1, float fy1, float fx2, float fy2) override;
    void ShowMonsterFlag(const MonsterPointConfig& config, bool isShown) override;
    void AddTaskFlag(int objectId, float fx, float fy, int state);
    void UpdateTaskFlag(int objectId, int state) override;

private:
    struct View : UIView
    {
        Ref<host::Node> otherIcon = OptionalChild("StaticNode/ModelNode").Hidden();
        Ref<host::Node> heroIcon = Child("StaticNode/IconBg").Hidden();
        Ref<host::Node> heroNode = Child("HeroNode");
        Ref<host::Node> soldierNode = Child("SoldierNode");
        Ref<host::Node> monsterNode = Child("MonsterNode");
        Ref<host::Node> taskNode = Child("TaskNode");
    };

    struct UIMiniIcon : UIView
    {
        Ref<host::Image> ground = Own();                   // of a hero's head, in the colour of its camp
        Ref<host::Image> head = OptionalChild("HeroIcon"); // the ground itself for others
        uint32_t classType = 0;
        Vector3 place = {}; // in the world

        void Show(bool isShown) const;
    };

    struct Pool
    {
        size_t limit = 0;
        Ref<host::Node> source = {}, parent = {};
        std::vector<UIMiniIcon> spare = {};
    };

    Pool& PoolOf(uint32_t classType);
    /// Logs an error when the template has no icon for units of this class.
    bool HasIconFor(uint32_t classType);
    UIMiniIcon Take(uint32_t classType, Vector3 worldPos);
    UIMiniIcon TakeMarker(uint32_t classType, Vector3 worldPos, std::shared_ptr<host::Sprite> sprite);
    void Recycle(OrderedMap<int, UIMiniIcon>& icons, int id);
    /// Moves an icon, and hides it if it is outside the map.
    void Place(UIMiniIcon& icon, Vector3 worldPos) const;
    void AddClickIcon(const UIMiniIcon& icon, int id);
    void ShowCamp(int id, const UnitTable& row, uint32_t classType, int camp);

    const MinimapGeometry& m_geometry;
    View m_view;
    Pool m_heroes{3}, m_soldiers{60}, m_others{60};
    OrderedMap<int, UIMiniIcon> m_observationTargets, m_taskFlagMap, m_monsterMap;
    std::vector<std::pair<MonsterPointConfig, UIMiniIcon>> m_raceMonsterList;
    std::vector<Ref<host::Image>> m_clickIconList;
    bool m_takesClicks = false;
};

} // namespace zolt
