#pragma once

#include "host/controls/Button.h"
#include "host/ui/Image.h"
#include "host/video/VideoPlayer.h"

namespace zolt {

/// Shows a video over the whole screen with the game's sound off, and closes at the end or on a tap. Its node
/// has a raw image, a video player and a button; the child "Image" is shown after an error.
class MoviePlayer : public host::Component
{
public:
    Handler<> onVideoPrepared; // called just before the video starts
    Handler<> onVideoClose;
    bool IsPlaying = false; // true while the video loads, too

    void Init();
    void PlayRemote(std::string_view url);
    /// The path is one of the resource store.
    void PlayLocal(std::string_view path);
    /// Plays the same video again, without the callbacks.
    void PlayCurrent();
    /// Stops the video and removes the callbacks. The game's sound stays off.
    void ResetData();
    /// Closes the player and switches the game's sound on again.
    void StopPlay();

    void OnCreate() override { Init(); }
    void OnDisable() override;
    void OnDestroy() override;

private:
    void Open(std::string_view url, std::string_view clip);
    Routine Play();
    void ClearVideo();
    void OnError(std::string_view message);

    Ref<host::VideoPlayer> m_videoPlayer;
    Ref<host::RawImage> m_rawImage;
    Ref<host::Button> m_closeBtn;
    Ref<host::Node> m_mask;
};

} // namespace zolt
