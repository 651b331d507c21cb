#include "hud/status/UIHeroGroupDialogPanel.h"

#include "base/math/Random.h"
#include "base/text/Texts.h"
#include "core/events/Events.h"
#include "feed/model/MatchFacts.h"
#include "match/map/MatchSprites.h"
#include "tables/NamedTables.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/HeroGroupDialogTable.h"
#include "tables/rows/UnitTable.h"
#include "tables/texts/TableTexts.h"
#include "ui/windows/UIConfig.h"

namespace zolt {

namespace {

constexpr int kNoHero = -1;

ptrdiff_t GetValidTypeIdCount(const HeroGroupDialogTable& row)
{
    return std::ranges::count_if(row.iGroupHeroID, [](int hero) { return hero != kNoHero; });
}

/// The first player with this hero, or null.
const GeRacePlayerData* PlayerOf(int heroType)
{
    for (int seat = 0; seat < Seats::kSeats; ++seat)
        if (const GeRacePlayerData* player = RaceData().GetRacePlayerData(seat);
            player->iHeroTypeID == static_cast<uint32_t>(heroType))
            return player;
    return nullptr;
}

bool Fits(int heroType, uint32_t classType)
{
    if (heroType == kNoHero) return true;
    const GeRacePlayerData* player = PlayerOf(heroType);
    if (!player) return false;
    const bool isOwnCamp = player->iCamp == RaceData().GetSelfCamp();
    if (classType == HEROGROUPDIALOG_CLASSTYPE_SAMECAMP) return isOwnCamp;
    return classType != HEROGROUPDIALOG_CLASSTYPE_ENEMYCAMP || !isOwnCamp ||
           heroType == RaceData().GetSelfHeroTypeID();
}

bool IsNullOrEmpty(std::string_view text) { return text.empty() || text == "-" || text == " - "; }

} // namespace

void UIHeroGroupDialogPanel::HeadView::Show(std::shared_ptr<host::Sprite> face) const
{
    root->SetActive(face != nullptr);
    icon->SetSprite(std::move(face));
}

void UIHeroGroupDialogPanel::OnInit()
{
    Bind(m_view);
    m_view.close->onClick.Add(bind<&UIBase::Hide>(this));
    m_events.Add(events::UI_HeroGroupDialogPanel_Show, bind<&UIHeroGroupDialogPanel::OnIntroFinished>(this));
}

void UIHeroGroupDialogPanel::OnIntroFinished() { RaceData().IsReLinkEnterRace() ? Hide() : Show(); }

void UIHeroGroupDialogPanel::OnShow()
{
    const HeroGroupDialogTable* row = GetHeroGroupDialogTable();
    if (!row) return Hide();
    SetDialogText(*row);
    SetHeroHeadIcon(*row);
    m_autoCloseTimerId =
        Timer::Wait(static_cast<float>(UIConfig::Instance().UIHeroGroupDialogPanelAutoCloseTime),
                    bind<&UIBase::Hide>(this));
}

const HeroGroupDialogTable* UIHeroGroupDialogPanel::GetHeroGroupDialogTable()
{
    const HeroGroupDialogTable* best = nullptr;
    for (const HeroGroupDialogTable* row : HeroGroupDialogTableMgr::Get().GetTableVec()) {
        const bool isBigger = GetValidTypeIdCount(*row) > (best ? GetValidTypeIdCount(*best) : 0);
        if (isBigger &&
            std::ranges::all_of(row->iGroupHeroID, [row](int hero) { return Fits(hero, row->uiClassType); }))
            best = row;
    }
    return best;
}

void UIHeroGroupDialogPanel::SetDialogText(const HeroGroupDialogTable& row) const
{
    const uint64_t keys[] = {row.iDialogAID, row.iDialogBID, row.iDialogCID, row.iDialogDID};
    std::optional<size_t> chosen; // the variant of the first line, which selects the answers
    for (size_t line = 0; line < std::size(keys); ++line) {
        const std::string text = keys[line] != 0 ? GetText(keys[line]) : "";
        m_view.texts[line]->Owner().SetActive(!IsNullOrEmpty(text));
        if (IsNullOrEmpty(text)) continue;

        const std::vector<std::string_view> variants = Split(text, '|');
        const auto any = static_cast<size_t>(Random::Range(0, static_cast<int>(variants.size())));
        if (!chosen) chosen = any;
        m_view.texts[line]->SetText(
            NonBreakingSpaceReplace(variants[*chosen < variants.size() ? *chosen : any]));
    }
}

void UIHeroGroupDialogPanel::SetHeroHeadIcon(const HeroGroupDialogTable& row) const
{
    std::vector<std::shared_ptr<host::Sprite>> faces;
    for (const int hero : row.iGroupHeroID) {
        const UnitTable* unit = hero != kNoHero ? GetUnitTable(static_cast<uint32_t>(hero)) : nullptr;
        if (auto face = unit ? MatchSprites::Instance().GetHeroBigHeadSprite(unit->kIcon) : nullptr)
            faces.push_back(std::move(face));
    }
    faces.resize(m_view.heads.size());
    for (size_t i = 0; i < faces.size(); ++i)
        m_view.heads[i].Show(faces[i]);
}

} // namespace zolt
