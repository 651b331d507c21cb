/* The smallest match library: the player's hero is alone on a plain, and walks as the stick says. */
#include <ClientDLL.h>
#include <ShowData.h>

#include <math.h>
#include <string.h>
#include <time.h>

enum
{
    MAP = 0x4D303033,       /* M003 */
    SIDE = 16384,           /* width and height of the map */
    HERO_TYPE = 0x55313031, /* U101 */
    HERO = 1,               /* the id of its unit */
    SEAT = 0,
    HOME = 2500, /* x and y */
    SPEED = 350,
    FRAME = 33
};

/* The functions of the client */

static OnNetConnectedCallback tellConnected;
static OnGameLoadCallback loadMatch;
static OnGameStartCallback startMatch;
static OnRecvGameShowDataCallback show;
static GeUnitMgr_UpdateSMCallback moveUnits;
static GeUnitMgr_UpdateSMOnceCallback updateUnits;
static GeUnitMgr_AdjustPositionCallback adjustUnits;
static SetUserDataCallback setValue;

/* A message to the client */

static uint8_t message[256];
static int length;

static void Put(int size, int64_t value)
{
    for (; size > 0; --size, value >>= 8)
        message[length++] = (uint8_t)value;
}

/* Copies the message and empties it, since the client may answer the copy with a command at once, which begins
 * the next message. */
static int Take(uint8_t sent[sizeof message])
{
    const int size = length;
    memcpy(sent, message, sizeof message);
    length = 0;
    return size;
}

static void Show(int kind)
{
    uint8_t sent[sizeof message];
    const int size = Take(sent);
    show(kind, sent, size);
}

/* The match */

static void Wait(void) {}
static void (*step)(void) = Wait; /* called by the next update */

static int frame;
static double nextFrame; /* its time, in milliseconds */

static double Now(void)
{
    struct timespec now;
    timespec_get(&now, TIME_UTC);
    return (double)now.tv_sec * 1000 + (double)now.tv_nsec / 1000000;
}

static void Load(void)
{
    const uint8_t digest[16] = {0};
    const SeUserDataOperate seat = {.iValue = SEAT};
    step = Wait;
    frame = 0;
    tellConnected(NET_RACESERVER, GNET_SOCK_NULL);
    setValue(UDK_PLAYINDEX, seat);

    Put(1, SEAT);
    Put(4, 0); /* score */
    Put(1, SRPC_CAMPA);
    Put(4, 0); /* flags */
    Put(4, HERO_TYPE);
    while (length < 76) /* the rest of a seat */
        Put(1, 0);
    uint8_t seats[sizeof message];
    const int size = Take(seats);
    loadMatch(MAP, digest, size, seats);
}

static void Run(void)
{
    for (; nextFrame <= Now(); nextFrame += FRAME) {
        ++frame;
        moveUnits(FRAME);
        updateUnits(FRAME);
        adjustUnits(1);
    }
}

static void Start(void)
{
    step = Run;
    nextFrame = Now();
    startMatch(0);

    Put(4, BGDCF_HEROID);
    Put(1, 1); /* hero */
    Put(1, SEAT);
    Put(2, HERO);
    Show(SPRCT_GLOBALDATA);

    Put(1, 1); /* unit */
    Put(4, BSUDCF_TYPEID | BSUDCF_POSX | BSUDCF_CURHP | BSUDCF_MAXHP | BSUDCF_MOVESPEED);
    Put(2, HERO);
    Put(4, HERO_TYPE);
    Put(2, HOME);
    Put(2, HOME);
    Put(4, 100);
    Put(4, 100);
    Put(2, SPEED);
    Put(4, BSUDCF_CAMP | BSUDCF_PLAYER);
    Put(1, SRPC_CAMPA);
    Put(1, SEAT);
    Show(SPRCT_UNITSHOWDATA);

    Put(1, 1); /* hero */
    Put(4, BSDCF_SELFID | BSDCF_CONTROLUNITID);
    Put(4, 0);
    Put(1, SEAT);
    Put(2, HERO);
    Put(2, HERO);
    Put(1, 0);
    Show(SPRCT_HERODATA);
}

/* Makes the client walk the hero, or stop it. */
static void Walk(float direction)
{
    const int stops = direction == STOP_DIRECTION;
    Put(1, 1); /* unit */
    Put(4, BSUDCF_ACTIONNAME | BSUDCF_PATHFINDER | (stops ? BSUDCF_STOPPATHFIND : BSUDCF_TARGET_FACE));
    Put(2, HERO);
    if (!stops) Put(2, (int)(remainder(direction, 6.283185307) * 10000));
    Put(1, stops ? BAN_stand : BAN_walk);
    Put(4, 0);
    Show(SPRCT_UNITSHOWDATA);
}

/* The functions that the client calls */

void InitFileLoadMgr(LoadGameFileCallback, PrintCxxLogCallback, AgentLogCallback, const char*) {}
void InitDll(void) {}
void InitINetManager(OnNetConnectedCallback connected, OnNetDisconnectedCallback, OnNetTimeOutCallback,
                     OnDataCallback)
{
    tellConnected = connected;
}
void InitIGameManager(OnRecvGameShowDataCallback showData, OnGameLoadCallback load, OnGameStartCallback start,
                      OnGameOverCallback, GeUnitMgr_UpdateSMCallback move,
                      GeUnitMgr_AdjustPositionCallback adjust, GeVisionMgr_SetUnitVisionCallback,
                      GeUnitMgr_SelSimulateMoveCallback, GeUnitMgr_UpdateSMOnceCallback update)
{
    show = showData;
    loadMatch = load;
    startMatch = start;
    moveUnits = move;
    adjustUnits = adjust;
    updateUnits = update;
}
void InitGameDataMgr(GetUserDataIntCallback, GetUserDataInt1Callback, GetUserDataFloatCallback,
                     GetUserDataBoolCallback, GetUserDataLongLongCallback, SetUserDataCallback set,
                     SetUserData1Callback, SetUserData2Callback)
{
    setValue = set;
}
void UpdateDll(void) { step(); }
void UnInitDll(void) {}

Bool32 ConnectToRS(const char*, int32_t, Bool32, int32_t)
{
    step = Load;
    return 1;
}

Bool32 SendDataFromLua(int32_t link, int32_t number, const void* data, int32_t size, int32_t)
{
    const uint8_t* command = data;
    if (link != NET_RACESERVER || number != CMD_CR_RACECMD || size < 5) return 0;
    if (command[3] >> 1 == SRC_LOAD && command[4] == 100) step = Start;
    if (step == Run && command[3] >> 1 == SRC_HERO_DIRECT_MOVE) {
        float direction;
        memcpy(&direction, command + 4, sizeof direction);
        Walk(direction);
    }
    return 1;
}

int32_t GetServerModle_GetCurFrameCount(void) { return frame; }
int32_t GetServerModle_GetLastFrameCount(void) { return frame; }
int32_t GeServerModle_GetRaceType(void) { return 1; }

void SetGeMapData_CurMap(const char*) {}
int32_t SetGeMapData_NoWarFog(Bool32) { return 1; }
float GetGeMapDataFloat(int32_t key)
{
    return key == UDK_GEMAPDATA_WIDTH || key == UDK_GEMAPDATA_HEIGHT ? SIDE : 0;
}
Bool32 IsInMapArea(float x, float y) { return x >= 0 && x < SIDE && y >= 0 && y < SIDE; }
float GetMapPointHeight(float, float) { return 0; }
int32_t GetMapNavGridNumWidth(void) { return 0; }
int32_t GetMapNavGridNumHeight(void) { return 0; }

void GeVisionMgr_Initialize(const char*) {}
void GeVisionMgr_Update(void) {}
Bool32 GeVisionMgr_IsInSight1(int32_t, int32_t, float, float) { return 1; }
Bool32 GeVisionMgr_IsInSight3(int32_t, int32_t, int32_t) { return 1; }
Bool32 GeVisionMgr_UpdateUnitVision(int32_t, float, float, int32_t, void*, int32_t, Bool32) { return 0; }
