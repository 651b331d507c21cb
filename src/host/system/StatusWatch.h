#pragma once

#include "base/Life.h"
#include "host/system/Device.h"

#include <future>

namespace zolt::host {

/// Keeps battery and network of `thisDevice` up to date while it exists. It reads them on another thread,
/// since that may take longer than a frame.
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
