#pragma once

#include "feed/FeedServices.h"
#include "match/dispatch/GeMain.h"

namespace zolt {

/// Stands between the match library and the scene, and passes everything on. A test overrides what it wants
/// to hear or to change.
class SceneBetween : public MatchScene
{
public:
    ~SceneBetween() override { FeedServices::Instance().scene = &m_scene; }

    /// To be called when the client has started, since the start sets the scene.
    void StepIn() { FeedServices::Instance().scene = this; }

    int GetGameTime() override { return m_scene.GetGameTime(); }
    MatchUnit* GetUnitByID(int id) override { return m_scene.GetUnitByID(id); }
    void OnGameLoad(int map, std::span<const uint8_t> digest, std::span<const uint8_t> seats) override
    {
        m_scene.OnGameLoad(map, digest, seats);
    }
    void OnGameStart(int parameter) override { m_scene.OnGameStart(parameter); }
    void OnRecvGameShowData(int kind, std::span<const uint8_t> message) override
    {
        m_scene.OnRecvGameShowData(kind, message);
    }
    void LogicUpdate(int milliseconds) override { m_scene.LogicUpdate(milliseconds); }
    void LogicUpdate_UpdateOnce(int milliseconds) override { m_scene.LogicUpdate_UpdateOnce(milliseconds); }
    void AdjustPosition(int frames) override { m_scene.AdjustPosition(frames); }
    void UpdateVisionCallBack(int unit, void* vision) override { m_scene.UpdateVisionCallBack(unit, vision); }
    void ParseCmdBeforSend(int link, std::span<const uint8_t> message) override
    {
        m_scene.ParseCmdBeforSend(link, message);
    }
    void FollowUnit(int unit) override { m_scene.FollowUnit(unit); }
    void SetRollDegree(float radians) override { m_scene.SetRollDegree(radians); }
    bool IsRoll() override { return m_scene.IsRoll(); }

private:
    MatchScene& m_scene = GeMain::Instance();
};

} // namespace zolt
