#include "ui/widgets/DropdownEx.h"

#include "host/controls/Toggle.h"

namespace zolt {

void DropdownEx::Describe(host::ComponentType& type)
{
    DropDown::Describe(type);
    type.Add<&DropdownEx::m_AlwaysCallback>("alwaysCallback").Add<&DropdownEx::m_Limit>("limit");
}

host::Node& DropdownEx::CreateList()
{
    m_index = 0;
    return DropDown::CreateList();
}

host::Toggle& DropdownEx::CreateItem(const host::Toggle& itemTemplate)
{
    host::Toggle& item = DropDown::CreateItem(itemTemplate);
    ++m_index;
    item.SetInteractable(m_Limit == -1 || m_Limit >= m_index);
    return item;
}

void DropdownEx::OnSelectItemEx(host::Toggle& toggle)
{
    const int index = static_cast<int>(toggle.Owner().SiblingIndex()) - 1; // the first child is the template
    if (index >= 0) Choose(index);
}

void DropdownEx::Choose(int index)
{
    if (!m_AlwaysCallback || index != Value()) return DropDown::Choose(index);
    onValueChanged(index); // the listener may choose another one
    Hide();
}

} // namespace zolt
