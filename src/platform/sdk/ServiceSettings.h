#pragma once

#include "base/Singleton.h"
#include "base/containers/OrderedMap.h"

#include <array>
#include <string>

namespace zolt {

/// The addresses of external services, and the client's credentials for them.
struct ServiceSettingsData
{
    std::string statisticsServer; // a host name, reached by https unless it names a scheme; empty for none
    int statisticsAppId = 0;
    std::array<std::string, 2> pingedHosts;
    std::array<std::string, 2> pingedHostsOfCountry3;
    std::string voiceAppId = "0";
    std::string voiceAuthKey; // a secret
    OrderedMap<std::string, std::string> installTrackingTokens;

    template<class Visit>
    void VisitFields(Visit visit)
    {
        visit("statisticsServer", statisticsServer);
        visit("statisticsAppId", statisticsAppId);
        visit("pingedHosts", pingedHosts);
        visit("pingedHostsOfCountry3", pingedHostsOfCountry3);
        visit("voiceAppId", voiceAppId);
        visit("voiceAuthKey", voiceAuthKey);
        visit("installTrackingTokens", installTrackingTokens);
    }
};

/// The resource "ServiceSettings", read at the first use. If it is missing or invalid, the defaults are used.
struct ServiceSettings : Singleton<ServiceSettings>, ServiceSettingsData
{
    ServiceSettings();
};

} // namespace zolt
