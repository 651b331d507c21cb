#pragma once

#include <array>
#include <string_view>

/// The ids of the milestones that are sent to the publisher's log service.
namespace zolt::LogReportEnum {

#define LOG_REPORT_IDS(V)                                                                                    \
    V(ClientLaunch, "110000::GAME_CLIENT_LAUNCH")                                                            \
    V(ClientInitStart, "211000::GAME_CLIENT_INIT_START")                                                     \
    V(ClientInitEnd, "211001::GAME_CLIENT_INIT_END")                                                         \
    V(ClientInitErr, "211002::GAME_CLIENT_INIT_ERR")                                                         \
    V(ClientUpdateConnectAdress, "310000::GAME_CLIENT_UPDATE_CONNECT_ADDRESS")                               \
    V(ClientUpdateConnectAdressFailed, "310001::GAME_CLIENT_UPDATE_CONNECT_ADDRESS_FAILED")                  \
    V(ClientUpdateAddressJsonError, "310002::GAME_CLIENT_UPDATE_ADDRESS_JSON_ERROR")                         \
    V(ClientUpdateWholePackage, "310003::GAME_CLIENT_UPDATE_WHOLE_PACKAGE")                                  \
    V(ClientUpdateGetRequestData, "310004::GAME_CLIENT_UPDATE_GETREQUEST_DATA")                              \
    V(ClientUpdateGetRequestDataFailed, "310005::GAME_CLIENT_UPDATE_GETREQUEST_DATA_FAILED")                 \
    V(ClientVideoStart, "310006::GAME_CLIENT_VIDEO_START")                                                   \
    V(ClientVideoEnd, "310007::GAME_CLIENT_VIDEO_END")                                                       \
    V(ClientUpdateBeginPreload, "314000::GAME_CLIENT_UPDATE_BEGIN_PROLOAD")                                  \
    V(ClientUpdateEndPreload, "314001::GAME_CLIENT_UPDATE_END_PROLOAD")                                      \
    V(ClientUpdateErrPreload, "314002::GAME_CLIENT_UPDATE_ERR_PROLOAD")                                      \
    V(ClientNotice, "410000::GAME_CLIENT_NOTICE")                                                            \
    V(ClientServerList, "410001::GAME_CLIENT_SERVER_LIST")                                                   \
    V(ClientServerLogin, "420000::GAME_SERVER_LOGIN")                                                        \
    V(ClientLoginSuccess, "450000::GAME_CLIENT_LOGIN_SUCCESS")                                               \
    V(ClientUsernameStart, "470001::GAME_CLIENT_USERNAME_START")                                             \
    V(ClientUserNameEnd, "470001::GAME_CLIENT_USERNAME_END")                                                 \
    V(ClientQuest1, "470000::GAME_CLIENT_QUEST1")                                                            \
    V(ClientQuest1Finish, "470001::GAME_CLIENT_QUEST1_FINISH")                                               \
    V(ClientQuest2, "470002::GAME_CLIENT_QUEST1")                                                            \
    V(ClientQuest2Finish, "470002::GAME_CLIENT_QUEST1_FINISH")                                               \
    V(ClientPaySuccess, "510000::GAME_CLIENT_PAY_SUCCESS")

#define LOG_REPORT_ID(Name, id) inline constexpr std::string_view Name = id;
LOG_REPORT_IDS(LOG_REPORT_ID)
#undef LOG_REPORT_ID

/// The events of the install-tracking service, which only scripts send. Their tokens are settings.
inline constexpr std::array kInstallTrackingEvents{"CreateRole",
                                                   "FinishMainLineTask",
                                                   "FinishCompMiss",
                                                   "FinishNewbieTask",
                                                   "Pay",
                                                   "PayPeople",
                                                   "JoinKorp",
                                                   "WeaponValue7000",
                                                   "CompleteLv10",
                                                   "PayWarOrder",
                                                   "WarOrderToLv10",
                                                   "CompletePlotLevelTwo",
                                                   "EndlessSmeltTo30",
                                                   "HaveTenHero",
                                                   "FightPowerTo7500",
                                                   "TrialChallenge"};

} // namespace zolt::LogReportEnum
