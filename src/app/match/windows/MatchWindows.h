#pragma once

#include "base/Singleton.h"
#include "core/events/Event.h"
#include "feed/model/MatchFacts.h"
#include "feed/records/ShowRecords.h"
#include "ui/windows/UIManager.h"

#include <array>
#include <functional>
#include <vector>

namespace zolt {

using WindowMessage = BeShareUIWindowData;

/// The classes for the names in the window sets, and the receivers of the window messages. Each topic adds
/// its own in a function, in a separate file in this folder.
class MatchWindows : public Singleton<MatchWindows>
{
public:
    MatchWindows();

    /// Throws for a class that isn't in the window sets.
    template<class Window>
    void Add()
    {
        Add(WindowType::Of<Window>());
    }

    /// Sets the receiver of a message type. Throws if the type already has one. Messages without a receiver
    /// are ignored.
    void Route(BeUiWindowType type, std::function<void(WindowMessage&)> route);
    /// Sends the messages to the listeners of an event.
    void Route(BeUiWindowType type, const Event<const WindowMessage&>& event);
    /// Sends the messages to a window, if the match has it: Route<HUDPanel>(BWT_TPBAR,
    /// &HUDPanel::ProcessSkillBar). Instead of a method this can be a function that takes the window and the
    /// message.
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

// Values that many routes read from a message.

/// The milliseconds until the message's end; negative when that is over.
inline int Remaining(const WindowMessage& message) { return TimeUntil(message.iRemoveTime); }
/// The message's own text, or the client text with this id if that is above 0.
const std::string& ResolveText(WindowMessage& message, int clientText);

} // namespace zolt
