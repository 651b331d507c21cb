#pragma once

#include "base/Singleton.h"

#include <cstdint>

namespace zolt {

/// Knows in which country the client is published, and sets the language that goes with it.
class LocalizeManage : public Singleton<LocalizeManage>
{
public:
    /// At start-up, with all tables loaded. The server areas of the login region say the country.
    void Init();
    uint32_t GetCountry() const { return m_country; } // E_AREACONFIGTABLE_COUNTRY; 0 before Init

private:
    uint32_t m_country = 0;
};

} // namespace zolt
