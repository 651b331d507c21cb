#pragma once

#include "base/HandlerList.h"
#include "host/art/Texture.h"
#include "host/scene/Component.h"
#include "host/sound/SampleStream.h"

#include <memory>
#include <string>

namespace zolt::host {

/// Plays a video into a texture and to the speakers, in real time. It is decoded a little ahead, on a thread
/// of its own, for which Stop doesn't wait.
class VideoPlayer : public Component
{
public:
    VideoPlayer();
    ~VideoPlayer() override;
    static void Describe(ComponentType& type);

    std::string url;                       // a file, or an http(s) address
    std::string clip;                      // replaces `url`: a path in the resource store, without ending
    HandlerList<std::string_view> onError; // called after the video has stopped

    /// Starts to load the video from its beginning. IsPrepared is true as soon as there is a picture.
    void Prepare();
    bool IsPrepared() const { return m_picture != nullptr; }
    void Play() { m_isPlaying = m_stream != nullptr; }
    /// Becomes false at the end of the video.
    bool IsPlaying() const { return m_isPlaying; }
    /// Stops the video and frees its picture.
    void Stop();

    const std::shared_ptr<Texture>& Picture() const { return m_picture; }

    void OnFrame() override;
    void OnDisable() override { Stop(); }

private:
    class Stream;

    std::string Source() const;

    std::shared_ptr<Stream> m_stream;
    std::unique_ptr<SampleStream> m_speakers;
    std::shared_ptr<Texture> m_picture;
    bool m_isPlaying = false;
};

} // namespace zolt::host
