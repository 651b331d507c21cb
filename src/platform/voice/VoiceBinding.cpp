// What scripts see of the voice chat.
#include "platform/PlatformBinding.h"
#include "platform/voice/VuskMgr.h"
#include "script/binding/Class.h"

namespace zolt {

void BindVoice(LuaMachine& lua)
{
    using Voice = VuskMgr;
    // VoiceChatSwitch is a plain field that starts as false; until it is true, HasAudioPermission
    // is false and the functions for microphone, speaker, muting and volume return without effect.
    Class<Voice>(lua, "VuskMgr")
        .Members<&Voice::VoiceChatSwitch, &Voice::InitEngine, &Voice::UnInit, &Voice::JoinChannel,
                 &Voice::LeaveChannel, &Voice::HasAudioPermission, &Voice::EnableMic, &Voice::EnableSpeaker,
                 &Voice::SetAudioBlackList, &Voice::AdjustPlaybackSignalVolume, &Voice::EnableAudio>();
}

} // namespace zolt
