#pragma once

#include "base/Singleton.h"
#include "core/events/Event.h"
#include "feed/records/ShowRecords.h"
#include "ui/windows/UIManager.h"

#include <array>
#include <functional>
#include <vector>

namespace zolt {

using WindowMessage = BeShareUIWindowData;

/// The classes behind the names in the window sets, and who takes which window message. Each topic adds its
/// own in one function, in a file of its own beside this one.
class MatchWindows : public Singleton<MatchWindows>
{
public:
    MatchWindows();

    /// Throws for a class that no row of the window sets names.
    template<class Window>
    void Add()
    {
        Add(WindowType::Of<Window>());
    }

    /// Throws for a type that has a route. A message without one is ignored.
    void Route(BeUiWindowType type, std::function<void(WindowMessage&)> route);
    /// To the listeners of an event.
    void Route(BeUiWindowType type, const Event<const WindowMessage&>& event);
    /// To a window, when the match has it: Route<HUDPanel>(BWT_TPBAR, &HUDPanel::ProcessSkillBar). A function
    /// of the window and the message does as well as a method.
    template<class Window, class Take>
    void Route(BeUiWindowType type, Take take)
    {
        Route(type, [take](WindowMessage& message) {
            if (Window* window = RaceUI<Window>()) std::invoke(take, *window, message);
        });
    }

    const std::vector<WindowType>& Classes() const { return m_classes; }
    void Declare(UISystem& system) const;
    void Deliver(WindowMessage& message) const;

private:
    void Add(WindowType type);

    std::vector<WindowType> m_classes;
    std::array<std::function<void(WindowMessage&)>, BWT_SURRENDER_MESSAGE + 1> m_routes;
};

// The topics, in the order in which they are added.

void AddCameraRoutes(MatchWindows& windows);
void AddUnitRoutes(MatchWindows& windows);
void AddSceneRoutes(MatchWindows& windows);
void AddControlWindows(MatchWindows& windows);
void AddSkillWindows(MatchWindows& windows);
void AddHudWindows(MatchWindows& windows);
void AddShopWindows(MatchWindows& windows);
void AddNoticeWindows(MatchWindows& windows);
void AddTalkWindows(MatchWindows& windows);
void AddPanelWindows(MatchWindows& windows);
void AddStageWindows(MatchWindows& windows);
void AddModeWindows(MatchWindows& windows);
void AddSpectatorWindows(MatchWindows& windows);

// What many routes read from a message.

/// Milliseconds of the match until a time, or until the message's end; below 0 when that has passed.
int TimeUntil(int matchTime);
inline int Remaining(const WindowMessage& message) { return TimeUntil(message.iRemoveTime); }
/// The message's text, which the client text with this id replaces when there is an id.
const std::string& ResolveText(WindowMessage& message, int clientText);

} // namespace zolt
