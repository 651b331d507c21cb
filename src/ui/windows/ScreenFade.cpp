#include "ui/windows/ScreenFade.h"

#include "core/resources/GameResource.h"
#include "host/scene/Template.h"
#include "ui/UIServices.h"
#include "ui/helpers/UITween.h"

namespace zolt {

void ScreenFade::Init(host::Node& canvas, host::Camera& uiCamera)
{
    m_camera = &uiCamera;
    if (m_image) return;
    const auto source = GameResource::Load<host::Template>("UI/UICommon", "ScreenFade");
    if (!source) return;
    host::Node& node = source->Root().Clone(&canvas);
    node.SetActive(false);
    m_image = node.Get<host::Image>();
}

void ScreenFade::Play(Color startColor, Seconds seconds, bool closesUI)
{
    if (!m_image || !m_camera) return;
    Stop();

    m_image->Owner().SetActive(true);
    m_image->SetColor(startColor);
    m_closesUI = closesUI;
    // The camera shows the fade's own layer only if the fade closes the UI.
    m_image->Owner().layer = closesUI ? host::Layers::Find("UI_Fade") : host::Layers::kUi;
    if (closesUI) m_camera->sees = host::LayerMask::Of({"UI_Fade"});
    UIServices::Instance().showWorldHud(false);
    m_tween = UITween::PlayInTurn(
        {FadeTo(*m_image, 1, seconds.in), host::Interval(seconds.hold), FadeTo(*m_image, 0, seconds.out)},
        {.onComplete = bind<&ScreenFade::End>(this)});
}

void ScreenFade::Stop()
{
    if (!m_tween.IsPlaying()) return;
    m_tween.Kill();
    End();
}

void ScreenFade::End()
{
    m_image->Owner().SetActive(false);
    UIServices::Instance().showWorldHud(true);
    if (m_closesUI) m_camera->sees = host::LayerMask::Of({"UI", "UI_Model", "UI_SystemTip"});
}

} // namespace zolt
