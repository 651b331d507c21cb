// The UI toolkit for scripts.
#include "host/controls/BackButton.h"
#include "host/controls/Button.h"
#include "host/controls/DropDown.h"
#include "host/controls/InputField.h"
#include "host/controls/RecycledList.h"
#include "host/controls/ScrollBar.h"
#include "host/controls/Slider.h"
#include "host/controls/Toggle.h"
#include "host/text/Text.h"
#include "host/ui/Canvas.h"
#include "host/ui/EventSystem.h"
#include "host/ui/Image.h"
#include "host/ui/Shadow.h"
#include "script/binding/Class.h"
#include "script/binding/ScriptList.h"
#include "script/lower/LowerFloors.h"

namespace zolt {

using namespace host;

namespace {

void BindCanvases(LuaMachine& lua)
{
    Class<Axis>(lua, "Axis").Members<Axis::Horizontal, Axis::Vertical>();
    Class<RectTransform, Component>(lua, "RectTransform")
        .Property<&RectTransform::AnchorMin, &RectTransform::SetAnchorMin>("anchorMin")
        .Property<&RectTransform::AnchorMax, &RectTransform::SetAnchorMax>("anchorMax")
        .Property<&RectTransform::Pivot, &RectTransform::SetPivot>("pivot")
        .Property<&RectTransform::AnchoredPosition, &RectTransform::SetAnchoredPosition>("anchoredPosition")
        .Property<&RectTransform::SizeDelta, &RectTransform::SetSizeDelta>("sizeDelta")
        .Property<&RectTransform::OffsetMin, &RectTransform::SetOffsetMin>("offsetMin")
        .Property<&RectTransform::OffsetMax, &RectTransform::SetOffsetMax>("offsetMax")
        .Properties<&RectTransform::Size, &RectTransform::LocalRect, &RectTransform::ScreenBounds>()
        .Members<&RectTransform::SetSize, &RectTransform::ScreenToLocal, &RectTransform::ContainsScreenPoint,
                 &RebuildLayout>();
    Class<Canvas, Component>(lua, "Canvas")
        .Members<&Canvas::overridesSorting, &Canvas::sortingOrder, &Canvas::Root, &Canvas::ScaleFactor,
                 &Canvas::FindGraphicAt, &Canvas::CanBeTouched>();
    Class<CanvasScaler, Component>(lua, "CanvasScaler")
        .Members<&CanvasScaler::referenceResolution, &CanvasScaler::matchHeight>();
    Class<CanvasGroup, Component>(lua, "CanvasGroup").Members<&CanvasGroup::alpha>();
    Class<Raycaster, Component>(lua, "Raycaster");
    Class<Mask, Component>(lua, "Mask").Members<&Mask::shape>();
}

void BindPointerEvents(LuaMachine& lua)
{
    using enum Direction;
    Class<Direction>(lua, "Direction").Members<None, Left, Up, Right, Down>();
    using E = PointerEvent;
    Class<E>(lua, "PointerEvent")
        .Constructors<E()>() // scripts hand events of their own to a control
        .Members<&E::id, &E::button, &E::position, &E::delta, &E::pressPosition, &E::scroll, &E::direction,
                 &E::entered, &E::pressed, &E::clicked, &E::dragged, &E::isHeld, &E::isDragging,
                 &E::isCancelled, &E::usesDragThreshold>()
        .Properties<&E::Under>();
    Class<EventSystem>(lua, "EventSystem")
        .Members<&EventSystem::Selected, &EventSystem::Select, &EventSystem::dragThreshold>();
}

void BindLayouts(LuaMachine& lua)
{
    Class<Alignment>(lua, "Alignment").Values(NamesOf(Alignment()));
    Class<LayoutElement, Component>(lua, "LayoutElement")
        .Property<&LayoutElement::MinSize, &LayoutElement::SetMinSize>("minSize")
        .Property<&LayoutElement::PreferredSize, &LayoutElement::SetPreferredSize>("preferredSize")
        .Property<&LayoutElement::FlexibleSize, &LayoutElement::SetFlexibleSize>("flexibleSize")
        .Property<&LayoutElement::IgnoresLayout, &LayoutElement::SetIgnoresLayout>("ignoresLayout");
    Class<SizeFitter::Fit>(lua, "Fit").Values(NamesOf(SizeFitter::Fit()));
    Class<SizeFitter, Component>(lua, "SizeFitter").Members<&SizeFitter::SetFit, &SizeFitter::Apply>();
    Class<LinearLayoutGroup, Component>(lua, "LinearLayoutGroup")
        .Members<&LinearLayoutGroup::SetSpacing, &LinearLayoutGroup::SetControlsSize>();
    Class<HorizontalLayoutGroup, LinearLayoutGroup>(lua, "HorizontalLayoutGroup");
    Class<VerticalLayoutGroup, LinearLayoutGroup>(lua, "VerticalLayoutGroup");
    Class<GridLayoutGroup, Component>(lua, "GridLayoutGroup")
        .Members<&GridLayoutGroup::SetCellSize, &GridLayoutGroup::SetSpacing, &GridLayoutGroup::SetColumns>();
}

void BindGraphics(LuaMachine& lua)
{
    Class<Graphic, Component>(lua, "Graphic")
        .Property<&Graphic::GetColor, &Graphic::SetColor>("color")
        .Property<&Graphic::GetMaterial, &Graphic::SetMaterial>("material")
        .Members<&Graphic::touchable>();
    Class<TouchArea, Graphic>(lua, "TouchArea");
    Class<Image::Style>(lua, "Image.Style").Values(NamesOf(Image::Style()));
    Class<Image::FillFrom>(lua, "Image.FillFrom").Values(NamesOf(Image::FillFrom()));
    Class<Image, Graphic>(lua, "Image")
        .Property<&Image::GetSprite, &Image::SetSprite>("sprite")
        .Property<&Image::FillAmount, &Image::SetFillAmount>("fillAmount")
        .Property<&Image::GetStyle, &Image::SetStyle>("style")
        .Property<&Image::GetFillFrom, &Image::SetFillFrom>("fillFrom")
        .Members<&Image::SetNativeSize>();
    Class<RawImage, Graphic>(lua, "RawImage")
        .Property<&RawImage::GetTexture, &RawImage::SetTexture>("texture")
        .Property<&RawImage::UvRect, &RawImage::SetUvRect>("uvRect");
    Class<Text, Graphic>(lua, "Text")
        .Property<&Text::GetText, &Text::SetText>("text")
        .Property<&Text::GetFont, &Text::SetFont>("font")
        .Property<&Text::FontSize, &Text::SetFontSize>("fontSize")
        .Property<&Text::LineSpacing, &Text::SetLineSpacing>("lineSpacing")
        .Property<&Text::GetAlignment, &Text::SetAlignment>("alignment")
        .Property<&Text::PreferredSize>("preferredSize");
    Class<Shadow, Component>(lua, "Shadow")
        .Property<&Shadow::GetColor, &Shadow::SetColor>("color")
        .Property<&Shadow::Distance, &Shadow::SetDistance>("distance");
    Class<Outline, Shadow>(lua, "Outline");
}

void BindControls(LuaMachine& lua)
{
    Class<Selectable, Component>(lua, "Selectable")
        .Property<&Selectable::IsInteractable, &Selectable::SetInteractable>("interactable");
    Class<Button, Selectable>(lua, "Button").Members<&Button::onClick>();
    Class<BackButton, Component>(lua, "BackButton").Members<&BackButton::TapTopmost>();
    Class<ToggleGroup, Component>(lua, "ToggleGroup")
        .Members<&ToggleGroup::allowsNone, &ToggleGroup::Active, &ToggleGroup::SwitchAllOff>();
    Class<Toggle, Selectable>(lua, "Toggle")
        .Property<&Toggle::IsOn, &Toggle::SetOn>("isOn")
        .Property<&Toggle::Group, &Toggle::SetGroup>("group")
        .Members<&Toggle::Set, &Toggle::onValueChanged>();
    Class<Slider, Selectable>(lua, "Slider")
        .Property<&Slider::Value, &Slider::SetValue>("value")
        .Members<&Slider::SetRange, &Slider::onValueChanged>();
    Class<DropDown::Option>(lua, "DropDownOption")
        .Constructors<DropDown::Option(), DropDown::Option(std::string)>()
        .Members<&DropDown::Option::text, &DropDown::Option::sprite>();
    Class<DropDown, Selectable>(lua, "DropDown")
        .Property<&DropDown::Value, &DropDown::SetValue>("value")
        .Members<&DropDown::SetOptions, &DropDown::Show, &DropDown::Hide, &DropDown::onValueChanged>();
    Class<InputField, Selectable>(lua, "InputField")
        .Property<&InputField::GetText, &InputField::SetText>("text")
        .Property<&InputField::CharacterLimit, &InputField::SetCharacterLimit>("characterLimit")
        .Members<&InputField::IsFocused, &InputField::Focus, &InputField::onValueChanged,
                 &InputField::onEndEdit, &InputField::onSubmit>();
    Class<ScrollView, Component>(lua, "ScrollView")
        .Members<&ScrollView::content, &ScrollView::horizontal, &ScrollView::vertical, &ScrollView::Position,
                 &ScrollView::SetPosition, &ScrollView::onValueChanged>();
    Class<ScrollBar, Component>(lua, "ScrollBar").Members<&ScrollBar::view, &ScrollBar::handle>();
    Class<RecycledList, ScrollView>(lua, "RecycledList")
        .Members<&RecycledList::fill, &RecycledList::SetCount, &RecycledList::Refill,
                 &RecycledList::ShowEnd>()
        .Property<&RecycledList::RowPosition, &RecycledList::SetRowPosition>("rowPosition");
}

} // namespace

void BindUi(LuaMachine& lua)
{
    BindCanvases(lua);
    BindPointerEvents(lua);
    BindLayouts(lua);
    BindGraphics(lua);
    BindControls(lua);
}

} // namespace zolt
