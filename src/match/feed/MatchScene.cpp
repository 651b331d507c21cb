#include "match/feed/MatchScene.h"

#include "match/feed/FeedServices.h"

namespace zolt {

MatchScene& MatchScene::Current()
{
    static MatchScene empty;
    MatchScene* scene = FeedServices::Instance().scene;
    return scene ? *scene : empty;
}

} // namespace zolt
