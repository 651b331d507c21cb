#pragma once

#include "base/Singleton.h"
#include "host/scene/Node.h"

namespace zolt {

/// The menu of the developers' tools. Until it is started, none of them runs or can be opened.
class DevMenu : public Singleton<DevMenu>
{
public:
    /// Starts the tools that run all the time, and adds the button with the list of the others. Needs the
    /// texts and the root of the UI.
    void Start();
    bool IsOn() const { return static_cast<bool>(m_menu); }

private:
    void ShowMenu();

    Ref<host::Node> m_menu;
};

} // namespace zolt
