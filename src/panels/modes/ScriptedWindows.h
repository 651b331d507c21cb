#pragma once

#include "ui/helpers/RenderOrder.h"
#include "ui/windows/UIBase.h"

/// Windows whose content is the scripts' business.

namespace zolt {

/// The guide of the first matches: the scripts hear of every hook.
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

/// Effects with which the guide points at something.
class UINewPlayerMap_TwinkleEffect : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    std::vector<Ref<UIParticleSystem>> EffectArr;

    /// From their beginning.
    void Play();
    void Stop();

    void OnCreate() override;
};

/// On maps where a player may choose another hero during the match.
class UIRaceSelectHero : public UIBase
{
public:
    void OnInit() override;
    void OnInitAfter() override { Show(); }
    void OnFinialize() override;
};

/// On the maps that show a hero.
class UIRaceHeroShow : public UIBase
{
public:
    void OnInit() override;
    void OnInitAfter() override { Show(); }
};

} // namespace zolt
