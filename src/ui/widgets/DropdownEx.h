#pragma once

#include "host/controls/DropDown.h"

namespace zolt {

/// A drop-down in which only the first items may be selectable, and which may report the selection of the
/// current item too.
class DropdownEx : public host::DropDown
{
public:
    static void Describe(host::ComponentType& type);

    bool m_AlwaysCallback = false;
    int m_Limit = -1; // the number of selectable items, -1 for all

    /// Selects the item of the open list that has this toggle.
    void OnSelectItemEx(host::Toggle& toggle);

protected:
    host::Node& CreateList() override;
    host::Toggle& CreateItem(const host::Toggle& itemTemplate) override;
    void Choose(int index) override;

private:
    int m_index = 0; // the number of items created for the list that is opening
};

} // namespace zolt
