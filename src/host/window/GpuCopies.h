#pragma once

#include <memory>
#include <unordered_map>

namespace zolt::host {

/// The graphics processor's copies of assets: made when they are first drawn, renewed when the asset has
/// another version, and dropped when it is gone. A copy has a constructor from its asset and an Update.
template<class Kind, class Copy>
class GpuCopies
{
public:
    Copy& Of(const std::shared_ptr<const Kind>& asset)
    {
        auto entry = m_copies.find(asset.get());
        if (entry != m_copies.end() && entry->second.asset.expired()) { // another one in the same memory
            m_copies.erase(entry);
            entry = m_copies.end();
        }
        if (entry == m_copies.end())
            entry = m_copies.emplace(asset.get(), Entry{asset, Copy(*asset)}).first;
        else
            entry->second.copy.Update(*asset);
        return entry->second.copy;
    }

    void DropUnused()
    {
        std::erase_if(m_copies, [](const auto& entry) { return entry.second.asset.expired(); });
    }

private:
    struct Entry
    {
        std::weak_ptr<const Kind> asset;
        Copy copy;
    };
    std::unordered_map<const Kind*, Entry> m_copies;
};

} // namespace zolt::host
