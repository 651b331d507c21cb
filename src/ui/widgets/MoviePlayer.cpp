#include "ui/widgets/MoviePlayer.h"

#include "core/log/Q7Debug.h"
#include "script/CallLuaFunctions.h"

namespace zolt {

namespace {

constexpr Color kBlack{0, 0, 0, 1};
constexpr Color kWhite{1, 1, 1, 1};

} // namespace

void MoviePlayer::Init()
{
    if (m_videoPlayer) return;
    m_videoPlayer = &Owner().GetOrAdd<host::VideoPlayer>();
    m_rawImage = &Owner().GetOrAdd<host::RawImage>();
    m_closeBtn = &Owner().GetOrAdd<host::Button>();
    m_mask = Owner().Find("Image");
    m_closeBtn->onClick.Add(bind<&MoviePlayer::StopPlay>(this));
    m_videoPlayer->onError.Add(bind<&MoviePlayer::OnError>(this));
}

void MoviePlayer::PlayRemote(std::string_view url) { Open(url, {}); }
void MoviePlayer::PlayLocal(std::string_view path) { Open({}, path); }

void MoviePlayer::Open(std::string_view url, std::string_view clip)
{
    Owner().SetActive(true);
    ClearVideo();
    m_videoPlayer->url = url;
    m_videoPlayer->clip = clip;
    StartCoroutine(Play());
}

void MoviePlayer::PlayCurrent()
{
    if (!m_videoPlayer || (m_videoPlayer->url.empty() && m_videoPlayer->clip.empty())) return;
    ResetData();
    Owner().SetActive(true); // it may have been closed
    StartCoroutine(Play());
}

Routine MoviePlayer::Play()
{
    IsPlaying = true;
    if (m_mask) m_mask->SetActive(false); // hides the error of the previous video
    m_videoPlayer->Prepare();
    CallLuaFunctions::ForceCloseAllSound();
    while (!m_videoPlayer->IsPrepared())
        co_yield Wait::NextFrame();

    guarded("MoviePlayer.onVideoPrepared", onVideoPrepared);
    if (!IsPlaying || !m_videoPlayer->IsPrepared()) co_return; // the callback has stopped or replaced it
    m_videoPlayer->Play();
    m_rawImage->SetColor(kWhite);
    while (m_videoPlayer->IsPlaying()) {
        m_rawImage->SetTexture(m_videoPlayer->Picture());
        co_yield Wait::NextFrame();
    }
    StopPlay();
}

void MoviePlayer::ClearVideo()
{
    IsPlaying = false;
    StopAllCoroutines();
    if (m_videoPlayer) m_videoPlayer->Stop();
    if (!m_rawImage) return;
    m_rawImage->SetTexture(nullptr);
    m_rawImage->SetColor(kBlack);
}

void MoviePlayer::ResetData()
{
    ClearVideo();
    onVideoPrepared = onVideoClose = {};
}

void MoviePlayer::StopPlay()
{
    guarded("MoviePlayer.onVideoClose", std::exchange(onVideoClose, {})); // the callback may call this again
    ResetData();
    Owner().SetActive(false);
    if (CallLuaFunctions::RecoverAllSound) CallLuaFunctions::RecoverAllSound(); // or the scripts have ended
}

void MoviePlayer::OnError(std::string_view message)
{
    ClearVideo();
    Q7Debug::LogError(message);
    if (m_mask) m_mask->SetActive(true);
}

void MoviePlayer::OnDisable()
{
    ResetData();
    if (m_mask) m_mask->SetActive(false);
    if (m_videoPlayer) m_videoPlayer->clip.clear();
}

void MoviePlayer::OnDestroy() { StopPlay(); }

} // namespace zolt
