#pragma once

#include "base/Ref.h"
#include "base/Singleton.h"
#include "base/containers/OrderedMap.h"
#include "controls/operates/RaceOperate.h"

#include <memory>
#include <vector>

namespace zolt {

/// The operates of a match, one for each type, and the one that is being operated. An operate that was
/// dropped lasts until the frame is over; keep none beyond a call.
class RaceOperateMgr : public Singleton<RaceOperateMgr>
{
public:
    /// Starts afresh with an operate for every type of the operating mode: by sticks, or by touch.
    void RegisterOperates(bool isStickMode, bool isWatching);
    /// A type that is taken keeps its operate, with a warning.
    void RegisterRaceOperate(int type, std::unique_ptr<RaceOperate> operate);
    /// Null for a type without one.
    RaceOperate* GetOperate(int type) const;

    /// Resets the operate that was current, unless it or its slot stays so.
    void SetCurrentOperate(int slot, RaceOperate* operate);
    int CurrentOperateIndex() const { return m_currentIndex; }
    RaceOperate* CurrentRaceOperate() const { return m_current.Get(); }

    /// Cancels what is being operated, and drops all operates.
    void Reset();
    void ClearRaceOperate();

    /// Every frame.
    void Update(float milliseconds);

private:
    std::vector<std::unique_ptr<RaceOperate>> m_owned;
    OrderedMap<int, RaceOperate*> m_operates; // by type
    RaceOperate* m_attackOperate = nullptr;
    Ref<RaceOperate> m_current;
    int m_currentIndex = -1;
};

} // namespace zolt
