/* The least match library, with numbers that no match has, and paths that it can't take back. */
#define GetServerModle_GetCurFrameCount FramesSoFar
#define GetGeMapDataFloat SizeOfMap
#include "../../native/least/Least.c"
#undef GetServerModle_GetCurFrameCount
#undef GetGeMapDataFloat

void* FindPath(int32_t* count, int32_t* result, float, float, float targetX, float targetY, int32_t, float, int32_t)
{
    static BePos2 target;
    target = (BePos2){targetX, targetY};
    *count = 1;
    *result = BFR_DIRECT;
    return &target;
}

int32_t GetServerModle_GetCurFrameCount(void) { return FramesSoFar() > 3 ? INT32_MAX : FramesSoFar(); }
float GetGeMapDataFloat(int32_t key)
{
    return key == UDK_GEMAPDATA_WIDTH || key == UDK_GEMAPDATA_HEIGHT ? 1e9f : -1;
}
