#pragma once

#include "base/containers/OrderedMap.h"

#include <string>
#include <string_view>
#include <vector>

namespace zolt {

/// The banks that are loaded for each group. A group holds one reference on each of its banks; groups that
/// ask for a bank while it is loading share one.
class BankLoadRecord
{
public:
    using Banks = std::vector<std::string>;

    /// Starts with only the group "Common".
    void Init();
    /// Removes all groups without unloading their banks.
    void DeInit() { m_stateSounds.Clear(); }

    bool Contains(std::string_view state, std::string_view bankName) const;
    /// Loads the bank, unless the group lists it already.
    void Add(std::string_view state, const std::string& bankName, bool loadSamples);
    /// Removes the bank from the group without unloading it.
    void Remove(std::string_view state, std::string_view bankName);
    /// Unloads the banks of a group.
    void Clear(std::string_view state);

    /// The banks of a group, or null when there is no such group.
    const Banks* TryGetBanks(std::string_view state) const { return m_stateSounds.Find(state); }
    const OrderedMap<std::string, Banks>& StateSounds() const { return m_stateSounds; }

private:
    OrderedMap<std::string, Banks> m_stateSounds;
};

} // namespace zolt
