#include "app/match/windows/MatchWindows.h"

#include "app/match/windows/WindowSets.h"
#include "core/events/EventManager.h"
#include "feed/MatchScene.h"
#include "tables/texts/TableTexts.h"

#include <algorithm>

namespace zolt {

MatchWindows::MatchWindows()
{
    AddCameraRoutes(*this);
    AddUnitRoutes(*this);
    AddSceneRoutes(*this);
    AddControlWindows(*this);
    AddSkillWindows(*this);
    AddHudWindows(*this);
    AddShopWindows(*this);
    AddNoticeWindows(*this);
    AddTalkWindows(*this);
    AddPanelWindows(*this);
    AddStageWindows(*this);
    AddModeWindows(*this);
    AddSpectatorWindows(*this);
}

void MatchWindows::Add(WindowType type)
{
    if (std::ranges::count(WindowRows(), type.name, &WindowRow::type) == 0)
        throw InvalidArgument(Format("no window set has {0}", type.name));
    m_classes.push_back(std::move(type));
}

void MatchWindows::Route(BeUiWindowType type, std::function<void(WindowMessage&)> route)
{
    auto& place = m_routes.at(type);
    if (place) throw InvalidArgument(Format("window message {0} has a route", int(type)));
    place = std::move(route);
}

void MatchWindows::Route(BeUiWindowType type, const Event<const WindowMessage&>& event)
{
    Route(type, [event](WindowMessage& message) { EventManager::DispatchEvent(event, message); });
}

void MatchWindows::Declare(UISystem& system) const
{
    DeclareWindowSet(system, MatchKind::Current(), [this](std::string_view name) {
        const auto known = std::ranges::find(m_classes, name, &WindowType::name);
        return known != m_classes.end() ? *known : WindowType{std::string(name)};
    });
}

void MatchWindows::Deliver(WindowMessage& message) const
{
    const auto type = static_cast<size_t>(message.eWindowType);
    if (type < m_routes.size() && m_routes[type]) m_routes[type](message);
}

const std::string& ResolveText(WindowMessage& message, int clientText)
{
    if (clientText >= 1) message.kDebugStr = GetClientTableText(clientText);
    return message.kDebugStr;
}

} // namespace zolt
