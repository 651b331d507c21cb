#include "panels/kit/PageOrder.h"

#include "ui/windows/UIManager.h"

namespace zolt {

void PutInPlaceOfScoreboard(const host::Node& page)
{
    auto* canvas = page.Get<host::Canvas>();
    const UIBase* scoreboard = UIManager::Instance().GetRaceUI("UIRaceHeroPropertyPanel");
    if (canvas && scoreboard)
        canvas->sortingOrder = need(scoreboard->gameObject->Get<host::Canvas>(), "canvas").sortingOrder;
}

} // namespace zolt
