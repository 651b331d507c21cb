/* The boundary between the client and the match library "libClientDLL.so", in plain C. native/least/Least.c
 * is the smallest library that lets a hero walk.
 *
 * Every entry and callback is declared once, in the lists below. The library defines the entries, and the
 * client looks each up by name when it first calls it; one that is missing is an error in the log. Least.c
 * has those that every match needs; the comments below say what needs the others.
 *
 * - Texts end with a zero byte. Pointers are lent for the call only.
 * - Callbacks have no context argument. They may only be called on the main thread, inside a call of the
 *   client, and the client may call entries meanwhile.
 * - Positions are centimetres, x and y on the ground. Directions are radians, anticlockwise from x. Times are
 *   milliseconds, but seconds in the result of a match and in BWT_SURRENDER_MESSAGE. Beginnings and ends
 *   count from the match's beginning; the iRemoveTime of some window messages is a duration.
 * - Types of maps, units, skills, items and buffs are ids of the client's tables: four characters as one
 *   number, so U101 is 0x55313031. content/README.md lists them.
 *
 * A match begins with these steps; each callback comes in a later UpdateDll than the call that it answers:
 *
 *     the client calls                     the library calls
 *     ConnectToRS, or Connect              OnNetConnected
 *                                          SetUserData with UDK_PLAYINDEX, the player's seat
 *                                          OnGameLoad with the type of the map and the seats
 *     SendDataFromLua with SRC_LOAD, 100   OnGameStart
 *
 * Then comes a frame every 33 ms: OnRecvGameShowData with all that has changed, GeUnitMgr_UpdateSM(33),
 * GeUnitMgr_UpdateSMOnce(33) and GeUnitMgr_AdjustPosition(1). ShowData.h says what comes first, and how units
 * walk. The match ends with a global record that has BGDCF_STATISTIC and the result of the player's seat, as
 * native/match/EndRecord.cpp writes them. The client then calls the scripts' OnGameOver.
 *
 * The links to login and town belong to the scripts. The sample's use them before the first match, and wait
 * until each is connected and has sent their message back. */
#ifndef CLIENT_DLL_H
#define CLIENT_DLL_H

#include "AnyNumber.h"

#include <stdint.h>

#define CLIENT_DLL_NAME "ClientDLL"

#ifdef __cplusplus
extern "C" {
#endif

typedef int32_t Bool32; /* 0 is false, every other value is true */

enum E_NETTYPE ANY_NUMBER
{
    NET_TOWNSERVER = 0,
    NET_RACESERVER = 1,
    NET_LOGINSERVER = 2
};

enum eSockRouteType ANY_NUMBER
{
    GNET_SOCK_NULL = 0,
    GNET_SOCK_FIRST = 1,
    GNET_SOCK_SECOND = 2
};

/* Keys of the values that the library reads from the client and sets in it. Those from 1000 on the client
 * reads from the library (GetGeMapDataFloat). */
enum CSharpUserDataKey ANY_NUMBER
{
    UDK_SINGLEGAME = 0,
    UDK_CLIENTSTATE = 1,
    UDK_LOADING = 2,
    UDK_WATCHING = 3, /* set iValue to 1 in a recording or for a spectator, who has no buttons */
    UDK_RECONNETCSTATE = 4,
    UDK_RECONNETFROM = 5,
    UDK_CLOSECLIENTLOADING = 6,
    UDK_SELF_CAMP = 7,
    UDK_SELF_DISPLAYX = 8,
    UDK_SELF_DISPLAYY = 9,
    UDK_PLAYID = 10,
    UDK_PLAYINDEX = 11,
    UDK_RACESEAT_PLAYID = 12, /* of each seat; the own one is GetUserDataLongLong(UDK_PLAYID) */
    UDK_PING = 13,
    UDK_RACESEAT_PLAYNAME = 14,
    UDK_UNIT_POSX = 15,
    UDK_UNIT_POSY = 16,
    UDK_NET_SINGLEGAME = 17,
    UDK_TWOLINK_TEST = 18,
    UDK_TWOLINK_SWITCH_DATA = 19,
    UDK_FRAME_TIME = 20, /* fValue: the milliseconds of the client's last frame, if scripts set it */
    UDK_GEMAPDATA_WIDTH = 1000,
    UDK_GEMAPDATA_HEIGHT = 1001,
    UDK_GEMAPDATA_OFFX = 1002,
    UDK_GEMAPDATA_OFFY = 1003,
    UDK_GEMAPDATA_VISIONWIDTH = 1004,
    UDK_GEMAPDATA_VISIONHEIGHT = 1005
};

/* One value under a key; 24 bytes, with 4 bytes of padding before the last field. */
typedef struct SeUserDataOperate
{
    int32_t iValue;
    float fValue;
    Bool32 bValue;
    int64_t ilValue;
} SeUserDataOperate;

typedef struct BePos2
{
    float fX;
    float fY;
} BePos2;

/* The race commands (0 to 74) and the kinds of show data (75 to 94). */
enum SeRaceCmdType ANY_NUMBER
{
    SRC_FRAME = 0,
    SRC_PLAYER_INFO = 1,
    SRC_LOAD = 2,
    SRC_START = 3,
    SRC_END = 4,
    SRC_CHART_PLAYER = 5,
    SRC_RACEBET_OPR = 6,
    SRC_RACEPARAM = 7,
    SRC_CHANGER_HERO_RESULT = 8,
    SRC_PLAYER_LEAVE = 9,
    SRC_SYSTEM_SUSPEND = 10,
    SRC_SYSTEM_CHEAT = 11,
    SRC_RACE_PAUSE = 12,
    SRC_PAUSE_CANCEL = 13,
    SRC_SYSTEM_SURRENDER = 14,
    SRC_HERO_DIRECT_MOVE = 15,
    SRC_HERO_MOVE = 16,
    SRC_UNIT_MOVE = 17,
    SRC_HERO_STOP = 18,
    SRC_UNIT_STOP = 19,
    SRC_HERO_HOLD = 20,
    SRC_UNIT_HOLD = 21,
    SRC_HERO_ATTACK_POS = 22,
    SRC_HERO_ATTACK_CANCEL = 23,
    SRC_HERO_ATTACK_PRESS = 24,
    SRC_HERO_ATTACK_PRESSCANCEL = 25,
    SRC_HERO_SELECT = 26,
    SRC_UNIT_ATTACK_POS = 27,
    SRC_HERO_ATTACK_UNIT = 28,
    SRC_UNIT_ATTACK_UNIT = 29,
    SRC_UNIT_ATTACK = 30,
    SRC_UNIT_PATROL = 31,
    SRC_UNIT_FOLLOW = 32,
    SRC_UNIT_SPELL = 33,
    SRC_UNIT_SPELLXULI = 34,
    SRC_UNIT_USE_ITEM = 35,
    SRC_UNIT_DROP_ITEM = 36,
    SRC_UNIT_PICK_ITEM = 37,
    SRC_UNIT_PICK_ITEM_AUTO = 38,
    SRC_UNIT_BUY_ITEM = 39,
    SRC_UNIT_DIRECTBUY_ITEM = 40,
    SRC_UNIT_DIRECTSELL_ITEM = 41,
    SRC_UNIT_SWAP_ITEM = 42,
    SRC_UNIT_SELL_MAP_ITEM = 43,
    SRC_UNIT_LEARN_SKILL = 44,
    SRC_UNIT_ACTIVE_SKILL = 45,
    SRC_UNIT_DISPLACE_ITEM = 46,
    SRC_UNIT_GIVEUP_DISPLACE_ITEM = 47,
    SRC_OPERATEUI = 48,
    SRC_NEWERSTEP = 49,
    SRC_WATCH_POINT = 50,
    SRC_PLAYER_TUOGUAN = 51,
    SRC_PLAYER_RELIVEHERO = 52,
    SRC_PLAYER_MAP_MESSAGE = 53,
    SRC_PLAYER_PLAY_ACTION = 54,
    SRC_PLAYER_GUANQIA_CMD = 55,
    SRC_PLAYER_TOWNITEM = 56,
    SRC_PLAYER_RECON_BEGIN = 57,
    SRC_PLAYER_RECON_END = 58,
    SRC_VIEW_SELHERO = 59,
    SRC_SWITCH_HEROFOCUS = 60,
    SRC_PAUSE_BEGIN = 61,
    SRC_PAUSE_END = 62,
    SRC_LOCKUNIT = 63,
    SRC_ADJUSTFRAME = 64,
    SRC_RELINKBEGIN = 65,
    SRC_RELINKEND = 66,
    SRC_TRAN_LOADEND = 67,
    SRC_SWITCH_MODE = 68,
    SRC_PING = 69,
    SRC_SAVE_RECONDATA_BEGIN = 70,
    SRC_SAVE_RECONDATA_END = 71,
    SRC_WATCH_BEGINFRAME = 72,
    SRC_REPLAYVERSION = 73,
    SRC_RESELECTHERO = 74,
    SPRCT_BEGIN = 75,
    SPRCT_UNITDISAPPEAR = 76,
    SPRCT_KILLHERODATA = 77,
    SPRCT_DAMAGEDATA = 78,
    SPRCT_HERODATA = 79,
    SPRCT_MAPITEMDATA = 80,
    SPRCT_ATTACHDATA = 81,
    SPRCT_UIWINDOWDATA = 82,
    SPRCT_UNITSHOWDATA = 83,
    SPRCT_BUFFERDATA = 84,
    SPRCT_CHAINEFFECTDATA = 85,
    SPRCT_EFFECTDATA = 86,
    SPRCT_EFFECTDEL = 87,
    SPRCT_GLOBALDATA = 88,
    SPRCT_MAPPOINTDATA = 89,
    SPRCT_USERDATA = 90,
    SPRCT_VISIONDATA = 91,
    SPRCT_ALLUNITDATA = 92,
    SPRCT_VISIONOBDATA = 93,
    SPRCT_END = 94,
    SRC_CMD_NUM = 95
};

/* A race command goes out as this message on the race link: 32 bits of frame (19), seat (5), queue flag (1)
 * and SeRaceCmdType (7), lowest first, then its body. SRC_LOAD reports how much of the match is loaded, a
 * byte in percent. SRC_HERO_DIRECT_MOVE has a float, the direction in which the hero is to walk or
 * STOP_DIRECTION. src/feed/link/ClientCommand.cpp has the others that the client sends by itself, the scripts
 * send the rest.
 *
 * The body of SRC_PLAYER_MAP_MESSAGE begins with the id of the player who signals, 32 bits. The client
 * believes it, so a library that passes it on must write the id of the seat that sent the command. */
enum
{
    CMD_CR_RACECMD = 3633
};
#define STOP_DIRECTION 0x1p65f

/* How the hero is to choose his target, the last byte of SRC_HERO_ATTACK_POS */
enum AttackOperateType ANY_NUMBER
{
    E_AT_ATTACK = 0,
    E_AT_DEFAULT_ATTACK = 1,
    E_AT_ADVANCED_ATTACK = 2,
    E_AT_ADVANCED_BUBING = 3,
    E_AT_ADVANCED_FANBU = 4,
    E_AT_ATTACK_MIN_DISTANCE = 10,
    E_AT_DEFAULT_ATTACK_MD = 11,
    E_AT_ADVANCED_ATTACK_MD = 12,
    E_AT_ADVANCED_BUBING_MD = 13,
    E_AT_ADVANCED_FANBU_MD = 14,
    E_AT_MAX = 255
};

/* What the player did in a window, the second value of SRC_OPERATEUI */
enum BeHeroOperateUIType ANY_NUMBER
{
    BHWD_UNIT_INTERACTIVE = 0,
    BHWD_TOUCH = 1,
    BHWD_PLAYER_SUSPEND_REPORT = 2,
    BHWD_DLD_BUFF = 3,
    BHWD_MissionTalk_Click = 4,
    BHWD_ZhuJiuMap_SUI_Report = 5,
    BHWD_PlayerDeathCanNotRelive = 6,
    BHWD_QueryUnitAtrr = 7,
    BHWD_SingleOver_Report = 8,
    BHWD_SelectMapArea = 9,
    BHWD_CommonPlayerSuspendUI_Report = 10,
    BHWD_XinShouLead_Report = 11,
    BHWD_SWITCHLINK_Report = 12,
    BHWD_RandomSkillUI_Report = 13
};

/* What FindPath has found */
enum FindResult ANY_NUMBER
{
    BFR_NONE = 0,
    BFR_NOT_ARRIVE = 1,
    BFR_DIRECT = 2,
    BFR_ARRIVE = 3,
    BFR_ARRIVED = 4
};

/* CALLBACK(result, name, parameters): what the library calls, in the order of their registration. The client
 * ignores AgentLog and OnGameOver. */
#define CLIENT_DLL_CALLBACKS(CALLBACK)                                                                       \
    /* A file of the content by its path in Resources, without ending. Its bytes are in a block of           \
     * FileDataMalloc, which then belongs to the library; null for a missing or empty file. */               \
    CALLBACK(void*, LoadGameFile, (const char* fileName, int32_t nameLength, int32_t* size))                 \
    /* The client logs a line that begins with "error: ", and drops the others. */                           \
    CALLBACK(void, PrintCxxLog, (const char* text, int32_t size))                                            \
    CALLBACK(void, AgentLog, (const char* text, int32_t size))                                               \
                                                                                                             \
    CALLBACK(void, OnNetConnected, (int32_t link, int32_t route))                                            \
    CALLBACK(void, OnNetDisconnected, (int32_t link, int32_t route))                                         \
    CALLBACK(void, OnNetTimeOut, (int32_t link, int32_t route))                                              \
    CALLBACK(void, OnData, (int32_t link, int32_t message, const void* data, int32_t length, int32_t route)) \
                                                                                                             \
    CALLBACK(void, OnRecvGameShowData, (int32_t kind, const void* data, int32_t length))                     \
    /* The seats follow each other in the layout of src/feed/records/LoadSeats.cpp. A player's client        \
     * ignores this in a running match, also after a lost link; ShowData.h says what comes then. */          \
    CALLBACK(void, OnGameLoad, (int32_t map, const void* digest16, int32_t length, const void* seats))       \
    CALLBACK(void, OnGameStart, (int32_t parameter))                                                         \
    CALLBACK(void, OnGameOver, (int32_t parameter))                                                          \
    CALLBACK(void, GeUnitMgr_UpdateSM, (int32_t milliseconds))                                               \
    CALLBACK(void, GeUnitMgr_AdjustPosition, (int32_t frames))                                               \
    CALLBACK(void, GeVisionMgr_SetUnitVision, (int32_t unit, void* vision, Bool32 isMiniMap))                \
    CALLBACK(void, GeUnitMgr_SelSimulateMove, (float direction))                                             \
    CALLBACK(void, GeUnitMgr_UpdateSMOnce, (int32_t milliseconds))                                           \
                                                                                                             \
    CALLBACK(int32_t, GetUserDataInt, (int32_t key))                                                         \
    CALLBACK(int32_t, GetUserDataInt1, (int32_t key, int32_t id))                                            \
    CALLBACK(float, GetUserDataFloat, (int32_t key))                                                         \
    CALLBACK(Bool32, GetUserDataBool, (int32_t key))                                                         \
    CALLBACK(int64_t, GetUserDataLongLong, (int32_t key))                                                    \
    CALLBACK(void, SetUserData, (int32_t key, SeUserDataOperate value))                                      \
    CALLBACK(void, SetUserData1, (int32_t key, SeUserDataOperate value, int32_t parameter))                  \
    CALLBACK(void, SetUserData2, (int32_t key, SeUserDataOperate value, const void* data, int32_t length))

/* A function-pointer type for each: LoadGameFileCallback, and so on. */
#define CLIENT_DLL_TYPE(result, name, parameters) typedef result(*name##Callback) parameters;
CLIENT_DLL_CALLBACKS(CLIENT_DLL_TYPE)
#undef CLIENT_DLL_TYPE

/* ENTRY(result, name, parameters): what the client calls. */
#define CLIENT_DLL_ENTRIES(ENTRY)                                                                            \
    /* Start and end: the five Init functions in this order, UpdateDll every frame, and UnInitDll last. */   \
    ENTRY(void, InitFileLoadMgr,                                                                             \
          (LoadGameFileCallback, PrintCxxLogCallback, AgentLogCallback, const char* streamingPath))          \
    ENTRY(void, InitDll, (void))                                                                             \
    ENTRY(void, InitINetManager,                                                                             \
          (OnNetConnectedCallback, OnNetDisconnectedCallback, OnNetTimeOutCallback, OnDataCallback))         \
    ENTRY(void, InitIGameManager,                                                                            \
          (OnRecvGameShowDataCallback, OnGameLoadCallback, OnGameStartCallback, OnGameOverCallback,          \
           GeUnitMgr_UpdateSMCallback, GeUnitMgr_AdjustPositionCallback, GeVisionMgr_SetUnitVisionCallback,  \
           GeUnitMgr_SelSimulateMoveCallback, GeUnitMgr_UpdateSMOnceCallback))                               \
    ENTRY(void, InitGameDataMgr,                                                                             \
          (GetUserDataIntCallback, GetUserDataInt1Callback, GetUserDataFloatCallback,                        \
           GetUserDataBoolCallback, GetUserDataLongLongCallback, SetUserDataCallback, SetUserData1Callback,  \
           SetUserData2Callback))                                                                            \
    ENTRY(void, UpdateDll, (void))                                                                           \
    ENTRY(void, UnInitDll, (void))                                                                           \
    ENTRY(void, QuitGame, (void))                                                                            \
    ENTRY(void, MakeCrash, (void))                                                                           \
                                                                                                             \
    /* Links: E_NETTYPE, and eSockRouteType for the routes of the race link. The sample's scripts call       \
     * ConnectToRS with the name of the match, and lines such as "name You" and "hero U101" behind it. After \
     * Connect or ConnectToRS comes OnNetConnected or OnNetTimeOut, or neither if the result is 0. */        \
    ENTRY(Bool32, Connect, (int32_t link, const char* ip, int32_t port, Bool32 isTcp))                       \
    /* The end of a match calls this for the race link. When that link is lost, the client calls it for both \
     * the town link and the race link, and the scripts connect them again. */                               \
    ENTRY(Bool32, Disconnect, (int32_t link))                                                                \
    ENTRY(Bool32, SendData, (int32_t link, const void* data, int32_t length, int32_t route))                 \
    ENTRY(Bool32, SendDataFromLua,                                                                           \
          (int32_t link, int32_t message, const void* data, int32_t length, int32_t route))                  \
    ENTRY(Bool32, ConnectToRS, (const char* ip, int32_t port, Bool32 isTcp, int32_t route))                  \
    ENTRY(Bool32, DisconnectRS, (int32_t route))                                                             \
    ENTRY(void, SetUseTwoLink, (Bool32 useTwoLink))                                                          \
    ENTRY(Bool32, SwitchRSLink, (int32_t route))                                                             \
    /* Needed at the end of a match. */                                                                      \
    ENTRY(Bool32, IsCurRSLinkSock, (int32_t route))                                                          \
    /* The scripts of the sample need this when the player leaves a match, or pays to return to life. */     \
    ENTRY(Bool32, IsRSConnected, (int32_t route))                                                            \
                                                                                                             \
    /* The match and its recordings. The client's clock of the match is the current frame, which must be 0   \
     * again while the next match loads. A recording calls OnGameLoad inside GeServerModle_OnViewReplay; its \
     * race type is 6, and it needs no OnGameStart. The end of a match needs FinilizeRace and                \
     * GeServerModle_GameStatistic, and the death of a unit GeServerModle_IsReLink.                          \
     * GeServerModle_GetRemainTime is the time since the current frame began. */                             \
    ENTRY(float, FinilizeRace, (void))                                                                       \
    ENTRY(float, GeServerModle_GetRemainTime, (void))                                                        \
    ENTRY(int32_t, GetServerModle_GetCurFrameCount, (void))                                                  \
    ENTRY(int32_t, GetServerModle_GetLastFrameCount, (void))                                                 \
    ENTRY(Bool32, GeServerModle_IsReLink, (void))                                                            \
    ENTRY(int32_t, GeServerModle_GetRaceType, (void))                                                        \
    ENTRY(void, GeServerModle_GameStatistic, (void))                                                         \
    ENTRY(void, GeServerModle_OnViewReplay, (const char* fileName))                                          \
    ENTRY(void, GeServerModle_SetViewReplaySpeed, (float speed))                                             \
    ENTRY(void, GeServerModle_OnResetRecordBuff, (void))                                                     \
    ENTRY(void, GeServerModle_SetMaxFrameCountForUpdate, (int32_t frames))                                   \
                                                                                                             \
    /* Memory that the client and the library can pass to each other. */                                     \
    ENTRY(void, FileDataMalloc, (void** data, int32_t size, Bool32 clear))                                   \
    ENTRY(void, FileDataFree, (void** data))                                                                 \
                                                                                                             \
    /* The map. No unit walks where IsInMapArea is false. The minimap needs the width and the height of      \
     * GetGeMapDataFloat. A cell of the navigation grid is 64 cm wide, or else no enemy is shown; without    \
     * cells there is no fog. */                                                                             \
    ENTRY(void, SetGeMapData_CurMap, (const char* mapPath))                                                  \
    ENTRY(int32_t, SetGeMapData_NoWarFog, (Bool32 noWarFog))                                                 \
    ENTRY(float, GetGeMapDataFloat, (int32_t key))                                                           \
    ENTRY(int32_t, GetGeMapDataInt, (int32_t key))                                                           \
    ENTRY(Bool32, IsInMapArea, (float x, float y))                                                           \
    ENTRY(float, GetMapPointHeight, (float x, float y))                                                      \
    ENTRY(int32_t, GetMapPointLayer, (int32_t x, int32_t y))                                                 \
    ENTRY(int32_t, GetMapNavGridNumWidth, (void))                                                            \
    ENTRY(int32_t, GetMapNavGridNumHeight, (void))                                                           \
    ENTRY(Bool32, GetMapPointHasTree, (float x, float y))                                                    \
    ENTRY(Bool32, GetMapGridData, (void** data, int32_t range))                                              \
    ENTRY(int32_t, GetMapPathFindOBData, (float x, float y))                                                 \
    /* Walking in the town needs FindPath and FreePathResultMemery, and with the stick also the two before   \
     * them. ExecutePathFinderCmd("Direct") makes the next FindPath look along the straight line only. */    \
    ENTRY(Bool32, GetMapPointIsObstacle, (float x, float y, int32_t obstacles, int32_t size))                \
    ENTRY(Bool32, ExecutePathFinderCmd, (const char* command))                                               \
    /* Returns an array of BePos2 with `count` points. The client only takes the first, which must not be    \
     * the source, and asks for the way from there, until `result` is BFR_DIRECT. BFR_NONE means that there  \
     * is no way, BFR_ARRIVED that the unit is there already. */                                             \
    ENTRY(void*, FindPath,                                                                                   \
          (int32_t* count, int32_t* result, float sourceX, float sourceY, float targetX, float targetY,      \
           int32_t size, float distance, int32_t obstacles))                                                 \
    /* Gets back what each FindPath has returned, also an array without points. */                           \
    ENTRY(void, FreePathResultMemery, (void* path))                                                          \
    ENTRY(int32_t, GetMapFistCanStay,                                                                        \
          (float sourceX, float sourceY, int32_t size, float targetX, float targetY, float* walkX,           \
           float* walkY, float distance, int32_t obstacles))                                                 \
                                                                                                             \
    /* Vision, by camp. A unit is shown while GeVisionMgr_IsInSight1 is true, and IsInSight3 too for one of  \
     * another camp. IsInSight3, IsInOB and GetLayer get a cell of the navigation grid, not a place.         \
     * Whatever aims a skill needs IsInSight2, and so do effects and the items on the ground; the end of a   \
     * match needs GeVisionMgr_Finalize. */                                                                  \
    ENTRY(void, GeVisionMgr_Initialize, (const char* mapPath))                                               \
    ENTRY(void, GeVisionMgr_Update, (void))                                                                  \
    ENTRY(void, GeVisionMgr_Finalize, (void))                                                                \
    ENTRY(Bool32, GeVisionMgr_IsInSight1, (int32_t sourceCamp, int32_t targetCamp, float x, float y))        \
    ENTRY(Bool32, GeVisionMgr_IsInSight2, (int32_t camp, float x, float y))                                  \
    ENTRY(Bool32, GeVisionMgr_IsInSight3, (int32_t x, int32_t y, int32_t camp))                              \
    ENTRY(Bool32, GeVisionMgr_IsInOB, (int32_t x, int32_t y, int32_t camp))                                  \
    ENTRY(int32_t, GeVisionMgr_GetLayer, (int32_t x, int32_t y))                                             \
    /* If `vision` is null, the library may create a handle and pass it to GeVisionMgr_SetUnitVision. After  \
     * false the client drops its handle; the others end with GeVisionMgr_ReleaseUnitVision, or with the     \
     * match in GeVisionMgr_Finalize. */                                                                     \
    ENTRY(Bool32, GeVisionMgr_UpdateUnitVision,                                                              \
          (int32_t unit, float x, float y, int32_t camp, void* vision, int32_t radius, Bool32 isMiniMap))    \
    ENTRY(Bool32, GeVisionMgr_ReleaseUnitVision, (int32_t unit, int32_t camp, void* vision))                 \
    /* Lends a byte for each cell of the navigation grid, row by row; 0 is unseen. */                        \
    ENTRY(Bool32, GeVisionMgr_GetVision, (void** data, int32_t camp, int32_t range))                         \
    ENTRY(Bool32, GeVisionMgr_GetVisionColor32Bytes,                                                         \
          (void* buffer, int32_t size, int32_t camp, int32_t width, int32_t height, int32_t x, int32_t y,    \
           float radius, Bool32 alpha8))                                                                     \
    ENTRY(Bool32, GeVisionMgr_VisionBlur,                                                                    \
          (void* target, void* first, void* second, int32_t size, int32_t width, int32_t height, int32_t x,  \
           int32_t y, float blend))                                                                          \
                                                                                                             \
    /* DES for the scripts; an encrypted text has at most 512 bytes. */                                      \
    ENTRY(void, DES_InitializeKey, (const char* key))                                                        \
    ENTRY(void, DES_EncryptData, (const char* text, char* result512))                                        \
    ENTRY(void, DES_DecryptData, (char* text, int32_t length))                                               \
    ENTRY(void, DES_InitializeKeyMarvane, (void))

/* The functions that a library defines. */
#define CLIENT_DLL_EXPORT(result, name, parameters)                                                          \
    __attribute__((visibility("default"))) result name parameters;
CLIENT_DLL_ENTRIES(CLIENT_DLL_EXPORT)
#undef CLIENT_DLL_EXPORT

#ifdef __cplusplus
}
#endif

#endif
