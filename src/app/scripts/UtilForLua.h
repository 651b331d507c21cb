#pragma once

#include "base/Handler.h"
#include "base/math/Geometry.h"

namespace zolt {

class GeUnit;
class LuaMachine;
namespace host {
class Camera;
class Node;
class RectTransform;
} // namespace host

/// Functions for scripts that replace many calls by one. The client itself doesn't use them.
namespace UtilForLua {

/// The radius is in metres.
bool IsInUnitArea(int unit, int other, int radius);
/// The radius is in centimetres. A missing unit counts as at home.
bool IsUnitInHome(int unit, int radius);
/// The point of the UI over a unit's head.
Vector3 GetWorldPostion2UI(const GeUnit& unit);
/// Moves a node of the UI on a curve from one unit to another.
void PlayerIconEffect(host::Node& icon, float seconds, int from, int to, Handler<> onArrival);
/// Shows a name plate so many metres over a body, while that is on the screen or near its edge.
void SetPlayerTitlePos(const host::Node* body, host::RectTransform* title, float height,
                       const host::RectTransform& parent, const host::Camera* camera);

} // namespace UtilForLua

void BindUtilForLua(LuaMachine& lua);

} // namespace zolt
