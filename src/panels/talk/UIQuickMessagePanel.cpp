#include "panels/talk/UIQuickMessagePanel.h"

#include "controls/operates/GeUtility.h"
#include "core/events/Events.h"
#include "feed/model/MatchFacts.h"
#include "host/system/Input.h"
#include "match/map/MatchSprites.h"
#include "panels/notices/UIRaceInfoPanel.h"
#include "panels/talk/UISignalPanel.h"
#include "script/CallLuaFunctions.h"
#include "tables/rows/PrepareTable.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/UITween.h"
#include "ui/touch/EventTriggerListener.h"
#include "ui/windows/UIConfig.h"
#include "ui/windows/UIManager.h"

#include <algorithm>

namespace zolt {

namespace {

constexpr float kOpenSeconds = 0.2f, kCloseSeconds = 0.1f;
constexpr Color kSelectedColor{1, 1, 1, 1}, kUnselectedColor{0.5f, 0.5f, 0.5f, 1};

/// Calls the handler at each release of the button, with whether the finger was still on it.
void OnRelease(host::Node& button, Handler<bool> handler)
{
    const auto tell = [&button, handler](host::PointerEvent& event) {
        handler(!event.isCancelled && button.GetRect()->ContainsScreenPoint(event.position));
    };
    EventTriggerListener::Get(button).onUp = {&button, tell};
}

/// Whether a finger or the mouse has pressed the button in this frame.
bool IsPressed(const host::Node& button)
{
    return std::ranges::any_of(host::Input::PointerChanges(), [&](const host::Pointer& change) {
        return change.isPressed && button.GetRect()->ContainsScreenPoint(change.position);
    });
}

} // namespace

void UIQuickMessagePanelSettings::Describe(host::ComponentType& type)
{
    using S = UIQuickMessagePanelSettings;
    type.Add<&S::ShowPosX>("ShowPosX").Add<&S::HidePosX>("HidePosX");
}

void UIQuickMessagePanel::OnInit()
{
    using P = UIQuickMessagePanel;
    Bind(m_view);
    m_view.panel->SetAnchoredPosition({m_view.settings->HidePosX, m_view.panel->AnchoredPosition().y});
    OnClick(*m_view.mask, {this, [this] { ClosePanel(); }});
    m_chatDialogueList.Init(*m_view.chatList);
    m_systemInfoList.Init(*m_view.systemList);
    InitInput();
    InitQuickSignalScrollRect();
    InitTabs();

    m_events.Add(events::Event_ReceiveNewMessage, bind<&P::RefreshNewMessageInfo>(this));
    m_events.Add(events::UI_SwithQuickMessagePanel, bind<&P::SwitchPanel>(this));
    m_events.Add(events::UIMinimap_SetMapMode, bind<&P::OnSetMapMode>(this));
    m_events.Add(events::UI_RaceInfoStringOutputRaceChat, bind<&ChatHistory::Add>(&m_systemInfoList));
}

void UIQuickMessagePanel::InitTabs()
{
    const auto init = [this](const LabeledButton& tab, std::string_view title, host::ScrollView& list) {
        tab.label->SetText(GetText(title));
        const auto select = [this, &list](bool isInside) {
            if (isInside) SelectTab(list);
        };
        OnRelease(*tab.root, {this, select});
    };
    init(m_view.quickTab, "LR762", *m_view.quickList);
    init(m_view.chatTab, "LR763", *m_view.chatList);
    init(m_view.systemTab, "LU043", *m_view.systemList);
    SelectTab(*m_view.quickList);
}

void UIQuickMessagePanel::InitInput()
{
    using enum ChatTargetType;
    m_iconId = RaceData().GetSelfIcon();
    m_view.input->SetCharacterLimit(UIConfig::Instance().UIRacedChatInputCharacterNumberLimit);
    m_view.input->onEndEdit.Add(bind<&UIQuickMessagePanel::SendMessage>(this));
    m_view.placeholder->OnEnableCallback = [icon = m_view.inputIcon](bool isShown) {
        if (icon) icon->SetActive(isShown);
    };
    SetChatTarget(FriendSide);
    const auto switchTarget = [this](bool isInside) {
        if (isInside) SetChatTarget(m_chatTargetType == All ? FriendSide : All);
        m_view.input->Focus();
    };
    OnRelease(*m_view.target.root, {this, switchTarget});
}

void UIQuickMessagePanel::InitQuickSignalScrollRect()
{
    for (const PrepareTable* message : GlobalData().GetQuickMsgList()) {
        host::Node& item = m_view.quickItem->Clone(m_view.quickItem->Parent());
        item.SetActive(true);
        ChildOf<host::Text>(item, "Text").SetText(GetText(message->iName));
        PointClickListener::Get(item).onClick = {
            this, [this, id = static_cast<int>(message->uiTypeID)](host::Node&) { OnQuickMsgItemClick(id); }};
    }
}

void UIQuickMessagePanel::SelectTab(const host::ScrollView& list) const
{
    const auto show = [&list](const LabeledButton& tab, host::ScrollView& own) {
        const bool isSelected = &own == &list;
        tab.image->SetSprite(
            MatchSprites::Instance().GetRaceAtlasSprite(isSelected ? "btn_kj01" : "btn_kj02"));
        tab.label->SetColor(isSelected ? kSelectedColor : kUnselectedColor);
        own.Owner().SetActive(isSelected);
        return isSelected;
    };
    show(m_view.quickTab, *m_view.quickList);
    if (show(m_view.chatTab, *m_view.chatList)) m_view.chatList->ScrollToBottom(false);
    if (show(m_view.systemTab, *m_view.systemList)) m_view.systemList->ScrollToBottom(false);
}

void UIQuickMessagePanel::SetChatTarget(ChatTargetType target)
{
    m_chatTargetType = target;
    m_view.target.label->SetText(GetText(target == ChatTargetType::All ? "T0011" : "T0009"));
}

void UIQuickMessagePanel::OpenPanel()
{
    if (IsVisible()) return;
    Slide(true);
    Show();
}

void UIQuickMessagePanel::ClosePanel()
{
    if (IsVisible()) Slide(false);
}

void UIQuickMessagePanel::Slide(bool isOpening)
{
    m_view.mask->SetActive(isOpening);
    m_view.quickList->SetEnabled(isOpening);
    m_view.chatList->SetEnabled(isOpening);

    const UIQuickMessagePanelSettings& places = *m_view.settings;
    const Vector2 place{isOpening ? places.ShowPosX : places.HidePosX, m_view.panel->AnchoredPosition().y};
    m_slide =
        UITween::Play(host::AnchoredMoveTo(*m_view.panel, place, isOpening ? kOpenSeconds : kCloseSeconds),
                      {.onComplete = isOpening ? Handler<>() : bind<&UIBase::Hide>(this)});
}

void UIQuickMessagePanel::OnSetMapMode(UIMapMode, UIMapMode curr)
{
    if (curr == UIMM_Small || curr == UIMM_Big || curr == UIMM_Cast) ClosePanel();
}

void UIQuickMessagePanel::OnQuickMsgItemClick(int itemId)
{
    if (!m_view.mask->IsActive()) return; // a second tap while the panel slides out
    GeUtility::UISignalPanel_SendMapMessage(GPMT_SMALL_MAP_NO_EFFECT, SignalMessageType::QuickMessage, itemId,
                                            0, 0);
    ClosePanel();
    if (auto* signals = RaceUI<UISignalPanel>()) signals->SetSignalBtnCd();
}

void UIQuickMessagePanel::SendMessage(const std::string& str)
{
    if (m_view.input->WasCancelled()) return m_view.input->SetText({});
    if (str.empty() || IsPressed(*m_view.target.root)) return; // the player first chooses who gets it
    if (m_iconId.empty()) m_iconId = RaceData().GetSelfIcon();
    const int campType = m_chatTargetType == ChatTargetType::FriendSide ? 1 : 0;
    CallLuaFunctions::SendRaceMessage(campType, 0, 0,
                                      IconIdPrefix(m_iconId) + CallLuaFunctions::CheckStringBanWord(str));
    m_view.input->SetText({});
}

void UIQuickMessagePanel::RefreshNewMessageInfo(const ChatMessageInfo& messageInfo)
{
    if (GlobalData().GetClientState() != GCS_RACE) return;
    const GeRaceData& race = RaceData();
    int seat = 0;
    if (race.TryGetPlayerSeatByPlayerId(messageInfo.dwSrcID, seat) && race.IsMuteRemoteTextChat(seat)) return;

    const std::string line = GetRaceInfoChatString(messageInfo);
    if (line.empty()) return;
    UIRaceInfoPanel::AddInfo(RaceInfoLineType::Text, line, UIConfig::Instance().RaceInfoTexShowDurationChat);
    m_chatDialogueList.Add(line);
}

} // namespace zolt
