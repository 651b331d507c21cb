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
    Handler<bool> OnValueChanged; // after a click

    /// Finds the images; before the first SetOn.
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

/// Gives a graphic one of two colours. Templates put it on the graphic's node, and name it in a ToggleEx.
class ColorPair : public host::Component
{
public:
    static void Describe(host::ComponentType& type);
    void SetValue(bool value) const;

    Ref<host::Graphic> Target;
    Color OnColor, OffColor;
};

/// The same with two sprites.
class ImagePair : public host::Component
{
public:
    static void Describe(host::ComponentType& type);
    void SetValue(bool value) const;

    Ref<host::Image> Target;
    std::shared_ptr<host::Sprite> OnImage, OffImage;
};

/// A toggle that tells of every click, also one that it ignores, and switches pairs when its state changes.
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

/// Colours what belongs to the chosen and to the other side. Follows the toggle that it names, if any.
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
