#pragma once

#include "host/controls/DropDown.h"

namespace zolt {

/// A drop-down of which only the first items may be open to choice, and that may report the same choice
/// again.
class DropdownEx : public host::DropDown
{
public:
    static void Describe(host::ComponentType& type);

    bool m_AlwaysCallback = false;
    int m_Limit = -1; // -1 for all

    /// Chooses the item of the open list that has this toggle.
    void OnSelectItemEx(host::Toggle& toggle);

protected:
    host::Node& CreateList() override;
    host::Toggle& CreateItem(const host::Toggle& itemTemplate) override;
    void Choose(int index) override;

private:
    int m_index = 0; // items of the list that is being opened
};

} // namespace zolt
