#include "panels/cards/BagEffects.h"

#include "base/math/Numbers.h"
#include "base/text/Format.h"
#include "core/nodes/Common.h"
#include "core/nodes/GameObjectEx.h"
#include "host/motion/ParticleSystem.h"
#include "panels/kit/Copies.h"
#include "ui/helpers/RenderOrder.h"
#include "ui/helpers/UITween.h"
#include "ui/windows/UIConfig.h"

namespace zolt {

namespace {

void PlayAt(host::Node& effect, Vector3 position)
{
    effect.SetPosition(position);
    effect.SetActive(true);
    if (auto* particles = Common::FindChildComponent<host::ParticleSystem>(&effect, "lizi"))
        particles->Play();
}

/// The panel sets the order of the effect. Returns null when there is no such template.
host::Node* AddEffect(std::string_view name, host::Node& panel)
{
    host::Node* effect = AddHiddenCopy(kEffectFolder, name, panel);
    if (effect) effect->GetOrAdd<UIEffectSort>();
    return effect;
}

} // namespace

void BagEffects::Init(host::Node& panel, PlaceOf placeOf)
{
    m_panel = &panel;
    m_placeOf = std::move(placeOf);
    for (size_t i = 0; i < m_jinNangEffectArr.size(); ++i)
        m_jinNangEffectArr[i] = AddEffect(Format("UI_jinnang{0}", i + 1), panel);
    m_flyOverEffect = AddEffect("UI_jinnangbj", panel);
}

void BagEffects::PlayEffect(size_t index)
{
    m_currentIndex = index;
    host::Node* effect = m_jinNangEffectArr[index].Get();
    if (!effect) return;

    const Vector3 start = m_panel->Position(), end = m_placeOf(index);
    const Vector3 way[] = {
        start, {std::lerp(start.x, end.x, 0.75f), std::lerp(start.y, end.y, 0.25f), 0}, end};
    const UIConfig& config = UIConfig::Instance();
    PlayAt(*effect, start);
    m_flights[index] =
        UITween::Play(host::MoveAlong(*effect, host::TweenPath(way, host::TweenPath::Kind::CatmullRom),
                                      config.DrawCardJinNangEffectFlyTime,
                                      static_cast<host::Ease>(toInt(config.DrawCardJinNangEffectFlyEase))),
                      {.onComplete = bind<&BagEffects::FlayEffectCompleteCallback>(this)});
}

void BagEffects::FlayEffectCompleteCallback() const
{
    for (const auto& effect : m_jinNangEffectArr)
        GameObjectEx::ExSetActive(effect.Get(), false);
    if (m_flyOverEffect) PlayAt(*m_flyOverEffect, m_placeOf(m_currentIndex));
}

} // namespace zolt
