#pragma once

#include "host/scene/Node.h"
#include "host/tween/Tween.h"
#include "panels/cards/DrawRules.h"

namespace zolt {

/// A new bag flies from the middle of the panel to its place, and bursts there. Effects may be missing.
class BagEffects : public Living
{
public:
    /// Where a kind of bag is shown now, by its place in the list.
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
