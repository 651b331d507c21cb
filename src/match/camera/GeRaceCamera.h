#pragma once

#include "base/Singleton.h"
#include "match/camera/CameraCommands.h"

#include <memory>
#include <vector>

namespace zolt {

/// The commands that drive the camera of a match. All of them run in every frame, the highest priority last.
/// Commands may push and remove commands while they run.
///
///     GeRaceCamera::Instance().PushCommand(std::make_shared<SetCameraCommand>(x, y));
class GeRaceCamera : public Singleton<GeRaceCamera>
{
public:
    using Command = std::shared_ptr<CameraCommand>;

    /// Does nothing if the command is in the stack already.
    void PushCommand(Command command);
    /// Removes the command without calling its Deactive.
    void RemoveCommand(const Command& command);
    void RemoveCommandByPriority(int priority);
    Command RetriveCommandByPriority(int priority) const;
    bool HasCommand(int priority) const { return RetriveCommandByPriority(priority) != nullptr; }
    void Clear();

    void UpdateRaceCamara(float milliseconds);

    /// Focuses the camera on a point. The commands call this.
    void SetEngineCamera(float x, float y);
    float GetCurrentX() const { return m_current.x; }
    float GetCurrentY() const { return m_current.y; }

private:
    void Drop(Command command);

    std::vector<Command> m_commands; // the lowest priority first
    std::vector<Command> m_running;
    Vector2 m_focused; // the point that FeGamera got last
    Vector2 m_current;
};

} // namespace zolt
