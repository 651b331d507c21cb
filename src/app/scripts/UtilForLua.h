#pragma once

#include "base/Handler.h"
#include "base/Singleton.h"
#include "base/math/Geometry.h"

#include <functional>
#include <string>

namespace zolt {

class GeUnit;
class LuaMachine;
struct ItemTable;
namespace host {
class Camera;
class Node;
class ParticleSystem;
class RectTransform;
} // namespace host

/// What scripts do in one call that would take them many. The client itself uses none of it.
namespace UtilForLua {

// Units

/// The radius is in metres.
bool IsInUnitArea(int unit, int other, int radius);
/// The radius is in centimetres. A unit that isn't there counts as at home.
bool IsUnitInHome(int unit, int radius);
/// The point of the UI over a unit's head.
Vector3 GetWorldPostion2UI(const GeUnit& unit);
/// Flies a node of the UI in a curve from one unit to another.
void PlayerIconEffect(host::Node& icon, float seconds, int from, int to, Handler<> onArrival);
/// Shows a name plate so many metres over a body while that is on the screen, or nearly.
void SetPlayerTitlePos(const host::Node* body, host::RectTransform* title, float height,
                       const host::RectTransform& parent, const host::Camera* camera);

// Texts

/// What a name in a text's placeholder stands for: "H101,CoolDown", "item:I501".
std::string GetValue(std::string_view name);
std::string GetEquipSkillValue(std::string_view column, int level);
/// An item's description. It is made once, whatever changes later.
std::string GenerateItemOriginData(uint64_t key);
std::string GenerateItemDesData(const ItemTable& item);
std::string GenerateWishLevelData(int wishLevel, int equipValue, int wishLevelFlag);

// Effects

host::ParticleSystem* AddParticleEffect(host::Node* root, std::string_view effect);
/// Adds it to the root unless it is there.
void PlayParticleEffect(host::Node* root, std::string_view effect, float scale);

/// The shop's windows, as far as the match has them.
struct Shops : Singleton<Shops>
{
    std::function<void()> closeShop = [] {};
    std::function<void()> closeWildShop = [] {};
    std::function<bool(int bag)> isBagFull = [](int) { return false; };
};

} // namespace UtilForLua

void BindUtilForLua(LuaMachine& lua);

} // namespace zolt
