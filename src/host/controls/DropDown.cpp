#include "host/controls/DropDown.h"

#include "host/controls/Button.h"
#include "host/controls/Toggle.h"
#include "host/ui/Canvas.h"
#include "host/ui/EventSystem.h"
#include "host/ui/Image.h"
#include "host/ui/TextGraphic.h"

#include <algorithm>
#include <utility>

namespace zolt::host {

namespace {

constexpr int kListOrder = 30000; // over all windows

/// Draws a node over everything else, and lets it receive touches there.
void Raise(Node& node, int order)
{
    Canvas& canvas = node.GetOrAdd<Canvas>();
    canvas.overridesSorting = true;
    canvas.sortingOrder = order;
    node.GetOrAdd<Raycaster>();
}

void ShowSprite(Image& image, const std::shared_ptr<Sprite>& sprite)
{
    image.SetSprite(sprite);
    image.SetEnabled(sprite != nullptr); // without one it would be a white square
}

/// Creates a touch area that covers the whole screen.
Node& MakeCurtain(Node& canvas)
{
    RectTransform& rect = RectTransform::Create("Curtain", &canvas);
    rect.SetAnchorMin({0, 0});
    rect.SetAnchorMax({1, 1});
    rect.SetSizeDelta({0, 0});
    rect.Owner().Add<TouchArea>();
    Raise(rect.Owner(), kListOrder - 1);
    return rect.Owner();
}

} // namespace

void DropDown::Describe(ComponentType& type)
{
    Selectable::Describe(type);
    type.Add<&DropDown::m_value>("value").Add<&DropDown::listTemplate>("listTemplate");
    type.Add<&DropDown::captionText>("captionText").Add<&DropDown::captionImage>("captionImage");
}

void DropDown::SetOptions(std::vector<Option> options)
{
    Hide();
    m_options = std::move(options);
    Set(m_value, false);
    ShowCaption();
}

void DropDown::Set(int value, bool tellListeners)
{
    const int last = static_cast<int>(m_options.size()) - 1;
    if (!Change(m_value, std::max(std::min(value, last), 0))) return;
    ShowCaption();
    if (tellListeners) onValueChanged(m_value);
}

void DropDown::ShowCaption()
{
    const size_t index = static_cast<size_t>(m_value);
    const Option option = index < m_options.size() ? m_options[index] : Option();
    if (captionText) captionText->SetText(option.text);
    if (captionImage) ShowSprite(*captionImage, option.sprite);
}

void DropDown::OnEnable()
{
    Selectable::OnEnable();
    ShowCaption();
}

void DropDown::OnDisable()
{
    Hide();
    Selectable::OnDisable();
}

void DropDown::OnPointerClick(PointerEvent& event)
{
    if (event.button == PointerButton::Primary) Show();
}

void DropDown::OnSubmit(PointerEvent&) { Show(); }

void DropDown::Show()
{
    Canvas* canvas = GetRect().Owner().GetInParents<Canvas>();
    if (m_list || !canvas || !listTemplate || !CanBeUsed()) return;
    EventSystem::Select(&Owner()); // so that it receives the key that closes the list
    m_list = &CreateList();
    Toggle& itemTemplate = need(m_list->GetInChildren<Toggle>(true), "item in the list of a drop-down");
    for (int i = 0; i < static_cast<int>(m_options.size()); ++i)
        AddItem(itemTemplate, i);
    itemTemplate.Owner().SetActive(false);

    Node& curtain = MakeCurtain(canvas->Root().Owner());
    curtain.Add<Button>().onClick.Add(bind<&DropDown::Hide>(this));
    m_curtain = &curtain;
}

void DropDown::Hide()
{
    if (m_list && EventSystem::Selected() == &Owner()) EventSystem::Select(nullptr);
    for (Ref<Node>* part : {&m_list, &m_curtain})
        if (Node* node = std::exchange(*part, nullptr).Get()) node->Destroy();
}

Node& DropDown::CreateList()
{
    Node& list = listTemplate->Owner().Clone(listTemplate->Owner().Parent());
    Raise(list, kListOrder);
    list.SetActive(true);
    return list;
}

Toggle& DropDown::CreateItem(const Toggle& itemTemplate)
{
    Node& item = itemTemplate.Owner().Clone(itemTemplate.Owner().Parent());
    item.SetActive(true);
    return need(item.Get<Toggle>(), "toggle of an item");
}

void DropDown::AddItem(const Toggle& itemTemplate, int index)
{
    const Option& option = m_options[static_cast<size_t>(index)];
    Toggle& item = CreateItem(itemTemplate);
    if (auto* text = item.Owner().GetInChildren<TextGraphic>(true)) text->SetText(option.text);
    const Node* icon = item.Owner().Find("Icon");
    if (Image* image = icon ? icon->Get<Image>() : nullptr) ShowSprite(*image, option.sprite);
    item.Set(index == m_value, false);
    item.onValueChanged.Add({this, [this, index](bool) { Choose(index); }});
}

void DropDown::Choose(int index)
{
    SetValue(index);
    Hide();
}

} // namespace zolt::host
