#pragma once

#include "base/HandlerList.h"
#include "host/art/Texture.h"
#include "host/scene/Component.h"

#include <memory>
#include <string>

namespace zolt::host {

/// Plays a video into a texture and to the speakers, in real time. A thread of its own decodes a little
/// ahead.
class VideoPlayer : public Component
{
public:
    VideoPlayer();
    ~VideoPlayer() override;
    static void Describe(ComponentType& type);

    std::string url;                       // a file, or an http(s) address
    std::string clip;                      // in place of it: a path in the resource store, without ending
    HandlerList<std::string_view> onError; // it has stopped by then

    /// Begins to load, from the start. It is prepared when the first picture is there.
    void Prepare();
    bool IsPrepared() const { return m_picture != nullptr; }
    void Play() { m_isPlaying = m_stream != nullptr; }
    /// Until its end.
    bool IsPlaying() const { return m_isPlaying; }
    /// Lets go of the video and its picture.
    void Stop();

    const std::shared_ptr<Texture>& Picture() const { return m_picture; }

    void OnFrame() override;
    void OnDisable() override { Stop(); }

private:
    class Stream;

    std::string Source() const;

    std::unique_ptr<Stream> m_stream;
    std::shared_ptr<Texture> m_picture;
    bool m_isPlaying = false;
};

} // namespace zolt::host
