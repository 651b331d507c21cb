#pragma once

#include "base/Life.h"
#include "host/system/Device.h"

#include <future>

namespace zolt::host {

/// While it lives, battery and network of `thisDevice` follow the system's. It asks beside the frames, since
/// the answer may take longer than one.
class StatusWatch : public Living
{
public:
    StatusWatch();

private:
    void Update();

    std::future<Device> m_answer;
    double m_nextTime = 0;
};

} // namespace zolt::host
