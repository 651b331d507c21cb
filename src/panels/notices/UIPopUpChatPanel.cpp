#include "panels/notices/UIPopUpChatPanel.h"

#include "ui/helpers/UITween.h"
#include "ui/helpers/UIUtility.h"

namespace zolt {

void UIPopUpChatPanel::AddBossTipChat(std::string_view spriteName, Vector2 offset, float showDuration,
                                      AnchorType anchorType)
{
    if (auto sprite = UIUtility::LoadUITexSprite("BossTipslmage", spriteName))
        AddChat(std::move(sprite), offset, showDuration, anchorType);
}

void UIPopUpChatPanel::AddChat(std::shared_ptr<host::Sprite> sprite, Vector2 offset, float showDuration,
                               AnchorType anchorType)
{
    m_fade.Kill();
    host::Image& image = *m_view.image;
    image.SetColor({1, 1, 1, 1});
    image.SetSprite(std::move(sprite));
    image.SetNativeSize();

    constexpr Vector2 kCorners[] = {{0, 0}, {0, 1}, {1, 0}, {1, 1}};
    host::RectTransform& rect = image.GetRect();
    if (const auto corner = static_cast<size_t>(anchorType); corner < std::size(kCorners)) {
        rect.SetPivot(kCorners[corner]);
        rect.SetAnchorMin(kCorners[corner]);
        rect.SetAnchorMax(kCorners[corner]);
    }
    rect.SetAnchoredPosition(offset);

    Show();
    m_timer = Timer::Wait(showDuration, bind<&UIPopUpChatPanel::FadeOut>(this));
}

void UIPopUpChatPanel::CancelTipChat()
{
    m_timer.Cancel();
    m_fade.Kill();
    Hide();
    m_view.image->SetSprite(nullptr);
}

void UIPopUpChatPanel::FadeOut()
{
    m_fade = UITween::Play(host::FadeTo(*m_view.image, 0, 2), {.onComplete = [this] { Hide(); }});
}

} // namespace zolt
