#pragma once

#include "match/feed/ShowRecords.h"

#include <any>
#include <functional>
#include <string>
#include <vector>

namespace zolt {

class GeUnit;

enum GE_CLIENT_STATE : int32_t
{
    GCS_LOGIN,
    GCS_ROLE_CREATE,
    GCS_TOWN,
    GCS_SELECTHERO,
    GCS_LOAD,
    GCS_RACE,
    GCS_STATICTIC,
    GCS_MATCH,
    GCS_VIEW,
    GCS_NUM
};

/// An event by its name, with the types of its arguments.
template<class... Args>
struct Event
{
    const char* name;
};

/// The arguments of an event for the windows.
struct UIEventParams
{
    int IntParam = 0;
    int IntParam1 = 0;
    bool BoolParam = false;
};

/// Where the events of the feed go.
struct EventOutlet
{
    static inline std::function<void(const char* name, const std::vector<std::any>& arguments)> raise;
    static inline std::function<void(const char* name, const UIEventParams&, bool delayed)> post;
};

template<class... Args>
void Raise(const Event<Args...>& event, std::type_identity_t<Args>... args)
{
    if (EventOutlet::raise) EventOutlet::raise(event.name, {std::any(args)...});
}

namespace events {

inline constexpr Event<int, SeShopItemData> OnChangeShopItemData{"OnChangeShopItemData"};

} // namespace events

} // namespace zolt
