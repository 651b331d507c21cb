#include "platform/audio/BankLoadRecord.h"

#include "platform/audio/RuntimeManager.h"

#include <algorithm>

namespace zolt {

void BankLoadRecord::Init()
{
    m_stateSounds.Clear();
    Add("Common", "system.bank", true);
}

bool BankLoadRecord::Contains(std::string_view state, std::string_view bankName) const
{
    const Banks* banks = TryGetBanks(state);
    return banks && std::ranges::find(*banks, bankName) != banks->end();
}

void BankLoadRecord::Add(std::string_view state, const std::string& bankName, bool loadSamples)
{
    Banks& banks = m_stateSounds[state];
    if (std::ranges::find(banks, bankName) != banks.end()) return;
    RuntimeManager::LoadBank(bankName, loadSamples);
    banks.push_back(bankName);
}

void BankLoadRecord::Remove(std::string_view state, std::string_view bankName)
{
    if (Banks* banks = m_stateSounds.Find(state)) std::erase(*banks, bankName);
}

void BankLoadRecord::Clear(std::string_view state)
{
    Banks* banks = m_stateSounds.Find(state);
    if (!banks) return;
    for (const std::string& bankName : *banks)
        RuntimeManager::UnloadBank(bankName);
    banks->clear();
}

} // namespace zolt
