#include "panels/notices/UIOperateTip.h"

#include "ui/helpers/UITween.h"

namespace zolt {

void UIOprateTip::Init(host::Node& node)
{
    m_view = BindView<View>(node);
    Hide();
}

void UIOprateTip::Show(std::string_view text, float seconds, BgColor color)
{
    m_view.whiteBg->SetActive(color == BgColor::White);
    m_view.yellowBg->SetActive(color == BgColor::Yellow);
    m_view.text->SetText(text);
    m_view.root->SetActive(true);
    Renew(seconds);
}

void UIOprateTip::Renew(float seconds)
{
    m_millisecondsLeft = (seconds > 0 ? seconds : 1) * 1000;
    host::Node& node = *m_view.root;
    node.SetLocalScale({1, 1, 1});
    m_pop = UITween::PlayInTurn({host::ScaleTo(node, {1.2f, 1.2f, 1.2f}, 0.1f, host::Ease::OutCirc),
                                 host::ScaleTo(node, {1, 1, 1}, 0.05f, host::Ease::OutCirc)});
}

void UIOprateTip::Hide()
{
    m_pop.Kill();
    m_view.root->SetActive(false);
}

void UIOprateTip::OnUpdate(float deltaTime)
{
    if (!Active()) return;
    m_millisecondsLeft -= deltaTime;
    if (m_millisecondsLeft <= 0) Hide();
}

} // namespace zolt
