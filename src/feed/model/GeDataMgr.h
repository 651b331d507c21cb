#pragma once

#include "base/Singleton.h"
#include "feed/model/GeGlobalData.h"
#include "feed/model/GeTownData.h"
#include "feed/race/GeRaceData.h"

#include <string_view>

namespace zolt {

/// The root of the client's data model. The match library reads and sets values by CSharpUserDataKey: some
/// are members of the model, all others are stored under their key.
class GeDataMgr : public Singleton<GeDataMgr>
{
public:
    // Not inline, or each file that asks for the instance would compile the whole model.
    GeDataMgr();
    ~GeDataMgr();

    GeGlobalData Global;
    GeTownData Town;
    GeRaceData Race;

    void Initialize();

    SeUserDataOperate GetUserData(int key) const;
    /// A value of a unit.
    SeUserDataOperate GetUserData(int key, int unitId) const;
    void SetUserData(int key, const SeUserDataOperate& data);
    /// A value of a seat.
    void SetUserData(int key, const SeUserDataOperate& data, int seat);
    void SetUserData(int key, const SeUserDataOperate& data, std::string_view bytes);
};

} // namespace zolt
