#pragma once

#include "host/ui/Layout.h"
#include "host/ui/UiComponent.h"

#include <vector>

namespace zolt {

/// Updates the layout of a rectangle in every frame.
class AutoRebuildLayout : public host::Component
{
public:
    static void Describe(host::ComponentType& type) { type.Add<&AutoRebuildLayout::layout>("layout"); }

    Ref<host::RectTransform> layout;

    void OnFrame() override
    {
        if (layout) host::RebuildLayout(*layout);
    }
};

/// Base of the items in a UIWidgetContainer.
class UIWidgetItem : public host::Component
{
public:
    float Width = 0;
    float Height = 0;

    virtual void OnAwake() {}
    virtual void Release() { Owner().Destroy(); }

    void OnCreate() override { OnAwake(); }
};

/// Has items as children, which the grid layout on its node arranges.
class UIWidgetContainer : public host::Component
{
public:
    void Add(UIWidgetItem& widgetItem)
    {
        m_groupList.push_back(&widgetItem);
        widgetItem.Owner().SetParent(&Owner(), false);
    }
    void Remove(UIWidgetItem* widgetItem)
    {
        if (!widgetItem) return;
        std::erase(m_groupList, Ref(widgetItem));
        widgetItem->Release();
    }
    const std::vector<Ref<UIWidgetItem>>& Items() const { return m_groupList; }

private:
    std::vector<Ref<UIWidgetItem>> m_groupList;
};

} // namespace zolt
