#include "hud/pops/UIItemEffectPanel.h"

#include "base/text/Ids.h"
#include "core/log/Q7Debug.h"
#include "feed/model/MatchFacts.h"
#include "hud/bars/OverUnits.h"
#include "match/effects/GeEffectMgr.h"
#include "match/units/GeUnit.h"
#include "tables/NamedTables.h"
#include "tables/rows/ItemTable.h"
#include "ui/helpers/AtlasSprites.h"
#include "ui/helpers/UITween.h"
#include "ui/windows/UIConfig.h"

namespace zolt {

namespace {

constexpr float kOffsetY = 50; // pixels
constexpr int kResEffectID = 41032;
constexpr int kEffectMilliseconds = 3;

bool IsWorthShowing(uint32_t item, uint32_t replaced)
{
    if (replaced == 0) return item != 0;
    const ItemTable *row = ItemTableMgr::Get().GetTable(item),
                    *replacedRow = ItemTableMgr::Get().GetTable(replaced);
    return row && replacedRow && row->iBuyGold != replacedRow->iBuyGold;
}

std::shared_ptr<host::Sprite> GetSprite(uint32_t itemTypeID)
{
    const ItemTable* row = ItemTableMgr::Get().GetTable(itemTypeID);
    if (!row) return nullptr;
    auto sprite = ShopIconSprite(row->kIcon);
    if (!sprite) Q7Debug::LogError("道具ICON配置未定义：" + ID2String(itemTypeID));
    return sprite;
}

} // namespace

void UIItemEffectPanel::OnInit()
{
    host::Node& source = gameObject->Child(0);
    source.SetActive(false);
    for (UIItemEffect& pop : m_pops)
        pop = BindView<UIItemEffect>(source.Clone(gameObject.Get()));
}

void UIItemEffectPanel::OnUpdate(float)
{
    if (m_started > 0) InitPosition();
}

void UIItemEffectPanel::AddItem(int seat, uint32_t itemTypeID, int position)
{
    const GeRacePlayerData& player = need(RaceData().GetRacePlayerData(seat), "the player of a seat");
    const auto replaced = static_cast<uint32_t>(player.aiItemTypeID.at(static_cast<size_t>(position)));
    if (m_isReLinking || m_started == kMaxNum || !IsWorthShowing(itemTypeID, replaced)) return;

    const size_t index = m_started++;
    const UIItemEffect& pop = m_pops[index];
    const UIConfig& config = UIConfig::Instance();
    ++m_itemPlayCount;
    pop.icon->SetSprite(GetSprite(itemTypeID));
    pop.canvasGroup->alpha = 1;
    pop.root->SetActive(true);
    m_fades[index] = UITween::Play(
        host::FadeTo(*pop.canvasGroup, 0, config.ItemEffect_Time),
        {.delay = config.ItemEffect_Delay, .onComplete = {this, [this, index] { OnPopEnded(index); }}});
    InitPosition();
    if (const GeUnit* self = ControlledUnit())
        GeEffectMgr::Instance().AddClientEffect(kEffectMilliseconds, kResEffectID, self->GetID(),
                                                self->GetX(), self->GetY(), self->GetCamp());
}

void UIItemEffectPanel::OnPopEnded(size_t index)
{
    m_pops[index].root->SetActive(false);
    if (--m_itemPlayCount == 0) m_started = 0;
}

void UIItemEffectPanel::InitPosition()
{
    if (const GeUnit* self = ControlledUnit()) gameObject->SetPosition(GetPanelPostion(*self));
}

Vector3 UIItemEffectPanel::GetPanelPostion(const GeUnit& geUnit)
{
    return ScreenView().Project(PointOver(geUnit, geUnit.GetUnitBubbleHeight()) - BarOffsetOfMap()) +
           Vector3{0, kOffsetY, 0};
}

} // namespace zolt
