#pragma once

#include "ui/helpers/RenderOrder.h"
#include "ui/windows/UIBase.h"

/// Windows whose content the scripts make.

namespace zolt {

/// The guide of a player's first matches. Each method calls the script function of its name.
class UINewPlayerGuide5v5MapPanel : public UIBase
{
public:
    void OnInit() override;
    void OnInitAfter() override;
    void OnSortingOrder(int sortingOrder) override;
    void OnFocus(bool isFocus) override;
    void OnShow() override;
    void OnHide() override;
    void OnFinialize() override;
    void OnBeginReLink() override;
};

/// Effects that point at something, for the guide.
class UINewPlayerMap_TwinkleEffect : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    std::vector<Ref<UIParticleSystem>> EffectArr;

    /// Starts all effects from their beginning.
    void Play();
    void Stop();

    void OnCreate() override;
};

/// The choice of another hero, on maps that allow it during the match.
class UIRaceSelectHero : public UIBase
{
public:
    void OnInit() override;
    void OnInitAfter() override { Show(); }
    void OnFinialize() override;
};

/// The page of a hero, on maps that present one.
class UIRaceHeroShow : public UIBase
{
public:
    void OnInit() override;
    void OnInitAfter() override { Show(); }
};

} // namespace zolt
