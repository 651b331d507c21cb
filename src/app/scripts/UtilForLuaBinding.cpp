// The helpers of scripts, with those that are no more than a line.

#include "app/scripts/UtilForLua.h"

#include "core/log/Q7Debug.h"
#include "core/nodes/FeGraph.h"
#include "host/Host.h"
#include "host/motion/ParticleSystem.h"
#include "host/tween/Tween.h"
#include "host/ui/Graphic.h"
#include "items/rules/ItemTexts.h"
#include "match/MatchServices.h"
#include "match/dispatch/GeMain.h"
#include "match/registry/MatchUnits.h"
#include "panels/kit/Particles.h"
#include "panels/shop/UIShopPanel.h"
#include "panels/shop/UIWildShopPanel.h"
#include "script/binding/Class.h"
#include "tables/rows/ItemTable.h"
#include "town/units/UnitBase.h"
#include "ui/touch/UITouchTipsPanel.h"
#include "ui/touch/UITouchTrigger.h"
#include "ui/windows/UIManager.h"

namespace zolt {

using host::Node;

namespace {

struct Helpers
{
};

GeUnit* GetUnitWithID(int id) { return FindUnit(id); }
int GetRaceTime() { return GeMain::Instance().GetGameTime(); }
int GetRaceTimeSec() { return GeMain::Instance().GetGameTimeSecond(); }

Vector3 AdjustMainCameraOffset(const host::Camera* camera, const host::Camera* targetCamera, const Node& node,
                               const Node& target)
{
    return FeGraph::_3Dto2D(targetCamera, target.Position()) - FeGraph::_3Dto2D(camera, node.Position());
}

/// Scripts pass the camera of the UI last, which its canvases don't need.
void PlaceTitle(const UnitBase& player, host::RectTransform* title, float height,
                const host::RectTransform& parent, const host::Camera* camera, const host::Camera*)
{
    UtilForLua::SetPlayerTitlePos(player.GetEngineActorObj(), title, height, parent, camera);
}

UITouchTrigger* GetTouchListener(Node* node, host::Graphic* graphic, float seconds)
{
    if (!node || !graphic) {
        Q7Debug::LogError("Please Check The Parent GameObject！");
        return nullptr;
    }
    auto& trigger = UITouchTrigger::AddUiTouchTipsTrigger<UITouchTrigger>(*node, graphic->GetRect());
    trigger.SetActive(true);
    trigger.Init();
    trigger.SetWaitSeconds(seconds);
    return &trigger;
}

UITouchTipsPanel* GetTouchTipPanel() { return RaceUI<UITouchTipsPanel>(); }

Node* GetRootPanel(std::string_view type)
{
    const UIBase* window = UIManager::Instance().GetRaceUI(type);
    return window ? window->gameObject.Get() : nullptr;
}

void CloseShop()
{
    if (auto* shop = RaceUI<UIShopPanel>()) shop->Close();
}

void CloseWildShop()
{
    if (auto* shop = RaceUI<UIWildShopPanel>()) shop->CloseWildShop();
}

void AddRaceInfo(std::string_view text) { MatchServices::Instance().feed.addText(text); }

void TweenLinerPath(Node* node, Vector3 start, Vector3 end, float seconds)
{
    const Vector3 points[] = {start, end};
    if (node) host::Tween::Play(MoveAlong(*node, host::TweenPath(points), seconds));
}

bool HasComponent(const Node* node, std::string_view name)
{
    if (!node) Q7Debug::LogError("UtilForLua.GetComponent obj is null");
    const host::ComponentType* type = host::ComponentType::Find(name);
    return node && type && node->Get(*type);
}

template<void (Node::*Setter)(Vector3)>
void Set(Node& node, float x, float y, float z)
{
    (node.*Setter)({x, y, z});
}

void QuitApplication() { host::Host::Quit(); }

} // namespace

void BindUtilForLua(LuaMachine& lua)
{
    using namespace ItemTexts;
    using namespace UtilForLua;
    Class<Helpers>(lua, "UtilForLua")
        .Members<&IsInUnitArea, &IsUnitInHome, &GetUnitWithID, &GetWorldPostion2UI, &PlayerIconEffect,
                 &AdjustMainCameraOffset, &GetRaceTime, &GetRaceTimeSec>()
        .Members<&DefaultLevel, &GetValue, &GetEquipSkillValue, &GenerateItemOriginData, &GenerateItemDesData,
                 &GenerateWishLevelData>()
        .Members<&GetTouchListener, &GetTouchTipPanel, &GetRootPanel, &CloseWildShop, &CloseShop, &IsBagFull,
                 &AddRaceInfo>()
        .Members<&AddParticleEffect, &PlayParticleEffect, &TweenLinerPath, &HasComponent, &QuitApplication>()
        .Member<&PlaceTitle>("SetPlayerTitlePos")
        .Member<&Set<&Node::SetPosition>>("SetPosition")
        .Member<&Set<&Node::SetLocalPosition>>("SetLocalPosition")
        .Member<&Set<&Node::SetLocalScale>>("SetLocalScale")
        .Member<&Set<&Node::SetLocalDegrees>>("SetLocalRotation");
}

} // namespace zolt
