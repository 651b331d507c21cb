#pragma once

#include "actors/table/OwnedActor.h"
#include "base/math/Geometry.h"

#include <optional>
#include <vector>

namespace zolt {

class GeUnit;
struct BeShareAttachData;
struct ModelResTable;

/// Asks for an effect on a unit. Times are milliseconds of the match.
struct GeAttachParam
{
    int uiModleFile = 0;
    int iRemoveTime = 0;    // -1 for never
    bool bXuanZhuan = true; // turns with the unit
    int iBufID = 0;         // the buff that it ends with
    bool bRandFace = false;
    float fScale = 1;
    bool bAdd = false;       // else one of the same buff and model lasts longer, if there is one
    bool bAttachUnit = true; // else it stays where it was put
};

struct GeUnitAttach
{
    int iBufID;
    int iEngineActor;
    int iRemoveTime;
    const ModelResTable* model;
    bool bVisible;
    bool bXuanZhuan;
};

/// Effects that stick to a unit. Buffs that show the same model at the same node share one actor.
class UnitAttachments
{
public:
    explicit UnitAttachments(GeUnit& unit) : m_unit(&unit) {}

    void AddAttachData(const BeShareAttachData& record);
    /// Gives the actor, or 0 when nothing was attached.
    int AddAttachEffectConst(const GeAttachParam& request);
    const std::vector<GeUnitAttach>& All() const { return m_unitAttach; }

    /// Shows them with the unit, and removes those whose time is over.
    void UpdateUnitAttach();
    void SetVisible(bool isVisible);
    void RemoveOfBuff(int bufferId);
    void Clear();

    // Around a change of the body
    void TakeOff() const;
    void PutOn() const;

private:
    struct GeAttachRef
    {
        OwnedActor actor;
        int actorID;
        int count;
    };

    const GeUnitAttach* Extend(const GeAttachParam& request, const ModelResTable& model);
    std::optional<int> Share(const ModelResTable& model);
    int MakeActor(const GeAttachParam& request, const ModelResTable& model, Vector3 place, bool turns);
    std::vector<GeAttachRef>::iterator RefOf(const GeUnitAttach& attachment);
    template<class Condition>
    void RemoveIf(Condition condition);

    GeUnit* m_unit;
    std::vector<GeUnitAttach> m_unitAttach;
    std::vector<GeAttachRef> m_actors;
};

} // namespace zolt
