#pragma once

#include "core/nodes/AnimEx.h"
#include "match/components/AnimationEffectInfo.h"

namespace zolt {

/// Ties particles, sounds, camera shakes and the hiding of weapons to moments of a model's actions.
class AnimationEffectComponent : public host::Component, public ChangeActionHandler
{
public:
    static void Describe(host::ComponentType& type);

    std::vector<Ref<AnimationEffectInfo>> EffectInfos;
    bool bValid = false; // true if one of them is valid
    std::string curAnimName;

    void Init();
    void OnChangeAction(std::string_view name) override;
    /// Stops all effects. A weapon that the action hides from its start is hidden at once.
    void RevertEffect(std::string_view name);
    /// Makes the effects as they were after Init, for another unit with this model.
    void BeginAnew();
    /// The fade of a death that begins now, in seconds of the engine's clock. Returns false, and zeros, when
    /// the model doesn't fade.
    bool GetDeathAlphaTime(double& start, double& clipEnd, float& duration) const;
    int IndexOf(const AnimationEffectInfo& info) const;

    void DoUpdateEffectStart(const host::AnimationEvent& event) { OnClipEvent(event, true); }
    void DoUpdateEffectEnd(const host::AnimationEvent& event) { OnClipEvent(event, false); }

    void OnCreate() override { Init(); }
    /// Stops the effects. Those that play once don't play again until the action changes.
    void OnDisable() override;
    void OnDestroy() override;

private:
    std::string DefaultAction() const;
    void StopEffects() const;
    void OnClipEvent(const host::AnimationEvent& event, bool play);
    void Rewind(std::string_view name) const;

    Ref<host::Animation> m_animComp;
};

} // namespace zolt
