#include "match/feed/MatchScene.h"

#include "match/feed/FeedServices.h"

namespace zolt {

namespace {

MatchScene s_nothing;
MatchScene* s_current = &s_nothing;

} // namespace

MatchScene& MatchScene::Current() { return *s_current; }

void MatchScene::Install(MatchScene* scene) { s_current = scene ? scene : &s_nothing; }

FeedServices& FeedServices::Current()
{
    static FeedServices services;
    return services;
}

} // namespace zolt
