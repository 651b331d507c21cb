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

/// Shows the chosen one of several options, and opens a list of them on a tap.
class DropDown : public Selectable, public PointerClickHandler, public SubmitHandler, public CancelHandler
{
public:
    struct Option
    {
        std::string text{};
        std::shared_ptr<Sprite> sprite{};
    };

    static void Describe(ComponentType& type);

    const std::vector<Option>& Options() const { return m_options; }
    void SetOptions(std::vector<Option> options);

    int Value() const { return m_value; }
    void SetValue(int value) { Set(value, true); }
    void Set(int value, bool tellListeners);
    HandlerList<int> onValueChanged;

    // What the chosen option is shown on.
    Ref<TextGraphic> captionText;
    Ref<Image> captionImage;

    /// An inactive node that the list is copied from. The first toggle in it stands for an item: each option
    /// gets a copy beside it, with its text on the first text below and its sprite on the image "Icon".
    Ref<RectTransform> listTemplate;

    virtual void Show();
    void Hide();
    /// The open list.
    Node* List() const { return m_list.Get(); }

    void OnEnable() override;
    void OnDisable() override;
    void OnPointerClick(PointerEvent& event) override;
    void OnSubmit(PointerEvent&) override;
    void OnCancel(PointerEvent&) override { Hide(); }

protected:
    /// Once for each opening, and once for each option in turn.
    virtual Node& CreateList();
    virtual Toggle& CreateItem(const Toggle& itemTemplate);
    /// An item of the list was tapped.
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
