#include "panels/notices/KillEffect.h"

#include "feed/records/ShowRecords.h"
#include "match/registry/MatchUnits.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/AtlasSprites.h"
#include "ui/helpers/UITween.h"

namespace zolt {

void KillEffect::OnCreate()
{
    m_view = BindView<View>(Owner());
    SetAlpha(0);
}

void KillEffect::Play(const BeShareKillHeroData& data)
{
    const GeUnit *killer = FindUnit(data.iAttackerID), *victim = FindUnit(data.iDeathID);
    if (!killer || !victim) return;

    m_view.killer->SetSprite(RaceSprite(killer->Row().kKillIcon));
    m_view.victim->SetSprite(RaceSprite(victim->Row().kKillIcon));
    m_view.text->SetText(killer->GetName() + GetText("LR801") + victim->GetName());
    SetAlpha(1);
    m_fade =
        UITween::PlayInTurn({host::Interval(2), host::CountTo(1, 0, 2, bind<&KillEffect::SetAlpha>(this))});
}

void KillEffect::SetAlpha(float alpha)
{
    for (host::Graphic* graphic : Owner().GetAllInChildren<host::Graphic>()) {
        Color color = graphic->GetColor();
        color.a = alpha;
        graphic->SetColor(color);
    }
}

} // namespace zolt
