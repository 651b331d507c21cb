#pragma once

#include <functional>
#include <string>

namespace zolt {

class SeNetStream;

/// The script functions that the feed calls.
struct ScriptCalls
{
    static inline std::function<void()> OnLoginNetConnected;
    static inline std::function<void()> OnTownNetConnected;
    static inline std::function<void(int route)> OnRaceNetConnected;
    static inline std::function<void()> OnLoginNetDisConnected;
    static inline std::function<void()> OnTownNetDisConnected;
    static inline std::function<void(int route)> OnRaceNetDisConnected;
    static inline std::function<void()> OnLoginNetTimeOut;
    static inline std::function<void()> OnTownNetTimeOut;
    static inline std::function<void(int route)> OnRaceNetTimeOut;
    static inline std::function<void()> OnRaceNetReConnectedFaild;
    static inline std::function<void()> OnTownNetReConnectedFaild;
    static inline std::function<bool()> GetRaceContinueState;
    static inline std::function<void(int message, SeNetStream&)> OnNetLoginMsg;
    static inline std::function<void(int message, SeNetStream&)> OnNetTownMsg;
    static inline std::function<void(int message, SeNetStream&, int route)> OnNetRaceMsg;
    static inline std::function<void(int value, int16_t kind, int extra)> SendPlayerOperateUI;
    static inline std::function<void(int value, int second, const std::string& command)> GuanQiaCheat;
    static inline std::function<int()> GetLoginRegion;
    static inline std::function<void(int ping)> RaceSockMgr_SetPingValue;
};

} // namespace zolt
