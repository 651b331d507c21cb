#include "ui/widgets/Toggles.h"

#include "ui/windows/UIView.h"

namespace zolt {

void UIToggle::Init()
{
    m_off = &ChildOf<host::Image>(Owner(), "OffImg");
    m_on = &ChildOf<host::Image>(Owner(), "OnImg");
    m_off->touchable = m_on->touchable = false;
}

void UIToggle::SetOn(bool isOn)
{
    m_isOn = isOn;
    m_off->Owner().SetActive(!isOn);
    m_on->Owner().SetActive(isOn);
}

void UIToggle::OnPointerClick(host::PointerEvent&)
{
    SetOn(!m_isOn);
    DoOnValueChanged();
}

void ColorPair::Describe(host::ComponentType& type)
{
    type.Add<&ColorPair::Target>("Target");
    type.Add<&ColorPair::OnColor>("OnColor").Add<&ColorPair::OffColor>("OffColor");
}

void ColorPair::SetValue(bool value) const
{
    if (Target) Target->SetColor(value ? OnColor : OffColor);
}

void ImagePair::Describe(host::ComponentType& type)
{
    type.Add<&ImagePair::Target>("Target");
    type.Add<&ImagePair::OnImage>("OnImage").Add<&ImagePair::OffImage>("OffImage");
}

void ImagePair::SetValue(bool value) const
{
    if (Target) Target->SetSprite(value ? OnImage : OffImage);
}

void ToggleEx::Describe(host::ComponentType& type)
{
    Toggle::Describe(type);
    type.Add<&ToggleEx::ColorToggles>("ColorToggles").Add<&ToggleEx::ImageToggles>("ImageToggles");
}

void ToggleEx::OnCreate()
{
    onValueChanged.Add(bind<&ToggleEx::ShowPairs>(this));
    if (WasSwitched()) ShowPairs(IsOn()); // while it was hidden
    Toggle::OnCreate();
}

void ToggleEx::ShowPairs(bool isOn)
{
    for (const Ref<ColorPair>& pair : ColorToggles)
        if (pair) pair->SetValue(isOn);
    for (const Ref<ImagePair>& pair : ImageToggles)
        if (pair) pair->SetValue(isOn);
}

void ToggleEx::OnPointerClick(host::PointerEvent& event)
{
    onClick();
    Toggle::OnPointerClick(event);
}

void ToggleTextColorEx::Describe(host::ComponentType& type)
{
    using Self = ToggleTextColorEx;
    type.Add<&Self::toggle>("toggle");
    type.Add<&Self::SelectedTexts>("SelectedTexts").Add<&Self::UnSelectedTexts>("UnSelectedTexts");
    type.Add<&Self::SelectedImages>("SelectedImages").Add<&Self::UnSelectedImages>("UnSelectedImages");
    type.Add<&Self::InitColor>("InitColor").Add<&Self::SelectedColor>("SelectedColor");
    type.Add<&Self::InitImgColor>("InitImgColor").Add<&Self::SelectedImgColor>("SelectedImgColor");
}

void ToggleTextColorEx::OnCreate()
{
    if (!toggle) return;
    toggle->onValueChanged.Add(bind<&ToggleTextColorEx::SetTextColor>(this));
    if (toggle->WasSwitched()) SetTextColor(toggle->IsOn()); // while this was hidden
}

void ToggleTextColorEx::SetTextColor(bool isOn)
{
    const auto paint = [](const auto& graphics, Color color) {
        for (const auto& graphic : graphics)
            if (graphic) graphic->SetColor(color);
    };
    paint(SelectedTexts, isOn ? SelectedColor : InitColor);
    paint(SelectedImages, isOn ? SelectedImgColor : InitImgColor);
    paint(UnSelectedTexts, isOn ? InitColor : SelectedColor);
    paint(UnSelectedImages, isOn ? InitImgColor : SelectedImgColor);
}

} // namespace zolt
