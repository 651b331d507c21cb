#pragma once

#include "host/controls/Toggle.h"
#include "host/text/Text.h"
#include "host/ui/Image.h"

#include <vector>

namespace zolt {

/// A switch that shows one of the two images "OnImg" and "OffImg" below it.
class UIToggle : public host::Component, public host::PointerClickHandler
{
public:
    Handler<bool> OnValueChanged; // called after a click

    /// Finds the images. Call this before the first SetOn.
    void Init();
    host::Image* OnImg() const { return m_on.Get(); }
    host::Image* OffImg() const { return m_off.Get(); }

    bool IsOn() const { return m_isOn; }
    void SetOn(bool isOn);
    void DoOnValueChanged() { OnValueChanged(m_isOn); }

    void OnPointerClick(host::PointerEvent&) override;

private:
    Ref<host::Image> m_on, m_off;
    bool m_isOn = false;
};

/// Sets one of two colours on a graphic. Templates put this component on the graphic's node, and list it in a
/// ToggleEx.
class ColorPair : public host::Component
{
public:
    static void Describe(host::ComponentType& type);
    void SetValue(bool value) const;

    Ref<host::Graphic> Target;
    Color OnColor, OffColor;
};

/// Sets one of two sprites on an image.
class ImagePair : public host::Component
{
public:
    static void Describe(host::ComponentType& type);
    void SetValue(bool value) const;

    Ref<host::Image> Target;
    std::shared_ptr<host::Sprite> OnImage, OffImage;
};

/// A toggle that reports every click, even one that it ignores, and switches its pairs when its state
/// changes.
class ToggleEx : public host::Toggle
{
public:
    static void Describe(host::ComponentType& type);

    HandlerList<> onClick;
    std::vector<Ref<ColorPair>> ColorToggles;
    std::vector<Ref<ImagePair>> ImageToggles;

    void OnCreate() override;
    void OnPointerClick(host::PointerEvent& event) override;

private:
    void ShowPairs(bool isOn);
};

/// Sets the colours of two groups of texts and images: those of the selected and those of the other side.
/// Follows a toggle if the template names one.
class ToggleTextColorEx : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    void SetTextColor(bool isOn);
    const std::vector<Ref<host::Text>>& GetSelectedTexts() const { return SelectedTexts; }

    Ref<host::Toggle> toggle;
    std::vector<Ref<host::Text>> SelectedTexts, UnSelectedTexts;
    std::vector<Ref<host::Image>> SelectedImages, UnSelectedImages;
    Color InitColor, SelectedColor, InitImgColor, SelectedImgColor;

    void OnCreate() override;
};

} // namespace zolt
