#include "panels/score/PageOrder.h"

#include "panels/score/UIRaceHeroPropertyPanel.h"
#include "ui/windows/UIManager.h"

namespace zolt {

void PutInPlaceOfScoreboard(const host::Node& page)
{
    auto* canvas = page.Get<host::Canvas>();
    const auto* scoreboard = RaceUI<UIRaceHeroPropertyPanel>();
    if (canvas && scoreboard)
        canvas->sortingOrder = need(scoreboard->gameObject->Get<host::Canvas>(), "canvas").sortingOrder;
}

} // namespace zolt
