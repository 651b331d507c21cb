#include "panels/modes/UITaoLinTips.h"

#include "core/events/Events.h"
#include "core/resources/GameResource.h"
#include "feed/records/ShowRecords.h"
#include "tables/texts/TableTexts.h"

#include <algorithm>

namespace zolt {

namespace {

constexpr std::string_view kNpcHead = "npc", kNpcTiShi = "tishi";

std::shared_ptr<host::Sprite> PictureOf(std::string_view kind, int speaker)
{
    return GameResource::LoadSprite("GuanQia", Format("{0}-{1}", kind, speaker));
}

} // namespace

void UITaoLinTips::OnInit()
{
    const auto view = BindView<View>(*gameObject);
    for (UITaoLinTipsItem& tip : m_taoLinTipsItems)
        tip = BindView<UITaoLinTipsItem>(view.model->Clone(view.panel.Get()));
    m_events.Add(events::ShowTaoLinTips, bind<&UITaoLinTips::ShowTaoLinTips>(this));
}

/// Hides all tips, since the match may have removed some meanwhile. It tells again those that still hold.
void UITaoLinTips::OnBeginReLink()
{
    for (const UITaoLinTipsItem& tip : m_taoLinTipsItems)
        tip.root->SetActive(false);
}

void UITaoLinTips::ShowTaoLinTips(const BeShareUIWindowData& message)
{
    if (message.bRemove) return Withdraw(message.iID);
    const auto tip = std::ranges::find(m_taoLinTipsItems, false, &UITaoLinTipsItem::IsShown);
    if (tip == m_taoLinTipsItems.end()) return;

    tip->id = message.iID;
    tip->title->SetText(message.iResID < 1 ? message.kDebugStr
                                           : GetText(static_cast<uint64_t>(message.iResID)));
    tip->head->SetSprite(PictureOf(kNpcHead, message.iSkillID));
    tip->bg->SetSprite(PictureOf(kNpcTiShi, message.iSkillID));
    tip->root->SetSiblingIndex(static_cast<size_t>(std::max(message.iID, 0)));
    tip->root->SetActive(true);
}

void UITaoLinTips::Withdraw(int id) const
{
    const auto tip = std::ranges::find(m_taoLinTipsItems, id, &UITaoLinTipsItem::id);
    if (tip != m_taoLinTipsItems.end()) tip->root->SetActive(false);
}

} // namespace zolt
