#include "host/video/VideoPlayer.h"

#include "base/Singleton.h"
#include "base/flow/Clock.h"
#include "base/flow/IsReady.h"
#include "host/store/Files.h"
#include "host/video/VideoDecoder.h"

#include <condition_variable>
#include <deque>
#include <future>
#include <mutex>
#include <optional>
#include <thread>

namespace zolt::host {

namespace {

constexpr size_t kPicturesAhead = 12;
constexpr size_t kSoundsAhead = 256;
constexpr double kLongestStep = 0.2; // a frame advances the video no further: by then its sound has run dry

/// The threads of closed videos. The end of the run gives them a moment, so that none decodes on while the
/// program ends. One that waits for a silent name server does no harm.
class ClosedVideos : public Singleton<ClosedVideos>
{
public:
    ~ClosedVideos()
    {
        const auto latest = std::chrono::steady_clock::now() + std::chrono::milliseconds(300);
        for (const std::future<void>& end : m_ends)
            end.wait_until(latest);
    }

    void Add(std::future<void> end)
    {
        std::erase_if(m_ends, IsReady<std::future<void>>);
        m_ends.push_back(std::move(end));
    }

private:
    std::vector<std::future<void>> m_ends;
};

} // namespace

/// The pictures and sounds that the decoder's thread has made, and that weren't played yet. The thread shares
/// them with the player, and may outlast it.
class VideoPlayer::Stream
{
public:
    static std::shared_ptr<Stream> Start(std::string source)
    {
        const auto stream = std::make_shared<Stream>();
        std::promise<void> end;
        stream->m_end = end.get_future();
        std::thread([stream, source = std::move(source), end = std::move(end)]() mutable {
            stream->Decode(source);
            end.set_value();
        }).detach();
        return stream;
    }

    void Stop()
    {
        m_stop.request_stop();
        ClosedVideos::Instance().Add(std::move(m_end));
    }

    /// Advances the playing time, unless the decoder is too slow, and plays the sound that is due.
    void Advance(double seconds, SampleStream& speakers)
    {
        const std::lock_guard lock(m_mutex);
        if (!m_pictures.empty() || !m_sounds.empty() || m_isDecoded) m_time += seconds;
        for (; !m_sounds.empty() && m_sounds.front().time <= m_time + SampleStream::kLead;
             m_sounds.pop_front())
            speakers.Write(m_sounds.front().samples);
        m_hasRoom.notify_one();
    }

    /// The latest picture that is due; with `isFirst` the next one, due or not.
    std::optional<VideoPicture> TakePicture(bool isFirst)
    {
        const std::lock_guard lock(m_mutex);
        std::optional<VideoPicture> picture;
        for (; !m_pictures.empty() && (isFirst || m_pictures.front().time <= m_time);
             m_pictures.pop_front()) {
            picture = std::move(m_pictures.front());
            isFirst = false;
        }
        // Sound that comes long before the first picture must not stop the decoder before it gets there.
        if (isFirst && m_sounds.size() >= kSoundsAhead) m_sounds.pop_front();
        m_hasRoom.notify_one();
        return picture;
    }

    bool HasEnded() const
    {
        const std::lock_guard lock(m_mutex);
        return m_isDecoded && m_time > m_lastTime;
    }
    std::optional<std::string> Error() const
    {
        const std::lock_guard lock(m_mutex);
        return m_error;
    }

private:
    void Decode(const std::string& source)
    {
        try {
            DecodeVideo(
                source, m_stop.get_token(),
                [&](VideoPicture picture) { Put(m_pictures, kPicturesAhead, std::move(picture)); },
                [&](VideoSound sound) { Put(m_sounds, kSoundsAhead, std::move(sound)); });
            const std::lock_guard lock(m_mutex);
            m_isDecoded = true;
        } catch (const std::exception& error) {
            const std::lock_guard lock(m_mutex);
            m_error = "can't play the video " + source + ": " + error.what();
        }
    }

    template<class Piece>
    void Put(std::deque<Piece>& queue, size_t most, Piece piece)
    {
        std::unique_lock lock(m_mutex);
        if (!m_hasRoom.wait(lock, m_stop.get_token(), [&] { return queue.size() < most; })) return;
        m_lastTime = std::max(m_lastTime, piece.time);
        queue.push_back(std::move(piece));
    }

    std::future<void> m_end; // of the thread
    std::stop_source m_stop;
    double m_time = 0;

    mutable std::mutex m_mutex; // guards the members below
    std::condition_variable_any m_hasRoom;
    std::deque<VideoPicture> m_pictures;
    std::deque<VideoSound> m_sounds;
    double m_lastTime = 0;
    bool m_isDecoded = false;
    std::optional<std::string> m_error;
};

VideoPlayer::VideoPlayer() = default;
VideoPlayer::~VideoPlayer() { Stop(); }

void VideoPlayer::Describe(ComponentType& type)
{
    type.Add<&VideoPlayer::url>("url").Add<&VideoPlayer::clip>("clip");
}

std::string VideoPlayer::Source() const
{
    if (clip.empty()) return url;
    const std::string path = Files::data + "/Resources/" + clip;
    for (const char* ending : {".mp4", ".webm", ".mov"})
        if (Files::Exists(path + ending)) return path + ending;
    return path;
}

void VideoPlayer::Prepare()
{
    Stop();
    m_stream = Stream::Start(Source());
    m_speakers = std::make_unique<SampleStream>(VideoSound::kRate, VideoSound::kChannels);
}

void VideoPlayer::Stop()
{
    if (m_stream) m_stream->Stop();
    m_stream.reset();
    m_speakers.reset();
    m_picture.reset();
    m_isPlaying = false;
}

void VideoPlayer::OnFrame()
{
    if (!m_stream) return;
    if (const std::optional<std::string> error = m_stream->Error()) {
        Stop();
        return onError(*error);
    }
    if (m_isPlaying) m_stream->Advance(std::min<double>(Clock::realDeltaSeconds, kLongestStep), *m_speakers);
    if (const std::optional<VideoPicture> picture = m_stream->TakePicture(!m_picture)) {
        if (!m_picture || m_picture->Width() != picture->width || m_picture->Height() != picture->height)
            m_picture = std::make_shared<Texture>(picture->width, picture->height);
        m_picture->SetPixels(picture->pixels);
    }
    if (m_stream->HasEnded()) m_isPlaying = false;
}

} // namespace zolt::host
