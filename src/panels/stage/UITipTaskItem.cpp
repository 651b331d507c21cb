#include "panels/stage/UITipTaskItem.h"

#include "base/math/Numbers.h"
#include "core/nodes/GameObjectEx.h"
#include "feed/records/TownRecords.h"
#include "hud/status/TimeText.h"
#include "platform/audio/GeFModAudioManager.h"
#include "platform/audio/GeSoundID.h"
#include "tables/rows/MissionInfoTable.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/AtlasSprites.h"
#include "ui/helpers/UITween.h"

namespace zolt {

namespace {

constexpr std::string_view kTaskCanFinish = "LR798", kTaskFailed = "LR799", kTaskComplete = "LR800";
constexpr Color kWhite{1, 1, 1, 1}, kGreen{0, 1, 0, 1}, kYellow{1, 0.92f, 0.016f, 1}, kRed{1, 0, 0, 1};

host::Tween Flash(host::Text& label, Color color, Handler<> onComplete)
{
    host::TweenStep step = host::ColorTo(label, color, 0.2f, host::Ease::Linear);
    label.SetColor(kWhite);
    return UITween::Play(
        std::move(step),
        {.loops = 20, .loop = host::TweenPlan::Loop::ThereAndBack, .onComplete = std::move(onComplete)});
}

bool IsCounted(const BeQuestInfo& quest)
{
    return quest.iType == MISSIONINFO_TYPE_ITEM || quest.iType == MISSIONINFO_TYPE_MONSTER ||
           quest.iType == MISSIONINFO_TYPE_GUARD;
}

bool IsTimed(const BeQuestInfo& quest)
{
    return quest.HasFlag(MISSIONINFO_MISSIONPROPERTY_TIME) ||
           quest.HasFlag(MISSIONINFO_MISSIONPROPERTY_TIMELIMIT);
}

} // namespace

UITipTaskItem::UITipTaskItem(host::Node& go, Handler<> onFinished)
    : m_view(BindView<View>(go)), m_onFinished(std::move(onFinished)), m_nameAfterFlash(kWhite)
{
    go.SetActive(true);
}

UITipTaskItem::~UITipTaskItem()
{
    if (m_view.root) m_view.root->Destroy();
}

bool UITipTaskItem::CanBeFound(const BeQuestInfo& quest)
{
    return quest.iStatus == BQS_CANNT_FINISH && quest.iType == MISSIONINFO_TYPE_MONSTER;
}

void UITipTaskItem::Show(const BeQuestInfo& quest)
{
    m_countdown.Cancel();
    CancelRemoval();
    GameObjectEx::SetVisibleWithScale(m_view.find.root.Get(), CanBeFound(quest));
    m_view.name->SetText(quest.kMissionName);
    switch (quest.iStatus) {
    case BQS_CAN_FINISH:
        ShowState(kTaskCanFinish, kGreen, kWhite);
        break;
    case BQS_PAUSE:
        ShowState({}, kYellow, kWhite);
        break;
    case BQS_FAILED:
        ShowState(kTaskFailed, kRed, kRed);
        break;
    case BQS_FINISH:
        ShowFinished();
        break;
    default:
        ShowProgress(quest);
    }
    m_isNew = false;
}

void UITipTaskItem::ShowFlagged(bool isFlagged) const
{
    m_view.find.SetSprite(RaceSprite(isFlagged ? "rw_xunlu_2" : "rw_xunlu_1"));
}

void UITipTaskItem::ShowProgress(const BeQuestInfo& quest)
{
    host::Text& goal = *m_view.goal;
    if (quest.iType == MISSIONINFO_TYPE_NORMAL) {
        goal.SetText({});
        goal.Owner().SetActive(false);
    } else if (IsCounted(quest)) {
        if (quest.iNum < quest.iNeedNum) {
            m_goalTwn.Complete();
            goal.SetColor(kWhite);
        }
        ShowGoal(Format("{0}/{1}", quest.iNum, quest.iNeedNum));
    }

    if (IsTimed(quest)) {
        goal.Owner().SetActive(true);
        if (const int end = toInt(quest.iTime); MatchCountdown::SecondsUntil(end) > 0)
            m_countdown.Start(end, {&goal, [this](float left) { ShowSeconds(left); }});
    }

    if (!m_isNew) return;
    FlashName(kGreen);
    FlashGoal(kGreen, kWhite);
}

/// Shows a new state. If the key is empty, the goal keeps its text.
void UITipTaskItem::ShowState(std::string_view wordKey, Color flash, Color nameAfter)
{
    wordKey.empty() ? m_view.goal->Owner().SetActive(true) : ShowGoal(GetText(wordKey));
    m_nameAfterFlash = nameAfter;
    FlashName(flash);
    FlashGoal(flash, flash);
}

void UITipTaskItem::ShowFinished()
{
    ShowGoal(GetText(kTaskComplete));
    FlashName(kGreen);
    m_goalTwn = Flash(*m_view.goal, kGreen, m_onFinished);
    m_isFinishing = true;
    GeFModAudioManager::Instance().PlaySound(GeSoundID::ESI_LEVELTASK_FINISH);
}

void UITipTaskItem::CancelRemoval()
{
    if (!std::exchange(m_isFinishing, false)) return;
    m_goalTwn.Kill();
    m_view.goal->SetColor(kWhite);
}

void UITipTaskItem::ShowGoal(std::string_view text) const
{
    m_view.goal->Owner().SetActive(true);
    m_view.goal->SetText(text);
}

void UITipTaskItem::ShowSeconds(float seconds) { ShowTime(*m_view.goal, seconds, m_goalTxtStr); }

void UITipTaskItem::FlashName(Color flash)
{
    m_nameTwn = Flash(*m_view.name, flash, {this, [this] { m_view.name->SetColor(m_nameAfterFlash); }});
}

void UITipTaskItem::FlashGoal(Color flash, Color after)
{
    m_goalTwn = Flash(*m_view.goal, flash, {this, [this, after] { m_view.goal->SetColor(after); }});
}

} // namespace zolt
