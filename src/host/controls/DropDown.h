#pragma once

#include "base/HandlerList.h"
#include "host/art/Sprite.h"
#include "host/controls/Selectable.h"

#include <string>
#include <vector>

namespace zolt::host {

class Image;
class TextGraphic;
class Toggle;

/// Shows the chosen one of several options, and opens a list of all options when it is tapped.
class DropDown : public Selectable, public PointerClickHandler, public SubmitHandler, public CancelHandler
{
public:
    struct Option
    {
        std::string text{};
        std::shared_ptr<Sprite> sprite{};
    };

    static void Describe(ComponentType& type);

    void SetOptions(std::vector<Option> options);

    int Value() const { return m_value; }
    void SetValue(int value) { Set(value, true); }
    void Set(int value, bool tellListeners);
    HandlerList<int> onValueChanged;

    // These show the chosen option.
    Ref<TextGraphic> captionText;
    Ref<Image> captionImage;

    /// An inactive node that is copied to make the list. Its first toggle is the template of an item: each
    /// option gets a copy beside it, with the option's text on the first text below and its sprite on the
    /// image "Icon".
    Ref<RectTransform> listTemplate;

    virtual void Show();
    void Hide();
    /// The open list, or null.
    Node* List() const { return m_list.Get(); }

    void OnEnable() override;
    void OnDisable() override;
    void OnPointerClick(PointerEvent& event) override;
    void OnSubmit(PointerEvent&) override;
    void OnCancel(PointerEvent&) override { Hide(); }

protected:
    /// CreateList is called each time that the list opens, CreateItem then once for each option.
    virtual Node& CreateList();
    virtual Toggle& CreateItem(const Toggle& itemTemplate);
    /// Called when an item of the list is tapped.
    virtual void Choose(int index);

private:
    void AddItem(const Toggle& itemTemplate, int index);
    void ShowCaption();

    std::vector<Option> m_options;
    int m_value = 0;
    Ref<Node> m_list;
    Ref<Node> m_curtain; // behind the list; a tap on it closes the list
};

} // namespace zolt::host
