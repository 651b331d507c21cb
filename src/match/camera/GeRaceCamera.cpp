#include "match/camera/GeRaceCamera.h"

#include "match/camera/FeGamera.h"

#include <algorithm>

namespace zolt {

namespace {

int PriorityOf(const GeRaceCamera::Command& command) { return command->Priority; }

} // namespace

void GeRaceCamera::PushCommand(Command command)
{
    if (!command || command->m_isActive) return;
    command->m_isActive = true;
    m_commands.insert(std::ranges::upper_bound(m_commands, command->Priority, {}, PriorityOf), command);
}

void GeRaceCamera::RemoveCommand(const Command& command)
{
    const auto found = std::ranges::find(m_commands, command);
    if (found == m_commands.end()) return;
    command->m_isActive = false;
    m_commands.erase(found);
}

void GeRaceCamera::RemoveCommandByPriority(int priority)
{
    while (const Command command = RetriveCommandByPriority(priority))
        Drop(command);
}

GeRaceCamera::Command GeRaceCamera::RetriveCommandByPriority(int priority) const
{
    const auto found = std::ranges::find(m_commands, priority, PriorityOf);
    return found != m_commands.end() ? *found : nullptr;
}

void GeRaceCamera::Clear()
{
    while (!m_commands.empty())
        Drop(m_commands.back());
    m_focused = {};
}

void GeRaceCamera::UpdateRaceCamara(float milliseconds)
{
    std::vector<Command> running = std::move(m_running);
    running = m_commands;
    for (const Command& command : running)
        if (command->m_isActive && !command->Excute(milliseconds)) Drop(command);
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
