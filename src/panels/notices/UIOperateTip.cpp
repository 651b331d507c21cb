#include "panels/notices/UIOperateTip.h"

#include "ui/helpers/UITween.h"

namespace zolt {

void UIOperateTip::Init(host::Node& node)
{
    m_view = BindView<View>(node);
    Hide();
}

void UIOperateTip::Show(std::string_view text, float seconds, BgColor color)
{
    m_view.whiteBg->SetActive(color == BgColor::White);
    m_view.yellowBg->SetActive(color == BgColor::Yellow);
    m_view.text->SetText(text);
    m_view.root->SetActive(true);
    Renew(seconds);
}

void UIOperateTip::Renew(float seconds)
{
    m_millisecondsLeft = (seconds > 0 ? seconds : 1) * 1000;
    host::Node& node = *m_view.root;
    node.SetLocalScale({1, 1, 1});
    m_pop = UITween::PlayInTurn({host::ScaleTo(node, {1.2f, 1.2f, 1.2f}, 0.1f, host::Ease::OutCirc),
                                 host::ScaleTo(node, {1, 1, 1}, 0.05f, host::Ease::OutCirc)});
}

void UIOperateTip::Hide()
{
    m_pop.Kill();
    m_view.root->SetActive(false);
}

void UIOperateTip::OnUpdate(float fDeltaTime)
{
    if (!Active()) return;
    m_millisecondsLeft -= fDeltaTime;
    if (m_millisecondsLeft <= 0) Hide();
}

} // namespace zolt
