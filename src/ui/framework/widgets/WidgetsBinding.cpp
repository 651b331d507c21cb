// The framework's controls, charts and video player, for scripts.

#include "script/binding/Class.h"
#include "script/binding/ScriptList.h"
#include "ui/framework/UIFrameworkBinding.h"
#include "ui/framework/widgets/DropdownEx.h"
#include "ui/framework/widgets/MoviePlayer.h"
#include "ui/framework/widgets/RadarChart.h"
#include "ui/framework/widgets/ScaleButton.h"
#include "ui/framework/widgets/Sliders.h"
#include "ui/framework/widgets/Toggles.h"
#include "ui/framework/widgets/UITiledTextureAnim.h"
#include "ui/framework/widgets/ZoltNoDrawGraphic.h"

namespace zolt {

namespace {

using host::Slider;

void SetMinValue(Slider& slider, float value) { slider.SetRange(value, slider.MaxValue()); }
void SetMaxValue(Slider& slider, float value) { slider.SetRange(slider.MinValue(), value); }
void SetDirection(SliderEx& slider, SliderEx::Direction direction) { slider.SetDirection(direction); }

template<auto Part>
host::RectTransform* GetPart(const SliderEx& slider)
{
    return (slider.*Part).Get();
}
template<auto Part>
void SetPart(SliderEx& slider, host::RectTransform* rect)
{
    slider.*Part = rect == &slider.GetRect() ? nullptr : rect;
    slider.ShowValue();
}

template<class S>
Class<S, Slider> BindSlider(LuaMachine& lua, std::string_view name)
{
    Class<S, Slider> slider(lua, name);
    slider.template Property<&Slider::MinValue, &SetMinValue>("minValue");
    slider.template Property<&Slider::MaxValue, &SetMaxValue>("maxValue");
    slider.template Property<&Slider::HasWholeNumbers, &Slider::SetWholeNumbers>("wholeNumbers");
    slider.template Property<&Slider::Share, &Slider::SetShare>("normalizedValue");
    slider.template Member<&Slider::Set>("Set", true);
    return slider;
}

void BindSliders(LuaMachine& lua)
{
    using X = SliderEx;
    BindSlider<X>(lua, "SliderEx")
        .Property<&X::Value2, &X::SetValue2>("value2")
        .Property<&X::NormalizedValue2, &X::SetNormalizedValue2>("normalizedValue2")
        .Property<&X::GetDirection, &SetDirection>("direction")
        .Property<&GetPart<&X::fill>, &SetPart<&X::fill>>("fillRect")
        .Property<&GetPart<&X::fill2>, &SetPart<&X::fill2>>("fillRect2")
        .Property<&GetPart<&X::handle>, &SetPart<&X::handle>>("handleRect")
        .Member<&X::Set2>("Set2", true)
        .Members<&X::onValue2Changed, &X::SetDirection, &X::OnPointerDown, &X::OnDrag, &X::OnMove>();
    using enum X::Direction;
    Class<X::Direction>(lua, "SliderEx.Direction")
        .Members<LeftToRight, RightToLeft, BottomToTop, TopToBottom>();

    BindSlider<ESlider>(lua, "ESlider")
        .Members<&ESlider::addBtn, &ESlider::reduceBtn, &ESlider::step>()
        .Property<&ESlider::Group, &ESlider::SetGroup>("group")
        .Property<&ESlider::LimitValue, &ESlider::SetLimitValue>("limitValue");
    using G = SliderGroup;
    Class<G, host::Component>(lua, "SliderGroup")
        .Members<&G::maxSumValue, &G::onValueChanged, &G::RegisterESlider, &G::UnregisterESlider,
                 &G::ResetSlider, &G::UpdateGroupLimit>()
        .Properties<&G::curFloatValue, &G::curIntValue>();
}

void BindControls(LuaMachine& lua)
{
    Class<ScaleButton, host::Button>(lua, "ScaleButton")
        .Members<&ScaleButton::ClickScale, &ScaleButton::SetClickScale>();
    Class<ToggleEx, host::Toggle>(lua, "ToggleEx").Members<&ToggleEx::onClick, &ToggleEx::OnPointerClick>();
    Class<DropdownEx, host::DropDown>(lua, "DropdownEx")
        .Members<&DropdownEx::m_AlwaysCallback, &DropdownEx::m_Limit, &DropdownEx::OnSelectItemEx>();
}

void SetRadarVertext(SubRadarChart& chart, const std::vector<float>& values, float edges)
{
    chart.SetRadarVertext(values, edges);
}

void BindPictures(LuaMachine& lua)
{
    Class<ZoltNoDrawGraphic, host::Graphic>(lua, "ZoltNoDrawGraphic");
    Class<SubRadarChart, host::Graphic>(lua, "SubRadarChart")
        .Members<&SetRadarVertext>()
        .Member<&SubRadarChart::VerticesChanged>("SetVerticesDirty");
    using R = RadarChart;
    Class<R, host::Graphic>(lua, "RadarChart")
        .Members<&R::edges, &R::subRadarChart, &R::vert1, &R::vert2, &R::vert3, &R::vert4, &R::vert5,
                 &R::RebuildSubRadar>();
    using A = UITiledTextureAnim;
    Class<A, host::Component>(lua, "UITiledTextureAnim")
        .Members<&A::SplitX, &A::StartFrameIdx, &A::EndFrameIdx, &A::OffsetX, &A::OffsetY, &A::Fps,
                 &A::AnimTexture>();
    using M = MoviePlayer;
    Class<M, host::Component>(lua, "MoviePlayer")
        .Members<&M::Init, &M::PlayRemote, &M::PlayLocal, &M::PlayCurrent, &M::ResetData, &M::StopPlay,
                 &M::IsPlaying, &M::onVideoPrepared, &M::onVideoClose>();
}

} // namespace

void BindWidgets(LuaMachine& lua)
{
    BindSliders(lua);
    BindControls(lua);
    BindPictures(lua);
}

} // namespace zolt
