/* The least match library, with numbers that no match has. */
#define GetServerModle_GetCurFrameCount FramesSoFar
#define GetGeMapDataFloat SizeOfMap
#include "../../native/least/Least.c"
#undef GetServerModle_GetCurFrameCount
#undef GetGeMapDataFloat

int32_t GetServerModle_GetCurFrameCount(void) { return FramesSoFar() > 3 ? INT32_MAX : FramesSoFar(); }
float GetGeMapDataFloat(int32_t key)
{
    return key == UDK_GEMAPDATA_WIDTH || key == UDK_GEMAPDATA_HEIGHT ? 1e9f : -1;
}
