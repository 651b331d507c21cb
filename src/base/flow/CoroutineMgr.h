#pragma once

#include "base/Singleton.h"
#include "base/flow/Routine.h"

namespace zolt {

/// Runs the routines that belong to no component: for the whole run, for the town, and for a match.
class CoroutineMgr : public Singleton<CoroutineMgr>
{
    static constexpr auto kFirstStep = RoutineRunner::FirstStep::NextPass;
    static constexpr auto kOrder = RoutineRunner::Order::NewestFirst;

public:
    RoutineRunner Global{kFirstStep, kOrder};
    RoutineRunner Town{kFirstStep, kOrder};
    RoutineRunner Race{kFirstStep, kOrder};

    /// Called once a frame, before the match and the scripts are updated.
    void Update()
    {
        for (RoutineRunner* runner : {&Global, &Town, &Race}) {
            runner->EndFrame(); // the last frame has ended by now
            runner->Update();
        }
    }
};

} // namespace zolt
