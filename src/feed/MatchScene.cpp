#include "feed/MatchScene.h"

#include "feed/FeedServices.h"

namespace zolt {

MatchScene& MatchScene::Current()
{
    static MatchScene empty;
    MatchScene* scene = FeedServices::Instance().scene;
    return scene ? *scene : empty;
}

} // namespace zolt
