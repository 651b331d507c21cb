#include "panels/spectator/RacePlayersInfoPanel.h"

#include "core/log/Q7Debug.h"
#include "core/resources/GameResource.h"
#include "panels/kit/Pictures.h"
#include "panels/spectator/RespawnMask.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/SkillTable.h"
#include "ui/helpers/UITween.h"
#include "ui/touch/EventTriggerListener.h"

#include <algorithm>

namespace zolt {

namespace {

constexpr size_t kRowsInColumn = 5;
constexpr float kTopRowHeights[] = {330, 266, 300, 330, 360, 330}; // by the rows in the outer column
constexpr float kColumnWidth = 146;
constexpr float kSlideSeconds = 0.2f;

} // namespace

RacePlayersInfoItem::RacePlayersInfoItem(host::Node& root, int seat, Handler<int> onClick)
    : Seat(seat), m_view(BindView<View>(root))
{
    m_view.respawn->InitUI();
    m_view.respawn->InitState();
    OnClick(*m_view.touchArea, [onClick, seat] { onClick(seat); });
}

void RacePlayersInfoItem::Fill(const GeUnit& hero) const
{
    ShowHero(hero);
    SetGold();
    SetKillDeathAssist();
    ShowRespawn(Respawn(), hero);
    SetRecommend();
    SetLinkState(RaceData().GetPlayerOnline(Seat));
    SetActive(true);
}

void RacePlayersInfoItem::ShowHero(const GeUnit& hero) const
{
    ShowPortrait(*m_view.face, hero);
    SetLevel(hero.GetLevel());
}

void RacePlayersInfoItem::SetGold() const
{
    m_view.gold->SetText(std::to_string(RaceData().GetPlayerMoney(Seat)));
}

void RacePlayersInfoItem::SetKillDeathAssist() const
{
    const GeRaceData& race = RaceData();
    m_view.killDeathAssist->SetText(Format("{0} / {1} / {2}", race.GetPlayerKillNum(Seat),
                                           race.GetPlayerDeathNum(Seat), race.GetPlayerAssistNum(Seat)));
}

void RacePlayersInfoItem::SetRecommend() const
{
    m_view.talentGround->SetActive(false);
    const int id = RaceData().GetPlayerTalentSkillTypeID(Seat);
    if (id < 1) return;
    const SkillTable* skill = GetSkillTable(static_cast<uint32_t>(id));
    if (!skill)
        return Q7Debug::LogError(
            Format("RacePlayersInfoItem SetRecommend skillTable is null,  talentSkillTypeId:{0}", id));
    const auto sprite = GameResource::LoadSprite(skill->kAtlas, skill->kManualIcon);
    m_view.talent->SetSprite(sprite);
    m_view.talentGround->SetActive(sprite != nullptr);
}

void RacePlayersInfoPanel::Init(host::Node& root, SideType side, Handler<int> onSelect)
{
    m_view = BindView<View>(root);
    m_inwards = side == SideType::Left ? 1 : -1;
    m_onSelect = std::move(onSelect);
    OnClick(m_view.switchButton->Owner(), {this, [this] { m_isOpen ? Close() : Open(); }});
    UpDatePosition();
}

void RacePlayersInfoPanel::OnUpdate(float deltaTime) const
{
    for (const RacePlayersInfoItem& row : m_rows)
        row.Respawn().OnUpdate(deltaTime);
}

const RacePlayersInfoItem* RacePlayersInfoPanel::TryGetPlayerInfoItem(int seat) const
{
    const auto row = std::ranges::find(m_rows, seat, &RacePlayersInfoItem::Seat);
    return row == m_rows.end() ? nullptr : &*row;
}

const RacePlayersInfoItem* RacePlayersInfoPanel::AddPlayerInfoItem(int seat)
{
    const RacePlayersInfoItem* row = TryGetPlayerInfoItem(seat);
    if (row || !m_view.rowTemplate) return row;
    host::Node& node = m_view.rowTemplate->Clone(m_view.root.Get());
    node.SetName(Format("Seat_{0}", seat));
    m_rows.emplace_back(node, seat, m_onSelect);
    UpDatePosition();
    return &m_rows.back();
}

bool RacePlayersInfoPanel::HasTwoColumns() const { return m_rows.size() > kRowsInColumn; }

void RacePlayersInfoPanel::UpDatePosition() const
{
    const float top = kTopRowHeights[std::min(m_rows.size(), kRowsInColumn)];
    for (size_t i = 0; i < m_rows.size(); ++i) {
        host::RectTransform& rect = m_rows[i].Rect();
        const Vector2 size = rect.SizeDelta();
        rect.SetAnchoredPosition({i < kRowsInColumn ? 0 : m_inwards * size.x,
                                  top - static_cast<float>(i % kRowsInColumn) * size.y});
    }
    m_view.switchButton->Owner().SetActive(!m_rows.empty());
    m_view.switchButton->SetAnchoredPosition({m_inwards * (HasTwoColumns() ? 305.0f : 161.0f), 234});
}

void RacePlayersInfoPanel::Open()
{
    m_isOpen = true;
    ShowRows(true);
    Slide(0, 180, {});
}

void RacePlayersInfoPanel::Close()
{
    m_isOpen = false;
    Slide(-m_inwards * kColumnWidth * (HasTwoColumns() ? 2.0f : 1.0f), 0, [this] { ShowRows(false); });
}

void RacePlayersInfoPanel::Slide(float x, float arrowDegrees, Handler<> onComplete)
{
    const Vector2 place{x, m_view.rect->AnchoredPosition().y};
    m_slide = UITween::Play(host::AnchoredMoveTo(*m_view.rect, place, kSlideSeconds));
    m_turn = UITween::Play(host::RotateTo(*m_view.arrow, {0, 0, arrowDegrees}, kSlideSeconds),
                           {.onComplete = std::move(onComplete)});
}

void RacePlayersInfoPanel::ShowRows(bool areShown) const
{
    for (const RacePlayersInfoItem& row : m_rows)
        row.SetActive(areShown);
}

} // namespace zolt
