#include "hud/pops/UINpcBubble.h"

#include "core/events/Events.h"
#include "core/frame/UpdateMgr.h"
#include "core/log/Q7Debug.h"
#include "feed/model/MatchFacts.h"
#include "host/ui/LayoutGroups.h"
#include "hud/bars/OverUnits.h"
#include "hud/status/UITipMapMechanism.h"
#include "match/registry/MatchUnits.h"
#include "match/units/GeUnit.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/UITween.h"

namespace zolt {

namespace {

constexpr float kFadeSeconds = 1.5f;
constexpr Vector2 kPadding{23, 25};

} // namespace

void BubbleItem::Show(std::string_view text, float duration, Handler<> onFaded)
{
    Owner().SetActive(true);
    host::Text& label = ChildOf<host::Text>(Owner(), "Text");
    if (auto* fitter = label.Owner().Get<host::SizeFitter>()) fitter->SetEnabled(false); // it wouldn't wrap
    label.SetWraps(true);
    label.SetText(text);
    const float width = std::min(std::ceil(label.PreferredSize().x), kMaxFilterWidth);
    label.GetRect().SetSize(host::Axis::Horizontal, width);
    const float height = label.PreferredSize().y;
    GetRect().SetSizeDelta(Vector2{width, height} + kPadding);
    label.GetRect().SetSize(host::Axis::Horizontal, width); // again, as the text may stretch with the bubble
    label.GetRect().SetSize(host::Axis::Vertical, height);

    auto& group = Owner().GetOrAdd<host::CanvasGroup>();
    group.alpha = 1;
    m_fadeTween = UITween::Play(host::FadeTo(group, 0, kFadeSeconds),
                                {.delay = duration, .onComplete = std::move(onFaded)});
}

void BubbleItem::Hide()
{
    m_fadeTween.Kill();
    Owner().SetActive(false);
}

void UINpcBubble::OnInit()
{
    m_bubbleTemplate = &ChildOf(*gameObject, "template");
    m_bubbleTemplate->SetActive(false);
    m_events.Add(events::DelUnit, bind<&UINpcBubble::HideBubble>(this));
    UpdateMgr::Instance().Add("UINpcBubble.UpdateBubblePos", bind<&UINpcBubble::UpdateBubblePos>(this),
                              UpdateFramerate::Fastest);
}

void UINpcBubble::OnInitAfter()
{
    if (RaceData().IsGuanQiaMap() || RaceData().IsZhanChangMap()) Show();
}

void UINpcBubble::OnFinialize()
{
    UpdateMgr::Instance().Remove(bind<&UINpcBubble::UpdateBubblePos>(this), UpdateFramerate::Fastest);
}

void UINpcBubble::ShowBubble(int npc, float duration, std::string_view text, uint32_t resId)
{
    if (!FindUnit(npc))
        return Q7Debug::LogWarning(
            Format("Npc冒泡消息警告,NPC单位逻辑ID存在但未有GameObject实例,ID:{0}", npc));
    const std::optional<std::string> shown =
        resId != 0 ? FindClientText(static_cast<int>(resId)) : std::string(text);
    if (!shown)
        return Q7Debug::LogError(Format("Cannot Find Text in ClientTextRaceTable,Text Index:{0}", resId));

    BubbleOf(npc).Show(*shown, duration, {this, [this, npc] { HideBubble(npc); }});
    UpdateBubblePos(0);
}

BubbleItem& UINpcBubble::BubbleOf(int npc)
{
    Ref<BubbleItem>& bubble = m_bubbleDic[npc];
    if (bubble) return *bubble;
    if (m_bubbleCache.empty())
        return *(bubble = &m_bubbleTemplate->Clone(gameObject.Get()).GetOrAdd<BubbleItem>());
    bubble = m_bubbleCache.back();
    m_bubbleCache.pop_back();
    return *bubble;
}

void UINpcBubble::HideBubble(int npc)
{
    if (!m_bubbleDic.Contains(npc)) return;
    const Ref<BubbleItem> bubble = m_bubbleDic.At(npc);
    m_bubbleDic.Remove(npc);
    bubble->Hide();
    m_bubbleCache.size() < kMaxBubbles ? m_bubbleCache.push_back(bubble) : bubble->Owner().Destroy();
}

void UINpcBubble::UpdateBubblePos(float)
{
    if (m_bubbleDic.IsEmpty()) return;
    const ScreenView view;
    for (const auto& [id, bubble] : m_bubbleDic)
        if (const GeUnit* unit = FindUnit(id))
            bubble->Owner().SetPosition(view.Project(PointOver(*unit, unit->GetUnitBubbleHeight())));
}

} // namespace zolt
