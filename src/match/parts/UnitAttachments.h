#pragma once

#include "actors/table/OwnedActor.h"
#include "base/math/Geometry.h"

#include <optional>
#include <vector>

namespace zolt {

class GeUnit;
struct BeShareAttachData;
struct ModelResTable;

/// Describes an effect to attach to a unit. Times are milliseconds of the match.
struct GeAttachParam
{
    int uiModleFile = 0;
    int iRemoveTime = 0;    // -1 for never
    bool bXuanZhuan = true; // turns with the unit
    int iBufID = 0;         // the effect ends with this buff
    bool bRandFace = false;
    float fScale = 1;
    bool bAdd = false;       // false: extends the effect with the same buff and model, if there is one
    bool bAttachUnit = true; // false: it stays where it was put
    // Scripts fill these in too; nothing reads them.
    int iBeginTime = 0;
    int iBufTypeID = 0;
    int iSrcUnitLogicID = 0;
    bool bDelImediate = false;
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

/// The effects that are attached to a unit. Buffs that show the same model at the same node share one actor.
class UnitAttachments
{
public:
    explicit UnitAttachments(GeUnit& unit) : m_unit(&unit) {}

    void AddAttachData(const BeShareAttachData& record);
    /// Returns the actor, or 0 when nothing was attached.
    int AddAttachEffectConst(const GeAttachParam& request);
    const std::vector<GeUnitAttach>& All() const { return m_unitAttach; }

    /// Shows the effects while the unit is visible, and removes those whose time is over.
    void UpdateUnitAttach();
    void SetVisible(bool isVisible);
    void RemoveOfBuff(int bufferId);
    void Clear();

    // Called before and after a change of the body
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
