#pragma once

#include "base/flow/Clock.h"
#include "base/math/Numbers.h"
#include "feed/MatchScene.h"
#include "feed/link/DllInterfaceMgr.h"
#include "feed/model/GeDataMgr.h"

/// Short ways to the data of the match that the floors above need most.
namespace zolt {

/// Milliseconds of the match between two steps of the library.
inline constexpr int kLogicFrame = 33;

inline GeRaceData& RaceData() { return GeDataMgr::Instance().Race; }
inline GeGlobalData& GlobalData() { return GeDataMgr::Instance().Global; }
/// The scene's time, in milliseconds. While records arrive, it is still that of the last frame.
inline int MatchTime() { return MatchScene::Current().GetGameTime(); }
/// The milliseconds until a match time; negative for one in the past.
inline int TimeUntil(int matchTime) { return clampToInt(int64_t{matchTime} - MatchTime()); }
/// Whether time stands still. A spectator can switch camps all the same.
inline bool IsPaused() { return Clock::timeScale == 0; }
/// The time of the library's current frame, in milliseconds.
inline int LibraryTime() { return RaceData().GetFrameCount() * kLogicFrame; }
inline float GroundHeight(Vector2 point) { return DllInterfaceMgr::GetMapPointHeight(point.x, point.y); }
inline bool IsPointInSight(int camp, Vector2 point)
{
    return DllInterfaceMgr::GeVisionMgr_IsInSight2(camp, point.x, point.y);
}

} // namespace zolt
