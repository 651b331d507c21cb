#include "match/camera/GeRaceCamera.h"

#include "match/camera/FeGamera.h"

#include <algorithm>

namespace zolt {

namespace {

int PriorityOf(const GeRaceCamera::Command& command) { return command->Priority; }

} // namespace

void GeRaceCamera::PushCommand(Command command)
{
    if (!command || command->m_bIsActive) return;
    command->m_bIsActive = true;
    m_kCommands.insert(std::ranges::upper_bound(m_kCommands, command->Priority, {}, PriorityOf), command);
}

void GeRaceCamera::RemoveCommand(const Command& command)
{
    const auto found = std::ranges::find(m_kCommands, command);
    if (found == m_kCommands.end()) return;
    command->m_bIsActive = false;
    m_kCommands.erase(found);
}

void GeRaceCamera::RemoveCommandByPriority(int priority)
{
    while (const Command command = RetriveCommandByPriority(priority))
        Drop(command);
}

GeRaceCamera::Command GeRaceCamera::RetriveCommandByPriority(int priority) const
{
    const auto found = std::ranges::find(m_kCommands, priority, PriorityOf);
    return found != m_kCommands.end() ? *found : nullptr;
}

void GeRaceCamera::Clear()
{
    while (!m_kCommands.empty())
        Drop(m_kCommands.back());
    m_focused = {};
}

void GeRaceCamera::UpdateRaceCamara(float milliseconds)
{
    std::vector<Command> running = std::move(m_running);
    running = m_kCommands;
    for (const Command& command : running)
        if (command->m_bIsActive && !command->Excute(milliseconds)) Drop(command);
    running.clear();
    m_running = std::move(running);
}

void GeRaceCamera::SetEngineCamera(float x, float y)
{
    if (m_focused == Vector2{x, y}) return;
    m_focused = m_current = {x, y};
    FeGamera::Instance().SetFoucsPos(x, y);
}

void GeRaceCamera::Drop(Command command)
{
    RemoveCommand(command);
    command->Deactive();
}

} // namespace zolt
