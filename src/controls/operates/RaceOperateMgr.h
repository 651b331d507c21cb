#pragma once

#include "base/Ref.h"
#include "base/Singleton.h"
#include "base/containers/OrderedMap.h"
#include "controls/operates/RaceOperate.h"

#include <memory>
#include <vector>

namespace zolt {

/// The operates of a match, one for each type, and the current one. A removed operate stays in memory until
/// the frame is over; don't store pointers to operates.
class RaceOperateMgr : public Singleton<RaceOperateMgr>
{
public:
    /// Replaces all operates by those for the operating mode: with sticks, or by touch.
    void RegisterOperates(bool isStickMode, bool isWatching);
    /// Adds an operate. If the type has one already, that stays, and a warning is logged.
    void RegisterRaceOperate(int type, std::unique_ptr<RaceOperate> operate);
    /// The operate of a type, or null.
    RaceOperate* GetOperate(int type) const;

    /// Sets the current operate. Resets the previous one, unless the operate or the slot is the same. Another
    /// slot's operate also takes the stick from it.
    void SetCurrentOperate(int slot, RaceOperate* operate);
    int CurrentOperateIndex() const { return m_currentIndex; }
    RaceOperate* CurrentRaceOperate() const { return m_current.Get(); }

    /// Cancels the current operate, and removes all operates.
    void Reset();
    void ClearRaceOperate();

    /// Called every frame.
    void Update(float milliseconds);

private:
    std::vector<std::unique_ptr<RaceOperate>> m_owned;
    OrderedMap<int, RaceOperate*> m_operates; // the operates by type
    RaceOperate* m_attackOperate = nullptr;
    Ref<RaceOperate> m_current;
    int m_currentIndex = -1;
};

} // namespace zolt
