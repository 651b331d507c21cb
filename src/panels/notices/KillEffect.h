#pragma once

#include "host/text/Text.h"
#include "host/tween/Tween.h"
#include "host/ui/Image.h"
#include "ui/windows/UIView.h"

namespace zolt {

struct BeShareKillHeroData;

/// A simple banner for templates: shows killer and victim for two seconds, and fades in two more.
class KillEffect : public host::Component
{
public:
    /// Does nothing unless both units exist.
    void Play(const BeShareKillHeroData& data);

    void OnCreate() override;

private:
    struct View : UIView
    {
        Ref<host::Image> killer = Child("SelfIcon");
        Ref<host::Image> victim = Child("EnemyIcon");
        Ref<host::Text> text = Child("KillText");
    };

    void SetAlpha(float alpha);

    View m_view;
    host::TweenSlot m_fade;
};

} // namespace zolt
