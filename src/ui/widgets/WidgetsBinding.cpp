// The framework's controls, charts and video player, for scripts.

#include "script/binding/Class.h"
#include "script/binding/ScriptList.h"
#include "ui/UIBinding.h"
#include "ui/helpers/ScriptEvents.h"
#include "ui/widgets/DropdownEx.h"
#include "ui/widgets/MoviePlayer.h"
#include "ui/widgets/RadarChart.h"
#include "ui/widgets/ScaleButton.h"
#include "ui/widgets/Sliders.h"
#include "ui/widgets/Toggles.h"
#include "ui/widgets/UIIcon.h"
#include "ui/widgets/UITiledTextureAnim.h"
#include "ui/widgets/ZoltNoDrawGraphic.h"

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

template<host::Direction Side>
host::Selectable* FindSelectable(const SliderEx& slider)
{
    return slider.FindNeighbour(Side);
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

void BindSliderEx(LuaMachine& lua)
{
    using X = SliderEx;
    auto slider = BindSlider<X>(lua, "SliderEx");
    slider.Property<&X::Value2, &X::SetValue2>("value2")
        .Property<&X::NormalizedValue2, &X::SetNormalizedValue2>("normalizedValue2")
        .Property<&X::GetDirection, &SetDirection>("direction")
        .Property<&GetPart<&X::fill>, &SetPart<&X::fill>>("fillRect")
        .Property<&GetPart<&X::fill2>, &SetPart<&X::fill2>>("fillRect2")
        .Property<&GetPart<&X::handle>, &SetPart<&X::handle>>("handleRect")
        .Member<&X::Set2>("Set2", true)
        .Member<&FindSelectable<host::Direction::Left>>("FindSelectableOnLeft")
        .Member<&FindSelectable<host::Direction::Right>>("FindSelectableOnRight")
        .Member<&FindSelectable<host::Direction::Up>>("FindSelectableOnUp")
        .Member<&FindSelectable<host::Direction::Down>>("FindSelectableOnDown")
        .Member<&X::OnPotentialDrag>("OnInitializePotentialDrag")
        .Members<&X::SetDirection, &X::OnPointerDown, &X::OnDrag, &X::OnMove>();
    AddReplaceableEvent<&X::onValueChanged>(slider);
    AddReplaceableEvent<&X::onValue2Changed>(slider);
    BindEventClass<float>(lua, "SliderEx.SliderEvent");
    using enum X::Direction;
    Class<X::Direction>(lua, "SliderEx.Direction")
        .Members<LeftToRight, RightToLeft, BottomToTop, TopToBottom>();
}

void BindSliderGroup(LuaMachine& lua)
{
    BindSlider<ESlider>(lua, "ESlider")
        .Members<&ESlider::addBtn, &ESlider::reduceBtn, &ESlider::step>()
        .Property<&ESlider::Group, &ESlider::SetGroup>("group")
        .Property<&ESlider::LimitValue, &ESlider::SetLimitValue>("limitValue");
    using G = SliderGroup;
    Class<G, host::Component> group(lua, "SliderGroup");
    group
        .Members<&G::maxSumValue, &G::RegisterESlider, &G::UnregisterESlider, &G::ResetSlider,
                 &G::UpdateGroupLimit>()
        .Properties<&G::curFloatValue, &G::curIntValue>();
    AddReplaceableEvent<&G::onValueChanged>(group);
    BindEventClass<float>(lua, "SliderGroup.onSliderGroupValueChanged");
}

void BindControls(LuaMachine& lua)
{
    Class<ScaleButton, host::Button>(lua, "ScaleButton")
        .Members<&ScaleButton::ClickScale, &ScaleButton::SetClickScale, &ScaleButton::OnPointerDown,
                 &ScaleButton::OnPointerUp, &ScaleButton::OnPointerClick>();
    Class<ColorPair, host::Component>(lua, "ColorPair")
        .Members<&ColorPair::Target, &ColorPair::OnColor, &ColorPair::OffColor, &ColorPair::SetValue>();
    Class<ImagePair, host::Component>(lua, "ImagePair")
        .Members<&ImagePair::Target, &ImagePair::OnImage, &ImagePair::OffImage, &ImagePair::SetValue>();
    Class<ToggleEx, host::Toggle> toggle(lua, "ToggleEx");
    AddReplaceableEvent<&ToggleEx::onClick>(
        toggle.Members<&ToggleEx::ColorToggles, &ToggleEx::ImageToggles, &ToggleEx::OnPointerClick>());
    BindEventClass<>(lua, "ToggleEx.ToggleClickedEvent");
    Class<ToggleTextColorEx, host::Component>(lua, "ToggleTextColorEx")
        .Members<&ToggleTextColorEx::SetTextColor, &ToggleTextColorEx::GetSelectedTexts>();
    Class<UIIcon, host::Component>(lua, "UIIcon")
        .Members<&UIIcon::SetWidth, &UIIcon::SetHeight, &UIIcon::SetWH>();
    Class<DropdownEx, host::DropDown>(lua, "DropdownEx")
        .Members<&DropdownEx::m_AlwaysCallback, &DropdownEx::m_Limit, &DropdownEx::OnSelectItemEx,
                 &DropdownEx::OnPointerClick>();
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
    BindSliderEx(lua);
    BindSliderGroup(lua);
    BindControls(lua);
    BindPictures(lua);
}

} // namespace zolt
