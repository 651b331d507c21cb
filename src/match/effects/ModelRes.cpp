#include "match/effects/ModelRes.h"

#include "base/Singleton.h"
#include "base/math/Random.h"
#include "core/log/Q7Debug.h"
#include "tables/NamedTables.h"
#include "tables/lookup/TableIndexes.h"
#include "tables/rows/ModelResTable.h"

#include <set>

namespace zolt {

namespace {

struct MissingModels : Singleton<MissingModels>
{
    std::set<int> models;
};

} // namespace

const ModelResTable* FindModelRes(int model)
{
    return ModelResTableMgr::Get().GetTable(static_cast<uint32_t>(model));
}

const ModelResTable* ExpectModelRes(int model)
{
    const ModelResTable* row = FindModelRes(model);
    if (!row && MissingModels::Instance().models.insert(model).second)
        Q7Debug::LogWarningFormat("Can not find model res data: {0}", model);
    return row;
}

const ModelResTable* GetModelRes(int model)
{
    constexpr int kStandIn = 21018;
    const ModelResTable* row = ExpectModelRes(model);
    return row ? row : FindModelRes(kStandIn);
}

int ModelInSkin(int model, int skin)
{
    return skin != 0 ? GetReplaceEffectIDBySkin(static_cast<uint32_t>(skin), model) : model;
}

ActorDeleteType DeleteTypeOf(const ModelResTable& model, ActorDeleteType fallback)
{
    if (model.uiiShowType & MODELRES_ISHOWTYPE_REMOVENOW) return E_DEL_EFFECT_DELETE;
    if (model.uiiShowType & MODELRES_ISHOWTYPE_REMOVEALPHA) return E_DEL_EFFECT_ALPHA;
    if (model.uiiShowType & MODELRES_ISHOWTYPE_REMOVEDELAY) return E_DEL_EFFECT_DELAY_WITHOUT_MESH;
    return fallback;
}

float RandomFace() { return static_cast<float>(RandInt() % 315) / 100; }

} // namespace zolt
