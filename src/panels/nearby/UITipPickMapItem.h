#pragma once

#include "core/events/Subscriptions.h"
#include "host/controls/Button.h"
#include "host/controls/ScrollView.h"
#include "host/controls/Toggle.h"
#include "host/text/Text.h"
#include "host/ui/Image.h"
#include "match/map/GeMapItemMgr.h"
#include "ui/windows/UIView.h"

namespace zolt {

/// The list of the items on the ground near the hero. A tap picks an item up, a drag out of the list sells
/// it. The closed list is replaced by a box. It belongs to the hub's template.
class UITipPickMapItem : public Living
{
public:
    explicit UITipPickMapItem(host::Node& hub);

    /// The argument is the time since the last update in milliseconds.
    void OnUpdate(float deltaTime);
    void OnFocus(bool isFocus);
    void OnBeginReLink() { ResetAll(); }

private:
    enum E_SHOW_TYPE
    {
        HIDE_ALL,
        SHOW_LIST,
        SHOW_BOX
    };
    struct Icon : UIView
    {
        Ref<host::Image> picture = Child("Icon/Image");
        Ref<host::Image> scrollMark = Child("Icon/X");

        void Show(const ItemTable& item) const;
    };
    struct Entry : UIView
    {
        Icon icon = Own();
        Ref<host::Text> name = Child("Name");
        Ref<host::Text> info = Child("Info");
        Ref<host::Node> pick = Child("BtnPick");
        Ref<host::Text> pickText = Child("BtnPick/Text");
        Ref<host::Node> mask = Child("Mask");
        std::optional<bool> canPick = {}; // the state that is shown
        bool bValidClick = true;          // the press hasn't become a drag
    };
    struct View : UIView
    {
        Ref<host::RectTransform> itemRoot = Child("Viewport/Item");
        Entry entryModel = Child("Viewport/UIShopTypeItem").Hidden();
        Ref<host::ScrollView> scroll = Child("Viewport");
        Ref<host::Button> close = Child("BG/Close");
        Ref<host::Text> count = Child("NearBy/Text");
        Icon draggedItem = Child("DragIcon");
        Ref<host::RectTransform> rayArea = Child("BG/VirtualBG");
        Ref<host::RectTransform> sellBorder = Child("BG/Sell/Border");
        Ref<host::Node> sellText = Child("BG/Sell/Text");
        Ref<host::Node> sellTriggerText = Child("BG/Sell/SellText");
    };
    struct Hub : UIView
    {
        View list = Child("UIRacePickItemPanel").Hidden();
        Ref<host::Toggle> box = Child("Button/BaoXiang").Hidden();
    };

    void RefreshItems(const GeMapItemMgr::Items& items);
    void UpdateShow(E_SHOW_TYPE state);
    void OnClose();
    void ResetAll();

    void OnAddUIMapItem(int owner, int id, const ItemTable& row);
    Entry& AddMapItemObj(int id, const ItemTable& row);
    void DelMapItemObj(int id);
    void RemoveAllObj();
    static void UpdatePickText(Entry& entry, bool canPick);

    void RegisterDataToPick(host::Node& button, int id, const ItemTable& row);
    /// Sets whether the press is still a tap, and returns the old value. Also ends the selling.
    bool SetValidClick(int id, bool isValid);
    void OnDrag(int id, const ItemTable& row, host::PointerEvent& event);
    bool IsOverList(const host::PointerEvent& event) const;
    void SetTriggerSell(int id, const ItemTable* row);
    void EndSelling() { SetTriggerSell(-1, nullptr); }

    View m_view;
    Ref<host::Toggle> m_box;
    OrderedMap<int, Entry> m_entries; // the entries by the item's id
    E_SHOW_TYPE m_showType = HIDE_ALL;
    bool m_hasInAreaOnceTime = false; // the player has closed the list
    float m_curUpdateTime = 0, m_cleanObjTime = 0;
    int m_dragItemLogicID = -1;
    Vector2 m_listPlace;
    Subscriptions m_events;
};

} // namespace zolt
