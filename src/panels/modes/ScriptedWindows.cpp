#include "panels/modes/ScriptedWindows.h"

#include "script/CallLuaFunctions.h"

namespace zolt {

using namespace CallLuaFunctions;

void UINewPlayerGuide5v5MapPanel::OnInit() { UINewPlayerGuide5v5MapPanel_OnInit(); }
void UINewPlayerGuide5v5MapPanel::OnInitAfter() { UINewPlayerGuide5v5MapPanel_OnInitAfter(); }
void UINewPlayerGuide5v5MapPanel::OnSortingOrder(int sortingOrder)
{
    UINewPlayerGuide5v5MapPanel_OnSortingOrder(sortingOrder);
}
void UINewPlayerGuide5v5MapPanel::OnFocus(bool isFocus) { UINewPlayerGuide5v5MapPanel_OnFocus(isFocus); }
void UINewPlayerGuide5v5MapPanel::OnShow() { UINewPlayerGuide5v5MapPanel_OnShow(); }
void UINewPlayerGuide5v5MapPanel::OnHide() { UINewPlayerGuide5v5MapPanel_OnHide(); }
void UINewPlayerGuide5v5MapPanel::OnFinialize() { UINewPlayerGuide5v5MapPanel_OnFinialize(); }
void UINewPlayerGuide5v5MapPanel::OnBeginReLink() { UINewPlayerGuide5v5MapPanel_OnBeginReLink(); }

void UINewPlayerMap_TwinkleEffect::Describe(host::ComponentType& type)
{
    type.Add<&UINewPlayerMap_TwinkleEffect::EffectArr>("EffectArr");
}

void UINewPlayerMap_TwinkleEffect::OnCreate()
{
    for (const auto& effect : EffectArr) {
        effect->Init();
        effect->SetActive(false);
    }
}

void UINewPlayerMap_TwinkleEffect::Play()
{
    if (EffectArr.empty()) return;
    Owner().SetActive(true);
    for (const auto& effect : EffectArr) {
        effect->SetActive(true);
        effect->Stop();
        effect->Play();
    }
}

void UINewPlayerMap_TwinkleEffect::Stop()
{
    if (EffectArr.empty()) return;
    Owner().SetActive(false);
    for (const auto& effect : EffectArr) {
        effect->SetActive(false);
        effect->Stop();
    }
}

void UIRaceSelectHero::OnInit() { UIRaceSelectHero_Init(*gameObject); }
void UIRaceSelectHero::OnFinialize() { UIRaceSelectHero_Finialize(); }

void UIRaceHeroShow::OnInit() { UIRaceHeroShow_Init(*gameObject); }

} // namespace zolt
