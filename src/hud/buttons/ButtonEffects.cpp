#include "hud/buttons/ButtonEffects.h"

#include "core/nodes/Common.h"
#include "core/resources/GameResource.h"
#include "host/scene/Template.h"
#include "ui/helpers/RenderOrder.h"
#include "ui/helpers/UITween.h"
#include "ui/windows/UIConfig.h"

namespace zolt {

void TweenScale(host::Node& node, float scale)
{
    const float seconds = UIConfig::Instance().ButtonLocalScaleMultiple_Duration;
    UITween::Play(host::ScaleTo(node, {scale, scale, scale}, seconds, host::Ease::OutCirc));
}

float PressScale(bool isPress)
{
    const UIConfig& config = UIConfig::Instance();
    return isPress ? config.ButtonLocalScaleMultiple_Press : config.ButtonLocalScaleMultiple_Release;
}

host::Node* AddEffect(host::Node& parent, std::string_view name, bool isActive)
{
    const auto source = GameResource::Load<host::Template>("Effect/Effect_UI", name);
    if (!source) return nullptr;
    host::Node& effect = source->Root().Clone(&parent);
    effect.SetName(name);
    effect.SetLocalPosition({});
    effect.SetLocalScale({1, 1, 1});
    effect.SetActive(isActive);
    return &effect;
}

host::Node* FindOrAddEffect(host::Node& parent, std::string_view name, bool isActive)
{
    host::Node* effect = Common::FindChild(&parent, name);
    return effect ? effect : AddEffect(parent, name, isActive);
}

void SortEffect(host::Node* effect, int order)
{
    if (!effect) return;
    UIEffectSort& sort = effect->GetOrAdd<UIEffectSort>();
    sort.sortingOrder = order;
    sort.SetSort(order);
}

} // namespace zolt
