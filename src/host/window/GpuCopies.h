#pragma once

#include <memory>
#include <unordered_map>

namespace zolt::host {

/// The graphics processor's copies of assets. A copy is made when its asset is first drawn, updated when the
/// asset's version has changed, and deleted after the asset. The type Copy has a constructor that takes the
/// asset, and a function Update.
template<class Kind, class Copy>
class GpuCopies
{
public:
    Copy& Of(const std::shared_ptr<const Kind>& asset)
    {
        auto entry = m_copies.find(asset.get());
        if (entry != m_copies.end() && entry->second.asset.expired()) { // a new asset at the same address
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
