#pragma once

#include "base/Singleton.h"

#include <cstdint>

namespace zolt {

/// Determines the country in which the client is published, and sets its language.
class LocalizeManage : public Singleton<LocalizeManage>
{
public:
    /// Called at start-up, when the start-up tables are loaded. Takes the country from the server areas of
    /// the login region.
    void Init();
    uint32_t GetCountry() const { return m_country; } // E_AREACONFIGTABLE_COUNTRY; 0 before Init

private:
    uint32_t m_country = 0;
};

} // namespace zolt
