#pragma once

#include "host/controls/InputField.h"
#include "host/text/Text.h"
#include "host/ui/Image.h"
#include "hud/minimap/UIMapMode.h"
#include "panels/talk/ChatHistory.h"
#include "ui/text/TextHelpers.h"
#include "ui/windows/UIBase.h"

namespace zolt {

/// The positions of the open and of the closed chat.
class UIQuickMessagePanelSettings : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    float ShowPosX = 0, HidePosX = 0;
};

/// The chat, which slides in from the side. It has prepared messages, the players' messages, and recorded
/// lines of the feed.
class UIQuickMessagePanel : public UIBase
{
public:
    enum class ChatTargetType
    {
        FriendSide,
        All
    };

    void SwitchPanel() { IsVisible() ? ClosePanel() : OpenPanel(); }
    void OpenPanel();
    void ClosePanel();

    void OnInit() override;

private:
    struct LabeledButton : UIView
    {
        Ref<host::Image> image = Own();
        Ref<host::Text> label = Child(root ? root->Name() + "Text" : "");
    };
    struct View : UIView
    {
        Ref<host::RectTransform> panel = Child("Panel");
        Ref<UIQuickMessagePanelSettings> settings = Child("Panel");
        Ref<host::Node> mask = Child("MaskEvent");

        LabeledButton quickTab = Child("Panel/SwitchQuickSignalBtn");
        LabeledButton chatTab = Child("Panel/SwitchChatBtn");
        LabeledButton systemTab = Child("Panel/SwitchSystemInfoBtn");
        Ref<host::ScrollView> quickList = Child("Panel/QuickSignalScrollRect");
        Ref<host::Node> quickItem = Child("Panel/QuickSignalScrollRect/Viewport/Content/Item").Hidden();
        Ref<DynamicLoopVerticalScrollRect> chatList = Child("Panel/ChatPanelScrollRect");
        Ref<DynamicLoopVerticalScrollRect> systemList = Child("Panel/SystemInoPanelScrollRect");

        LabeledButton target = Child("Panel/SwitchChatTargetBtn");
        Ref<host::InputField> input = Child("Panel/InputFieldMgr/InputField");
        Ref<host::Node> inputIcon = Child("Panel/InputFieldMgr/Icon");
        Ref<UIChatInputPlaceholder> placeholder = Child("Panel/InputFieldMgr/Placeholder");
    };

    void InitTabs();
    void InitInput();
    void InitQuickSignalScrollRect();
    void SelectTab(const host::ScrollView& list) const;
    void SetChatTarget(ChatTargetType target);
    void Slide(bool isOpening);
    void OnSetMapMode(UIMapMode last, UIMapMode curr);

    void OnQuickMsgItemClick(int itemId);
    void SendMessage(const std::string& str);
    void RefreshNewMessageInfo(const ChatMessageInfo& messageInfo);

    View m_view;
    ChatHistory m_chatDialogueList, m_systemInfoList;
    ChatTargetType m_chatTargetType = ChatTargetType::FriendSide;
    std::string m_iconId;
    host::TweenSlot m_slide;
};

} // namespace zolt
