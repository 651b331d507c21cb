#include "hud/minimap/MinimapIcons.h"

#include "core/log/Q7Debug.h"
#include "core/resources/GameResource.h"
#include "feed/model/MatchFacts.h"
#include "host/draw/SpriteRenderer.h"
#include "host/scene/Template.h"
#include "hud/bars/CampOrder.h"
#include "hud/minimap/MinimapController.h"
#include "match/registry/MatchUnits.h"
#include "match/units/GeUnit.h"
#include "tables/lookup/TableLookup.h"
#include "ui/helpers/AtlasSprites.h"
#include "ui/helpers/RectTransformEx.h"
#include "ui/touch/EventTriggerListener.h"

namespace zolt {

namespace {

using SpritePtr = std::shared_ptr<host::Sprite>;

constexpr int kUnlistedId = std::numeric_limits<int>::max();
constexpr CampSprites kTmpIconBg{"tx_bg_01", "tx_bg_02", "tx_bg_03", "tx_bg_04"};
constexpr std::string_view kTaskSprites[] = {"map_renwu01", "map_renwu02", "map_renwu"}; // by state, from 1

bool IsSoldier(uint32_t classType)
{
    return classType == UNIT_CLASSTYPE_SOLIDER || classType == UNIT_CLASSTYPE_MACHINE;
}

SpritePtr SoldierSprite(int camp)
{
    return RaceSprite(camp == RaceData().GetSelfCamp() ? "own_xiaobing" : "enemy_xiaobing");
}

/// A sprite of the match's atlas, or null.
SpritePtr FindRaceSprite(std::string_view name)
{
    const auto atlas = GameResource::LoadSpriteAtlas(GameResource::ATLAS_RACE);
    return atlas ? atlas->Find(name) : nullptr;
}

/// The icon in the colour of the unit's side, if there is one, else the plain icon.
SpritePtr GetIcon(int camp, std::string_view name)
{
    constexpr int kFirstNeutralCamp = 13;
    if (camp < kFirstNeutralCamp)
        if (SpritePtr sided =
                FindRaceSprite(Format("{0}{1}", camp == RaceData().GetSelfCamp() ? "own_" : "enemy_", name)))
            return sided;
    return name.empty() ? nullptr : RaceSprite(name);
}

void SetHeroIconBg(host::Image& background, int id, int camp)
{
    const GeRaceData& race = RaceData();
    const bool isOwn = camp == race.GetSelfCamp();
    std::string_view name =
        SpriteOfCamp(AsSeenBy(race.GetSelfCamp(), kTmpIconBg), camp, isOwn ? "" : kTmpIconBg[0]);
    if (race.IsPeachForrestMap()) name = kTmpIconBg[isOwn ? 0 : 1];
    if (isOwn && id == race.GetLocalPlayerLogicID()) name = "tx_own";
    if (!name.empty()) background.SetSprite(RaceSprite(name));
}

/// Shows a sprite in its own size. Without a sprite the image is hidden.
void ShowAtNativeSize(host::Image& image, SpritePtr sprite)
{
    image.SetEnabled(sprite != nullptr);
    image.SetSprite(std::move(sprite));
    if (image.GetSprite()) image.SetNativeSize();
}

Vector3 MiddleOf(float x1, float y1, float x2, float y2)
{
    return WorldPositionOf(Vector2{x1 + x2, y1 + y2} / 2);
}

/// A template may show soldiers as a sprite of the scene. The map can only show an image.
void TurnIntoImage(host::Node& icon)
{
    if (auto* sprite = icon.Get<host::SpriteRenderer>()) sprite->Destroy();
    auto& image = icon.Add<host::Image>();
    icon.SetLocalScale({1, 1, 1});
    ShowAtNativeSize(image, SoldierSprite(RaceData().GetSelfCamp()));
}

/// The row of a point's unit. Logs an error and returns null when it is missing.
const UnitTable* RowOf(const BeShareMapPointData& point)
{
    const UnitTable* row = GetUnitTable(static_cast<uint32_t>(point.iTypeID));
    if (!row) Q7Debug::LogError(Format("配置为空: {0}", point.iTypeID));
    return row;
}

} // namespace

void LetTouchesThrough(const host::Node& mark)
{
    for (host::Graphic* part : mark.GetAllInChildren<host::Graphic>(true))
        part->touchable = false;
}

void MinimapIcons::UIMiniIcon::Show(bool isShown) const
{
    RectTransformEx::UISetActive(root->GetRect(), isShown);
}

void MinimapIcons::Init(host::Node& window)
{
    m_view = BindView<View>(window);
    const auto soldier = GameResource::Load<host::Template>("UI/UICommon", "SoldierIcon");
    m_soldiers.source = &need(soldier.get(), "the icon of soldiers").Root().Clone(m_view.soldierNode.Get());
    m_soldiers.source->SetActive(false);
    if (!m_soldiers.source->Get<host::Image>()) TurnIntoImage(*m_soldiers.source);
    m_soldiers.parent = m_view.soldierNode;
    m_heroes.source = m_view.heroIcon;
    m_heroes.parent = m_view.heroNode;
    m_others.source = m_view.otherIcon;
    m_others.parent = m_view.monsterNode;

    std::vector<UIMiniIcon> inAdvance(m_soldiers.limit);
    for (UIMiniIcon& icon : inAdvance) {
        icon = Take(UNIT_CLASSTYPE_SOLIDER, {});
        icon.Show(false);
    }
    m_soldiers.spare = std::move(inAdvance);
}

MinimapIcons::Pool& MinimapIcons::PoolOf(uint32_t classType)
{
    return classType == UNIT_CLASSTYPE_HERO ? m_heroes : IsSoldier(classType) ? m_soldiers : m_others;
}

bool MinimapIcons::HasIconFor(uint32_t classType)
{
    const bool hasIcon(PoolOf(classType).source);
    if (!hasIcon) Q7Debug::LogError("mIconMate is null");
    return hasIcon;
}

MinimapIcons::UIMiniIcon MinimapIcons::Take(uint32_t classType, Vector3 worldPos)
{
    Pool& pool = PoolOf(classType);
    UIMiniIcon icon;
    if (pool.spare.empty()) {
        icon = BindView<UIMiniIcon>(pool.source->Clone(pool.parent.Get()));
        if (!icon.head) icon.head = icon.ground;
        LetTouchesThrough(*icon.root);
        icon.root->SetActive(true);
    } else {
        icon = pool.spare.back();
        pool.spare.pop_back();
    }
    icon.classType = classType;
    icon.Show(true);
    Place(icon, worldPos);
    return icon;
}

/// Takes an icon that lies below the others.
MinimapIcons::UIMiniIcon MinimapIcons::TakeMarker(uint32_t classType, Vector3 worldPos, SpritePtr sprite)
{
    const UIMiniIcon icon = Take(classType, worldPos);
    ShowAtNativeSize(*icon.head, std::move(sprite));
    icon.root->SetAsFirstSibling();
    return icon;
}

void MinimapIcons::Recycle(OrderedMap<int, UIMiniIcon>& icons, int id)
{
    if (!icons.Contains(id)) return;
    const UIMiniIcon icon = icons.At(id);
    icons.Remove(id);
    std::erase(m_clickIconList, icon.ground);

    Pool& pool = PoolOf(icon.classType);
    if (pool.spare.size() > pool.limit) return icon.root->Destroy();
    icon.ground->touchable = false;
    icon.Show(false);
    pool.spare.push_back(icon);
}

void MinimapIcons::Place(UIMiniIcon& icon, Vector3 worldPos) const
{
    constexpr Rect kMap{0, 0, MinimapGeometry::kWidth, MinimapGeometry::kHeight};
    const Vector2 point = WithCurrentCamera(m_geometry).ToMap({worldPos.x, worldPos.z});
    icon.place = worldPos;
    PutOnMap(*icon.root, point);
    icon.root->SetActive(kMap.Contains(point));
}

void MinimapIcons::PlaceAnew()
{
    for (auto* icons : {&m_observationTargets, &m_taskFlagMap, &m_monsterMap})
        for (auto& [id, icon] : *icons)
            Place(icon, icon.place);
    for (auto& [camp, flag] : m_raceMonsterList)
        Place(flag, flag.place);
}

void MinimapIcons::AddClickIcon(const UIMiniIcon& icon, int id)
{
    icon.root->SetName(std::to_string(id));
    const uint32_t kind = icon.classType;
    if (kind != UNIT_CLASSTYPE_HERO && kind != UNIT_CLASSTYPE_BUILDING && kind != UNIT_CLASSTYPE_BOSS) return;
    EventTriggerListener::Get(*icon.root).onClick = onClick;
    icon.ground->touchable = m_takesClicks;
    m_clickIconList.push_back(icon.ground);
}

void MinimapIcons::EnableCilckIcon(bool isEnabled)
{
    m_takesClicks = isEnabled;
    for (const Ref<host::Image>& image : m_clickIconList)
        image->touchable = isEnabled;
}

host::Node* MinimapIcons::FindIcon(int id) const
{
    const UIMiniIcon* icon = m_observationTargets.Find(id);
    return icon ? icon->root.Get() : nullptr;
}

void MinimapIcons::AddObservationTarget(int objectId, uint32_t classType, int camp, Vector3 worldPos,
                                        std::string_view sprite)
{
    if (m_observationTargets.Contains(objectId) || !HasIconFor(classType)) return;

    UIMiniIcon icon;
    if (classType == UNIT_CLASSTYPE_HERO) {
        icon = Take(classType, worldPos);
        icon.head->SetSprite(RaceSprite(sprite));
        SetHeroIconBg(*icon.ground, objectId, camp);
        icon.root->SetAsLastSibling();
    } else if (IsSoldier(classType)) {
        icon = Take(classType, worldPos);
        icon.head->SetSprite(SoldierSprite(camp));
    } else {
        icon = TakeMarker(classType, worldPos, GetIcon(camp, sprite));
    }
    if (classType == UNIT_CLASSTYPE_BOSS) onBossAdded(objectId);
    AddClickIcon(icon, objectId);
    if (objectId != kUnlistedId) m_observationTargets.Add(objectId, icon);
}

void MinimapIcons::DelObservationTarget(int objectId)
{
    Recycle(m_observationTargets, objectId);
    Recycle(m_monsterMap, objectId);
}

void MinimapIcons::SetObservationTargetActive(int objectId, bool isActive)
{
    if (isActive && RaceData().IsGuanQiaMap() && m_taskFlagMap.Contains(objectId)) return;
    if (const UIMiniIcon* icon = m_observationTargets.Find(objectId)) icon->Show(isActive);
}

void MinimapIcons::UpdateObservationTargetPos(int objectId, float, Vector3 worldPos, uint32_t typeID)
{
    UIMiniIcon* icon = m_observationTargets.Find(objectId);
    if (!icon) return;
    const bool isPlainMonster =
        icon->classType == UNIT_CLASSTYPE_MONST && typeID != MinimapController::kMuMaId;
    if (!isPlainMonster || !RaceData().IsRaceMap()) Place(*icon, worldPos);
}

void MinimapIcons::UpdateTypeID(const BeShareMapPointData& point)
{
    const UnitTable* row = RowOf(point);
    const UIMiniIcon* icon = m_observationTargets.Find(point.iID);
    if (row && icon && row->uiClassType == UNIT_CLASSTYPE_HERO)
        icon->head->SetSprite(RaceSprite(row->kMapIcon));
}

void MinimapIcons::UpdateCamp(const BeShareMapPointData& point)
{
    if (const UnitTable* row = RowOf(point)) ShowCamp(point.iID, *row, row->uiClassType, point.iCamp);
}

void MinimapIcons::UpdateCamp(const GeUnit& unit)
{
    const UnitTable* row = FindRowBeforeMorph(unit);
    if (!row) return Q7Debug::LogErrorFormat("配置为空 ID:{0}", unit.GetTypeID());
    ShowCamp(unit.GetID(), *row, unit.GetClass(), unit.GetCamp());
}

void MinimapIcons::ShowCamp(int id, const UnitTable& row, uint32_t classType, int camp)
{
    const UIMiniIcon* icon = m_observationTargets.Find(id);
    if (!icon) return;
    if (MinimapClassOf(row, classType) == UNIT_CLASSTYPE_HERO)
        SetHeroIconBg(*icon->ground, id, camp);
    else if (!IsSoldier(classType))
        icon->head->SetSprite(GetIcon(camp, row.kMapIcon));
    else if (IsSoldier(icon->classType))
        icon->head->SetSprite(SoldierSprite(camp));
    else
        Q7Debug::LogError(Format("单位不存在：{0}", id));
}

void MinimapIcons::AddMonsterFlag(const MonsterPointConfig& config)
{
    if (!HasIconFor(UNIT_CLASSTYPE_MONST)) return;
    const UIMiniIcon flag = TakeMarker(
        UNIT_CLASSTYPE_MONST, MiddleOf(config.x1, config.y1, config.x2, config.y2), RaceSprite("map_guai2"));
    flag.Show(false);
    m_raceMonsterList.emplace_back(config, flag);
}

void MinimapIcons::ShowMonsterFlag(const MonsterPointConfig& config, bool isShown)
{
    for (const auto& [camp, flag] : m_raceMonsterList)
        if (camp == config) flag.Show(isShown);
}

void MinimapIcons::AddMonsterFlag(int objectId, uint32_t typeId, float fx1, float fy1, float fx2, float fy2)
{
    const UnitTable* row = GetUnitTable(typeId);
    if (!row || m_monsterMap.Contains(objectId) || !HasIconFor(UNIT_CLASSTYPE_MONST)) return;
    const UIMiniIcon flag = TakeMarker(MinimapClassOf(*row, UNIT_CLASSTYPE_MONST),
                                       MiddleOf(fx1, fy1, fx2, fy2), FindRaceSprite(row->kMapIcon));
    AddClickIcon(flag, objectId);
    m_monsterMap.Add(objectId, flag);
}

void MinimapIcons::AddTaskFlag(int objectId, float fx, float fy, int state)
{
    if (!HasIconFor(UNIT_CLASSTYPE_MONST)) return;
    if (!m_taskFlagMap.Contains(objectId)) {
        const UIMiniIcon flag = Take(UNIT_CLASSTYPE_MONST, WorldPositionOf({fx, fy}));
        flag.root->SetParent(m_view.taskNode.Get(), false);
        m_taskFlagMap.Add(objectId, flag);
    }
    UpdateTaskFlag(objectId, state);
}

void MinimapIcons::UpdateTaskFlag(int objectId, int state)
{
    const UIMiniIcon* flag = m_taskFlagMap.Find(objectId);
    if (flag && state == 0) {
        flag->root->Destroy();
        m_taskFlagMap.Remove(objectId);
        SetObservationTargetActive(objectId, true);
    } else if (flag && state >= 1 && state <= std::ssize(kTaskSprites)) {
        ShowAtNativeSize(*flag->head, RaceSprite(kTaskSprites[state - 1]));
    } else if (!flag && state != 0) {
        if (const GeUnit* unit = FindUnit(objectId)) AddTaskFlag(objectId, unit->GetX(), unit->GetY(), state);
        SetObservationTargetActive(objectId, false);
    }
}

} // namespace zolt
