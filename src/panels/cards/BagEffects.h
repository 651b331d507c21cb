#pragma once

#include "host/scene/Node.h"
#include "host/tween/Tween.h"
#include "panels/cards/DrawRules.h"

namespace zolt {

/// Lets a new bag fly from the middle of the panel to its place, where it bursts. Missing effect templates
/// are skipped.
class BagEffects : public Living
{
public:
    /// The current position of a kind of bag, by its index in the list.
    using PlaceOf = std::function<Vector3(size_t index)>;

    void Init(host::Node& panel, PlaceOf placeOf);
    void PlayEffect(size_t index);

private:
    void FlayEffectCompleteCallback() const;

    Ref<host::Node> m_panel, m_flyOverEffect;
    std::array<Ref<host::Node>, kBagKinds.size()> m_jinNangEffectArr;
    PlaceOf m_placeOf;
    size_t m_currentIndex = 0;
    host::TweenSlot m_flights[kBagKinds.size()];
};

} // namespace zolt
