#pragma once

#include "core/nodes/SingletonMono.h"

namespace zolt {

/// Columns of buttons to test timers, spectator windows, the guide's events, signals and the feed by hand. It
/// shows a button for each panel, or the selected panel.
class TestPanels : public SingletonMono<TestPanels>
{
public:
    static void Open() { Instance().m_shown = nullptr; }

    void OnFrame() override;

private:
    void ShowChoice();

    void (*m_shown)() = nullptr;
};

} // namespace zolt
